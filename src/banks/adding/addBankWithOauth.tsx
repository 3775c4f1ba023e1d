import { StringUtils, i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import type { Bank } from '@/model/Bank';
import { openBankPage } from './openBankPage';

/** For a tap on a bank that is still being added: asks whether to open its page again. */
export function addBankWithOauth(bank: Bank) {
  const { bankActivate, bankActivationConfirm, bankPageOpens, activation } = i18n.homeScreen;
  const pageOpens = StringUtils.replacePlaceholders(bankPageOpens, bank.name);
  showModal({
    title: bankActivate,
    innerView: () => <AlertView>{`${bankActivationConfirm}\n${pageOpens}`}</AlertView>,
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
