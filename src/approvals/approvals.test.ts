import { expect, test, vi } from 'vitest';
import { Kartabls } from '@/model/Kartabls';
import { type KartablDetailAnswer, Services } from '@/services';
import { createOrders } from './reports';
import { usersByRole } from './usersByRole';

const reports = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({
    ...{ kartablId: from + index, description: '', status: 'APPROVED' as const, creationDate: '' },
    ...{ amount: 1, currency: 'IRR', userViewed: false },
  }));

test('the list of a bank goes on where the inbox ends, asks again for a page that failed, and has no order twice', async () => {
  const inbox = Kartabls.getInstance();
  inbox.takeNewest([{ bankId: 3, reports: reports(1, 7) }]);
  const ask = vi.spyOn(Services.kartabl, 'report');
  const orders = createOrders(3);

  ask.mockRejectedValueOnce(new Error('offline'));
  expect(await orders.more()).toBe(false);
  ask.mockResolvedValueOnce({ kartablReports: reports(6, 10) });
  expect(await orders.more()).toBe(true);
  expect(inbox.find(3)?.data.map(({ kartablId }) => kartablId)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  ask.mockResolvedValueOnce({});
  await orders.more();
  expect(ask.mock.calls.map(([{ filter }]) => filter?.offset)).toEqual([5, 5, 10]);
});

test('people stand in the roles of the order, those who acted first at the top', () => {
  const users = [
    { name: 'later', role: 'APPROVER', lastActionDate: '2026-12-02T10:00:00+0330' },
    { name: 'not yet', role: 'APPROVER' },
    { name: 'onlooker', role: 'WATCHER', lastActionDate: '2026-12-01T10:00:00+0330' },
    { name: 'first', role: 'APPROVER', lastActionDate: '2026-12-01T10:00:00+0330' },
    { name: 'at the same time', role: 'APPROVER', lastActionDate: '2026-12-01T10:00:00+0330' },
    { name: 'creator', role: 'CREATOR', lastActionDate: '2026-12-03T10:00:00+0330' },
  ];
  const groups = usersByRole({ kartablUsers: users } as KartablDetailAnswer);
  expect(groups.map((group) => [group.role, ...group.users.map(({ name }) => name)])).toEqual([
    ['CREATOR', 'creator'],
    ['APPROVER', 'first', 'at the same time', 'later', 'not yet'],
  ]);
});
