/*
 * Plays whole journeys of people who want the partner bank in the app, in a browser page against a
 * practice bank whose answers the tests can switch, lose or hold back. Most journeys create a
 * person through `customer`, which also orders the account for new ones, and then go through the
 * face check to the form for user name and password. From there they part: a code by message, the
 * bank's own page, or a bank that adds itself. The tests share `zef` and the counter behind the
 * national ids, and the camera has to be given its picture before a face is shown.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { cardOf, enrol, order, pinFor } from '../sandbox/testing/accountOrder';
import { bank } from './phone';
import { allow, bankPage, button, comeBack, holdBack, home, loggedIn, loseAnswer, passcode, total } from './steps';

const zef = bank({ hasCamera: true });

/**
 * The quote and the backslash have to be escaped in JSON, and the slash, question mark and
 * semicolon mean something in addresses, so a layer that encodes carelessly would change this
 * password on its way. Once the source's own escape is read, it has eight characters.
 */
const password = 'Aa1"\\/?;';
/**
 * Routing, unrouting and waiting all use this same pattern, and `unroute` finds a handler by the
 * pattern it was set with.
 */
const signUpRequest = '**/customer/definition/signup';

const banner = (page: Page, text: string) => page.getByRole('button').filter({ hasText: text });
/**
 * Without `exact`, the name of the password field would also match the field for its repetition,
 * which contains the same words.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
/**
 * Reads the state once and doesn't wait for it to change, so the field has to be filled before.
 */
const isKept = (page: Page, rule: string) => page.getByRole('checkbox', { name: rule }).isChecked();

/**
 * Gives each customer an id and a number of their own. The first one, if new, gets 0012461001 and
 * 09129990001, and as an old customer the id would end in 5. Both keep their usual length only
 * while the count has a single digit.
 */
let count = 0;
/** Signs in on a new phone. New customers of the partner bank have just ordered their account. */
async function customer({ isOld = false, banks = [] as number[] } = {}) {
  count += 1;
  await zef.film('<h1 style="font-size: 900px">☺</h1>');
  const [nationalId, mobile] = [`001246${count}00${isOld ? 5 : 1}`, `0912999000${count}`];
  const own = await zef.person(banks, nationalId, mobile);
  if (!isOld) {
    const card = await cardOf(own);
    // The arguments are awaited from left to right, so the face is enrolled before the PIN is
    // fetched, and both are done before the order goes out. An order that went well gives back
    // `undefined`. All this comes before the login, so the app meets an account that has been
    // ordered already.
    expect(await order(own, await enrol(own), card, await pinFor(own, card))).toBeUndefined();
  }
  const page = await loggedIn(zef, nationalId, mobile);
  return { page, mobile, own };
}

async function showFace(page: Page, action: string) {
  await page.getByRole('button').filter({ hasText: action }).last().click();
  await button(page, 'عکس بگیر').click();
}

/** From the home tab to the form for user name and password, as soon as the bank has opened the account. */
async function toSignUp(page: Page) {
  await banner(page, 'بدون مراجعه به شعبه').click();
  await showFace(page, 'شروع افتتاح حساب');
  const opened = button(page, 'ثبت نام در بانک اینترنتی');
  // The check for visibility answers at once, so the loop keeps asking the bank until the account
  // is open. The button for asking may vanish between the check and the click. That click then
  // fails after a second, which is ignored, and the loop looks again. It has no limit but the time
  // allowed for the test.
  while (!(await opened.isVisible())) {
    await button(page, 'بررسی دوباره')
      .click({ timeout: 1000 })
      .catch(() => undefined);
  }
  await opened.click();
}

async function typePassword(page: Page) {
  await field(page, 'رمز عبور').fill(password);
  await field(page, 'تکرار رمز عبور').fill(password);
}

