import type { Bank, Deposit } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Services } from '@/services';

/** Renames a deposit, or switches it on or off. Rejects if the server doesn't confirm it. */
export async function updateDeposit(
  bank: Bank,
  { id, enabled = true }: Deposit,
  changes: Pick<Deposit, 'nickname' | 'enabled'>,
) {
  try {
    await Services.deposit.update({ depositId: id, enabled, ...changes });
    bank.changeDeposit(id, changes);
  } finally {
    // The bank's total changes with its deposits, perhaps also without an answer.
    if (changes.enabled !== undefined) Banks.getInstance().addBanksNeedToUpdate(bank.id);
  }
}
