/*
 * Checks how deleting a bank ends when the deletion fails, with the server's own list of banks
 * deciding between failure and success.
 */
import { expect, test, vi } from 'vitest';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Services } from '@/services';
import { deleteBank } from './deleteBank';

test('a deletion without an answer has worked if the server no longer lists the bank', async () => {
  const bank = new Bank(3, 'SABCIR', 'سامان');
  bank.markAdded({ refreshTokenIsValid: true, isAwaited: true });
  Banks.getInstance().setBanks([bank]);
  const lost = { errorCode: 'TimeOut' };
  vi.spyOn(Services.bank, 'bankDelete').mockRejectedValue(lost);
  const listed = vi.spyOn(Services.user, 'allBanks');

  // The list still holds bank 3 here, and for the next try it can't be loaded at all. Neither
  // proves the deletion, so both tries reject with the failure of the deletion itself and the bank
  // stays added.
  listed.mockResolvedValueOnce({ userBankDtoList: [{ id: 3, refreshTokenIsValid: true }] });
  await expect(deleteBank(bank)).rejects.toEqual(lost);
  listed.mockRejectedValueOnce(lost);
  await expect(deleteBank(bank)).rejects.toEqual(lost);
  expect(bank).toMatchObject({ added: true, reload: false });

  // The second try is refused, for the first one has worked.
  vi.mocked(Services.bank.bankDelete).mockRejectedValueOnce({ errorCode: 'EntityNotFoundException', status: 400 });
  // With an empty list even a refused deletion counts as done.
  listed.mockResolvedValueOnce({ userBankDtoList: [] });
  await deleteBank(bank);
  expect(bank.added).toBe(false);
});
