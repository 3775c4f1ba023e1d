/*
 * Runs the chooser on the real bank and contact stores and replaces only calls to `Services`, so
 * that a test decides what a bank answers and when. Requests for one bank's sources are held back
 * as promises, while the streamed requests hand their observer to the test, which pushes events,
 * an error or the end. Banks have to be set before a chooser is made, because its constructor
 * builds the chips from them. The last two tests need no chooser and put records straight through
 * the rules on balances and owners.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { ContactInfo, Contacts } from '@/model/Contacts';
import {
  type AddedBankStreamEvent,
  Services,
  type SmartSourceStreamEvent,
  type SourceDepositDto,
  type StreamObserver,
} from '@/services';
import { byOwner, needsGroups } from '../owners';
import { SMART, SourceChooser } from './SourceChooser';
import { ownRecord } from './ownRecords';
import { type SourceRequest, problemWith } from './sourceRules';

/**
 * By default the bank is added and its authorisation valid, so that its balance decides whether it
 * is offered. `state` is spread last and can override either.
 */
const bank = (id: number, withdrawalBalance: number, state: Partial<Bank> = {}) => {
  const added = change(new Bank(id, `BANK${id}`, `بانک ${id}`), {
    added: true,
    refreshTokenIsValid: true,
    ...state,
  });
  added.balances.withdrawalBalance = withdrawalBalance;
  return added;
};
/**
 * Each deposit gets the same `depositId`, so the tests tell them apart by `depositNumber`. `more`
 * overrides any default.
 */
const deposit = (depositNumber: string, withdrawalBalance = 1000, more: Partial<SourceDepositDto> = {}) => ({
  depositId: 1,
  depositNumber,
  withdrawType: 'BE_TANHAYEE',
  cards: [],
  balances: { totalBalance: 0, blockedBalance: 0, currency: 'IRR', withdrawalBalance },
  ...more,
});
/**
 * Goes through `sourcesOf`, so the search and the request's rules apply as on the screen. A chip
 * with nothing loaded gives an empty list.
 */
const shown = (chooser: SourceChooser) =>
  chooser.sourcesOf(chooser.shown?.value ?? []).deposits.map(({ value }) => value);

