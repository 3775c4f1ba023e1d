/*
 * Checks on which side each layout helper puts things, and that `reverse` gives the opposite one.
 * A helper's value, or the first key of its style object, is looked up in a table of sides.
 */
import { afterEach, expect, test } from 'vitest';
import { changeI18n } from '@/foundation';
import { StyleUtils } from './StyleUtils';

// The language outlives a test, and the textAlign case expects Persian.
afterEach(() => changeI18n('fa'));

/** On which side a page that runs from right to left puts something with these styles. */
const sides: Record<string, string> = {
  row: 'right',
  'row-reverse': 'left',
  'flex-start': 'right',
  'flex-end': 'left',
  paddingStart: 'right',
  paddingEnd: 'left',
  marginStart: 'right',
  marginEnd: 'left',
  start: 'right',
  end: 'left',
  left: 'left',
  right: 'right',
};

test.each([
  ['flexDirection', StyleUtils.flexDirection, 'right'],
  ['alignItems', StyleUtils.alignItems, 'right'],
  ['justifyContent', StyleUtils.justifyContent, 'right'],
  ['textAlign', StyleUtils.textAlign, 'right'],
  ['paddingHorizontal', (reverse: boolean) => Object.keys(StyleUtils.paddingHorizontal(5, reverse))[0], 'right'],
  ['marginHorizontal', (reverse: boolean) => Object.keys(StyleUtils.marginHorizontal(5, reverse))[0], 'left'],
  [
    'horizontalAbsolutePosition',
    (reverse: boolean) => Object.keys(StyleUtils.horizontalAbsolutePosition(5, reverse))[0],
    'left',
  ],
])('%s', (_, styleOf, side) => {
  // For example, paddingStart stands for right and, reversed, paddingEnd for left. A word missing
  // from the table gives undefined and fails.
  expect([sides[styleOf(false)!], sides[styleOf(true)!]]).toEqual([side, side === 'right' ? 'left' : 'right']);
});

test('an English text begins at the left', () => {
  changeI18n('en');
  // `reverse` is false and isEnglish true; they differ, which gives 'left'.
  expect(StyleUtils.textAlign()).toBe('left');
});
