import { StringUtils } from '@/foundation';

/**
 * A text as it is searched for and in: Persian letters and Latin digits, whatever keyboard wrote it, and blanks for
 * half-spaces, as the server saves them.
 */
export const searchable = (text = '') =>
  StringUtils.convertNumberToEnglish(StringUtils.normalizePersianChars(text)).replaceAll('\u200C', ' ');
