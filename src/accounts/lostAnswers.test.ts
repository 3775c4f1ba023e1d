import { beforeEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { User } from '@/model/User';
import { Services } from '@/services';
import { changeDefaultDeposit, isDefaultDeposit } from './changeDefaultDeposit';
import { setFirstPin } from './firstPin';
import { updateDeposit } from './updateDeposit';

const lost = { errorCode: 'TimeOut' };
const bank = new Bank(12, '', '');
const deposit = { id: 1, depositNumber: '1-1', cards: [] };
const card = { pan: '6221061012345678', depositNumber: '1-1', expireDate: '2030-08-23T00:00:00+0330' };

beforeEach(() => change(Banks.getInstance(), { bankNeedToUpdate: [] }));

test.each<[string, () => Promise<unknown>]>([
  ['a first PIN', () => setFirstPin(bank, card, { pin: '1234', cvv2: '123' })],
  ['a new name', () => updateDeposit(bank, deposit, { nickname: 'خانه' })],
])('if no answer came to %s, the bank is asked again how things stand', async (_, send) => {
  vi.spyOn(Services.card, 'setFirstPin').mockRejectedValue(lost);
  vi.spyOn(Services.deposit, 'update').mockRejectedValue(lost);
  await expect(send()).rejects.toEqual(lost);
  expect(Banks.getInstance().bankNeedToUpdate).toEqual([12]);
});

test('if no answer came to a new default deposit, the server tells which one it is now', async () => {
  change(User.getInstance(), { defaultDeposit: '' });
  vi.spyOn(Services.deposit, 'updateDefault').mockRejectedValue(lost);
  const current = vi.spyOn(Services.deposit, 'getDefault');
  current.mockRejectedValueOnce({ errorCode: 'ERR_NETWORK', isUnsent: true });
  await expect(changeDefaultDeposit(deposit)).rejects.toEqual(lost);
  current.mockResolvedValueOnce({});
  await expect(changeDefaultDeposit(deposit)).rejects.toEqual(lost);
  expect(isDefaultDeposit('1-1')).toBe(false);

  current.mockResolvedValueOnce({ depositNumber: '1-1' });
  await changeDefaultDeposit(deposit);
  expect(isDefaultDeposit('1-1')).toBe(true);
  current.mockResolvedValueOnce({});
  await changeDefaultDeposit(deposit);
  expect(isDefaultDeposit('1-1')).toBe(false);
});
