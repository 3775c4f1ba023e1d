import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { passcode, signUp } from './steps';

const zef = bank();
const home = (page: Page) => page.getByRole('tab', { name: 'خانه' }).waitFor();

test('a new person signs up, and the next day one prompt leads home', async () => {
  const page = await zef.phone();
  const bodies: string[] = [];
  page.on('request', (request) => bodies.push(request.postData() ?? ''));
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await signUp(page, zef, '۰۰۱۲۳۴۵۶۷۸', '09121110001');
  await home(page);
  // Nobody on the way can read who signs up.
  expect(bodies.filter((body) => body.includes('0012345678'))).toEqual([]);

  await page.reload();
  await page.getByRole('dialog').getByRole('button', { name: 'انصراف' }).click();
  await page.getByRole('button', { name: 'ورود با الگو یا کد گوشی' }).click();
  await passcode(page, '111111');
  await page.getByText('رمز درست نیست.').waitFor();
  await passcode(page);
  await home(page);
});

test('a known person moves to a second phone, and the first one is refused at its next login', async () => {
  const first = await zef.phone();
  await first.goto('/');
  await first.getByText('ورود به برنامه').first().click();
  await signUp(first, zef, '0012345001', '09121110002');
  await home(first);

  const second = await zef.phone();
  await second.goto('/');
  await second.getByText('ورود به برنامه').first().click();
  await signUp(second, zef, '0012345001', '09121110002');
  await home(second);

  await first.reload();
  await passcode(first);
  await first.getByText('ورود دوباره').waitFor();
  await first.getByRole('button', { name: 'تایید' }).click();
  await first.getByLabel('کد ملی').waitFor();
});

test('a wrong code keeps the step, and says so', async () => {
  const page = await zef.phone();
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await page.getByLabel('کد ملی').fill('123456789');
  await page.getByRole('button', { name: 'ادامه' }).click();
  const toast = page.getByText('کد ملی باید ۱۰ رقم باشد');
  await toast.waitFor();
  await toast.waitFor({ state: 'detached' });
  await page.getByLabel('کد ملی').fill('0012345002');
  await page.getByLabel('شماره موبایل').fill('09121110003');
  await page.context().setOffline(true);
  await page.getByRole('button', { name: 'ادامه' }).click();
  const offline = page.getByText('اینترنت');
  await offline.waitFor();
  await offline.waitFor({ state: 'detached' });
  await page.context().setOffline(false);
  await page.getByRole('button', { name: 'ادامه' }).click();
  await page.getByLabel('کد پیامکی 1').waitFor();
  const code = await zef.code('09121110003');
  await page.keyboard.type(code === '0000' ? '1111' : '0000');
  await page.getByText('کد وارد شده درست نیست').waitFor();
  expect(await page.getByLabel('کد پیامکی 1').isVisible()).toBe(true);
});

test('a forced update stays in front of the app', async () => {
  await zef.switch({ update: 'forced' });
  const page = await zef.phone();
  await page.goto('/');
  await page.getByText('برای ادامه، نسخه جدید برنامه را نصب کنید').waitFor();
  await page.keyboard.press('Escape');
  await page.waitForTimeout(500);
  await page.getByRole('button', { name: 'دانلود و نصب' }).waitFor();
  await zef.switch({ update: 'none' });
});
