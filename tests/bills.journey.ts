/*
 * Pays bills of several kinds from deposits, credit and the wallet, and breaks the issuer, the
 * network or the bank's answer on the way. Each test signs in a new person through `atBills`,
 * looks a bill up with `inquire`, then chooses a source, confirms and enters the passcode. Asking
 * for the bill again shows whether it counts as paid. What the tests guard is that a bill is paid
 * once, and that the app claims nothing about a payment whose outcome it doesn't know.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { loggedIn, button, comeBack, holdBack, openBills, passcode, total } from './steps';

// No bill is asked for in two tests: once somebody has paid it, it is paid for everybody.
const zef = bank();

/**
 * Makes each person new: the first gets 0012341005 and 09126660001. Both numbers keep their right
 * length up to the ninth call.
 */
let count = 0;
/** Signs in somebody with money at a bank, in the wallet and as credit, and opens their bills. */
async function atBills() {
  count += 1;
  const [nationalId, mobile] = [`001234${count}005`, `0912666000${count}`];
  await zef.person([3], nationalId, mobile);
  const page = await loggedIn(zef, nationalId, mobile);
  await button(page, 'نمایش مبلغ').click();
  const before = await total(page);
  await openBills(page);
  return { page, before };
}

/** Types the numbers of a bill, the switch of a gas bill first. */
async function inquire(page: Page, kind: string, numbers: string[], type?: string) {
  await button(page, kind).click();
  const sheet = page.getByRole('dialog');
  if (type) await sheet.getByRole('radio', { name: type }).click();
  for (const [index, number] of numbers.entries()) await sheet.getByRole('textbox').nth(index).fill(number);
  await button(page, 'استعلام قبض').click();
}

const chooseSource = (page: Page) => button(page, 'انتخاب مبدا پرداخت').click();
const source = (page: Page, name: string | RegExp) => page.getByRole('button').filter({ hasText: name }).first();
/** Presses twice: that must not pay twice. */
const confirm = (page: Page) => button(page, 'تایید و پرداخت').dblclick();
const receipt = (page: Page) => page.getByText('قبض پرداخت شد').waitFor();
const noDebt = (page: Page) => page.getByText('بدهی ندارید').waitFor();
/** The amount in the sheet. */
const price = async (page: Page) => {
  const text = await page
    .getByRole('dialog')
    .getByText(/^[۰-۹,]+ ریال$/)
    .innerText();
  // Drops the commas and the currency, then turns each Persian digit into its distance from ۰,
  // which is 0x6f0. So "۱۲,۵۰۰ ریال" becomes "۱۲۵۰۰" and then 12500.
  return Number(text.replace(/[^۰-۹]/g, '').replace(/./g, (digit) => String(digit.charCodeAt(0) - 0x6f0)));
};

test('a water bill is paid from a deposit once, though its issuer is away at first', async () => {
  const { page, before } = await atBills();
  await zef.switch({ failingIssuer: 'water' });
  await inquire(page, 'آب', ['1234567890123']);
  await page.getByText('صادرکننده قبض پاسخگو نمی‌باشد').waitFor();
  await zef.switch({ failingIssuer: '' });
  await button(page, 'تلاش مجدد').click();
  await chooseSource(page);
  await source(page, 'سپرده کوتاه مدت').click();
  // Read while the sheet still shows it, for the comparison with the total at the end.
  const amount = await price(page);

  await confirm(page);
  // Gives up at the prompt, so this first try must not take any money.
  await page.getByRole('dialog').getByRole('button', { name: 'انصراف' }).last().click();
  // Offline, the payment can't have reached the bank, so the app may say that nothing was taken.
  await page.context().setOffline(true);
  await confirm(page);
  await passcode(page);
  const nothingTaken = page.getByText('مبلغی از حساب شما برداشت نشد');
  await nothingTaken.waitFor();
  await page.context().setOffline(false);
  // While the next try runs, nobody can say that any more.
  const payment = holdBack();
  // Holds the payment on its way, so that the time in which its outcome is open lasts long enough
  // to look at.
  await page.route('**/bill/pay/water', payment.hold, { times: 1 });
  await confirm(page);
  await passcode(page);
  await nothingTaken.waitFor({ state: 'detached' });
  payment.release();
  await receipt(page);
  await button(page, 'بستن').click();
  // The same number in Persian digits has to find the same bill.
  await inquire(page, 'آب', ['۱۲۳۴۵۶۷۸۹۰۱۲۳']);
  await noDebt(page);

  // Each press closes one layer. The next has to wait until that layer is gone, or it might meet
  // the same one again.
  for (const text of ['بدهی ندارید', 'نوع قبض خود را انتخاب کنید', 'مقصدهای ذخیره شده']) {
    await page.keyboard.press('Escape');
    await page.getByText(text).waitFor({ state: 'detached' });
  }
  await page.getByRole('tab', { name: 'خانه' }).click();
  // Confirmed three times, each with a double click, and yet the amount is missing from the total
  // just once.
  await expect.poll(() => total(page)).toBe(before - amount);
});

