/*
 * Opens a single receipt for a group, with a total on top and an entry for each paid bill. Parts
 * that failed, were settled before or are still unknown don't appear.
 */
import { i18n, rials } from '@/foundation';
import { ReceiptUtils } from '@/model/ReceiptUtils';
import { openReceipt } from '@/payment/openReceipt';
import { sourceItem } from '@/payment/sourceItem';
import { totalOf } from '../debts';
import { pictureOf, savedNameOf } from '../names';
import type { GroupPayment } from './GroupPayment';

/** One receipt for all bills of a group that were paid. */
export function openGroupReceipt({ paid, source }: GroupPayment, rootComponentId: string | undefined) {
  // The total and the entries are made from the same list, so they cover the same bills. A
  // tracking number can be undefined here, if only the issuer confirmed the payment.
  openReceipt({
    amount: paid.reduce((sum, { debt }) => sum + totalOf(debt), 0),
    date: new Date(),
    receiptType: 'BILL_PAYMENT',
    rootComponentId,
    infoItems: [sourceItem(source), { label: i18n.bill.billType, value: i18n.bill.payBunchy }],
    bunchyReceipts: paid.map(({ bill, debt, traceNumber }) => ({
      title: savedNameOf(bill),
      titleImage: pictureOf(bill, debt),
      infoItems: [
        { label: ReceiptUtils.billTitle(bill.billType), value: bill.parameterValue },
        { label: i18n.bill.id, value: debt.billId },
        { label: i18n.general.amount, value: rials(debt.amount) },
        { label: i18n.payment.trackingNumber, value: traceNumber },
      ],
    })),
  });
}
