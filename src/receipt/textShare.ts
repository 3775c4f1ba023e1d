/*
 * Builds the text version of a receipt from the same props as the drawn one. Each piece brings its
 * own line break and `join` writes undefined as nothing, so a missing kind or date leaves no empty
 * line. A missing amount is written as 0, whereas the drawn receipt leaves it out.
 */
import { Const, formatDate, i18n, rials } from '@/foundation';
import { downloadLine } from '@/kit/share/shareText';
import type { ReceiptInfoItem, ReceiptProps } from '@/payment/openReceipt';
import { kindOf } from './renderTextStatus';

/** A receipt as a text, a line for each thing that it says. */
export function textShare({ title, receiptType, amount, infoItems, bunchyReceipts = [], date }: ReceiptProps) {
  const { amount: amountLabel, appName, date: dateLabel } = i18n.general;
  const kind = title || kindOf(receiptType);
  return [
    `${appName}\n`,
    kind && `${kind}\n`,
    `${amountLabel}: ${rials(Math.abs(amount ?? 0))}\n`,
    ...rows(infoItems),
    ...bunchyReceipts.flatMap((part) => ['\n', ...rows(part.infoItems)]),
    date && `${dateLabel}: ${formatDate(date, Const.dateFormat.fullDayFullYear)}\n`,
    downloadLine(),
  ].join('');
}

/**
 * Only `value` counts here: an item with just a title is drawn on the receipt but gets no line in
 * the text.
 */
const rows = (items: ReceiptInfoItem[]) =>
  items.filter(({ value }) => value).map(({ label, value }) => `${label}: ${value}\n`);
