/*
 * Tries what surrounds the single screens: the way back, sheets and toasts, dark mode, and the
 * focus for keyboard and touch. Each test brings its own person home with `atHome` and goes on
 * from the tabs. They share one bank, so each uses a national id and number of its own. Escape
 * serves as the Back of a phone in several places.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { atHome, button } from './steps';

const zef = bank();
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true });
/**
 * Gives the text of the attribute, so it has to be compared with 'true' and not with a boolean.
 */
const isChosen = (page: Page, name: string) => tab(page, name).getAttribute('aria-selected');

test('back leads from a screen to its tab, to the home tab, and with two presses out of the app', async () => {
  const page = await atHome(zef, '0012347001', '09126660001');
  const logouts: (string | undefined)[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/api/user/logout')) logouts.push(request.headers().authorization);
  });

  await tab(page, 'پروفایل').click();
  const info = page.getByRole('button').filter({ hasText: 'مدیریت اطلاعات' });
  // A double tap opens one screen.
  await info.evaluate((row: HTMLElement) => {
    row.click();
    row.click();
  });
  await page.getByText('مقصدهای ذخیره شده').waitFor();
  await page.goBack();
  await info.waitFor();
  expect(await isChosen(page, 'پروفایل')).toBe('true');
  await page.goBack();
  await expect.poll(() => isChosen(page, 'خانه')).toBe('true');

  // On the home tab the first Back only brings up the hint, and the second one leaves.
  await page.goBack();
  await page.getByText('برای خروج').waitFor();
  await page.keyboard.press('Escape');
  await page.getByText('از Zef خارج شدید.').waitFor();
  // Exactly one logout may be sent, and it still has to carry the token.
  expect(logouts).toEqual([expect.stringMatching(/^Bearer .{10}/)]);
});

test('an open sheet with a toast above it follows the phone into dark mode, and back closes it', async () => {
  const page = await atHome(zef, '0012347002', '09126660002');
  await page.context().grantPermissions(['clipboard-write']);
  await tab(page, 'پروفایل').click();
  await page.getByRole('button').filter({ hasText: 'کد معرف' }).click();
  const sheet = page.getByRole('dialog', { name: 'کد معرف' });
  const ground = () => sheet.evaluate((element) => getComputedStyle(element).backgroundColor);
  const light = await ground();
  await sheet.getByRole('button', { name: 'کپی' }).click();
  await page.getByText('کد معرف کپی شد').waitFor();
  await page.emulateMedia({ colorScheme: 'dark' });
  // Polled, because the colour may take a moment to change. The toast has to outlive that change.
  await expect.poll(ground).not.toBe(light);
  await page.getByText('کد معرف کپی شد').waitFor();
  await page.keyboard.press('Escape');
  await sheet.waitFor({ state: 'hidden' });
  expect(await isChosen(page, 'پروفایل')).toBe('true');
});

test('the app can be used with a keyboard alone', async () => {
  const page = await atHome(zef, '0012347003', '09126660003');
  // Sees only elements with a `role` attribute of their own; for anything else that has the focus
  // it gives an empty text.
  const focused = () => page.evaluate(() => document.querySelector('[role]:focus')?.textContent ?? '');
  const walkTo = async (text: string) => {
    // The limit turns a focus that is trapped or never arrives into an error instead of an endless
    // loop.
    for (let step = 0; step < 40; step++) {
      await page.keyboard.press('Tab');
      if ((await focused()).includes(text)) return;
    }
    throw new Error(`The focus never came to ${text}`);
  };
  // The tabs take no keys until the home screen has stopped moving.
  await tab(page, 'پروفایل').click({ trial: true });
  await walkTo('پروفایل');
  await page.keyboard.press('Enter');
  await expect.poll(() => isChosen(page, 'پروفایل')).toBe('true');
  await walkTo('دستگاه‌های فعال');
  await page.keyboard.press('Enter');
  await page.getByText('همین دستگاه').waitFor();
  await page.keyboard.press('Escape');
  // Closing the screen has to give the focus back to the row that opened it, or a keyboard user
  // would start over.
  await expect.poll(focused).toContain('دستگاه‌های فعال');
});

test('after typing on a phone, Back leaves no frame around the button that led to the field', async () => {
  const page = await atHome(zef, '0012347004', '09126660004');
  // Gives the text and the outline together, such as 'انتقال وجه none', so one look tells which
  // element has the focus and whether it is framed.
  const frame = () =>
    page.evaluate(() => {
      const focused = document.activeElement!;
      return `${focused.textContent} ${getComputedStyle(focused).outlineStyle}`;
    });
  await button(page, 'انتقال وجه').tap();
  await page.getByLabel('مبلغ را وارد کنید').tap();
  await page.keyboard.type('5000');
  await page.goBack();
  await expect.poll(frame).toContain('انتقال وجه');
  expect(await frame()).toContain('none');
  // With a keyboard people have to see where the focus is.
  const nextFrame = () => page.keyboard.press('Tab').then(frame);
  await expect.poll(nextFrame).toContain('solid');
});
