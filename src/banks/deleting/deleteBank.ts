import { Const } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { saveLevel } from '@/model/openingLevel';
import { isRefusal } from '@/model/Sending';
import { Services } from '@/services';

/** Whether the server no longer lists the bank. Its answer to the deletion can have been lost. */
async function isGone({ id }: Bank) {
  const answer = await Services.user.allBanks().catch(() => undefined);
  return answer !== undefined && !answer.userBankDtoList.some((bank) => bank.id === id);
}

/** Banks whose deletion got no answer, and which still seemed to be there. */
const unsure = new Set<Bank>();

/** Deletes a bank from the person's list. Rejects if the server doesn't confirm it. */
export async function deleteBank(bank: Bank) {
  bank.startReload();
  try {
    await Services.bank.bankDelete({ bankId: bank.id }).catch(async (failure: unknown) => {
      // A server can refuse a second try because the first one has worked.
      if (isRefusal(failure) && !unsure.has(bank)) throw failure;
      if (await isGone(bank)) return;
      unsure.add(bank);
      // The next load that works will tell.
      Banks.getInstance().markStale();
      throw failure;
    });
  } finally {
    bank.stopLoading();
  }
  await takeOut(bank);
}

/** To be called when the banks have been loaded. One of these that hasn't answered may be gone by now. */
export async function finishDeleting() {
  for (const bank of unsure) {
    if (bank.hasError && (await isGone(bank))) await takeOut(bank);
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
