/*
 * Runs the countdown on a fake clock and checks both what it shows and what it leaves in storage.
 * The end comes either from storage through `start` or from the `endsAt` prop. Storage outlives a
 * test, so it is emptied after each one.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Const, StorageUtils } from '@/foundation';
import { CounterDown } from './CounterDown';

const { ticketEndTime } = Const.auth;
const now = new Date(2025, 2, 25).getTime();

beforeEach(() => void vi.useFakeTimers({ now }));
afterEach(async () => {
  cleanup();
  vi.useRealTimers();
  await StorageUtils.clear();
});

// The seconds stand before the minutes in the drawn text: 125 seconds are 2:05 and appear as "۰۵ :
// ۰۲".
test.each([
  ['nothing', undefined, '۰۵ : ۰۲', String(now + 125_000)],
  ['a time to come', now + 70_000, '۱۰ : ۰۱', String(now + 70_000)],
  ['a time that is over', now - 1, undefined, 'finished'],
  ['that it is over', 'finished', undefined, 'finished'],
])('with %s stored it counts until the stored end, or offers another code', async (_, stored, count, kept) => {
  if (stored) await StorageUtils.setItem(ticketEndTime, stored);
  const counter = createRef<InstanceType<typeof CounterDown>>();
  const send = vi.fn();
  render(<CounterDown ref={counter} duration={125} onTryAgainClick={send} />);
  await act(() => counter.current!.start());
  // The count is only part of a longer line, hence the pattern. Without a count the button must be
  // there, and pressing it asks for a code once.
  if (count) screen.getByText(new RegExp(count));
  else fireEvent.click(screen.getByRole('button'));
  expect(send).toHaveBeenCalledTimes(count ? 0 : 1);
  expect(await StorageUtils.getItem(ticketEndTime)).toBe(kept);
});

test('the end of a count is stored', async () => {
  render(<CounterDown endsAt={now + 3000} onTryAgainClick={() => {}} />);
  await act(() => vi.advanceTimersByTimeAsync(2000));
  expect(await StorageUtils.getItem(ticketEndTime)).toBeNull();
  // Five seconds have now passed of three. "finished" is written by an update that follows one in
  // which the count was still running, so the clock moves in two steps.
  await act(() => vi.advanceTimersByTimeAsync(3000));
  screen.getByRole('button');
  expect(await StorageUtils.getItem(ticketEndTime)).toBe('finished');
});
