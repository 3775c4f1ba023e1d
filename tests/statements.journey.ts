/*
 * Drives the banking app in a browser through its payment report and its deposit statements:
 * filters, receipts, repeated transfers and failed loads. The longer tests begin at `atTheReport`,
 * which makes a new person, asks for their payments and logs in; the fetched list then tells which
 * rows the screen has to show. `find` and `row` lead from a payment to its row by the amount. The
 * tests share one `zef`, and a test that turns on one of its switches turns it off again before it
 * needs normal answers.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { TransactionReportItem } from '@/services';
import type { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { loggedIn, button, passcode, swipe } from './steps';

const zef = bank();

/**
 * Gives each call of `atTheReport` a person of its own. It has to stay below 8, as the last tests
 * use the numbers that end in 8 and 9.
 */
let count = 0;
/** Opens the tab with payments for somebody with these banks. Their payments are those of the last months. */
async function atTheReport(banks: number[]) {
  // The first call gives 0012346001 and 09126660001. The count is the last digit of both, so a
  // tenth call would make them too long.
  count += 1;
  const [nationalId, mobile] = [`001234600${count}`, `0912666000${count}`];
  const payments = await allPayments(await zef.person(banks, nationalId, mobile));
  const page = await loggedIn(zef, nationalId, mobile);
  await page.getByText('بانک‌های من').waitFor();
  await page.getByRole('tab', { name: 'تراکنش‌ها' }).click();
  return { page, mobile, payments };
}

/** Those of three months, which are never shorter than this. */
async function allPayments(person: Phone) {
  // Three months can be as short as 28 + 31 + 30 = 89 days, from February on in a common year.
  const fromDate = new Date(Date.now() - 89 * 24 * 60 * 60 * 1000).toISOString();
  // One request has to bring everything, as nothing asks for a second page. The tests take the
  // first item as the newest and the last as the oldest.
  const { data } = await person.ask<{ transactions: TransactionReportItem[] }>('POST /api/transaction/report', {
    body: { offset: 0, length: 1000, fromDate },
  });
  return data.transactions;
}

/**
 * Groups by thousands first and then swaps the digits, so comma and minus stay as they are:
 * -1250000 becomes -۱,۲۵۰,۰۰۰.
 */
const inFigures = (amount: number) =>
  `${amount < 0 ? '-' : ''}${Math.abs(amount).toLocaleString('en')}`.replace(
    /\d/g,
    (digit) => '۰۱۲۳۴۵۶۷۸۹'[Number(digit)]!,
  );

/** A row by its amount: no two payments have the same one. */
const row = (page: Page, { amount }: { amount: number }) =>
  page
    .getByRole('button')
    .filter({ hasText: inFigures(amount) })
    .first();
/** Scrolls down to a payment, from the newest one. */
async function find(page: Page, payment: { amount: number }) {
  // Before any row has loaded there is nothing to scroll.
  await page.getByRole('button').filter({ hasText: 'ریال' }).first().waitFor();
  // The wheel turns whatever is under the pointer, so that has to be over the list first.
  await page.mouse.move(200, 500);
  // Back to the top, because the loop only searches downwards and would miss a payment above the
  // current position.
  await page.mouse.wheel(0, -100_000);
  await page.waitForTimeout(250);
  // `isVisible` answers at once, without waiting. The loop has no end of its own: for a payment
  // that the filters leave out it runs until the test times out.
  while (!(await row(page, payment).isVisible())) {
    await page.mouse.wheel(0, 500);
    // The wheel has to rest, or all its turns count as one.
    await page.waitForTimeout(250);
  }
  return row(page, payment);
}
const sheet = (page: Page) => page.getByRole('dialog');
/**
 * A chip with a choice goes by that choice: once 'قبض' is chosen, its cancel icon is 'حذف قبض'.
 */
const remove = (page: Page, chip: string) => page.getByRole('button', { name: `حذف ${chip}` });

/**
 * `chip` is the name the chip has now. One that already has a choice isn't found by its first name
 * until the choice is removed.
 */
