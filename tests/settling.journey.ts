/*
 * Settles debts within a group of friends, by bank transfer or by hand, and checks that the group,
 * the screens and the banks agree. `friends` creates a group in which Ali has paid for the others,
 * so they owe him. `openBalances` then opens the app for one person at the group's balances, and a
 * test can hold two such pages to let two people act against each other. From there `pay`
 * transfers money and `settle` records an amount without moving any. What others do meanwhile goes
 * straight through the API.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { SorvanikGroup } from '@/services';
import type { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { awayAndBack, button, loggedIn, loseAnswer, openServices, passcode, savedFile, total } from './steps';

const zef = bank();

interface Deposit {
  id: number;
  depositNumber: string;
  balances: { withdrawalBalance: number };
}
interface Accounts {
  addedDepositDtoList: Deposit[];
  balances: Deposit['balances'];
}
/**
 * One bank is asked for, so the first part of the answer is enough. It holds both the single
 * deposits and the balances of that bank as a whole.
 */
const accountsOf = async (person: Phone) => {
  const [part] = await person.parts<{ bankDeposits: Accounts }>('POST /api/deposit/added', { body: { bankIds: [3] } });
  return part!.bankDeposits;
};
const depositOf = async (person: Phone) => (await accountsOf(person)).addedDepositDtoList[0]!;
const balanceOf = async (person: Phone) => (await depositOf(person)).balances.withdrawalBalance;

/**
 * The address of a single group takes its id after this. The list of groups is the same path with
 * an s added, as are a group's payments.
 */
const sorvanik = '/api/sorvanik/group';

/** Somebody has paid for these members. */
const spend = (person: Phone, group: SorvanikGroup, creditorMemberId: unknown, debtors: object[]) =>
  person.ask(`POST ${sorvanik}/${group.id}/expense`, {
    body: {
      title: 'شام',
      category: 'RESTAURANT',
      creditorMemberId,
      transactionDate: '2025-03-20T20:00:00+0330',
      debtors,
    },
  });

/**
 * Keeps the groups of different tests apart in the shared bank. In the first call Sara gets
 * 0035525001 and 09172110001. The numbers keep their length up to the ninth call.
 */
let count = 0;
/** Ali has paid for Sara and Reza. All three have a deposit, to which they want to be paid. */
async function friends(parts: { sara: number; reza?: number }) {
  count += 1;
  const [ali, sara, reza] = await Promise.all(
    [1, 2, 3].map((each) => zef.person([3], `00355${each}500${count}`, `0917${each}11000${count}`)),
  );
  // Sets where each of them is to be paid. `preparePayment` later waits for the destination
  // account to show up.
  for (const person of [ali!, sara!, reza!]) {
    const { id: depositId } = await depositOf(person);
    await person.ask('PATCH /api/deposit/update-default-deposit', { body: { depositId } });
  }
  const members = [
    { nickname: 'علی', mobileNumber: ali!.mobile },
    { nickname: 'سارا', mobileNumber: sara!.mobile },
    { nickname: 'رضا', mobileNumber: reza!.mobile },
  ];
  await ali!.ask(`POST ${sorvanik}`, { body: { title: 'سفر شمال', logoCode: 'e953', members } });
  // The group is looked up in Ali's list. He is new in each call, so it is the only group there.
  const { groups } = (await ali!.ask<{ groups: SorvanikGroup[] }>(`GET ${sorvanik}s?offset=0&length=10&`)).data;
  const [group] = groups;
  // Relies on the members coming back in the order in which they were sent: Ali, Sara, Reza.
  const [aliId, saraId, rezaId] = group!.members!.map(({ id }) => id);
  // The debtors' parts make up the expense. Without a part for Reza he is entered with 0, which
  // leaves a single debt between Sara and Ali.
  await spend(ali!, group!, aliId, [
    { debtorMemberId: saraId, amount: parts.sara },
    { debtorMemberId: rezaId, amount: parts.reza ?? 0 },
  ]);
  return { ali: ali!, sara: sara!, group: group! };
}

async function openBalances(person: Phone) {
  const page = await loggedIn(zef, person.nationalId, person.mobile);
  // The app copies texts to the clipboard and a test reads them back, and the browser wants
  // permission for both.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await openGroup(page);
  return page;
}
async function openGroups(page: Page) {
  await openServices(page);
  // Screens further back can stay in the page while hidden, so here and below the visible match is
  // picked.
  await button(page, 'Sorvanik').filter({ visible: true }).click();
}
async function openGroup(page: Page) {
  await openGroups(page);
  await page.getByText('سفر شمال').filter({ visible: true }).click();
  await page.getByRole('tab', { name: 'حساب‌کتاب' }).click();
}

