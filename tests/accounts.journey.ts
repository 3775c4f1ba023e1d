/*
 * Drives a banking app through its Persian labels, in browser pages that all talk to the one
 * sandbox behind `zef`, and checks what a person sees after renaming, starring, switching off or
 * deleting. Each test signs in under national ids that no other test here uses, so what it changes
 * for its person stays apart. Settings made with `zef.switch` belong to the shared sandbox
 * instead. `rename` and `toggle` need the sheet of a deposit or card to be open, and return once
 * it has closed.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { allow, bankPage, button, comeBack, loggedIn, swipe, total } from './steps';

const zef = bank();

interface Printed {
  pan: string;
  cvv2: string;
}

/** The details that are printed on a person's cards. */
async function cardsOf(nationalId: string) {
  const { data } = await new Phone(zef.address).ask<{ nationalId: string; deposits: { cards: Printed[] }[] }[]>(
    'GET /sandbox/people',
  );
  // Flattens the cards of all deposits into one list, so an index counts across deposits: with two
  // cards in the first deposit, index 2 is the first card of the second. The sandbox must already
  // know the person, as `find` would otherwise give undefined and reading `deposits` would throw.
  return data.find((person) => person.nationalId === nationalId)!.deposits.flatMap(({ cards }) => cards);
}

/** Signs in somebody who has added these banks before, with amounts in sight. */
async function customer(nationalId: string, mobile: string, banks: number[]) {
  // Banks go by id: in these tests 3 is سامان, 11 is ملی and 12 is پارسیان.
  await zef.person(banks, nationalId, mobile);
  const page = await loggedIn(zef, nationalId, mobile);
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await button(page, 'نمایش مبلغ').click();
  return page;
}

const tile = (page: Page, name: string) => page.getByTestId(/addedBanksWidgetId/).getByRole('button', { name });
const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const sheet = (page: Page) => page.getByRole('dialog');
/**
 * The limit to the dialog matters where page and sheet have a button of the same name: 'حذف بانک'
 * on the page opens the sheet, 'حذف بانک' in the sheet confirms.
 */
const inSheet = (page: Page, name: string | RegExp) => sheet(page).getByRole('button', { name });
const star = (page: Page) => page.getByRole('img', { name: 'سپرده پیش‌فرض' });
const menu = (page: Page) => page.getByRole('button', { name: /^بیشتر/ }).first();
const openMenu = (page: Page) => menu(page).click();

async function rename(page: Page, name: string) {
  await inSheet(page, /عنوان دلخواه/).click();
  await sheet(page).getByRole('textbox').fill(name);
  await inSheet(page, 'ذخیره').click();
  await sheet(page).waitFor({ state: 'hidden' });
}

async function openMyAccounts(page: Page) {
  await tab(page, 'پروفایل').click();
  await page.getByRole('button').filter({ hasText: 'مدیریت اطلاعات' }).click();
  await page.getByRole('button').filter({ hasText: 'حساب‌های من' }).click();
}

/** Switches the deposit whose menu is open on or off. */
async function toggle(page: Page, action: 'فعال' | 'غیرفعال') {
  // The sheet leads to a question, which is awaited before it is answered. Looking for it with
  // 'را' in front keeps the two actions apart: 'غیرفعال' contains 'فعال', but 'را غیرفعال' doesn't
  // contain 'را فعال'.
  await inSheet(page, /وضعیت سپرده/).click();
  await page.getByText(`را ${action} می‌کنید؟`).waitFor();
  await button(page, action).click();
  await sheet(page).waitFor({ state: 'hidden' });
}

