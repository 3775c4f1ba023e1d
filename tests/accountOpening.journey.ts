/*
 * Plays the opening of an account at the partner bank, from the banner at home to the message that
 * it is open. Every test signs in a newcomer, then makes something go wrong: a refused face or
 * payment, a bank that doesn't answer, an order lost on its way. Failures come either from
 * switches on the bank or from routes that hold, replace or abort requests in the browser. The
 * bank is shared by all tests, so each turns its failures off again before it ends.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { choose, enterDeposit, enterPerson, field, next, payByCard, showFace } from './openAccount';
import { bank } from './phone';
import { button, comeBack, loggedIn, total, holdBack } from './steps';

const zef = bank({ hasCamera: true });

/**
 * Gives every newcomer a national ID and mobile number of their own: 1 leads to the ID 0012361001.
 * It has room for one digit; a tenth newcomer would get numbers that are one digit too long.
 */
let count = 0;
/** Signs in somebody who has no account at the partner bank. */
async function newcomer(banks: number[] = []) {
  count += 1;
  await zef.film('<h1 style="font-size: 900px">☺</h1>');
  const [nationalId, mobile] = [`001236${count}001`, `0912888000${count}`];
  // Accounts at other banks have to exist before the login. Without any, the person is left
  // unknown to the bank until then.
  if (banks.length) await zef.person(banks, nationalId, mobile);
  const page = await loggedIn(zef, nationalId, mobile, await zef.phone({ takesTours: true }));
  return { page, nationalId, mobile };
}

const banner = (page: Page, text: string) => page.getByRole('button').filter({ hasText: text });
const offer = (page: Page) => banner(page, 'بدون مراجعه به شعبه');
/**
 * Reads the state once and doesn't wait. Where the button is about to change, the tests poll this.
 */
const isOff = (page: Page) => button(page, 'ادامه').filter({ visible: true }).isDisabled();

/** Shows a picture of the face, since the camera can't be used. */
async function showPicture(page: Page) {
  // Replaces getUserMedia in the page that is open now, so a reload would undo it. The name of the
  // error is what tells the app why there is no camera.
  const breakCamera = (error: string) =>
    page.evaluate((name) => {
      navigator.mediaDevices.getUserMedia = async () => {
        throw new DOMException('', name);
      };
    }, error);
  const start = button(page, 'شروع افتتاح حساب');
  // First the permission is missing, which is explained in a message. Then there is no camera at
  // all, and a picture can be chosen instead.
  await breakCamera('NotAllowedError');
  await start.click();
  await page.getByText('اجازه استفاده از دوربین را ندارد').waitFor();
  await button(page, 'بستن').click();
  await breakCamera('NotFoundError');
  await start.click();
  const chooser = page.waitForEvent('filechooser');
  await button(page, 'انتخاب عکس').click();
  await (await chooser).setFiles({ name: 'me.jpg', mimeType: 'image/jpeg', buffer: await zef.picture('☺') });
}

/**
 * The same amount twice, as a number for the balance and as the text on the buttons. They have to
 * change together.
 */
const cost = 2_520_000;
const price = '2,520,000 ریال';

/**
 * What the first payment returns can be given as known to a later one by the same person.
 */
const pay = (page: Page, nationalId: string, mobile: string, known?: string) =>
  payByCard(zef, page, { nationalId, mobile, price, known });

/** Asks the bank again and again until it has opened the account. */
async function waitForAccount(page: Page) {
  const again = button(page, 'بررسی دوباره');
  const opened = page.getByRole('status').getByText('حساب شما افتتاح شد');
  // isVisible answers at once, so the wait inside the loop is what keeps it from spinning. The
  // loop has no limit of its own: if the account never opens, the test's timeout ends it.
  while (!(await opened.isVisible())) {
    await again.or(opened).first().waitFor();
    // The button can become disabled or vanish between the look and the click. Both failures are
    // swallowed after at most a second, and the loop looks again.
    if (await again.isEnabled().catch(() => false)) await again.click({ timeout: 1000 }).catch(() => undefined);
  }
}

test('an account is opened from home: face, choices, payment, review', async () => {
  const { page, nationalId, mobile } = await newcomer();
  await offer(page).click();
  // The face is refused once. Leaving and starting again must then work without a trace of the
  // refusal.
  await zef.switch({ refusedFaces: true });
  await showFace(page);
  await page.getByText('چهره شما شناخته نشد').waitFor();
  await button(page, 'انصراف').click();
  await zef.switch({ refusedFaces: false });
  await showFace(page);

  await enterPerson(page);
  await enterDeposit(page);
  await button(page, 'کارمزد').click();
  await page.getByRole('dialog').getByText('کارمزد صدور کارت: ۲۵۰,۰۰۰ ریال').waitFor();
  await button(page, 'متوجه شدم').click();
  // An older version of the app has stored that the bank names no service for payments.
  await page.evaluate(() => localStorage.setItem('zef:paymentServiceId', 'undefined'));
  const refusedOperation = 'POST /api/bank/:bankId/enrollment/customer/definition/order';
  // The order is refused for lack of funds, so the app can say with certainty that nothing was
  // taken.
  await zef.switch({ refusedOperation, refusalCode: 'InsufficientFundException' });
  await pay(page, nationalId, mobile);
  const nothingTaken = page.getByText('مبلغی از حساب شما برداشت نشد');
  await nothingTaken.waitFor();
  await zef.switch({ refusedOperation: null });
  // While the next try runs, nobody can say that any more.
  const order = holdBack();
  // Holds back just the next order. While it hangs, its outcome is open and the earlier message
  // has to disappear.
  await page.route('**/customer/definition/order', order.hold, { times: 1 });
  await button(page, `پرداخت با کارت ${price}`).click();
  await nothingTaken.waitFor({ state: 'detached' });
  // The bank accepts the order, and says for a while that there is none.
  const states = '**/customer/definition/stateDetail';
  // Must be in place before the order is released, or the first question about the state could
  // reach the bank and get its real answer.
  await page.route(states, (route) =>
    route.fulfill({ json: { customerStateInquiryDetail: { state: 'CREATE_CUSTOMER' } } }),
  );
  order.release();
  await page.getByText('پرداخت شما انجام شد').waitFor();
  await button(page, 'بررسی دوباره').click();
  // Leaving and returning through the banner must show again that the payment is done, not a form
  // for paying.
  await comeBack(page);
  await banner(page, 'هویت شما تایید شد').click();
  await page.getByText('پرداخت شما انجام شد').waitFor();
  await page.unroute(states);
  await waitForAccount(page);
});

