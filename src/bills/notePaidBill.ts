import { i18n, parseDate } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { Credits } from '@/model/Credits';
import { TransactionsReport } from '@/model/TransactionsReport';
import type { BillPaymentAnswer, BillType } from '@/services';
import type { Bill } from './Bill';
import type { Debt } from './debts';

interface PaidBill {
  bill: Bill;
  debt: Debt;
  source: MyselfContactInfo;
}

/** A bill has been paid: this run's report names it, and a credit line that has paid it has less. */
export function notePaidBill(paid: PaidBill, { traceNumber = '', paymentDate }: BillPaymentAnswer) {
  const { debt, source } = paid;
  if (source.type === 'CREDIT') Credits.getInstance().updateBalances(source.depositId!, debt.amount);
  addToTransactionsReportItem(paid, traceNumber, parseDate(paymentDate) ?? new Date());
}

const destinationTypes: Partial<Record<BillType, string>> = {
  GAS: 'GAS_BILL',
  ELECTRICITY: 'ELECTRICITY_BILL',
  WATER: 'WATER_BILL',
  TELEPHONE: 'TELEPHONE_BILL',
  MOBILE: 'MOBILE_BILL',
};

function addToTransactionsReportItem({ bill, debt, source }: PaidBill, trackingNumber: string, transactionDate: Date) {
  TransactionsReport.addItem({
    amount: debt.amount,
    transactionDate,
    trackingNumber,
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