async function choose(page: Page, chip: string, choice: string) {
  await button(page, chip).click();
  await sheet(page).getByRole('button', { name: choice, exact: true }).click();
}

test('the report goes down to its last payment, can be narrowed, and opens receipts', async () => {
  const { page, payments } = await atTheReport([3, 13]);
  // With only a few payments, the oldest could be on the screen without any scrolling.
  expect(payments.length).toBeGreaterThan(60);
  const oldest = payments.at(-1)!;
  await row(page, payments[0]!).waitFor();
  await find(page, oldest);

  // A bill's receipt. Coming back, the person goes on at that bill.
  await choose(page, 'نوع تراکنش', 'قبض');
  // The chip shows that the choice has been taken over, so `find` doesn't start while the sheet is
  // still at work.
  await remove(page, 'قبض').waitFor();
  // Both kinds are expected under the one filter 'قبض': the bill that was paid and the money that
  // came back for one.
  const bill = payments.find(({ transferDestinationType }) => transferDestinationType === 'ELECTRICITY_BILL')!;
  const refund = payments.find(({ transferType }) => transferType === 'BILL_PAYMENT_REVERSE')!;
  for (const [payment, words] of [
    [bill, ['قبض پرداخت شد', 'نوع قبض', 'برق']],
    [refund, ['بازگشت وجه انجام شد']],
  ] as const) {
    await (await find(page, payment)).click();
    for (const text of words) await page.getByText(text, { exact: true }).last().waitFor();
    await page
      .getByText(inFigures(Math.abs(payment.amount)), { exact: true })
      .last()
      .waitFor();
    // `count` doesn't wait, so this says something only because the texts above have already shown
    // that the receipt is open.
    expect(await button(page, 'تکرار تراکنش').count()).toBe(0);
    await button(page, 'بستن').click();
    await page.getByText('تراکنش‌های من').waitFor();
    // A trial click checks that the row is there and not covered, but doesn't open the receipt
    // again. `find` isn't used, as it would scroll to the top and hide a lost position.
    await row(page, payment).click({ trial: true });
  }

  // Each chip narrows what the others have left.
  await remove(page, 'قبض').click();
  await choose(page, 'بانک مبدا', 'پاسارگاد');
  const atPasargad = payments.filter((payment) => payment.bank?.id === 13);
  await row(page, atPasargad[0]!).waitFor();
  // Not the first one, so that the first has to disappear when the tracking number narrows the
  // list.
  const one = atPasargad[3]!;
  await button(page, 'شماره پیگیری').click();
  await sheet(page).getByRole('textbox').fill(one.trackingNumber!);
  await button(page, 'اعمال فیلتر').click();
  await row(page, one).waitFor();
  await expect.poll(() => row(page, atPasargad[0]!).count()).toBe(0);
  await button(page, 'توضیحات').click();
  await sheet(page).getByRole('textbox').fill('چیز دیگر');
  await button(page, 'اعمال فیلتر').click();
  await page.getByText('آیتمی جهت نمایش').waitFor();

  // An empty list is loaded again by a pull, too.
  await zef.switch({ refusedOperation: 'POST /api/transaction/report' });
  // The wait for the error starts together with the pull, so a message that comes before the
  // finger lifts is seen too.
  await Promise.all([page.getByText('خطایی در دریافت اطلاعات رخ داده است').waitFor(), swipe(page, 400, 700)]);
  await zef.switch({ refusedOperation: null });

  // What is typed in a sheet that is closed otherwise is forgotten.
  await button(page, 'چیز دیگر').click();
  await sheet(page).getByRole('textbox').fill('');
  await page.keyboard.press('Escape');
  await sheet(page).waitFor({ state: 'detached' });
  // The chip still has its old text, so the emptied field was not applied. Without it the tracking
  // number still narrows the list, and `one` is back.
  await remove(page, 'چیز دیگر').click();
  await row(page, one).waitFor();
});

