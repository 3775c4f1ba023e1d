/*
 * Buys top-ups and internet packages the way a person would, in a browser page against a sandbox
 * bank. Each test starts with `atTopUps`, which creates a person of its own and returns the page
 * together with the total read beforehand. From there the path leads over number and operator to
 * an amount or a package, then to a source of money and the payment. Two tests return to the home
 * tab and compare the total with the earlier one, which shows how often money has moved. The tests
 * share one `zef`, so whatever a test switches there has to be switched back.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { loggedIn, button, passcode, total } from './steps';

const zef = bank();

let count = 0;
/** Signs in somebody with money at a bank, in the wallet and as credit, and opens top-ups from the services. */
async function atTopUps() {
  // Gives each test its own person: the first call makes 0012351005 and 09127770001. Only one
  // digit fits, as a tenth call would make both numbers a digit too long.
  count += 1;
  const [nationalId, mobile] = [`001235${count}005`, `0912777000${count}`];
  await zef.person([3], nationalId, mobile);
  const page = await loggedIn(zef, nationalId, mobile);
  await button(page, 'نمایش مبلغ').click();
  // Has to be read after the amounts are shown and before anything is bought, because tests
  // subtract from it.
  const before = await total(page);
  await page.getByRole('tab', { name: 'خدمات' }).click();
  // The first visit begins with a hint.
  await page.getByText('آیکون‌ها را بکشید').click();
  await button(page, 'خرید شارژ').click();
  // The person's own number is filled in by the app. Without this wait a test could confirm too
  // early, or have its own number overwritten.
  await expect.poll(() => number(page).inputValue()).toBe(mobile);
  return { page, before };
}

/** Both pages have the field, and only the one in view can be used. */
const number = (page: Page) => page.getByRole('textbox', { name: 'شماره موبایل را وارد کنید' });
/**
 * Without `exact`, Playwright would also accept a longer name that contains this one.
 */
const operator = (page: Page, name: string) => page.getByRole('radio', { name, exact: true });
const confirm = (page: Page) => button(page, 'تایید').click();
/**
 * Finds packages as well as sources of money. A string matches anywhere in the button's text and
 * the first hit is taken; a pattern can insist on how the text begins.
 */
const source = (page: Page, name: string | RegExp) => page.getByRole('button').filter({ hasText: name }).first();
const payButton = (page: Page) => page.getByRole('button', { name: /^پرداخت/ });
const seeReceipt = (page: Page) => page.getByText('پرداخت موفق').waitFor();

async function pay(page: Page) {
  await payButton(page).click();
  await passcode(page);
  await seeReceipt(page);
}

/**
 * Waiting for the other page matters: right after the click, `number` could still find the field
 * of the page that is being left.
 */
async function internet(page: Page) {
  await page.getByRole('tab', { name: 'بسته اینترنت' }).click();
  // Only this page has this operator.
  await operator(page, 'دیتا').waitFor();
}

test('a top-up is paid once from a deposit, and can be changed until then', async () => {
  const { page, before } = await atTopUps();
  const chooseSource = () => button(page, 'تایید و انتخاب مبدا').click();
  const middle = async (shape: Locator) => {
    const { x, width } = (await shape.boundingBox())!;
    // The horizontal centre: a shape at x 20 that is 80 wide has it at 60.
    return x + width / 2;
  };
  const tile = operator(page, 'رایتل');
  // With 0 decimals the two centres may differ by less than half a pixel.
  expect(await middle(tile.locator('img'))).toBeCloseTo(await middle(tile), 0);
  await confirm(page);
  await page.getByRole('radio', { name: 'شگفت‌انگیز' }).click();
  const amount = page.getByRole('textbox', { name: 'مبلغ' });
  // 20,500 leaves 500 when divided by 1,000, so the form has to stay and say why. 73,000 leaves
  // nothing and goes through.
  await amount.fill('20500');
  await chooseSource();
  await page.getByText('مضربی از ۱,۰۰۰ ریال').waitFor();
  await amount.fill('73000');
  await chooseSource();
  await source(page, 'سپرده کوتاه مدت').click();

  // Editing leads back to the number, which is confirmed again. The amount, now with its
  // separator, and the kind of top-up must have survived.
  await button(page, 'ویرایش').click();
  await confirm(page);
  await expect.poll(() => amount.inputValue()).toBe('73,000');
  expect(await page.getByRole('radio', { name: 'شگفت‌انگیز' }).isChecked()).toBe(true);
  await chooseSource();
  await source(page, 'سپرده کوتاه مدت').click();
  // Two quick presses, but one passcode and one payment. `pay` presses only once, so it isn't used
  // here.
  await payButton(page).dblclick();
  await passcode(page);
  await seeReceipt(page);
  await page.getByText('شگفت‌انگیز').last().waitFor();
  await button(page, 'بستن').click();

  await number(page).waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: 'خانه' }).click();
  // A second payment would make this `before` minus 146,000.
  await expect.poll(() => total(page)).toBe(before - 73_000);
});

