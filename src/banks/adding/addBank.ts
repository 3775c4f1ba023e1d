import { Const } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { User } from '@/model/User';
import { Screens, navigateTo } from '@/shell';
import { showBankListModal } from './BankListModal';
import { showConfirmationBankInfoEntry } from './ConfirmationBankInfoEntry';
import { openBankPage } from './openBankPage';

/** Leads through adding a bank: choosing one, unless it is known already, then going to its own page. */
export function addBank(bank?: Bank) {
  if (bank) void showConfirmationBankInfoEntry(bank, (confirmed) => void openBankPage(confirmed));
  else showBankListModal({ onItemPress: choose });
}

function choose(bank: Bank) {
  if (bank.id !== Const.defineCustomer.QuvbankId) {
    addBank(bank);
    return;
  }
  // The partner bank also opens accounts in the app.
  const state = User.getInstance().userBannerStatus || 'CREATE_CUSTOMER';
  navigateTo({ screen: Screens.defineCustomer.processInProgress, props: { state } });
}
