/*
 * Checks depositParts with fixed examples and with generated input. Between them they cover
 * separators that match the bank's parts, digits without usable separators, and numbers that don't
 * fit.
 */
import fc from 'fast-check';
import { expect, test } from 'vitest';
import { depositParts } from './depositParts';

const inParts = [4, 3, 8, 3];

// With parts of 4, 3, 8 and 3, "12345-67" has two groups instead of four and 7 digits instead of
// 18, so neither way of splitting works.
test.each([
  ['1234-567-89012345-678', inParts, ['1234', '567', '89012345', '678']],
  ['۱۲.۳۴.۵۶.۷', inParts, ['12', '34', '56', '7']],
  ['شماره سپرده: 123456789012345678', inParts, ['1234', '567', '89012345', '678']],
  ['0101-234567-001', [16], ['0101234567001']],
  ['12345-67', inParts, undefined],
  ['12345678901234567', [16], undefined],
  ['سپرده', [16], undefined],
])('"%s" pasted into a number with parts of %j digits gives %j', (text, lengths, parts) => {
  expect(depositParts(text, lengths)).toEqual(parts);
});

test('whatever is pasted, no digit is lost and no part is too long', () => {
  const lengths = fc.array(fc.integer({ min: 1, max: 16 }), { minLength: 1, maxLength: 5 });
  // Mixes arbitrary text, runs of digits and separators, so that fitting numbers turn up too.
  const text = fc
    .array(fc.oneof(fc.string(), fc.stringMatching(/^\d+$/), fc.constantFrom('-', '.')))
    .map((all) => all.join(''));
  fc.assert(
    fc.property(text, lengths, (pasted, given) => {
      const parts = depositParts(pasted, given);
      if (!parts) return;
      expect(parts.every((part, index) => part.length <= given[index]!)).toBe(true);
      expect(parts.join('')).toBe(pasted.replace(/\D/g, ''));
    }),
  );
});
