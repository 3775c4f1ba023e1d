/*
 * Tells one long story of a customer's month: salary, rent, a bill, a top-up, a shared trip, and
 * finally a new phone. The tests are chapters that run in order on the page kept in mina, and none
 * after the first can run alone. Alongside the app, wealth keeps the balance that the test itself
 * expects; loses() changes it after each payment and compares it with the home tab. spentBefore
 * and bill are read from the screen early on and used again in later chapters. Other people act
 * through the API or on phones of their own.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Phone } from '../sandbox/testing/Phone';
import { billWith } from './drawings';
import { bank } from './phone';
import {
  allow,
  atHome,
  bankPage,
  button,
  home,
  loggedIn,
  numberOf,
  openServices,
  passcode,
  swipe,
  total,
  takeDestination,
} from './steps';

const zef = bank({ hasCamera: true });

/** The first of the buttons that can be seen and have these texts. */
const row = (page: Page, ...texts: (string | RegExp)[]) =>
  texts.reduce((rows, hasText) => rows.filter({ hasText }), page.getByRole('button').filter({ visible: true })).first();
const inSheet = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();
const back = (page: Page) => button(page, 'بازگشت').last().click();
/**
 * Writes a number as the screens do: 12000000 becomes ۱۲,۰۰۰,۰۰۰. The Persian locale separates
 * thousands with a sign of its own, which is replaced by a comma.
 */
const inFigures = (amount: number) => amount.toLocaleString('fa').replaceAll('٬', ',');
/**
 * Takes the first run of at least five Persian digits or commas, so a short number in front of the
 * amount is passed over. It throws if the text has no such run.
 */
const amountIn = (text: string) => numberOf(/[۰-۹,]{5,}/.exec(text)![0]);

/**
 * The part of the sandbox's answer that the tests read. Accounts are told apart by bankId, and the
 * tests look for banks 3 and 13.
 */
interface Known {
  nationalId: string;
  name: string;
  deposits: { bankId: number; number: string; iban: string }[];
}
/** What a friend knows of somebody: their name and accounts. */
async function known(friend: Phone, nationalId = friend.nationalId) {
  const { data } = await friend.ask<Known[]>('GET /sandbox/people');
  // Without a second argument, people look themselves up. Somebody unknown gives undefined despite
  // the type, and fails where the result is first used.
  return data.find((each) => each.nationalId === nationalId)!;
}

/** Sends money to somebody at the same bank, from a phone that isn't in the story. */
async function send(from: Phone, to: Known, amount: number) {
  // Both sides need an account at bank 3, since this is a transfer within one bank. If either has
  // none, it throws here.
  const numberAtBank = ({ deposits }: Known) => deposits.find(({ bankId }) => bankId === 3)!.number;
  const [source, destination] = [numberAtBank(await known(from)), numberAtBank(to)];
  const timestamp = Date.now();
  // The signature covers these values in this order, joined by plus signs. The account numbers are
  // signed as known() gives them, whereas the body carries them without dashes; the timestamp is
  // the same in both.
  const signed = ['DEPOSIT_TO_DEPOSIT_TRANSFER', source, destination, amount, from.nationalId, timestamp];
  const { status } = await from.ask('POST /api/bank/3/transfer/internal/normal', {
    sealed: 'request',
    body: {
      bankId: 3,
      amount,
      timestamp,
      signature: from.sign(signed.join('+')),
      sourceDepositNumber: source.replaceAll('-', ''),
      destinationDepositNumber: destination.replaceAll('-', ''),
    },
  });
  expect(status).toBe(200);
}

const everyday = (page: Page) => row(page, 'سپرده کوتاه مدت').click();

/** Confirms a payment, and waits for its receipt. */
async function pay(page: Page, action: RegExp) {
  // The pattern is matched against the label of the confirming button, and the last match is
  // pressed. The function returns once the receipt shows its tracking number, so the caller may
  // close it right away.
  await page.getByRole('button', { name: action }).last().click();
  await passcode(page);
  await page
    .getByTestId(/ReceiptScreenId$/)
    .getByText('شماره پیگیری')
    .waitFor();
}

