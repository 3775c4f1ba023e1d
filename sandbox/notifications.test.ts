// @vitest-environment node
import { expect, test } from 'vitest';
import { practiceBank } from './testing/practiceBank';

const bank = practiceBank();

test('a phone that has registered is known at its next login, and gets each message once', async () => {
  const phone = bank.phone();
  const notify = async () => (await phone.ask('POST /sandbox/notify', { body: { action: 'AUTO_BILL_PAYMENT' } })).data;
  expect((await phone.signUp()).data).toMatchObject({ isNotificationTokenValid: false });
  // The phone has no token yet, so `tokenOf` finds none and nobody is counted.
  expect(await notify()).toEqual({ phones: 0 });

  // The token is JSON, so a quote follows the address. `takePushMessages` looks for the address
  // together with that quote, and so "mine" can't match a longer name.
  const notificationToken = JSON.stringify({ endpoint: `${phone.address}/sandbox/push/mine` });
  await phone.ask('POST /api/notification/register', { body: { notificationToken } });
  expect((await phone.logIn()).data).toMatchObject({ isNotificationTokenValid: true });
  expect(await notify()).toEqual({ phones: 1 });

  const take = async (id: string) => (await phone.ask<object[]>(`POST /sandbox/push/${id}`)).data;
  // Asking at another address must neither return the message nor remove it.
  expect(await take('another')).toEqual([]);
  expect(await take('mine')).toMatchObject([{ data: { action: 'AUTO_BILL_PAYMENT' } }]);
  expect(await take('mine')).toEqual([]);
});