/** Answers to a bank's request, given when the test says so. */
const held = () => {
  // Keyed by bank, so asking the same bank again replaces its entry: after a retry,
  // `answers.get(2)` settles the newer request, not the failed one.
  const answers = new Map<number, { resolve: (list: SourceDepositDto[]) => void; reject: () => void }>();
  const asked = vi.spyOn(Services.deposit, 'source').mockImplementation(
    ({ bankId }) =>
      new Promise((resolve, reject) =>
        answers.set(bankId, {
          resolve: (sourceDeposits) => resolve({ sourceDeposits }),
          reject: () => reject({ errorCode: 'UnknownException' }),
        }),
      ),
  );
  return { answers, asked };
};
/**
 * A timer runs only after the promise callbacks already queued, so the awaits between an answer
 * and the chooser's state are through by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

// The chooser loads this code when it first asks a bank for its accounts.
beforeAll(() => import('@/banks/details/updateBank'));
// The stores are singletons, so the banks and contacts of one test would otherwise still be there
// in the next.
beforeEach(() => {
  vi.restoreAllMocks();
  for (const Store of [Contacts, Banks]) Store.getInstance().destroy();
});

// The limit is strict: for an amount of 1000, bank 1 with exactly 1000 stays out and bank 2 with
// 1001 is in. Banks 3 to 5 hold plenty, and each fails for one reason of its own.
test('a bank is offered when it holds more than the amount', () => {
  Banks.getInstance().setBanks([
    bank(1, 1000),
    bank(2, 1001),
    bank(3, 9000, { hasError: true }),
    bank(4, 9000, { refreshTokenIsValid: false }),
    bank(5, 9000, { added: false }),
  ]);
  // The current chip becomes a string such as '2 active' while the others stay numbers, so one
  // comparison covers the order and the choice.
  const keys = (...given: ConstructorParameters<typeof SourceChooser>) => {
    const { chips, current } = new SourceChooser(...given);
    return chips.map(({ key }) => (key === current ? `${key} active` : key));
  };
  const amount = new Amount(1000);
  expect(keys({ amount })).toEqual(['2 active']);
  // The wanted bank wins over the recommended chip, although that one stands first.
  expect(keys({ amount, selectedBank: 2 }, { hasSmartSource: true })).toEqual([SMART, '2 active']);
  expect(keys({ amount, selectedBank: 1, operation: 'CREDIT_WITHDRAW' })).toEqual(['1 active']);
  // This request names no amount and also lists banks with an error or without valid
  // authorisation. Only bank 5, which isn't added, is missing.
  expect(keys({ from: 'InfoManagementScreen' })).toEqual(['1 active', 2, 3, 4]);
  // Bank 9 isn't offered and there is no recommended chip to fall back on, so no chip is current,
  // rather than the first one.
  expect(keys({ selectedBank: 9 })).toEqual([1, 2]);
  expect(keys({ amount: new Amount(1001) })).toEqual([]);
});

// Each bank has its own `Load`, so the answer of bank 1 must not show up under bank 2, which is on
// screen when it comes.
test('answers that overlap fill their own banks, and only a failed bank is asked again', async () => {
  Banks.getInstance().setBanks([bank(1, 9), bank(2, 9)]);
  const { answers, asked } = held();
  const chooser = new SourceChooser({});
  chooser.load();
  chooser.show(2);
  answers.get(1)!.resolve([deposit('100')]);
  await settled();
  expect([chooser.shown?.state, shown(chooser)]).toEqual(['loading', []]);
  answers.get(2)!.reject();
  await settled();
  expect(chooser.shown?.state).toBe('failed');

  // Going back to bank 1 calls `load` again, but its state is 'loaded', so the count stays at two
  // requests.
  chooser.show(1);
  expect([chooser.shown?.state, shown(chooser), asked.mock.calls.length]).toEqual(['loaded', ['100'], 2]);
  // Bank 2 has failed, so showing it starts a third request, and that is the one resolved next.
  chooser.show(2);
  answers.get(2)!.resolve([deposit('200')]);
  await settled();
  expect([chooser.shown?.state, shown(chooser)]).toEqual(['loaded', ['200']]);
});

test('a bank that is no longer offered adds nothing when it answers', async () => {
  Banks.getInstance().setBanks([bank(1, 9), bank(2, 9)]);
  const { answers } = held();
  const chooser = new SourceChooser({});
  chooser.load();
  chooser.show(2);
  Banks.getInstance().removeBank({ id: 1 });
  // Removing the bank doesn't touch the chooser's own map; `tryAgain` rebuilds it without bank 1.
  // The late answer then finds no entry for its bank and is dropped before it reaches the
  // contacts. Bank 2 is still loading and isn't asked twice.
  chooser.tryAgain();
  answers.get(1)!.resolve([deposit('100')]);
  await settled();
  expect(chooser.chips.map(({ key }) => key)).toEqual([2]);
  expect(Contacts.getInstance().getAllMyselfContactsInfo()).toEqual([]);
});

test('all accounts at a bank are asked for when it is shown, and those that are known stay in sight meanwhile', async () => {
  Banks.getInstance().setBanks([bank(1, 9, { deposits: [{ id: 1, depositNumber: '100', cards: [], enabled: true }] })]);
  let server!: StreamObserver<AddedBankStreamEvent>;
  const asked = vi.spyOn(Services.deposit, 'added').mockReturnValue({ subscribe: (each) => (server = each) });
  const chooser = new SourceChooser({ from: 'InfoManagementScreen', hasDisabledDeposits: true });
  chooser.load();
  // The code that asks is imported on demand, so the request goes out some time after `load`
  // returns. `server` is unset until then.
  await vi.waitFor(() => expect(asked).toHaveBeenCalledWith({ bankIds: [1], isForceRefresh: true }));
  expect([chooser.shown?.state, shown(chooser)]).toEqual(['loading', ['100']]);
  // Account 100 was known as enabled and now comes back disabled, so it has to change lists.
  // Account 200 says nothing of `enabled` and counts as usable.
  server.next!({
    bankId: 1,
    bankDeposits: {
      addedDepositDtoList: [
        { id: 1, depositNumber: '100', cards: [], enabled: false },
        { id: 2, depositNumber: '200', cards: [] },
      ],
    },
  });
  // The load settles with the end of the stream, not with its first event.
  server.complete!();
  await vi.waitFor(() => expect(chooser.shown?.state).toBe('loaded'));
  const { deposits, disabledDeposits } = chooser.sourcesOf(chooser.shown!.value!);
  expect([deposits, disabledDeposits].map((list) => list.map(({ value }) => value))).toEqual([['200'], ['100']]);
});

test('a bank that has been added is shown to whoever has added it from here', () => {
  Banks.getInstance().setBanks([bank(1, 9), bank(2, 9)]);
  // Showing bank 2 starts a request; held back, it stays unanswered, which doesn't matter for the
  // current chip.
  held();
  const chooser = new SourceChooser({});
  // Nobody waits for a bank here and bank 2 isn't the current one, so its arrival is ignored.
  chooser.bankArrived(2);
  expect(chooser.current).toBe(1);
  chooser.awaitBank();
  chooser.bankArrived(2);
  expect(chooser.current).toBe(2);
});

test('offers what can pay somebody else, and finds it by number or title', async () => {
  Banks.getInstance().setBanks([bank(3, 9)]);
  const { answers } = held();
  // The same account as the first deposit below, written with other separators. It must drop out
  // all the same, since money can't go from an account to itself.
  const destination = new ContactInfo({ type: 'DEPOSIT', value: '1234.567-89' });
  const chooser = new SourceChooser({ operation: 'TRANSFER', destination });
  chooser.load();
  answers
    .get(3)!
    .resolve([
      deposit('1234-567-89'),
      deposit('1234-567-90', 5, { nickname: 'خانگي' }),
      deposit('7', 5, { withdrawType: 'MASHRUT' }),
      deposit('8'),
    ]);
  await settled();
  expect(shown(chooser)).toEqual(['1234-567-90', '8']);
  // Persian digits match Latin ones and separators don't count: '۵۶۷۹' is 5679, which runs across
  // the hyphen in 1234-567-90. The second text is found in the nickname.
  for (const text of ['۵۶۷۹', 'خانگي', '567-90']) {
    chooser.setSearch(text);
    expect(shown(chooser)).toEqual(['1234-567-90']);
  }
  const toOwnIban = new SourceChooser({ operation: 'TRANSFER', destination: new ContactInfo({ value: 'IR01' }) });
  // Both records have the value '9', so the value can't tell which of them is the destination; the
  // IBAN has to.
  const own = ['IR01', 'IR02'].map((iban) => ownRecord({ ...deposit(iban), value: '9', type: 'DEPOSIT', iban }));
  expect(toOwnIban.sourcesOf(own).deposits).toEqual([own[1]]);
  // A card as destination rules out the deposit it belongs to: 'IR-01' and 'IR01' are the same but
  // for the hyphen.
  const ownCard = ownRecord({ type: 'CARD', value: '6219861000000001', depositNumber: 'IR-01' });
  const toOwnCard = new SourceChooser({ operation: 'TRANSFER', destination: ownCard });
  expect(toOwnCard.sourcesOf(own).deposits).toEqual([own[1]]);
});

test.each([
  ['that answers again', true],
  ['whose balance was asked for before, and fails only now,', false],
])('a bank %s is offered again, and what it says of a balance counts everywhere', async (_, hasFailedBefore) => {
  const deposits = [{ id: 1, depositNumber: '200', cards: [], balances: deposit('200', 5).balances }];
  // For an amount of 500, bank 1 with 900 is offered and bank 2 with 5 isn't. In the first run
  // bank 2 also starts with an error.
  Banks.getInstance().setBanks([bank(1, 900), bank(2, 5, { hasError: hasFailedBefore, deposits })]);
  const amount = new Amount(500);
  let sources!: StreamObserver<SmartSourceStreamEvent>;
  vi.spyOn(Services.deposit, 'smartSource').mockReturnValue({ subscribe: (each) => (sources = each) });
  let accounts: StreamObserver<AddedBankStreamEvent> | undefined;
  const asked = vi.spyOn(Services.deposit, 'added').mockReturnValue({ subscribe: (each) => (accounts = each) });
  const chooser = new SourceChooser({ amount }, { hasSmartSource: true });
  const stop = chooser.follow();
  // The recommended chip is current at first, so this starts its stream. Bank 1 is shown
  // afterwards, so that the end of the test can tell whether a newly offered bank takes its place.
  chooser.load();
  chooser.show(1);
  const keys = () => chooser.chips.map(({ key }) => key);
  expect(keys()).toEqual([SMART, 1]);

  sources.next!({ bankId: 2, sourceDepositResponseDto: { sourceDeposits: [deposit('200', 700)] } });
  const [record] = chooser.smart!.banks[0]!.records;
  // A balance in a recommended answer also reaches the bank in the store: both go from 5 to 700.
  expect([record!.balances?.withdrawalBalance, Banks.find(2)!.balances.withdrawalBalance]).toEqual([700, 700]);
  // In the second run the bank fails only here, after its 700 has arrived. Either way it has to be
  // asked for its accounts again.
  if (!hasFailedBefore) Banks.find(2)!.markUnanswered();
  await vi.waitFor(() => expect(asked).toHaveBeenCalledWith({ bankIds: [2], isForceRefresh: true }));
  const { balances } = deposit('200', 650);
  accounts!.next!({ bankId: 2, bankDeposits: { balances, addedDepositDtoList: [{ ...deposits[0]!, balances }] } });
  // Bank 2 joins the chips with 650, more than the 500 needed, but the person stays at bank 1.
  expect([keys(), chooser.current]).toEqual([[SMART, 1, 2], 1]);
  // The record taken from the recommended list earlier follows the new balance without being
  // fetched again.
  expect(record!.balances?.withdrawalBalance).toBe(650);
  // The reactions begun by `follow` would otherwise live on after the test.
  stop();
});

test('a recommended list that broke off begins again from nothing', () => {
  Banks.getInstance().setBanks([bank(1, 9), bank(2, 9)]);
  let server!: StreamObserver<SmartSourceStreamEvent>;
  const asked = vi.spyOn(Services.deposit, 'smartSource').mockReturnValue({ subscribe: (each) => (server = each) });
  const answer = (bankId: number) =>
    server.next!({ bankId, sourceDepositResponseDto: { sourceDeposits: [deposit(`${bankId}00`)] } });
  const amount = new Amount(500);
  const chooser = new SourceChooser({ amount }, { hasSmartSource: true });
  const { smart } = chooser;
  chooser.load();
  // The request names no operation, so the server is asked as for a transfer, with the amount as a
  // plain number.
  expect(asked).toHaveBeenLastCalledWith(expect.objectContaining({ amount: 500, operation: 'TRANSFER' }));
  answer(1);
  answer(2);
  server.error!({ message: '', errorCode: 'UnknownException' });
  expect([smart!.state, smart!.banks.map(({ bankId }) => bankId)]).toEqual(['failed', [1, 2]]);

  chooser.tryAgain();
  // Checked before any new answer: the banks from the broken stream are gone at once and can't mix
  // with the new ones.
  expect([smart!.hasAnswered, smart!.banks.map(({ bankId }) => bankId)]).toEqual([false, []]);
  server.next!({ bankId: 2, exceptionOccurred: true });
  answer(1);
  server.complete!();
  // Bank 1 holds 9, too little for 500, so it has no load and nothing is asked here. Returning to
  // a complete list doesn't ask for it again either, which leaves two requests.
  chooser.show(1);
  chooser.show(SMART);
  expect([smart!.state, smart!.banks.map(({ bankId }) => bankId), asked.mock.calls.length]).toEqual([
    'complete',
    [1],
    2,
  ]);
});

test('a recommended list is empty only if no bank is away that might have something to offer', () => {
  let server!: StreamObserver<SmartSourceStreamEvent>;
  vi.spyOn(Services.deposit, 'smartSource').mockReturnValue({ subscribe: (each) => (server = each) });
  const chooser = new SourceChooser({}, { hasSmartSource: true });
  // `tryAgain` also makes the first request, since the recommended chip is current from the start.
  // Each new stream replaces `server`.
  const stateAfter = (...errorCodes: string[]) => {
    chooser.tryAgain();
    for (const errorCode of errorCodes)
      server.next!({ bankId: 1, exceptionOccurred: true, exceptionParam: { errorCode } });
    server.complete!();
    return chooser.smart!.state;
  };
  // This case has to come first: a failed list is asked for again, whereas a complete one is left
  // as it is. The second code makes the difference, as a revoked bank alone has nothing to offer.
  expect(stateAfter('OauthCredentialIsRevokedException', 'ZefServiceException')).toBe('failed');
  expect(stateAfter('OauthCredentialIsRevokedException')).toBe('complete');
});

// The amount is 1000 in each row. A transfer accepts 1000 and refuses 999; a bill refuses 1000 and
// accepts 1001. An unknown balance passes for a transfer but not for a bill.
test.each<[string, number | undefined, SourceRequest, boolean]>([
  ['of a transfer may go down to nothing', 1000, {}, true],
  ['of a transfer has less than the amount', 999, {}, false],
  ['of a transfer is left to the server where its balance is unknown', undefined, {}, true],
  ['of a bill has to keep something', 1000, { from: 'billScreen' }, false],
  ['of several bills keeps something', 1001, { from: 'fromGroupBills' }, true],
  ['of a bill has to show what it holds', undefined, { from: 'billScreen' }, false],
  ['of a top-up may hold anything', 0, { from: 'RechargeScreen' }, true],
])('a source %s', (_, withdrawalBalance, request, canBeChosen) => {
  const source = ownRecord(withdrawalBalance === undefined ? {} : { balances: { withdrawalBalance } });
  expect(problemWith(source, { amount: new Amount(1000), ...request }) === undefined).toBe(canBeChosen);
});

test('owners stand by their customer numbers, and are told apart only where one has several deposits', () => {
  const records = ['20', '3', undefined, '007', '3'].map((referenceCif, index) =>
    ownRecord({ value: String(index), referenceCif }),
  );
  // The numbers '3' and '20' come first, in numeric order, then the record without one and then
  // '007', as they were met. Plain object keys are ordered like this: '007' isn't an integer key
  // because of its zeros.
  const owners = byOwner(records);
  expect(owners.map((own) => own.map(({ value }) => value).join())).toEqual(['1,4', '0', '2', '3']);
  // Number '3' has two deposits among all five records, but only one among the first two, where no
  // groups are needed.
  expect([needsGroups(owners), needsGroups(byOwner(records.slice(0, 2)))]).toEqual([true, false]);
});