/**
 * The exact name matters: the word for settling is also part of the buttons for marking as settled
 * and for requesting a settlement.
 */
const inSheet = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });
const field = (page: Page) => page.getByRole('dialog').getByRole('textbox');
const noDebt = (page: Page) => page.getByText('بدهی یا طلبی ندارید');
/** The row of a debt or a payment between these members. */
const row = (page: Page, from: string, to: string, amount: string) =>
  page.getByRole('button', { name: new RegExp(`${from}.*${to}.*${amount}`) });
/**
 * Presses twice, as a hasty person would. One payment may come of it, which the first test counts.
 */
const settle = async (page: Page, amount: string) => {
  await field(page).fill(amount);
  await inSheet(page, 'تسویه').dblclick();
};

/** From the balances to the preview of a payment. */
async function preparePayment(page: Page, to = 'علی') {
  // The empty amount fits any debt. The person on the page is called "you" in the row, so the debt
  // must be theirs.
  await row(page, 'شما', to, '').click();
  await inSheet(page, 'پرداخت').click();
  await page.getByText('حساب مقصد پرداخت:').waitFor();
  await page.getByText(to, { exact: true }).nth(1).waitFor();
  await button(page, 'پرداخت').last().click();
}

/**
 * Presses twice here as well, and ends at the prompt. It is apart from `pay` so that a test can
 * let time pass between preparing a payment and sending it.
 */
const send = async (page: Page) => {
  await button(page, 'تایید و ادامه').click();
  await page.getByRole('button', { name: /^انتقال [\d۰-۹]/ }).dblclick();
};

/** From the balances to the question for the person's consent. */
async function pay(page: Page, amount?: string, to?: string) {
  await preparePayment(page, to);
  // Without an amount the form keeps what it suggests, which is the whole debt. With '20000' a
  // debt of 50,000 is paid in part and 30,000 remain.
  if (amount) {
    await button(page, 'ویرایش مبلغ').click();
    await field(page).fill(amount);
    await inSheet(page, 'ویرایش').click();
  }
  await send(page);
  await passcode(page);
}
const receipt = (page: Page) => page.getByText('شماره پیگیری').filter({ visible: true }).waitFor();

test('a debt is paid in part by a transfer, and the rest marked as settled', async () => {
  const { ali, sara } = await friends({ sara: 50_000 });
  const before = await balanceOf(ali);
  const page = await openBalances(sara);
  await pay(page, '20000');
  await receipt(page);
  expect(await balanceOf(ali)).toBe(before + 20_000);
  await button(page, 'بستن').click();
  await row(page, 'شما', 'علی', '۳۰,۰۰۰').waitFor();
  // A second page, this time for Ali. He must see the rest that Sara's page shows.
  const other = await openBalances(ali);
  await row(other, 'سارا', 'شما', '۳۰,۰۰۰').click();

  await inSheet(other, 'تسویه شد').click();
  // 30001 is one more than the debt and gets the message about the limit. Zero and an empty field
  // get the one that asks for an amount.
  for (const refused of ['30001', '0', '']) {
    await settle(other, refused);
    await other.getByText(refused.length > 1 ? 'بیشتر از حد مجاز' : 'لطفا مبلغ را مشخص کنید').waitFor();
  }
  const sent: string[] = [];
  // Counts from here on, after the refused amounts. The address must end in "/payment", which
  // leaves out requests for the list of payments.
  other.on('request', (request) => request.url().endsWith('/payment') && sent.push(request.url()));
  await settle(other, '30000');
  await noDebt(other).waitFor();
  expect(sent).toHaveLength(1);

  await button(other, 'تراکنش‌ها').click();
  const settled = (amount: string) => row(other, 'سارا', 'شما', amount).filter({ visible: true });
  await settled('۳۰,۰۰۰').click();
  await inSheet(other, 'ویرایش').click();
  // The payment shrinks from 30,000 to 10,000, so 20,000 are open again. Deleting it below brings
  // back the full 30,000.
  await settle(other, '10000');
  await settled('۱۰,۰۰۰').waitFor();
  await other.keyboard.press('Escape');
  await row(other, 'سارا', 'شما', '۲۰,۰۰۰').waitFor();
  await button(other, 'تراکنش‌ها').click();
  await settled('۱۰,۰۰۰').click();
  await inSheet(other, 'حذف').click();
  await settled('۱۰,۰۰۰').waitFor({ state: 'detached' });
  await other.keyboard.press('Escape');
  await row(other, 'سارا', 'شما', '۳۰,۰۰۰').waitFor();

  await button(other, 'بیشتر سفر شمال').filter({ visible: true }).click();
  await inSheet(other, 'فعالیت‌ها').click();
  await other.getByText('ثبت هزینه شام').waitFor();
  await other.getByRole('tab', { name: 'پرداخت' }).click();
  // The log keeps the payment, its change and its deletion as entries of their own, although the
  // payment itself is gone. The expense must not show under this tab.
  for (const entry of [/^پرداخت از سارا/, /^ویرایش پرداخت/, /^حذف پرداخت/]) {
    await other.getByText(entry).first().waitFor();
  }
  expect(await other.getByText('ثبت هزینه شام').count()).toBe(0);
  await other.keyboard.press('Escape');
  await row(other, 'سارا', 'شما', '۳۰,۰۰۰').waitFor();

  await other.keyboard.press('Escape');
  // The same helper finds the row of a group: its name, the words for what you are owed, and the
  // amount.
  await row(other, 'سفر شمال', 'طلب شما', '۳۰,۰۰۰').waitFor();
});

