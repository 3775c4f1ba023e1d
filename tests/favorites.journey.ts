/*
 * Drives the app in a browser through the life of saved transfers: saving one from a receipt,
 * sending it again, editing, deleting and creating it by hand. `withFavorites` prepares the data
 * through the server's API and hands back a signed-in page; from there the tests act on the
 * screen, and turn to `zef` only to switch refusals or fetch a code. The tests share `zef` and a
 * counter that gives every call its own persons. Inside a test the order of steps matters, because
 * later steps rely on the balance, the list and the saved data that earlier ones left.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { loggedIn, button, comeBack, passcode, total } from './steps';

const zef = bank();
/**
 * The stem of the addresses used here: `/transfer` after it creates and lists, `/:id` after it
 * names the operation to refuse for a change or a deletion.
 */
const favorites = '/api/favorite/transaction';

interface Deposit {
  depositNumber: string;
  iban: string;
}
/**
 * Takes the first deposit of the list. The `!` only quiets the type checker: without a deposit at
 * this bank the result is undefined, and `withFavorites` fails as soon as it reads a number from
 * it.
 */
const depositAt = async (person: Phone, bankId: number) =>
  (await person.ask<{ depositDtoList: Deposit[] }>(`GET /api/bank/${bankId}/deposit/all`)).data.depositDtoList[0]!;

/**
 * Becomes the last digit of the national IDs and mobile numbers, so the first call signs in
 * 0032345001. From the tenth call on these numbers would be one digit too long.
 */
let count = 0;
/** Signs in somebody who has saved a transfer to a friend, from each of these banks to the other one. */
async function withFavorites(...saved: { title: string; from: number; to: number; amount: number }[]) {
  count += 1;
  // The friend needs a deposit at every bank that a test sends to, which are these three.
  const friend = await zef.person([3, 11, 13], `003999990${count}`, `0916888000${count}`);
  const [nationalId, mobile] = [`003234500${count}`, `0916777000${count}`];
  // The set drops repeated banks: two transfers from bank 3 give [3], not [3, 3].
  const person = await zef.person([...new Set(saved.map(({ from }) => from))], nationalId, mobile);
  // Saved strictly one after another, so that the order of the arguments decides which transfer is
  // the newest. The last test finds its rows by that order.
  for (const { title, from, to, amount } of saved) {
    const [source, destination] = [await depositAt(person, from), await depositAt(friend, to)];
    const { iban, depositNumber } = destination;
    // Inside one bank the destination is named by its deposit number, between banks by its IBAN:
    // 13 to 13 is saved as DEPOSIT, 3 to 13 as IBAN.
    const favoriteData = {
      source: { type: 'DEPOSIT', depositNumber: source.depositNumber, bankId: from },
      destination: { bankId: to, ...(from === to ? { type: 'DEPOSIT', depositNumber } : { type: 'IBAN', iban }) },
      amount,
    };
    await person.ask(`POST ${favorites}/transfer`, { body: { title, favoriteData } });
  }
  // Signing in comes after the saving, so the app finds the transfers on its first load.
  const page = await loggedIn(zef, nationalId, mobile);
  await page.getByText('بانک‌های من').waitFor();
  return { page, mobile };
}

/**
 * `waitFor` throws if a locator matches several elements, so copies that are in the document but
 * out of sight are left out.
 */
const shown = (page: Page, text: string) => page.getByText(text).filter({ visible: true });
const receipt = (page: Page) => shown(page, 'شماره پیگیری').waitFor();
const favoriteSwitch = (page: Page) => page.getByRole('switch', { name: 'افزودن به تراکنش‌های پرتکرار' });
const card = (page: Page, title: string) => page.getByRole('button').filter({ hasText: title, visible: true });
/**
 * Searches the dialog alone, so a button of the same name on the page behind can't be matched.
 * `exact` keeps 'ویرایش' from matching 'ویرایش مبلغ'.
 */
const inSheet = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });

