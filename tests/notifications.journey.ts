import type { Page } from 'playwright-core';
import { expect, test, vi } from 'vitest';
import { bank } from './phone';
import { atHome, button, comeBack, home, loseAnswer, passcode } from './steps';

const zef = bank();

interface Worker {
  registration: ServiceWorkerRegistration;
  /** The texts that the worker has shown so far. */
  texts: string[];
}

/**
 * The app's service worker, which writes down what it shows. Asking for the notifications instead could delete a new one:
 * Chromium takes what it hasn't drawn yet for closed.
 */
async function watchedWorker(page: Page) {
  const worker = await vi.waitFor(() => {
    const [first] = page.context().serviceWorkers();
    if (!first) throw new Error('There is no service worker');
    return first;
  }, 10_000);
  await worker.evaluate(() => {
    const scope = globalThis as unknown as Worker;
    const { registration } = scope;
    const show = registration.showNotification.bind(registration);
    scope.texts = [];
    registration.showNotification = async (title, options) => {
      await show(title, options);
      scope.texts.push(options?.body ?? '');
    };
  });
  return {
    /** Waits for so many notifications since the start. */
    shown: (count: number) =>
      expect.poll(() => worker.evaluate(() => (globalThis as unknown as Worker).texts)).toHaveLength(count),
    /** The browser gives the phone another address for its messages, as it does from time to time. */
    async renew() {
      await page.evaluate(() => localStorage.removeItem('practice-phone-subscription'));
      await worker.evaluate(() => {
        const Renewal = Reflect.get(globalThis, 'ExtendableEvent') as typeof Event;
        dispatchEvent(Object.assign(new Renewal('pushsubscriptionchange'), { waitUntil() {} }));
      });
    },
    open: () =>
      worker.evaluate(async () => (await (globalThis as unknown as Worker).registration.getNotifications()).length),
    /** Taps the newest notification. What a test taps can't open or focus a window. */
    tap: () =>
      worker.evaluate(async () => {
        const notification = (await (globalThis as unknown as Worker).registration.getNotifications()).at(-1)!;
        const Tap = Reflect.get(globalThis, 'NotificationEvent') as new (type: string, options: object) => Event;
        const event = new Tap('notificationclick', { notification });
        await new Promise((resolve) => {
          Object.assign(event, { waitUntil: (work: Promise<unknown>) => work.finally(() => resolve(undefined)) });
          dispatchEvent(event);
        });
      }),
  };
}

/** Presses a button on the sandbox's page, in a tab in front of the app. */
async function send(page: Page, kind: number) {
  const sandbox = await page.context().newPage();
  await sandbox.goto('/sandbox');
  await sandbox.locator('#notifications button').nth(kind).click();
  await sandbox.getByText('به ۱ گوشی فرستاده شد').waitFor();
  return sandbox;
}

const receipt = (page: Page, number: string) => page.getByText(number).waitFor();
const billNumber = '۴۸۱۵۱۶۲۳۴۲۰۰';
const cashOutNumber = '۴۸۱۵۱۶۲۳۴۲۰۱';

test('a notification leads to its receipt once, whether the app is open, behind another tab or closed', async () => {
  const page = await zef.phone({ isNotified: true });
  const registered = page.waitForResponse('**/api/notification/register', { timeout: 60_000 });
  await atHome(zef, '0012345678', '09121150001', page);
  await registered;

  const phone = await watchedWorker(page);
  const registeredAgain = page.waitForResponse('**/api/notification/register');
  await phone.renew();
  await registeredAgain;

  // Whatever a page itself takes can be lost, for it may be closed at any moment.
  await page.route('**/sandbox/push/*', loseAnswer);
  await (await send(page, 0)).close();
  await phone.shown(1);
  await phone.tap();
  await receipt(page, billNumber);
  expect(await phone.open()).toBe(0);
  await button(page, 'بستن').click();
  await home(page);

  // The app is behind the sandbox's page.
  await send(page, 1);
  await phone.shown(2);
  await phone.tap();
  await receipt(page, cashOutNumber);

  // The app is closed, and the browser itself wakes the worker.
  const message = {
    notification: { title: 'قبض', body: 'پرداخت شد' },
    data: {
      action: 'AUTO_BILL_PAYMENT',
      params: JSON.stringify({
        amount: 1000,
        date: Date.now(),
        source: { transferSourceType: 'WALLET' },
        destination: { transferDestination: '77' },
        trackingNumber: 5151,
      }),
    },
  };
  const other = await page.context().newPage();
  await other.goto('/about.html');
  const session = await page.context().newCDPSession(other);
  const registration = new Promise<string>((resolve) =>
    session.on('ServiceWorker.workerRegistrationUpdated', ({ registrations }) =>
      resolve(registrations[0]!.registrationId),
    ),
  );
  await session.send('ServiceWorker.enable');
  const deliver = async (data: object) =>
    session.send('ServiceWorker.deliverPushMessage', {
      origin: zef.address,
      registrationId: await registration,
      data: JSON.stringify(data),
    });
  await page.goto('about:blank');
  await deliver(message);
  await phone.shown(3);
  await phone.tap();
  await page.goto('/');
  await passcode(page);
  await receipt(page, '۵۱۵۱');
  await comeBack(page);
  expect(await page.getByText('۵۱۵۱').count()).toBe(0);

  // The next user of the phone must not open them.
  await deliver(message);
  await phone.shown(4);
  await page.getByRole('tab', { name: 'پروفایل' }).click();
  await page.getByRole('button').filter({ hasText: 'خروج' }).last().click();
  await button(page, 'تایید').click();
  await expect.poll(() => phone.open()).toBe(0);
});
