import { i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import type { Bank } from '@/model/Bank';
import { openBankPage } from './openBankPage';

/** Asks before a bank's page opens once more, for a bank that is on its way in. */
export function addBankWithOauth(bank: Bank) {
  const { bankActivate, bankActivationConfirm, activation } = i18n.homeScreen;
  showModal({
    title: bankActivate,
    innerView: () => <AlertView>{bankActivationConfirm}</AlertView>,
    buttons: [
      {
        text: activation,
        onPress(sheet) {
          void openBankPage(bank);
          sheet.close();
        },
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}