async function toTheList(page: Page) {
  await button(page, 'انتقال وجه').click();
  await button(page, 'مشاهده همه').click();
  await button(page, 'تراکنش جدید').waitFor();
}

test('a transfer is saved from its receipt, and then sent again with one press and one prompt', async () => {
  // This bank writes dots into its numbers. Requests arrive without them.
  const { page } = await withFavorites({ title: 'ناهار', from: 13, to: 13, amount: 150_000 });
  // Uncovers the amounts, without which the total can't be read. The value taken next is the base
  // for both later checks: 150,000 less after one sending, 300,000 less after two.
  await button(page, 'نمایش مبلغ').click();
  const before = await total(page);
  // Starts where the transfer button is in sight and ends on the open receipt, so a caller has to
  // close that before sending again.
  const send = async (title: string) => {
    await button(page, 'انتقال وجه').click();
    await card(page, title).click();
    // The second press must have no effect of its own: the total may fall by one transfer only.
    await button(page, 'تایید و ادامه').dblclick();
    await passcode(page);
    await receipt(page);
  };
  await send('ناهار');
  expect(await favoriteSwitch(page).isChecked()).toBe(true);
  // Deleted and saved anew, with another name.
  await favoriteSwitch(page).click();
  await button(page, 'بله').click();
  await shown(page, 'تراکنش از لیست پرتکرارها حذف شد').waitFor();
  // `isChecked` reads the switch once, without waiting. The notice awaited just before is what
  // makes the answer settled.
  expect(await favoriteSwitch(page).isChecked()).toBe(false);
  await favoriteSwitch(page).click();
  // Without a title nothing is saved: a message asks for one and the sheet stays open for the next
  // lines.
  await inSheet(page, 'ذخیره').click();
  await shown(page, 'لطفا عنوان تراکنش را وارد کنید').waitFor();
  await page.getByLabel('عنوان تراکنش').fill('اجاره');
  // Two presses must save one transfer. The count at the end of the test would show a second copy.
  await inSheet(page, 'ذخیره').dblclick();
  await expect.poll(() => favoriteSwitch(page).isChecked()).toBe(true);
  await button(page, 'بستن').click();

  await expect.poll(() => total(page)).toBe(before - 150_000);
  await send('اجاره');
  await button(page, 'بستن').click();
  await expect.poll(() => total(page)).toBe(before - 300_000);
  await comeBack(page);
  await send('اجاره');
  await button(page, 'بستن').click();
  await toTheList(page);
  // Every saved transfer has one such menu button. The old one was deleted, the new one saved
  // once, and sending it twice must not have added more.
  expect(await page.getByRole('button', { name: /^بیشتر/ }).count()).toBe(1);
});

