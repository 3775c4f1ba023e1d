/*
 * Plays the server by hand to test how several loads of the same banks get along. The stream
 * services are replaced by one fake that only keeps each observer in `streams`, so a test decides
 * when an answer, a failure or an end arrives, and in which order. The index in `streams` is the
 * order in which the loads were opened. Results are read from the shared `Banks` instance, which
 * gets new banks before each test, and open streams are ended afterwards because the list of
 * running streams outlives a test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { nextMoment } from '@/model/moment';
import { type AddedBankStreamEvent, Services, type StreamObserver } from '@/services';
import { _getAllDeposits, onResumeAppFromDeepLink } from './BankDeepLinkSync';
import { asyncUpdateBanksAndDeposit } from './asyncUpdateBanksAndDeposit';
import { getAddedBanks, getAllBankPromise } from './getAddedBanks';

const balances = (withdrawalBalance: number) => ({
  totalBalance: withdrawalBalance,
  withdrawalBalance,
  blockedBalance: 0,
  currency: 'IRR',
});
/**
 * Two deposits but one card, and 500 for the bank as a whole. The deposits carry no balances of
 * their own.
 */
const accounts = (bankId: number): AddedBankStreamEvent => ({
  bankId,
  bankDeposits: {
    balances: balances(500),
    addedDepositDtoList: [
      { id: 1, depositNumber: '1-1', cards: [{ pan: '1', depositNumber: '1-1' }] },
      { id: 2, depositNumber: '1-2', cards: [], enabled: false },
    ],
  },
});
/**
 * An answer that is an error. Its code decides what follows: in the first test one code makes the
 * refresh token invalid and the other leaves it valid.
 */
const revoked = (bankId: number, errorCode: string): AddedBankStreamEvent => ({
  bankId,
  exceptionOccurred: true,
  exceptionParam: { errorCode },
});

/** The streams that were opened, to be answered by the test. */
let streams: StreamObserver<AddedBankStreamEvent>[];
/**
 * Looks the bank up afresh each time, so it still finds the right record after a test has called
 * `setBanks` again. Only the ids 3, 5 and 7 exist.
 */
const bank = (id: number) => Banks.getInstance().banks.find((each) => each.id === id)!;

beforeEach(() => {
  streams = [];
  // Nothing is answered on subscribing. Both services share this fake, so their streams are
  // counted together.
  const stream = { subscribe: (observer: StreamObserver<AddedBankStreamEvent>) => void streams.push(observer) };
  vi.spyOn(Services.deposit, 'added').mockReturnValue(stream);
  vi.spyOn(Services.user, 'totalBalanceSummary').mockReturnValue(stream);
  Banks.getInstance().setBanks([3, 5, 7].map((id) => new Bank(id, '', `بانک ${id}`, '', 0, 0, true)));
});

afterEach(() => {
  // Ending a stream a second time does no harm to the set of running ones. One left in it would
  // count in the next test as another load of the same banks.
  streams.forEach(({ complete }) => complete?.());
  vi.restoreAllMocks();
  vi.useRealTimers();
});

test("a bank's answer says whether it is in order, and the others don't wait for it", () => {
  getAddedBanks();
  expect(Banks.getInstance().reload).toBe(true);
  streams[0]!.next!(accounts(3));
  expect(bank(3)).toMatchObject({ added: true, hasError: false, hasDeposit: true, refreshTokenIsValid: true });
  expect([bank(3).cards.length, bank(3).balances.withdrawalBalance]).toEqual([1, 500]);

  // The same stream may speak twice of a bank: its moment is no older than the one already taken,
  // so the later part replaces the accounts.
  streams[0]!.next!(revoked(3, 'OauthCredentialIsRevokedException'));
  streams[0]!.next!(revoked(5, 'PermissionException'));
  expect([3, 5].map((id) => [bank(id).added, bank(id).hasError, bank(id).refreshTokenIsValid])).toEqual([
    [true, true, false],
    [true, true, true],
  ]);
  // A part without a bank goes to `credits`, which has to cope with null in place of a list.
  streams[0]!.next!({ mavolinCredits: null } as never);
  streams[0]!.complete!();
  expect(Banks.getInstance().reload).toBe(false);
});

test('a stream that breaks leaves nothing loading, and no bank that looks empty', () => {
  // A load without bank ids waits only for added banks, so bank 3 must be added to be marked when
  // the stream breaks.
  change(bank(3), { added: true, isActivationsLoading: true, reload: true });
  getAddedBanks();
  streams[0]!.error!({ message: 'Error', errorCode: 'UnknownException' });
  expect(bank(3)).toMatchObject({ isActivationsLoading: false, reload: false, hasError: true });
  expect(Banks.getInstance()).toMatchObject({ reload: false, loadFailed: true });
  getAddedBanks();
  streams[1]!.complete!();
  expect(Banks.getInstance().loadFailed).toBe(false);
});

