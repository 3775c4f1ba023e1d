import { StringUtils } from '@/foundation';

export interface Rules {
  /** Latin letters, digits and common symbols only. */
  symbolSupport?: boolean | undefined;
  /** Off: every character may pass. */
  securityCheck?: boolean | undefined;
}

/** Single spaces, Latin digits, and none but the allowed characters. */
export function safe(text: string, { symbolSupport, securityCheck = true }: Rules = {}) {
  const plain = StringUtils.convertNumberToEnglish(text.replace(/\s+/g, ' '));
  if (!securityCheck) return plain;
  return symbolSupport
    ? StringUtils.cleanPersianAlphabetAndPopularSymbol(plain)
    : StringUtils.removeUnsecureCharacters(plain);
}

/** Whether a part of the text was only taken away. Soft keyboards don't name their keys, so the texts must tell. */
function isShortened(text: string, before: string) {
  let same = 0;
  while (same < text.length && text[same] === before[same]) same++;
  return text.length < before.length && before.endsWith(text.slice(same));
}

/** What a change of a field comes to, or nothing where it is refused. */
export function cleaned(text: string, before: string, rules?: Rules) {
  const isRefused = text.endsWith('  ') || /^\s+$/.test(text);
  return isRefused && !isShortened(text, before) ? undefined : safe(text, rules);
}

/**
 * The digits of a field that holds so many at most; a full one takes no further key. The browser's own limit counts the
 * blanks of a copied number too, and cuts off its end.
 */
export function digitsUpTo(text: string, before: string, length: number) {
  const digits = text.replace(/\D/g, '');
  return digits.length > length && before.length === length ? before : digits.slice(0, length);
}

/** Without what a field puts between the characters by itself. */
const bare = (text: string) => text.replace(/[\s,\-\u200e\u200f]/g, '');

/**
 * Where the caret belongs in a field that was written anew, when `left` and `right` of it stood before. What is to its
 * right stays there, whatever was refused or left out before it.
 */
export function caretIn(shown: string, left: string, right: string) {
  if (shown === left + right) return left.length;
  const after = bare(right).length;
  if (!bare(shown).endsWith(bare(right))) return passing(shown, bare(left).length);
  let position = passing(shown, bare(shown).length - after);
  if (left.at(-1) === shown[position] && !bare(shown[position] ?? '')) position++;
  return position;
}

/** The place behind so many characters, separators not counted. */
function passing(shown: string, count: number) {
  let position = 0;
  for (let seen = 0; seen < count && position < shown.length; position++) {
    if (bare(shown[position]!)) seen++;
  }
  return position;
}
