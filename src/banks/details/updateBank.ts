import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { _getAllDeposits } from '../synchronising/BankDeepLinkSync';
import { getAddedBanks } from '../synchronising/getAddedBanks';

const load = (bankId: number) =>
  new Promise<void>((resolve, reject) =>
    getAddedBanks({ bankIds: [bankId], isForceRefresh: true, needUpdate: resolve, failed: reject }),
  );

/** Loads a bank's deposits and cards again. Rejects with the reason if they don't come. */
export async function updateBank(bank: Bank) {
  await load(bank.id);
  // Perhaps the server hasn't been told yet which deposits the person has there. A bank deleted meanwhile stays away.
  if (bank.added && !bank.hasError && !bank.deposits.length) {
    const failures: unknown[] = [];
    await _getAllDeposits(bank.id, { error: (failure) => void failures.push(failure) });
    if (failures.length) throw failures[0];
  }
  if (bank.hasError) throw { errorCode: bank.errorCode };
  Banks.getInstance().removeBanksNeedToUpdate(bank.id);
}
