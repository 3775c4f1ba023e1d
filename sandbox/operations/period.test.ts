/*
 * Checks endOf with a clock held at three minutes past midnight in Tehran.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { endOf } from './period';

afterEach(() => vi.useRealTimers());

test('soon after midnight, yesterday is over, though a time of the last minutes means now', () => {
  vi.useFakeTimers({ now: Date.parse('2026-01-02T00:03:00+03:30') });
  const yesterday = Date.parse('2026-01-01T23:59:59+03:30');
  expect(endOf(yesterday)).toBe(yesterday);
  // One second earlier is 23:59:58: no end of a day, and within the last five minutes, so it
  // becomes now.
  expect([endOf(yesterday - 1000), endOf()]).toEqual([Date.now(), Date.now()]);
});