/** What has been spent this month, as the finances on the home tab say. */
async function spent(page: Page) {
  await button(page, 'مدیریت مالی').click();
  // A button with a percentage appears when the chart has its data. Reading the sum before that
  // could find nothing or a number that is not final.
  await page.getByRole('button', { name: /% / }).filter({ visible: true }).first().waitFor();
  // Matches only texts that are nothing but an amount with at least one group of thousands, so a
  // sum below 1,000 would not be found.
  const sum = page.getByText(/^[۰-۹]+(,[۰-۹]{3})+$/).filter({ visible: true });
  const amount = numberOf(await sum.first().innerText());
  await back(page);
  return amount;
}

async function openTrip(page: Page) {
  await openServices(page);
  await button(page, 'Sorvanik').filter({ visible: true }).click();
  await row(page, 'سفر شمال').click();
}
async function atTrip({ nationalId, mobile }: Phone) {
  const page = await loggedIn(zef, nationalId, mobile);
  await openTrip(page);
  return page;
}
/** A debt in the balances of the trip. */
const debt = (page: Page, from: string, to: string, amount: number) => row(page, from, 'بدهکار', to, inFigures(amount));

async function addBank(page: Page, name: string) {
  await button(page, 'افزودن بانک').first().click();
  await page.getByText(name, { exact: true }).last().click();
  await allow(await bankPage(page, 'ورود اطلاعات بانکی'));
  // Waits for the balance of the new bank, so the next one is not begun while this one is still
  // being added.
  await page.getByText(`موجودی ${name}`).waitFor();
}

/** Adds an expense that is the same for everybody. */
async function share(page: Page, title: string, amount: string) {
  await button(page, 'هزینه جدید').click();
  await page.getByLabel('عنوان هزینه').fill(title);
  await page.getByLabel(/^مبلغ/).last().fill(amount);
  await button(page, 'ادامه').click();
  await tab(page, 'بر اساس سهم');
  await page.getByText('مساوی برای همه').click();
  await button(page, 'تایید').click();
}

/** The chapters of one story: each begins where the one before has ended, on the same phone. */
let mina: Page;
const [minaId, minaMobile] = ['0012349001', '09121240001'];
/** What she has, and what she had spent this month before the story began. */
let [wealth, spentBefore, bill] = [0, 0, 0];

/** Whatever happens, the home tab knows what she has. */
async function loses(amount: number) {
  // The expected balance moves first, then the screen is polled until it agrees. A negative amount
  // is money coming in: loses(-250_000_000) raises the balance.
  await home(mina);
  wealth -= amount;
  await expect.poll(() => total(mina)).toBe(wealth);
}

/**
 * People with accounts at banks 3 and 13. The digit makes their numbers unique, so each chapter
 * has to use one of its own: 2 is the employer, 3 the landlord, 4 and 5 the friends.
 */
const other = (each: number) => zef.person([3, 13], `001234902${each}`, `0912124000${each}`);

test('Mina adds her three banks, and her salary comes', async () => {
  const phone = await zef.phone({ hasServiceWorker: true });
  // Asked for once, for all chapters on this phone: the bill is scanned with the camera, and the
  // receipt is read back from the clipboard near the end.
  await phone.context().grantPermissions(['camera', 'notifications', 'clipboard-read', 'clipboard-write']);
  mina = await atHome(zef, minaId, minaMobile, phone);
  for (const name of ['سامان', 'ملی', 'ملت']) await addBank(mina, name);
  await mina.getByText('موجودی ملت').click();
  await button(mina, 'نمایش مبلغ').click();
  // The total can be read only after the amounts have been made visible. All later balances are
  // counted from this number, and spentBefore keeps earlier spending apart from the story's.
  wealth = await total(mina);
  spentBefore = await spent(mina);

  const employer = await other(2);
  await send(employer, await known(employer, minaId), 250_000_000);
  await mina.getByText('بانک‌های من').click();
  await button(mina, 'سامان').filter({ visible: true }).waitFor();
  await swipe(mina, 450, 700);
  // The bank's own screen shows the salary first, after being pulled down. wealth is still the old
  // value here and is raised only by loses() below.
  await mina
    .getByText(inFigures(wealth + 250_000_000))
    .filter({ visible: true })
    .waitFor();
  await back(mina);
  await loses(-250_000_000);
});

