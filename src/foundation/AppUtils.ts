import { makeAutoObservable } from 'mobx';
import { Links } from '@/native';

export const AppUtils = makeAutoObservable({
  /** Whether a message (a toast) is on the screen. Only one shows at a time. */
  _isInAppNotification: false,

  setAppNotificationRun(running: boolean) {
    AppUtils._isInAppNotification = running;
  },

  /** Opens the app's page in the phone's settings. */
  openAppSettings: () => Links.openURL('app-settings:'),

  runInDev(action: () => void) {
    if (import.meta.env?.DEV) action();
  },
});
