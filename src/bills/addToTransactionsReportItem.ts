/*
 * Turns a payment and the answer to it into one entry of `TransactionsReport`. The bill gives the
 * destination, the debt the amount and the source the paying side.
 */
import { i18n, parseDate } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { TransactionsReport } from '@/model/TransactionsReport';
import type { BillPaymentAnswer, BillType } from '@/services';
import type { Bill } from './Bill';
import type { Debt } from './debts';

export interface PaidBill {
  bill: Bill;
  /**
   * The entry takes its `amount`, which leaves out the commission.
   */
  debt: Debt;
  source: MyselfContactInfo;
}

/**
 * A bill type without an entry here gets an undefined destination type, and its payment is still
 * entered.
 */
const destinationTypes: Partial<Record<BillType, string>> = {
  GAS: 'GAS_BILL',
  ELECTRICITY: 'ELECTRICITY_BILL',
  WATER: 'WATER_BILL',
  TELEPHONE: 'TELEPHONE_BILL',
  MOBILE: 'MOBILE_BILL',
};

/** Enters a paid bill into the report of this run of the app. */
export function addToTransactionsReportItem(
  { bill, debt, source }: PaidBill,
  { traceNumber = '', paymentDate }: BillPaymentAnswer,
) {
  // Without a readable date the present time counts. For a credit line `depositId` holds the
  // company's id, as `sourceOf` in `SavedBill` fills it.
  TransactionsReport.addItem({
    amount: debt.amount,
    transactionDate: parseDate(paymentDate) ?? new Date(),
    trackingNumber: traceNumber,
    transferType: 'BILL_PAYMENT',
    transferSourceType: source.type,
    bank: { swiftCode: source.bank?.swiftCode, id: source.bank?.id },
    // Of a credit line only the company's name.
    transferSource: source.value?.replace(i18n.credit.creditScreenTitle, '').trim(),
    transferDestinationType: destinationTypes[bill.billType],
    transferDestination: bill.parameterValue,
    destinationOwnerName: bill.nickname || undefined,
    companyId: source.type === 'CREDIT' ? source.depositId : undefined,
  });
}
