/*
 * Checks the shared store of banks: how it finds and filters them, how loads and bank states
 * together decide `usable`, what it keeps to load again, and how it corrects the stored assets.
 * Each test begins with a store of its own, fills it with `setBanks` where banks matter, and then
 * changes the banks through `store.banks`. The device storage is separate from the store, so the
 * tests that use it clear it themselves.
 */
import { autorun } from 'mobx';
import { beforeEach, describe, expect, it } from 'vitest';
import { Const, StorageUtils } from '@/foundation';
import { Bank } from './Bank';
import { Banks } from './Banks';
import { DEFAULT_BANK } from './BANKS_INFO';

const { amountLastUpdateChartData: chartKey, amountLastUpdateTotalAmount: totalKey } = Const.storageKeys;

let store: Banks;
// The static methods of `Banks` go through `getInstance`, so `store` has to be the current
// instance, or they would answer from another one.
beforeEach(() => {
  Banks.getInstance().destroy();
  store = Banks.getInstance();
});

describe('telling which bank it is', () => {
  // The prefix counts only in capitals: with "ir" left in place, the characters cut out are 820
  // instead of 054, and no row matches. Code 056 stands in two rows, of which the first, SABCIR,
  // wins.
  it.each([
    ['getBankByIban', 'IR820540102680020817909002', 'BKPAIR'],
    ['getBankByIban', '017', 'MELIIR'],
    ['getBankByIban', 'ir820540102680020817909002', 'default'],
    ['getBankByIban', 'IR820560000000000000000000', 'SABCIR'],
    ['getBankByIban', '', 'default'],
    ['getBankByIban', undefined, 'default'],
    ['getBankByPan', '6219861912345678', 'SABCIR'],
    ['getBankByPan', '9999991912345678', 'default'],
    ['getBankByPan', '12345', undefined],
    ['getBankByPan', undefined, undefined],
  ] as const)('%s(%j) → %s', (lookup, number, swiftCode) => {
    expect(store[lookup](number)?.swiftCode).toBe(swiftCode);
  });

  // An IBAN is first turned into a SWIFT code by the app's table, and that code then finds the
  // server's record. The lookup by id asks the server's records alone, so 11 gives the default row
  // although the table has a bank with that id. Writing to that row throws because it is frozen.
  it("answers the server's own record where it has one, and otherwise a row that can't be written to", () => {
    const parsian = new Bank(12, 'BKPAIR', 'پارسیان');
    store.setBanks([parsian]);
    expect(store.getBankByIban('054')).toBe(store.banks[0]);
    expect(store.getBankById(12).name).toBe('پارسیان');
    expect(store.getBankById(11)).toBe(DEFAULT_BANK);
    expect(() => Object.assign(store.getBankById(11), { added: true })).toThrow(TypeError);
  });
});

it('filters the banks, and counts only deposits that are switched on', () => {
  const banks = [new Bank(11, 'MELIIR', ''), new Bank(10, 'BKMTIR', ''), new Bank(3, 'SABCIR', '')];
  store.setBanks(banks);
  for (const bank of [store.banks[0]!, store.banks[1]!]) bank.added = true;
  store.banks[1]!.hasError = true;
  expect(Banks.getAddedBanksId()).toEqual([11, 10]);
  expect(Banks.getAddedBanksId({ hasError: false })).toEqual([11]);
  // The caller's filter is spread after `added: true` and so overrides it.
  expect(Banks.getAddedBanksId({ added: false })).toEqual([3]);
  expect(Banks.hasBanks({ refreshTokenIsValid: true })).toBe(false);

  // The second deposit has no `enabled`, and the store counts only those where it is set to true.
  const deposits = [
    { id: 1, depositNumber: '1', cards: [], enabled: true },
    { id: 2, depositNumber: '2', cards: [] },
  ];
  // The third bank gets the deposits too, but it isn't added, so deposit 1 appears twice and not
  // three times.
  for (const bank of store.banks) bank.deposits = deposits;
  expect(store.getAllEnabledDeposits().map(({ id }) => id)).toEqual([1, 1]);

  // Removal clears `added` and leaves the deposits in place, which is enough to take them out of
  // the count.
  store.removeBank(store.banks[0]);
  expect(store.getCountOfAllDeposits()).toBe(1);
});

