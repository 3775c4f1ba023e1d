/*
 * Follows a company's credit line in a phone browser: its figures, withdrawals of cash, a bill
 * paid on credit and the list of transactions. `person` registers somebody at the test bank and
 * returns a `phone` that speaks to the API and an `open` that signs the same person in to the
 * browser. Tests prepare data and read the true figures through the first, act through the second,
 * and compare. A withdrawal runs through `askForCash`, sometimes the partner bank's page and a
 * choice of deposit, then `confirm` and `receipt`.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { CompanyCreditInfo, TransactionReportItem } from '@/services';
import type { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { allow, loggedIn, bankPage, button, signUp, swipe } from './steps';

const zef = bank();
const partnerBank = 5;
const [river, sprout, sun] = [
  { id: 101, name: 'رودخانه' },
  { id: 102, name: 'جوانه' },
  { id: 103, name: 'خورشید' },
];

/** Somebody with credit lines. If the digit is even, they have one deposit at the partner bank, else two. */
const idWith = (digit: number, count: number) => `0012${count}4${digit}5`;

/**
 * Counted up for each person so that no two share an identity. The first gets 101, which with
 * digit 1 makes the id 0012101415. Three digits keep the id and the mobile number at their proper
 * lengths.
 */
let count = 100;
async function person(banks: number[], digit = 1) {
  count += 1;
  const [nationalId, mobile] = [idWith(digit, count), `09127770${count}`];
  const phone = await zef.person(banks, nationalId, mobile);
  // Signing in is left to the test, which can first change this person's data through `phone`.
  return { phone, open: () => openCredit(nationalId, mobile) };
}

const toCredit = async (page: Page) => {
  await page.getByTestId('android:id/creditBtnId').filter({ hasText: 'اعتبار' }).click();
  await page.getByText('اعتبار باقی‌مانده', { exact: true }).waitFor();
};

async function openCredit(nationalId: string, mobile: string) {
  const page = await loggedIn(zef, nationalId, mobile);
  await toCredit(page);
  return page;
}

/**
 * The type of the answer is the caller's claim and is not checked when it arrives.
 */
const post = async <Answer>(phone: Phone, path: string, body: object) =>
  (await phone.ask<Answer>(`POST /api/${path}`, { body })).data;
const creditOf = (phone: Phone, companyId: number) => post<CompanyCreditInfo>(phone, 'credit/company', { companyId });

/**
 * Writes an amount as the app shows it: -2000000 becomes '-۲,۰۰۰,۰۰۰'. The minus is put in front
 * by hand, because the Persian locale has a sign of its own, and its separator is exchanged for a
 * comma.
 */
const figures = (amount: number) =>
  `${amount < 0 ? '-' : ''}${Math.abs(amount).toLocaleString('fa').replaceAll('٬', ',')}`;
const message = (page: Page, text: string) => page.getByText(text).first().waitFor();

async function choose(page: Page, { name }: { name: string }) {
  await page.getByText('شرکت', { exact: true }).click();
  await page.getByRole('dialog').getByText(name).click();
  // Later steps look for a dialog without naming it, so this one has to be gone first.
  await page.getByRole('dialog').waitFor({ state: 'hidden' });
}

/** Types an amount in the sheet, and presses its button. */
async function ask(page: Page, amount: number) {
  await page.getByRole('dialog').getByRole('textbox').fill(String(amount));
  // The button carries the typed amount in Latin digits, as in 'برداشت 3,000,000 ریال', so finding
  // it also proves that it followed the field.
  await button(page, `برداشت ${amount.toLocaleString('en')} ریال`).click();
}
async function askForCash(page: Page, amount: number) {
  await button(page, 'برداشت نقدی').click();
  await ask(page, amount);
}

const confirmScreen = (page: Page) => page.getByText('تایید برداشت').waitFor();
async function confirm(page: Page, amount: number) {
  // The button in the sheet has the same label, so the new screen has to be there before anything
  // is pressed.
  await confirmScreen(page);
  // Pressed twice in quick succession, as an impatient finger does. The tests that compare the
  // credit before and after show that the money is taken once.
  await button(page, `برداشت ${amount.toLocaleString('en')} ریال`).dblclick();
}
const receipt = (page: Page) => page.getByText('برداشت از اعتبار انجام شد').waitFor();

