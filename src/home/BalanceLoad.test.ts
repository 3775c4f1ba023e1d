/*
 * Tests when `BalanceLoad` asks for balances and which answer counts. The service is replaced by
 * one that only collects its observers, so the number of `streams` is the number of loads
 * requested, and each test decides when and how a load ends. One `BalanceLoad` and the shared
 * `Banks` serve all tests, started and stopped around each.
 */
import { when } from 'mobx';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Navigation } from '@/native';
import { type AddedBankStreamEvent, Services, type StreamObserver } from '@/services';
import { TAB_IDS } from '@/shell';
import { BalanceLoad } from './BalanceLoad';

const streams: StreamObserver<AddedBankStreamEvent>[] = [];
const load = new BalanceLoad();
const banks = Banks.getInstance();

// The service must be replaced before `start`, which loads at once. That first load is answered
// here, so each test begins with one finished load in `streams`.
beforeEach(() => {
  streams.length = 0;
  vi.spyOn(Services.user, 'totalBalanceSummary').mockReturnValue({
    subscribe: (observer: StreamObserver<AddedBankStreamEvent>) => void streams.push(observer),
  });
  banks.setBanks([new Bank(3, '', '')]);
  load.start();
  answer(streams[0]!);
});
// Loading stops first, so that making the page visible again can't start another load.
// `hide(false)` is needed because restoring mocks doesn't undo a property defined on `document`.
afterEach(() => {
  load.stop();
  hide(false);
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/** The person leaves the app, or comes back to it. */
const hide = (hidden: boolean) => {
  Object.defineProperty(document, 'hidden', { configurable: true, value: hidden });
  document.dispatchEvent(new Event('visibilitychange'));
};
const showTab = (id: string) => vi.spyOn(Navigation, 'shownScreen').mockReturnValue(id);
const pay = () => banks.markMoneyMoved(3);
/**
 * A whole successful load: bank 3 answers without deposits, then the stream ends.
 */
const answer = (stream: StreamObserver<AddedBankStreamEvent>) => {
  stream.next!({ bankId: 3, bankDeposits: { addedDepositDtoList: [] } } as never);
  stream.complete!();
};

test('each payment is followed by one load, also while a bank keeps another one waiting', () => {
  pay();
  expect(streams.length).toBe(2);
  pay();
  // What this one brings may be from before the second payment.
  answer(streams[1]!);
  // The answer to the first payment's load is no longer the newest, so `needForUpdate` stays true
  // until the third stream completes.
  expect([streams.length, banks.needForUpdate]).toEqual([3, true]);
  answer(streams[2]!);
  expect([streams.length, banks.needForUpdate]).toEqual([3, false]);
  // The server may have answered from its cache: the bank's own page has to ask past that.
  expect(banks.bankNeedToUpdate).toEqual([3, 3]);
});

test('who waits for balances that are loaded twice hears how the second load ended', () => {
  const ended = vi.fn();
  pay();
  pay();
  // `when` runs its effect once, the first time `reload` is false. Had the older answer ended the
  // waiting, `ended` would have received false instead of true.
  when(
    () => !banks.reload,
    () => ended(banks.loadFailed),
  );
  answer(streams[1]!);
  streams[2]!.error!({} as never);
  expect(ended.mock.calls).toEqual([[true]]);
});

test('after half a minute away from the app the balances are loaded again, and the old ones stay in sight meanwhile', () => {
  // The times add up, since `Date.now` still returns the previous call's value: after 20 seconds
  // the balances are fresh enough, after 20 more they are 40 seconds old and loaded again.
  const comeBackAfter = (seconds: number) => {
    const later = Date.now() + seconds * 1000;
    hide(true);
    vi.spyOn(Date, 'now').mockReturnValue(later);
    hide(false);
    return [streams.length, banks.reload];
  };
  expect(comeBackAfter(20)).toEqual([1, false]);
  expect(comeBackAfter(20)).toEqual([2, false]);
  streams[1]!.error!({} as never);
  expect(banks.loadFailed).toBe(true);
  // A failure sets `askedAt` to 0, so the balances count as old and no further time has to pass.
  expect(comeBackAfter(0)).toEqual([3, false]);
  answer(streams[2]!);
  expect(banks.loadFailed).toBe(false);
});

// `loads` counts the loads beyond the first: right after `meanwhile`, at 20 seconds, and again at
// 31 seconds, just past the limit of 30.
test.each([
  { case: 'who comes back too early for a load gets one later', meanwhile: () => load.loadIfOld(), loads: [0, 1] },
  { case: 'not on another tab', meanwhile: () => showTab(TAB_IDS.PROFILE), loads: [0, 0] },
  { case: 'nor outside the app', meanwhile: () => hide(true), loads: [0, 0] },
  { case: 'nor if a payment has led to one', meanwhile: pay, loads: [1, 1] },
])('$case', ({ meanwhile, loads }) => {
  // Comes before `loadIfOld`, so that the timer it sets is a fake one that the test can advance.
  vi.useFakeTimers();
  showTab(TAB_IDS.MAIN);
  load.loadIfOld();
  vi.advanceTimersByTime(20_000);
  meanwhile();
  const before = streams.length;
  vi.advanceTimersByTime(11_000);
  const after = streams.length;
  vi.advanceTimersByTime(100_000);
  // The last count comes 100 seconds later and must equal the second: a delayed load happens once
  // and doesn't repeat.
  expect([before - 1, after - 1, streams.length - 1]).toEqual([...loads, loads[1]]);
});
