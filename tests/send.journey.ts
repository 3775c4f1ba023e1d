/*
 * Sends money through the app in a browser page, then asks the bank as the receiving friend what
 * has arrived. A test starts with `friends`, which signs up a payer and a friend and leaves the
 * payer on the home tab. `preview` fills in the transfer, `pay` presses the last button and
 * `passcode` answers the prompt. Balances come from the API and not from the screen, so a receipt
 * alone is not taken as proof. The tests share one bank, so a fault switched on for one step must
 * be off before a later step counts on normal answers.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { atHome, button, passcode, total, takeDestination } from './steps';

const zef = bank();

interface Deposit {
  depositNumber: string;
  iban: string;
  balances: { withdrawalBalance: number };
  cards: { pan: string }[];
}
/**
 * The answer comes in parts. As one bank is asked for, the first part is taken as that bank's, and
 * its first deposit is used. The non-null marks check nothing at run time, so the person must have
 * been signed up with this bank.
 */
const depositOf = async (person: Phone, bankId: number) => {
  const parts = await person.parts<{ bankDeposits: { addedDepositDtoList: Deposit[] } }>('POST /api/deposit/added', {
    body: { bankIds: [bankId] },
  });
  return parts[0]!.bankDeposits.addedDepositDtoList[0]!;
};
/**
 * Asks the bank anew at each call, while the balances inside an earlier `depositOf` result stay as
 * they were. The tests compare the two.
 */
const balanceOf = async (person: Phone, bankId: number) => (await depositOf(person, bankId)).balances.withdrawalBalance;

/** On the home tab. Its title depends on whether the person has a credit line. */
const banksRow = (page: Page) => page.getByText(/بانک‌های من|دارایی‌های من/);

/**
 * Keeps the people of different tests apart in the shared bank. It becomes the last digit: the
 * first call gives 0012345001 and 09127770001. A tenth call would make these numbers one digit too
 * long.
 */
let count = 0;
/** Signs in somebody with money at these banks. Their friend has accounts at the banks 3 and 13. */
async function friends(banks: number[]) {
  count += 1;
  const friend = await zef.person([3, 13], `001999990${count}`, `0912888000${count}`);
  const [nationalId, mobile] = [`001234500${count}`, `0912777000${count}`];
  await zef.person(banks, nationalId, mobile);
  const page = await atHome(zef, nationalId, mobile);
  await banksRow(page).waitFor();
  // The friend serves to ask for balances, and the mobile number to look up the codes that the
  // bank sends to the payer.
  return { page, friend, mobile };
}

interface Transfer {
  to: { card: string } | { iban: string };
  amount: number;
  /** The bank's tab in the source chooser, and the kind of the deposit or card. */
  from: [bank: string, source: string | RegExp];
}

/** From the home tab to the preview of a transfer. */
async function preview(page: Page, { to, amount, from: [bankName, source] }: Transfer) {
  await button(page, 'انتقال وجه').click();
  await button(page, 'انتخاب مقصد').click();
  await button(page, 'مقصد جدید').click();
  if ('iban' in to) {
    await page.getByRole('dialog').getByRole('tab', { name: 'شِبا' }).click();
    // The two letters of the country code are left out: IR06… is typed as 06….
    await page.getByLabel('شِبا').fill(to.iban.slice(2));
  } else await page.getByLabel('شماره کارت').fill(to.card);
  await takeDestination(page);
  // The leading zero is typed on purpose: 150000 goes in as 0150000 and must still count as
  // 150,000, which the balance shows at the end.
  await page.getByLabel('مبلغ را وارد کنید').fill(`0${amount}`);
  await button(page, 'ادامه').click();
  await page.getByRole('tab', { name: bankName }).click();
  // A string matches any part of the button's text, and the first hit is taken if several deposits
  // or cards fit.
  await page.getByRole('button').filter({ hasText: source }).first().click();
  // Stops before confirming, so that a test can still choose the kind of transfer or change the
  // amount.
  await button(page, 'تایید و ادامه').waitFor();
}