test('she pays the rent, and saves it for the next months', async () => {
  await button(mina, 'انتقال وجه').click();
  await button(mina, 'انتخاب مقصد').click();
  await button(mina, 'مقصد جدید').click();
  await mina.getByRole('dialog').getByRole('tab', { name: 'شِبا' }).click();
  const { name, deposits } = await known(await other(3));
  // The landlord is paid at bank 13, so this goes from one bank to another by IBAN. Its first two
  // characters, the country code, are left out of what is typed.
  await mina.getByLabel('شِبا').fill(deposits.find(({ bankId }) => bankId === 13)!.iban.slice(2));
  await mina.getByRole('dialog').getByText(name).waitFor();
  await button(mina, 'تایید').click();
  await mina.getByLabel('مبلغ را وارد کنید').fill('120000000');
  await button(mina, 'ادامه').click();
  await everyday(mina);
  await button(mina, 'تایید و ادامه').click();
  await button(mina, 'بابت').click();
  await mina.getByRole('dialog', { name: 'بابت' }).getByRole('button').first().click();
  // The digit in the pattern picks the button that carries the amount, and not the one on the home
  // tab whose label starts with the same word.
  await pay(mina, /^انتقال [\d۰-۹]/);
  await mina.getByRole('switch', { name: 'افزودن به تراکنش‌های پرتکرار' }).click();
  await mina.getByLabel('عنوان تراکنش').fill('اجاره خانه');
  await inSheet(mina, 'ذخیره').click();
  await mina.getByRole('switch', { checked: true }).waitFor();
  await button(mina, 'بستن').last().click();
  // The account loses 24,000 more than the 120,000,000 typed in. Both figures return later: the
  // larger in the finances, the smaller on the receipt.
  await loses(120_024_000);
});

test('the water bill is scanned and paid, and will pay itself from now on', async () => {
  // The camera has to see the barcode before the scanner is opened. The number is then expected in
  // the text field without being typed.
  await zef.film(await billWith('1234567890123'));
  await button(mina, 'پرداخت قبض').click();
  await button(mina, 'آب').click();
  await button(mina, 'اسکن بارکد').click();
  await expect.poll(() => mina.getByRole('dialog').getByRole('textbox').inputValue()).toBe('1234567890123');
  await button(mina, 'استعلام قبض').click();
  await mina.getByRole('switch', { name: 'ذخیره در قبض‌های من' }).click();
  await mina.getByRole('dialog').getByRole('textbox').fill('آب خانه');
  await inSheet(mina, 'ذخیره').click();
  await button(mina, 'انتخاب مبدا پرداخت').click();
  await everyday(mina);
  // The test doesn't know the price beforehand, so it reads it from the dialog before paying.
  // Later chapters need it for the second payment and the month's spending.
  bill = amountIn(
    await mina
      .getByRole('dialog')
      .getByText(/ ریال$/)
      .innerText(),
  );
  await pay(mina, /^تایید و پرداخت/);
  await button(mina, 'بستن').last().click();

  // From here on the bill is paid without her. The chapter about the new month depends on this
  // switch being on.
  await mina.getByRole('switch', { name: 'پرداخت خودکار' }).click();
  await mina.getByText('انتخاب مبدا پرداخت').click();
  await everyday(mina);
  await mina.getByRole('dialog').getByRole('textbox').fill('90000000');
  await button(mina, 'فعال‌سازی').click();
  await mina.getByRole('switch', { checked: true }).waitFor();
  await back(mina);
  await loses(bill);
});

