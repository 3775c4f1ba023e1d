/*
 * Banks are added, let in again, refreshed and deleted in the app, while the bank behind it is
 * told to be slow, to fail or to withdraw a permission. Each test signs in a person of its own,
 * sets switches on the shared `zef`, makes the app load again and waits for what the screen then
 * says. Switches are set back to `null` where a later step needs a healthy bank. Before `total` is
 * read, the amounts are revealed with a button, and again after a `comeBack`, but not after
 * `awayAndBack`.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { allow, atHome, awayAndBack, bankPage, button, comeBack, loggedIn, passcode, total } from './steps';

const zef = bank();
const spinner = (page: Page) => page.getByRole('progressbar');

/** Signs in somebody who has added these banks before, and waits for the home tab. */
async function customer(nationalId: string, mobile: string, banks: number[]) {
  await zef.person(banks, nationalId, mobile);
  return atHome(zef, nationalId, mobile);
}

/** The first bank of the row. */
const firstTile = (page: Page) =>
  page.getByTestId('android:id/addedBanksWidgetId').getByRole('button').first().getAttribute('aria-label');

/** The test ids of all elements that are scrolled sideways. */
const movedAside = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('*')]
      .filter((each) => each.scrollLeft)
      .map((each) => each.getAttribute('data-testid')),
  );

/**
 * The name may also stand further up the page, so the last match is taken.
 */
async function pick(page: Page, name: string) {
  await button(page, 'افزودن بانک').first().click();
  await page.getByText(name, { exact: true }).last().click();
}

/** Picks a bank to add, and goes to its own page. */
async function add(page: Page, name: string) {
  await pick(page, name);
  await page.getByText(`صفحه خود بانک ${name} باز می‌شود`).waitFor();
  return bankPage(page, 'ورود اطلاعات بانکی');
}

test('banks are added through their own pages, and each shows its money as soon as it answers', async () => {
  const page = await atHome(zef, '0012345671', '09121110001');
  await page.getByText('هنوز بانکی اضافه نکرده‌اید').waitFor();

  const refused = await add(page, 'سامان');
  // With both windows side by side, a person may return to the app before the bank has answered.
  await page.evaluate(async () => {
    document.dispatchEvent(new Event('visibilitychange'));
    await new Promise((resolve) => setTimeout(resolve, 200));
  });
  await refused.getByRole('button', { name: 'اجازه نمی‌دهم' }).click();
  await page.getByText('اجازه ندادید').waitFor();

  // Closing the bank's page without an answer must end the waiting and add nothing.
  const left = await add(page, 'سامان');
  await spinner(page).waitFor();
  await left.close();
  await spinner(page).waitFor({ state: 'hidden' });
  await page.getByText('هنوز بانکی اضافه نکرده‌اید').waitFor();

  // While one bank's page doesn't come, another bank can be chosen.
  await page.route('**/bank/3/oauth/url', () => {}, { times: 1 });
  // The handler of the route above does nothing, so the request stays open, and `times: 1` lets
  // the next one through. The new window is awaited before the click that opens it, or the event
  // could be missed.
  const waiting = page.context().waitForEvent('page');
  await pick(page, 'سامان');
  await button(page, 'ورود اطلاعات بانکی').click();
  await (await waiting).close();
  await (await add(page, 'ملی')).close();
  await spinner(page).waitFor({ state: 'hidden' });

  // The login has expired: its prompt must not be hidden behind the window that waits for the bank's address.
  await zef.switch({ expireLogins: true });
  await pick(page, 'سامان');
  // This window must close by itself when the expired login gets in the way. Entering the passcode
  // then opens another one, so `own` has to listen before that.
  const empty = page.context().waitForEvent('page');
  await button(page, 'ورود اطلاعات بانکی').click();
  await expect.poll(async () => (await empty).isClosed()).toBe(true);
  const own = page.context().waitForEvent('page');
  await passcode(page);
  await allow(await own);
  await page.getByText('موجودی سامان').waitFor();
  await button(page, 'نمایش مبلغ').click();
  const first = await total(page);
  expect(first).toBeGreaterThan(0);

  // 11 is the bank that is added next. While it is held back, the first bank's money must stay on
  // the screen along with the spinner.
  await zef.switch({ slowBank: 11 });
  await comeBack(page);
  await page.getByText('موجودی سامان').waitFor();
  await allow(await add(page, 'ملی'));
  await spinner(page).waitFor();
  await page.getByText('موجودی سامان').waitFor();
  await zef.switch({ slowBank: null });
  await page.getByText('موجودی ملی').waitFor();
  await button(page, 'نمایش مبلغ').click();
  // The bank just added is the selected one, so this is its money alone. With 100 in the first
  // bank and 40 in this one, the total below must be 140.
  const second = await total(page);
  await page.getByText('موجودی ملی').click();
  await page.getByText('موجودی کل').waitFor();
  expect(await total(page)).toBe(first + second);
});