/** Presses the button twice: that must not pay twice. */
const pay = (page: Page) => page.getByRole('button', { name: /^انتقال [\d۰-۹]/ }).dblclick();
/**
 * Gives the locator without waiting, because tests wait both for this text to come and for it to
 * go.
 */
const nothingTaken = (page: Page) => page.getByText('مبلغی از حساب شما برداشت نشد.');
const receipt = (page: Page) => page.getByText('شماره پیگیری').filter({ visible: true }).waitFor();

test('a prompt and the signature send money inside a bank and at once to another one', async () => {
  const { page, friend } = await friends([3]);
  // Read before any money moves. Both transfers are measured against these balances.
  const [inside, outside] = [await depositOf(friend, 3), await depositOf(friend, 13)];
  await button(page, 'نمایش مبلغ').click();
  const before = await total(page);
  await preview(page, { to: { card: inside.cards[0]!.pan }, amount: 150_000, from: ['سامان', 'سپرده کوتاه مدت'] });
  await button(page, 'تایید و ادامه').click();
  await page.getByLabel('یادداشت').fill('ناهار');
  await pay(page);
  // The prompt has to name the amount and a receiver of two words, so that the payer sees what is
  // being signed.
  await page
    .locator('dialog')
    .getByText(/150,000 ریال به [آ-ی]+ [آ-ی]+/)
    .waitFor();
  await passcode(page);
  await receipt(page);
  // A screen reader goes on with the receipt, not with the sheet that has closed.
  await page.locator(':focus').getByText('انتقال انجام شد').waitFor();
  // Read once, without polling: by the time the receipt shows, the money must have arrived.
  expect(await balanceOf(friend, 3)).toBe(inside.balances.withdrawalBalance + 150_000);

  await button(page, 'بستن').click();
  await preview(page, { to: { iban: outside.iban }, amount: 2_000_000, from: ['سامان', 'سپرده کوتاه مدت'] });
  await button(page, 'تایید و ادامه').click();
  // The first attempt lacks the reason that this transfer needs, so it must end in a message and
  // not in a prompt. It is sent again once a reason is chosen.
  await pay(page);
  await page.getByText('لطفا «بابت» را انتخاب کنید').waitFor();
  await button(page, 'بابت').click();
  await page.getByRole('dialog', { name: 'بابت' }).getByRole('button').first().click();
  await pay(page);
  await passcode(page);
  await receipt(page);
  expect(await balanceOf(friend, 13)).toBe(outside.balances.withdrawalBalance + 2_000_000);
  // The total can lag behind the receipt, so it is polled. 150,000 and 2,000,000 and a fee of
  // 6,000 make 2,156,000.
  await button(page, 'بستن').click();
  // Less both amounts and the fee of the second.
  await expect.poll(() => total(page)).toBe(before - 2_156_000);
});

test('where the bank wants a code from its SMS, money goes with the next settlement, and a large sum by itself', async () => {
  const { page, friend, mobile } = await friends([11]);
  const { iban } = await depositOf(friend, 13);
  const before = await balanceOf(friend, 13);
  // Without `exact`, the label would also match longer ones that contain the same words, such as
  // the name of the button that requests the code.
  const code = page.getByLabel('رمز پویا', { exact: true });
  // The code has to be requested before it is looked up, since the bank is asked for the one
  // belonging to this mobile number.
  const withCode = async () => {
    await button(page, 'دریافت رمز پویا').click();
    await code.fill(await zef.code(mobile));
  };
  const withReason = async () => {
    await button(page, 'بابت').click();
    await page.getByRole('dialog', { name: 'بابت' }).getByRole('button').first().click();
  };

  await preview(page, { to: { iban }, amount: 3_000_000, from: ['ملی', 'سپرده'] });
  await page.getByRole('radio', { name: 'بین‌بانکی (پایا)' }).click();
  await button(page, 'تایید و ادامه').click();
  // Nothing is filled in yet, so the form itself must ask for the code. The next attempt has a
  // code and a reason, but the code is wrong, and this time the refusal must say that no money was
  // taken.
  await pay(page);
  await page.getByText('لطفا رمز پویا را وارد کنید').waitFor();
  await code.fill('123456');
  await withReason();
  await pay(page);
  await page.getByText('کد وارد شده درست نیست').waitFor();
  await nothingTaken(page).waitFor();
  await withCode();
  // Filling in a new code changes the transfer, so the old refusal must go before the next
  // attempt.
  await nothingTaken(page).waitFor({ state: 'detached' });
  await pay(page);
  await receipt(page);
  // The money comes later than this receipt, which has to say so.
  await page.getByText('زمان واریز').waitFor();
  expect(await balanceOf(friend, 13)).toBe(before + 3_000_000);
  await button(page, 'بستن').click();

  await preview(page, { to: { iban }, amount: 600_000_000, from: ['ملی', 'سپرده'] });
  await page.getByRole('radio', { name: 'بین‌بانکی (ساتنا)' }).click();
  await button(page, 'تایید و ادامه').click();
  await withCode();
  await withReason();
  await pay(page);
  await page.getByText('برای انتقال ساتنا، لطفا یادداشت را بنویسید').waitFor();
  await page.getByLabel('یادداشت').fill('خرید خانه');
  await pay(page);
  await receipt(page);
  // 3,000,000 and 600,000,000 on top of the balance at the start. Had one of the refused attempts
  // moved money as well, the sum would be higher.
  expect(await balanceOf(friend, 13)).toBe(before + 603_000_000);
});

