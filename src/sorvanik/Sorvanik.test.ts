/*
 * Checks how the list of groups keeps in step with a server whose groups change between two
 * requests. A mocked groupList cuts its pages from the `server` array, the tests change that array
 * and load again, and the ids in the store are then compared with it. The last test needs no list:
 * it feeds a raw answer to one group and looks at what is left of the old figures.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { destroyStores } from '@/model/stores';
import { Services, type SorvanikGroup } from '@/services';
import { parseAnswer } from '@/services/answers';
import { Group } from './Group';
import { memberSummary } from './groups/memberSummary';
import { Sorvanik } from './Sorvanik';
import { groupRecord } from './testing/records';

/**
 * The mocked request reads this at each call, so a test can assign a new array and the next page
 * comes from that.
 */
let server: SorvanikGroup[];
const group = (id: number) => groupRecord({ id, title: `${id}` });

// The store is destroyed first, as groups loaded by one test would otherwise count in the next.
beforeEach(() => {
  destroyStores();
  // Ids run from 25 down to 1, so pages of ten hold 25 to 16, 15 to 6, and 5 to 1.
  server = Array.from({ length: 25 }, (_, index) => group(25 - index));
  vi.spyOn(Services.sorvanik, 'groupList').mockImplementation(async ({ offset, length }) => ({
    groups: server.slice(offset, offset + length).map((each) => ({ ...each })),
    hasMoreItem: server.length > offset + length,
  }));
});

const ids = () => Sorvanik.getInstance().groups.map(({ id }) => id);
const load = async (pages: number) => {
  const { list } = Sorvanik.getInstance();
  await list.refresh();
  for (let page = 1; page < pages; page++) await list.more();
};

test('after a deletion the next page leaves no group out', async () => {
  await load(2);
  const { list, getSorvanikById } = Sorvanik.getInstance();
  server = server.filter(({ id }) => id !== 20);
  // 20 groups were loaded and 19 remain. Group 5 now stands at position 19 on the server, so
  // asking from 20 again would skip it.
  list.remove(getSorvanikById(20)!);
  await list.more();
  expect(ids()).toEqual(server.map(({ id }) => id));
  expect(list.hasMore).toBe(false);
});

test('a new group stands above all that were loaded, and known ones stay the same objects', async () => {
  await load(3);
  const known = Sorvanik.getInstance().getSorvanikById(7)!;
  server = [group(26), ...server.map((each) => (each.id === 7 ? { ...each, title: 'new' } : each))];
  // 25 groups are shown, so 25 are asked for: 26 down to 2. Group 1 has moved to the next page,
  // which `more` fetches.
  await Sorvanik.getInstance().list.refresh();
  await Sorvanik.getInstance().list.more();
  expect(ids()).toEqual(server.map(({ id }) => id));
  // Compares identity, not content: screens that hold the object must see the new title in it.
  expect(Sorvanik.getInstance().getSorvanikById(7)).toBe(known);
  expect(known.title).toBe('new');
});

test('all groups stay within reach of a server that never sends more than ten', async () => {
  vi.mocked(Services.sorvanik.groupList).mockImplementation(async ({ offset, length }) => {
    const end = offset + Math.min(length, 10);
    return { groups: server.slice(offset, end).map((each) => ({ ...each })), hasMoreItem: server.length > end };
  });
  await load(3);
  expect(ids()).toEqual(server.map(({ id }) => id));
  // Asks for 25 at once, which takes three requests here: 10, 10 and 5.
  await Sorvanik.getInstance().list.refresh();
  expect(ids()).toEqual(server.map(({ id }) => id));
});

test('a figure that the server leaves out is 0, and a member may have no number', () => {
  const own = { id: 1, nickname: 'علی', mobileNumber: '09120000001' };
  const known = new Group(groupRecord({ members: [own], totalAmountOfExpenses: 5000, balancedDebt: -2000 }));
  const answer =
    '{"id":5,"title":"سفر","members":[{"id":2,"nickname":"سارا","mobileNumber":null}],"balancedDebt":null}';
  // One figure is missing from the answer and the other is null; both must replace the old values
  // with 0.
  known.take(parseAnswer(answer) as SorvanikGroup);
  expect(known).toMatchObject({ totalAmountOfExpenses: 0, balancedDebt: 0 });
  // The person's own member is gone from the new list, and a null number must not be taken for the
  // person's.
  expect([memberSummary(known), known.findMySelfMember()]).toEqual(['سارا', undefined]);
});