test('a transfer that the group has not recorded leaves the debt open, to be settled by hand', async () => {
  const { ali, sara } = await friends({ sara: 50_000 });
  const before = await balanceOf(ali);
  const page = await openBalances(sara);
  // Refuses the group's record and not the transfer, so the money moves while the debt stays as it
  // was.
  const refusedOperation = 'POST /api/sorvanik/group/:groupId/payment';
  await zef.switch({ refusedOperation, refusalCode: 'SorvanikGroupNotFoundException' });
  await pay(page, '20000');
  await page.getByText('پول منتقل شد، ولی در گروه ثبت نشد').waitFor();
  await inSheet(page, 'متوجه شدم').click();
  await receipt(page);
  await zef.switch({ refusedOperation: null });
  await button(page, 'بستن').click();
  // The debt is still the full 50,000, with a warning in its row. Settling the 20,000 by hand
  // brings the group in line with the bank.
  await row(page, 'شما', 'علی', 'نتیجه پرداخت هنوز مشخص نیست.*۵۰,۰۰۰').click();
  await inSheet(page, 'تسویه شد').click();
  await settle(page, '20000');
  await row(page, 'شما', 'علی', '۳۰,۰۰۰').waitFor();

  // Nobody knows whether this one has gone through. The deposit's statement tells.
  await zef.switch({ cutPayments: true });
  // No amount is given, so this pays the remaining 30,000.
  await pay(page);
  await page.getByRole('dialog', { name: 'نتیجه پرداخت هنوز مشخص نیست' }).waitFor();
  await zef.switch({ cutPayments: false });
  await button(page, 'مشاهده صورتحساب').click();
  await page
    .getByTestId(/statementCard/)
    .first()
    .getByText('۳۰,۰۰۰')
    .waitFor();
  // 20,000 and 30,000 have both arrived, although the group has recorded neither transfer by
  // itself.
  expect(await balanceOf(ali)).toBe(before + 50_000);
  await button(page, 'بازگشت').last().click();
  await page.getByText('نتیجه پرداخت هنوز مشخص نیست').filter({ visible: true }).waitFor();
  // Back leads to the group, past the form that is ready to pay once more. The debt still says so there.
  await button(page, 'بازگشت').last().click();
  await row(page, 'شما', 'علی', 'نتیجه پرداخت هنوز مشخص نیست.*۳۰,۰۰۰').click();
  await inSheet(page, 'مشاهده صورتحساب').waitFor();
  await inSheet(page, 'تسویه شد').click();
  // This answer is lost as well. The sheet closes, for a second press could record the payment twice.
  await page.route('**/payment', loseAnswer);
  await inSheet(page, 'تسویه').click();
  await page.getByText('پیش از تلاش دوباره، حساب‌کتاب و تراکنش‌ها را ببینید').waitFor();
  await inSheet(page, 'متوجه شدم').click();
  // The payment was recorded even though its answer was lost, and the balances loaded afterwards
  // show that.
  await noDebt(page).waitFor();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});

