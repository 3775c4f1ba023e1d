import { type ActiveFilters, type FilterOption, requestRange } from '@/kit/filters/ActiveFilters';
import { i18n } from '@/foundation';
import type { BillActionType } from '@/model/Enumerations';
import { Pages } from '@/model/Pages';
import type { ShownDeposit } from '@/accounts/findDeposit';
import { type DepositStatementItem, Services } from '@/services';

/** The statement begins this far back, until other days are chosen. */
export const STATEMENT_MONTHS = 1;
const length = 10;

export const directionOptions = (): FilterOption[] => {
  const { credit, debit } = i18n.depositStatementScreen.transactionType;
  return [
    { label: 'CREDIT', value: credit, chipsType: ['CREDIT'] },
    { label: 'DEBIT', value: debit, chipsType: ['DEBIT'] },
  ];
};

interface Wanted extends ActiveFilters {
  deposit: ShownDeposit;
}

/** What came into a deposit, and what went out. */
export const createStatement = () =>
  new Pages<DepositStatementItem, Wanted>(
    async (offset, { deposit, transactionType, ...filters }) => {
      const { statementDtoList = [], hasMoreItem = false } = await Services.deposit.statement.list({
        ...deposit,
        length,
        offset,
        action: (transactionType?.label as BillActionType | undefined) ?? null,
        ...requestRange(filters, STATEMENT_MONTHS),
      });
      return { items: statementDtoList, next: hasMoreItem ? offset + length : undefined };
    },
    ({ statementId }) => statementId,
  );
