import { type Sheet, i18n, showModal, showNotification } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import { textOfFailure } from '@/services';
import { leaveAccount } from './leaveAccount';

async function exitUserFromAccount(sheet: Sheet) {
  sheet.toggleLoading(true);
  sheet.setCloseable(false);
  try {
    await leaveAccount();
  } catch (failure) {
    sheet.close();
    showNotification('error', textOfFailure(failure));
  }
}

/** Asks before the account is left, because that deactivates its banks. */
export function showLeaveAccount() {
  showModal({
    title: i18n.profileScreen.moreOptions.logout,
    innerView: () => <AlertView>{i18n.profileScreen.exitFormUserAccountConfirm}</AlertView>,
    buttons: [
      { text: i18n.general.confirm, onPress: (sheet) => void exitUserFromAccount(sheet) },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}
