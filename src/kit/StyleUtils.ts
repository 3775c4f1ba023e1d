import { Locale } from '@/native';

/**
 * Layout values for sides of the screen. The page runs from right to left, so "start" is the right edge. With
 * `reverse`, they give the opposite side.
 */
export const StyleUtils = {
  /** Children from right to left. */
  flexDirection: (reverse = false) => (reverse ? ('row-reverse' as const) : ('row' as const)),

  /** The right side of a column. */
  alignItems: (reverse = false) => (reverse ? ('flex-end' as const) : ('flex-start' as const)),

  /** Space outside the left edge, as a gap to the next element. */
  marginHorizontal: (value: number, reverse = false) => (reverse ? { marginStart: value } : { marginEnd: value }),

  /** The distance from the left edge. */
  horizontalAbsolutePosition: (value: number, reverse = false) => (reverse ? { start: value } : { end: value }),

  textAlign(reverse = false) {
    return reverse === (Locale.direction === 'ltr') ? ('right' as const) : ('left' as const);
  },
};
