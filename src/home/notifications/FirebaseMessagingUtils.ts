import { Const, StorageUtils, config } from '@/foundation';
import { User } from '@/model/User';
import { Push, type Subscription, warn } from '@/native';
import { Services } from '@/services';

const { fcmToken } = Const.storageKeys;

let listeners: Subscription[] = [];

/** How the server reaches this phone: the permission to show its messages, and the token that it sends them to. */
export const FirebaseMessagingUtils = {
  /** `onMessage` is called when a notification comes while the app is open, `onOpened` when one is tapped. */
  register(onMessage: () => void, onOpened: () => void) {
    // At once: the permission may have to wait for the person's next tap.
    FirebaseMessagingUtils.createNotificationListeners(onMessage, onOpened);
    return FirebaseMessagingUtils.checkNotificationFeatured();
  },

  createNotificationListeners(onMessage: () => void, onOpened: () => void) {
    FirebaseMessagingUtils.unRegister();
    listeners = [Push.onShown(onMessage), Push.onTapped(onOpened), FirebaseMessagingUtils.onTokenRefresh()];
  },

  /** Until the server has the new token, its messages don't reach this phone. */
  onTokenRefresh: () => Push.onRenewed(() => void FirebaseMessagingUtils.checkNotificationFeatured()),

  unRegister() {
    for (const listener of listeners) listener.remove();
    listeners = [];
  },

  /** Tells the server how to reach this phone, unless it knows. Without notifications everything else goes on. */
  async checkNotificationFeatured() {
    try {
      await FirebaseMessagingUtils.checkPermission();
      const token = await FirebaseMessagingUtils.getToken();
      const isKnown = token === (await StorageUtils.getItem(fcmToken));
      if (!token || (isKnown && User.getInstance().isNotificationTokenValid !== false)) return;
      await FirebaseMessagingUtils.registerToken(token);
    } catch (error) {
      warn('This phone could not register for notifications:', error);
    }
  },

  /** Asks for it if nobody has answered yet. */
  checkPermission: () => Push.askPermission(),

  getToken: () => Push.getToken(config.PUSH_PUBLIC_KEY),

  /** From now on the server's messages don't reach this phone, until it registers again. */
  async deleteToken() {
    try {
      await Push.deleteToken();
    } catch (error) {
      warn('The token for notifications could not be deleted:', error);
    }
  },

  async registerToken(token: string) {
    await StorageUtils.setItem(fcmToken, token);
    await FirebaseMessagingUtils.sendToken(token);
  },

  sendToken: (notificationToken: string) => Services.notification.register({ notificationToken }),
};
