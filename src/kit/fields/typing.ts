import { StringUtils } from '@/foundation';

export interface Rules {
  /** Latin letters, digits and common symbols only. */
  symbolSupport?: boolean;
  /** If false, all characters are allowed. */
  securityCheck?: boolean;
}

/** Reduces a text to single spaces, Latin digits and allowed characters. */
export function safe(text: string, { symbolSupport, securityCheck = true }: Rules = {}) {
  const plain = StringUtils.convertNumberToEnglish(text.replace(/\s+/g, ' '));
  if (!securityCheck) return plain;
  return symbolSupport
    ? StringUtils.cleanPersianAlphabetAndPopularSymbol(plain)
    : StringUtils.removeUnsecureCharacters(plain);
}

/**
 * Whether the change only deleted a part of the text. Soft keyboards don't report which key was pressed, so this is
 * found by comparing the texts.
 */
function isShortened(text: string, before: string) {
  let same = 0;
  while (same < text.length && text[same] === before[same]) same++;
  return text.length < before.length && before.endsWith(text.slice(same));
}

/** The cleaned text after a change, or undefined if the change is refused. */
export function cleaned(text: string, before: string, rules?: Rules) {
  const isRefused = text.endsWith('  ') || /^\s+$/.test(text);
  return isRefused && !isShortened(text, before) ? undefined : safe(text, rules);
}

/**
 * The digits of a text, up to a maximum length. A full field ignores further keys. `maxLength` can't be used for this:
 * it would count the spaces of a pasted number and cut its end.
 */
export function digitsUpTo(text: string, before: string, length: number) {
  const digits = text.replace(/\D/g, '');
  return digits.length > length && before.length === length ? before : digits.slice(0, length);
}

export const MOBILE_LENGTH = 11;

/** The digits of a mobile number. One that is pasted or filled in by the browser often has a country code. */
export const mobileUpTo = (text: string, before: string) =>
  digitsUpTo(StringUtils.mobileDigits(text), before, MOBILE_LENGTH);

/** Removes the separators that a field inserts by itself. */
const bare = (text: string) => text.replace(/[\s,\-\u200e\u200f]/g, '');

/**
 * The caret's position after a text was reformatted. `left` and `right` are the texts on its two sides before. The
 * caret stays in front of the same characters on its right, even if some on its left were removed.
 */
export function caretIn(shown: string, left: string, right: string) {
  if (shown === left + right) return left.length;
  const after = bare(right).length;
  if (!bare(shown).endsWith(bare(right))) return passing(shown, bare(left).length);
  let position = passing(shown, bare(shown).length - after);
  if (left.at(-1) === shown[position] && !bare(shown[position] ?? '')) position++;
  return position;
}

/** The position after a number of characters, not counting separators. */
function passing(shown: string, count: number) {
  let position = 0;
  for (let seen = 0; seen < count && position < shown.length; position++) {
    if (bare(shown[position]!)) seen++;
  }
  return position;
}
