import type { Subscription } from './Subscription';
import { warn } from './warn';

/** Where the service worker keeps the notification that was tapped last. `sw.ts` uses the same names. */
const tapped = { cache: 'tapped-notification', path: '/tapped' };

const registered = async () => navigator.serviceWorker?.getRegistration();

const nextTap = () => new Promise((resolve) => addEventListener('click', resolve, { once: true, capture: true }));

/** What the service worker tells the open pages of the app. */
function onMessage(wanted: 'shown' | 'tapped' | 'renewed', listener: () => void): Subscription {
  const { serviceWorker } = navigator;
  const hear = ({ data }: MessageEvent) => data === wanted && listener();
  serviceWorker?.addEventListener('message', hear);
  return { remove: () => serviceWorker?.removeEventListener('message', hear) };
}

/** Messages from the server that also reach the phone while the app is closed. The service worker shows them. */
export const Push = {
  /** Asks whether notifications may be shown. Some browsers ask only in answer to a tap, so this waits for one. */
  async askPermission() {
    if (globalThis.Notification?.permission !== 'default') return;
    if (!navigator.userActivation?.isActive) await nextTap();
    await Notification.requestPermission();
  },

  /** What the server needs to reach this phone; null if it can't be reached. `serverKey` is the server's public key. */
  async getToken(serverKey: string) {
    try {
      const { pushManager } = await navigator.serviceWorker.ready;
      const options = { userVisibleOnly: true, ...(serverKey && { applicationServerKey: serverKey }) };
      return JSON.stringify((await pushManager.getSubscription()) ?? (await pushManager.subscribe(options)));
    } catch {
      return null;
    }
  },

  /** From now on the server can't reach this phone. The next `getToken` gives a new token. */
  async deleteToken() {
    const subscription = await (await registered())?.pushManager.getSubscription();
    await subscription?.unsubscribe();
  },

  /** Called when a notification comes while the app is open. */
  onShown: (listener: () => void) => onMessage('shown', listener),

  /** Called when a notification is tapped while the app is open. */
  onTapped: (listener: () => void) => onMessage('tapped', listener),

  /** Called when the browser has replaced the token while the app is open. */
  onRenewed: (listener: () => void) => onMessage('renewed', listener),

  /** Gives the data of the notification that was tapped last, once. */
  async takeTapped(): Promise<unknown> {
    const cache = await globalThis.caches?.open(tapped.cache);
    const kept = await cache?.match(tapped.path);
    // Only one of several open pages can delete it.
    return kept && (await cache.delete(tapped.path)) ? kept.json() : undefined;
  },

  /** Shows a notification of the app itself. */
  async show(title: string, options: NotificationOptions & { renotify?: boolean; vibrate?: number[] }) {
    await (await registered())?.showNotification(title, options);
  },

  /** Takes back the notifications with this tag, or all. */
  async dismiss(tag?: string) {
    const shown = await (await registered())?.getNotifications(tag ? { tag } : {});
    shown?.forEach((notification) => notification.close());
  },

  /** Takes back all notifications, tapped or not, and lets no more come. */
  async forget() {
    try {
      if (!(await registered())) return;
      // Without a network, this must not keep the person from leaving.
      void Push.deleteToken().catch(warn);
      await Push.dismiss();
      await caches.delete(tapped.cache);
    } catch (error) {
      warn('The notifications could not be deleted:', error);
    }
  },
};
