/*
 * Opens a sheet to confirm leaving, and reports in a notification when that did not succeed. Each
 * opening makes its own Sending, which starts only on the confirm button.
 */
import { i18n, showModal, showNotification } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import { Sending, textOfOutcome } from '@/model/Sending';
import { sendFromSheet } from '@/payment/sendFromSheet';
import { leaveAccount } from './leaveAccount';

/** Asks before the account is left, because that deactivates its banks. */
export function showLeaveAccount() {
  const leaving = new Sending(leaveAccount);
  showModal({
    title: i18n.profileScreen.moreOptions.logout,
    innerView: () => <AlertView>{i18n.profileScreen.exitFormUserAccountConfirm}</AlertView>,
    buttons: [
      {
        text: i18n.general.confirm,
        onPress: (sheet) =>
          sendFromSheet(sheet, leaving.start(), (outcome) => {
            // Nothing is left to close here, because leaveAccount ends by closing the app. Any
            // other outcome closes the sheet before its message shows.
            if (outcome.state === 'sent') return;
            sheet.close();
            showNotification('error', textOfOutcome(outcome));
          }),
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}
