import { type Sheet, i18n, showModal, showNotification } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import { Services, textOfFailure } from '@/services';
import { endLocalSession } from './endLocalSession';

/** Nothing on the phone goes before the server has let the person go. */
async function exitUserFromAccount(sheet: Sheet) {
  sheet.toggleLoading(true);
  sheet.setCloseable(false);
  try {
    await Services.user.exitFromAccount();
  } catch (failure) {
    sheet.close();
    showNotification('error', textOfFailure(failure));
    return;
  }
  await endLocalSession();
}

/** Asks before the account is left: its banks go with it. */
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
