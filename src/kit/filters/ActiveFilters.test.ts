/*
 * Checks how chosen days become the two timestamps of a request, and which ranges are refused with
 * or without the limit of one year. The clock is fixed at the first day of 1404, so that both a
 * finished day and the current one can be asked for.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { fromJalali } from '@/foundation';
import { type DayRange, lastMonths, problemWith, requestRange } from './ActiveFilters';

const day = (year: number, month: number, date: number) => fromJalali({ year, month, day: date });

afterEach(() => vi.useRealTimers());

test('a range covers its last day whole, and today until now', () => {
  vi.useFakeTimers({ now: new Date('2025-03-21T10:20:30+0330') });
  const days = { from: day(1403, 1, 1), to: day(1403, 12, 30) };
  expect(requestRange(days)).toEqual({
    fromDate: '2024-03-20T00:00:00+0330',
    toDate: '2025-03-20T23:59:59+0330',
  });
  const now = '2025-03-21T10:20:30+0330';
  expect(requestRange({ ...days, to: day(1404, 1, 1) }).toDate).toBe(now);
  // Without chosen days it is the last months.
  expect(requestRange(lastMonths(3))).toEqual({ fromDate: '2024-12-21T00:00:00+0330', toDate: now });
});

// 1403 is a leap year of 366 days, so its last day falls on 20 March 2025, exactly a Gregorian
// year after its first. That is still allowed; one day more is not.
test.each<[string, DayRange, allowed: boolean, allowedWithinAYear: boolean]>([
  ['one day', { from: day(1403, 5, 5), to: day(1403, 5, 5) }, true, true],
  ['the year 1403', { from: day(1403, 1, 1), to: day(1403, 12, 30) }, true, true],
  ['the year 1403 and a day', { from: day(1403, 1, 1), to: day(1404, 1, 1) }, true, false],
  ['a reversed range', { from: day(1403, 5, 5), to: day(1403, 5, 4) }, false, false],
])('%s can be chosen, or not', (_, range, ...allowed) => {
  expect([problemWith(range), problemWith(range, true)].map((problem) => !problem)).toEqual(allowed);
});
