import fc from 'fast-check';
import { expect, test } from 'vitest';
import { amountsByShare, equalAmounts, sumOf } from './shares';

test.each([
  { total: 10_000, units: [1, 1, 1], amounts: [3333, 3333, 3334] },
  { total: 1001, units: [1, 1], amounts: [501, 500] },
  { total: 9000, units: [0, 2, 1, 0], amounts: [0, 6000, 3000, 0] },
  { total: 1000, units: [0, 0], amounts: [0, 0] },
  { total: 3, units: [1, 1, 1, 1, 1], amounts: [1, 1, 1, 0, 0] },
  { total: 3, units: [5, 5, 5, 5, 1], amounts: [1, 1, 1, 0, 0] },
])('$total for $units shares is $amounts', ({ total, units, amounts }) => {
  expect(amountsByShare(total, units)).toEqual(amounts);
});

test('an even division leaves the rest to the last ones', () => {
  expect(equalAmounts(1001, 2)).toEqual([500, 501]);
  expect(equalAmounts(9, 5)).toEqual([1, 2, 2, 2, 2]);
});

test('parts are whole, never below 0, and add up', () => {
  const units = fc.array(fc.nat(20), { minLength: 1, maxLength: 60 }).filter((all) => sumOf(all) > 0);
  fc.assert(
    fc.property(fc.integer({ min: 1, max: 10 ** 13 }), units, (total, all) => {
      for (const amounts of [amountsByShare(total, all), equalAmounts(total, all.length)]) {
        expect(sumOf(amounts)).toBe(total);
        expect(amounts.every((amount) => Number.isInteger(amount) && amount >= 0)).toBe(true);
      }
    }),
  );
});
