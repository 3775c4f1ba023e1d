/*
 * Tests the service layer in a real browser page, without the app's screens except in the last
 * test. One person is signed up at the start, and the tests share that person's page; each opens
 * the address it needs, so none relies on where the one before has stopped. `tryLogin` runs code
 * inside the page while the test answers the prompt from outside. Faults are switched on at the
 * bank and, where later steps need normal answers, off again.
 */
import type { Page } from 'playwright-core';
import { beforeAll, expect, test } from 'vitest';
import { bank } from './phone';
import { atHome, button, home, passcode } from './steps';

const zef = bank();
const nationalId = '0012345678';
const mobile = '09121110011';
let page: Page;

// Signing up is done once for the whole file. The second argument gives it 60 seconds in place of
// the usual limit for hooks.
beforeAll(async () => {
  await zef.person([3, 11], nationalId, mobile);
  page = await atHome(zef, nationalId, mobile);
}, 60_000);

/** Logs in with the service layer alone. Gives the token, or the code and status of the failure. */
async function tryLogin() {
  // Not awaited here: the login waits for the prompt, which `passcode` answers below. Awaiting it
  // at once would block both.
  const outcome = page.evaluate(async () => {
    const login = await services.getInternetCredentialsUtil();
    if (!login) return 'not released';
    // The token is stored for the requests that follow and is also the result. A failure becomes
    // text, such as "UnknownException 200", or "ERR_NETWORK undefined" if there was no answer and
    // so no status.
    return services.signedLogin(login).then(
      ({ token }) => (services.Session.token = token),
      ({ errorCode, status }: { errorCode: string; status?: number }) => `${errorCode} ${status}`,
    );
  });
  await passcode(page);
  return outcome;
}

/** Opens the test page with the service layer on the phone of somebody who has signed up, and logs in. */
async function logIn() {
  await page.goto('/tests/pages/services.html');
  return tryLogin();
}

test('the login and its answer are encrypted', async () => {
  // Starts listening before the login, or the answer could be missed.
  const answered = page.waitForResponse('**/api/user/login');
  const token = await logIn();
  const response = await answered;
  expect(response.request().postData()).toMatch(/^[\w+/=]{100,}$/);
  const body = await response.text();
  // The answer is one quoted string of at least 100 Base64 characters, so no field can be read
  // from it.
  expect(body).toMatch(/^"[\w+/=]{100,}"$/);
  expect(body).not.toContain(token);
});

test('parts of streamed answers arrive one by one, each at the request that they belong to', async () => {
  await logIn();
  await zef.switch({ slowBank: 3 });
  await page.evaluate(() => {
    // Kept on the global object, because the functions run later in the page cannot see this one's
    // variables.
    const heard: string[] = [];
    Object.assign(globalThis, { heard });
    const { deposit, user } = services.Services;
    for (const [name, stream] of [
      ['deposits', deposit.added()],
      ['balance', user.totalBalanceSummary()],
    ] as const) {
      stream.subscribe({
        // Notes the bank's number, as in "deposits 11", or "total" for a part that names no bank.
        next: (part) => heard.push(`${name} ${JSON.stringify(part).match(/"bankId":(\d+)/)?.[1] ?? 'total'}`),
        error: () => heard.push(`${name} failed`),
        complete: () => heard.push(`${name} end`),
      });
    }
  });
  const heard = (count: number) =>
    page
      .waitForFunction((wanted) => {
        const { heard: all } = globalThis as unknown as { heard: string[] };
        // False keeps the wait going. The list is sorted because the two streams may mix in any
        // order.
        return all.length >= wanted && all.toSorted();
      }, count)
      .then((handle) => handle.jsonValue());
  expect(await heard(2)).toEqual(['balance 11', 'deposits 11']);
  await zef.switch({ slowBank: null });
  // Two streams with four entries each make eight: both banks, the total and the end.
  expect(await heard(8)).toEqual(
    ['balance', 'deposits'].flatMap((name) => ['11', '3', 'end', 'total'].map((part) => `${name} ${part}`)),
  );
});

test('three requests with an expired login: one prompt, one login, three answers', async () => {
  await logIn();
  await zef.switch({ expireLogins: true });
  const logins: string[] = [];
  page.on('request', (request) => request.url().endsWith('/api/user/login') && logins.push(request.url()));
  // Left pending on purpose: the three requests start together and can finish only after the
  // prompt below is answered.
  const answers = page.evaluate(async () => {
    const { bank, user, deposit } = services.Services;
    const [banks, devices, deposits] = await Promise.all([bank.all(), user.devices(), deposit.all()]);
    return [banks.banks?.length, devices.devices.length, deposits.bankDepositDtoList?.length];
  });
  await page.getByRole('heading', { name: 'برای ادامه مجددا وارد شوید' }).waitFor();
  expect(await page.getByRole('dialog').count()).toBe(1);
  await passcode(page);
  expect(await answers).toEqual([expect.any(Number), expect.any(Number), 2]);
  expect(logins.length).toBe(1);
  expect(await page.getByRole('dialog').count()).toBe(0);
});

test('each kind of failed request rejects', async () => {
  await logIn();
  for (const [fault, told] of [
    ['away', 'UnknownException -1'],
    ['html', /^UnknownException \d+$/],
    ['alteredCipher', 'UnknownException 200'],
  ] as const) {
    await zef.switch({ [fault]: true });
    expect(await tryLogin(), fault).toMatch(told);
    await zef.switch({ [fault]: false });
  }

  await zef.switch({ cutStreams: true });
  // Resolves in both cases, so a cut stream that passes for a complete one gives "end" and fails
  // the test instead of hanging.
  const cut = await page.evaluate(
    () =>
      new Promise((resolve) =>
        services.Services.deposit
          .added()
          .subscribe({ error: (failure) => resolve(failure.errorCode), complete: () => resolve('end') }),
      ),
  );
  expect(cut).toBe('UnknownException');
  await zef.switch({ cutStreams: false });

  await page.context().setOffline(true);
  expect(await tryLogin()).toBe('ERR_NETWORK undefined');
  await page.context().setOffline(false);
  // A token has no blank.
  expect(await tryLogin()).not.toContain(' ');
});

test('a person who refuses the prompt can log in again from the sheet, and goes on where they were', async () => {
  await page.goto('/');
  await passcode(page);
  await home(page);
  await button(page, 'انتقال وجه').click();
  // The screen has to be ready before logins expire, so that the next press is what meets the
  // expired login.
  await button(page, 'انتخاب مقصد').waitFor();
  await zef.switch({ expireLogins: true });
  await button(page, 'انتخاب مقصد').click();
  await page.getByRole('heading', { name: 'برای ادامه مجددا وارد شوید' }).waitFor();
  await page.getByRole('dialog').getByRole('button', { name: 'انصراف' }).last().click();
  await page.getByText('به منظور حفظ امنیت، لطفا دوباره وارد شوید').waitFor();
  // A tap closes the message, which lies above the sheet.
  await page.getByText(/ورود موفقیت.آمیز نبود/).click();
  // Escape must not get rid of the sheet: its login button is needed right after.
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'ورود با رمز Zef' }).click();
  await passcode(page);
  await page.getByText('به منظور حفظ امنیت، لطفا دوباره وارد شوید').waitFor({ state: 'detached' });
  // The list of destinations opens by itself, without a second press on the button that was
  // interrupted.
  await button(page, 'مقصد جدید').waitFor();
});
