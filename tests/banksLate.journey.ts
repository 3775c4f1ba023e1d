/*
 * Holds back or breaks off the two requests that tell the app of a person's banks, the balances
 * and the list, and opens the screens that depend on them. The routes are set on the page before
 * `loggedIn`, so that even the first requests meet them. Then they are released or removed one at
 * a time, which shows what each screen waits for and that it goes on by itself or after a retry.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { button, comeBack, holdBack, loggedIn, openServices } from './steps';

const zef = bank();

const balances = '**/api/user/totalBalanceSummary';
const list = '**/api/user/banks/all';
const back = (page: Page) => button(page, 'بازگشت').last().click();
const chooseDestination = async (page: Page) => {
  await button(page, 'انتقال وجه').click();
  await button(page, 'انتخاب مقصد').click();
};

test('what needs a bank can be opened before the banks have come, and is filled when they come', async () => {
  const { nationalId, mobile } = await zef.person([3]);
  const page = await zef.phone();
  // Two separate holds, because the screens wait for different answers: the messages fill once the
  // list is there, the statement only with the balances.
  const [lateBalances, lateList] = [holdBack(), holdBack()];
  await page.route(balances, lateBalances.hold);
  await page.route(list, lateList.hold);
  await loggedIn(zef, nationalId, mobile, page);

  await chooseDestination(page);
  await button(page, 'مقصد جدید').waitFor();
  await page.keyboard.press('Escape');
  // Until the closed sheet is gone, it could still take the next press.
  await button(page, 'مقصد جدید').waitFor({ state: 'detached' });
  await back(page);

  await button(page, 'پیام‌ها').click();
  await page.getByRole('progressbar').filter({ visible: true }).first().waitFor();
  lateList.release();
  await page.getByText('شارژ ساختمان').waitFor();
  await back(page);

  await openServices(page);
  await button(page, 'صورتحساب').click();
  await page.getByRole('progressbar').filter({ visible: true }).first().waitFor();
  lateBalances.release();
  await page.getByText('خرید', { exact: true }).filter({ visible: true }).first().waitFor();
});

test('somebody whose banks can not be reached is told so, and goes on once they can', async () => {
  const { nationalId, mobile } = await zef.person([3]);
  const page = await zef.phone();
  for (const address of [balances, list]) await page.route(address, (route) => route.abort());
  await loggedIn(zef, nationalId, mobile, page);
  const sheet = page.getByRole('dialog', { name: 'خطا در دریافت بانک‌ها' });
  const tryAgain = sheet.getByRole('button', { name: 'تلاش مجدد' });

  await button(page, 'پیام‌ها').click();
  await button(page, 'تلاش مجدد').waitFor();
  await back(page);
  await chooseDestination(page);
  // Waits until the first retry has really failed. Were the route removed earlier, that retry
  // might get through and the second one would have nothing to press.
  const failed = page.waitForEvent('requestfailed', (request) => request.url().endsWith('totalBalanceSummary'));
  await tryAgain.click();
  await failed;
  // The list still fails. Choosing a destination needs just the balances.
  await page.unroute(balances);
  await tryAgain.click();
  await button(page, 'مقصد جدید').waitFor();
  await sheet.waitFor({ state: 'detached' });

  // The only bank is away. What it has booked can still be looked up.
  await zef.switch({ failingBank: 3 });
  await comeBack(page);
  await chooseDestination(page);
  await tryAgain.waitFor();
  await zef.switch({ failingBank: null });
  await tryAgain.click();
  await button(page, 'مقصد جدید').waitFor();
  // A bank that is away must not be taken for having none.
  expect(await page.getByText('بانک فعالی جهت انجام این عملیات ندارید').count()).toBe(0);
});

test('somebody without a bank is asked to add one, also if the balances can not be loaded', async () => {
  const page = await zef.phone();
  // Only the balances fail here, the list still answers.
  await page.route(balances, (route) => route.abort());
  await loggedIn(zef, '0012345811', '09121180001', page);
  await page.getByText('هنوز بانکی اضافه نکرده‌اید').waitFor();
  await chooseDestination(page);
  await page.getByText('بانک فعالی جهت انجام این عملیات ندارید').waitFor();
});