test('a slow bank holds up no later load, and of two answers of a bank the one counts that was asked for last', () => {
  [3, 5].forEach((id) => change(bank(id), { added: true, hasDeposit: true, reload: true }));
  const answer = (stream: number, withdrawalBalance: number) =>
    streams[stream]!.next!({
      bankId: 3,
      bankDeposits: { addedDepositDtoList: [], balances: balances(withdrawalBalance) },
    });
  getAddedBanks();
  getAddedBanks();
  answer(1, 400);
  // Stream 0 was asked for first, so its 500 comes too late and the 400 of stream 1 stays.
  answer(0, 500);
  expect([bank(3).reload, bank(3).balances.withdrawalBalance]).toEqual([false, 400]);

  streams[0]!.error!({ message: 'Error', errorCode: 'UnknownException' });
  // Bank 5 hasn't answered either stream, but the newer one still waits for it, so the break of
  // the older one doesn't mark it.
  expect(bank(5).reload).toBe(true);
  streams[1]!.next!(accounts(5));
  streams[1]!.complete!();
  expect(bank(5).reload).toBe(false);
  expect(Banks.getInstance()).toMatchObject({ reload: false, loadFailed: false });
});

test('balances that were asked for alone count everywhere, unless the bank has told newer ones', () => {
  // The third deposit is not enabled, and the bank's balance is the sum of the first two: 100, 200
  // and 400 make 300.
  const answer = (stream: number, ...amounts: number[]) =>
    streams[stream]!.next!({
      bankId: 3,
      bankDeposits: {
        balances: balances(amounts[0]! + amounts[1]!),
        addedDepositDtoList: amounts.map((amount, id) => ({
          id,
          depositNumber: `${id}`,
          cards: [],
          enabled: id < 2,
          balances: balances(amount),
        })),
      },
    });
  const shown = () => [bank(3).balances, ...bank(3).deposits.map((deposit) => deposit.balances!)];
  const amounts = () => shown().map(({ withdrawalBalance }) => withdrawalBalance);
  const source = (depositNumber: string, amount: number) => [{ depositNumber, balances: balances(amount) }];
  getAddedBanks();
  answer(0, 100, 200, 400);
  const [, held] = shown();

  const early = nextMoment();
  getAddedBanks();
  // Deposit 0 goes to 130 and the bank to 130 + 200 = 330. The 440 belongs to the deposit that is
  // not enabled and so isn't added, and an unknown number is passed over.
  bank(3).takeBalances([...source('0', 130), ...source('2', 440), ...source('unknown', 9)], nextMoment());
  bank(3).takeBalances([{ depositNumber: '0', balances: {} as never }], nextMoment());
  expect(amounts()).toEqual([330, 130, 200, 440]);
  // This load was asked for before the balances above. Deposits 0 and 2 therefore keep 130 and
  // 440, while deposit 1 takes 250, and the bank's sum is worked out anew as 380.
  answer(1, 100, 250, 400);
  expect(amounts()).toEqual([380, 130, 250, 440]);
  // `early` lies before the load that brought 250, so 200 is out of date.
  bank(3).takeBalances(source('1', 200), early);
  expect(amounts()).toEqual([380, 130, 250, 440]);

  getAddedBanks();
  answer(2, 50, 250, 400);
  expect(amounts()).toEqual([300, 50, 250, 400]);
  // The balances object is still the same one, so whoever holds it sees the new amounts.
  expect(shown()[1]).toBe(held);
});

test('a bank that never answers takes two connections at most, however often it is loaded', () => {
  const isWanted = () => streams.map(({ signal }) => !signal!.aborted);
  // The third load finds two of the same bank running and hangs up the oldest. The load of all
  // banks below has a different key and costs none of them its connection.
  for (const _ of [1, 2, 3]) getAddedBanks({ bankIds: [3] });
  getAddedBanks();
  expect(isWanted()).toEqual([false, true, true, true]);
});

test('a load that breaks off while a newer one runs goes on until that one ends', () => {
  const failed = vi.fn();
  const complete = vi.fn();
  getAddedBanks({ bankIds: [3], failed, needUpdate: complete });
  getAddedBanks({ bankIds: [3], isUnseen: true });
  const state = () => [Banks.getInstance().reload, failed.mock.calls.length, complete.mock.calls.length];
  // The listener of the broken load moves to the newer stream for the same bank. Neither `failed`
  // nor the end of loading is reported until that stream ends.
  streams[0]!.error!({ message: 'Error', errorCode: 'UnknownException' });
  expect(state()).toEqual([true, 0, 0]);
  streams[1]!.complete!();
  expect(state()).toEqual([false, 0, 1]);
});

