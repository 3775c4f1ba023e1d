import { ClipboardUtils, Const, StringUtils } from '@/foundation';

export const digitsOf = (text: string) => StringUtils.convertNumberToEnglish(text).replace(/\D/g, '');

/** The IBAN in a text, or an empty text. Some people write it with dashes. */
export function findIban(text: string) {
  const plain = StringUtils.convertNumberToEnglish(text).replace(/[\p{Pd}\p{Cf}]/gu, '');
  // "ir" stands in other words too, and at the end of web addresses.
  const start = plain.search(/IR(\s*\d){24}/i);
  const found = ClipboardUtils.getIban(start < 0 ? plain.replace(/IR/gi, ' ') : plain.slice(start));
  return digitsOf(found).length === Const.maxIbanLength ? found : '';
}

/** The typed digits, or the one number in a longer text that was pasted. Undefined if that has none. */
export function typedNumber(text: string, length: number, find: (text: string) => string) {
  const typed = digitsOf(text);
  if (typed.length <= length) return typed;
  return digitsOf(find(text)) || undefined;
}
