import { Language } from '@/foundation';

/**
 * Layout values by the side on which something stands in a page that runs from right to left. With `reverse` they give the
 * opposite side.
 */
export const StyleUtils = {
  /** Children from right to left. */
  flexDirection: (reverse = false) => (reverse ? 'row-reverse' : 'row'),

  /** In a column: at the right. */
  alignItems: (reverse = false) => (reverse ? 'flex-end' : 'flex-start'),

  /** In a row: at the right. */
  justifyContent: (reverse = false) => (reverse ? 'flex-end' : 'flex-start'),

  /** Space inside the right edge. */
  paddingHorizontal: (value: number, reverse = false) => (reverse ? { paddingEnd: value } : { paddingStart: value }),

  /** Space outside the left edge. */
  marginHorizontal: (value: number, reverse = false) => (reverse ? { marginStart: value } : { marginEnd: value }),

  /** The distance from the left edge. */
  horizontalAbsolutePosition: (value: number, reverse = false) => (reverse ? { start: value } : { end: value }),

  /** For the `transform` of a horizontal list and of its items. Browsers begin such a list at the right by themselves. */
  horizontalList: () => ({ scaleX: 1 }),

  /** Where the lines of a text begin, also in English. */
  textAlign: (reverse = false) => (reverse === Language.isEnglish ? 'right' : 'left'),
};