test('what a friend has settled or deleted meanwhile is not done once more', async () => {
  const { ali, sara } = await friends({ sara: 30_000 });
  const payer = await openBalances(sara);
  // Sara gets as far as the preview while the debt still stands. She sends it further down, when
  // it is settled.
  await preparePayment(payer);
  const page = await openBalances(ali);
  const { groups } = (await sara.ask<{ groups: SorvanikGroup[] }>(`GET ${sorvanik}s?offset=0&length=1&`)).data;
  const payments = `${sorvanik}/${groups[0]!.id}/payment`;
  const [aliId, saraId] = groups[0]!.members.map(({ id }) => id);

  await row(page, 'سارا', 'شما', '۳۰,۰۰۰').click();
  await inSheet(page, 'تسویه شد').click();
  // Recorded while Ali has the sheet for the same debt open. The member who pays is the creditor
  // of a payment, so Sara stands here as creditor and Ali as debtor, the reverse of the expense.
  await sara.ask(`POST ${payments}`, {
    body: {
      creditorMemberId: saraId,
      debtorMemberId: aliId,
      amount: 30_000,
      transactionDate: '2025-03-21T20:00:00+0330',
    },
  });
  await inSheet(page, 'تسویه').click();
  await page.getByText('این بدهی در این میان تغییر کرده یا تسویه شده است').waitFor();
  await noDebt(page).waitFor();
  // The preview was made from the old balances. Sending it must lead to a new look at the debt,
  // and to the message instead of a receipt.
  await send(payer);
  await passcode(payer);
  await payer.getByText('این بدهی در این میان تغییر کرده یا تسویه شده است').waitFor();

  await button(page, 'تراکنش‌ها').click();
  await row(page, 'سارا', 'شما', '۳۰,۰۰۰').filter({ visible: true }).click();
  await inSheet(page, 'ویرایش').click();
  const recorded = (await sara.ask<{ payments: { id: number }[] }>(`GET ${payments}s?`)).data.payments;
  // One record, the one made through the API. Neither Ali's sheet nor Sara's late transfer has
  // added another.
  expect(recorded).toHaveLength(1);
  // Deleted while Ali is editing it, so his change has nothing left to apply to. It must not bring
  // the payment back.
  await sara.ask(`DELETE ${payments}/${recorded[0]!.id}`);
  await settle(page, '10000');
  await page.getByText('این پرداخت دیگر وجود ندارد').waitFor();
  await page.getByText('پرداختی ثبت نشده است').waitFor();
});

test('somebody is asked for what they owe, and the balances are shared as text and as PDF', async () => {
  const { ali } = await friends({ sara: 50_000, reza: 1_234_567 });
  const iban = 'IR062960000000100324200001';
  const contactsInfo = [{ title: 'حساب مشترک', bankId: 3, valueDto: { iban } }];
  await ali.ask('POST /api/contact', { body: { name: 'مشترک', contactsInfo } });
  const page = await openBalances(ali);
  // Waits until the message about the copy has gone. Otherwise the next call could take the old
  // message for its own and read the clipboard too early.
  const shared = async (press: () => Promise<void>) => {
    await press();
    await page.getByText('متن کپی شد').waitFor();
    const text = await page.evaluate(() => navigator.clipboard.readText());
    await page.getByText('متن کپی شد').waitFor({ state: 'detached' });
    return text;
  };
  // Within this test the name stands for sharing a text and hides the outer `send`, which
  // transfers money.
  const send = () => button(page, 'ارسال').click();

  await row(page, 'رضا', 'شما', '').click();
  await inSheet(page, 'درخواست تسویه').click();
  // The first line is the request itself. The two after it offer Ali's own account, as a card
  // number and as an IBAN.
  const [card, ownIban] = (await shared(send)).split('\n').slice(1);
  // The invisible mark U+200E sets the direction to left-to-right, so that the groups of digits
  // keep their order within Persian text.
  expect(card).toMatch(/^سپرده بانک سامان: \u200e(\d{4} {2}){3}\d{4}$/);
  expect(ownIban).toMatch(/^شِبا: IR\d{24}$/);

  // Takes the first button that follows the heading in the document, whatever its name is.
  await page.getByText('حساب دریافت وجه').locator('xpath=following::*[@role="button"][1]').click();
  await page.getByRole('tab', { name: 'شِبا' }).click();
  await page.getByText('حساب مشترک').click();
  await page.getByLabel('پیام دلخواه').fill('تا جمعه');
  // The chosen contact replaces Ali's own account, and its title is given as the holder. Reza's
  // debt of 1,234,567 appears in Persian digits with separators.
  expect(await shared(send)).toMatch(
    /^درخواست .* سفر شمال\nشِبا بانک سامان: \u200eIR062960000000100324200001\nبه نام: حساب مشترک\nمبلغ: ۱٬۲۳۴٬۵۶۷ ریال\nپیام: تا جمعه\n/,
  );
  await page.keyboard.press('Escape');

  await button(page, 'بیشتر سفر شمال').filter({ visible: true }).click();
  await inSheet(page, 'اشتراک‌گذاری حساب‌کتاب').click();
  // Two separators in the text give three pieces.
  expect((await shared(() => inSheet(page, 'متن').click())).split('---------')).toHaveLength(3);
  const pdf = await savedFile(page, () => inSheet(page, 'فایل PDF').click());
  // Each page object in the file has this sequence once, so the count is the number of pages: one.
  expect(pdf.content.match(/\/Type\/Page\/Parent/g)).toHaveLength(1);
});

