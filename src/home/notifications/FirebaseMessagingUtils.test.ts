/*
 * Runs the real registration against a made-up push manager and looks at what the server was told.
 * The second check finds the token already stored and sends nothing; deleting it makes the next
 * check subscribe afresh.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Services } from '@/services';
import { FirebaseMessagingUtils } from './FirebaseMessagingUtils';

afterEach(() => vi.unstubAllGlobals());

test('the server is told a token once, and the next one after it was deleted', async () => {
  let count = 0;
  let subscription: object | null = null;
  const unsubscribe = async () => (subscription = null);
  const pushManager = {
    getSubscription: async () => subscription,
    // The counter gives each subscription another endpoint, without which the new token would
    // equal the stored one and not be sent.
    subscribe: async () => (subscription = { endpoint: `token ${++count}`, unsubscribe }),
  };
  const registration = { pushManager };
  const serviceWorker = { ready: registration, getRegistration: async () => registration };
  vi.stubGlobal('navigator', { serviceWorker });
  const register = vi.spyOn(Services.notification, 'register').mockResolvedValue();

  await FirebaseMessagingUtils.checkNotificationFeatured();
  await FirebaseMessagingUtils.checkNotificationFeatured();
  await FirebaseMessagingUtils.deleteToken();
  await FirebaseMessagingUtils.checkNotificationFeatured();
  // The token is the subscription as JSON, which drops the `unsubscribe` function and leaves the
  // endpoint.
  expect(register.mock.calls.map(([{ notificationToken }]) => JSON.parse(notificationToken))).toEqual([
    { endpoint: 'token 1' },
    { endpoint: 'token 2' },
  ]);
});
