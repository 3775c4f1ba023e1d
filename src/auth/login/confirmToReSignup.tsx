import { Const, StorageUtils, i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import { destroyStores } from '@/model/stores';
import { SecureStore } from '@/native';

/** Asks to bind this phone anew; what it kept of the old login goes first, and then `proceed` runs. */
export function confirmToReSignup(proceed: () => void) {
  showModal({
    title: i18n.authScreen.reSignup.title,
    innerView: () => <AlertView>{i18n.authScreen.reSignup.description}</AlertView>,
    buttons: [
      {
        text: i18n.general.confirm,
        async onPress(sheet) {
          // A login that came half way may have loaded what belongs to the person before.
          destroyStores();
          await StorageUtils.clear();
          await SecureStore.resetInternetCredentials(Const.auth.main).catch(console.warn);
          sheet.close();
          proceed();
        },
      },
    ],
  });
}