test('the owner of a new account makes up a user name, types the code, and finds the first money at home', async () => {
  const { page, mobile } = await customer({ banks: [3] });
  // This person makes the user name tried first a taken one: the id ends in 69005, as does
  // `user69005`.
  await zef.person([], '0012469005', '09129990009');
  await button(page, 'نمایش مبلغ').click();
  // The old total is kept for the last line of the test, which expects it to have grown by exactly
  // the first money.
  const before = await total(page);
  await toSignUp(page);

  const submit = button(page, 'ثبت');
  // Two letters break the rule for the length, while the nine characters of the next name keep it.
  await field(page, 'نام کاربری').fill('Ab');
  expect(await isKept(page, 'طول نام کاربری')).toBe(false);
  await field(page, 'نام کاربری').fill('user69005');
  expect(await isKept(page, 'طول نام کاربری')).toBe(true);
  await typePassword(page);
  await submit.click();
  await page.getByText('این نام کاربری را کس دیگری دارد').waitFor();

  // The bank carries out the next request, but its answer is lost.
  await field(page, 'نام کاربری').fill('ali.r1');
  let sent = 0;
  await page.context().route(signUpRequest, async (route) => {
    sent += 1;
    await loseAnswer(route);
  });
  await submit.dblclick();
  // A trial click presses nothing. It only waits until the button could be pressed again, which
  // gives a second request the time to show up in the count.
  await submit.click({ trial: true });
  expect(sent).toBe(1);
  // From here on the answers come through again. The bank has already carried out the lost
  // request, so the same form sent once more must still lead to the code.
  await page.context().unroute(signUpRequest);
  await submit.click();
  await page.getByText('کد تایید', { exact: true }).waitFor();

  const box = page.getByLabel('کد پیامکی 1');
  const first = await zef.code(mobile);
  // The keyboard types into whatever has the focus, so the digits would be lost if they came
  // before the app had moved it to the first box.
  await expect.poll(() => box.evaluate((field) => field === document.activeElement)).toBe(true);
  // Picks a code that is surely wrong: should the bank have sent 000000 itself, 000001 is typed
  // instead.
  await page.keyboard.type(first === '000000' ? '000001' : '000000');
  await page.getByText('کد وارد شده درست نیست').waitFor();
  // Messages at the top don't replace each other: the earlier ones have to leave first. The one at the boxes stays.
  await expect.poll(() => page.getByRole('alert').count()).toBe(1);
  await page.clock.install();
  // Jumps two minutes and one second ahead, so that the test needn't sit through the wait before
  // another code may be asked for.
  await page.clock.fastForward(121_000);
  const another = button(page, 'ارسال دوباره کد');
  const refusedOperation = 'POST /api/bank/:bankId/otp/generate-login-ticket';
  // Only the first tap on the button is refused. The second shows that a failed attempt leaves it
  // usable, and just then the countdown starts anew.
  await zef.switch({ refusedOperation });
  await another.click();
  await page.getByText('خطایی رخ داده').waitFor();
  await zef.switch({ refusedOperation: '' });
  await another.click();
  await page.getByText('تا ارسال دوباره کد').waitFor();
  // The bank takes the code, but its answer is lost.
  await page.route('**/complete-bank-activation', loseAnswer, { times: 1 });
  const code = await zef.code(mobile);
  // The taps on the button for another code have taken the focus away from the boxes.
  await box.click();
  await page.keyboard.type(code);
  // The same words may still stand in a message at the top.
  await expect.poll(() => box.inputValue()).toBe('');
  await page.getByText('خطایی رخ داده').last().waitFor();
  // No click comes before this, so the app itself must have put the focus back after emptying the
  // boxes. The bank has taken this code once already, and the second try must succeed all the
  // same.
  await page.keyboard.type(code);

  const balance = page.getByText('موجودی Quv');
  await balance.waitFor();
  // At first the total is that of the new account alone. After the tap on the balance it covers
  // everything, the old money and the 100,000 together.
  expect(await total(page)).toBe(100_000);
  await balance.click();
  await expect.poll(() => total(page)).toBe(before + 100_000);
});

/** Taps a notification, whose receipt opens above everything. The service worker would tell the app in the same way. */
async function tapNotification(page: Page) {
  const params = { amount: 1000, date: Date.now(), trackingNumber: 5151, source: {}, destination: {} };
  // The parameters are a JSON text inside the data, which is turned into JSON once more when it is
  // stored.
  const data = { action: 'AUTO_BILL_PAYMENT', params: JSON.stringify(params) };
  await page.evaluate(async (tapped) => {
    // The message says only that something was tapped, and the content waits in the cache. It has
    // to lie there before the message arrives.
    await (await caches.open('tapped-notification')).put('/tapped', new Response(JSON.stringify(tapped)));
    navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data: 'tapped' }));
  }, data);
  // The tracking number 5151 from above, as the receipt writes it in Persian digits.
  await page.getByText('۵۱۵۱').waitFor();
}

