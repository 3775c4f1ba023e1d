/*
 * Leads a walker to the point where a transfer is confirmed, by way of a new destination, a saved
 * one, an earlier transaction or a debt in a group. `fillTransfer` takes the common way from the
 * home tab, and the roads differ in how they type the destination, which source they choose and
 * what they fill in afterwards. The debt is the only road here with a `check`, as its payment has
 * to show up in the group too.
 */
import type { Page } from 'playwright-core';
import type { Phone } from '../../sandbox/testing/Phone';
import { button, takeDestination } from '../steps';
import type { Road, Walker } from '../walker';
import { checkGroup, oweInGroup } from './debts';
import { fillCode, source, thousands } from './fields';

/**
 * Becomes part of a regular expression below, so a character with a meaning there would have to be
 * escaped.
 */
export const savedTransfer = 'اجاره';

/** From the home tab to the sheet in which a transfer is confirmed. */
async function fillTransfer(
  walker: Walker,
  number: (page: Page) => Promise<void>,
  bank: string,
  from: string | RegExp,
) {
  const { page } = walker;
  await button(page, 'انتقال وجه').click();
  await button(page, 'انتخاب مقصد').click();
  await button(page, 'مقصد جدید').click();
  // The caller types the destination, because a card number and an IBAN have different fields.
  // This must come before `takeDestination`, which takes what has been typed.
  await number(page);
  await takeDestination(page);
  await page.getByLabel('مبلغ را وارد کنید').fill(thousands(walker));
  await button(page, 'ادامه').click();
  // The sources are chosen under the tab of their bank, so `from` has to be one that this bank
  // has.
  await page.getByRole('tab', { name: bank }).click();
  await source(page, from).click();
  await button(page, 'تایید و ادامه').click();
}

async function chooseReason(page: Page) {
  await button(page, 'بابت').click();
  await page.getByRole('dialog', { name: 'بابت' }).getByRole('button').first().click();
}

/**
 * The digit after the word keeps the second pattern to the button with the amount, and away from
 * others that begin alike.
 */
const transfer = [/^تایید و ادامه$/, /^انتقال [\d۰-۹]/];

/** Who is paid. */
export interface Friend {
  card: string;
  /**
   * Starts with its two letters of the country, which are cut off before it is typed.
   */
  iban: string;
  phone: Phone;
}

export const transfersTo = (friend: Friend): Record<string, Road> => {
  const toCard = (page: Page) => page.getByLabel('شماره کارت').fill(friend.card);
  return {
    'a transfer': {
      onward: transfer,
      open: (walker) => fillTransfer(walker, toCard, 'سامان', 'سپرده کوتاه مدت'),
    },
    'a transfer with a code': {
      onward: transfer,
      hasNoPrompt: true,
      async open(walker) {
        const { page } = walker;
        const toIban = async () => {
          await page.getByRole('dialog').getByRole('tab', { name: 'شِبا' }).click();
          // The field takes the digits alone: "IR12..." is typed as "12...".
          await page.getByLabel('شِبا').fill(friend.iban.slice(2));
        };
        await fillTransfer(walker, toIban, 'ملی', 'سپرده');
        await fillCode(walker, page.getByLabel('رمز پویا', { exact: true }));
        await chooseReason(page);
      },
    },
    'a transfer from a card': {
      onward: transfer,
      hasNoPrompt: true,
      async open(walker) {
        const { page } = walker;
        // A card is told from a deposit by its masked number, which has four stars in a row.
        await fillTransfer(walker, toCard, 'سامان', /[*]{4}/);
        await fillCode(walker, page.getByLabel('رمز پویا', { exact: true }));
        await page.getByLabel('CVV2').fill('012');
      },
    },
    'a saved transfer': {
      onward: [new RegExp(`^${savedTransfer}`), /^تایید و ادامه$/],
      // Destination and amount come with the saved transfer, so nothing is typed and the walk
      // stops one button earlier than `fillTransfer` does.
      async open({ page }) {
        await button(page, 'انتقال وجه').click();
        await source(page, savedTransfer).click();
        await button(page, 'تایید و ادامه').waitFor();
      },
    },
    'a repeated transfer': {
      onward: [/^تکرار تراکنش$/, ...transfer],
      async open({ page }) {
        await page.getByRole('tab', { name: 'تراکنش‌ها' }).click();
        const chosen = button(page, 'حذف آنی (پل)');
        const kinds = button(page, 'نوع تراکنش');
        // Either label shows that the page is ready. The check that follows doesn't wait and would
        // otherwise take a page that is still loading for one without a filter.
        await chosen.or(kinds).first().waitFor();
        // The list stays as it was chosen.
        if (!(await chosen.isVisible())) {
          await kinds.click();
          await page.getByRole('dialog').getByRole('button', { name: 'آنی (پل)', exact: true }).click();
          await chosen.waitFor();
        }
        // The first row with an amount is the one to repeat, which needs at least one instant
        // transfer in the list.
        await source(page, 'ریال').click();
        await button(page, 'تکرار تراکنش').click();
        await button(page, 'تایید و ادامه').click();
        await chooseReason(page);
      },
    },
    'a debt in a group': {
      onward: [/شما.*دوست/, /^پرداخت$/, ...transfer],
      // The amounts that were paid are compared with those in the newest group of the two, so no
      // other group may be made before this runs.
      check: (walker, paid) => checkGroup(walker, friend.phone, paid),
      async open(walker) {
        const { page } = walker;
        // The debt exists before the groups are opened, and its title finds the right one among
        // those left by earlier walks.
        const group = await oweInGroup(walker, friend.phone);
        await page.getByRole('tab', { name: 'خدمات' }).click();
        await button(page, 'Sorvanik').filter({ visible: true }).click();
        await source(page, group).click();
        await page.getByRole('tab', { name: 'حساب‌کتاب' }).click();
        await source(page, /شما.*دوست/).click();
        await page.getByRole('dialog').getByRole('button', { name: 'پرداخت', exact: true }).click();
        await page.getByText('حساب مقصد پرداخت:').waitFor();
        // Whom the money goes to is found out first.
        await page.getByText('دوست', { exact: true }).nth(1).waitFor();
      },
    },
  };
};
