import { Language } from './i18n';

/** Names, or other short texts, one after the other in a sentence. */
export const listed = (texts: string[]) => texts.join(Language.isEnglish ? ', ' : '، ');
