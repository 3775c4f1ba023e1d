import { Const } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Load } from '@/model/Load';
import { saveLevel } from '@/model/openingLevel';
import { isRefusal } from '@/model/Sending';
import { Services } from '@/services';

/** The person's banks at the server. */
const list = new Load(async () => (await Services.user.allBanks()).userBankDtoList);
const isGone = ({ id }: Bank) => list.value!.every((bank) => bank.id !== id);

/** Banks whose deletion got no answer, and which still seemed to be there. */
const unsure = new Set<Bank>();

/** Deletes a bank from the person's list. Rejects if the server doesn't confirm it. */
export async function deleteBank(bank: Bank) {
  bank.startReload();
  try {
    await list.confirm(Services.bank.bankDelete({ bankId: bank.id }), () => isGone(bank));
  } catch (failure) {
    if (!isRefusal(failure)) {
      unsure.add(bank);
      // The next load that works will tell.
      Banks.getInstance().markStale();
    }
    throw failure;
  } finally {
    bank.stopLoading();
  }
  await takeOut(bank);
}

/** To be called when the banks have been loaded. One of these that hasn't answered may be gone by now. */
export async function finishDeleting() {
  for (const bank of unsure) {
    if (bank.hasError && (await list.refresh()) && isGone(bank)) await takeOut(bank);
  }
}

async function takeOut(bank: Bank) {
  unsure.delete(bank);
  const banks = Banks.getInstance();
  bank.ignoreOlderAnswers();
  // The stored total doesn't include banks in error.
  const counted = bank.hasError ? 0 : bank.balances.withdrawalBalance;
  // Before the bank itself goes: then the home tab stores its new assets.
  await banks.removeBanksFromStorage(bank.id, counted);
  banks.removeBank(bank);
  if (bank.id !== Const.defineCustomer.QuvbankId) return;
  // Opening an account there starts at its first step again.
  await saveLevel('CREATE_CUSTOMER');
}
