import { i18n, showModal } from '@/foundation';
import { AlertView } from '@/kit/overlays/AlertView';
import { destroyStores } from '@/model/stores';
import { forgetLogin } from './forgetLogin';

/**
 * Asks the person to sign up on this phone again. If they agree, the old login is deleted and `proceed` called. The usual
 * words are for a person who has moved to another phone.
 */
export function confirmToReSignup(
  proceed: () => void,
  {
    title,
    description,
    confirm = i18n.general.confirm,
  }: { title: string; description: string; confirm?: string } = i18n.authScreen.reSignup,
) {
  showModal({
    title,
    innerView: () => <AlertView>{description}</AlertView>,
    buttons: [
      {
        text: confirm,
        async onPress(sheet) {
          // While it closes, another press does nothing.
          sheet.close();
          // A login that failed half way may already have loaded the old person's data.
          destroyStores();
          await forgetLogin();
          proceed();
        },
      },
    ],
  });
}
