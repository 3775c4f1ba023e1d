import { makeAutoObservable } from 'mobx';
import { Links } from '@/native';

export const AppUtils = makeAutoObservable({
  /** True while a toast is on screen: only one shows at a time. */
  _isInAppNotification: false,

  setAppNotificationRun(running: boolean) {
    AppUtils._isInAppNotification = running;
  },

  /** The app's own page in the phone's settings. */
  openAppSettings: () => Links.openURL('app-settings:'),

  runInDev(action: () => void) {
    if (import.meta.env?.DEV) action();
  },
});
