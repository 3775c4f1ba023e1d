/*
 * Checks that `byDay` groups by calendar day, keeps the order of the input, and gathers unreadable
 * dates under an empty title.
 */
import { expect, test } from 'vitest';
import { byDay } from './days';

test('items stand under their days, in the order in which both come', () => {
  const days = byDay(
    [
      '2025-03-21T00:00:00+0330',
      '2025-03-20T23:59:59+0330',
      '2025-03-20T18:00:00+0330',
      '2025-03-21T09:00:00+0330',
      'no date',
    ],
    (date) => date,
  );
  // `slice(11, 16)` leaves hours and minutes, and nothing of "no date".
  expect(days.map(({ title, items }) => [title, ...items.map((date) => date.slice(11, 16))])).toEqual([
    ['جمعه 1 فروردین 1404', '00:00', '09:00'],
    ['پنجشنبه 30 اسفند 1403', '23:59', '18:00'],
    ['', ''],
  ]);
});
