import { Icons, i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import { BankUtils } from '@/model/BankUtils';
import { addBank } from './addBank';

/** Whether there is a bank that money can be sent from. If there is none, the person is told so, and can add one. */
export function requireBank() {
  const { sourceRequired } = i18n.transferScreen;
  const { addBankTitle } = i18n.pfm;
  const isThere = BankUtils.getBankAvailable();
  if (!isThere) {
    showModal({
      title: addBankTitle,
      innerView: () => <AlertView>{sourceRequired}</AlertView>,
      buttons: [{ text: addBankTitle, endIcon: Icons.add, onPress: (sheet) => sheet.close(() => addBank()) }],
    });
  }
  return isThere;
}