test('the wallet tops up the number of a contact who has gone to another operator', async () => {
  const { page } = await atTopUps();
  const { data: people } = await new Phone(zef.address).ask<{ name: string; mobiles: string[]; isUser: boolean }[]>(
    'GET /sandbox/people',
  );
  // Exactly two numbers, so that the last one in the dialog is `mobiles[1]`.
  const { name, mobiles } = people.find((each) => !each.isUser && each.mobiles.length === 2)!;
  await button(page, 'حذف').first().click();
  const contacts = page.getByRole('dialog', { name: 'مخاطبین' });
  await button(page, 'انتخاب از مخاطبین').click();
  await contacts.waitFor();
  // Closes the contacts alone, and not the screen behind them.
  await page.keyboard.press('Escape');
  await contacts.waitFor({ state: 'detached' });
  await button(page, 'انتخاب از مخاطبین').click();
  await contacts.getByRole('button', { name }).click();
  // Brings the number into the form the field shows: +98 912 345 6789 would become 09123456789.
  const mobile = mobiles[1]!.replace('+98', '0').replace(/\D/g, '');
  await page
    .getByRole('dialog')
    .getByText(/^[۰-۹]{11}$/)
    .last()
    .click();
  await expect.poll(() => number(page).inputValue()).toBe(mobile);
  await operator(page, 'رایتل').click();
  await confirm(page);
  await button(page, 'تایید و انتخاب مبدا').click();
  await source(page, 'کیف پول').click();
  await pay(page);
  await page.getByText('رایتل').last().waitFor();
});

test('a credit line pays a package, and its number is saved, used again and removed', async () => {
  const { page } = await atTopUps();
  await internet(page);
  // Persian and Latin digits with spaces between them: the field has to cope with a number typed
  // like this.
  await number(page).fill('۰۹۱۲ 345 6789');
  await confirm(page);
  await page.getByText('اعتباری').click();
  await button(page, '۱ روزه').click();
  await button(page, '۷ روزه').click();
  // `nth` counts from 0, so one match may remain on the page, but a second one must go once seven
  // days are chosen.
  await page.getByText('۳۰ روزه').nth(1).waitFor({ state: 'detached' });
  await source(page, '۱ گیگابایت').click();
  await source(page, /^اعتبار/).click();

  await page.getByRole('switch').click();
  await page.getByRole('textbox', { name: 'عنوان شماره موبایل' }).fill('خواهر');
  await button(page, 'ذخیره').click();
  // Paying waits until the switch is on, which shows that the name was taken.
  await page.getByRole('switch', { checked: true }).waitFor();
  await pay(page);
  await button(page, 'بستن').click();

  // The pattern is tied to the beginning, because the button that deletes this number contains the
  // name too.
  const sister = page.getByRole('button', { name: /^خواهر/ });
  await sister.click();
  // The saved number leads directly to the packages, without another question about the SIM card.
  await source(page, '۱ گیگابایت').waitFor();
  await page.keyboard.press('Escape');
  await button(page, 'حذف خواهر').click();
  await page.getByRole('dialog').getByRole('button', { name: 'حذف' }).click();
  await sister.waitFor({ state: 'detached' });
});

