import fc from 'fast-check';
import { expect, test } from 'vitest';
import { formatDate, fromJalali, isJalaliDay, parseDate, requestDate, toJalali } from './dates';

test('the first of Farvardin 1403, read and written', () => {
  const newYear = parseDate('2024-03-20T00:00:00+0330')!;
  expect(requestDate(newYear)).toBe('2024-03-20T00:00:00+0330');
  expect(formatDate(newYear, 'dddd jD jMMMM jYYYY')).toBe('چهارشنبه 1 فروردین 1403');
  expect(formatDate(newYear, 'jYYjMM jYYYY/jM/jD HH:mm')).toBe('0301 1403/1/1 00:00');
});

test('Esfand has 30 days in leap years only', () => {
  expect(isJalaliDay({ year: 1403, month: 12, day: 30 })).toBe(true);
  expect(isJalaliDay({ year: 1404, month: 12, day: 30 })).toBe(false);
});

test('every day comes back from the calendar as it went in', () =>
  fc.assert(
    fc.property(
      fc.integer({ min: 1300, max: 1499 }),
      fc.integer({ min: 1, max: 12 }),
      fc.integer({ min: 1, max: 29 }),
      (year, month, day) => {
        expect(toJalali(fromJalali({ year, month, day }))).toEqual({ year, month, day });
      },
    ),
  ));

test('what is no date reads as none', () => {
  fc.assert(fc.property(fc.string(), (text) => void parseDate(text)));
  expect(formatDate('never', 'jYYYY')).toBe('');
  expect(formatDate(0, 'YYYY')).toBe('1970');
});