test('a transfer is repeated, at a bank that takes a signature and at one that sends codes', async () => {
  const { page, mobile, payments } = await atTheReport([3, 11]);
  for (const bankId of [3, 11]) {
    const transfer = payments.find(
      ({ transferType, ...payment }) => transferType === 'INSTANT_INTERBANK_TRANSFER' && payment.bank?.id === bankId,
    )!;
    // Only in the first round: the filter stays on for the second, where the chip no longer has
    // this name.
    if (bankId === 3) await choose(page, 'نوع تراکنش', 'آنی (پل)');
    await (await find(page, transfer)).click();
    await button(page, 'تکرار تراکنش').click();
    await button(page, 'تایید و ادامه').click();
    await button(page, 'بابت').click();
    await page.getByRole('dialog', { name: 'بابت' }).getByRole('button').first().click();
    if (bankId === 11) {
      await button(page, 'دریافت رمز پویا').click();
      // The code is sent by the press above, so it can be read only after that.
      await page.getByLabel('رمز پویا', { exact: true }).fill(await zef.code(mobile));
    }
    // The digit after the word picks the button with the amount, and no other that begins with the
    // same word.
    await page.getByRole('button', { name: /^انتقال [\d۰-۹]/ }).click();
    if (bankId === 3) await passcode(page);
    await page.getByText('انتقال انجام شد').last().waitFor();
    await button(page, 'بستن').click();
    // The newest payment stands on top, and the old one below.
    await page.getByText('تراکنش‌های من').waitFor();
    // The repeated transfer has the amount of the old one, so two rows match. `row` can't count
    // them, as it stops at the first.
    await expect
      .poll(() =>
        page
          .getByRole('button')
          .filter({ hasText: inFigures(transfer.amount) })
          .count(),
      )
      .toBe(2);
  }
});