test('an operator without a question about the SIM card sorts its packages by type', async () => {
  const { page } = await atTopUps();
  await internet(page);
  await number(page).fill('09211234567');
  await confirm(page);
  await button(page, 'شبانه').click();
  // Waiting for this package to vanish makes sure that the list is filtered before one is picked.
  await page.getByText('۱۰ گیگابایت').waitFor({ state: 'detached' });
  await source(page, '۸ گیگابایت').click();
  await source(page, 'کیف پول').click();
  await pay(page);
});

test('a refused payment takes nothing; after a lost answer the person knows where to look, and has paid once', async () => {
  const { page, before } = await atTopUps();
  await confirm(page);
  await button(page, 'تایید و انتخاب مبدا').click();
  await source(page, 'سپرده کوتاه مدت').click();
  const operation = 'POST /api/mobile-recharge/payment/payment-service';
  // First the bank refuses the payment. The page stays usable, so the same button can be pressed
  // again below.
  await zef.switch({ refusedOperation: operation, refusalCode: 'InsufficientFundException' });
  await payButton(page).click();
  await passcode(page);
  await page.getByRole('alert').getByText('مبلغی از حساب شما برداشت نشد').waitFor();
  // Now the refusal is lifted and the answer is cut instead: the money moves, but the app doesn't
  // hear of it.
  await zef.switch({ refusedOperation: null, cutPayments: true });
  await payButton(page).dblclick();
  await passcode(page);
  const sheet = page.getByRole('dialog', { name: 'نتیجه پرداخت هنوز مشخص نیست' });
  await sheet.waitFor();
  await zef.switch({ cutPayments: false });
  await sheet.getByRole('button', { name: 'مشاهده صورتحساب' }).click();
  const statement = page.getByText('سپرده یا کارت خود را انتخاب کنید');
  await statement.waitFor();
  // Screens behind this one may hold the same amount, so only visible matches count.
  await page.getByText('۱۰,۰۰۰ ریال').filter({ visible: true }).first().waitFor();
  await page.keyboard.press('Escape');
  await statement.waitFor({ state: 'detached' });
  await page.getByText('پیش از دیدن صورتحساب سپرده').waitFor();
  expect(await payButton(page).count()).toBe(0);
  // The way back leads past the forms, which would buy it once more.
  await page.keyboard.press('Escape');
  await page.getByRole('tab', { name: 'خانه' }).click();
  // No amount was typed, so the form's own 10,000 is paid. The refused attempt took nothing, and
  // the double press took it once rather than twice.
  await expect.poll(() => total(page)).toBe(before - 10_000);
});

test('a gateway that is chosen for a top-up fills the wallet, and leads there if nobody knows whether it has', async () => {
  const { page } = await atTopUps();
  // Must be in place before the sources are requested. The real answer is kept, and one more line
  // of JSON is added that offers a gateway and no further deposits.
  await page.route('**/deposit/source/all', async (route) => {
    const response = await route.fetch();
    const gateways = { sourceDepositResponseDto: { sourceDeposits: [], paymentGateways: ['PEC'] } };
    await route.fulfill({ response, body: `${await response.text()}\n${JSON.stringify(gateways)}\n` });
  });
  await confirm(page);
  await button(page, 'تایید و انتخاب مبدا').click();
  await source(page, 'درگاه پرداخت پارسیان').click();
  // Listening starts before the press, since the window could otherwise open unnoticed. It is
  // closed without paying, which leaves the outcome unknown to the app.
  const gateway = page.context().waitForEvent('page');
  await page.getByRole('button', { name: /^واریز/ }).click();
  await (await gateway).close();
  await button(page, 'مشاهده کیف پول').click();
  await page.getByText('موجودی کیف پول').waitFor();
});