test('a bank that a whole answer leaves out is in error, for its old balance may be wrong', () => {
  getAddedBanks();
  [3, 5].forEach((id) => streams[0]!.next!(accounts(id)));
  streams[0]!.complete!();
  getAddedBanks();
  // Bank 5 is added since the first load, so the second waits for it and its silence counts. Bank
  // 7 was never added and isn't waited for.
  streams[1]!.next!(accounts(3));
  streams[1]!.complete!();
  expect([3, 5].map((id) => bank(id).hasError)).toEqual([false, true]);
});

test('after a change its banks are loaded again, but not after one that failed', async () => {
  await expect(asyncUpdateBanksAndDeposit(() => Promise.reject(new Error('refused')), [5])).rejects.toThrow('refused');
  expect(streams).toEqual([]);
  await asyncUpdateBanksAndDeposit(() => Promise.resolve(), [5]);
  expect(vi.mocked(Services.deposit.added).mock.calls).toEqual([[{ bankIds: [5] }]]);
});

test('the server is asked for what the caller wants, which hears how the load goes', () => {
  const setLoading = vi.fn();
  const ended = vi.fn();
  // An empty list means all banks, and only then is `setLoading(true)` called. The second call
  // names a bank and leaves that to its caller.
  getAddedBanks({ bankIds: [], setLoading });
  getAddedBanks({ bankIds: [5], isForceRefresh: true, setLoading, needUpdate: ended, failed: ended });
  expect(vi.mocked(Services.deposit.added).mock.calls).toEqual([[{}], [{ bankIds: [5], isForceRefresh: true }]]);
  expect(setLoading.mock.calls).toEqual([[true]]);
  // An answer with an error doesn't end the loading for the caller; the first good one does.
  streams[1]!.next!(revoked(5, 'PermissionException'));
  expect(setLoading).toHaveBeenCalledOnce();
  streams[1]!.next!(accounts(5));
  expect(setLoading).toHaveBeenLastCalledWith(false);
  streams[1]!.complete!();
  expect(ended).toHaveBeenCalledOnce();

  getAddedBanks({ serviceType: 'balance', bankIds: [3] });
  expect(Services.user.totalBalanceSummary).toHaveBeenCalledOnce();
});

test('a bank of which nothing is heard is in error, whichever comes first', async () => {
  const listed = [3, 5].map((id) => ({ id, refreshTokenIsValid: true }));
  vi.spyOn(Services.user, 'allBanks').mockResolvedValue({ userBankDtoList: listed });
  const unheard = { added: true, hasError: true, refreshTokenIsValid: true, isActivationsLoading: false };
  getAddedBanks();
  // Neither accounts nor an error, yet bank 3 counts as having answered. Bank 5 becomes known only
  // through the list, and is caught because `added` is read when the stream ends.
  streams[0]!.next!({ bankId: 3 } as AddedBankStreamEvent);
  await getAllBankPromise();
  streams[0]!.complete!();
  expect([bank(3), bank(5)]).toMatchObject([unheard, unheard]);

  // The list comes late, while another bank is being added.
  Banks.getInstance().setBanks([3, 5, 7].map((id) => new Bank(id, '', '')));
  getAddedBanks();
  streams[1]!.error!({ message: 'Error', errorCode: 'UnknownException' });
  // Something is loading again, but the load of all banks has failed. The list must not mark its
  // banks as awaited, for no stream would ever answer for them.
  const endAdding = Banks.getInstance().startLoad();
  await getAllBankPromise();
  expect([bank(3), bank(5)]).toMatchObject([unheard, unheard]);
  endAdding();
});

test('an answer from before a deletion brings no bank back', async () => {
  vi.spyOn(Services.user, 'allBanks').mockResolvedValue({ userBankDtoList: [{ id: 3, refreshTokenIsValid: true }] });
  getAddedBanks();
  const list = getAllBankPromise();
  // Both the stream and the list took their moment before this call, so both answers are too old.
  // The load further down is asked for later and counts.
  bank(3).ignoreOlderAnswers();
  streams[0]!.next!(accounts(3));
  await list;
  expect(bank(3).added).toBe(false);
  getAddedBanks();
  streams[1]!.next!(accounts(3));
  expect(bank(3).added).toBe(true);
});

