import { StringUtils } from '@/foundation';

/** A text in Persian letters and Latin digits, whatever keyboard wrote it. */
export const normalised = (text: string) => StringUtils.convertNumberToEnglish(StringUtils.normalizePersianChars(text));

/** A text as it is searched for and in. Half-spaces are blanks there, as the server saves them. */
export const searchable = (text = '') => normalised(text).replaceAll('\u200C', ' ');