test('a saved transfer remembers what it was last sent with, and then needs nothing but the consent', async () => {
  const { page, mobile } = await withFavorites(
    { title: 'قسط', from: 11, to: 11, amount: 300_000 },
    { title: 'شهریه', from: 3, to: 13, amount: 200_000 },
  );
  // A digit has to follow the word, so this finds the button that carries the amount and not the
  // plain 'انتقال وجه'. Latin and Persian digits both count.
  const pay = page.getByRole('button', { name: /^انتقال [\d۰-۹]/ });
  await button(page, 'انتقال وجه').click();
  await card(page, 'شهریه').click();
  await button(page, 'تایید و ادامه').click();
  await button(page, 'بابت').click();
  await page.getByRole('dialog', { name: 'بابت' }).getByRole('button', { name: 'خرید کالا' }).click();
  await page.getByLabel(/^یادداشت/).fill('کلاس زبان');
  await pay.click();
  await passcode(page);
  await receipt(page);
  await button(page, 'بستن').click();
  await button(page, 'انتقال وجه').click();
  await card(page, 'شهریه').click();
  // The purpose chosen at the first sending is already filled in, so the confirmation leads to the
  // passcode without a press of `pay` in between.
  await shown(page, 'خرید کالا').waitFor();
  await button(page, 'تایید و ادامه').click();
  await passcode(page);
  await receipt(page);
  await button(page, 'بستن').click();

  // This bank sends codes. The amount is changed on the way.
  await button(page, 'انتقال وجه').click();
  await card(page, 'قسط').click();
  await button(page, 'ویرایش مبلغ').click();
  await page.getByRole('dialog').getByRole('textbox').fill('350000');
  await inSheet(page, 'ویرایش').click();
  // Waits until the sheet has left the document, because a sheet that is still closing could cover
  // the button pressed next.
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await button(page, 'تایید و ادامه').click();
  await button(page, 'دریافت رمز پویا').click();
  // The code belongs to the mobile number, which is why `withFavorites` returns it. `exact` is
  // needed because the label is also part of 'دریافت رمز پویا'.
  await page.getByLabel('رمز پویا', { exact: true }).fill(await zef.code(mobile));
  await pay.click();
  await receipt(page);
  await button(page, 'بستن').click();
  await button(page, 'انتقال وجه').click();
  // The card shows 350,000 in place of the 300,000 it was saved with, so the sending has updated
  // it.
  await card(page, 'قسط').filter({ hasText: '۳۵۰,۰۰۰' }).waitFor();
  await page.goBack();

  // Any transfer of the report can be saved too, and keeps its note.
  await page.getByRole('tab', { name: 'تراکنش‌ها' }).click();
  // This amount was sent twice above, so two rows match and `first` has to pick one.
  await card(page, '۲۰۰,۰۰۰').first().click();
  // Returns only when the switch is on and the sheet is gone, so that the switch can be pressed
  // again at once. It runs twice on the same receipt, with a deletion in between.
  const save = async () => {
    await favoriteSwitch(page).click();
    await page.getByLabel('عنوان تراکنش').fill('از گزارش');
    await inSheet(page, 'ذخیره').click();
    await expect.poll(() => favoriteSwitch(page).isChecked()).toBe(true);
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  };
  await save();
  await favoriteSwitch(page).click();
  await button(page, 'بله').click();
  await expect.poll(() => favoriteSwitch(page).isChecked()).toBe(false);
  await save();
  await comeBack(page);
  await button(page, 'انتقال وجه').click();
  await card(page, 'از گزارش').click();
  // The note was typed at the first sending of the other saved transfer, and has reached this one
  // by way of the report.
  await shown(page, 'کلاس زبان').waitFor();
});

