/*
 * Plays money transfers in a phone browser, from choosing a destination to the preview, and the
 * keeping of saved destinations. A friend and a user are first set up at the test bank; the
 * friend's numbers are asked from the API and handed to the test together with the signed-in page.
 * The test then types or pastes those numbers and waits for the owner's name before it confirms.
 * Switches on the shared `zef` make a bank slow, refuse an operation or withdraw a permission, and
 * are thrown just before the step that should meet them.
 */
import { expect, test } from 'vitest';
import type { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { allow, bankPage, button, loggedIn } from './steps';

const zef = bank();

interface Deposit {
  depositNumber: string;
  iban: string;
  cards: { pan: string }[];
}
/**
 * Asks the API directly, without a browser, and keeps the first deposit of each bank's group. The
 * order of the answer is kept, and `withFriend` relies on it to tell the two deposits apart.
 */
const depositsOf = async (person: Phone) =>
  (
    await person.ask<{ bankDepositDtoList: { depositDtoList: Deposit[] }[] }>('GET /api/deposit')
  ).data.bankDepositDtoList.map(({ depositDtoList }) => depositDtoList[0]!);

/**
 * Each digit is the index of its Persian form, so '15' becomes '۱۵'. Other characters stay as they
 * are.
 */
const persian = (text: string) => text.replace(/\d/g, (digit) => '۰۱۲۳۴۵۶۷۸۹'[Number(digit)]!);
/**
 * Leaves the first four and, for a card number of 16 digits, the last four: 1234567890123456
 * becomes '۱۲۳۴  ****  ****  ۳۴۵۶'.
 */
const masked = (pan: string) => persian(`${pan.slice(0, 4)}  ****  ****  ${pan.slice(12)}`);

/** Signs in somebody with these banks. Their friend has a card at bank 3 and a deposit at 13. */
async function withFriend(nationalId: string, mobile: string, banks: number[]) {
  const friend = await depositsOf(await zef.person([3, 13], '0099999999', '09129999999'));
  await zef.person(banks, nationalId, mobile);
  const page = await loggedIn(zef, nationalId, mobile);
  // Pasting is tested through the real clipboard, which the page may not touch without these
  // permissions.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.getByText('بانک‌های من').waitFor();
  return { page, card: friend[0]!, deposit: friend[1]! };
}

async function atTheTransfer(...person: Parameters<typeof withFriend>) {
  const friends = await withFriend(...person);
  await button(friends.page, 'انتقال وجه').click();
  return friends;
}

test('a typed card is saved, found again, renamed and deleted', async () => {
  const { page, card } = await atTheTransfer('0012345101', '09121120001', [3]);
  const { pan } = card.cards[0]!;
  const nothingFound = page.getByText('آیتمی جهت نمایش وجود ندارد');
  await button(page, 'انتخاب مقصد').click();
  await button(page, 'جستجوی نام یا شماره').click();
  await page.keyboard.type('قطب جنوب');
  await nothingFound.waitFor();
  await button(page, 'مقصد جدید').click();
  const status = page.getByRole('status');
  const field = page.getByLabel('شماره کارت');
  await field.click();
  // Five digits do not yet tell the bank, so no logo may be there. The sixth, typed on its own
  // below, brings it.
  await page.keyboard.type(pan.slice(0, 5));
  expect(await status.locator('img').count()).toBe(0);
  await page.keyboard.type(pan[5]!);
  await status.locator('img').waitFor({ state: 'attached' });
  // The rest goes in with Persian digits, so one number has to be accepted in both kinds of
  // digits.
  await page.keyboard.type(persian(pan.slice(6)));
  await status.getByText('علی کریمی').waitFor();
  await button(page, 'تایید').click();
  await page.getByText('شماره کارت به مقصدهای').waitFor();
  await button(page, masked(pan)).click();
  await button(page, 'جستجوی نام یا شماره').click();
  await page.keyboard.type('۰۰۰۰۰۰');
  await nothingFound.waitFor();
  // These are the digits that the masked number hides, so the search has to look through the whole
  // number.
  await page.getByRole('textbox').fill(persian(pan.slice(6, 12)));
  await page.getByText(masked(pan)).last().waitFor();

  // The entry in the menu and the button that confirms have the same name. Looking into the named
  // dialog between the two clicks makes sure that the second one meets the new sheet and not the
  // menu.
  const inSheet = (name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });
  await page.getByRole('button', { name: /^بیشتر/ }).click();
  await inSheet('ویرایش').click();
  await page.getByRole('dialog', { name: 'ویرایش' }).getByRole('textbox').fill('اجاره خانه');
  await inSheet('ویرایش').click();
  await page.getByText('عنوان مقصد ویرایش شد').waitFor();

  await page.getByRole('button', { name: /^بیشتر/ }).click();
  await inSheet('حذف').click();
  // The sheet has to name the new title, which also shows that the renaming was kept.
  await page.getByRole('dialog', { name: 'حذف' }).getByText('اجاره خانه').waitFor();
  await inSheet('حذف').click();
  // With the last saved card gone, its tab goes too.
  await page.getByRole('tab', { name: 'کارت' }).waitFor({ state: 'detached' });
});

