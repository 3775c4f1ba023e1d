import { Const, StorageUtils, i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import { destroyStores } from '@/model/stores';
import { SecureStore } from '@/native';

/** Asks the person to sign up on this phone again. If they agree, the old login is deleted and `proceed` called. */
export function confirmToReSignup(proceed: () => void) {
  showModal({
    title: i18n.authScreen.reSignup.title,
    innerView: () => <AlertView>{i18n.authScreen.reSignup.description}</AlertView>,
    buttons: [
      {
        text: i18n.general.confirm,
        async onPress(sheet) {
          // A login that failed half way may already have loaded the old person's data.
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
