/*
 * Takes payment orders through the inbox, the list of one bank and the detail, where they are
 * approved, rejected, cancelled or executed, and checks that the lists and the balance follow. Two
 * people who share orders act in separate pages, so one can be made to decide on something the
 * other has already changed. Failures and delays are switched on in the sandbox that all tests
 * here share, so a test has to lift them again before it goes on or ends.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { loggedIn, button, comeBack, swipe, total } from './steps';

const zef = bank();

/** Signs in somebody who has added these banks. Two whose ids differ only in the last digit, 8 or 9, share their orders. */
async function signedIn(nationalId: string, mobile: string, banks = [10]) {
  await zef.person(banks, nationalId, mobile);
  return loggedIn(zef, nationalId, mobile);
}

const openInbox = (page: Page) => button(page, 'پیام‌ها').click();
const openList = (page: Page) => button(page, 'مشاهده همه ملت').click();
const back = (page: Page) => button(page, 'بازگشت').last().click();

/** An order in the list that is in sight. */
const order = (page: Page, title: string) => page.getByRole('button').filter({ hasText: title, visible: true });
/**
 * The status is the last line of the order's text: "title\namount\nموفق" gives 'موفق'. Exactly one
 * visible order may contain the title, since `innerText` fails on several matches.
 */
const status = async (page: Page, title: string) => (await order(page, title).innerText()).split('\n').at(-1);
/**
 * Reads the font family and not the weight, because semi-bold text is recognised here by the name
 * of its font.
 */
const isBold = (page: Page, title: string) =>
  order(page, title)
    .getByText(title)
    .evaluate((element) => getComputedStyle(element).fontFamily.includes('SemiBold'));

/** What the person has, once their home tab knows it. */
async function money(page: Page) {
  // Amounts have to be revealed first. The poll takes 0 for "not loaded yet", so this works only
  // for somebody who has money.
  await button(page, 'نمایش مبلغ').first().click();
  await expect.poll(() => total(page)).toBeGreaterThan(0);
  return total(page);
}

/** Counts the requests that the page sends to an address. */
function requests(page: Page, address: string) {
  // The returned array is live: the listener goes on filling it. Requests sent before the call are
  // missing, so it has to be made before the action that is counted. '/execute' matches an address
  // that ends so, but not one with a query after it.
  const sent: string[] = [];
  page.on('request', (request) => request.url().endsWith(address) && sent.push(request.url()));
  return sent;
}

test('the inbox shows the orders of all banks, each down to the last one, and what was opened looks read', async () => {
  const page = await signedIn('0012347108', '09127770001', [3, 10, 11]);
  await zef.switch({ failingBank: 3 });
  await openInbox(page);
  const showAll = (name: string) => button(page, `مشاهده همه ${name}`);
  await order(page, 'حقوق کارکنان').waitFor();
  expect(await order(page, 'شارژ ساختمان').count()).toBe(0);

  // The bank that has failed is asked again in its own list.
  await showAll('سامان').click();
  await page.getByText('خطایی در دریافت اطلاعات').waitFor();
  await zef.switch({ failingBank: null });
  await button(page, 'تلاش مجدد').click();
  await order(page, 'سرویس موتورخانه').waitFor();
  await back(page);
  await order(page, 'شارژ ساختمان').waitFor();

  await openList(page);
  // Wheel events go to what is under the pointer, so it must rest on the list first.
  await order(page, 'هزینهٔ حمل بار').hover();
  // Scrolls once more at each poll and then looks for the last order, so the number of pages
  // needn't be known.
  const scroll = async () => {
    await page.mouse.wheel(0, 2000);
    return order(page, 'کمک به خیریه').count();
  };
  // Turns of the wheel without a pause are one gesture, which loads one page.
  await expect.poll(scroll, { interval: 400 }).toBe(1);
  await back(page);

  expect([await isBold(page, 'حقوق کارکنان'), await isBold(page, 'اجارهٔ کارگاه')]).toEqual([true, true]);
  await order(page, 'اجارهٔ کارگاه').click();
  await page.getByText('تاییدکننده').waitFor();
  await back(page);
  await expect.poll(() => isBold(page, 'اجارهٔ کارگاه')).toBe(false);
  expect(await isBold(page, 'حقوق کارکنان')).toBe(true);
});