test('a payment is changed and deleted, and balances, groups and the log follow', async () => {
  const { ali } = await friends({ sara: 30_000 });
  const page = await openBalances(ali);
  const back = () => button(page, 'بازگشت').last().click();
  const openPayment = async () => {
    await button(page, 'تراکنش‌ها').click();
    // Restricted to the screen of payments, as the balances behind it can have a row with the same
    // two names.
    await page
      .getByTestId(/otherAccountingSorvanikId$/)
      .getByRole('button', { name: /سارا.*شما/ })
      .click();
  };
  /** From the payments to the groups and back to the balances: all of them show what is left of the debt. */
  const follows = async (left: string) => {
    // Expects the payments to be open. It ends at the balances of the same group, so `openPayment`
    // can be called right after it.
    await back();
    await row(page, 'سارا', 'شما', left).waitFor();
    await back();
    const group = page.getByRole('button', { name: new RegExp(`سفر شمال.*طلب شما.*${left}`) });
    await group.click();
    await page.getByRole('tab', { name: 'حساب‌کتاب' }).click();
  };

  await row(page, 'سارا', 'شما', '۳۰,۰۰۰').click();
  await inSheet(page, 'تسویه شد').click();
  // The amount is left as suggested, and no debt remains, so the suggestion is the whole 30,000.
  await inSheet(page, 'تسویه').click();
  await noDebt(page).waitFor();

  await openPayment();
  await inSheet(page, 'ویرایش').click();
  // Of 30,000 now 10,000 count as paid, and `follows` looks for the remaining 20,000 on both
  // screens.
  await settle(page, '10000');
  await row(page, 'سارا', 'شما', '۱۰,۰۰۰').waitFor();
  await follows('۲۰,۰۰۰');

  await openPayment();
  await inSheet(page, 'حذف').click();
  await page.getByText('پرداختی ثبت نشده است').waitFor();
  await follows('۳۰,۰۰۰');

  await button(page, 'بیشتر سفر شمال').last().click();
  await inSheet(page, 'فعالیت‌ها').click();
  const log = page.getByTestId(/activitySorvanikId$/);
  await log.getByText('ثبت هزینه شام').waitFor();
  await log.getByRole('tab', { name: 'پرداخت' }).click();
  // The newest entry comes first: deleted, changed, paid. Polling gives the tab time to replace
  // the list.
  await expect
    .poll(() => log.getByText('از سارا به شما').allInnerTexts())
    .toEqual(['حذف پرداخت از سارا به شما', 'ویرایش پرداخت از سارا به شما', 'پرداخت از سارا به شما']);
});

