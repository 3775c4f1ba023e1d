/*
 * Follows the guided tour over the home tab: which tooltips appear, in which order, and when they
 * come back. `lit` does the measuring, as it checks that a zone and its tooltip are both in view
 * and don't cover each other. Every test signs in a different person at the shared bank, on a
 * phone that has tours turned on.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { allow, atHome, bankPage, button, comeBack, home, loggedIn, passcode, signUp } from './steps';

const zef = bank();
/**
 * Matches any dialog, not just those of the tour. Playwright refuses to read from two matches at
 * once, so a second open dialog makes most steps fail.
 */
const tooltip = (page: Page) => page.getByRole('dialog');

/** The colour of the phone's status bar. */
const statusBar = (page: Page) =>
  page.evaluate(() => document.querySelector('meta[name="theme-color"]')!.getAttribute('content'));

/** Waits until a zone can be seen as a whole, with the tooltip beside it. */
async function lit(page: Page, text: string, zone: Locator) {
  // The text comes first: until it is there, the box measured below could belong to the step
  // before.
  await tooltip(page).getByText(text).waitFor();
  await expect
    .poll(async () => {
      const [light, words] = [(await zone.boundingBox())!, (await tooltip(page).boundingBox())!];
      const { height } = page.viewportSize()!;
      const isSeen = [light, words].every((box) => box.y >= 0 && box.y + box.height <= height);
      // The tooltip lies wholly below or wholly above the zone. If the zone reaches from 100 to
      // 300, a tooltip that starts at 300 passes and one from 290 to 440 fails.
      return isSeen && (words.y >= light.y + light.height || words.y + words.height <= light.y);
    })
    .toBe(true);
}

test.each([{ dark: false }, { dark: true }])(
  'a person with a credit line is led over the home tab once, and again when they ask (%o)',
  async ({ dark }) => {
    // Both runs use the same bank, so each needs a person who hasn't signed up yet.
    const [nationalId, mobile] = dark ? ['0012345615', '09121140002'] : ['0012345605', '09121140001'];
    await zef.person([3, 11], nationalId, mobile);
    const page = await zef.phone({ width: 360, height: 640, dark, takesTours: true });
    await page.goto('/');
    await page.getByText('ورود به برنامه').first().click();
    await signUp(page, zef, nationalId, mobile);

    const next = () => button(page, 'بعدی').click();
    await lit(page, 'بانک‌های خود را از اینجا اضافه کنید', page.getByTestId('android:id/addedBanksWidgetId'));
    // The focus stays in the tooltip, so that the keyboard can't press what is dark.
    await expect.poll(() => tooltip(page).evaluate((box) => box.contains(document.activeElement))).toBe(true);
    // The bar is dimmed along with the page: in the light theme each channel is 0x94 (148) now and
    // 0xf6 (246) after the tour.
    await expect.poll(() => statusBar(page)).toBe(dark ? '#0a0a0a' : '#949494');
    await next();
    await lit(page, 'این نمودار سهم هر بانک', page.locator('.donut'));
    await next();
    await lit(page, 'این مبلغ، مجموع موجودی', page.getByText('موجودی کل'));
    await next();
    await lit(page, 'برای دیدن جداگانه هر دارایی', page.getByTestId('android:id/totalAssetWidgetId'));
    await button(page, 'پایان').click();
    await home(page);
    await expect.poll(() => statusBar(page)).toBe(dark ? '#1f1f1f' : '#f6f6f6');

    // After an update, what is new is listed once, and alone.
    await page.evaluate(() => localStorage.setItem('zef:latestAppVersion', '0.0.99'));
    // Waiting starts before the reload, or the answer might be missed. Only once the banks have
    // arrived in full does the count below prove that no tour opened beside the news.
    const balances = page.waitForResponse('**/api/user/banks/all');
    await page.reload();
    await passcode(page);
    await (await balances).finished();
    await tooltip(page).getByText('تغییرات این نسخه').waitFor();
    expect(await tooltip(page).count()).toBe(1);
    await button(page, 'بستن').click();

    // The credit lines are small beside the banks, so they share one slice. That is explained at the next start.
    await page.reload();
    await passcode(page);
    await lit(page, 'در قسمت «سایر»', page.getByTestId('android:id/totalAssetWidgetId'));
    await button(page, 'پایان').click();
    await comeBack(page);
    await button(page, 'آشنایی با این صفحه').click();
    await lit(page, 'بانک‌های خود را از اینجا اضافه کنید', page.getByTestId('android:id/addedBanksWidgetId'));
    await page.keyboard.press('Escape');
    await home(page);
    // Escape closed the tour alone and wasn't also taken as a wish to leave the app.
    expect(await page.getByText('برای خروج').count()).toBe(0);
  },
);

test('a tour leaves out what is not there', async () => {
  const page = await zef.phone({ takesTours: true });
  await atHome(zef, '0012345601', '09121140003', page);
  await button(page, 'آشنایی با این صفحه').click();
  await tooltip(page).getByText('بانک‌های خود را از اینجا اضافه کنید').waitFor();
  await button(page, 'بعدی').click();
  // The second step is already the one about single assets: those about the chart and the total
  // are skipped.
  await tooltip(page).getByText('برای دیدن جداگانه هر دارایی').waitFor();
  // The browser's way back closes the tour too.
  await page.goBack();
  await tooltip(page).waitFor({ state: 'hidden' });
  await comeBack(page);
});

test('the tour after a new bank explains the total, and that bank has its turn afterwards', async () => {
  await zef.person([3], '0012345621', '09121140004');
  const page = await loggedIn(zef, '0012345621', '09121140004', await zef.phone({ takesTours: true }));
  await button(page, 'افزودن بانک').first().click();
  // `exact` passes over longer texts that merely contain this bank's name.
  await page.getByText('ملی', { exact: true }).last().click();
  await allow(await bankPage(page, 'ورود اطلاعات بانکی'));
  await button(page, 'بعدی').click();
  await button(page, 'بعدی').click();
  await lit(page, 'این مبلغ، مجموع موجودی', page.getByText('موجودی کل'));
  await button(page, 'رد کردن').click();
  // Skipping the tour doesn't skip this: the new bank's balance is explained next.
  await page.getByText('موجودی ملی').waitFor();
});
