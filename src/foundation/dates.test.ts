/*
 * Checks the date functions with worked examples and with random input from fast-check. Many
 * expected values end in +0330, an offset that `requestDate` takes from the machine's time zone,
 * so the run needs Tehran's zone. Only the card test sets other zones.
 */
import fc from 'fast-check';
import { beforeEach, expect, test, vi } from 'vitest';
import { Const } from './Const';
import {
  addJalaliMonths,
  dayInTehran,
  formatDate,
  fromJalali,
  jalaliMonthLength,
  jalaliMonthPeriod,
  parseDate,
  requestDate,
  toJalali,
} from './dates';
import { changeI18n, loadTexts } from './i18n';

// Month and weekday names come from the current texts, so this also undoes the switch to English
// below.
beforeEach(() => changeI18n('fa'));

test('the first of Farvardin 1403, read and written', () => {
  const newYear = parseDate('2024-03-20T00:00:00+0330')!;
  expect(requestDate(newYear)).toBe('2024-03-20T00:00:00+0330');
  expect(formatDate(newYear, Const.dateFormat.fullDayFullYear)).toBe('چهارشنبه 1 فروردین 1403');
  expect(formatDate(newYear, 'jYYjMM jYYYY/jM/jD HH:mm')).toBe('0301 1403/1/1 00:00');
});

test('weekdays and Gregorian months are named in the language of the texts', async () => {
  changeI18n('en');
  await loadTexts();
  expect(formatDate('2024-03-20', Const.dateFormat.fullDayFullYearMiladi)).toBe('Wednesday 20 March 2024');
});

test.each(['UTC', 'America/Los_Angeles', 'Asia/Tokyo'])(
  'a card expires in the same month on a phone set to %s',
  (zone) => {
    vi.stubEnv('TZ', zone);
    const month = (date: string) => formatDate(dayInTehran(date), Const.dateFormat.yearMonthCompact);
    // Both texts name one moment, midnight in Tehran on 1 Aban 1408, hence "0808". Read by the Los
    // Angeles clock it would still be 21 October, in Mehr, and give "0807".
    expect([month('2029-10-21T20:30:00Z'), month('2029-10-22T00:00:00+0330')]).toEqual(['0808', '0808']);
    // Tehran's offset is -210 minutes, so this proves that the stubbed zone took effect.
    expect(new Date(0).getTimezoneOffset()).not.toBe(-210);
    vi.unstubAllEnvs();
  },
);

test('Esfand has 30 days in leap years only', () => {
  expect([jalaliMonthLength(1403, 12), jalaliMonthLength(1404, 12)]).toEqual([30, 29]);
  const { from, to } = jalaliMonthPeriod(1403, 12);
  expect([requestDate(from), requestDate(to)]).toEqual(['2025-02-19T00:00:00+0330', '2025-03-20T23:59:59+0330']);
});

// For -3 months, 1403 * 12 + 0 - 3 is 16833, which gives year 1402 and month 10. Dey has 30 days,
// so day 31 becomes 30.
test.each([
  ['1403/12/30', 12, '1404/12/29'],
  ['1403/1/31', -3, '1402/10/30'],
  ['1403/12/15', 1, '1404/1/15'],
])('%s and %i months', (day, months, moved) => {
  const [year, month, date] = day.split('/').map(Number) as [number, number, number];
  const result = addJalaliMonths(fromJalali({ year, month, day: date }), months);
  expect(formatDate(result, Const.dateFormat.yearMonthDaySlash)).toBe(moved);
});

test('every day comes back from the calendar as it went in', () =>
  fc.assert(
    fc.property(fc.integer({ min: 1320, max: 1499 }), fc.integer({ min: 1, max: 12 }), (year, month) => {
      const last = { year, month, day: jalaliMonthLength(year, month) };
      expect(toJalali(fromJalali(last))).toEqual(last);
      expect(parseDate(requestDate(fromJalali(last)))).toEqual(fromJalali(last));
    }),
  ));

test('what is no date reads as none, and no date is beyond the calendar', () => {
  // Only asks that nothing throws, even for NaN.
  fc.assert(fc.property(fc.oneof(fc.string(), fc.date(), fc.double()), (value) => void formatDate(value, 'jYYYY')));
  expect(['never', '', null, undefined, '0001-01-01T00:00:00'].map((value) => formatDate(value, 'jYYYY'))).toEqual([
    '',
    '',
    '',
    '',
    '',
  ]);
  // Zero is a real moment and must not be taken for a missing date.
  expect(formatDate(0, 'YYYY')).toBe('1970');
});
