/*
 * Checks how the likeliest number is chosen, without pictures or nets: made-up readings give every
 * digit a logarithm of its chance at each place. These go through `likeliest`, which weighs
 * prefixes and check digits, or `asWritten`, which ignores check digits. The tests look at the
 * text, its doubt and its lead.
 */
import { expect, test } from 'vitest';
import { type Digits, asWritten, cardNumber, iban, likeliest } from './likeliest';

const card = cardNumber(['621986', '621988']);

/** A reading of a number in which the digits at some places could also be others. */
const reading = (number: string, doubts: Record<number, number> = {}): Digits =>
  Array.from(number, (sign, place) =>
    Array.from({ length: 10 }, (_, digit) => {
      // Taking a doubted digit instead costs ln(0.6 / 0.35), about 0.54; any other costs about
      // 8.7. So two plain changes stay below the limit of 20, and three don't.
      if (digit === Number(sign)) return Math.log(0.6);
      return digit === doubts[place] ? Math.log(0.35) : Math.log(1e-4);
    }),
  );

/**
 * `likeliest` gives nothing for fewer than two usable readings.
 */
const twice = (digits: Digits) => [digits, digits];

test.each([
  ['a clear number', '6219867221594399', {}, '6219867221594399'],
  ['a digit taken for another one', '6219867221594398', { 15: 9 }, '6219867221594399'],
  ['a prefix that no bank has', '6219877221594399', { 5: 6 }, '6219867221594399'],
  ['a speck beside the number', '16219867221594399', {}, '6219867221594399'],
])('%s', (_, seen, doubts, number) => {
  expect(likeliest(twice(reading(seen, doubts)), card)).toMatchObject({ text: number });
});

test('a number that is clear and wrong is doubted, and is given as it is written only if two readings agree', () => {
  const wrong = reading('6219867221594398');
  expect(likeliest([wrong, wrong], card)!.doubt).toBeGreaterThan(5);
  expect(asWritten([wrong, wrong], card)).toBe('6219867221594398');
  expect(asWritten([wrong, reading('6219867221594388')], card)).toBeUndefined();
});

test('if two right numbers fit nearly as well, none has a lead', () => {
  // One digit more and another one less leave the same sum.
  const unclear = reading('6219867221594399', { 13: 4, 15: 8 });
  // Swapping 3 for 4 and 9 for 8 costs about 1.08 in all, which is the whole lead.
  expect(likeliest(twice(unclear), card)!.lead).toBeLessThan(4);
});

test('the check digits of an IBAN', () => {
  expect(likeliest(twice(reading('062960000000100324200001')), iban)).toMatchObject({ doubt: 0 });
  expect(likeliest(twice(reading('062960000000100324200002')), iban)!.doubt).toBeGreaterThan(2);
});

test('one reading alone is not believed', () => {
  // Twelve digits are too few for a window of sixteen, so only one reading counts.
  expect(likeliest([reading('6219867221594399'), reading('621986722159')], card)).toBeUndefined();
});