test('two people pay each other, a bank is away for a while, and every screen shows what the banks have', async () => {
  const { ali, sara, group } = await friends({ sara: 50_000 });
  // Ali has a second bank, so that one can fail while the other still answers.
  await ali.addBank(11);
  const page = await loggedIn(zef, ali.nationalId, ali.mobile);
  // Persian formatting separates thousands with its own sign, while the app shows a comma: 20000
  // is looked for as ۲۰,۰۰۰.
  const shows = (amount: number) =>
    page
      .getByText(amount.toLocaleString('fa').replaceAll('٬', ','), { exact: true })
      .filter({ visible: true })
      .first()
      .waitFor();
  const back = () => button(page, 'بازگشت').last().click();
  const withoutMelli = page.getByText('بدون ملی').last();
  await page.getByText('موجودی کل').waitFor();
  await button(page, 'نمایش مبلغ').click();
  const wealth = await total(page);
  // `wealth` is the sum over both banks, `balances` that of bank 3 alone. The amounts below are
  // measured against these two.
  const { balances } = await accountsOf(ali);

  // He looks at his bank while she pays.
  await button(page, 'سامان').click();
  await shows(balances.withdrawalBalance);
  const friend = await openBalances(sara);
  await pay(friend, '20000');
  await receipt(friend);
  // Leaving the app and returning must be enough to load the new balance. Nothing on the page is
  // pressed for it.
  await awayAndBack(page);
  await shows(balances.withdrawalBalance + 20_000);
  await page
    .getByTestId(/depositCardPress/)
    .first()
    .click();
  await page
    .getByTestId(/statementCard/)
    .first()
    .getByText('۲۰,۰۰۰')
    .waitFor();
  await back();
  await back();
  await expect.poll(() => total(page)).toBe(wealth + 20_000);

  await button(page, 'ملی').click();
  await page
    .getByTestId(/depositCardPress/)
    .first()
    .waitFor();
  // With bank 11 away, the screens must say that its money is missing from the sum, and still show
  // the right amount for bank 3.
  await zef.switch({ failingBank: 11 });
  await awayAndBack(page);
  await page.getByText('به‌روزرسانی انجام نشد').first().waitFor();
  await back();
  await withoutMelli.waitFor();
  await page.getByRole('button', { name: /^(دارایی‌های|بانک‌های) من$/ }).click();
  await withoutMelli.waitFor();
  await shows(balances.withdrawalBalance + 20_000);
  await back();

  // The bank answers again where he chooses what to pay from. That counts on the home tab too.
  await zef.switch({ failingBank: null });
  await button(page, 'کیف پول').click();
  await button(page, 'واریز').click();
  // The amount serves to get to the choice of a source. The test goes back from there, so nothing
  // is paid and the total stays the same.
  await field(page).fill('10000');
  await button(page, 'ادامه').click();
  await shows(await balanceOf(ali));
  await page.getByRole('tab', { name: 'ملی' }).waitFor();
  await back();
  await back();
  await withoutMelli.waitFor({ state: 'detached' });
  expect(await total(page)).toBe(wealth + 20_000);

  // She pays for him while he looks at his groups, so now he owes her.
  await openGroups(page);
  await row(page, 'سفر شمال', 'طلب شما', '۳۰,۰۰۰').waitFor();
  const [aliId, saraId] = group.members.map(({ id }) => id);
  // He was owed 30,000 and now has a part of 80,000 in her expense, so he owes her 50,000.
  await spend(sara, group, saraId, [{ debtorMemberId: aliId, amount: 80_000 }]);
  await awayAndBack(page);
  await row(page, 'سفر شمال', 'بدهی شما', '۵۰,۰۰۰').click();
  await page.getByRole('tab', { name: 'حساب‌کتاب' }).click();
  // Pays the whole debt, to Sara instead of the default receiver.
  await pay(page, undefined, 'سارا');
  await receipt(page);
  await button(page, 'بستن').click();
  await noDebt(page).waitFor();
  // Her page still shows the receipt of her own payment. It has to be closed before the balances
  // can be seen.
  await button(friend, 'بستن').click();
  await awayAndBack(friend);
  await noDebt(friend).waitFor();
  await back();
  await back();
  await page.getByRole('tab', { name: 'خانه' }).click();
  // He received 20,000 and paid 50,000, which leaves 30,000 less than at the start.
  await expect.poll(() => total(page)).toBe(wealth - 30_000);
  expect((await accountsOf(ali)).balances.withdrawalBalance).toBe(balances.withdrawalBalance - 30_000);

  // On another phone he switches a deposit off. The home tab knows when he comes back to it a minute later.
  await page.getByRole('tab', { name: 'خدمات' }).click();
  // The deposit's own balance is read before it is switched off, since the total must drop by
  // exactly this amount.
  const { id, balances: own } = await depositOf(ali);
  await ali.ask(`PATCH /api/deposit/${id}`, { body: { enabled: false } });
  // Moves the clock of the page one minute ahead instead of waiting. The clock of the bank is not
  // touched.
  await page.clock.setFixedTime(Date.now() + 60_000);
  await page.getByRole('tab', { name: 'خانه' }).click();
  await expect.poll(() => total(page)).toBe(wealth - 30_000 - own.withdrawalBalance);
});