test('a saved transfer changes and goes only when the server has agreed', async () => {
  const { page } = await withFavorites(
    { title: 'اجاره', from: 3, to: 3, amount: 100_000 },
    { title: 'هدیه تولد '.repeat(9), from: 3, to: 13, amount: 200_000 },
  );
  // The newest is the first.
  const [rent, gift] = [1, 0];
  const openMenu = async (position: number, action: string) => {
    await page
      .getByRole('button', { name: /^بیشتر/ })
      .nth(position)
      .click();
    await inSheet(page, action).click();
  };
  // A refusal stays switched on until the next call replaces it, and `null` lifts it. Forgetting
  // to lift it would make later steps of the test fail.
  const refuse = (refusedOperation: string | null, refusalCode = 'UnknownException') =>
    zef.switch({ refusedOperation, refusalCode });
  await toTheList(page);

  await openMenu(rent, 'ویرایش');
  // Locators are looked up anew at each use, so this one serves the sheet for editing, its second
  // opening and the form for a new transfer.
  const title = page.getByLabel('عنوان تراکنش');
  // The buttons of both accounts contain a hyphen: the first is the source, the last the
  // destination. After another choice the same locator reads the new text.
  const destination = page.getByRole('dialog').getByRole('button').filter({ hasText: '-' }).last();
  // Kept for two comparisons: it must vanish from the sheet when another account is chosen, and be
  // back once the change has been refused.
  const number = (await destination.innerText()).split('\n')[0]!;
  await title.fill('اجاره خانه');
  // The source chooser is left without a choice.
  await page.getByRole('dialog').getByRole('button').filter({ hasText: '-' }).first().click();
  await page.getByText('انتخاب مبدا').waitFor();
  await page.goBack();
  expect(await title.inputValue()).toBe('اجاره خانه');
  // One of the person's own deposits in place of the friend's.
  await destination.click();
  await page.getByRole('tab', { name: 'خودم' }).click();
  await page.getByRole('button').filter({ hasText: 'IR' }).first().click();
  await expect.poll(() => destination.innerText()).not.toContain(number);
  await refuse(`PATCH ${favorites}/:id`, 'PermissionException');
  await inSheet(page, 'ویرایش').click();
  await page.getByText('خطایی').first().waitFor();
  await page.keyboard.press('Escape');
  // The refused change had a new name and a new destination. The card must still lead to the
  // friend's number, so nothing of it was kept in the list.
  await card(page, 'اجاره').click();
  await shown(page, number).waitFor();
  await page.goBack();
  await refuse(null);
  await openMenu(rent, 'ویرایش');
  await title.fill('اجاره خانه');
  await inSheet(page, 'ویرایش').click();
  await card(page, 'اجاره خانه').waitFor();

  await refuse(`DELETE ${favorites}/:id`);
  await openMenu(gift, 'حذف');
  // A long name leaves the amount its size.
  const amount = page.getByRole('dialog').getByText('۲۰۰,۰۰۰');
  expect((await amount.boundingBox())!.height).toBeGreaterThan(15);
  await inSheet(page, 'حذف').click();
  // The server's word for a failure leaves open whether it has deleted anything.
  await page.getByText('پاسخی نرسید').waitFor();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await card(page, 'هدیه').waitFor();
  // Another phone has deleted it already.
  await refuse(`DELETE ${favorites}/:id`, 'EntityNotFoundException');
  await openMenu(gift, 'حذف');
  await inSheet(page, 'حذف').click();
  // Being told that it doesn't exist counts as deleted: the card goes although the request was
  // refused.
  await card(page, 'هدیه').waitFor({ state: 'detached' });
  await refuse(null);

  // A new one wants a name and both accounts. Its amount may be left open.
  await button(page, 'تراکنش جدید').click();
  await inSheet(page, 'ذخیره').click();
  await page.getByText('نباید خالی باشد').waitFor();
  await title.fill('قلک');
  await inSheet(page, 'مبدا').click();
  await page.getByRole('button').filter({ hasText: 'سپرده' }).first().click();
  await inSheet(page, 'مقصد').click();
  await page.getByRole('tab', { name: 'خودم' }).click();
  await page.getByRole('button').filter({ hasText: 'IR' }).last().click();
  await inSheet(page, 'ذخیره').click();
  await card(page, 'قلک').click();
  // Saved without an amount, the transfer can still be opened, but it asks for the amount first.
  await shown(page, 'لطفا مبلغ را مشخص کنید').waitFor();

  // A list that could not be loaded isn't an empty one.
  await comeBack(page);
  await page.getByRole('tab', { name: 'پروفایل' }).click();
  // Switched on before the list is opened, so that its loading fails and the button for another
  // try appears.
  await refuse(`GET ${favorites}/transfer`);
  await page.getByText('مدیریت اطلاعات').click();
  await page.getByText('تراکنش‌های پرتکرار').click();
  await button(page, 'تلاش مجدد').waitFor();
  await refuse(null);
  await button(page, 'تلاش مجدد').click();

  // The money has gone: what is said about the saved transfer must not sound as if it hadn't.
  await refuse(`PATCH ${favorites}/:id`);
  await card(page, 'اجاره خانه').click();
  await button(page, 'ویرایش مبلغ').click();
  // 110,000 in place of the saved 100,000 gives the sending something to write back to the saved
  // transfer, and that request is the one refused.
  await page.getByRole('dialog').getByRole('textbox').fill('110000');
  await inSheet(page, 'ویرایش').click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await button(page, 'تایید و ادامه').click();
  await passcode(page);
  await page.getByText('پول فرستاده شد').waitFor();
  await receipt(page);
});
