/*
 * Plays out payments into and out of a wallet in a browser and checks the balance on the screen
 * after each outcome: paid, cancelled, refused or answered too late. Each test starts with
 * `atTheWallet`, which logs a new person in and notes the balance that later sums are measured
 * from. `enter` then gives direction and amount, the test picks a source or destination, and
 * `confirm` finds the button that sends. The screen catches up a little later, so balances are
 * polled. `person.ask` reaches the bank without the page, for facts the screen doesn't show or
 * mustn't know yet.
 */
import type { Page, Route } from 'playwright-core';
import { expect, test } from 'vitest';
import type { AddedDepositDto, WalletStatement, WithdrawDestination } from '@/services';
import type { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { awayAndBack, loggedIn, button, numberOf, passcode, holdBack } from './steps';

/**
 * The tests share it, so one that turns a switch on has to turn it off again.
 */
const zef = bank();

let count = 0;
/** Opens the wallet of somebody with these banks. */
async function atTheWallet(banks = [3]) {
  // Gives each test a person of its own: the first is 0012351001 with 09125550001. From the tenth
  // on, both numbers would be one digit longer.
  count += 1;
  const [nationalId, mobile] = [`001235${count}001`, `0912555000${count}`];
  const person = await zef.person(banks, nationalId, mobile);
  const page = await loggedIn(zef, nationalId, mobile);
  await button(page, 'کیف پول').click();
  return { person, page, before: await balance(page) };
}

/** What the wallet's screen shows, once it has asked. */
async function balance(page: Page) {
  const shown = await page.getByText('موجودی کیف پول').locator('..').innerText();
  // Takes the first run of Persian digits, such as ۳۰۰,۰۰۰. Without one this throws, which
  // `expect.poll` answers by trying again.
  return numberOf(/[۰-۹,]+/.exec(shown)![0]);
}

const deposits = async (person: Phone, bankId: number) =>
  (await person.ask<{ depositDtoList: AddedDepositDto[] }>(`GET /api/bank/${bankId}/deposit/all`)).data.depositDtoList;

async function enter(page: Page, direction: 'واریز' | 'برداشت', amount: number) {
  await button(page, direction).click();
  await page.getByRole('dialog').getByRole('textbox').fill(String(amount));
  await button(page, 'ادامه').click();
}
/** The button that sends the money. */
const confirm = (page: Page) => page.getByRole('button', { name: /^(واریز|برداشت) .* ریال$/ });
/**
 * A text can be found several times, also in hidden places, and `waitFor` fails on more than one
 * match.
 */
const message = (page: Page, text: string) => page.getByText(text).filter({ visible: true }).first().waitFor();
const receipt = (page: Page) => message(page, 'انتقال انجام شد');

/** Opens the page of the gateway that was chosen. */
async function openGateway(page: Page) {
  // Listening starts before the click, or a page that opens quickly would be missed.
  const opened = page.context().waitForEvent('page');
  await confirm(page).click();
  const gateway = await opened;
  await button(gateway, 'پرداخت').waitFor();
  return gateway;
}

// Five tries, of which two are paid: the balance ends 600,000 above the start.
test('the wallet is filled at a gateway, after a cancelled try and a closed window', async () => {
  const { page, before } = await atTheWallet();
  const chooseGateway = async () => {
    // Behind another page the app would be slow.
    await page.bringToFront();
    await enter(page, 'واریز', 300_000);
    await page.getByText('درگاه پرداخت پارسیان').click();
  };
  await chooseGateway();
  await button(await openGateway(page), 'انصراف').click();
  await message(page, 'انصراف داده‌اید');

  // Nobody can claim a payment by writing the gateway's link. The wallet is asked for half a minute.
  await page.clock.install();
  // A page of the same context shares the app's storage, as a real return from a gateway would.
  const liar = await page.context().newPage();
  const asked = page.waitForResponse('**/wallet/statements/search');
  await liar.goto('/return.html?status=OK&amount=500&trackingCode=123').catch(() => {});
  await asked;
  // The clock moves on only after the first answer, so the half minute begins with the app already
  // asking.
  await page.clock.fastForward(30_000);
  // The code from the link is shown, but its 500 never reaches the balance below.
  await page.getByRole('dialog', { name: 'پرداخت هنوز در کیف پول دیده نمی‌شود' }).getByText('۱۲۳').waitFor();
  await button(page, 'مشاهده کیف پول').click();
  await expect.poll(() => balance(page)).toBe(before);

  await chooseGateway();
  await (await openGateway(page)).close();
  await button(page, 'مشاهده کیف پول').click();
  await expect.poll(() => balance(page)).toBe(before);

  // The receipt comes even if somebody presses on after the payment.
  const goBack = async (route: Route) => {
    await page.keyboard.press('Escape');
    await page.waitForTimeout(1000);
    await route.continue();
  };
  await chooseGateway();
  const last = await openGateway(page);
  await page.route('**/wallet/statements/search', goBack, { times: 1 });
  // The receipt is there by now: while it loaded, the money could be sent again.
  await page.route('**/assets/*.js', (route) => route.abort());
  await button(last, 'پرداخت').click();
  await receipt(page);
  await page.unroute('**/assets/*.js');
  await button(page, 'بستن').click();
  await expect.poll(() => balance(page)).toBe(before + 300_000);

  // Nobody has to wait for a gateway that doesn't open.
  await chooseGateway();
  const charge = holdBack();
  await page.route('**/wallet/charge/ipg', charge.hold, { times: 1 });
  await confirm(page).click();
  await page.keyboard.press('Escape');
  // The sheet has to be gone before the answer is released, or the answer wouldn't come late.
  await confirm(page).waitFor({ state: 'detached' });
  charge.release();
  await button(page, 'بازگشت').last().click();

  // The person has gone back before they pay.
  await chooseGateway();
  const gateway = await openGateway(page);
  await button(page, 'بازگشت').last().click();
  await button(page, 'بازگشت').last().click();
  await expect.poll(() => balance(page)).toBe(before + 300_000);
  // The payment still counts although the app has left the flow: 300,000 from before and 300,000
  // now.
  await button(gateway, 'پرداخت').click();
  await expect.poll(() => balance(page)).toBe(before + 600_000);
});

test('a deposit fills the wallet after the prompt, and an answer that is lost is not claimed as a failure', async () => {
  const { person, page, before } = await atTheWallet();
  const [deposit] = await deposits(person, 3);
  const charge = async () => {
    await enter(page, 'واریز', 200_000);
    await page.getByText('سپرده کوتاه مدت').click();
    await confirm(page).click();
  };
  await charge();
  // Cancelling the passcode sends nothing and leaves the button usable. Otherwise the balance
  // below would rise by more than 200,000.
  await page.getByRole('dialog').getByRole('button', { name: 'انصراف' }).last().click();
  await confirm(page).click();
  await passcode(page);
  await receipt(page);
  await button(page, 'بستن').click();
  await expect.poll(() => balance(page)).toBe(before + 200_000);

  await zef.switch({ cutPayments: true });
  await charge();
  await passcode(page);
  // The money has moved though its answer was cut, so the app points to the wallet, where the
  // second 200,000 shows up.
  await button(page, 'مشاهده کیف پول').click();
  await zef.switch({ cutPayments: false });
  await expect.poll(() => balance(page)).toBe(before + 400_000);
  await person.logIn();
  const [after] = await deposits(person, 3);
  expect(after!.balances!.totalBalance).toBe(deposit!.balances!.totalBalance - 400_000);
});

test('a part goes to a new IBAN with its commission, and all of it is too much', async () => {
  const { person, page, before } = await atTheWallet([3, 11]);
  const [{ iban }] = (await deposits(person, 11)) as [AddedDepositDto];
  // One rial too much is refused while the dialog stays open, so the next amount goes into the
  // same field.
  await enter(page, 'برداشت', before + 1);
  await message(page, 'از موجودی کیف پول بیشتر');
  await page.getByRole('dialog').getByRole('textbox').fill('1000000');
  await button(page, 'ادامه').click();

  await button(page, 'اضافه کردن شماره شبا').click();
  const [title, number] = await page.getByRole('dialog').getByRole('textbox').all();
  await title!.fill('پس‌انداز');
  await number!.fill('123');
  await button(page, 'تایید').click();
  await message(page, 'شماره شبا نامعتبر است');
  // Written as people paste it, with a label and a space after each four characters: IR120110
  // becomes "IR12 0110 ".
  await number!.fill(`شبا: ${iban!.replace(/.{4}/g, '$& ')}`);
  await button(page, 'تایید').click();
  // 1,000,000 and the commission of 5,000. The button has Latin digits, the receipt below Persian
  // ones.
  await button(page, 'برداشت 1,005,000 ریال').waitFor();
  // The commission of another amount doesn't count any more, also if the new one can't be had.
  const change = async (amount: number) => {
    await button(page, 'ویرایش مبلغ').click();
    await page.getByRole('dialog').getByRole('textbox').fill(String(amount));
    await button(page, 'ویرایش').click();
  };
  await zef.switch({ refusedOperation: 'POST /api/wallet/withdraw/calculate-commission' });
  await change(2_000_000);
  // With the commission refused, the bare amount stands here. A leftover 5,000 would make it
  // 2,005,000.
  await button(page, 'برداشت 2,000,000 ریال').waitFor();
  await zef.switch({ refusedOperation: null });
  await change(1_000_000);
  await button(page, 'برداشت 1,005,000 ریال').click();
  await receipt(page);
  await message(page, '۵,۰۰۰ ریال');
  await button(page, 'بستن').click();
  const left = before - 1_005_000;
  await expect.poll(() => balance(page)).toBe(left);

  // The whole balance passes the check of the amount, but the commission comes on top, so the
  // refusal follows only after confirming.
  await enter(page, 'برداشت', left);
  await page.getByText(/^IR/).first().click();
  await confirm(page).click();
  await message(page, 'موجودی ناکافی است');
  await button(page, 'بازگشت').last().click();

  // Going back while an IBAN is saved doesn't lead to paying out.
  await button(page, 'اضافه کردن شماره شبا').click();
  await page.getByRole('dialog').getByRole('textbox').last().fill(iban!);
  const saving = holdBack();
  await page.route('**/wallet/withdraw/destination', saving.hold, { times: 1 });
  await button(page, 'تایید').click();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await button(page, 'بازگشت').last().click();
  await expect.poll(() => balance(page)).toBe(left);
  // Waits from before the release, so that the late answer has surely arrived when the deposit is
  // entered. The list of gateways then shows that it opened nothing else.
  const saved = page.waitForResponse('**/wallet/withdraw/destination');
  saving.release();
  await saved;
  await enter(page, 'واریز', 300_000);
  await page.getByText('درگاه پرداخت پارسیان').waitFor();
});

test('the balance is new after a while in another app, and the statements go on to a second page', async () => {
  const { person, page, before } = await atTheWallet();
  const saved = await person.ask<{ userWithdrawDestinations: WithdrawDestination[] }>(
    'GET /api/wallet/withdraw/destination',
  );
  const [{ iban }] = saved.data.userWithdrawDestinations as [WithdrawDestination];
  // Paid out behind the page's back, so only asking again on return can show the new balance.
  await person.ask('POST /api/wallet/withdraw', { body: { walletType: 'CASH', amount: '1000000', iban } });
  await awayAndBack(page);
  await expect.poll(() => balance(page)).toBe(before - 1_005_000);

  const { data } = await person.ask<{ statements: WalletStatement[] }>('POST /api/wallet/statements/search', {
    body: { walletType: 'CASH', offset: 0, length: 100 },
  });
  const oldest = data.statements.at(-1)!;
  await button(page, 'مشاهده همه').click();
  // The separator of the `fa` locale is swapped for the comma on the screen: 1000000 is looked for
  // as ۱,۰۰۰,۰۰۰. Rows can be alike, and the oldest is the last.
  const row = page
    .getByRole('button')
    .filter({ hasText: Math.abs(oldest.amount).toLocaleString('fa').replaceAll('٬', ',') })
    .filter({ hasText: oldest.description! })
    .last();
  await page.getByText('موفق').first().waitFor();
  // The wheel turns what lies under the pointer, so it has to be over the list.
  await page.mouse.move(200, 500);
  // `isVisible` answers at once without waiting, so the loop scrolls until the row has been
  // loaded.
  while (!(await row.isVisible())) {
    await page.mouse.wheel(0, 800);
    // The wheel has to rest, or all its turns count as one.
    await page.waitForTimeout(250);
  }
  await row.click();
  await message(page, 'نوع تراکنش');
  const code = String(oldest.trackingCode).replace(/\d/g, (digit) => '۰۱۲۳۴۵۶۷۸۹'[Number(digit)]!);
  await message(page, code);
});
