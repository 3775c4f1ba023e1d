/*
 * Drives the expiry field through its two inputs and its ref, checking what the getters return,
 * where the focus goes and how a given date is shown.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { i18n } from '@/foundation';
import { ExpireDateInput } from './ExpireDateInput';

/**
 * Finds the inputs by their translated labels, and returns them with the component's ref and a spy
 * for the way back to the CVV2.
 */
const show = (expireDateCard?: string) => {
  const input = createRef<InstanceType<typeof ExpireDateInput>>();
  const cvv2Focus = vi.fn();
  render(<ExpireDateInput ref={input} cvv2Focus={cvv2Focus} expireDateCard={expireDateCard} />);
  const [month, year] = [i18n.general.month, i18n.general.year].map((name) => screen.getByLabelText(name));
  const type = (field: HTMLElement | undefined, value: string) => fireEvent.change(field!, { target: { value } });
  return { expiry: input.current!, cvv2Focus, month: month as HTMLInputElement, year: year as HTMLInputElement, type };
};

// Without unmounting, fields of an earlier test would remain and the label lookup would find
// several matches.
afterEach(cleanup);

test('a month is at most 12, in any digits, and leads on to the year', () => {
  const { expiry, month, year, type, cvv2Focus } = show();
  expect([expiry.getValue(), expiry.getMonthValue(), expiry.getYearValue()]).toEqual([null, null, null]);
  type(month, '۱');
  // 13 is above the highest month, so the change is dropped and the earlier 1 stays.
  type(month, '13');
  expect(month.value).toBe('1');
  type(month, '12');
  expect(document.activeElement).toBe(year);
  expect(expiry.getValue()).toBeNull();
  // A single digit is padded, and the year comes first: 7 and 12 give "0712".
  type(year, '7');
  expect(expiry.getValue()).toBe('0712');
  type(year, '');
  expect(document.activeElement).toBe(month);
  type(month, '');
  expect(cvv2Focus).toHaveBeenCalled();
});

test.each(['Asia/Tehran', 'America/Los_Angeles'])(
  'a known date fills the fields with the Jalali year and month that stand on the card, on a phone set to %s',
  (zone) => {
    vi.stubEnv('TZ', zone);
    // Midnight in Tehran is still 13:30 on 20 June in Los Angeles, which is in Jalali month 03.
    // Expecting 04 shows that the phone's zone has no influence.
    const { expiry, month, year } = show('2028-06-21T00:00:00+0330');
    expect([year.value, month.value, expiry.getValue()]).toEqual(['07', '04', '0704']);
    vi.unstubAllEnvs();
  },
);
