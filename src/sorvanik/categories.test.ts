/*
 * Pins the order and ids of the category chips that a list of expenses yields, and how icons are
 * found by code or by words in a title.
 */
import { expect, test } from 'vitest';
import { Icons } from '@/foundation';
import { getCategories } from './categories';
import { colorOfIcon, getIconProperty, predictingIcon } from './groupIcons';

// An id is one more than the position of the first record in that category: BILL, third in line,
// gets 3, while OTHER moves to the end and keeps its 2. The name "unknown" falls back to OTHER and
// adds no second chip.
test('all categories stand first, then each present one, and "other" last', () => {
  const expenses = ['RESTAURANT', 'OTHER', 'BILL', 'RESTAURANT', 'unknown'].map((category) => ({ category }));
  expect(getCategories(expenses, 'category').map(({ key, id, active }) => [key, id, active])).toEqual([
    [0, 0, true],
    ['RESTAURANT', 1, false],
    ['BILL', 3, false],
    ['OTHER', 2, false],
  ]);
});

test('an icon is known by its code, and one that no group has is drawn without a colour', () => {
  expect(['e95f', 'zzz'].map(getIconProperty)).toEqual(['walletCheck', 'e973']);
  expect(['e95f', 'zzz'].map(colorOfIcon)).toEqual(['#0BBBB9', undefined]);
});

test.each([
  ['پارک', Icons.tree],
  ['آپارت', Icons.buildings],
  ['بار', Icons.truck],
  ['کلا', Icons.monitor],
  ['ساختمان ما', undefined],
])('the title %s suggests the icon %s', (title, icon) => {
  expect(predictingIcon(title)).toBe(icon);
});