test('each of three companies shows its own figures and what it allows, and a tour explains them once', async () => {
  const { phone } = await person([3]);
  // The answers keep the order of the companies, so the same index fits both lists below.
  const infos = await Promise.all([river, sprout, sun].map(({ id }) => creditOf(phone, id)));
  const page = await zef.phone({ takesTours: true });
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await signUp(page, zef, phone.nationalId, phone.mobile);
  await button(page, 'رد کردن').click();
  await toCredit(page);
  const tooltip = page.getByRole('dialog');
  const tour = async (...texts: string[]) => {
    for (const [index, text] of texts.entries()) {
      await tooltip.getByText(text).waitFor();
      // Goes on after each text but the last: with four texts, index 3 looks for the button that
      // ends the tour.
      await button(page, index + 1 < texts.length ? 'بعدی' : 'پایان').click();
    }
    await tooltip.waitFor({ state: 'hidden' });
  };
  const remaining = `قابل استفاده ${figures(infos[0]!.availableAmount)} ریال`;
  await tour(remaining, 'جزئیات اعتبار', '۱.۹%', 'اعتبار ابتدای ماه');

  await button(page, 'نمایش مبلغ').last().click();
  for (const [index, company] of [river, sprout, sun].entries()) {
    // The first company is already shown when the screen opens, so only the others are chosen.
    if (index) await choose(page, company);
    const { availableAmount, cashOutDoneAmount, cashOutLimitAmount, withdrawEnabled } = infos[index]!;
    await page.getByText(figures(availableAmount), { exact: true }).last().waitFor();
    for (const amount of [cashOutDoneAmount, cashOutLimitAmount!]) {
      await page
        .getByText(`${figures(amount)} ریال`, { exact: true })
        .first()
        .waitFor();
    }
    // `Number` turns the permission into the expected count, 1 or 0. `count` does not wait, so the
    // figures above have to show first that this company has been loaded.
    expect(await button(page, 'برداشت نقدی').count()).toBe(Number(withdrawEnabled));
  }
  await button(page, 'آشنایی با این صفحه').last().click();
  // When asked for by hand, the tour has three steps instead of four, the last of which carries
  // the closing button.
  await tour('قابل استفاده', 'جزئیات اعتبار', '۱.۹%');
});

test('cash goes to the deposit that the company knows, and each limit is told in its own words', async () => {
  const { phone, open } = await person([3]);
  const before = await creditOf(phone, river.id);
  const page = await open();
  await askForCash(page, 999_999);
  await message(page, 'مبلغ وارد شده کمتر از حد مجاز است');
  // One rial more than the server allows. A refusal leaves the sheet open, so the amount is simply
  // replaced.
  await ask(page, before.availableWithdrawAmount + 1);
  await message(page, 'مبلغ وارد شده بیشتر از حد مجاز است');
  await ask(page, 3_000_000);
  await confirm(page, 3_000_000);
  await receipt(page);
  await button(page, 'بستن').click();

  const after = await creditOf(phone, river.id);
  expect(after.availableAmount).toBe(before.availableAmount - 3_000_000);
  // Uses up the month's remaining withdrawals through the API. With one done and a limit of three,
  // it sends 1,000,001 and 1,000,002.
  for (let done = after.cashOutDoneCount!; done < after.cashOutLimitCount!; done++) {
    await post(phone, 'credit/company/withdraw', { companyId: river.id, amount: 1_000_000 + done });
  }
  // Enters the credit screen again, so that it knows of the withdrawals made behind its back.
  await toCredit(page);
  await button(page, 'برداشت نقدی').click();
  await message(page, 'تعداد برداشت‌های مجاز شما برای این ماه به اتمام رسیده است');
});

/** Asks for cash, and is led to the partner bank's own page. */
async function askThroughPartner(page: Page, amount: number) {
  await askForCash(page, amount);
  await button(page, 'افزودن بانک').last().click();
  return bankPage(page, 'ورود اطلاعات بانکی');
}

test('without such a deposit the partner bank is added first, and what was asked for last goes on', async () => {
  // The odd digit gives two deposits at the partner bank, so the app cannot choose one by itself.
  const { phone, open } = await person([partnerBank], 1);
  const { data } = await phone.ask<{ depositDtoList: { id: number; depositNumber: string }[] }>(
    `GET /api/bank/${partnerBank}/deposit/all`,
  );
  const [usual, blocked] = data.depositDtoList;
  await post(phone, 'credit/deposit/info', { companyId: river.id, depositId: blocked!.id });
  // The bank was needed to read the deposits and name one of them to the company. It is removed
  // now, so that the app has to ask for it.
  await phone.ask(`DELETE /api/user/bank/${partnerBank}`);

  const page = await open();
  // The first request is abandoned on the bank's page. The second has another company and another
  // amount, and those are the ones that have to come back after permission is given.
  await (await askThroughPartner(page, 5_000_000)).close();
  await choose(page, sun);
  await allow(await askThroughPartner(page, 2_000_000));
  await message(page, 'بانک شما با موفقیت افزوده شد');

  const deposit = (number: string) =>
    page.getByRole('button').filter({ hasText: number.replace(/\d/g, (digit) => figures(Number(digit))) });
  await deposit(blocked!.depositNumber).click();
  await confirm(page, 2_000_000);
  await message(page, 'حساب بانکی شما مسدود شده است');
  // Leaves the confirmation of the refused deposit, back to where the other one can be chosen.
  await page.keyboard.press('Escape');
  await deposit(usual!.depositNumber).click();
  await confirm(page, 2_000_000);
  await receipt(page);
  await page.getByText(`اعتبار ${sun.name}`).last().waitFor();
  // At least, not exactly, because other cash may already have been taken this month.
  expect((await creditOf(phone, sun.id)).cashOutDoneAmount).toBeGreaterThanOrEqual(2_000_000);
});

