/*
 * Checks the timing of ProgressBar with a faked clock, from a change by hand to the end.
 */
import { act, render } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PROGRESS_ANIMATION_DURATION, ProgressBar } from './ProgressBar';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('pages turn by themselves, and a page that was chosen by hand gets its full time', () => {
  const told: (number | string)[] = [];
  const bar = createRef<InstanceType<typeof ProgressBar>>();
  render(<ProgressBar ref={bar} steps={3} snapToItem={(next) => told.push(next)} onTheEnd={() => told.push('end')} />);
  const pass = (share: number) => act(() => void vi.advanceTimersByTime(PROGRESS_ANIMATION_DURATION * share));

  pass(0.4);
  act(() => bar.current!.setActivateBar(1));
  // The first timer would have ended 10 s after the start. It is now 13 s, but only 9 s since the
  // change.
  pass(0.9);
  expect(told).toEqual([]);
  pass(0.1);
  expect(told).toEqual([0]);
  pass(1);
  expect(told).toEqual([0, 'end']);
  // No timer is started after the end, so nothing is told twice.
  pass(3);
  expect(told).toEqual([0, 'end']);
});
