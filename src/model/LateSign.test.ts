/*
 * Replays load changes against a faked clock in steps of 10 ms and records each time the sign
 * turns on or off. The clock must also drive `performance.now`, from which `LateSign` reckons how
 * long to stay.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LateSign } from './LateSign';

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

test.each([
  { case: 'most loads end unseen', changes: [0, 1900], shown: [] },
  { case: 'a long one is shown', changes: [0, 5000], shown: [2000, 5000] },
  { case: 'one that ends just then leaves no flicker', changes: [0, 2010], shown: [2000, 2500] },
  { case: 'nor does one that is followed by another', changes: [0, 2010, 2300, 5000], shown: [2000, 5000] },
])('$case', ({ changes, shown }) => {
  const isLoading = observable.box(false);
  const sign = new LateSign(() => isLoading.get());
  const stop = sign.watch();
  const seen: number[] = [];
  for (let time = 0; time <= 8000; time += 10) {
    // The change comes before the clock moves: the one for 2010 happens at 2000, so the sign stays
    // until 2500.
    if (changes.includes(time)) runInAction(() => isLoading.set(!isLoading.get()));
    vi.advanceTimersByTime(time ? 10 : 0);
    // An odd count means that the sign was last seen on.
    if (sign.isShown !== Boolean(seen.length % 2)) seen.push(time);
  }
  expect(seen).toEqual(shown);
  stop();
});
