import { Const } from '../Const';

/** Puts the values in place of "{0}", "{1}" … A placeholder that occurs twice is filled once. */
export const replacePlaceholders = (text: string, ...values: unknown[]) =>
  values.reduce<string>((filled, value, index) => filled.replace(`{${index}}`, () => String(value)), text);

/** Formats a value with a pattern such as `Const.panFormat`, where each "#" stands for one character. */
export function formatValue(value: string, pattern: string) {
  if (!value || typeof value !== 'string') return '';
  let next = 0;
  let formatted = '';
  for (const character of pattern) {
    if (character === '#' && next === value.length) break;
    formatted += character === '#' ? value[next++] : character;
  }
  return formatted.replace(/-$/, '').trim();
}

/** Hides the middle of a mobile number (11 digits) or of a longer number. */
export function maskNumbers(value?: string, withMark = false) {
  if (!value) return '';
  if (value.length === 11) return `${value.slice(0, 4)}${withMark ? Const.LTR_CHAR : ''}***${value.slice(7)}`;
  return `${value.slice(0, 6)}******${value.slice(12)}`;
}

export function cardMaskNumber(pan?: string, withMark = false) {
  if (!pan) return '';
  return `${pan.slice(0, 4)}${withMark ? Const.LTR_CHAR : ''}********${pan.slice(12, 16)}`;
}

export const removeDelimitersOfString = (text: string) => text.toLowerCase().replace(/[ ._#-]/g, '');

/** Keeps a number in order inside a Persian sentence: "1234 5678" would show as "5678 1234" there. */
export const leftToRight = (text = '') => `\u2066${text}\u2069`;

/** Whether a text is a card, deposit or phone number or an IBAN, masked or not: these read from left to right. */
export const isAccountNumber = (text: string) => /^[\d\s.*IR-]+$/.test(text);
