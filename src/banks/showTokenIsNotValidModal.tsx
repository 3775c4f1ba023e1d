import { TestIds, i18n, showModal } from '@/foundation';
import { BankInError } from '@/kit/BankInError';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { openBankPage } from './adding/openBankPage';
import { showDeleteBankModal } from './deleting/showDeleteBankModal';

/** The sheet for a bank in error offers a new authorisation if the old one was revoked, else an update, and deletion. */
export function showTokenIsNotValidModal(bank: Bank) {
  const { activation, refreshAll } = i18n.homeScreen;
  const isRevoked = !bank.refreshTokenIsValid;
  showModal({
    title: bank.name,
    showHeader: false,
    innerView: () => <BankInError bank={bank} />,
    buttons: [
      {
        text: isRevoked ? activation : refreshAll,
        testID: TestIds.bankScreen.revokeModal.buttons.activate.id,
        onPress(sheet) {
          if (isRevoked) void openBankPage(bank);
          else updateAll();
          sheet.close();
        },
      },
      {
        text: i18n.bankDetailScreen.deleteBank,
        type: 'delete',
        onPress(sheet) {
          sheet.close();
          showDeleteBankModal(bank);
        },
      },
    ],
  });
}

function updateAll() {
  Banks.getBanks({ added: true }).forEach((bank) => bank.startWaiting());
  Banks.getInstance().markStale();
}