test('an IBAN is pasted, and a deposit number typed in the parts that its bank prints', async () => {
  const { page, card, deposit } = await atTheTransfer('0012345102', '09121120002', [3]);
  await button(page, 'انتخاب مقصد').click();
  await button(page, 'مقصد جدید').click();
  await page.getByRole('tab', { name: 'شِبا' }).click();
  const iban = page.getByLabel('شِبا');
  await iban.click();
  // Puts a space after every four characters, as people copy it: 'IR12345678' becomes 'IR12 3456
  // 78'.
  await page.evaluate((text) => navigator.clipboard.writeText(text), deposit.iban.replace(/.{4}/g, '$& '));
  await page.keyboard.press('Control+V');
  await page.getByRole('status').getByText('علی کریمی').waitFor();
  // The field holds the number without its first two characters, the country letters, and may
  // group the digits by spaces.
  expect((await iban.inputValue()).replaceAll(' ', '')).toBe(deposit.iban.slice(2));
  // The whole number is seen, also in large letters on a narrow phone.
  await page.setViewportSize({ width: 360, height: 740 });
  await page.evaluate(() => document.documentElement.style.setProperty('font-size', '130%'));
  // A field whose text is wider than itself has a `scrollWidth` above its `clientWidth`, so zero
  // means that nothing is cut off.
  expect(await iban.evaluate((field) => field.scrollWidth - field.clientWidth)).toBe(0);

  for (const enter of ['pasted', 'typed']) {
    // Leaving the tab and coming back has to clear the chosen bank, or the second round would not
    // find the button that asks for one.
    await page.getByRole('tab', { name: 'کارت' }).click();
    await page.getByRole('tab', { name: 'سپرده' }).click();
    await button(page, 'انتخاب بانک').click();
    if (enter === 'typed') {
      // Begun for a bank whose numbers have longer parts.
      await button(page, 'ملت').click();
      await page.getByRole('dialog').getByRole('textbox').click();
      await page.keyboard.type('1234567890');
      // Changes the bank while ten digits are already in the fields, so they have to be laid out
      // again in the parts of the new bank.
      await page.getByRole('dialog').getByRole('button', { name: 'ملت' }).click();
    }
    await button(page, 'سامان').click();
    await page.getByLabel('سپرده 1').click();
    if (enter === 'pasted') {
      await page.evaluate((text) => navigator.clipboard.writeText(text), card.depositNumber);
      await page.keyboard.press('Control+V');
    } else {
      await page.keyboard.press('End');
      // The string has ten characters, which gives one press for each digit typed under the other
      // bank.
      for (const _ of '1234567890') await page.keyboard.press('Backspace');
      await page.keyboard.type(card.depositNumber);
    }
    await page.getByRole('status').getByText('علی کریمی').waitFor();
  }
  await button(page, 'تایید').click();
  await button(page, persian(card.depositNumber)).waitFor();
});

