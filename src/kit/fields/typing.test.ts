/*
 * Runs the typing helpers through tables of cases and then types random digits into a formatted
 * amount. The tables pin down what a field shows after a change, when a change is refused, and
 * where the caret lands after the text was reformatted. The last table covers `extractCode`, which
 * picks a code out of a message.
 */
import fc from 'fast-check';
import { expect, test } from 'vitest';
import { StringUtils } from '@/foundation';
import { extractCode } from './otp';
import { caretIn, cleaned, mobileUpTo } from './typing';

test.each([
  ['many faults at once', 'علی\t  <b>۱۲٣', '', {}, 'علی b123'],
  ['a second space', 'علی  ', 'علی ', {}, undefined],
  ['a space at the start', ' ', '', {}, undefined],
  ['a space in place of a selected text', ' ', 'علی رضا', {}, undefined],
  ['deleting all but a space', ' ', 'علی ', {}, ' '],
  ['deleting back over two spaces', 'علی  ', 'علی  ر', {}, 'علی '],
  ['letters with symbols only', 'ab\t  cd<علی>#۱', '', { symbolSupport: true }, 'abcd#1'],
  ['every character', '<b>۱', '', { securityCheck: false }, '<b>1'],
])('%s', (_, text, before, rules, result) => {
  expect(cleaned(text, before, rules)).toBe(result);
});

// A twelfth digit is treated in two ways. Typed into a field that already holds 11, it leaves the
// old text as it was; pasted into an empty field, the number is cut after 11 digits.
test.each([
  ['a copied number', '0912 111-0001', '', '09121110001'],
  ['a copied number that is too long', '0912 111 0001 23', '', '09121110001'],
  ['a key too many, in the middle', '091251110001', '09121110001', '09121110001'],
  ['a number with its country code', '98 912 111-0001', '', '09121110001'],
])('the field for a mobile number: %s', (_, text, before, result) => {
  expect(mobileUpTo(text, before)).toBe(result);
});

// The columns are the reformatted text, the text left and right of the caret before, and the
// expected caret. For '12,354' with '4' on the right, four of the five digits belong before the
// caret; the comma among them makes that position 5.
test.each([
  ['a digit in the middle', '19,234', '19', ',234', 2],
  ['a new comma before the caret', '12,354', '1,235', '4', 5],
  ['the comma deleted', '1,234', '1', '234', 1],
  ['zeros that are not shown', '12', '0', '12', 0],
  ['a refused digit', '12,345', '12,39', '45', 4],
  ['a space after a word', 'علی ', 'علی ', '', 4],
  ['a refused second space', 'علی رضا', 'علی ', 'رضا', 4],
  ['a cut end', '1293-4567', '129', '34-5678', 3],
])('the caret stays: %s', (_, shown, left, right, caret) => {
  expect(caretIn(shown, left, right)).toBe(caret);
});

test('digits typed anywhere into a formatted amount end up where the caret was', () =>
  fc.assert(
    fc.property(fc.array(fc.tuple(fc.integer({ min: 1, max: 9 }), fc.nat(20)), { maxLength: 11 }), (keys) => {
      // `shown` is the field with its commas and `plain` the same digits kept without them, as the
      // model to compare with. Digits start at 1 because a leading zero would be lost in `Number`.
      let shown = '';
      let plain = '';
      for (const [digit, at] of keys) {
        const place = at % (shown.length + 1);
        const left = shown.slice(0, place) + digit;
        const right = shown.slice(place);
        // Commas don't exist in `plain`, so the place has to be counted in digits: place 3 in
        // '1,234' is index 2 there.
        const before = shown.slice(0, place).replaceAll(',', '').length;
        plain = plain.slice(0, before) + digit + plain.slice(before);
        shown = StringUtils.formatAmount(Number((left + right).replaceAll(',', '')));
        const caret = caretIn(shown, left, right);
        expect(shown.slice(0, caret).replaceAll(',', '')).toBe(plain.slice(0, before + 1));
        expect(shown[caret - 1]).toBe(String(digit));
      }
    }),
  ));

// A missing code has two results: null for the empty text and for a colon without a space after
// it, but an empty string for the message without a colon.
test.each([
  ['code: 583142', '583142'],
  ['code:583142', null],
  ['CODE: 987', '987'],
  ['رمز: 12-34', '1234'],
  ['رمز پویا 123456', ''],
  ['', null],
])('the code in "%s"', (text, code) => {
  expect(extractCode(text)).toBe(code);
});
