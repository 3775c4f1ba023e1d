import { StringUtils } from '@/foundation';

/** A text as it is searched for and in: Persian letters and Latin digits, whatever keyboard wrote it. */
export const searchable = (text = '') => StringUtils.convertNumberToEnglish(StringUtils.convertToPersianString(text));
