/*
 * Plays through what a person can do on the profile tab: change the number, choose a theme, remove
 * devices and leave the account. The tests share one bank, so they use national ids and numbers of
 * their own to keep out of each other's way. Several lose, delay or replace a server answer, then
 * check both what the screen says and what has really changed. Routes for that are set just before
 * the step they disturb, mostly for a single request, so that the next attempt goes through.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { button, comeBack, loggedIn, passcode, signUp, swipe, loseAnswer, holdBack } from './steps';

const zef = bank();
const row = (page: Page, name: string) => page.getByRole('button').filter({ hasText: name });

async function atProfile(nationalId: string, mobile: string) {
  const page = await loggedIn(zef, nationalId, mobile);
  await page.getByRole('tab', { name: 'پروفایل' }).click();
  return page;
}

/** The names of all entries in the phone's secure store. */
const kept = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<IDBValidKey[]>((resolve) => {
        // The handler can be set after `open` has returned, because the event comes in a later
        // task. The database must exist already, so this is called only after a login.
        indexedDB.open('zef-secure').onsuccess = ({ target }) => {
          const { result } = target as IDBOpenDBRequest;
          result.transaction('values').objectStore('values').getAllKeys().onsuccess = (event) => {
            result.close();
            resolve((event.target as IDBRequest<IDBValidKey[]>).result);
          };
        };
      }),
  );

test('the account moves to another number after a prompt, and a closed prompt or a wrong code changes nothing', async () => {
  const page = await atProfile('0012346001', '09125550001');
  await button(page, 'ویرایش شماره').click();
  const sheet = page.getByRole('dialog');
  await button(page, 'ادامه').click();
  await page.getByText('این شماره فعلی شماست').waitFor();
  await sheet.getByLabel('شماره موبایل').fill('09125550099');
  await button(page, 'ادامه').click();
  const first = page.getByLabel('کد پیامکی 1');
  await first.waitFor();
  const code = await zef.code('09125550099');

  // If the prompt is closed, the code isn't sent, and can be used afterwards.
  await first.click();
  await page.keyboard.type(code);
  await page.getByRole('dialog', { name: 'تغییر شماره موبایل' }).getByRole('button', { name: 'انصراف' }).click();
  // The emptied box is the sign that the attempt is over. Typing before that could mix the old
  // digits with the new ones.
  await expect.poll(() => first.inputValue()).toBe('');

  await first.click();
  // The wrong code has to differ from the real one, which might happen to be 1111; in that case
  // 2222 is typed.
  await page.keyboard.type(code === '1111' ? '2222' : '1111');
  await passcode(page);
  await expect.poll(() => first.inputValue()).toBe('');

  // Without an answer, the code can be typed again.
  await zef.switch({ away: true });
  await first.click();
  await page.keyboard.type(code);
  await passcode(page);
  await page.getByText('پاسخی نرسید، ولی شاید شماره تغییر کرده باشد').waitFor();
  await zef.switch({ away: false });
  await first.click();
  await page.keyboard.type(code);
  await passcode(page);
  await sheet.first().waitFor({ state: 'hidden' });
  await page.getByText('۰۹۱۲۵۵۵۰۰۹۹').waitFor();
});

test('a code for a new number is good after the app was closed, and is not called wrong after a lost answer', async () => {
  const page = await atProfile('0012346007', '09125550007');
  const sheet = page.getByRole('dialog');
  const askForCode = async () => {
    await button(page, 'ویرایش شماره').click();
    await sheet.getByLabel('شماره موبایل').fill('09125550097');
    await button(page, 'ادامه').click();
    await page.getByLabel('کد پیامکی 1').waitFor();
  };
  // Only the answer is lost. The request does reach the bank, since `zef.code` finds a code for
  // the new number afterwards.
  await page.route('**/api/user/change-mobile-ticket', loseAnswer, { times: 1 });
  await askForCode();
  await page.getByText('پاسخی نرسید. اگر کد پیامک شد').waitFor();
  const code = await zef.code('09125550097');
  await comeBack(page);
  await page.getByRole('tab', { name: 'پروفایل' }).click();
  await askForCode();

  await page.route('**/api/user/change-mobile', loseAnswer, { times: 1 });
  const typeCode = async () => {
    await page.keyboard.type(code);
    await passcode(page);
    await page.getByText('شاید شماره تغییر کرده باشد').waitFor();
  };
  await typeCode();
  await page.keyboard.press('Escape');
  await sheet.waitFor({ state: 'detached' });
  // The sheet opens again where it was left, with the cursor in the first box.
  await button(page, 'ویرایش شماره').click();
  // The route was used up by the first attempt, so this time the bank's answer arrives. The screen
  // must still say that the number may have changed, and not that the code is wrong.
  await typeCode();
});

test('a chosen theme changes all open screens at once, and is kept', async () => {
  const page = await atProfile('0012346002', '09125550002');
  // The colour in the page's head stands for the theme, and can be read in the same way on
  // whichever screen is open.
  const ground = () => page.evaluate(() => document.querySelector('meta[name="theme-color"]')!.getAttribute('content'));
  const light = await ground();
  await row(page, 'حالت نمایش').click();
  const follows = page.getByRole('switch', { name: 'مطابق تنظیمات گوشی' });
  expect(await follows.getAttribute('aria-checked')).toBe('true');
  await page.emulateMedia({ colorScheme: 'dark' });
  await expect.poll(ground).not.toBe(light);
  await page.emulateMedia({ colorScheme: 'light' });
  await expect.poll(ground).toBe(light);

  await follows.click();
  await page.getByRole('radio', { name: 'تاریک' }).click();
  await expect.poll(ground).not.toBe(light);
  const dark = await ground();
  await page.goBack();
  await page.getByRole('tab', { name: 'خانه' }).click();
  // Checked without polling, because the home screen must already have the dark theme when it is
  // shown again.
  expect(await ground()).toBe(dark);
  await comeBack(page);
  await expect.poll(ground).toBe(dark);
});

