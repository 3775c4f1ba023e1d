import { Credits } from '@/model/Credits';
import type { BillPaymentAnswer } from '@/services';
import { type PaidBill, addToTransactionsReportItem } from './addToTransactionsReportItem';

/** A bill has been paid: it is reported, and a credit line that has paid it has less. */
export function notePaidBill(paid: PaidBill, answer: BillPaymentAnswer) {
  const { debt, source } = paid;
  const credits = Credits.getInstance();
  credits.creditUpdated = true;
  if (source.type === 'CREDIT') credits.updateBalances(source.depositId!, debt.amount);
  addToTransactionsReportItem(paid, answer);
}
