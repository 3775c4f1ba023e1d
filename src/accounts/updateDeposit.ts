import type { Bank, Deposit } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { isRefusal } from '@/model/Sending';
import { Services } from '@/services';

/** Renames a deposit, or switches it on or off. Rejects if the server doesn't confirm it. */
export async function updateDeposit(
  bank: Bank,
  { id, enabled = true }: Deposit,
  changes: Pick<Deposit, 'nickname' | 'enabled'>,
) {
  const loadAgain = () => Banks.getInstance().addBanksNeedToUpdate(bank.id);
  try {
    await Services.deposit.update({ depositId: id, enabled, ...changes });
  } catch (failure) {
    // Without an answer only the bank's accounts tell whether the change was made.
    if (!isRefusal(failure)) loadAgain();
    throw failure;
  }
  bank.changeDeposit(id, changes);
  // The bank's total changes with its deposits.
  if (changes.enabled !== undefined) loadAgain();
}
