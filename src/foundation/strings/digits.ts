import { Language } from '../i18n';

/** Replaces Persian and Arabic digits by Latin ones. */
export function convertNumberToEnglish(value?: unknown): string {
  if (value === undefined || value === null) return '';
  return String(value).replace(/[۰-۹٠-٩]/g, (digit) => String(digit.charCodeAt(0) & 0xf));
}

const toPersian = (text: string) =>
  text.replace(/[0-9٠-٩]/g, (digit) => String.fromCharCode(0x06f0 + (digit.charCodeAt(0) & 0xf)));

/** Replaces all digits by Persian ones, except in English mode. */
export const localizeNumbers = (text: string) => (Language.isEnglish || !text ? (text ?? '') : toPersian(text));

/** Replaces the Arabic letters "ي" and "ك", which many keyboards type, by the Persian ones. */
export const normalizePersianChars = (text: string) => text && text.replaceAll('ي', 'ی').replaceAll('ك', 'ک');

export function convertToPersianString<Value>(value: Value): Value extends string | number ? string : Value;
export function convertToPersianString(value: unknown): unknown {
  if (Language.isEnglish) return value;
  if (Array.isArray(value)) {
    return value.map((item) => (['string', 'number'].includes(typeof item) ? convertToPersianString(item) : item));
  }
  if (typeof value !== 'string' && typeof value !== 'number') return value;
  return normalizePersianChars(toPersian(String(value)));
}
