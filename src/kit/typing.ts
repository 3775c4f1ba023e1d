import { StringUtils } from '@/foundation';

export interface Rules {
  /** Latin letters, digits and common symbols only. */
  symbolSupport?: boolean | undefined;
  /** Off: every character may pass. */
  securityCheck?: boolean | undefined;
}

/** What a change of a field comes to, or nothing where it is refused. */
export function cleaned(text: string, before: string, { symbolSupport, securityCheck = true }: Rules = {}) {
  // Soft keyboards don't name their keys: what got shorter was deleted from.
  const deleting = text.length < before.length;
  if (!deleting && (text.endsWith('  ') || /^\s+$/.test(text))) return undefined;
  const spaced = text.replace(/\s+/g, ' ');
  const safe = !securityCheck
    ? spaced
    : symbolSupport
      ? StringUtils.cleanPersianAlphabetAndPopularSymbol(spaced)
      : StringUtils.removeUnsecureCharacters(spaced);
  return StringUtils.convertNumberToEnglish(safe);
}

const separators = /[\s,\-‎‏]/g;
const weight = (text: string) => text.replace(separators, '').length;

/** Where the caret stands in a text that was written anew, so that the same characters are to its start. */
export function caretAfter(shown: string, before: string) {
  const passed = weight(before);
  let position = 0;
  for (let seen = 0; seen < passed && position < shown.length; position++) {
    if (weight(shown[position]!)) seen++;
  }
  return position;
}
