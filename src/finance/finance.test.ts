/*
 * Checks the rules of personal finance that are easy to break: the days a month spans, the order
 * and looks of categories, and when a request is sent again. They run without a server, on plain
 * data and a mocked sender.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Loads } from '@/model/Loads';
import { groupCategories } from './categories';
import { monthRequest } from './statement';

afterEach(() => vi.unstubAllEnvs());

test.each(['Asia/Tehran', 'America/Los_Angeles', 'Pacific/Auckland'])(
  'a month is asked for from its first to its last day, on a phone set to %s',
  (zone) => {
    // Has to come before `monthRequest`, which works with dates in the zone of the phone.
    vi.stubEnv('TZ', zone);
    const days = (year: number, month: number) => {
      const { from, to } = monthRequest('DEBIT', { year, month });
      return `${from} ${to}`;
    };
    // The months differ in length: 31 days for month 6, 29 for month 12 of 1402, and 30 for month
    // 12 of the leap year 1403.
    expect(days(1403, 6)).toBe('2024-08-22 2024-09-21');
    expect(days(1402, 12)).toBe('2024-02-20 2024-03-19');
    expect(days(1403, 12)).toBe('2025-02-19 2025-03-20');
  },
);

test('the largest category comes first, and what has no category last', () => {
  // 3 and 20 tie at 12.5 to test the order by id, and 22 has the largest share to show that it
  // still comes last.
  const shares = { 3: 12.5, 7: 5, 20: 12.5, 22: 50, 24: 20 };
  const { finalList, unCategorizedList } = groupCategories(
    Object.fromEntries(Object.entries(shares).map(([id, percentage]) => [id, { percentage, totalAmount: 1 }])),
  );
  expect(finalList.map(({ id }) => id)).toEqual([24, 20, 3, 7, 22]);
  expect(unCategorizedList.map(({ id }) => id)).toEqual([22]);
});

test('a category that is new to the app keeps its id and its name, and has a picture and a colour', () => {
  const share = { percentage: 1, totalAmount: 1, name: 'بازی' };
  const [known] = groupCategories({ 22: share }).unCategorizedList;
  expect(groupCategories({ 99: share }).categorizedList).toEqual([{ ...known, id: 99 }]);
});

test('a request is sent again only after it failed, or when all are renewed', async () => {
  const send = vi.fn(async (name: string) => name.toUpperCase()).mockRejectedValueOnce(new Error('offline'));
  const loads = new Loads(send);
  const ask = async (name: string) => {
    loads.ask(name);
    await vi.waitFor(() => expect(loads.of(name).isLoading).toBe(false));
    return loads.of(name).value;
  };
  // The first "a" fails and gives `undefined`, the second is sent again, and the last is answered
  // from what was kept, which makes three calls.
  expect([await ask('a'), await ask('a'), await ask('b'), await ask('a')]).toEqual([undefined, 'A', 'B', 'A']);
  expect(send).toHaveBeenCalledTimes(3);

  loads.renew('a');
  expect([loads.of('a').value, loads.of('b').value]).toEqual(['A', 'B']);
  await ask('b');
  expect(send.mock.calls.map(([name]) => name).join('')).toBe('aabab');
});