test('a statement shows that a lost payment was never made, and what else went through the deposits', async () => {
  const { page, payments } = await atTheReport([3, 17]);
  const transfer = payments.find(
    ({ transferType, bank: from }) => transferType === 'INSTANT_INTERBANK_TRANSFER' && from?.id === 3,
  )!;
  await choose(page, 'نوع تراکنش', 'آنی (پل)');
  await (await find(page, transfer)).click();
  await button(page, 'تکرار تراکنش').click();
  await button(page, 'تایید و ادامه').click();
  await button(page, 'بابت').click();
  await page.getByRole('dialog', { name: 'بابت' }).getByRole('button').first().click();
  // Only from here on, so that the steps before get their answers and the transfer itself is lost.
  await zef.switch({ away: true });
  await page.getByRole('button', { name: /^انتقال [\d۰-۹]/ }).click();
  await passcode(page);
  await button(page, 'مشاهده صورتحساب').click();

  // Without the bank there is no statement, and no empty one either.
  await button(page, 'تلاش مجدد').waitFor();
  await zef.switch({ away: false });
  await button(page, 'تلاش مجدد').click();
  const movements = page.getByTestId(/statementCard/);
  await movements.first().waitFor();
  // Without the sign, the figures would be found in money that went out as well as in money that
  // came in.
  expect(await movements.first().innerText()).not.toContain(inFigures(Math.abs(transfer.amount)));

  // The first movement of this person's month is money that went out; money that came in is green.
  await choose(page, 'نوع تراکنش', 'واریز');
  await remove(page, 'واریز').waitFor();
  await movements.first().click();
  await page.getByText('مانده پس از تراکنش').waitFor();
  await button(page, 'بستن').click();

  // More than a year is refused, and a month of last year is empty. The cancel icon leads back to this month.
  const days = page.getByRole('button', { name: /^[۰-۹]+ .* - / });
  const removeDays = page.getByRole('button', { name: /^حذف .* - / });
  const thisMonth = await days.innerText();
  // Moves one end of the range in the sheet that is already open. The date picker has to be gone
  // before the filter can be applied.
  const aYearEarlier = async (field: RegExp) => {
    await page.getByRole('button', { name: field }).click();
    await page.getByRole('spinbutton', { name: 'سال' }).press('ArrowUp');
    await button(page, 'تایید').click();
    await page.getByRole('spinbutton').first().waitFor({ state: 'detached' });
    await button(page, 'اعمال فیلتر').click();
  };
  await days.click();
  // With only the start moved, the range is a year and a month. It is refused and the sheet stays
  // open, so the next call can move the end too, which makes it one month again.
  await aYearEarlier(/^از تاریخ/);
  await page.getByText('بیشتر از یک سال').waitFor();
  await aYearEarlier(/^تا تاریخ/);
  await page.getByText('آیتمی جهت نمایش').waitFor();
  expect(await days.innerText()).not.toBe(thisMonth);
  await removeDays.click();
  await movements.first().waitFor();
  expect(await days.innerText()).toBe(thisMonth);
  // A notice doesn't take the place of an error.
  await page.getByText('بیشتر از یک سال').waitFor({ state: 'detached' });
  // The range is already the default one, so this time there is nothing to take away and a notice
  // says so.
  await removeDays.click();
  await page.getByText('به صورت پیش‌فرض ۱ ماه').waitFor();

  // Another deposit; a bank without statements, where another try doesn't help; and one that is down.
  const chooseDeposit = async (bankName: string, kind: string) => {
    await page
      .getByTestId(/fillView/)
      .filter({ visible: true })
      .click();
    await page.getByRole('tab', { name: bankName }).click();
    await page.getByRole('button').filter({ hasText: kind }).last().click();
  };
  await chooseDeposit('سامان', 'سپرده جاری');
  // It earns interest once in about a month.
  await page
    .getByText(/سود سپرده|آیتمی جهت نمایش/)
    .first()
    .waitFor();
  await chooseDeposit('سپه', 'سپرده');
  await page.getByText('این بخش برای این بانک در دسترس نیست').waitFor();
  expect(await button(page, 'تلاش مجدد').count()).toBe(0);
  // Set before the deposit is chosen, so that its first load fails, and taken back before the
  // other try.
  await zef.switch({ failingBank: 3 });
  await chooseDeposit('سامان', 'سپرده کوتاه مدت');
  await button(page, 'تلاش مجدد').waitFor();
  await zef.switch({ failingBank: null });
  await button(page, 'تلاش مجدد').click();
  await movements.first().waitFor();
});

test('a statement that is opened before the banks have answered waits for them', async () => {
  const { nationalId, mobile } = await zef.person([3], '0012346009', '09126660009');
  await zef.switch({ slowBank: 3 });
  const page = await loggedIn(zef, nationalId, mobile);
  await button(page, 'صورتحساب').click();
  // The question for a deposit shows that the page is open while the bank still hasn't answered.
  // Only then is the bank let go.
  await page.getByText('سپرده یا کارت خود را انتخاب کنید').first().waitFor();
  await zef.switch({ slowBank: null });
  await page
    .getByTestId(/statementCard/)
    .first()
    .waitFor();
});

test('a next page that never comes is asked for once by each try, though the end of the list moves meanwhile', async () => {
  const { nationalId, mobile } = await zef.person([3], '0012346008', '09126660008');
  const page = await loggedIn(zef, nationalId, mobile);
  let asked = 0;
  await page.route('**/deposit/statement', (route) => {
    const { offset } = route.request().postDataJSON() as { offset: number };
    // The first page has offset 0 and goes through; each later one is counted and cut off.
    if (!offset) return route.continue();
    asked += 1;
    return route.abort();
  });
  await button(page, 'صورتحساب').click();
  const again = button(page, 'تلاش مجدد');
  // Each poll swipes up once more and then counts, until the end of the list is reached and the
  // failed page offers another try.
  await expect.poll(async () => (await swipe(page, 650, 150), again.count())).toBe(1);
  const before = asked;
  await again.click();
  // Leaves time for requests too many to be counted. The button alone proves little, as it may
  // still be the one from before the press.
  await page.waitForTimeout(1500);
  await again.waitFor();
  expect(asked).toBe(before + 1);
});
