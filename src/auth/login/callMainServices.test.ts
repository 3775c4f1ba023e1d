/*
 * Runs callMainServices against faked service operations and looks at two results: whether the
 * login counts as complete, and what the stores hold afterwards. load puts the answers of a test
 * over the usual ones, fakes the operations and notes their calls in asked. The first test gives
 * full answers, and the table takes some away or empties them.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Const } from '@/foundation';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';
import { destroyStores } from '@/model/stores';
import { ThirdPartyClients } from '@/model/ThirdPartyClients';
import { User } from '@/model/User';
import { Widget } from '@/model/Widget';
import { Services } from '@/services';
import { IncompleteLogin, callMainServices } from './callMainServices';

/**
 * The order of the keys matters: the first test expects the calls to come in exactly this order.
 */
const operations = {
  permissions: [Services.user, 'permissions'],
  credit: [Services.credit, 'status'],
  banks: [Services.bank, 'all'],
  clients: [Services.thirdParty, 'getAllClients'],
  messages: [Services.settings, 'messages'],
  deposit: [Services.deposit, 'getDefault'],
  widgets: [Services.widget, 'getAllWidget'],
  companies: [Services.credit, 'companies'],
  properties: [Services.settings, 'properties'],
} as const;
type Answers = Partial<Record<keyof typeof operations, object>>;

const usual: Answers = {
  permissions: { services: [] },
  credit: { hasCreditWallet: false },
  banks: { banks: [{ id: 7, swiftCode: 'SEVN', name: 'seven' }] },
  clients: { clients: [{ id: 1 }] },
  messages: {},
  deposit: { depositNumber: '1.2.3' },
  widgets: { widgets: [{ id: 5 }] },
  companies: { companyList: [{ id: 101 }] },
  properties: {},
};
const withWidgets = { permissions: { services: [{ name: Const.permissions.widget.Omvix }] } };
const failing = Promise.reject(new Error('away'));
// Marks the shared rejection as handled. Otherwise it would be reported as unhandled before a test
// gets to use it.
failing.catch(() => {});

let asked: string[];

/** Logs in with these answers, and says whether that was complete. */
async function load(answers: Answers = {}) {
  for (const [name, [group, operation]] of Object.entries(operations)) {
    vi.spyOn(group as Record<string, () => Promise<unknown>>, operation).mockImplementation(async () => {
      asked.push(name);
      // An answer replaces the usual one as a whole: with an empty credit object, hasCreditWallet
      // is missing and not false. As the fake is async, returning failing makes the call reject.
      return { ...usual, ...answers }[name as keyof Answers];
    });
  }
  // IncompleteLogin becomes false here. A login that resolves passes on its own value, which the
  // tests compare with true.
  return callMainServices().catch((reason: unknown) => !(reason instanceof IncompleteLogin));
}

beforeEach(() => {
  asked = [];
  // Stores outlive a test, and banks kept by an earlier one would spoil the rows that expect 0.
  destroyStores();
});

test('everything that the home tabs need is asked for in turn, and kept', async () => {
  expect(await load({ ...withWidgets, credit: { hasCreditWallet: true } })).toBe(true);
  expect(asked).toEqual(Object.keys(operations));
  expect(User.getInstance()).toMatchObject({ creditWallet: true, defaultDeposit: '1.2.3', permissions: [{}] });
  expect(Banks.getInstance().banks).toMatchObject([{ id: 7, added: false }]);
  expect(Credits.getInstance().componies).toMatchObject([{ companyId: 101, reload: true }]);
  expect(ThirdPartyClients.getInstance().clients).toEqual([{ id: 1 }]);
  expect(Widget.getInstance().widgets).toEqual([{ id: 5, reload: true }]);
});

// The banks number is how many are kept, and is 1 unless a row says otherwise. In the last row the
// bank answer is the usual one, yet 0 are expected, because the companies fail.
test.each<[string, Answers, { complete: boolean; banks?: number }]>([
  ['no widgets, for somebody who may not use them', { widgets: failing }, { complete: true }],
  ['no widgets, for somebody who may', { ...withWidgets, widgets: failing }, { complete: true }],
  ['no outside services', { clients: failing }, { complete: true }],
  ['no word about credit', { credit: {} }, { complete: false }],
  ['no default deposit, and no settings', { deposit: {}, properties: failing }, { complete: true }],
  ['no banks', { banks: failing }, { complete: false, banks: 0 }],
  ['an empty answer about banks', { banks: [] }, { complete: false, banks: 0 }],
  ['an empty answer about permissions', { permissions: [] }, { complete: false }],
  ['no credit companies', { credit: { hasCreditWallet: true }, companies: failing }, { complete: false, banks: 0 }],
])('%s', async (_, answers, { complete, banks = 1 }) => {
  expect(await load(answers)).toBe(complete);
  expect(Banks.getInstance().banks.length).toBe(banks);
});