test('the only deposit at the partner bank is taken at once, and cash without an answer is not asked for again', async () => {
  const { phone, open } = await person([], 0);
  const before = await creditOf(phone, sun.id);
  const page = await open();
  await choose(page, sun);
  await allow(await askThroughPartner(page, 2_000_000));
  await confirmScreen(page);
  // Switched on only at the confirmation, so that the steps before it are answered as usual.
  await zef.switch({ cutPayments: true });
  await confirm(page, 2_000_000);
  await message(page, 'نتیجه پرداخت هنوز مشخص نیست');
  await zef.switch({ cutPayments: false });
  await button(page, 'تراکنش‌های اعتبار').click();
  await page.getByText(figures(-2_000_000)).first().waitFor();
  // The money was taken although the app got no answer, and once in spite of the double press.
  // Asking again would therefore take it a second time.
  expect((await creditOf(phone, sun.id)).availableAmount).toBe(before.availableAmount - 2_000_000);

  await page.keyboard.press('Escape');
  await page.getByText('نتیجه پرداخت هنوز مشخص نیست').last().waitFor();
  expect(await button(page, 'برداشت 2,000,000 ریال').count()).toBe(0);
});

test('a bill that was paid on credit stands in the month, in its category and on a receipt', async () => {
  const { phone, open } = await person([]);
  const billId = '1234567890143';
  const timestamp = Date.now();
  // The signature covers these values in this order, joined by plus signs. The time is read once
  // above, so that the signed one and the one sent in the body are equal.
  const signature = phone.sign(['BILL_PAYMENT_WITH_MAVOLIN', river.id, billId, phone.nationalId, timestamp].join('+'));
  const body = { billId, companyId: river.id, type: 'water', signature, timestamp };
  const paid = await phone.ask<{ traceNumber: string }>('POST /api/bill/pay/mavolin/water', {
    sealed: 'request',
    body,
  });

  const page = await open();
  await button(page, 'گزارش مصرف').click();
  // The anchors demand the name and a percentage and nothing else, which is the slice in the chart
  // and not the row in the list.
  await page.getByRole('button', { name: /^پرداخت قبض \d+%$/ }).waitFor();
  await page.getByRole('button').filter({ hasText: 'پرداخت قبض' }).last().click();
  await page.getByRole('tab', { name: 'قبض', selected: true }).waitFor();
  await page.getByRole('button').filter({ hasText: 'آب' }).first().click();
  await page.getByText(paid.data.traceNumber.replace(/\d/g, (digit) => figures(Number(digit)))).waitFor();
});

test('all transactions can be scrolled through, and a failed load is tried again', async () => {
  const { phone, open } = await person([]);
  const report = { offset: 0, length: 1000, transferSourceTypes: ['CREDIT'] };
  // Fetched in one piece before the operation is refused, to know the first and last amounts that
  // the list has to show.
  const { transactions } = await post<{ transactions: TransactionReportItem[] }>(phone, 'transaction/report', report);
  expect(transactions.length).toBeGreaterThan(35);
  const page = await open();
  await zef.switch({ refusedOperation: 'POST /api/transaction/report' });
  await button(page, 'تراکنش‌ها').last().click();
  await button(page, 'تلاش مجدد').waitFor();
  await zef.switch({ refusedOperation: '' });
  await button(page, 'تلاش مجدد').click();
  // Takes the last match, as an earlier transaction may have the same amount.
  const last = page.getByText(figures(transactions.at(-1)!.amount)).last();
  await page.getByText(figures(transactions[0]!.amount)).first().waitFor();
  // The loop has no limit of its own: a list that stops loading too early keeps it swiping until
  // the test runs out of time.
  while (!(await last.isVisible())) await swipe(page, 750, 150);
});

test('the preview of a cash-out explains the commission, and follows a change of the amount', async () => {
  const page = await zef.phone();
  await page.goto('/tests/pages/creditPreview.html');
  const commission = (amount: number) => page.getByText(`${figures(amount)} ریال`, { exact: true }).waitFor();
  // The commission is 1.9%: 190,000 belongs to an amount of 10,000,000, and the 20,000,000 entered
  // below makes 380,000.
  await commission(190_000);
  await button(page, 'راهنمای اعتبار').click();
  await page
    .getByRole('dialog')
    .getByText(`${figures(190_000)} ریال کارمزد دریافت می‌شود`)
    .waitFor();
  await button(page, 'متوجه شدم').click();

  await button(page, 'ویرایش مبلغ').click();
  // One rial above the largest amount, which is then accepted in the same sheet.
  await page.getByRole('dialog').getByRole('textbox').fill('20000001');
  await button(page, 'تایید').click();
  await message(page, 'مبلغ وارد شده بیشتر از حد مجاز است');
  await page.getByRole('dialog').getByRole('textbox').fill('20000000');
  await button(page, 'تایید').click();
  await commission(380_000);
  await confirm(page, 20_000_000);
  await receipt(page);
});
