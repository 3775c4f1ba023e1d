import { Links } from '@/native';

export const AppUtils = {
  /** Opens the app's page in the phone's settings. */
  openAppSettings: () => Links.openURL('app-settings:'),

  runInDev(action: () => void) {
    if (import.meta.env?.DEV) action();
  },
};
