import { i18n, rials } from '@/foundation';
import { openReceipt } from '@/payment/openReceipt';
import { idOf, kindOf, kindText, numberText, pictureOf } from '../names';
import { sourceItem } from '@/payment/sourceItem';
import type { BillOrder } from './payBill';

interface Proof {
  traceNumber: string;
  paymentDate?: string;
}

export function openBillReceipt(
  { bill, debt, source }: BillOrder,
  { traceNumber, paymentDate }: Proof,
  rootComponentId: string | undefined,
) {
  openReceipt({
    amount: debt.amount,
    date: paymentDate ?? new Date(),
    receiptType: 'BILL_PAYMENT',
    rootComponentId,
    infoItems: [
      sourceItem(source),
      { label: i18n.bill.billType, value: kindText(kindOf(bill, debt)), logo: pictureOf(bill, debt) },
      { label: numberText(bill.billType), value: bill.parameterValue },
      { label: i18n.bill.id, value: idOf(bill, debt) },
      { label: i18n.bill.paymentId, value: debt.payId },
      { label: i18n.bill.commissionAmount, value: debt.commission ? rials(debt.commission) : undefined },
      { label: i18n.payment.trackingNumber, value: traceNumber },
    ],
  });
}