test('a deposit gets a name and the star, on its cards too, and counts only while it is switched on', async () => {
  await zef.person([3], '0099999999', '09129999999');
  const page = await customer('0012347001', '09121170001', [12]);
  const whole = await total(page);
  await tile(page, 'پارسیان').click();
  await openMenu(page);
  // Two spaces are typed here, while the searches below have one. `getByText` normalizes
  // whitespace, so they match either way.
  await rename(page, 'خرید  خانه ۲');
  await openMenu(page);
  await inSheet(page, 'انتخاب به عنوان پیش‌فرض').click();
  await star(page).waitFor();

  // Both cards of the deposit follow it.
  await tab(page, 'کارت‌ها').click();
  await expect.poll(() => star(page).count()).toBe(2);
  expect(await page.getByText('خرید خانه ۲').count()).toBe(3);
  await openMenu(page);
  await inSheet(page, 'حذف از پیش‌فرض').click();
  await star(page).waitFor({ state: 'hidden' });
  await tab(page, 'سپرده‌ها').click();
  expect(await star(page).count()).toBe(0);

  await openMenu(page);
  await toggle(page, 'غیرفعال');
  await page.goBack();
  await expect.poll(() => total(page)).toBeLessThan(whole);
  // The transfer goes only as far as the choice of the source deposit. It is not confirmed, so the
  // total can be exactly `whole` again at the end.
  await button(page, 'انتقال وجه').click();
  await button(page, 'انتخاب مقصد').click();
  await button(page, 'مقصد جدید').click();
  await page.getByLabel('شماره کارت').fill((await cardsOf('0099999999'))[0]!.pan);
  await page.getByRole('status').getByText('علی کریمی').waitFor();
  await button(page, 'تایید').click();
  await page.getByLabel('مبلغ را وارد کنید').fill('150000');
  await button(page, 'ادامه').click();
  await tab(page, 'پارسیان').click();
  // Another deposit of the bank must be in sight first. Without this wait, the count of 0 would
  // also hold while the list is still empty.
  await page.getByText('سپرده پس‌انداز').filter({ visible: true }).first().waitFor();
  expect(await page.getByText('خرید خانه ۲').filter({ visible: true }).count()).toBe(0);
  await page.goBack();
  await button(page, 'ادامه').waitFor();
  await page.goBack();

  await tile(page, 'پارسیان').click();
  await openMenu(page);
  await toggle(page, 'فعال');
  await page.goBack();
  await expect.poll(() => total(page)).toBe(whole);
});

test('the star comes back with a removed bank, also after a new login', async () => {
  const page = await customer('0012347006', '09121170006', [3, 12]);
  await tile(page, 'پارسیان').click();
  await openMenu(page);
  await inSheet(page, 'انتخاب به عنوان پیش‌فرض').click();
  await star(page).waitFor();
  await button(page, 'حذف بانک').click();
  await inSheet(page, 'حذف بانک').click();
  await tile(page, 'پارسیان').waitFor({ state: 'detached' });

  await comeBack(page);
  await button(page, 'افزودن بانک').first().click();
  await page.getByText('پارسیان', { exact: true }).last().click();
  await allow(await bankPage(page, 'ورود اطلاعات بانکی'));
  await tile(page, 'پارسیان').click();
  await star(page).waitFor();
});

test('a new card gets its first PIN if the CVV2 is right and the PIN is repeated correctly', async () => {
  const page = await customer('0012347002', '09121170002', [12]);
  const { cvv2 } = (await cardsOf('0012347002'))[2]!;
  await tile(page, 'پارسیان').click();
  await tab(page, 'کارت‌ها').click();
  await button(page, 'فعال‌سازی کارت').click();
  const code = page.getByLabel('کد CVV2');
  // A CVV2 that is wrong for certain: '000', or '001' if the card's own is '000'. The app goes on
  // to the PIN with it all the same.
  await code.fill(cvv2 === '000' ? '001' : '000');
  await button(page, 'ادامه').click();
  // The keys go to whatever has the focus, eight in a row for two fields: ۱۲۳۴ as the PIN and ۱۲۳۵
  // as its repetition, which differ in the last digit. Below, only the repetition is filled again,
  // in Latin digits, so 1234 must count as equal to ۱۲۳۴.
  await page.keyboard.type('۱۲۳۴۱۲۳۵');
  await button(page, 'تایید').click();
  await page.getByText('رمز اول و تکرار آن یکی نیست').waitFor();
  await page.getByLabel('تکرار رمز اول کارت').fill('1234');
  await button(page, 'تایید').click();
  await page.getByText('اطلاعات کارت').click();

  await button(page, 'بازگشت').last().click();
  await code.fill(cvv2);
  await button(page, 'ادامه').click();
  // No PIN is typed this time: both entries have to outlast the way back to the CVV2.
  await button(page, 'تایید').click();
  await page.getByText('رمز اول کارت ثبت شد').waitFor();
  await button(page, 'فعال‌سازی کارت').waitFor({ state: 'hidden' });
});

