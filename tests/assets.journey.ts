/*
 * Follows what somebody has at their banks and as credit through the screen that adds it up. Each
 * test signs in a person of its own, puts the bank into some state with `zef.switch`, then pulls,
 * taps or scrolls and watches what the rows and the chart tell. `amounts` reads the figures off
 * the screen, and the tests compare them with each other or with an earlier total, not with fixed
 * sums. The tests share `zef`, so a fault has to be switched off before the step that needs a
 * working bank.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { button, comeBack, loggedIn, numberOf, swipe } from './steps';

const zef = bank();

const screen = (page: Page) => page.getByTestId('android:id/bankScreenId');
const rows = (page: Page) => page.getByTestId('android:id/bankItemView');
/**
 * Matches any row that contains the text. Playwright refuses to act on several matches, so the
 * name has to fit a single row.
 */
const row = (page: Page, name: string) => rows(page).filter({ hasText: name });
const heading = (page: Page, name: string) => screen(page).getByRole('heading', { name });
const chart = (page: Page) => page.getByTestId('android:id/amountChartId');

/** The total, and then the amount of each row. */
const amounts = async (page: Page) =>
  (
    await screen(page)
      .getByText(/^[۰-۹,]+$/)
      .allInnerTexts()
  ).map(numberOf);
/**
 * Starts from 0, so that an empty list gives 0 instead of throwing.
 */
const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);

/** Signs in somebody who has added these banks, and opens the screen of all that they have. */
async function assetsOf(nationalId: string, mobile: string, banks: number[]) {
  await zef.person(banks, nationalId, mobile);
  const page = await loggedIn(zef, nationalId, mobile);
  await openAssets(page);
  return page;
}

async function openAssets(page: Page) {
  await button(page, 'نمایش مبلغ').first().click();
  await page.getByRole('button', { name: /^(دارایی‌های|بانک‌های) من$/ }).click();
  // Waits for one row only. A caller that needs all of them has to poll for their number.
  await rows(page).first().waitFor();
}

async function allow(page: Page, action: string) {
  // Listens before the click, or else a page that opens quickly would be missed. The consent is
  // given on that new page, not on the one that was clicked.
  const opened = page.context().waitForEvent('page');
  await button(page, action).click();
  await (await opened).getByRole('button', { name: 'اجازه می‌دهم' }).click();
}

/** A click that has to wait for the screen may scroll the list, which makes the chart small. */
async function scrollToTop(page: Page) {
  // The wheel turns whatever lies under the pointer, so the pointer has to be over the list first.
  await page.mouse.move(195, 600);
  await page.mouse.wheel(0, -2000);
  const scrolled = () => page.evaluate(() => [...document.querySelectorAll('*')].some((each) => each.scrollTop > 0));
  // Playwright doesn't wait for a wheel's scrolling to end, so this asks until no element is
  // scrolled any more.
  await expect.poll(scrolled).toBe(false);
}

test('three banks and three credit lines: the total is their sum, and its chart makes room for the list', async () => {
  const page = await assetsOf('0012345775', '09121120001', [3, 11, 13]);
  await expect.poll(() => rows(page).count()).toBe(6);
  const [total, ...parts] = await amounts(page);
  // A row that wrongly showed 0 would not disturb the sum below, so it is ruled out here.
  expect(parts.every((part) => part > 0)).toBe(true);
  expect(total).toBe(sum(parts));

  // A held bar enlarges the row of its own bank.
  const width = async (name: string) => Math.round((await row(page, name).boundingBox())!.width);
  const usual = await width('سامان');
  await screen(page)
    .getByRole('img', { name: /^سامان/ })
    .hover();
  await page.mouse.down();
  // At least 3% wider, which rounding to whole pixels can't bring about. It is polled, as the row
  // may take a while to grow.
  await expect.poll(() => width('سامان')).toBeGreaterThan(usual * 1.03);
  expect(await width('ملی')).toBeLessThan(usual);
  await page.mouse.up();
  await expect.poll(() => width('سامان')).toBe(usual);

  await row(page, 'سامان').getByText('سامان').click();
  await page.getByRole('tab', { name: 'کارت' }).waitFor();
  await page.keyboard.press('Escape');
  // A trial click does all of Playwright's checks without pressing: the row must be visible, at
  // rest and not covered. So the sheet that was just closed is out of the way.
  await rows(page).first().click({ trial: true });
  await scrollToTop(page);

  const size = async () => Math.round((await chart(page).boundingBox())!.height);
  const whole = await size();
  await page.mouse.wheel(0, 90);
  // The chart gives up a pixel for each pixel scrolled: one of 300 would now be 210 high.
  await expect.poll(size).toBe(whole - 90);
  await page.mouse.wheel(0, 500);
  // 590 pixels have been scrolled by now, but the chart stops after losing 185: one of 300 stays
  // at 115.
  await expect.poll(size).toBe(whole - 185);
  // The list is no longer than the screen, and yet its last tile isn't hidden.
  await button(page, 'افزودن بانک').last().click();
  await page.getByText('صادرات', { exact: true }).waitFor();
});

