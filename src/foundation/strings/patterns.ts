import { Const } from '../Const';

/** Fills "{0}", "{1}" … with the values, each in its first place only, and just as they are. */
export const replacePlaceholders = (text: string, ...values: unknown[]) =>
  values.reduce<string>((filled, value, index) => filled.replace(`{${index}}`, () => String(value)), text);

/** Lays a value into the "#" places of a pattern, as far as it reaches. */
export function formatValue(value: string, pattern: string) {
  if (!value || typeof value !== 'string') return '';
  let next = 0;
  let laid = '';
  for (const character of pattern) {
    if (character === '#' && next === value.length) break;
    laid += character === '#' ? value[next++] : character;
  }
  return laid.replace(/-$/, '').trim();
}

/** Hides the middle of a mobile number, or of any longer one. */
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

/** A number that stands in a Persian sentence: its parts would be read from the right there. */
export const leftToRight = (text = '') => `\u2066${text}\u2069`;
