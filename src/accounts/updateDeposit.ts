import type { Bank, Deposit } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Services } from '@/services';

/** Renames a deposit, or switches it on or off. Rejects if the server doesn't confirm it. */
export async function updateDeposit(
  bank: Bank,
  { id, enabled = true }: Deposit,
  changes: Pick<Deposit, 'nickname' | 'enabled'>,
) {
  const markStale = () => Banks.getInstance().addBanksNeedToUpdate(bank.id);
  try {
    await Services.deposit.update({ depositId: id, enabled, ...changes });
  } catch (failure) {
    // Perhaps it was done, although no answer came.
    markStale();
    throw failure;
  }
  bank.changeDeposit(id, changes);
  // The bank's total changes with its deposits.
  if (changes.enabled !== undefined) markStale();
}