test('who comes back another day finds their choices, except those that the bank has dropped', async () => {
  const { page } = await newcomer();
  await offer(page).click();
  // Goes through the picture instead of the camera, which the first test covers.
  await showPicture(page);
  await enterPerson(page);
  await page.getByText('اطلاعات سپرده').waitFor();

  // From the list of banks too, they learn that the bank doesn't answer.
  await comeBack(page);
  await zef.switch({ failingBank: 5 });
  await button(page, 'افزودن بانک').first().click();
  await page.getByRole('dialog').getByText('Quv').first().click();
  await page.getByRole('alert').getByText('سرور پاسخگو نمی‌باشد').waitFor();
  await zef.switch({ failingBank: null });

  // The button waits until the bank's lists are there, and the fields show why.
  const cities = holdBack();
  // Keeps the list of cities away, so that the state without it lasts long enough to be looked at.
  // The stored choices are there before the lists are.
  await page.route('**/general/cities', cities.hold, { times: 1 });
  await button(page, 'بررسی دوباره').click();
  await field(page, 'شیراز').waitFor();
  await field(page, 'نانوا').waitFor();
  await page.getByRole('progressbar').filter({ visible: true }).first().waitFor();
  // One look is enough here, because the cities can't arrive until they are released.
  expect(await isOff(page)).toBe(true);
  cities.release();
  await expect.poll(() => isOff(page)).toBe(false);
  // Opening and closing the list leaves a new choice as it is.
  await choose(page, 'شغل', 'پرستار');
  await field(page, 'شغل').click();
  await page.getByRole('dialog', { name: 'شغل' }).waitFor();
  await page.keyboard.press('Escape');
  await field(page, 'پرستار').waitFor();

  await page.evaluate(() => {
    for (const [key, value] of Object.entries(localStorage)) {
      // Turns a stored choice into one that the bank's lists don't have. The quotes in the search
      // keep 1005 from matching inside a longer number.
      if (key.endsWith('userDefinitionValues')) localStorage.setItem(key, value.replace('"1005"', '"999"'));
    }
  });
  await comeBack(page);
  await banner(page, 'هویت شما تایید شد').click();
  await button(page, 'افتتاح حساب').click();
  // The form was left without going on, so the job is the stored نانوا again and not پرستار. The
  // city is gone, and without it the button stays off.
  await field(page, 'نانوا').waitFor();
  await field(page, 'شیراز').waitFor({ state: 'detached' });
  expect(await isOff(page)).toBe(true);
});

test('an order that is lost on its way can be paid again, and one whose answer is lost is paid once', async () => {
  // This person has a bank already, because the test compares the balance before and after.
  const { page, nationalId, mobile } = await newcomer([3]);
  await button(page, 'نمایش مبلغ').click();
  const before = await total(page);
  await offer(page).click();
  await showFace(page);
  await enterPerson(page);
  await enterDeposit(page);

  const orders = '**/customer/definition/order';
  // Aborted in the browser, so the order never reaches the bank and paying again is right.
  await page.context().route(orders, (route) => route.abort());
  const pin = await pay(page, nationalId, mobile);
  await page.getByText('هنوز در بانک ثبت نشده').waitFor();
  await page.context().unroute(orders);
  await button(page, 'بازگشت به پرداخت').click();
  await button(page, `پرداخت و افتتاح حساب ${price}`).waitFor();

  // On another day too, they hear of it before they can pay again.
  await comeBack(page);
  // The lost order is told first on returning too. From there the way back to the payment leads
  // through the stored choices, which only need confirming.
  await banner(page, 'هویت شما تایید شد').click();
  await page.getByText('هنوز در بانک ثبت نشده').waitFor();
  await button(page, 'بازگشت به پرداخت').click();
  await field(page, 'نانوا').waitFor();
  await next(page);
  await field(page, 'جاری').waitFor();
  await next(page);

  // This time the answer is what gets lost. The app can't know whether money was taken, so it says
  // that it is checking and asks the bank until the account is open.
  await zef.switch({ cutPayments: true });
  await pay(page, nationalId, mobile, pin);
  await page.getByText('در حال بررسی است').waitFor();
  await waitForAccount(page);
  await zef.switch({ cutPayments: false });
  await page.keyboard.press('Escape');
  // Exactly one payment may be missing. Had both tries been charged, the balance would be lower by
  // 5,040,000 instead of 2,520,000.
  await expect.poll(() => total(page)).toBe(before - cost);
  await banner(page, 'حساب شما افتتاح شد').waitFor();
});
