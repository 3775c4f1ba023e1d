/*
 * Checks the phone's own prompt for codes from text messages: pressed one way it hands the code to
 * the page, the other way it refuses.
 */
import { expect, test } from 'vitest';
import { bank } from './phone';

const zef = bank();

test('the phone offers the code of a new text message to the app, as its owner allows', async () => {
  const page = await zef.phone();
  await page.goto('/');
  const waitForCode = () =>
    page.evaluate(async () => {
      const request = { otp: { transport: ['sms'] } } as CredentialRequestOptions;
      return ((await navigator.credentials.get(request)) as unknown as { code: string }).code;
    });

  // Asks before the person is made, so that the code counts as new.
  const first = waitForCode();
  const person = await zef.person([], '1111111111', '09120000001');
  await page.getByRole('button', { name: 'وارد کن' }).click();
  expect(await first).toBe(await person.code());

  const second = waitForCode();
  // Attached before the refusal, so that the rejection doesn't go unhandled.
  const refused = expect(second).rejects.toThrow('NotAllowedError');
  await zef.person([], '2222222222', '09120000002');
  await page.getByRole('button', { name: 'نه' }).click();
  await refused;
});
