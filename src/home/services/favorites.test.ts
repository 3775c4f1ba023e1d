/*
 * Checks how favorites are chosen from the phone, the server and the defaults, and how a new order
 * is saved. Each case of the table sets what is known beforehand, then compares the resulting ids
 * and whether the phone has an entry afterwards. The last two tests deal with timing: reads that
 * share a request, and saves that overtake a slow server.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { StorageUtils } from '@/foundation';
import { System } from '@/model/System';
import { User } from '@/model/User';
import { Widget } from '@/model/Widget';
import { destroyStores } from '@/model/stores';
import { Services } from '@/services';
import { getFavoritesFromStorage, saveFavorites } from './favorites';
import { MENU_ITEMS } from './menuItems';

const key = 'usefullWidgets';
/**
 * The sequence matters: the case of the withdrawn permission takes the first three, which leaves
 * out `getUserWallets` and with it service 1003.
 */
const all = ['getCategorizedStatements', 'getBills', 'getAllSorvanikGroups', 'getUserWallets'];
const item = (id: number) => MENU_ITEMS.find((each) => each.id === id)!;
/**
 * The stored form is an object whose `data` holds whole menu items, not just ids.
 */
const stored = (...ids: number[]) => JSON.stringify({ data: ids.map(item) });
const widgets = [7, 8].map((id) => ({ id, title: `partner ${id}`, logo: '', url: '' }));

beforeEach(() => {
  // Permissions and widgets live in shared stores and would otherwise carry over from one case to
  // the next.
  destroyStores();
  localStorage.clear();
});

interface Case {
  permissions: string[];
  kept?: string;
  /** What the server answers. Without it the request fails. */
  layout?: string;
  partners?: typeof widgets;
  favorites: number[];
  /**
   * Counts as false when left out. Defaults that were used because nothing was known, or because
   * the server failed, are not stored.
   */
  keptAfterwards?: boolean;
}

// Gaps are filled from the defaults 1004, 1001, 1002. With 1001, 1003 and 1004 stored and 1003 no
// longer allowed, 1001 and 1004 move up and 1002 follows, as the first default not yet in the
// list.
test.each<[string, Case]>([
  ['nothing is known', { permissions: all, layout: '', favorites: [1004, 1001, 1002] }],
  ['nothing is known, and little is allowed', { permissions: ['getBills'], layout: '', favorites: [1001] }],
  [
    'nothing is known, and partners offer services',
    { permissions: all, partners: widgets, favorites: [1004, 1001, 8] },
  ],
  ['the server fails', { permissions: all, favorites: [1004, 1001, 1002] }],
  [
    'the server has an order',
    { permissions: all, layout: '[1003,1001,1004]', favorites: [1003, 1001, 1004], keptAfterwards: true },
  ],
  [
    'the order names what is not allowed',
    { permissions: ['getBills'], layout: '[1002,9]', favorites: [1004, 1001, 1002], keptAfterwards: true },
  ],
  [
    'the phone has an order',
    {
      permissions: all,
      kept: stored(1003, 1002, 1001),
      layout: '[1004]',
      favorites: [1003, 1002, 1001],
      keptAfterwards: true,
    },
  ],
  [
    'a permission was withdrawn',
    {
      permissions: all.slice(0, 3),
      kept: stored(1001, 1003, 1004),
      favorites: [1001, 1004, 1002],
      keptAfterwards: true,
    },
  ],
  [
    'the phone has something unreadable',
    { permissions: all, kept: '{"data":[null,', favorites: [1004, 1001, 1002], keptAfterwards: true },
  ],
  [
    'the phone has something else',
    { permissions: all, kept: '{"data":[null,{"id":1001}]}', favorites: [1004, 1001, 1002], keptAfterwards: true },
  ],
])('%s', async (_, { permissions, kept, layout, partners, favorites, keptAfterwards = false }) => {
  User.getInstance().permissions = permissions.map((name) => ({ name }));
  if (partners) Widget.getInstance().widgets = partners;
  if (kept) await StorageUtils.setItem(key, kept);
  const answer = vi.spyOn(Services.user, 'getFavoriteMenu');
  // An empty layout is an answer too, one without an order, so only undefined makes the request
  // fail.
  if (layout === undefined) answer.mockRejectedValue(new Error('away'));
  else answer.mockResolvedValue({ appLayout: layout });
  expect((await getFavoritesFromStorage()).map(({ id }) => id)).toEqual(favorites);
  expect(Boolean(await StorageUtils.getItem(key))).toBe(keptAfterwards);
});

test('two tabs that ask at the same time send one request, and a later one asks again', async () => {
  User.getInstance().permissions = all.map((name) => ({ name }));
  const ask = vi.spyOn(Services.user, 'getFavoriteMenu').mockRejectedValue(new Error('away'));
  // Forgets the requests of earlier cases, as the counts below start from zero.
  ask.mockClear();
  await Promise.all([getFavoritesFromStorage(), getFavoritesFromStorage()]);
  expect(ask).toHaveBeenCalledTimes(1);
  // The request is shared only while it is under way. Once it has failed, the next read sends a
  // new one.
  await getFavoritesFromStorage();
  expect(ask).toHaveBeenCalledTimes(2);
});

test('the phone knows a new order at once, and the server ends with the last one, however slow it is', async () => {
  User.getInstance().permissions = all.map((name) => ({ name }));
  let answer = () => {};
  // The first request hangs until `answer` is called, and later ones fail.
  const sent = vi
    .spyOn(Services.user, 'setFavoriteMenu')
    .mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)))
    .mockRejectedValue(new Error('away'));
  // All three saves start without waiting for each other.
  const saving = [[1001], [1002], [1003, 1004]].map((ids) => saveFavorites(ids.map(item)));
  await vi.waitFor(() => expect(sent).toHaveBeenCalledTimes(1));
  expect(System.getInstance().favoritesServicesChanged).toBe(true);
  // The saved order has only two services, so the default 1001 fills the third place; 1004 is
  // already there.
  expect((await getFavoritesFromStorage()).map(({ id }) => id)).toEqual([1003, 1004, 1001]);
  answer();
  // This also shows that a save does not reject when the server fails, or the test would end here.
  await Promise.all(saving);
  expect(sent.mock.lastCall).toEqual([{ appLayout: '[1003,1004]' }]);
});
