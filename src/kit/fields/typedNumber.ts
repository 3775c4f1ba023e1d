import { ClipboardUtils, StringUtils } from '@/foundation';

export const digitsOf = (text: string) => StringUtils.convertNumberToEnglish(text).replace(/\D/g, '');

/** The IBAN in a text. Some people write it with dashes. */
export const findIban = (text: string) => ClipboardUtils.getIban(text.replaceAll('-', ''));

/** The typed digits, or the one number in a longer text that was pasted. Undefined if that has none. */
export function typedNumber(text: string, length: number, find: (text: string) => string) {
  const typed = digitsOf(text);
  if (typed.length <= length) return typed;
  return digitsOf(find(text)) || undefined;
}