test('the sources fill in bank by bank, one with too little is refused, and both parties reach the preview', async () => {
  const { page, card } = await atTheTransfer('0012345678', '09121120003', [3, 10, 11]);
  const amount = page.getByLabel('مبلغ را وارد کنید');
  await amount.click();
  const height = page.viewportSize()!.height;
  await page.setViewportSize({ width: 390, height: height / 2 });
  // With an open keyboard half of the screen is left, and the field is still above the button.
  const top = async (item: typeof amount) => (await item.boundingBox())!.y;
  // Compares upper edges: a field at 200 and a button at 260 are 60 apart and pass. It is measured
  // again until it holds, as the layout follows the new size with a delay.
  await expect.poll(async () => (await top(button(page, 'ادامه'))) - (await top(amount))).toBeGreaterThan(40);
  await page.setViewportSize({ width: 390, height });
  // Zero counts as no amount, and one press has to bring both complaints, about the destination
  // and about the amount.
  await amount.fill('0');
  await button(page, 'ادامه').click();
  await page.getByText('لطفا مقصد را انتخاب کنید').waitFor();
  await page.getByText('لطفا مبلغ را مشخص کنید').waitFor();
  await amount.fill('170000000');
  await button(page, 'انتخاب مقصد').click();
  await button(page, 'مقصد جدید').click();
  await page.getByLabel('شماره کارت').fill(card.cards[0]!.pan);
  await page.getByRole('status').getByText('علی کریمی').waitFor();
  await button(page, 'تایید').click();
  await button(page, masked(card.cards[0]!.pan)).waitFor();

  // Bank 10 is held back before the sources are asked for, so that the other two can be seen
  // arriving without it.
  await zef.switch({ slowBank: 10 });
  await button(page, 'ادامه').click();
  await page.getByRole('heading', { name: 'سامان' }).waitFor();
  await page.getByRole('heading', { name: 'ملی' }).waitFor();
  await page.getByRole('progressbar').waitFor();
  // `count` looks once and does not wait, so this comes after the other headings and the progress
  // bar have appeared.
  expect(await page.getByRole('heading', { name: 'ملت' }).count()).toBe(0);
  // A browser has few connections for one server, so an answer that nobody waits for any more is given up.
  const givenUp = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/api/deposit/source/all'));
  // The wait for the failed request began before this press, since an event that has already
  // passed is not reported to a late listener.
  await button(page, 'بازگشت').last().click();
  await givenUp;
  await button(page, 'ادامه').click();
  await page.getByRole('progressbar').waitFor();
  // Lets the held answer go, after which the missing bank joins the list and the progress bar
  // leaves.
  await zef.switch({ slowBank: null });
  await page.getByRole('heading', { name: 'ملت' }).waitFor();
  await page.getByRole('progressbar').waitFor({ state: 'detached' });

  // On a narrow phone the last chip is partly outside the screen, until it is chosen.
  await page.setViewportSize({ width: 340, height });
  const last = page.getByRole('tab', { name: 'ملت' });
  expect((await last.boundingBox())!.x).toBeLessThan(0);
  // The position counts from the chip's own left edge, which is outside the screen. With the chip
  // at -30 the click lands at 30, on the part that can be seen.
  await last.click({ position: { x: 60, y: 20 } });
  await expect.poll(async () => (await last.boundingBox())!.x).toBeGreaterThan(0);
  await page.setViewportSize({ width: 390, height });
  await page.getByRole('tab', { name: 'سامان' }).click();
  const source = (kind: string) => page.getByRole('button').filter({ hasText: kind });
  await source('سپرده جاری').click();
  await page.getByText('موجودی حساب کافی نیست').waitFor();
  // The number is the first line of the button's text. It is read before the click, because the
  // list of sources closes after it.
  const number = (await source('سپرده کوتاه مدت').innerText()).split('\n')[0]!;
  await source('سپرده کوتاه مدت').click();
  await page.getByText('انتخاب مبدا').waitFor({ state: 'hidden' });
  await page.getByText('تایید اطلاعات').waitFor();
  for (const party of [number, masked(card.cards[0]!.pan)]) {
    // Passes over hidden copies of the same text, such as those in a screen that is covered.
    await page.getByText(party).filter({ visible: true }).waitFor();
  }
});

test('a bank whose permission is withdrawn while the app is open says so, and can be let in again', async () => {
  const { page, card } = await atTheTransfer('0012345104', '09121120004', [3, 11]);
  await button(page, 'انتخاب مقصد').click();
  await button(page, 'مقصد جدید').click();
  await page.getByLabel('شماره کارت').fill(card.cards[0]!.pan);
  await page.getByRole('status').getByText('علی کریمی').waitFor();
  await button(page, 'تایید').click();
  await page.getByLabel('مبلغ را وارد کنید').fill('150000');
  await button(page, 'ادامه').click();
  // The sources have to be loaded before the permission is withdrawn, so that the app learns of it
  // while they are open.
  await page.getByRole('heading', { name: 'سامان' }).waitFor();

  await zef.switch({ revokeBank: 11 });
  await page.getByRole('tab', { name: 'ملی' }).click();
  await page.getByText('برای شما غیرفعال شده است').waitFor();
  await allow(await bankPage(page, 'فعال‌سازی'));
  // The deposits of the bank appear after permission is given, without the test loading the page
  // again.
  await page.getByRole('button').filter({ hasText: 'سپرده کوتاه مدت' }).waitFor();

  await zef.switch({ revokeBank: 3 });
  await page.getByRole('tab', { name: 'سامان' }).click();
  await page.getByText('برای شما غیرفعال شده است').waitFor();
  await page.goBack();
  // Waits for the form between the two steps back, so that the second starts from a screen that
  // has settled.
  await button(page, 'ادامه').waitFor();
  await page.goBack();
  // The bank that was let in is shown first, and a tap leads back to the total.
  await page.getByText('موجودی ملی').click();
  // Bank 3 was not let in again, so the total has to say that it is counted without it.
  await page.getByText('بدون سامان').waitFor();
});

test('a number without a known owner is no saved destination', async () => {
  const { page, card } = await withFriend('0012345109', '09121120009', [3]);
  await page.getByRole('tab', { name: 'پروفایل' }).click();
  await page.getByText('مدیریت اطلاعات').click();
  await page.getByText('مقصدهای ذخیره شده').click();
  await button(page, 'مقصد جدید').click();
  // Refused before the number is filled in, since a complete number starts the inquiry by itself.
  await zef.switch({ refusedOperation: 'GET /api/card/inquiry' });
  await page.getByLabel('شماره کارت').fill(card.cards[0]!.pan);
  await button(page, 'تلاش مجدد').waitFor();
  await zef.switch({ refusedOperation: null });
  // Asks for the owner again instead of closing as if the number had been saved.
  await button(page, 'تایید').click();
  await page.getByRole('status').getByText('علی کریمی').waitFor();
  await button(page, 'تایید').click();
  await page.getByText(masked(card.cards[0]!.pan)).waitFor();
});
