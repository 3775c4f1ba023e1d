import { Icons, Images, i18n, showModal } from '@/foundation';
import { NothingView } from '@/kit/lists/NothingView';
import { BankUtils } from '@/model/BankUtils';
import { addBank } from '@/shell';

/** Whether there is a bank that money can be sent from. If there is none, the person is told so, and can add one. */
export function requireBank() {
  if (BankUtils.getBankAvailable()) return true;
  const { addBankTitle } = i18n.pfm;
  const { sourceRequired, sourceRequiredHint } = i18n.transferScreen;
  showModal({
    title: addBankTitle,
    showHeader: false,
    innerView: () => <NothingView picture={Images.homeEmpty} title={sourceRequired} text={sourceRequiredHint} />,
    buttons: [{ text: addBankTitle, startIcon: Icons.add, onPress: (sheet) => sheet.close(() => addBank()) }],
  });
  return false;
}