test("her mother's phone is topped up, and the number saved", async () => {
  await openServices(mina);
  await button(mina, 'خرید شارژ').filter({ visible: true }).click();
  await mina.getByRole('textbox', { name: 'شماره موبایل را وارد کنید' }).fill('09121240009');
  await button(mina, 'تایید').click();
  // No amount is chosen, so the one already selected is bought. It costs 10,000, as the balance
  // shows at the end.
  await button(mina, 'تایید و انتخاب مبدا').click();
  await everyday(mina);
  await mina.getByRole('switch').click();
  await mina.getByRole('textbox', { name: 'عنوان شماره موبایل' }).fill('مامان');
  await inSheet(mina, 'ذخیره').click();
  await mina.getByRole('switch', { checked: true }).waitFor();
  await pay(mina, /^پرداخت/);
  await button(mina, 'بستن').last().click();
  await row(mina, 'مامان').waitFor();
  await back(mina);
  await tab(mina, 'خانه');
  await loses(10_000);
});

// The villa costs 30,000,000 and the dinner 6,000,000, so each of the three bears 12,000,000. Mina
// has paid 30,000,000 and Sara 6,000,000, which leaves Reza owing Mina 12,000,000 and Sara owing
// her 6,000,000. Only Reza's part moves through the bank. Three phones take part, hence the longer
// time limit.
test('a trip is shared by three friends on their phones, and settled', async () => {
  const [sara, reza] = [await other(4), await other(5)];
  const [saraName, rezaName] = [(await known(sara)).name, (await known(reza)).name];
  await tab(mina, 'خدمات');
  await button(mina, 'Sorvanik').filter({ visible: true }).click();
  await button(mina, 'گروه جدید').click();
  await mina.getByLabel('عنوان گروه').fill('سفر شمال');
  await button(mina, 'عضو جدید').first().click();
  for (const friend of [saraName, rezaName]) {
    await mina.getByRole('dialog', { name: 'مخاطبین' }).getByRole('checkbox', { name: friend }).first().check();
  }
  await button(mina, 'انتخاب').click();
  await button(mina, 'تایید').last().click();
  await button(mina, `بیشتر ${rezaName}`).waitFor();
  await button(mina, 'تایید').click();
  await share(mina, 'ویلا', '30000000');

  // Sara adds the dinner on her phone. Mina tells Reza where to send his part, and he does it at once.
  const onSara = await atTrip(sara);
  await share(onSara, 'شام', '6000000');
  await onSara.getByText('مجموع هزینه ۳۶,۰۰۰,۰۰۰').waitFor();
  await back(mina);
  await row(mina, 'سفر شمال').click();
  await tab(mina, 'حساب‌کتاب');
  await debt(mina, rezaName, 'شما', 12_000_000).click();
  await inSheet(mina, 'درخواست تسویه').click();
  await row(mina, 'مقصد').click();
  await row(mina, /^[۰-۹ ]{16,}/).click();
  await button(mina, 'ارسال').click();

  const onReza = await atTrip(reza);
  // Permissions belong to a browser context, so those given to Mina's phone don't hold on Reza's.
  await onReza.context().grantPermissions(['clipboard-read']);
  await tab(onReza, 'حساب‌کتاب');
  await debt(onReza, 'شما', '', 12_000_000).click();
  await inSheet(onReza, 'پرداخت').click();
  await row(onReza, 'مبدا').click();
  await everyday(onReza);
  await row(onReza, 'مقصد').click();
  // The number is taken from the message that he has copied.
  await button(onReza, 'مقصد جدید').click();
  await takeDestination(onReza);
  await button(onReza, 'پرداخت').last().click();
  await button(onReza, 'تایید و ادامه').click();
  await pay(onReza, /^انتقال [\d۰-۹]/);

  // Back at the balances Mina sees it. Sara pays in cash.
  await back(mina);
  // Nobody marks this debt as settled by hand: Reza's payment alone has to make it disappear from
  // Mina's balances.
  await debt(mina, rezaName, 'شما', 12_000_000).waitFor({ state: 'detached' });
  await debt(mina, saraName, 'شما', 6_000_000).click();
  await inSheet(mina, 'تسویه شد').click();
  await inSheet(mina, 'تسویه').click();
  await mina.getByText('بدهی یا طلبی ندارید').waitFor();
  await back(mina);
  await back(mina);
  await tab(mina, 'خانه');
}, 300_000);