test('a card pays with its second PIN', async () => {
  const { page, friend, mobile } = await friends([3]);
  const { cards, balances } = await depositOf(friend, 13);
  // The pattern looks for four asterisks, as in a card number that is partly hidden, and so picks
  // a card instead of a deposit.
  await preview(page, { to: { card: cards[0]!.pan }, amount: 500_000, from: ['سامان', /[*]{4}/] });
  await button(page, 'تایید و ادامه').click();
  await button(page, 'دریافت رمز پویا').click();
  await page.getByLabel('رمز پویا', { exact: true }).fill(await zef.code(mobile));
  await page.getByLabel('CVV2').fill('012');
  await pay(page);
  await receipt(page);
  expect(await balanceOf(friend, 13)).toBe(balances.withdrawalBalance + 500_000);
});

test('a refusal stays until the transfer is changed, and says that no money was taken', async () => {
  const { page, friend } = await friends([3]);
  const { cards, balances } = await depositOf(friend, 3);
  await preview(page, { to: { card: cards[0]!.pan }, amount: 150_000, from: ['سامان', 'سپرده کوتاه مدت'] });
  await button(page, 'تایید و ادامه').click();
  // Names the route with its placeholder, not with the number of a bank.
  const refusedOperation = 'POST /api/bank/:bankId/transfer/internal/normal';
  await zef.switch({ refusedOperation, refusalCode: 'InsufficientFundException' });
  await pay(page);
  await passcode(page);
  await page.getByText('موجودی ناکافی است').waitFor();
  // The bank would accept the payment from here on. The message must stay all the same, because
  // the transfer is still the one that was refused.
  await zef.switch({ refusedOperation: null });
  await nothingTaken(page).waitFor();
  // Also on the screen behind, where the amount can be changed.
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.getByText('موجودی ناکافی است').waitFor();

  await button(page, 'ویرایش مبلغ').click();
  const amount = page.getByRole('dialog').getByRole('textbox');
  // Zero is refused inside the dialog, which stays open, so the same text box can be filled again
  // with 50,000.
  await amount.fill('0');
  await button(page, 'ویرایش').click();
  await page.getByText('مبلغ وارد شده صحیح').waitFor();
  await amount.fill('50000');
  await button(page, 'ویرایش').click();
  // A new amount makes it another transfer, and the refusal no longer applies. The balance must
  // then grow by 50,000, without the 150,000 refused earlier.
  await nothingTaken(page).waitFor({ state: 'detached' });
  await button(page, 'تایید و ادامه').click();
  await pay(page);
  await passcode(page);
  await receipt(page);
  expect(await balanceOf(friend, 3)).toBe(balances.withdrawalBalance + 50_000);
});

