/*
 * Builds the receipt of a paid bill from the confirmed order and the proof that came back for it.
 */
import { i18n } from '@/foundation';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { openReceipt } from '@/payment/openReceipt';
import { sourceItem } from '@/payment/sourceItem';
import { OTHER } from '../Bill';
import { kindOf, kindText, pictureOf } from '../names';
import type { BillOrder } from './payBill';

interface Proof {
  traceNumber: string;
  /**
   * If it is missing, the receipt bears the time at which it is opened.
   */
  paymentDate?: string;
}

export function openBillReceipt(
  { bill, debt, source }: BillOrder,
  { traceNumber, paymentDate }: Proof,
  rootComponentId: string | undefined,
) {
  const { billType, parameterValue } = bill;
  // Such a bill is shown by the number that was typed, under the title of its type. For the others
  // the receipt takes the bill id that the inquiry found.
  const isPaidById = billType === OTHER;
  // May be undefined. The title below then falls back to the text of the bill's kind, as it does
  // for an empty title.
  const kind = ReceiptUtils.getBillItemInfo(billType, parameterValue, debt.billType);
  openReceipt({
    amount: debt.amount,
    date: paymentDate ?? new Date(),
    receiptType: 'BILL_PAYMENT',
    rootComponentId,
    infoItems: [
      sourceItem(source),
      isPaidById
        ? { label: ReceiptUtils.billTitle(billType), value: parameterValue }
        : { label: i18n.bill.id, value: debt.billId },
      { label: i18n.bill.paymentId, value: debt.payId },
      { label: i18n.bill.billType, value: kind?.title || kindText(kindOf(bill, debt)), logo: pictureOf(bill, debt) },
      { label: i18n.payment.trackingNumber, value: traceNumber },
    ],
  });
}