test('a bank that failed is updated by a tap, one that was revoked is activated, and another one is added', async () => {
  const page = await assetsOf('0012345781', '09121120002', [3, 11, 13]);
  // The total while all three banks answer. After the repairs below it has to come back exactly.
  const [complete] = await amounts(page);

  // While one bank is silent, each pull brings the others anew.
  await zef.switch({ slowBank: 11 });
  // The screen may still be moving, and then takes no touches.
  await rows(page).first().click({ trial: true });
  await scrollToTop(page);
  for (const _ of [1, 2]) {
    // The request is awaited together with the swipe, so the second round proves that a pull asks
    // again even while the silent bank's row is still turning.
    await Promise.all([page.waitForRequest(/totalBalanceSummary/), swipe(page, 250, 600)]);
    await row(page, 'ملی').getByRole('progressbar').waitFor();
    // This row is done while the other one still turns, so an answer is shown bank by bank.
    await row(page, 'سامان').getByRole('progressbar').waitFor({ state: 'hidden' });
  }
  await zef.switch({ slowBank: null });
  await row(page, 'ملی').getByRole('progressbar').waitFor({ state: 'hidden' });

  // A network's own page comes in place of the balances.
  await page.route('**/totalBalanceSummary', (route) => route.fulfill({ contentType: 'text/html', body: '<p>Wi-Fi' }));
  // The wait starts along with the swipe, lest a message that is shown only for a moment be
  // missed.
  await Promise.all([page.getByText('در اجرای درخواست شما خطایی رخ داده است').waitFor(), swipe(page, 250, 600)]);
  await page.unroute('**/totalBalanceSummary');

  // An answer that is whole, but leaves out all banks.
  const body = '{"mavolinCredits":[]}\n';
  await page.route('**/totalBalanceSummary', (route) => route.fulfill({ contentType: 'application/x-ndjson', body }));
  await swipe(page, 250, 600);
  // Banks that the answer doesn't mention stay on the screen, under the heading of those that need
  // an update.
  await heading(page, 'بانک‌های نیازمند به‌روزرسانی').waitFor();
  await page.unroute('**/totalBalanceSummary');
  await swipe(page, 250, 600);
  await heading(page, 'بانک‌های نیازمند به‌روزرسانی').waitFor({ state: 'hidden' });

  await zef.switch({ failingBank: 11, revokeBank: 13 });
  await comeBack(page);
  await openAssets(page);
  await heading(page, 'بانک‌های غیرفعال').waitFor();
  await chart(page).getByText('بدون پاسارگاد، ملی').waitFor();
  // The total and a single row, since two of the three banks have no amount to show.
  expect((await amounts(page)).length).toBe(2);

  // Still out of order: the bank says so again.
  await row(page, 'ملی').click();
  await row(page, 'ملی').getByRole('progressbar').waitFor({ state: 'hidden' });
  await row(page, 'ملی').getByText('به‌روزرسانی').waitFor();
  // The bank works again but is slow, so that the turning row can be seen before its amount comes.
  await zef.switch({ failingBank: null, slowBank: 11 });
  await row(page, 'ملی').click();
  await row(page, 'ملی').getByRole('progressbar').waitFor();
  await zef.switch({ slowBank: null });
  await heading(page, 'بانک‌های نیازمند به‌روزرسانی').waitFor({ state: 'hidden' });

  await row(page, 'پاسارگاد').getByText('فعال‌سازی').click();
  await page.getByText('برای شما غیرفعال شده است').waitFor();
  // Has to be slow before it is activated, or the total could be complete before anybody sees it
  // waiting.
  await zef.switch({ slowBank: 13 });
  await Promise.all([page.waitForRequest('**/api/deposit/added'), allow(page, 'فعال‌سازی')]);
  // The total still lacks its money.
  await chart(page).getByRole('progressbar').waitFor();
  await zef.switch({ slowBank: null });
  await heading(page, 'بانک‌های غیرفعال').waitFor({ state: 'hidden' });
  await expect.poll(async () => (await amounts(page))[0]).toBe(complete);

  await button(page, 'افزودن بانک').last().click();
  await page.getByText('صادرات', { exact: true }).last().click();
  await allow(page, 'ورود اطلاعات بانکی');
  // The total, the three banks from before and the new one.
  await expect.poll(async () => (await amounts(page)).length).toBe(5);
  const [total, ...parts] = await amounts(page);
  expect(total).toBeGreaterThan(complete!);
  expect(total).toBe(sum(parts));
});

