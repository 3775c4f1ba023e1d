/*
 * Checks the division by shares with worked examples, then with random input for the rules that
 * must hold for any total.
 */
import fc from 'fast-check';
import { expect, test } from 'vitest';
import { amountsByShare, sumOf } from './shares';

const { round, floor } = Math;

// Seven equal shares of 10,000 round up to 1429 each, 3 too many, so the last pays 1426. With 3
// for five people each rounds to 1, and the last two drop to 0, as nobody can go lower.
test.each([
  { total: 10_000, units: [1, 1, 1], amounts: [3333, 3333, 3334] },
  { total: 10_000, units: [1, 1, 1, 1, 1, 1, 1], amounts: [1429, 1429, 1429, 1429, 1429, 1429, 1426] },
  { total: 1001, units: [1, 1], amounts: [501, 500] },
  { total: 1001, units: [1, 1], amounts: [500, 501], rounding: floor },
  { total: 9000, units: [0, 2, 1, 0], amounts: [0, 6000, 3000, 0] },
  { total: 1000, units: [0, 0], amounts: [0, 0] },
  { total: 3, units: [1, 1, 1, 1, 1], amounts: [1, 1, 1, 0, 0] },
  { total: 9, units: [1, 1, 1, 1, 1], amounts: [1, 2, 2, 2, 2], rounding: floor, most: 1 },
])('$total for $units shares is $amounts', ({ total, units, amounts, rounding = round, most }) => {
  expect(amountsByShare(total, units, rounding, most)).toEqual(amounts);
});

test('parts are whole, never below 0, and add up', () => {
  // Without any share all amounts are 0 and can't add up to the total, so such lists are left out.
  const units = fc.array(fc.nat(20), { minLength: 1, maxLength: 60 }).filter((all) => sumOf(all) > 0);
  const rest = fc.constantFrom(1, Infinity);
  fc.assert(
    fc.property(
      fc.integer({ min: 1, max: 10 ** 13 }),
      units,
      fc.constantFrom(round, floor),
      rest,
      (total, all, ...how) => {
        const amounts = amountsByShare(total, all, ...how);
        expect(sumOf(amounts)).toBe(total);
        expect(amounts.every((amount) => Number.isInteger(amount) && amount >= 0)).toBe(true);
      },
    ),
  );
});