test('the water bill pays itself, and balances, finances and receipts tell of all that has happened', async () => {
  // The notification brings the balances up to date, also with the money that has come from Reza.
  await zef.newMonth();
  // The second bill goes out and Reza's 12,000,000 have come in, so both are booked in one step.
  // Sara's cash never reaches an account and is left out.
  await loses(bill - 12_000_000);
  // Counts the rent with its 24,000, both bills and the top-up. Salary, the money from Reza and
  // the shared costs of the trip are no spending from her accounts.
  expect(await spent(mina)).toBe(spentBefore + 120_024_000 + 2 * bill + 10_000);
  await button(mina, 'صورتحساب').click();
  await mina
    .getByTestId(/statementCard/)
    .first()
    .click();
  // The balance after the newest transaction is taken from the statement and written anew in the
  // screen's figures. The bank's own screen must then show the same amount.
  const left = inFigures(amountIn(await mina.getByText('مانده پس از تراکنش').locator('..').innerText()));
  await button(mina, 'بستن').last().click();
  await back(mina);
  await mina
    .getByTestId(/addedBanksWidgetId/)
    .getByRole('button', { name: 'سامان' })
    .click();
  await mina
    .getByTestId(/bankDetailScreenId$/)
    .getByText(left)
    .filter({ visible: true })
    .first()
    .waitFor();
  await back(mina);

  await tab(mina, 'تراکنش‌ها');
  // The list shows the payment 1,000 lower than the sum read before paying, just as the rent
  // appears there without its 24,000.
  await row(mina, 'پرداخت قبض', inFigures(bill - 1000)).waitFor();
  // The landlord wants to see the receipt.
  await row(mina, '۱۲۰,۰۰۰,۰۰۰').click();
  await button(mina, 'اشتراک‌گذاری').last().click();
  await inSheet(mina, 'متن').click();
  await mina.getByText('متن کپی شد').waitFor();
  // The copied text has Latin digits, although the screen shows Persian ones.
  expect(await mina.evaluate(() => navigator.clipboard.readText())).toContain('مبلغ: 120,000,000 ریال');
});

test('on her next phone everything is there again', async () => {
  // No phone is passed, so this is not the page of the earlier chapters. What appears here, from
  // the saved rent to her mother's number, can't come from what that page has kept.
  const next = await atHome(zef, minaId, minaMobile);
  await button(next, 'نمایش مبلغ').click();
  await expect.poll(() => total(next)).toBe(wealth);
  await button(next, 'انتقال وجه').click();
  await row(next, 'اجاره خانه', '۱۲۰,۰۰۰,۰۰۰').waitFor();
  await back(next);
  await button(next, 'پرداخت قبض').click();
  await next.getByText('آب خانه').waitFor();
  await next.getByRole('switch', { name: 'پرداخت خودکار', checked: true }).waitFor();
  await back(next);
  await openTrip(next);
  // Settling the debts has not changed the costs of the trip: 30,000,000 + 6,000,000.
  await next.getByText('مجموع هزینه ۳۶,۰۰۰,۰۰۰').waitFor();
  await back(next);
  await back(next);
  await button(next, 'خرید شارژ').filter({ visible: true }).click();
  await row(next, 'مامان').waitFor();
});
