/*
 * Drives the rendered filter bar as a person and as the owner of a list would. The first test taps
 * instant chips and compares the order of the buttons and the reported filters. The second reads
 * the request values through the ref while the usual days change from the last month to those of
 * the server.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { AdvancedFilter, type FilterBar } from './AdvancedFilter';
import { createFilterConfig } from './FilterConfig';

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
/**
 * The cancel icon has a label and the chip's name has just its text, so an active chip adds two
 * entries here and an inactive one adds one.
 */
const names = () =>
  screen.getAllByRole('button').map((button) => button.getAttribute('aria-label') ?? button.textContent);

test('an instant chip is switched on by a tap, and off by its cancel icon alone', () => {
  const heard = vi.fn();
  // These are the filters as they are reported. The config below leaves out the type of the
  // second, and the bar fills in an empty one.
  const [daily, monthly] = [
    { key: 1, title: 'روزانه', type: 'DAILY' },
    { key: 2, title: 'ماهانه', type: '' },
  ];
  render(
    <AdvancedFilter
      filterConfig={{ showInstantFilters: [daily!, { key: 2, title: 'ماهانه' }] }}
      onApply={(filters) => heard('apply', filters)}
      onClear={(filters) => heard('clear', filters)}
    />,
  );

  press('ماهانه');
  expect(names()).toEqual(['حذف ماهانه', 'ماهانه', 'روزانه']);
  // Tapping an active chip again changes nothing, so this press leaves no call in the list below.
  press('ماهانه');
  press('روزانه');
  press('حذف ماهانه');
  expect(heard.mock.calls).toEqual([
    ['apply', { instantFilters: [monthly] }],
    ['apply', { instantFilters: [monthly, daily] }],
    ['clear', { instantFilters: [daily] }],
  ]);
  expect(names()).toEqual(['حذف روزانه', 'روزانه', 'ماهانه']);
});

test('the owner of a list reads from the bar what to ask for, and the days are those that the server names', () => {
  vi.useFakeTimers({ now: new Date('2025-03-21T10:20:30+0330') });
  const bar = createRef<FilterBar>();
  const applied = vi.fn();
  // Both options are marked as active, yet the bar takes the first one, hence `['CREDIT']` below.
  const options = ['CREDIT', 'DEBIT'].map((type) => ({ label: type, value: type, chipsType: [type], active: true }));
  const config = { showDateFilter: true, showNotificationDefaultDateRange: 1, transactionTypes: options };
  const view = (from?: string, to?: string) => (
    <AdvancedFilter ref={bar} filterConfig={createFilterConfig({ ...config, from, to })} onApply={applied} />
  );
  const { rerender } = render(view());
  const asked = () => [
    bar.current!.getFilteredFromDateForRequest(),
    bar.current!.getFilteredToDateForRequest(),
    bar.current!.getFilteredTransactionType(),
  ];
  const now = '2025-03-21T10:20:30+0330';
  // One Jalali month before 1 Farvardin 1404 is 1 Esfand 1403, which is 19 February 2025.
  expect(asked()).toEqual(['2025-02-19T00:00:00+0330', now, ['CREDIT']]);
  expect([bar.current!.getFilteredBankId(), bar.current!.getFilteredTrackingNumber()]).toEqual([undefined, '']);

  rerender(view('2025-03-01T00:00:00+0330', now));
  // The fixed clock is in 1404, so the year is written for the day in 1403 and left out for the
  // other.
  expect(names()).toContain('۱۱ اسفند ۱۴۰۳ - ۱ فروردین');
  act(() => bar.current!.setDefaultServerFromAndDate({ fromDate: '2025-03-10T00:00:00+0330', toDate: now }));
  expect(asked()[0]).toBe('2025-03-10T00:00:00+0330');
  // Clearing the type reports the whole set that remains, so the days are still in it and
  // `transactionType` is absent.
  press('حذف CREDIT');
  expect(applied.mock.calls).toEqual([[{ fromDate: '2025-03-10T00:00:00+0330', toDate: now, instantFilters: [] }]]);
});