test('one person approves, the other executes: both see it, and the money moves once', async () => {
  const payer = await signedIn('0012347118', '09127770002');
  const other = await signedIn('0012347119', '09127770003');
  const before = await money(payer);
  await openInbox(payer);
  // Has to happen before the approval, or this list would show the new status from the start.
  await openInbox(other);
  await order(payer, 'اجارهٔ کارگاه').click();
  await button(payer, 'تایید').click();
  await payer.getByText('درخواست تایید شد').waitFor();
  await expect.poll(() => status(payer, 'اجارهٔ کارگاه')).toBe('تایید شده');

  // This phone still lists the order as it was before, but its detail is new.
  await order(other, 'اجارهٔ کارگاه').click();
  const executions = requests(other, '/execute');
  // Clicks from inside the page, as Playwright's own clicks would leave pauses. Two come in the
  // same turn, before the button can be redrawn, and a third 20 ms later; only one may lead to a
  // request.
  await button(other, 'اجرا').evaluate((element: HTMLElement) => {
    element.click();
    element.click();
    setTimeout(() => element.click(), 20);
  });
  await other.getByText('درخواست اجرا شد').waitFor();
  // Only the detail has closed.
  await expect.poll(() => status(other, 'اجارهٔ کارگاه')).toBe('موفق');
  expect(executions.length).toBe(1);

  await comeBack(payer);
  // The order's 35,000,000 must be missing once; a second execution would have taken 70,000,000.
  expect(await money(payer)).toBe(before - 35_000_000);
  await openInbox(payer);
  await order(payer, 'اجارهٔ کارگاه').waitFor();
  expect(await status(payer, 'اجارهٔ کارگاه')).toBe('موفق');
});

test('orders open while a slow bank holds up newer ones, and what comes late undoes no decision', async () => {
  const page = await signedIn('0012347158', '09127770008', [3, 10]);
  await openInbox(page);
  await order(page, 'اجارهٔ کارگاه').waitFor();
  const address = '/bank/3/kartabl/report';
  const asked = requests(page, address);
  let answers = 0;
  page.on('response', (response) => void (answers += Number(response.url().endsWith(address))));
  const openWhileLoading = async (title: string) => {
    await zef.switch({ slowBank: 3 });
    const before = asked.length;
    // The swipe is part of the poll, so it is repeated until a request to bank 3 has gone out. If
    // two went out between polls, the count would skip `before + 1` and the test would fail.
    const pull = async () => {
      await swipe(page, 250, 600);
      return asked.length;
    };
    await expect.poll(pull).toBe(before + 1);
    // Reset while the slow bank still holds its answer back, so that answer will be number 1.
    answers = 0;
    await order(page, title).click();
  };
  const release = () => zef.switch({ slowBank: null });

  // Newer orders come while the person reads this one. They are asked for again when the list is back in sight.
  await openWhileLoading('اجارهٔ کارگاه');
  await button(page, 'تایید').waitFor();
  await release();
  // The held answer arrives while the detail is still open. The approval then brings the list
  // back, which asks again, and that answer makes 2.
  await expect.poll(() => answers).toBe(1);
  await button(page, 'تایید').click();
  await expect.poll(() => answers).toBe(2);
  await expect.poll(() => status(page, 'اجارهٔ کارگاه')).toBe('تایید شده');

  // These come after the decision, but are older.
  await openWhileLoading('خرید مواد اولیه');
  await button(page, 'لغو درخواست').click();
  const question = page.getByRole('alertdialog');
  await question.waitFor();
  await page.keyboard.press('Escape');
  await question.waitFor({ state: 'detached' });
  await button(page, 'لغو درخواست').click();
  await button(page, 'بله').click();
  await page.getByText('درخواست لغو شد').waitFor();
  // Released only after the cancellation, so the held answer carries older news. Waiting for 2
  // answers matters: the status would be right before they arrive, and the check would prove
  // nothing.
  await release();
  await expect.poll(() => answers).toBe(2);
  await expect.poll(() => status(page, 'خرید مواد اولیه')).toBe('لغو شده');
});