test('neither a bank that sends people elsewhere nor a tapped notification keeps them from going on', async () => {
  const { page, mobile } = await customer();
  await toSignUp(page);
  // The bank says that the account isn't open yet. Back from there, the form has nothing left to do.
  await page.route(
    signUpRequest,
    (route) => route.fulfill({ status: 400, json: { errorCode: 'InvalidCustomerStateException' } }),
    { times: 1 },
  );
  // This answer and the refusal before it are each given once, so the second attempt further down
  // reaches the practice bank itself.
  const state = { customerStateInquiryDetail: { state: 'INAUGURATE_DEPOSIT' } };
  await page.route('**/customer/definition/stateDetail', (route) => route.fulfill({ json: state }), { times: 1 });
  await field(page, 'نام کاربری').fill('nima.r1');
  await typePassword(page);
  await button(page, 'ثبت').click();
  await page.getByText('برای ادامه، اطلاعات حساب خود را کامل کنید').waitFor();
  await button(page, 'بازگشت').last().click();
  await banner(page, 'بدون مراجعه به شعبه').click();
  await button(page, 'ثبت نام در بانک اینترنتی').click();
  await field(page, 'نام کاربری').fill('nima.r1');
  await typePassword(page);
  /** Does something whose answer comes only when the receipt of a notification lies above the page. */
  const meanwhile = async (request: string, act: () => Promise<unknown>) => {
    // The order matters: the request is held, the receipt opens above the page, and only then is
    // the answer let go. What the page does with it therefore happens under the receipt, and must
    // be there once that is closed.
    const answer = holdBack();
    await page.route(request, answer.hold, { times: 1 });
    await act();
    await tapNotification(page);
    // Starts listening before the release, or a quick answer could slip past unnoticed.
    const answered = page.waitForResponse(request);
    answer.release();
    await (await answered).finished();
    await button(page, 'بستن').last().click();
  };
  await meanwhile(signUpRequest, () => button(page, 'ثبت').click());
  await page.getByText('کد تایید', { exact: true }).waitFor();
  const code = await zef.code(mobile);
  // The last digit sends the code by itself, so typing is all that has to be done here.
  await meanwhile('**/complete-bank-activation', async () => {
    await page.getByLabel('کد پیامکی 1').click();
    await page.keyboard.type(code);
  });
  await page.getByText('موجودی Quv').waitFor();
});

/** Presses the way to the bank's own page. */
async function toBankPage(page: Page) {
  await page.getByRole('button').filter({ hasText: 'افزودن بانک' }).last().click();
  return bankPage(page, 'ورود اطلاعات بانکی');
}

test('if the bank sends no code, its own page lets the app in', async () => {
  const { page } = await customer();
  await zef.switch({ signUpAnswer: 'nothing' });
  await toSignUp(page);
  const enter = async (name: string) => {
    await field(page, 'نام کاربری').fill(name);
    await typePassword(page);
    await button(page, 'ثبت').click();
  };
  // After going back, the bank's late answer leads nowhere.
  const signUps = holdBack();
  await page.route(signUpRequest, signUps.hold, { times: 1 });
  await enter('sara.r1');
  await page.goBack();
  const again = button(page, 'ثبت نام در بانک اینترنتی');
  // The form must have gone before the answer is released, for the test is about an answer that
  // finds nobody waiting.
  await again.waitFor();
  const answered = page.waitForResponse(signUpRequest);
  signUps.release();
  await (await answered).finished();
  await again.click();
  // They don't know that they have the first name now.
  await enter('sara.r2');
  await page.getByText('شما مشتری بانک Quv هستید').waitFor();
  await allow(await toBankPage(page));
  await page.getByText('موجودی Quv').waitFor();
});

/** The national ids that lie open in the phone's store, where earlier versions kept them. `added` puts them there. */
const openIds = (page: Page, added?: string) =>
  page.evaluate(async (id) => {
    const asked = <Result>(request: IDBRequest<Result>) =>
      new Promise<Result>((resolve) => {
        request.onsuccess = () => resolve(request.result);
      });
    // Opened without a version, the store keeps the one it has, and no upgrade is started.
    const database = await asked(indexedDB.open('zef-secure'));
    const store = database.transaction('values', 'readwrite').objectStore('values');
    // The face has to be enrolled already: without this record the next lines throw. An empty list
    // as the result thus also shows that the face is still there.
    const face = (await asked(store.get('face-enrolment'))) as { nationalCode?: string };
    if (id) {
      face.nationalCode = id;
      store.put(face, 'face-enrolment');
      store.put(id, 'generic:ssn');
    }
    // Read in the same transaction as the writing above, so it already sees an id that was just
    // put in.
    const alone = (await asked(store.get('generic:ssn'))) as string | undefined;
    database.close();
    // Leaves out whatever is missing. With `added` both places are filled and the list has two
    // entries.
    return [face.nationalCode, alone].filter(Boolean);
  }, added);

