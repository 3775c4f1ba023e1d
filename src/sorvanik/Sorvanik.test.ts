import { beforeEach, expect, test, vi } from 'vitest';
import { destroyStores } from '@/model/stores';
import { Services, type SorvanikGroup } from '@/services';
import { Sorvanik } from './Sorvanik';
import { groupRecord } from './testing/records';

let server: SorvanikGroup[];
const group = (id: number) => groupRecord({ id, title: `${id}` });

beforeEach(() => {
  destroyStores();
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
  list.remove(getSorvanikById(20)!);
  await list.more();
  expect(ids()).toEqual(server.map(({ id }) => id));
  expect(list.hasMore).toBe(false);
});

test('a new group stands above all that were loaded, and known ones stay the same objects', async () => {
  await load(3);
  const known = Sorvanik.getInstance().getSorvanikById(7)!;
  server = [group(26), ...server.map((each) => (each.id === 7 ? { ...each, title: 'new' } : each))];
  await Sorvanik.getInstance().list.refresh();
  await Sorvanik.getInstance().list.more();
  expect(ids()).toEqual(server.map(({ id }) => id));
  expect(Sorvanik.getInstance().getSorvanikById(7)).toBe(known);
  expect(known.title).toBe('new');
});
