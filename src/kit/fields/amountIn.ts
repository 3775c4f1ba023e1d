import { StringUtils } from '@/foundation';

/** Direction marks, which come along when a number is copied from a right-to-left text. */
const marks = /[\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/** Digits, perhaps with a fraction and a currency. While an amount is typed, its commas can stand anywhere. */
const amount = /^ ?(?<whole>[\d,٬،]*|\d{1,3}(?:\.\d{3})+)(?:[.٫](?<fraction>\d{0,2}))? ?(?<currency>ریال|تومان)? ?$/;

/**
 * The digits of an amount in rials, or nothing if the text says more than one amount: a word beside it, such as
 * "thousand", could change its value. A point at the end is kept, so that the digits typed after it can be told from
 * those of the amount.
 */
export function amountIn(text: string) {
  const plain = StringUtils.normalizePersianChars(StringUtils.convertNumberToEnglish(text)).replace(marks, '');
  const { whole, fraction, currency } = amount.exec(plain)?.groups ?? {};
  if (whole === undefined) return undefined;
  let digits = whole.replace(/\D/g, '');
  // A toman is ten rials, and rials have no fractions.
  if (digits && currency === 'تومان') digits += fraction?.[0] ?? '0';
  else if (digits && fraction === '' && !currency) digits += '.';
  return digits.replace(/^0+(?=[1-9])/, '');
}
