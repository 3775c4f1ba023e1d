import { Const, StorageUtils, StringUtils, i18n, showNotification } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { User } from '@/model/User';
import { Services } from '@/services';
import { ignoreOlderAnswers } from './synchronising/synchronisation';

/** Takes a bank off the person's list, and says how that went. */
export async function deleteBank(bank: Bank) {
  bank.startReload();
  try {
    await Services.bank.bankDelete({ bankId: bank.id });
  } catch {
    showNotification('error', i18n.exceptions.UnknownException);
    return;
  } finally {
    bank.stopLoading();
  }
  await bankWasDeleted(bank);
  showNotification('success', StringUtils.replacePlaceholders(i18n.bankDetailScreen.bankDeleteNotification, bank.name));
}

async function bankWasDeleted(bank: Bank) {
  const banks = Banks.getInstance();
  ignoreOlderAnswers(bank.id);
  // The stored total is without the banks in error.
  const counted = bank.hasError ? 0 : bank.balances.withdrawalBalance;
  // First what is stored: the home tab keeps its assets anew as soon as the bank is gone.
  await banks.removeBanksFromStorage(bank.id, counted);
  banks.removeBank(bank);
  if (bank.id !== Const.defineCustomer.QuvbankId) return;
  // Opening an account there begins again with the first step.
  User.getInstance().userBannerStatus = 'CREATE_CUSTOMER';
  await StorageUtils.setItem(Const.storageKeys.defineCustomerLevel, 'CREATE_CUSTOMER');
}