test('an update that fails leaves the old amounts, and a bank can be activated or deleted', async () => {
  const page = await customer('0012347003', '09121170003', [3, 11, 12]);
  await tile(page, 'سامان').click();
  await zef.switch({ failingBank: 3 });
  // The screen has moved in.
  await menu(page).click({ trial: true });
  // The trial click above waits until the menu button stands still and can be hit, without
  // pressing it. The swipe then pulls from y = 200 down to 600, which asks for an update.
  await swipe(page, 200, 600);
  await page.getByRole('button', { name: /^به‌روزرسانی انجام نشد/ }).waitFor();
  await page.getByText('سپرده جاری').filter({ visible: true }).waitFor();
  await zef.switch({ failingBank: null, revokeBank: 3 });
  await swipe(page, 200, 600);
  await sheet(page).getByText('برای شما غیرفعال شده است').waitFor();
  await page.getByText('بانک سامان', { exact: true }).waitFor({ state: 'hidden' });
  await page.goBack();

  await tile(page, 'ملی').click();
  await button(page, 'حذف بانک').click();
  await inSheet(page, 'حذف بانک').click();
  const deleted = page.getByTestId('android:id/deleteBankNotificationSuccessId');
  await deleted.filter({ hasText: 'بانک ملی از لیست شما حذف گردید' }).waitFor();
  await tile(page, 'ملی').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: /^(دارایی‌های|بانک‌های) من$/ }).click();
  const rows = page.getByTestId('android:id/bankItemView');
  // A row that must be there shows that the list has loaded; only then does a count of 0 prove the
  // deletion. The tabs below are checked in the same way.
  await rows.filter({ hasText: 'پارسیان' }).waitFor();
  expect(await rows.filter({ hasText: 'ملی' }).count()).toBe(0);
  await page.goBack();
  await openMyAccounts(page);
  await tab(page, 'پارسیان').waitFor();
  expect(await tab(page, 'ملی').count()).toBe(0);
});

test('a bank whose deletion got no answer leaves the total with the next update', async () => {
  const page = await customer('0012347005', '09121170005', [3, 12]);
  const both = await total(page);
  await tile(page, 'پارسیان').click();
  // Lets the request reach the sandbox, but withholds the answer from the page. The fetch is
  // awaited before the network goes off, so the deletion has been dealt with by the time the page
  // sees a failure.
  await page.route('**/api/user/bank/12', async (route) => {
    await route.fetch();
    await page.context().setOffline(true);
    await route.abort();
  });
  await button(page, 'حذف بانک').click();
  await inSheet(page, 'حذف بانک').click();
  // Not "no network", which would read as if the bank were still there.
  await page.getByText('شاید انجام شده باشد').waitFor();
  await page.context().setOffline(false);
  // On the way back the balances are loaded again by themselves.
  await page.goBack();
  await tile(page, 'پارسیان').waitFor({ state: 'detached' });
  await button(page, 'خطا در دریافت بانک‌ها').waitFor({ state: 'detached' });
  await expect.poll(() => total(page)).toBeLessThan(both);
});

test('from the list of accounts they are renamed, copied and switched off, and a revoked bank is let in again', async () => {
  const page = await customer('0012347004', '09121170004', [12, 3]);
  const [, second] = await cardsOf('0012347004');
  await openMyAccounts(page);
  await tab(page, 'پارسیان').click();
  const rows = page.getByRole('button').filter({ hasText: '****' });
  // The deposit's second card.
  await rows.nth(1).click();
  // The clipboard may be written a moment after the click, so it is polled. The sheet stays open
  // after copying, which is why `rename` can follow directly.
  await inSheet(page, /شماره کارت/).click();
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe(second!.pan);
  await rename(page, 'پس‌انداز سفر');
  // Cards are called by their holder.
  const deposit = page.getByRole('button').filter({ hasText: 'پس‌انداز سفر' });
  await expect.poll(() => deposit.count()).toBe(1);
  await deposit.click();
  await toggle(page, 'غیرفعال');
  await page.getByRole('heading', { name: 'سپرده‌های غیرفعال' }).waitFor();
  await zef.switch({ revokeBank: 3 });
  await deposit.click();
  await toggle(page, 'فعال');
  await page.getByRole('heading', { name: 'سپرده‌های غیرفعال' }).waitFor({ state: 'hidden' });

  await tab(page, 'سامان').click();
  await page.getByText('برای شما غیرفعال شده است').waitFor();
  await allow(await bankPage(page, 'فعال‌سازی'));
  await page.getByRole('button').filter({ hasText: 'سپرده جاری' }).waitFor();

  // When the banks can't be loaded, it isn't said that there are none.
  await page.route(/totalBalanceSummary|banks\/all/, (route) => route.abort());
  // Routes stay with a page when it navigates, so the banks still can't be loaded after
  // `comeBack`. They have to be taken off before the retry.
  await comeBack(page);
  await openMyAccounts(page);
  await button(page, 'تلاش مجدد').waitFor();
  await page.unrouteAll();
  await button(page, 'تلاش مجدد').click();
  await tab(page, 'سامان').waitFor();
});
