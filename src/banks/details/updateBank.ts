import type { Bank } from '@/model/Bank';
import { _getAddedBanks, _getAllDeposits } from '../synchronising/BankDeepLinkSync';

/** Loads a bank's deposits and cards again. Rejects with the reason if they don't come. */
export async function updateBank(bank: Bank) {
  const failures: unknown[] = [];
  const listener = { error: (failure: unknown) => void failures.push(failure) };
  await _getAddedBanks([bank.id], listener);
  // Perhaps the server hasn't been told yet which deposits the person has there. A bank deleted meanwhile stays away.
  if (!failures.length && bank.added && !bank.hasError && !bank.deposits.length)
    await _getAllDeposits(bank.id, listener);
  if (failures.length) throw failures[0];
  if (bank.hasError) throw { errorCode: bank.errorCode };
}