test('an answer that is lost leaves nobody guessing, and no second payment', async () => {
  const { page, friend } = await friends([3]);
  const { cards, balances } = await depositOf(friend, 3);
  const order: Transfer = { to: { card: cards[0]!.pan }, amount: 150_000, from: ['سامان', 'سپرده کوتاه مدت'] };
  await preview(page, order);

  // Closing the prompt sends nothing, and the sheet stays open.
  await button(page, 'تایید و ادامه').click();
  await pay(page);
  await page.getByRole('dialog').getByRole('button', { name: 'انصراف' }).last().click();
  // Nothing is sent either if the receipt's code can't be loaded.
  await page.route('**/ReceiptScreen*', (route) => route.abort());
  await pay(page);
  await passcode(page);
  await page.getByText('ارتباط برقرار نشد').waitFor();
  await page.unroute('**/ReceiptScreen*');
  expect(await balanceOf(friend, 3)).toBe(balances.withdrawalBalance);

  // Reads the first card of the deposit's statement and comes back. It waits for the sheet about
  // the unknown result, which must still be there, so it can be called twice in a row.
  const newest = async () => {
    await button(page, 'مشاهده صورتحساب').click();
    const text = await page
      .getByTestId(/statementCard/)
      .first()
      .innerText();
    await button(page, 'بازگشت').last().click();
    await page.getByText('نتیجه پرداخت هنوز مشخص نیست').waitFor();
    return text;
  };
  /** Looks at the deposit's statement at once, and again when the bank works as usual. */
  const loseAnswer = async (fault: 'emptyPayments' | 'latePayments') => {
    // Expects the sheet with the pay button to be open, and ends on the home tab. That is why the
    // second call needs a new `preview` first.
    await zef.switch({ [fault]: true });
    await pay(page);
    await passcode(page);
    const sheet = page.getByRole('dialog', { name: 'نتیجه پرداخت هنوز مشخص نیست' });
    await sheet.getByText('چند دقیقه طول بکشد').waitFor();
    const atOnce = await newest();
    await zef.switch({ [fault]: false });
    const later = await newest();
    // While the result is unknown, the way to pay once more must be gone.
    expect(await button(page, 'تایید و ادامه').count()).toBe(0);
    // Back leads home, not to the source chooser, which still shows the old balance.
    await button(page, 'بازگشت').last().click();
    await banksRow(page).waitFor();
    // Tells for both looks whether the newest entry shows 150,000. A payment that arrives late
    // gives false and then true; one that never took place gives false twice.
    return [atOnce, later].map((text) => text.includes('۱۵۰,۰۰۰'));
  };
  // An answer without a tracking number doesn't tell either whether money has moved.
  expect(await loseAnswer('emptyPayments')).toEqual([false, false]);
  expect(await balanceOf(friend, 3)).toBe(balances.withdrawalBalance);
  await preview(page, order);
  await button(page, 'تایید و ادامه').click();
  expect(await loseAnswer('latePayments')).toEqual([false, true]);
  expect(await balanceOf(friend, 3)).toBe(balances.withdrawalBalance + 150_000);
});

test('an expired login is renewed by one prompt, and the money still moves once', async () => {
  const { page, friend } = await friends([13]);
  const { cards, balances } = await depositOf(friend, 13);
  // This bank's deposit numbers contain dots. They are part of the signed text, but not of the request.
  await preview(page, { to: { card: cards[0]!.pan }, amount: 150_000, from: ['پاسارگاد', 'سپرده کوتاه مدت'] });
  await button(page, 'تایید و ادامه').click();
  // Logins expire only now, with the form complete, so that it is the payment itself that meets
  // the expired login.
  await zef.switch({ expireLogins: true });
  await pay(page);
  // This passcode is for the payment. The one after the heading renews the login, and the receipt
  // must follow without another press of the button.
  await passcode(page);
  await page.getByRole('heading', { name: 'برای ادامه مجددا وارد شوید' }).waitFor();
  await passcode(page);
  await receipt(page);
  // The friend's login has expired too, so without a new one the balance could not be asked for.
  await friend.logIn();
  expect(await balanceOf(friend, 13)).toBe(balances.withdrawalBalance + 150_000);
});
