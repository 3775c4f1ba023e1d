import { change, i18n } from '@/foundation';
import type { FilterOption } from '@/kit/filters/ActiveFilters';
import type { FilterBar } from '@/kit/filters/AdvancedFilter';
import type { TransactionTransferType } from '@/model/Enumerations';
import { Timeline } from '@/model/Timeline';
import { ThirdPartyClients, getThirdPartyClients } from '@/model/ThirdPartyClients';
import { Services, type TransactionReportItem } from '@/services';

/** The report goes back this far, until other days are chosen. */
export const REPORT_MONTHS = 3;
const length = 30;

/** What the list can be narrowed to. Each choice is called by its first kind of payment. */
const choices: [TransactionTransferType, ...TransactionTransferType[]][] = [
  ['DEPOSIT_TO_DEPOSIT_TRANSFER'],
  ['CARD_TO_CARD_TRANSFER'],
  ['INSTANT_INTERBANK_TRANSFER'],
  ['ACH_TRANSFER'],
  ['RTGS_TRANSFER'],
  ['BILL_PAYMENT', 'BILL_PAYMENT_REVERSE'],
  ['CREDIT_WITHDRAW', 'CREDIT_WITHDRAW_REVERSE', 'CREDIT_PURCHASE'],
  ['CAR_SERVICES', 'CAR_SERVICES_REVERSE'],
  ['CHARGE_WALLET_WITH_IPG', 'CHARGE_WALLET_BY_PAYMENT_SERVICE', 'WALLET_WITHDRAW'],
  ['MOBILE_RECHARGE'],
];

export const typeOptions = (): FilterOption[] =>
  choices.map((types) => ({ label: types[0], value: i18n.transaction.chipsType[types[0]], chipsType: types }));

/** What the report is asked for, as its chips say. */
export function wantedBy(bar: FilterBar) {
  const types = bar.getFilteredTransactionType();
  // "Credit" means everything that was paid from a credit line, whatever it was for.
  const isCredit = types?.[0] === 'CREDIT_WITHDRAW';
  return {
    fromDate: bar.getFilteredFromDateForRequest(),
    toDate: bar.getFilteredToDateForRequest(),
    bankId: bar.getFilteredBankId() ?? null,
    trackingNumber: bar.getFilteredTrackingNumber() || null,
    description: bar.getDescription() || null,
    transferTypes: (!isCredit && types) || null,
    transferSourceTypes: isCredit ? ['CREDIT'] : null,
  };
}

type Wanted = ReturnType<typeof wantedBy>;

/** All payments that were made in the app, at all banks. */
export function createReport(wanted: () => Wanted) {
  return new Timeline<TransactionReportItem, Wanted>(
    wanted,
    async (offset, asked) => {
      const answer = await Services.transaction.report({ length, offset, ...asked });
      const { transactions, hasMoreItem = false, from, to } = answer;
      return { items: transactions, next: hasMoreItem ? offset + length : undefined, from, to };
    },
    ({ id }) => id,
  );
}

/** Payments at partners carry only their ids: names and logos come from here. */
export async function loadPartners() {
  const store = ThirdPartyClients.getInstance();
  if (store.clients.length) return;
  const answer = await getThirdPartyClients();
  if (answer?.clients) change(store, { clients: answer.clients });
}