test('a pull loads all again, and without any bank left the screen offers to add one', async () => {
  const page = await assetsOf('0012345791', '09121120003', [3]);
  // The screen must have come to rest.
  await row(page, 'سامان').click({ trial: true });
  await scrollToTop(page);
  await zef.switch({ cutStreams: true });
  await swipe(page, 250, 600);
  // A locator is looked up anew at each use, so this one serves for the notice's coming, its press
  // and its going.
  const isOld = page.getByRole('button', { name: /^به‌روزرسانی انجام نشد/ });
  await isOld.waitFor();
  // The stream must work again before the press, because the notice itself is the button that
  // loads anew.
  await zef.switch({ cutStreams: false });
  await isOld.click();
  await isOld.waitFor({ state: 'hidden' });

  await zef.switch({ revokeBank: 3 });
  await swipe(page, 250, 600);
  await row(page, 'سامان').getByText('فعال‌سازی').waitFor();

  // Nothing is left to count. So no chart shrinks, and the list moves at once.
  await row(page, 'سامان').click({ trial: true });
  await scrollToTop(page);
  const top = async () => Math.round((await row(page, 'سامان').boundingBox())!.y);
  const atRest = await top();
  await page.mouse.wheel(0, 60);
  // All 60 pixels move the row, whereas in the first test the chart took up the first 185.
  await expect.poll(top).toBe(atRest - 60);
  await scrollToTop(page);

  await row(page, 'سامان').getByText('فعال‌سازی').click();
  await button(page, 'حذف بانک').click();
  await page.getByText('آیا از حذف بانک سامان اطمینان دارید؟').waitFor();
  // The button that confirms has the same name as the one that opened the question, and comes
  // after it.
  await button(page, 'حذف بانک').last().click();
  await page.getByText('برای مشاهده اطلاعات بانکی، یک بانک اضافه کنید').waitFor();
  await button(page, 'افزودن بانک').last().click();
  // The removed bank is on offer again.
  await page.getByText('سامان', { exact: true }).last().waitFor();
});

test('credit that could not be loaded does not pass for 0, and comes with an update', async () => {
  const [nationalId, mobile] = ['0012345795', '09121120004'];
  await zef.person([3], nationalId, mobile);
  // The fault has to be there before the login, which is why `assetsOf` can't be used here.
  await zef.switch({ cutStreams: true });
  const page = await loggedIn(zef, nationalId, mobile);
  await openAssets(page);
  await chart(page).getByText('بدون رودخانه، جوانه، خورشید').waitFor();
  // The total and the one bank. The three credit lines have no amount, and the chart names them as
  // left out.
  expect((await amounts(page)).length).toBe(2);
  await zef.switch({ cutStreams: false });
  // One tap on one credit line brings the amounts of all three: from 2 figures to 5.
  await row(page, 'رودخانه').getByText('به‌روزرسانی').click();
  // Each row turns until its own amount has come.
  await expect.poll(async () => (await amounts(page)).length).toBe(5);
  const [total, ...parts] = await amounts(page);
  expect(total).toBe(sum(parts));

  // The amounts stay when the next update fails, which is said.
  await zef.switch({ cutStreams: true });
  await scrollToTop(page);
  await Promise.all([page.getByText('در اجرای درخواست شما خطایی رخ داده است').waitFor(), swipe(page, 200, 600)]);
  expect((await amounts(page))[0]).toBe(total);
});
