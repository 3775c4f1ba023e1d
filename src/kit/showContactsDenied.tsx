import { AppUtils, i18n, showModal } from '@/foundation';
import { AlertView } from './overlays/AlertView';

/** Says where to let the app see the phone's contacts. */
export const showContactsDenied = () =>
  showModal({
    innerView: () => <AlertView>{i18n.sorvanik.contactsPermissionDenied}</AlertView>,
    buttons: [
      { text: i18n.general.setting, onPress: AppUtils.openAppSettings },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
