import { Locale, Push } from '@/native';

export interface LocalNotificationOptions {
  /** Addresses of pictures. The small one, in one colour, stands in the phone's status bar. */
  largeIcon?: string;
  smallIcon?: string;
  /** In milliseconds. */
  vibration?: number;
}

/** Notifications that the app posts itself. A tap on one does what its data says, as with those from the server. */
export const LocalNotificationUtils = {
  /** A newer notification takes the place of an older one with the same id. */
  showNotification(
    id: number,
    title: string,
    message: string,
    data: { action?: string; params?: string } = {},
    { largeIcon = '/icon-192.png', smallIcon, vibration = 300 }: LocalNotificationOptions = {},
  ) {
    const look = { icon: largeIcon, badge: smallIcon, lang: Locale.language, dir: Locale.direction };
    return Push.show(title, { ...look, tag: String(id), renotify: true, body: message, data, vibrate: [vibration] });
  },

  cancelAllLocalNotifications: () => Push.dismiss(),

  removeDeliveredNotificationByID: (id: number) => Push.dismiss(String(id)),
};