test('a link that several screens hear is taken up once', async () => {
  vi.useFakeTimers({ toFake: ['performance', 'setTimeout'] });
  bank(7).added = true;
  // The links come at 0, 1900 and 3800 ms. The second falls within the 2000 ms window and is
  // dropped without renewing it, so the third is taken up: two loads, not one or three.
  for (const pause of [1900, 1900, 0]) {
    void onResumeAppFromDeepLink({ url: 'http://localhost/return.html?bankId=7' });
    await vi.advanceTimersByTimeAsync(pause);
  }
  // Bank 7 is already added, so each load waits 1000 ms before it opens its stream.
  await vi.advanceTimersByTimeAsync(1000);
  expect(streams.length).toBe(2);
  expect(Services.deposit.added).toHaveBeenCalledWith({ bankIds: [7], isForceRefresh: true });
});

test("a second request for a bank's accounts joins the one that is running, and gets its outcome", async () => {
  const fetched = vi
    .spyOn(Services.deposit, 'allByBank')
    .mockResolvedValue({ depositDtoList: [{ id: 1, depositNumber: '1-1', cards: [] }] });
  const saved = vi.spyOn(Services.deposit, 'add').mockResolvedValue({} as never);
  const heard: string[] = [];
  const listener = (name: string) => ({ success: () => heard.push(name), loading: () => heard.push(`${name} done`) });
  // `success` is called only for a return link, hence the `true`. The second call must come while
  // the accounts are being saved, as the entry to join is removed after that.
  const first = _getAllDeposits(5, listener('first'), true);
  const second = _getAllDeposits(5, listener('second'), true);
  await vi.waitFor(() => expect(streams.length).toBe(1));
  streams[0]!.next!(accounts(5));
  streams[0]!.complete!();
  await Promise.all([first, second]);
  expect([fetched.mock.calls.length, saved.mock.calls.length]).toEqual([1, 1]);
  expect(heard).toEqual(['first', 'second', 'first done', 'second done']);
});

const inError = { added: true, hasError: true, refreshTokenIsValid: true, reload: false, isActivationsLoading: false };

test('a bank that let the app in, but whose accounts could not be saved, is in error until an update saves them', async () => {
  vi.spyOn(Services.deposit, 'allByBank').mockResolvedValue({ depositDtoList: [] });
  // The first answer gets lost, so they are saved once more.
  const save = vi.spyOn(Services.deposit, 'add').mockRejectedValueOnce({ errorCode: 'TimeOut' });
  // No refusal came the first time, so the save is tried again, and the listener hears only of
  // this second failure.
  save.mockRejectedValueOnce({ errorCode: 'X' });
  const error = vi.fn();
  await _getAllDeposits(5, { error });
  expect(bank(5)).toMatchObject(inError);
  expect(error).toHaveBeenCalledWith({ errorCode: 'X' });

  save.mockResolvedValue({} as never);
  getAddedBanks();
  // Stream 0 belongs to the update itself. Stream 1 opens once `finishAdding` has saved the
  // deposits, and it brings the accounts.
  await vi.waitFor(() => expect(streams.length).toBe(2));
  streams[1]!.next!(accounts(5));
  expect(bank(5)).toMatchObject({ added: true, hasError: false, hasDeposit: true });
  getAddedBanks();
  expect(save).toHaveBeenCalledTimes(3);
});

test('a bank that is deleted while it is being added anew stays away', async () => {
  vi.spyOn(Services.deposit, 'allByBank').mockResolvedValue({ depositDtoList: [] });
  const save = vi.spyOn(Services.deposit, 'add').mockResolvedValueOnce({} as never);
  const remove = () => {
    bank(5).ignoreOlderAnswers();
    Banks.getInstance().removeBank(bank(5));
  };
  const loading = _getAllDeposits(5);
  await vi.waitFor(() => expect(streams.length).toBe(1));
  // The deposits are saved by now and the bank is gone. Its answer is too old, and the same
  // comparison of moments keeps `_getAllDeposits` from marking it as a bank without accounts.
  remove();
  streams[0]!.next!(accounts(5));
  streams[0]!.complete!();
  await loading;
  expect(bank(5).added).toBe(false);

  // Here the bank goes while the save is still running, which then fails.
  save.mockImplementationOnce(async () => {
    remove();
    throw { errorCode: 'PermissionException' };
  });
  await _getAllDeposits(5);
  expect(bank(5).added).toBe(false);
});

test('a bank that was added stays in sight when its accounts do not come', async () => {
  vi.spyOn(Services.deposit, 'allByBank').mockResolvedValue({ depositDtoList: [] });
  vi.spyOn(Services.deposit, 'add').mockResolvedValue({} as never);
  const done = _getAllDeposits(7);
  await vi.waitFor(() => expect(streams.length).toBe(1));
  // The wait for the stream also ends on a failure, so `_getAllDeposits` goes on and can mark the
  // bank that was saved but not added.
  streams[0]!.error!({ message: 'Error', errorCode: 'UnknownException' });
  await done;
  expect(bank(7)).toMatchObject(inError);
});