test('a credit line pays the mid-term of a telephone, the wallet a tax, and a deposit what is too much for it', async () => {
  const { page } = await atBills();
  await inquire(page, 'تلفن ثابت', ['02112345671']);
  await page.getByRole('radio', { name: /میان‌دوره/ }).click();
  await chooseSource(page);
  await source(page, 'اعتبار').click();
  await confirm(page);
  await passcode(page);
  await receipt(page);
  await page
    .getByText(/اعتبار [آ-ی]+/)
    .last()
    .waitFor();
  await button(page, 'بستن').click();

  await inquire(page, 'پرداخت با شناسه', ['1234567890182', '7654321']);
  await page.getByText('مالیات').waitFor();
  await chooseSource(page);
  await source(page, 'کیف پول').click();
  await confirm(page);
  await passcode(page);
  await receipt(page);
  await button(page, 'بستن').click();

  await inquire(page, 'گاز', ['1234567890136'], 'شناسه قبض');
  await chooseSource(page);
  await source(page, 'کیف پول').click();
  // The wallet stays in the list though it has too little, and another source can be chosen right
  // after.
  await page.getByText('موجودی ناکافی است').waitFor();
  await source(page, 'سپرده کوتاه مدت').click();
  await confirm(page);
  await passcode(page);
  await receipt(page);
});

test('a bill is not called unpaid, nor paid again, as long as the bank may still be paying it', async () => {
  const { page } = await atBills();
  // The faults come after the source is chosen and before the payment, so that looking up the bill
  // isn't hit by them.
  const payWithout = async (faults: Record<string, unknown>) => {
    await chooseSource(page);
    await source(page, 'سپرده کوتاه مدت').click();
    await zef.switch(faults);
    await confirm(page);
    await passcode(page);
  };
  // Replaces the page's timers, so it has to come before the app sets those that `fastForward` is
  // to run out.
  await page.clock.install();
  await inquire(page, 'برق', ['1234567890222']);
  await payWithout({ emptyPayments: true, failingIssuer: 'electricity' });
  // The issuer is away at first. It is asked again without a press.
  await button(page, 'تلاش مجدد').waitFor();
  await zef.switch({ failingIssuer: '' });
  await page.clock.fastForward(15_000);
  const maybe = page.getByText('شاید بانک هنوز در حال پرداخت باشد');
  await maybe.waitFor();
  // Without this button there is no way to pay a second time.
  expect(await button(page, 'انتخاب مبدا پرداخت').count()).toBe(0);
  // Asking for the bill anew tells the same.
  await button(page, 'استعلام مجدد').click();
  await page.keyboard.press('Escape');
  await inquire(page, 'برق', ['1234567890222']);
  await maybe.waitFor();
  // What the issuer said before doesn't count as an answer to a later question.
  await zef.switch({ failingIssuer: 'electricity' });
  await page.clock.fastForward(120_000);
  // Two minutes later the app asks again and gets no answer. It must not fall back on the earlier
  // one and offer to pay.
  await button(page, 'تلاش مجدد').waitFor();
  expect(await button(page, 'انتخاب مبدا پرداخت').count()).toBe(0);
  await zef.switch({ failingIssuer: '', emptyPayments: false });
  await button(page, 'تلاش مجدد').click();
  // Only a new answer from the issuer, after that time, makes the bill owed again.
  await page.getByText('این قبض هنوز بدهی دارد').waitFor();

  await payWithout({ latePayments: true });
  await maybe.waitFor();
  // Nor does opening the app again make it owed.
  await comeBack(page);
  await openBills(page);
  await inquire(page, 'برق', ['1234567890222']);
  await maybe.waitFor();
  expect(await button(page, 'انتخاب مبدا پرداخت').count()).toBe(0);
  // The payment that was still open now shows up as made.
  await zef.switch({ latePayments: false });
  await button(page, 'استعلام مجدد').click();
  await page.getByText('قبض پرداخت شده است').waitFor();
  await noDebt(page);
});

test('an expired login is renewed by one prompt, and the bill is still paid once', async () => {
  const { page } = await atBills();
  await inquire(page, 'تلفن همراه', ['09121234567']);
  await chooseSource(page);
  await source(page, 'سپرده کوتاه مدت').click();
  // Switched on last, so that the payment is the first to meet the expired login.
  await zef.switch({ expireLogins: true });
  await confirm(page);
  await passcode(page);
  await page.getByRole('heading', { name: 'برای ادامه مجددا وارد شوید' }).waitFor();
  // The first passcode was for the payment, this one is for the login. The payment then goes on
  // without being confirmed again.
  await passcode(page);
  await receipt(page);
  await button(page, 'بستن').click();
  await inquire(page, 'تلفن همراه', ['09121234567']);
  await noDebt(page);
});
