/*
 * Runs LocalNotificationUtils against a small imitation of the browser's service worker
 * registration. The list `shown` stands for what the person sees, and the assertions read only
 * that list.
 */
import { expect, test, vi } from 'vitest';
import { LocalNotificationUtils } from './LocalNotificationUtils';

test('a notification of the app replaces the one with its id, and can be taken back', async () => {
  // As browsers do.
  let shown: { tag: string; title: string; body: string; data: unknown; close: () => void }[] = [];
  const registration = {
    async showNotification(title: string, options: { tag: string; body: string; data: unknown }) {
      // `close` reads `made` only when it is called, after the next line has set it, so the two
      // can refer to each other.
      const close = () => (shown = shown.filter((each) => each !== made));
      const made = { ...options, title, close };
      // The older one with the same tag goes first and the new one is appended: posting 1, 1 and 2
      // leaves two entries.
      shown = [...shown.filter(({ tag }) => tag !== made.tag), made];
    },
    getNotifications: async ({ tag }: { tag?: string }) => shown.filter((each) => !tag || each.tag === tag),
  };
  vi.stubGlobal('navigator', { serviceWorker: { getRegistration: async () => registration } });
  const data = { action: 'AUTO_BILL_PAYMENT', params: '{}' };
  await LocalNotificationUtils.showNotification(1, 'قبض', 'سررسید فردا');
  await LocalNotificationUtils.showNotification(1, 'قبض', 'پرداخت شد', data);
  await LocalNotificationUtils.showNotification(2, 'اعتبار', 'واریز شد');
  expect(shown).toMatchObject([{ body: 'پرداخت شد', data }, { body: 'واریز شد' }]);

  await LocalNotificationUtils.removeDeliveredNotificationByID(1);
  expect(shown.map(({ body }) => body)).toEqual(['واریز شد']);
  await LocalNotificationUtils.cancelAllLocalNotifications();
  expect(shown).toEqual([]);
  vi.unstubAllGlobals();
});