test('who has left the page for the code finds the way to the bank, which may also add itself', async () => {
  const { page, own } = await customer();
  await zef.switch({ signUpAnswer: 'ticket' });
  await toSignUp(page);
  await field(page, 'نام کاربری').fill('reza.r1');
  await typePassword(page);
  await button(page, 'ثبت').click();
  await page.getByText('کد تایید', { exact: true }).waitFor();

  // After an update a stranger with the phone no longer finds the national id. The face stays known all the same.
  expect(await openIds(page, own.nationalId)).toHaveLength(2);
  await page.reload();
  // Checked before the passcode is entered, so the ids have to go without anybody unlocking the
  // app.
  await expect.poll(() => openIds(page)).toEqual([]);
  await passcode(page);
  await home(page);
  await banner(page, 'مشتری بانک Quv').click();
  await zef.switch({ signUpAnswer: 'added' });
  await page.getByRole('button').filter({ hasText: 'بازیابی رمز عبور' }).click();
  // The user name from the first attempt is filled in already, and only the password has to be
  // typed again.
  expect(await field(page, 'نام کاربری').inputValue()).toBe('reza.r1');
  await typePassword(page);
  await button(page, 'ثبت').click();
  await page.getByText('بانک شما با موفقیت افزوده شد').last().waitFor();
  await button(page, 'مشاهده بانک').click();
  await page.getByText('پس‌انداز').first().waitFor();
});

test('an old customer replaces a forgotten password, and adds the bank on its own page', async () => {
  const { page, own } = await customer({ isOld: true });
  await zef.switch({ signUpAnswer: 'ticket' });
  const newPassword = page.getByText('رمز عبور جدید', { exact: true });
  await banner(page, 'بدون مراجعه به شعبه').click();
  await showFace(page, 'بازیابی رمز عبور');
  await newPassword.waitFor();

  // After the face was shown on another phone, the bank asks for it here again.
  await enrol(own);
  // The app has to start over to learn that the bank wants the face again. Its banner now speaks
  // to a customer of the bank.
  await comeBack(page);
  await banner(page, 'مشتری بانک Quv').click();
  await showFace(page, 'بازیابی رمز عبور');
  await newPassword.waitFor();
  await typePassword(page);
  await button(page, 'ثبت').click();
  await page.getByText('همراه بانک (وب)').waitFor();

  // The bank's page is opened three times, to refuse, to close it without an answer and to allow.
  // Neither of the first two may block the way to the next.
  const refuse = (await toBankPage(page)).getByRole('button', { name: 'اجازه نمی‌دهم' });
  await refuse.click();
  await page.getByText('اجازه ندادید').waitFor();
  await (await toBankPage(page)).close();
  await allow(await toBankPage(page));
  await page.getByText('موجودی Quv').waitFor();

  await button(page, 'Quv').first().click();
  await button(page, 'حذف بانک').click();
  // The question whether to remove the bank repeats the words of the button that opened it, so the
  // last one is the confirmation.
  await button(page, 'حذف بانک').last().click();
  await banner(page, 'بدون مراجعه به شعبه').waitFor();
});

test('who has no account is sent back by the bank, and has no password to replace', async () => {
  await zef.film('<h1 style="font-size: 900px">☺</h1>');
  // This id doesn't come from `customer`, so no account has been ordered for it.
  const page = await loggedIn(zef, '0012469001', '09129990011');
  await banner(page, 'بدون مراجعه به شعبه').click();
  await page.getByRole('button').filter({ hasText: 'در بانک Quv حساب دارید؟' }).click();
  // Listens before the click, since the new page may open before the click has returned.
  const opened = page.context().waitForEvent('page');
  await button(page, 'ورود اطلاعات بانکی').click();
  const own = await opened;
  await own.getByText('حسابی ندارید').waitFor();
  await own.getByRole('button').click();
  await page.getByText('در این بانک حسابی به نام شما نیست').waitFor();
  await showFace(page, 'بازیابی رمز عبور');
  await page.getByText('هنوز در بانک Quv نام کاربری ندارید').waitFor();
});
