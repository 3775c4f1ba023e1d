/*
 * Leads a walker to the payment of bills, top-ups and internet packages. The bill roads always pay
 * from the deposit, while the two others share `choosePayer`, which draws the source at random.
 * Each `open` ends when the button that pays is there, without pressing it.
 */
import type { Page } from 'playwright-core';
import { button, openBills } from '../steps';
import type { Road, Walker } from '../walker';
import { inSheet, source } from './fields';

async function openTopUps(page: Page) {
  await page.getByRole('tab', { name: 'خدمات' }).click();
  await button(page, 'خرید شارژ').click();
}

/**
 * Once a source is chosen the button to pay appears, and waiting for it keeps the walk from going
 * on too early.
 */
async function choosePayer({ page, random }: Walker) {
  await source(page, random.pick(['سپرده کوتاه مدت', 'کیف پول', 'اعتبار'])).click();
  await page.getByRole('button', { name: /^پرداخت/ }).waitFor();
}

export const purchases: Record<string, Road> = {
  'a bill': {
    onward: [/^انتخاب مبدا پرداخت$/, /سپرده کوتاه مدت/, /^تایید و پرداخت$/],
    async open({ page, random }) {
      await openBills(page);
      await button(page, 'قبض جدید').click();
      await button(page, 'آب').click();
      // Its last digits are those of a water bill that is owed.
      await inSheet(page).fill(`1${random.digits(9)}012`);
      await button(page, 'استعلام قبض').click();
      await button(page, 'انتخاب مبدا پرداخت').click();
      await source(page, 'سپرده کوتاه مدت').click();
      await button(page, 'تایید و پرداخت').waitFor();
    },
  },
  'bills together': {
    onward: [/^پرداخت [\d۰-۹]/, /سپرده کوتاه مدت/, /^تایید و پرداخت$/],
    most: 3,
    async open({ page, person }) {
      // As long as nobody knows whether a bill has been paid, it can't be paid again.
      await person.saveBills();
      // The list is opened after the bills have been saved, so that it has them from the start.
      await openBills(page);
      await page.getByText('استعلام همه').click();
      await page.getByRole('button', { name: /^پرداخت [\d۰-۹].* ریال$/ }).click();
      await source(page, 'سپرده کوتاه مدت').click();
      await button(page, 'تایید و پرداخت').waitFor();
    },
  },
  'a top-up': {
    onward: [/^پرداخت [\d۰-۹]/],
    async open(walker) {
      const { page } = walker;
      await openTopUps(page);
      // The number that the page offers is taken as it is, unlike in the road to a package.
      await button(page, 'تایید').click();
      await button(page, 'تایید و انتخاب مبدا').click();
      await choosePayer(walker);
    },
  },
  'an internet package': {
    onward: [/گیگابایت/, /^پرداخت [\d۰-۹]/],
    async open(walker) {
      const { page } = walker;
      await openTopUps(page);
      await page.getByRole('tab', { name: 'بسته اینترنت' }).click();
      // Only this page has this operator.
      await page.getByRole('radio', { name: 'دیتا', exact: true }).waitFor();
      // The page for top-ups is left for certain by now; typed any earlier, the number could land
      // in a field of that page.
      await page.getByRole('textbox', { name: 'شماره موبایل را وارد کنید' }).fill('09211234567');
      await button(page, 'تایید').click();
      await source(page, 'گیگابایت').click();
      await choosePayer(walker);
    },
  },
};