test('an order is rejected, another one cancelled only after "yes", and a detail that failed comes at the second try', async () => {
  const page = await signedIn('0012347128', '09127770004');
  await openInbox(page);
  await openList(page);
  await order(page, 'هزینهٔ حمل بار').click();
  await button(page, 'رد').click();
  await page.getByText('درخواست رد شد').waitFor();
  await expect.poll(() => status(page, 'هزینهٔ حمل بار')).toBe('رد شده');

  await zef.switch({ refusedOperation: 'GET /api/bank/:bankId/kartabl/:id/report/detail' });
  await order(page, 'خرید مواد اولیه').click();
  await page.getByText('خطایی در دریافت اطلاعات').waitFor();
  await zef.switch({ refusedOperation: '' });
  await button(page, 'تلاش مجدد').click();

  const cancellations = requests(page, '/cancel');
  await button(page, 'لغو درخواست').click();
  await button(page, 'خیر').click();
  // Once the question has gone, a cancellation sent by 'خیر' would have been recorded.
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });
  expect(cancellations).toEqual([]);
  await button(page, 'لغو درخواست').click();
  await button(page, 'بله').click();
  await page.getByText('درخواست لغو شد').waitFor();
  await expect.poll(() => status(page, 'خرید مواد اولیه')).toBe('لغو شده');
  expect(cancellations.length).toBe(1);
});

test('a decision that comes too late is told, and the order shows what has become of it', async () => {
  const approver = await signedIn('0012347138', '09127770005');
  const creator = await signedIn('0012347139', '09127770006');
  for (const page of [approver, creator]) {
    await openInbox(page);
    await openList(page);
    await order(page, 'هزینهٔ حمل بار').click();
  }
  // The approver's detail must have loaded before the creator cancels. Otherwise it could arrive
  // with the new status and never offer the approval that is meant to come too late.
  await button(approver, 'تایید').waitFor();
  await button(creator, 'لغو درخواست').click();
  await button(creator, 'بله').click();
  await creator.getByText('درخواست لغو شد').waitFor();

  await button(approver, 'تایید').click();
  await approver.getByText('وضعیت این درخواست تغییر کرده است').waitFor();
  await button(approver, 'تایید').waitFor({ state: 'detached' });
  await back(approver);
  await expect.poll(() => status(approver, 'هزینهٔ حمل بار')).toBe('لغو شده');
});

test('an execution that was refused can be tried again, and a decision without an answer leads to the inbox', async () => {
  const page = await signedIn('0012347148', '09127770007');
  const before = await money(page);
  await openInbox(page);
  await order(page, 'حقوق کارکنان').waitFor();
  await openList(page);
  await order(page, 'پیش‌پرداخت قرارداد').click();
  await zef.switch({
    refusedOperation: 'POST /api/bank/:bankId/kartabl/:id/execute',
    refusalCode: 'InsufficientFundException',
  });
  await button(page, 'اجرا').click();
  await page.getByText('موجودی ناکافی است').waitFor();

  // The deposit was filled.
  await zef.switch({ refusedOperation: '', cutPayments: true });
  await button(page, 'اجرا').click();
  const unknown = page.getByRole('dialog', { name: 'نتیجه درخواست هنوز مشخص نیست' });
  await unknown.waitFor();
  // With the result unknown, the order must not be offered for execution a second time.
  await button(page, 'اجرا').waitFor({ state: 'detached' });
  await zef.switch({ cutPayments: false });
  await button(page, 'مشاهده پیام‌ها').click();
  await expect.poll(() => status(page, 'پیش‌پرداخت قرارداد')).toBe('موفق');

  // The approval reaches the sandbox, but the page gets no answer and has no network to ask again.
  await page.route('**/action/APPROVE', async (route) => {
    await route.fetch();
    await page.context().setOffline(true);
    await route.abort();
  });
  await order(page, 'هزینهٔ حمل بار').click();
  await button(page, 'تایید').click();
  await unknown.waitFor();
  await button(page, 'مشاهده پیام‌ها').click();
  // Without the network, an order must not seem to be as it was before.
  await button(page, 'تلاش مجدد').waitFor();
  await page.context().setOffline(false);
  await button(page, 'تلاش مجدد').click();
  await expect.poll(() => status(page, 'هزینهٔ حمل بار')).toBe('تایید شده');
  await back(page);
  await back(page);
  // Only the executed order, 40,000,000, has moved money. The approved one has not, and the
  // refused first attempt took nothing.
  await expect.poll(() => total(page)).toBe(before - 40_000_000);
});
