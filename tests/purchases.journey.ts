/*
 * Pays credit purchases by carrying codes between two pages of one browser context, the signed-in
 * app and the shop at `/sandbox`. The shop starts a purchase, the app shows a code for it, and the
 * clipboard takes that code back to the shop. The single test keeps `before` and `usedBefore` from
 * its start, so later sums add up across its steps. The order of steps therefore matters: another
 * purchase in the middle shifts the totals expected after it.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { awayAndBack, button, loggedIn, numberOf } from './steps';

const zef = bank();

const sheet = (page: Page) => page.getByRole('dialog');
const copied = (page: Page) => page.evaluate(() => navigator.clipboard.readText());

/** What is left of the first credit line, as the shop shows it. */
const credit = async (shop: Page) => {
  // An option that ends in ": ۵۰۰" loses what stands before the digits, and "۵" (0x6f5) minus
  // 0x6f0 gives 5, so the result is 500. A text without Persian digits would give 0, not an error.
  const name = await shop.locator('select[name=line] option').first().innerText();
  return Number(
    name
      .replace(/.*: /, '')
      .replace(/[^۰-۹]/g, '')
      .replace(/./g, (digit) => String(digit.charCodeAt(0) - 0x6f0)),
  );
};

async function buy(shop: Page, amount: number) {
  await shop.getByLabel('مبلغ به ریال').fill(String(amount));
  await button(shop, 'خرید').click();
  await shop.getByText('خرید منتظر کد است').waitFor();
}

async function tell(shop: Page, code: string) {
  await shop.getByPlaceholder('کد خرید').first().fill(code);
  await button(shop, 'پرداخت').first().click();
}

test('a purchase on credit is confirmed by the code of the phone, also after one has expired', async () => {
  const page = await loggedIn(zef, '0012367005', '09123670005');
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await button(page, 'اعتبار').first().click();
  // Reads the page anew at each call, so that it can be polled until the figure has caught up.
  const used = async () =>
    numberOf(/[۰-۹,]+/.exec(await page.getByText('اعتبار استفاده شده').locator('..').innerText())![0]);
  const usedBefore = await used();
  await button(page, 'کد خرید').dblclick();
  // The sheet is open and empty before the shop starts anything, so the code has to be asked for
  // from a sheet that knew of no purchase.
  await page.getByText('هنوز خریدی منتظر کد نیست').waitFor();

  const shop = await page.context().newPage();
  await shop.goto('/sandbox');
  const before = await credit(shop);
  await buy(shop, 500_000);
  await button(page, 'دریافت کد جدید').click();
  await button(page, 'کپی کد').click();
  await page.getByText('کد کپی شد').waitFor();
  const code = await copied(page);
  expect(code).toMatch(/^\d{6}$/);
  // It is read from left to right, although the page isn't.
  const shown = sheet(page).getByText(/^[۰-۹]{3} [۰-۹]{3}$/);
  expect(await shown.evaluate((element) => getComputedStyle(element).direction)).toBe('ltr');
  // A wrong code must leave the purchase waiting, because the right one is given for the same
  // purchase next.
  await tell(shop, '1');
  await shop.getByText('این کد درست نیست').waitFor();
  await tell(shop, code);
  await shop.getByText('پرداخت شد').waitFor();
  await expect.poll(() => credit(shop)).toBe(before - 500_000);

  // The short lifetime is in force only while this purchase is started. The code that is asked for
  // after the expiry falls under the 120 seconds again.
  await zef.switch({ ticketSeconds: 12 });
  await buy(shop, 100_000);
  await zef.switch({ ticketSeconds: 120 });
  await page.keyboard.press('Escape');
  await sheet(page).waitFor({ state: 'hidden' });
  // The purchase was paid while the sheet was open.
  await expect.poll(used).toBe(usedBefore + 500_000);
  await button(page, 'کد خرید').click();
  await page.getByText('منقضی شده').waitFor({ timeout: 20_000 });
  await button(page, 'دریافت کد جدید').click();
  await button(page, 'کپی کد').click();
  // The clipboard holds the first code until the new one is written. Without this wait the shop
  // could be told the old one.
  await expect.poll(() => copied(page)).not.toBe(code);
  await tell(shop, await copied(page));
  await shop.getByText('پرداخت شد').waitFor();

  // Several purchases have a code each.
  await buy(shop, 200_000);
  await buy(shop, 300_000);
  await page.keyboard.press('Escape');
  await sheet(page).waitFor({ state: 'hidden' });
  await button(page, 'کد خرید').click();
  await expect.poll(() => button(page, 'کپی کد').count()).toBe(2);
  await button(page, 'کپی کد').first().click();
  await page.getByText('کد کپی شد').waitFor();
  // The sheet is closed already when the shop gets the code.
  const asked = page.waitForResponse('**/credit/company');
  // The wait for the response is set up before the key is pressed, as a quick answer would be
  // missed otherwise.
  await page.keyboard.press('Escape');
  await asked;
  await tell(shop, await copied(page));
  // 500,000 + 100,000 + 200,000 make 800,000: the first code belongs to the older of the two
  // purchases, and the one of 300,000 stays unpaid.
  await expect.poll(() => credit(shop)).toBe(before - 800_000);
  await awayAndBack(page);
  await expect.poll(used).toBe(usedBefore + 800_000);
});
