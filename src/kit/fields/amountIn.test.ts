/*
 * Checks which texts count as one amount and which digits come out, first with tables of examples
 * and then with generated texts.
 */
import fc from 'fast-check';
import { expect, test } from 'vitest';
import { StringUtils } from '@/foundation';
import { amountIn } from './amountIn';

// Toman amounts come out in rials: 12,500.5 becomes 12500 followed by its fraction digit 5. Zeros
// at the front go only when a digit from 1 to 9 follows, so `,000,000` keeps all six.
test.each([
  ['150000.50', '150000'],
  ['۱۵۰٬۰۰۰٫۰۰ ریال', '150000'],
  ['1.500.000', '1500000'],
  ['1,500,000 ريال', '1500000'],
  ['\u200f۵۰۰،۰۰۰ تومان\u200f', '5000000'],
  ['12,500.5 تومان', '125005'],
  ['1,234.', '1234.'],
  [',000,000', '000000'],
  ['', ''],
])('"%s" is an amount', (text, digits) => {
  expect(amountIn(text)).toBe(digits);
});

// The last one fails because a fraction has at most two digits, and points that group thousands
// can't be mixed with commas.
test.each([
  '۱,۰۰۰,۰۰۰ ریال (صد هزار تومان)',
  '500 هزار تومان',
  '2.5 میلیون تومان',
  'مبلغ: 150,000 ریال',
  '-150,000',
  '150,000 ریال 20,000 ریال',
  '100 200',
  '1403/05/12',
  '1,500.000',
])('"%s" says more than one amount', (text) => {
  expect(amountIn(text)).toBeUndefined();
});

test('an amount reads back however it is written, and next to any word it is none', () => {
  const written = fc.tuple(
    fc.integer({ min: 1, max: 99_999_999_999 }),
    fc.constantFrom('', ',', '٬', '،', '.'),
    fc.boolean(),
    fc.constantFrom('', ' ریال', 'ریال', ' تومان'),
  );
  fc.assert(
    fc.property(
      written,
      fc.constantFrom('هزار', 'مبلغ', '(', 'x', '-', '٪'),
      ([value, comma, isPersian, unit], word) => {
        const grouped = StringUtils.formatAmount(value).replaceAll(',', comma);
        const text = (isPersian ? StringUtils.convertToPersianString(grouped) : grouped) + unit;
        expect(amountIn(text)).toBe(String(unit === ' تومان' ? value * 10 : value));
        // A word on either side is enough to refuse a text that was accepted without it.
        expect([amountIn(`${text} ${word}`), amountIn(`${word} ${text}`)]).toEqual([undefined, undefined]);
      },
    ),
  );
});

test('no text gets digits that it does not have', () => {
  // Random characters seldom form an amount, so a second source joins pieces that amounts are made
  // of.
  const piece = fc.constantFrom(...'0123456789۵,.٬٫ \t', 'ریال', 'تومان', 'هزار', '\u200f');
  fc.assert(
    fc.property(
      fc.oneof(
        fc.string({ unit: 'binary' }),
        fc.array(piece).map((all) => all.join('')),
      ),
      (text) => {
        const found = amountIn(text);
        // The result need only be contained in these digits, since leading zeros and fractions can
        // be dropped. A toman amount may have one 0 more: 5 toman gives 50.
        const digits = StringUtils.convertNumberToEnglish(text).replace(/\D/g, '');
        if (found !== undefined)
          expect(`${digits}${text.includes('تومان') ? '0' : ''}`).toContain(found.replace('.', ''));
      },
    ),
  );
});
