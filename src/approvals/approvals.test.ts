/*
 * Checks the paging of a bank's orders, the loading of the inbox when banks fail, the names of
 * actions and the grouping of people, all with replaced services. Banks, user and inbox are
 * singletons that outlive a test, so the tests set what they need at their start. Answers queued
 * with a "Once" mock are used up in the order of the calls, which for the inbox is the order of
 * the bank ids.
 */
import { expect, test, vi } from 'vitest';
import { Const, change, i18n } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { KartablUserAction } from '@/model/Kartabl';
import { Kartabls } from '@/model/Kartabls';
import { User } from '@/model/User';
import { type KartablDetailAnswer, Services } from '@/services';
import { createOrders, loadNewest } from './reports';
import { usersByRole } from './usersByRole';

/**
 * Both ends count: reports(6, 10) gives five orders, which is one full page.
 */
const reports = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({
    kartablId: from + index,
    description: '',
    status: 'APPROVED' as const,
    creationDate: '',
    amount: 1,
    currency: 'IRR',
    userViewed: false,
  }));

test('the list of a bank goes on where the inbox ends, asks again for a page that failed, and has no order twice', async () => {
  const inbox = Kartabls.getInstance();
  // Seven orders are one full page of five and a part of the next. createOrders goes on after the
  // full pages: 7 - 7 % 5 = 5.
  inbox.takeNewest([{ bankId: 3, reports: reports(1, 7) }]);
  const ask = vi.spyOn(Services.kartabl, 'report');
  const orders = createOrders(3);

  // A failed page must not move the offset, so the next call asks for 5 again.
  ask.mockRejectedValueOnce(new Error('offline'));
  expect(await orders.more()).toBe(false);
  // Orders 6 and 7 are in the inbox already and must not appear twice. The next offset is 5 + 5 =
  // 10.
  ask.mockResolvedValueOnce({ kartablReports: reports(6, 10) });
  expect(await orders.more()).toBe(true);
  expect(inbox.find(3)?.data.map(({ kartablId }) => kartablId)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  // An empty page is the sign that the list has ended.
  ask.mockResolvedValue({ kartablReports: [] });
  await orders.more();
  // Opened again, the list asks for nothing that the inbox has.
  await createOrders(3).more();
  // The two fives are the failed request and its repetition, the first 10 is the empty page. The
  // last 10 comes from the new list, which finds ten known orders: 10 - 10 % 5 = 10.
  expect(ask.mock.calls.map(([{ filter }]) => filter?.offset)).toEqual([5, 5, 10, 10]);
});

test('a bank that is down has no orders, and only if all are down the inbox has failed', async () => {
  Banks.getInstance().setBanks([3, 11].map((id) => new Bank(id, 'SABCIR', 'سامان')));
  change(User.getInstance(), { permissions: [{ name: Const.permissions.kartabl.getKartablReport }] });
  // Right after the login, nobody knows yet which banks there are to ask.
  const list = vi.spyOn(Services.user, 'allBanks').mockRejectedValueOnce({ errorCode: 'ERR_NETWORK' });
  // Not knowing the banks must not look like an empty inbox, so this rejects instead of giving an
  // empty list.
  await expect(loadNewest()).rejects.toThrow();
  list.mockResolvedValueOnce({ userBankDtoList: [3, 11].map((id) => ({ id, refreshTokenIsValid: true })) });
  const ask = vi.spyOn(Services.kartabl, 'report');
  // The first code means that the bank is away. The second is a refusal: that bank did answer, and
  // simply has no orders for this person.
  const [away, refused] = [{ errorCode: 'ZefServiceException' }, { errorCode: 'PermissionException' }];

  // Bank 3 is asked first and fails, bank 11 answers with one order.
  ask.mockRejectedValueOnce(away).mockResolvedValueOnce({ kartablReports: reports(1, 1) });
  expect((await loadNewest()).map(({ bankId, reports }) => [bankId, reports.length])).toEqual([
    [3, 0],
    [11, 1],
  ]);
  // One bank away and one refusal don't make all banks down, so both come back, without orders.
  ask.mockRejectedValueOnce(away).mockRejectedValueOnce(refused);
  expect(await loadNewest()).toHaveLength(2);
  ask.mockRejectedValueOnce(away).mockRejectedValueOnce(away);
  await expect(loadNewest()).rejects.toThrow();
});

test('if the list of banks is lost, the inbox waits for the balances, which name them too', async () => {
  const banks = Banks.getInstance();
  banks.setBanks([new Bank(3, 'SABCIR', 'سامان')]);
  change(User.getInstance(), { permissions: [{ name: Const.permissions.kartabl.getKartablReport }] });
  vi.spyOn(Services.user, 'allBanks').mockRejectedValue({ errorCode: 'ERR_NETWORK' });
  vi.spyOn(Services.kartabl, 'report').mockResolvedValue({ kartablReports: reports(1, 1) });
  // While this load for all banks runs, loadNewest keeps waiting even though the list of banks has
  // failed.
  const endLoad = banks.startLoad({ isForAll: true });
  // Not awaited yet, because the answer that it waits for is given below.
  const orders = loadNewest();
  banks.takeAnswer(banks.banks[0]!, { bankId: 3, bankDeposits: { addedDepositDtoList: [] } } as never);
  // Ends the load in a later task, after the pending promise callbacks. If no added banks were
  // known by then, loadNewest would reject.
  setTimeout(endLoad);
  expect(await orders).toHaveLength(1);
});

test('everything that a person can have done with an order has a name', () => {
  // Arrays are compared in order, so a new action needs its text at the same position as in the
  // enum.
  expect(Object.keys(i18n.kartabl.action)).toEqual(Object.keys(KartablUserAction));
});

test('people stand in the roles of the order, those who acted first at the top', () => {
  // Deliberately unsorted, with one role that KartablUserRole doesn't have: the onlooker drops
  // out.
  const users = [
    { name: 'later', role: 'APPROVER', lastActionDate: '2026-12-02T10:00:00+0330' },
    { name: 'not yet', role: 'APPROVER' },
    { name: 'onlooker', role: 'WATCHER', lastActionDate: '2026-12-01T10:00:00+0330' },
    { name: 'first', role: 'APPROVER', lastActionDate: '2026-12-01T10:00:00+0330' },
    { name: 'at the same time', role: 'APPROVER', lastActionDate: '2026-12-01T10:00:00+0330' },
    { name: 'creator', role: 'CREATOR', lastActionDate: '2026-12-03T10:00:00+0330' },
  ];
  const groups = usersByRole({ kartablUsers: users } as KartablDetailAnswer);
  // The creator acted last but leads, since roles come before times. Two approvers have equal
  // times and keep their order, as toSorted is stable. The one without a date sorts as
  // Number.MAX_VALUE and ends up last.
  expect(groups.map((group) => [group.role, ...group.users.map(({ name }) => name)])).toEqual([
    ['CREATOR', 'creator'],
    ['APPROVER', 'first', 'at the same time', 'later', 'not yet'],
  ]);
});
