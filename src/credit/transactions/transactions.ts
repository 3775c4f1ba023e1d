import { i18n, parseDate, requestDate } from '@/foundation';
import { CREDIT_REPORT_TYPES_ARRAY, type CreditTransaction } from '@/model/Enumerations';
import { Pages } from '@/model/Pages';
import { Services, type TransactionReportItem } from '@/services';

const length = 30;

/** Dates as the server writes them. Without them it chooses the period. */
export interface Period {
  fromDate?: string | null;
  toDate?: string | null;
}

/** What the list can be narrowed to. Each choice is called by its first kind of transaction. */
const choices: [CreditTransaction, ...CreditTransaction[]][] = [
  ['BILL_PAYMENT', 'BILL_PAYMENT_REVERSE'],
  ['CREDIT_WITHDRAW', 'CREDIT_WITHDRAW_REVERSE'],
  ['CREDIT_PURCHASE'],
  ['CAR_SERVICES', 'CAR_SERVICES_REVERSE'],
  ['MOBILE_RECHARGE'],
];

export const typeChips = () => [
  { key: 'all', title: i18n.general.all, chipsType: CREDIT_REPORT_TYPES_ARRAY },
  ...choices.map((chipsType) => ({
    key: chipsType[0],
    title: i18n.credit.transactions.chipsType[chipsType[0] as keyof typeof i18n.credit.transactions.chipsType],
    chipsType,
  })),
];

/** What was paid from any credit line, narrowed to some kinds of transactions. */
export function createTransactions({ fromDate = null, toDate = null }: Period) {
  let period = { fromDate, toDate };
  return new Pages<TransactionReportItem, readonly string[]>(
    async (offset, transferTypes) => {
      // The next pages belong to the same list, whatever time it is by then.
      if (!offset) period = { fromDate, toDate };
      const {
        transactions,
        hasMoreItem = false,
        from,
        to,
      } = await Services.transaction.report({
        length,
        offset,
        ...period,
        transferTypes: [...transferTypes],
        transferSourceTypes: ['CREDIT'],
      });
      period = { fromDate: dateOf(from) ?? period.fromDate, toDate: dateOf(to) ?? period.toDate };
      return { items: transactions, next: hasMoreItem ? offset + length : undefined };
    },
    ({ id }) => id,
  );
}

function dateOf(text: string | undefined) {
  const date = parseDate(text);
  return date ? requestDate(date) : null;
}
