import { Const, StorageUtils, config } from '@/foundation';
import { User } from '@/model/User';
import { Push } from '@/native';
import { Services } from '@/services';

const { fcmToken } = Const.storageKeys;

/** Tells the server how to reach this phone, unless it knows. Without notifications everything else goes on. */
export async function registerForPush() {
  try {
    await Push.askPermission();
    const token = await Push.getToken(config.PUSH_PUBLIC_KEY);
    const isKnown = token === (await StorageUtils.getItem(fcmToken));
    if (!token || (isKnown && User.getInstance().isNotificationTokenValid !== false)) return;
    await StorageUtils.setItem(fcmToken, token);
    await Services.notification.register({ notificationToken: token });
  } catch (error) {
    console.warn('This phone could not register for notifications:', error);
  }
}
