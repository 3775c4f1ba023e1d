/*
 * Writes amounts for people, as grouped digits or as words. The words come from `i18n` at each
 * call, so they follow a change of language.
 */
import { i18n } from '../i18n';
import { localizeNumbers } from './digits';

/** Puts commas between groups of three digits. */
export const formatAmount = (amount: number | string) => String(amount).replace(/\B(?=(\d{3})+(?!\d))/g, ',');

/** Writes 1500000 as "1 million and 500 thousand". */
function convertNumberToText(digits: string) {
  const { zero, and, thousand, million, billion, trillion } = i18n.digits;
  if (digits === '0') return zero;
  // Zeros in front make the length a multiple of three: "1500000" becomes "001", "500" and "000".
  // The scale is counted from the last group, and groups of zero are dropped.
  const groups = digits.padStart(Math.ceil(digits.length / 3) * 3, '0').match(/.{3}/g) ?? [];
  const scales = ['', thousand, million, billion, trillion];
  return groups
    .map((group, index) => ({ value: Number(group), scale: scales[groups.length - 1 - index] ?? '' }))
    .filter(({ value }) => value > 0)
    .map(({ value, scale }) => `${value} ${scale}`)
    .join(and);
}

/** Writes an amount in rials as words, in tomans and rials. */
export function convertIRRAmountToLetters(amount: string) {
  const { IRR, IRT } = i18n.currencies;
  if (!amount) return '';
  if (amount.length === 1) return localizeNumbers(`${amount === '0' ? i18n.digits.zero : amount} ${IRR}`);
  // The last digit is the rials: "1234" gives 123 tomans and 4 rials. `Number` removes leading
  // zeros.
  const tomans = convertNumberToText(String(Number(amount.slice(0, -1))));
  const rials = amount.slice(-1);
  const rest = rials === '0' ? '' : `${i18n.digits.and}${convertNumberToText(rials)}${IRR}`;
  return localizeNumbers(`${tomans} ${IRT}${rest}`);
}
