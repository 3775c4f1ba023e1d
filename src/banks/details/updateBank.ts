import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { _getAllDeposits } from '../synchronising/BankDeepLinkSync';
import { getAddedBanks } from '../synchronising/getAddedBanks';

/**
 * Loads a bank's deposits and cards again. Rejects with the reason if they don't come. Nothing shows an unseen update, and
 * no message tells that it has failed.
 */
export async function updateBank(bank: Bank, { isUnseen = false } = {}) {
  await new Promise<void>((resolve, reject) =>
    getAddedBanks({ bankIds: [bank.id], isForceRefresh: true, isUnseen, needUpdate: resolve, failed: reject }),
  );
  // Perhaps the server hasn't been told yet which deposits the person has there. A bank deleted meanwhile stays away.
  if (bank.added && !bank.hasError && !bank.deposits.length) {
    const failures: unknown[] = [];
    await _getAllDeposits(bank.id, { error: (failure) => void failures.push(failure) });
    if (failures.length) throw failures[0];
  }
  if (bank.hasError) throw { errorCode: bank.errorCode };
  Banks.getInstance().removeBanksNeedToUpdate(bank.id);
}
