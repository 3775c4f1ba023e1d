import { i18n, rials } from '@/foundation';
import { openReceipt } from '@/payment/openReceipt';
import { idOf, nameOf, numberText, pictureOf } from '../names';
import { sourceItem } from '@/payment/sourceItem';
import { totalOfAll } from './AskedBills';
import type { GroupPayment } from './GroupPayment';

/** One receipt for all bills of a group that were paid. */
export function openGroupReceipt({ paid, source }: GroupPayment, rootComponentId: string | undefined) {
  openReceipt({
    amount: totalOfAll(paid),
    date: new Date(),
    receiptType: 'BILL_PAYMENT',
    rootComponentId,
    infoItems: [sourceItem(source), { label: i18n.bill.billType, value: i18n.bill.payBunchy }],
    bunchyReceipts: paid.map(({ bill, debt, traceNumber }) => ({
      title: nameOf(bill, debt),
      titleImage: pictureOf(bill, debt),
      infoItems: [
        { label: numberText(bill.billType), value: bill.parameterValue },
        { label: i18n.bill.id, value: idOf(bill, debt) },
        { label: i18n.general.amount, value: rials(debt.amount) },
        { label: i18n.bill.commissionAmount, value: debt.commission ? rials(debt.commission) : undefined },
        { label: i18n.payment.trackingNumber, value: traceNumber },
      ],
    })),
  });
}