test('a device that is removed is refused, and removing this one closes the app', async () => {
  const old = await loggedIn(zef, '0012346003', '09125550003');
  const page = await atProfile('0012346003', '09125550003');
  await row(page, 'دستگاه‌های فعال').click();
  const cards = page.getByTestId(/activeDeviceCard/);
  await expect.poll(() => cards.count()).toBe(2);
  // This request is dropped before it reaches the bank, so the device stays in the list and can be
  // removed in the next step.
  await page.route('**/api/user/devices/*', (route) => route.abort(), { times: 1 });
  await cards.last().getByRole('button').click();
  await button(page, 'حذف').click();
  await page.getByText('پاسخی نرسید').waitFor();
  await page.getByRole('dialog').waitFor({ state: 'detached' });

  // `removal` keeps the request waiting until `release`, which gives the test time to close the
  // sheet and press the same device again.
  const removal = holdBack(loseAnswer);
  await page.route('**/api/user/devices/*', removal.hold, { times: 1 });
  await cards.last().getByRole('button').click();
  await button(page, 'حذف').click();
  // Meanwhile the device is still in the list, but can't be removed once more.
  const sheet = page.getByRole('dialog');
  await page.goBack();
  await sheet.waitFor({ state: 'detached' });
  await cards.last().getByRole('button').click();
  expect(await sheet.count()).toBe(0);
  removal.release();
  // The answer is lost, but the list tells that the device is gone.
  await page.getByText('از فهرست دستگاه‌های فعال حذف شد').waitFor();
  expect(await cards.count()).toBe(1);

  // The removed phone can't log in any more.
  await old.getByRole('tab', { name: 'پروفایل' }).click();
  // The old phone learns of its removal only when it asks the bank for something, so it opens the
  // list of devices here.
  await row(old, 'دستگاه‌های فعال').click();
  await passcode(old);
  await old.getByText('خروج از برنامه').waitFor();

  await cards.first().getByRole('button').click();
  await button(page, 'حذف').click();
  await button(page, 'باز کردن Zef').click();
  await page.getByText('ورود به برنامه').first().waitFor();
});

test('a list of devices that arrives late does not take the place of a newer one', async () => {
  const page = await atProfile('0012346006', '09125550006');
  // The promise gives a function that delivers the held answer, so the test decides when the old
  // list arrives.
  const late = new Promise<() => Promise<void>>((resolve) => {
    void page.route(
      '**/api/user/devices',
      async (route) => {
        const response = await route.fetch();
        const { devices } = (await response.json()) as { devices: object[] };
        // A copied device with the id 0 makes the late list longer by one. Two cards would thus
        // mean the late list and one card the newer one.
        const before = { devices: [...devices, { ...devices[0], id: 0, currentDevice: false }] };
        resolve(() => route.fulfill({ response, json: before }));
      },
      { times: 1 },
    );
  });
  await row(page, 'دستگاه‌های فعال').click();
  const arrive = await late;

  const cards = page.getByTestId(/activeDeviceCard/);
  const refreshed = async () => {
    await swipe(page, 150, 500);
    return cards.count();
  };
  await expect.poll(refreshed).toBe(1);
  await arrive();
  // The late answer gets time to be drawn. Without the pause, the count could be taken before a
  // wrong second card appears.
  await page.waitForTimeout(300);
  expect(await cards.count()).toBe(1);
});

test("leaving the account deletes the person's data, unless the server doesn't say that it has been left", async () => {
  const page = await atProfile('0012346004', '09125550004');
  const stored = () => page.evaluate((): Record<string, string> => ({ ...localStorage }));
  const before = await stored();
  const secrets = await kept(page);
  const leave = async () => {
    await row(page, 'خروج از حساب کاربری').click();
    await button(page, 'تایید').click();
  };
  await zef.switch({ html: true });
  await leave();
  await page.getByText('پاسخی نرسید، ولی شاید انجام شده باشد').waitFor();
  await zef.switch({ html: false });
  expect(await stored()).toEqual(before);
  expect(await kept(page)).toEqual(secrets);
  await page.getByRole('dialog').waitFor({ state: 'hidden' });

  await leave();
  await button(page, 'باز کردن Zef').waitFor();
  // Only what belongs to the phone itself is kept.
  expect(await stored()).toEqual({ 'zef-device-id': before['zef-device-id'] });
  const deleted = ['internet:authMain', 'internet:ssn', 'guard', 'generic:ecdhSharedSecretService'];
  // These entries must have existed before, or their absence afterwards would prove nothing. The
  // next check also requires that all other entries are still there.
  expect(secrets).toEqual(expect.arrayContaining(deleted));
  expect(await kept(page)).toEqual(secrets.filter((name) => !deleted.includes(String(name))));
  await button(page, 'باز کردن Zef').click();
  await page.getByText('ورود به برنامه').first().click();
  await signUp(page, zef, '0012346005', '09125550005');
  await page.getByRole('tab', { name: 'پروفایل' }).click();
  await page.getByText('۰۹۱۲۵۵۵۰۰۰۵').waitFor();
  // Another person has signed up on the same phone by now, and must not see the number of the one
  // who left.
  expect(await page.getByText('۰۹۱۲۵۵۵۰۰۰۴').count()).toBe(0);
});