// Each case sets the banks' fields, then plays its events in order. A bank that works gives "yes"
// whatever the loads did. Next comes "no", which needs the added banks to be known and none to be
// connected. Only then does a running load, or a bank just let in, give "unknown".
describe('whether there is a bank that can be used', () => {
  const isAdded = (state: Partial<Bank> = {}) => ({ added: true, refreshTokenIsValid: true, ...state });
  const revoked = isAdded({ refreshTokenIsValid: false, hasError: true });
  const away = isAdded({ hasError: true });
  const none = {};
  const coming = { backFromDeepLinkSuccess: true };

  it.each<[Banks['usable'], string, Partial<Bank>[], string]>([
    ['unknown', 'nothing has come', [none], ''],
    ['unknown', 'the list is lost, and the banks are loading', [none], 'load'],
    ['unreachable', 'neither has come', [none], 'load fail'],
    ['no', 'the list names none, and the load has failed', [none], 'load fail list'],
    ['no', 'the list is lost, and a load has brought none', [none], 'load end'],
    ['no', 'none is added, and they load again', [none], 'load end load'],
    ['no', 'the only one has withdrawn its access', [revoked], 'load end'],
    ['unknown', 'the first one is being added', [revoked, coming], 'load end'],
    ['unreachable', 'the only one is away', [revoked, away], 'load end'],
    ['unknown', 'the only one is asked again', [away], 'load end load'],
    ['yes', 'one has answered, and others have yet to', [away, isAdded()], 'load'],
    ['yes', 'what is known can be old', [isAdded()], 'load end load fail'],
  ])('%s: %s', (usable, _, states, events) => {
    store.setBanks(states.map((state, id) => Object.assign(new Bank(id, '', ''), state)));
    let end: ReturnType<Banks['startLoad']> | undefined;
    for (const event of events.split(' ')) {
      // A second "load" replaces `end`, so "end" and "fail" close the newest load. Ending without
      // failure also marks the added banks as known, which "fail" doesn't do; "list" stands for
      // that knowledge arriving by itself.
      if (event === 'load') end = store.startLoad({ isForAll: true });
      if (event === 'end') end!();
      if (event === 'fail') end!({ failed: true });
      if (event === 'list') store.markAddedKnown();
    }
    expect(store.usable).toBe(usable);
  });
});

it('tells views of a change inside a deposit that a bank holds', () => {
  store.setBanks([new Bank(11, 'MELIIR', '')]);
  store.banks[0]!.deposits = [{ id: 1, depositNumber: '0100', cards: [], nickname: 'old' }];
  const seen: unknown[] = [];
  // `autorun` runs once at the start, which records "old", and again when a value it has read
  // changes.
  const stop = autorun(() => seen.push(store.banks[0]!.findDepositByNumber('0100')?.nickname));
  // The write goes through the store because MobX makes observable copies of plain objects;
  // changing the original literal would reach no view.
  store.banks[0]!.deposits[0]!.nickname = 'new';
  stop();
  expect(seen).toEqual(['old', 'new']);
});

it('keeps the banks to load again until each has been loaded', () => {
  store.needForUpdate = true;
  // The id 5 is kept twice, and the text is ignored because it isn't a number.
  for (const id of [5, 5, 7, '']) store.addBanksNeedToUpdate(id);
  // Ids are compared as text, so '5' removes both entries of 5. The flag stays true while 7 is
  // left.
  store.removeBanksNeedToUpdate('5');
  expect([store.bankNeedToUpdate, store.needForUpdate]).toEqual([[7], true]);
  store.removeBanksNeedToUpdate(7);
  expect([store.bankNeedToUpdate, store.needForUpdate]).toEqual([[], false]);
});

describe('taking a deleted bank out of the stored assets', () => {
  // Slices and colours belong together by position: bank 11 is second, so '#2' has to go with it.
  const chart = { data: [{ bankId: 3 }, { bankId: 11 }, { companyId: 2 }], colors: ['#1', '#2', '#3'] };
  beforeEach(() => StorageUtils.clear());

  // These slices have no `mainValue`, so the amount passed in is taken off: 900 - 250 = 650.
  // Without a stored total the result is 0, not a negative sum.
  it.each([
    ['900', '650'],
    [null, '0'],
  ])('total %s becomes %s', async (before, after) => {
    await StorageUtils.setItem(chartKey, JSON.stringify(chart));
    if (before) await StorageUtils.setItem(totalKey, before);
    await store.removeBanksFromStorage(11, 250);
    expect(JSON.parse(String(await StorageUtils.getItem(chartKey)))).toEqual({
      data: [{ bankId: 3 }, { companyId: 2 }],
      colors: ['#1', '#3'],
    });
    expect(await StorageUtils.getItem(totalKey)).toBe(after);
  });

  // The slice's own 250 goes before the 0 passed in, as the total was stored with that slice in
  // it.
  it('takes off what the bank counted for in the chart, if its balance is not known any more', async () => {
    await StorageUtils.setItem(chartKey, JSON.stringify({ data: [{ bankId: 11, mainValue: 250 }], colors: ['#1'] }));
    await StorageUtils.setItem(totalKey, '900');
    await store.removeBanksFromStorage(11, 0);
    expect(await StorageUtils.getItem(totalKey)).toBe('650');
  });

  // Bank 11 has no slice, so no colour is removed and the 0 passed in leaves the total at 900.
  it('does not leave it among the banks that the total lacks', async () => {
    await StorageUtils.setItem(chartKey, JSON.stringify({ data: [{ bankId: 3 }], colors: ['#1'], missing: [11, 12] }));
    await StorageUtils.setItem(totalKey, '900');
    await store.removeBanksFromStorage(11, 0);
    expect(JSON.parse(String(await StorageUtils.getItem(chartKey))).missing).toEqual([12]);
    expect(await StorageUtils.getItem(totalKey)).toBe('900');
  });

  // Text that can't be parsed ends in the `catch`, and the others fail the check for arrays. Both
  // happen before the first write, so the total isn't reduced without its chart.
  it.each([null, 'no JSON', '{}', 'null'])('leaves all as it is when the chart is %j', async (text) => {
    if (text) await StorageUtils.setItem(chartKey, text);
    await StorageUtils.setItem(totalKey, '900');
    await store.removeBanksFromStorage(11, 250);
    expect([await StorageUtils.getItem(chartKey), await StorageUtils.getItem(totalKey)]).toEqual([text, '900']);
  });
});