test('where the browser opens no windows, a link leads to the bank, and another one back into the app', async () => {
  const page = await atHome(zef, '0012345676', '09121110016');
  const openLink = async (name: string) => {
    // This makes `open` answer as it does in a browser that blocks windows. A page load would
    // bring the real one back, so it is replaced on each call.
    await page.evaluate(() => (globalThis.open = () => null));
    await pick(page, name);
    await button(page, 'ورود اطلاعات بانکی').click();
    const opened = page.context().waitForEvent('page');
    await page.getByRole('link', { name: 'باز کردن صفحه' }).click();
    return opened;
  };
  await (await openLink('سامان')).close();
  await comeBack(page);
  await allow(await openLink('سامان'));
  await page.getByText('موجودی سامان').waitFor();

  // An installed app may have only one window: the bank's page has taken its place.
  await page.goto('/return.html?errorCode=ACCESS_DENIED');
  // This return page reports a refusal, but the bank that was added before must still be there
  // after the passcode.
  await page.getByRole('link', { name: 'بازگشت به Zef' }).click();
  await passcode(page);
  await page.getByText('موجودی سامان').waitFor();
});

test('a person without accounts adds a bank from the list of accounts, and finds their accounts there', async () => {
  const page = await atHome(zef, '0012345672', '09121110004');
  await page.getByRole('tab', { name: 'پروفایل' }).click();
  await page.getByRole('button').filter({ hasText: 'مدیریت اطلاعات' }).click();
  await page.getByRole('button').filter({ hasText: 'حساب‌های من' }).click();
  await page.getByText('برای دیدن حساب‌های خود').waitFor();
  await allow(await add(page, 'سامان'));
  await page.getByText('سپرده کوتاه مدت').waitFor();
  await page.getByRole('tab', { name: 'سامان' }).waitFor();

  // A phone with little memory closes the app while the bank's page is open.
  const own = await add(page, 'ملی');
  // Leaving the page ends the app, so it can't hear the bank's answer. The bank's page must still
  // finish and close itself, and the next start must find the new bank.
  await page.goto('about:blank');
  await allow(own);
  await expect.poll(() => own.isClosed()).toBe(true);
  await page.goto('/');
  await passcode(page);
  await page.getByText('موجودی ملی').waitFor();
});

test('a bank whose permission was withdrawn is added again, and the total no longer counts a deleted bank', async () => {
  const page = await customer('0012345681', '09121110002', [3, 11, 10, 13, 15]);
  await page.getByText('موجودی کل').waitFor();
  await zef.switch({ revokeBank: 15 });
  await comeBack(page);
  await page.getByText('موجودی کل').waitFor();

  await page.emulateMedia({ reducedMotion: 'reduce' });
  await page.getByText('بدون صادرات').waitFor();
  // A bank that gives no balance moves to the front of the row.
  expect(await firstTile(page)).toBe('صادرات');
  await button(page, 'صادرات').click();
  await page.getByText('برای شما غیرفعال شده است').waitFor();
  await allow(await bankPage(page, 'فعال‌سازی'));
  await page.getByText('موجودی صادرات').waitFor();
  // The row scrolls to the bank. The screen itself must not move.
  await expect.poll(() => movedAside(page)).toEqual(['android:id/addedBanksWidgetId']);

  await zef.switch({ failingBank: 3 });
  await comeBack(page);
  await page.getByText('موجودی کل').waitFor();
  await page.getByText('بدون سامان').waitFor();
  expect(await firstTile(page)).toBe('سامان');
  await zef.switch({ failingBank: null });
  await button(page, 'سامان').click();
  await button(page, 'به‌روزرسانی').last().click();
  await page.getByText('بدون سامان').waitFor({ state: 'hidden' });

  await zef.switch({ failingBank: 3 });
  await comeBack(page);
  await page.getByText('بدون سامان').waitFor();
  await button(page, 'سامان').click();
  // This button and the one that confirms have the same name. The one in the question comes last.
  await button(page, 'حذف بانک').click();
  await page.getByText('آیا از حذف بانک سامان اطمینان دارید؟').waitFor();
  await button(page, 'حذف بانک').last().click();
  await page.getByText('بانک سامان از لیست شما حذف گردید').waitFor();
  await button(page, 'سامان').waitFor({ state: 'hidden' });
  // The bank is well again, so if it is missing after the next load, that is due to the deletion
  // and not to the failure.
  await zef.switch({ failingBank: null });
  await comeBack(page);
  await page.getByText('موجودی کل').waitFor();
  expect(await button(page, 'سامان').count()).toBe(0);
});

test('a bank that is let in again has not failed while it loads, and then its money is shown', async () => {
  const page = await customer('0012345701', '09121110005', [11]);
  await page.getByText('موجودی ملی').waitFor();
  await zef.switch({ revokeBank: 11 });
  await comeBack(page);
  await page.getByText('بانک فعالی ندارید').waitFor();
  await button(page, 'ملی').click();
  const own = await bankPage(page, 'فعال‌سازی');
  // Slowing the bank before it is let in keeps the loading state open long enough to look at it.
  // `count` doesn't wait, so it tells what is there at that moment.
  await zef.switch({ slowBank: 11 });
  // The request is awaited from before the permission that sets it off, or it could pass unseen.
  await Promise.all([page.waitForRequest('**/api/deposit/added'), allow(own)]);
  const problem = button(page, 'خطا در دریافت بانک‌ها');
  expect(await problem.count()).toBe(0);
  await zef.switch({ slowBank: null });
  await page.getByText('موجودی ملی').waitFor();
  expect(await problem.count()).toBe(0);
});

