/*
 * Leads a walker through the app to the point where money is about to move or an order is about to
 * be carried out. Each road pairs an `open`, which does the clicking and typing, with the `onward`
 * patterns for the labels of the buttons that come next. The wallet roads share their first steps,
 * and the road to a new account goes through a form of several pages before it fills in a card.
 */
import type { Page } from 'playwright-core';
import { button } from '../steps';
import type { Road, Walker } from '../walker';
import { fillCode, inSheet, source, thousands } from './fields';

/**
 * Playwright refuses to click when a locator matches several elements, so a button of the same
 * name on a hidden page has to be left out.
 */
const next = (page: Page) => button(page, 'ادامه').filter({ visible: true }).click();

/** Chooses the first row of each of these lists. */
async function chooseFrom(page: Page, ...lists: string[]) {
  // The name finds both the field and the sheet that it opens. Each sheet must be gone before the
  // next field is clicked, or it could still lie over it.
  for (const name of lists) {
    await page.locator('[aria-haspopup=dialog]').filter({ hasText: name, visible: true }).click();
    const sheet = page.getByRole('dialog', { name });
    // Buttons without any text, such as a bare icon, are no rows of the list.
    await sheet.getByRole('button').filter({ hasText: /\S/ }).first().click();
    await sheet.waitFor({ state: 'detached' });
  }
}

/** Opens the wallet and types how much goes in or out. */
async function startWallet(walker: Walker, way: 'واریز' | 'برداشت') {
  const { page } = walker;
  await button(page, 'کیف پول').click();
  await button(page, way).click();
  await inSheet(page).fill(thousands(walker));
  await button(page, 'ادامه').click();
}

/**
 * The two ways in differ only in where the money comes from. The pattern asks for a digit after
 * the word, so it doesn't match the plain button that `startWallet` clicks.
 */
const fillWallet = (from: string): Road => ({
  onward: [/^واریز [\d۰-۹]/],
  async open(walker) {
    const { page } = walker;
    await startWallet(walker, 'واریز');
    await source(page, from).click();
    await page.getByRole('button', { name: /^واریز .* ریال$/ }).waitFor();
  },
});

/** Money into and out of what people have, and orders at their banks. */
export const accounts: Record<string, Road> = {
  'cash from a credit line': {
    onward: [/^برداشت [1-9]/],
    hasNoPrompt: true,
    async open(walker) {
      const { page, random } = walker;
      await page.getByTestId('android:id/creditBtnId').filter({ hasText: 'اعتبار' }).click();
      await button(page, 'برداشت نقدی').click();
      // A draw of 1500 becomes 1,500,000 rials, so the amount is always a multiple of a thousand.
      await inSheet(page).fill(String(random.whole(1000, 2000) * 1000));
      await page.getByRole('button', { name: /^برداشت .* ریال$/ }).click();
      await page.getByText('تایید برداشت').waitFor();
    },
  },
  'money into the wallet': fillWallet('سپرده کوتاه مدت'),
  'money into the wallet at a gateway': fillWallet('درگاه پرداخت'),
  'money out of the wallet': {
    onward: [/^برداشت [\d۰-۹]/],
    hasNoPrompt: true,
    async open(walker) {
      const { page } = walker;
      await startWallet(walker, 'برداشت');
      // The first IBAN on the page is where the money goes.
      await page.getByText(/^IR/).first().click();
      await page.getByRole('button', { name: /^برداشت .* ریال$/ }).waitFor();
    },
  },
  'an order of several people': {
    onward: [/^اجرا$/],
    isOnce: true,
    hasNoPrompt: true,
    async open({ page }) {
      await button(page, 'پیام‌ها').click();
      await button(page, 'مشاهده همه ملت').click();
      await source(page, 'پیش‌پرداخت قرارداد').click();
      await button(page, 'اجرا').waitFor();
    },
  },
  'opening an account': {
    onward: [/^پرداخت و افتتاح حساب/, /^پرداخت با کارت [\d۰-۹]/],
    isOnce: true,
    hasNoPrompt: true,
    async open(walker) {
      const { page, person } = walker;
      // The row reads differently once the person's identity has been confirmed, and both texts
      // lead on.
      await source(page, /بدون مراجعه به شعبه|هویت شما تایید شد/).click();
      // After an order without an answer the way leads past the page that tells of it.
      await page.getByRole('button', { name: /^(شروع )?افتتاح حساب$|^بازگشت به پرداخت$/ }).click();
      const picture = button(page, 'عکس بگیر');
      const form = page.getByText('اطلاعات شخصی');
      // The picture is not asked for each time. `isVisible` answers at once without waiting, so
      // one of the two has to be there before it is called.
      await picture.or(form).first().waitFor();
      if (await picture.isVisible()) await picture.click();
      await form.waitFor();
      await chooseFrom(page, 'محل تولد', 'محل صدور شناسنامه', 'دین', 'شغل');
      await next(page);
      await page.getByText('اطلاعات سپرده').waitFor();
      await chooseFrom(page, 'نوع سپرده', 'شعبه');
      await next(page);
      await page.getByRole('button', { name: /^پرداخت و افتتاح حساب .* ریال$/ }).click();
      const field = (name: string) => page.getByRole('dialog').getByRole('textbox', { name });
      await field('شماره کارت').fill(person.card.pan);
      await fillCode(walker, field('رمز پویا'));
      await field('CVV2').fill(person.card.cvv2);
      // The card keeps its expiry with the year first: "0712" gives the month 12 and the year 07.
      await field('ماه').fill(person.card.expires.slice(2));
      await field('سال').fill(person.card.expires.slice(0, 2));
    },
  },
};
