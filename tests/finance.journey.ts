/*
 * Drives the screen of personal finances through one month: its chart, its list of categories and
 * the movements behind them, then through failed requests and through a person without a bank.
 * `financesOf` adds a person with the given banks, signs in and opens the screen. The tests hold
 * no fixed amounts: `amountsIn` reads the numbers off the screen, and the sum of one part is
 * compared with what another part shows. A refusal switched on through `zef` lasts until it is
 * replaced or lifted.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { button, loggedIn, numberOf } from './steps';

const zef = bank();

/** Opens the personal finances of somebody who has added these banks. */
async function financesOf(nationalId: string, mobile: string, banks: number[]) {
  await zef.person(banks, nationalId, mobile);
  const page = await loggedIn(zef, nationalId, mobile);
  await button(page, 'مدیریت مالی').click();
  return page;
}

// What belongs to the other tab is hidden from screen readers, and from these searches.
const slices = (page: Page) => page.getByRole('button', { name: /%$/ });
/** Each row is a card with a button in it. */
const rows = (page: Page) => page.getByRole('button', { name: /% / }).locator('..');
const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);
/**
 * Takes the Persian digits in front of 'ریال', so '۱,۲۵۰ ریال' counts as 1250. A text without such
 * an amount throws here instead of being skipped.
 */
const amountsIn = async (texts: Promise<string[]>) =>
  (await texts).map((text) => numberOf(/([۰-۹,]+)\s*ریال/.exec(text)![1]!));

/** The month before this one, as the app writes it. */
function lastMonth() {
  const write = (date: Date, options: Intl.DateTimeFormatOptions, locale = 'fa-IR') =>
    new Intl.DateTimeFormat(locale, { ...options, timeZone: 'Asia/Tehran' }).format(date);
  // The day of the month in the Persian calendar, written in Latin digits because `Number` can't
  // read Persian ones.
  const today = Number(write(new Date(), { day: 'numeric' }, 'en-u-ca-persian-nu-latn'));
  // Going back by today's day number lands on the last day of the month before: on the 5th, five
  // days back.
  const date = new Date(Date.now() - today * 24 * 60 * 60 * 1000);
  return { month: write(date, { month: 'long' }), year: write(date, { year: 'numeric' }) };
}

test('a month by category: its chart, its list, and the movements behind each category', async () => {
  const page = await financesOf('0012345911', '09121130001', [3, 11]);
  await rows(page).first().waitFor();
  const { month, year } = lastMonth();
  // The year is chosen before the month, since in the first month of a year the month before
  // belongs to another year.
  await page.getByRole('button', { name: 'انتخاب سال' }).click();
  await button(page, year).click();
  await page.getByRole('tab', { name: month }).click();

  // The last row is below the screen. It comes into sight and grows while its slice is chosen.
  await expect.poll(() => slices(page).count()).toBeGreaterThan(2);
  // Measures afresh at each call, as the row moves and grows while the chart is used.
  const box = async () => (await rows(page).last().boundingBox())!;
  const { width, y } = await box();
  expect(y).toBeGreaterThan(844);
  await slices(page).last().click();
  // A margin of two percent: a row 350 wide has to pass 357.
  await expect.poll(async () => (await box()).width).toBeGreaterThan(width * 1.02);
  await expect.poll(async () => (await box()).y).toBeLessThan(844 - 64);
  await slices(page).last().click();
  await expect.poll(async () => (await box()).width).toBe(width);

  const amounts = await amountsIn(rows(page).allInnerTexts());
  // The locale separates thousands with '٬' while the screen uses a comma, so '۱٬۲۵۰' has to
  // become '۱,۲۵۰' before it can be found.
  await page.getByText(sum(amounts).toLocaleString('fa').replaceAll('٬', ','), { exact: true }).waitFor();

  // The smallest categories have few movements, all of which are in sight. The tapped one comes first.
  const detail = page.getByTestId('android:id/detailScreenScreenId');
  const total = async () => sum(await amountsIn(detail.getByText(/ ریال$/).allInnerTexts()));
  // The very last row is passed over: of six rows these are the indexes 3 and 4.
  const [secondSmallest, smallest] = [amounts.length - 3, amounts.length - 2];
  await rows(page).nth(smallest).click();
  await expect.poll(total).toBe(amounts[smallest]);
  // The tapped category has moved to the front, which shifts those before it by one: the row with
  // index 3 is the tab with index 4.
  await detail
    .getByRole('tab')
    .nth(secondSmallest + 1)
    .click();
  await expect.poll(total).toBe(amounts[secondSmallest]);

  await button(page, 'بازگشت').click();
  // The month chosen earlier must outlast both the way back and the change to the income tab.
  await page.getByRole('tab', { name: month, selected: true }).waitFor();
  await page.getByRole('tab', { name: 'درآمد' }).click();
  await page.getByText('مجموع درآمد').waitFor();
  await page.getByRole('tab', { name: month, selected: true }).waitFor();
});

test('what fails is no empty month, and can be tried again', async () => {
  const refuse = (refusedOperation: string | null) => zef.switch({ refusedOperation });
  // Switched on before signing in, so that the very first load fails.
  await refuse('GET /api/pfm/categorized-statement');
  const page = await financesOf('0012345912', '09121130002', [3]);
  await button(page, 'تلاش مجدد').waitFor();
  // Replaces the first refusal: the month loads at the next try, while the detail behind a
  // category now fails.
  await refuse('GET /api/pfm/category/:id/detail');
  await button(page, 'تلاش مجدد').click();
  await rows(page).first().click();
  await button(page, 'تلاش مجدد').waitFor();
  await refuse(null);
  await button(page, 'تلاش مجدد').click();
  await page
    .getByText(/ ریال$/)
    .last()
    .waitFor();
});

test('somebody without a bank is offered to add one, and then sees its month', async () => {
  const page = await financesOf('0012345913', '09121130003', []);
  await page.getByText('برای دیدن گزارش مالی').waitFor();
  await button(page, 'افزودن بانک').click();
  await page.getByText('سامان', { exact: true }).last().click();
  // Listening has to start before the press, or a page that opens quickly would be missed.
  const opened = page.context().waitForEvent('page');
  await button(page, 'ورود اطلاعات بانکی').click();
  await (await opened).getByRole('button', { name: 'اجازه می‌دهم' }).click();
  // The consent is given in the other page, and the first page has to show the rows without being
  // reloaded here.
  await rows(page).first().waitFor();
});
