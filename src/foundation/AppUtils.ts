import { Links } from '@/native';

export const AppUtils = {
  /** Whether a message is shown at the top of the screen. Only the message itself changes this. */
  _isInAppNotification: false,

  setAppNotificationRun(isShown: boolean) {
    AppUtils._isInAppNotification = isShown;
  },

  /** Opens the app's page in the phone's settings. */
  openAppSettings: () => Links.openURL('app-settings:'),

  runInDev(action: () => void) {
    if (import.meta.env?.DEV) action();
  },
};