test('the total catches up while people look at it, and says so when a bank keeps them waiting', async () => {
  await zef.person([3, 11], '0012345711', '09121110006');
  await zef.switch({ failingBank: 11 });
  const phone = await zef.phone();
  await phone.clock.install();
  let loads = 0;
  // This counts the loads. The sign-in, the return after a minute, the half minute that runs out
  // and the second return after a minute make the 4 that are expected below.
  phone.on('request', (request) => (loads += Number(request.url().endsWith('/totalBalanceSummary'))));
  const page = await loggedIn(zef, '0012345711', '09121110006', phone);
  await page.getByText('بدون ملی').waitFor();
  await page.clock.fastForward(60_000);
  // The failure moves from one bank to the other, so the text can change only if the balances are
  // really loaded again.
  await zef.switch({ failingBank: 3 });
  await awayAndBack(page);
  await page.getByText('بدون سامان').waitFor();

  // Back so soon, they see the same until half a minute has passed.
  await zef.switch({ failingBank: null });
  await page.getByRole('tab', { name: 'خدمات' }).click();
  await page.getByRole('tab', { name: 'خانه' }).click();
  // A trial click checks that the text is there and can be tapped, but doesn't tap it.
  await page.getByText('بدون سامان').click({ trial: true });
  await page.clock.fastForward(30_000);
  await page.getByText('بدون سامان').waitFor({ state: 'hidden' });

  await button(page, 'نمایش مبلغ').click();
  const known = await total(page);
  await zef.switch({ slowBank: 11 });
  await page.clock.fastForward(60_000);
  await awayAndBack(page);
  await spinner(page).waitFor();
  expect(await total(page)).toBe(known);
  // The switch holds one bank at a time, so this frees bank 11 and the load can end. The deposits
  // of bank 3 are then slow when they are opened below.
  await zef.switch({ slowBank: 3 });
  await spinner(page).waitFor({ state: 'hidden' });
  expect(loads).toBe(4);

  await button(page, 'سامان').click();
  await page.getByText('سپرده کوتاه مدت').waitFor();
  await spinner(page).filter({ visible: true }).first().waitFor();
  await zef.switch({ slowBank: null });
  await spinner(page).filter({ visible: true }).first().waitFor({ state: 'hidden' });
});

test("if the balances can't be loaded, what was shown last is shown, with a note that it is old", async () => {
  const problem = 'خطا در دریافت بانک‌ها';
  await zef.person([3, 11], '0012345691', '09121110003');
  const phone = await zef.phone();
  // The list of the person's banks can't be loaded either.
  await phone.route(/\/api\/user\/(totalBalanceSummary|banks\/all)$/, (route) => route.abort());
  const page = await atHome(zef, '0012345691', '09121110003', phone);
  await page.getByText(problem).waitFor();
  await phone.unrouteAll();
  await button(page, 'بارگذاری دوباره').click();
  await page.getByText('موجودی کل').waitFor();
  await button(page, 'نمایش مبلغ').click();
  const complete = await total(page);

  // While one bank is away, the total without it is stored, or money that was spent meanwhile would come back.
  await zef.switch({ failingBank: 3 });
  await comeBack(page);
  await page.getByText('برخی از بانک‌های شما').waitFor();
  await button(page, 'نمایش مبلغ').click();
  // If the complete total was 100 and bank 3 held 40 of it, 60 is stored now. When the streams are
  // cut below, 60 must be shown again and not 100, although the bank no longer fails.
  const known = await total(page);
  expect(known).toBeLessThan(complete);
  await zef.switch({ failingBank: null, cutStreams: true });
  await comeBack(page);
  await page.getByText('در اجرای درخواست شما خطایی رخ داده است').waitFor();
  await button(page, problem).waitFor();
  await page.getByText('بدون سامان').waitFor();
  await button(page, 'نمایش مبلغ').click();
  await expect.poll(() => total(page)).toBe(known);

  // Now neither bank gives any money: one lacks the permission and the other fails. Such a load
  // must not replace the stored total.
  await zef.switch({ cutStreams: false, revokeBank: 11, failingBank: 3 });
  await comeBack(page);
  await button(page, problem).waitFor();
  await button(page, 'نمایش مبلغ').click();
  await expect.poll(() => total(page)).toBe(known);
  await zef.switch({ failingBank: null });
  await button(page, problem).click();
  await page.getByText('موجودی سامان').waitFor();
  await button(page, problem).waitFor({ state: 'hidden' });

  // The kept total still says which bank it lacks.
  await page.getByText('بدون ملی').waitFor();
  await zef.switch({ cutStreams: true });
  await comeBack(page);
  await button(page, problem).waitFor();
  await page.getByText('بدون ملی').waitFor();
});
