/*
 * Takes people from the introduction through the form, the SMS code and the choice of a passcode
 * to the home screen, and back in after a reload. Most tests disturb one step of that way: an
 * answer is lost or late, the network or the storage fails, or a tap comes twice. The tests share
 * one bank, so each signs up with ids and numbers of its own, and what `zef.switch` changes holds
 * for later tests too, until it is switched again. Codes are read from the bank with `zef.code`
 * after they were sent.
 */
import type { Route } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { atHome, choosePasscode, home, loggedIn, passcode, register, signUp, swipe, total, loseAnswer } from './steps';

const zef = bank();

test('the introduction follows a finger and a tap at either side, and leads to the sign-up by itself', async () => {
  const page = await zef.phone();
  await page.goto('/');
  await page.getByRole('button', { name: 'بعدی' }).waitFor();
  // All pages are in the document, but those that aren't shown are inert.
  const shown = (title: string) => page.locator(`:text-is("${title}"):not([inert] *)`).waitFor();
  await swipe(page, 30, 350, 'x');
  await shown('مدیریت مالی');
  // The pages run from right to left: a tap at the right goes back to the first page, and one at
  // the left goes on.
  await page.touchscreen.tap(360, 400);
  await shown('Mavolin');
  await page.touchscreen.tap(30, 400);
  await shown('مدیریت مالی');
  // Nothing is touched any more, so the introduction has to run to its end by itself.
  await page.getByLabel('کد ملی').waitFor();
});

test('a new person signs up, and the next day one prompt leads home', async () => {
  const page = await zef.phone();
  const bodies: string[] = [];
  // Added before the page is opened, so that the first requests are seen too. Requests without a
  // body count as empty text.
  page.on('request', (request) => bodies.push(request.postData() ?? ''));
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  // The id is typed in Persian digits here, which the form has to accept as well as Latin ones.
  await signUp(page, zef, '۰۰۱۲۳۴۵۶۷۸', '09121110001');
  await home(page);
  // No request contains the national id as plain text.
  expect(bodies.filter((body) => body.includes('0012345678'))).toEqual([]);

  await page.reload();
  // The prompt comes up by itself after a start. Closed, it can be had again with the button, and
  // a wrong passcode leaves it open for another try.
  await page.getByRole('dialog').getByRole('button', { name: 'انصراف' }).click();
  await page.getByRole('button', { name: 'ورود با رمز Zef' }).click();
  await passcode(page, '111111');
  await page.getByText('رمز درست نیست.').waitFor();
  await passcode(page);
  await home(page);
});

test('on a slow phone a passcode that is typed as soon as the prompt is there leads home', async () => {
  const page = await atHome(zef, '0012345010', '09121110012');
  const devtools = await page.context().newCDPSession(page);
  // Makes the processor six times slower, which widens the gap between the moment the prompt
  // appears and the moment it can take keys.
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 6 });
  // Several starts, because a lost key depends on timing and may not show in a single one.
  for (let start = 0; start < 3; start++) {
    await page.reload();
    await page.locator('dialog input').waitFor({ timeout: 60_000 });
    // Typed without waiting for more than the input. One lost digit would leave the passcode
    // incomplete, and the home tab would never come.
    await page.keyboard.type('246810');
    await page.getByRole('tab', { name: 'خانه' }).waitFor({ timeout: 60_000 });
  }
}, 300_000);

test('a closed choice of the passcode can be opened again and leads home, and a double tap opens one prompt', async () => {
  const page = await zef.phone();
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await register(page, zef, '0012345005', '09121110006');
  await page.getByRole('dialog').getByRole('button', { name: 'انصراف' }).click();

  const login = page.getByRole('button', { name: 'انتخاب رمز ورود' });
  // A click from a script waits for nothing, so this trial first waits until the button could
  // really be pressed.
  await login.click({ trial: true });
  // Both presses of a double tap come before the prompt covers the button.
  await login.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await choosePasscode(page);
  await home(page);
  // A second prompt would still be in the document behind the home screen.
  expect(await page.locator('dialog').count()).toBe(0);
});

test('a known person moves to a second phone, and the first one is refused at its next login', async () => {
  const first = await zef.phone();
  await first.goto('/');
  await first.getByText('ورود به برنامه').first().click();
  await signUp(first, zef, '0012345001', '09121110002');
  await home(first);

  const second = await zef.phone();
  await second.goto('/');
  await second.getByText('ورود به برنامه').first().click();
  await signUp(second, zef, '0012345001', '09121110002');
  await home(second);

  // The first phone learns at its next login that the second one has taken its place. Confirming
  // the message has to lead back to the form.
  await first.reload();
  await passcode(first);
  await first.getByText('ورود دوباره').waitFor();
  await first.getByRole('button', { name: 'تایید' }).click();
  await first.getByLabel('کد ملی').waitFor();
});

test('a known person with another number is asked first, and may mistype it and think again', async () => {
  // The bank knows this id with a number ending in 0007. The person below signs up with other
  // numbers, which is why the app asks.
  await zef.person([], '0012345006', '09121110007');
  const page = await zef.phone();
  await page.goto('/');
  /** With a screen reader people jump to the heading of a screen. */
  const heading = (name: string | RegExp) => page.getByRole('main').getByRole('heading', { name }).waitFor();
  await heading('Mavolin');
  await page.getByText('ورود به برنامه').first().click();
  await heading(/^کد ملی و شماره/);
  const firstBox = page.getByLabel('کد پیامکی 1');
  // Waits for the box and the heading both, so that the steps after it never type into a screen
  // that is still changing.
  const sendCode = async () => {
    await page.getByRole('button', { name: 'ادامه' }).click();
    await firstBox.waitFor();
    await heading(/^کد پیامک شده/);
  };
  await page.getByLabel('کد ملی').fill('0012345006');
  await page.getByLabel('شماره موبایل').fill('09121110099');
  await sendCode();
  // The phone offers to enter the code from the SMS, and its dialog covers the back button.
  await page.getByRole('button', { name: 'نه' }).click();
  await page.getByRole('button', { name: 'بازگشت' }).click();
  await page.getByLabel('شماره موبایل').fill('09121110008');
  await sendCode();
  // The question shows the number the bank already has, masked and in Persian digits. Each Latin
  // digit picks the one at its place in the row and the stars stay: 0912***0007 becomes
  // ۰۹۱۲***۰۰۰۷.
  const old = page.getByText('0912***0007'.replace(/\d/g, (digit) => '۰۱۲۳۴۵۶۷۸۹'[Number(digit)]!));
  await page.keyboard.type(await zef.code('09121110008'));
  await old.waitFor();
  await page.getByRole('button', { name: 'انصراف' }).click();

  // Saying no led back to the form, so a code has to be sent and read again before the question
  // comes a second time.
  await sendCode();
  await page.keyboard.type(await zef.code('09121110008'));
  await old.waitFor();
  await page.getByRole('button', { name: 'تایید' }).click();
  await choosePasscode(page);
  await home(page);
  await page.getByRole('tab', { name: 'پروفایل' }).click();
  // The profile has to end with the new number, which shows that the confirmed change took effect.
  await heading(/۰۹۱۲۱۱۱۰۰۰۸$/);
});

test('lost answers to the sending of a code and to its check keep nobody from signing up', async () => {
  const page = await zef.phone();
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await page.getByLabel('کد ملی').fill('0012345009');
  await page.getByLabel('شماره موبایل').fill('09121110011');
  // A gateway before the server has given up waiting for the answer.
  const giveUp = (route: Route) => route.fetch().then(() => route.fulfill({ status: 504, body: '<html>' }));
  await page.route('**/api/signup/send-ticket', giveUp, { times: 1 });
  const proceed = page.getByRole('button', { name: 'ادامه' });
  await proceed.click();
  await page
    .getByTestId(/authScreenId$/)
    .getByText('در اجرای درخواست شما خطایی رخ داده است')
    .waitFor();
  // The server already has a code under way for this number, and pressing again still has to lead
  // to the boxes.
  await proceed.click();
  await page.getByLabel('کد پیامکی 1').waitFor();

  // The server has taken the code, and refuses it the second time. Then another one can be had at once.
  const code = await zef.code('09121110011');
  await page.route('**/api/signup/signup-token', loseAnswer, { times: 1 });
  const fillIn = page.getByRole('button', { name: 'وارد کن' });
  await fillIn.click();
  // The app empties the boxes after the failure. Digits typed before that would be wiped out with
  // the old ones.
  await expect.poll(() => page.getByLabel('کد پیامکی 1').inputValue()).toBe('');
  await page.keyboard.type(code);
  await page.getByText('لطفا کد تازه‌ای بگیرید').waitFor();
  await page.getByRole('button', { name: 'ارسال دوباره کد' }).click();
  await page.getByText('لطفا کد تازه‌ای بگیرید').waitFor({ state: 'hidden' });
  await fillIn.click();
  await page.getByRole('heading', { name: 'انتخاب رمز ورود' }).waitFor();
});

test('going back while another code is being sent leads to the form, where the number can be changed at once', async () => {
  // With two seconds the button for another code comes up quickly. It is set back before the next
  // code is sent, which would otherwise run out while it is typed.
  await zef.switch({ ticketSeconds: 2 });
  const page = await zef.phone();
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await page.getByLabel('کد ملی').fill('0012345008');
  await page.getByLabel('شماره موبایل').fill('09121110098');
  await page.getByRole('button', { name: 'ادامه' }).click();
  const sendAgain = page.getByRole('button', { name: 'ارسال دوباره کد' });
  await sendAgain.waitFor();
  await zef.switch({ ticketSeconds: 120 });

  const held: Route[] = [];
  // The handler neither answers nor passes the request on, so it hangs until the test continues
  // it. The route stays, so the request after the change of number is held as well.
  await page.route('**/api/signup/send-ticket', (route) => void held.push(route));
  await sendAgain.click();
  await expect.poll(() => held.length).toBe(1);
  await page.keyboard.press('Escape');
  await page.getByLabel('شماره موبایل').fill('09121110010');
  // The wait has to start before the request is let go, or the answer could be over before anyone
  // listens.
  const late = page.waitForResponse('**/api/signup/send-ticket');
  await held[0]!.continue();
  // The late answer has arrived completely before the form is used again. It must not bring the
  // code screen back or block the button.
  await (await late).finished();

  await page.getByRole('button', { name: 'ادامه' }).click();
  // The second entry proves that the changed number was sent in a request of its own.
  await expect.poll(() => held.length).toBe(2);
  await held[1]!.continue();
  await page.getByLabel('کد پیامکی 1').waitFor();
  await page.keyboard.type(await zef.code('09121110010'));
  await choosePasscode(page);
  await home(page);
});

test("somebody else's number is refused at its field", async () => {
  // This number belongs to another id than the one typed below. The refusal comes only after the
  // right code, and then the form has to be back.
  await zef.person([], '0012345012', '09121110014');
  const page = await zef.phone();
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await page.getByLabel('کد ملی').fill('0012345013');
  await page.getByLabel('شماره موبایل').fill('09121110014');
  await page.getByRole('button', { name: 'ادامه' }).click();
  await page.getByLabel('کد پیامکی 1').waitFor();
  await page.keyboard.type(await zef.code('09121110014'));
  await page.getByText('شماره موبایل و کد ملی باید به نام یک نفر باشند').waitFor();
  await page.getByLabel('شماره موبایل').waitFor();
});

test('an iPhone that starts without the internet goes on once it is back', async () => {
  const page = await zef.phone({ isIphone: true, hasServiceWorker: true });
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await signUp(page, zef, '0012345003', '09121110004');
  await home(page);
  // Offline, the reload can only be served by the service worker, so it has to be active before
  // the network goes.
  await page.evaluate(() => navigator.serviceWorker.ready);

  await page.context().setOffline(true);
  await page.reload();
  const offline = page.getByText('نیازمند دسترسی به اینترنت');
  await offline.waitFor();
  // The button puts something to confirm in the place of the notice. After that the notice has to
  // return, as the network is still away.
  await page.getByRole('button', { name: 'تنظیمات' }).click();
  await offline.waitFor({ state: 'detached' });
  await page.getByRole('button', { name: 'متوجه شدم' }).click();
  await offline.waitFor();
  // No button is pressed for this: the return of the network alone has to clear the notice and
  // make the login reachable.
  await page.context().setOffline(false);
  await page.getByRole('button', { name: 'ورود با رمز Zef' }).click();
  await passcode(page);
  await home(page);

  // A server on the same machine needs no network.
  await page.addInitScript(() => Object.defineProperty(navigator, 'onLine', { value: false }));
  await page.reload();
  await passcode(page);
  await home(page);
});

test('a phone whose storage is full still lets people in', async () => {
  const { nationalId, mobile } = await zef.person([3]);
  const page = await loggedIn(zef, nationalId, mobile);
  // Added after the login, so that it was stored as usual. From the reload on it can be read, but
  // no change to the storage lasts.
  await page.addInitScript(() => {
    for (const change of ['put', 'delete'] as const) {
      const { [change]: ask } = IDBObjectStore.prototype;
      // A plain function, because `this` has to be the store that the app calls it on.
      IDBObjectStore.prototype[change] = function (this: IDBObjectStore, ...given: unknown[]) {
        const request = Reflect.apply(ask, this, given);
        // The caller gets a normal request and hears of the failure only afterwards, when the
        // transaction is undone. This differs from a `put` that throws at once.
        this.transaction.abort();
        return request;
      };
    }
  });
  await page.reload();
  // A wrong passcode has to be refused as such, although nothing about the attempt can be written
  // down.
  await passcode(page, '111111');
  await page.getByText('رمز درست نیست').waitFor();
  await passcode(page);
  await home(page);
  await expect.poll(() => total(page)).toBeGreaterThan(0);

  // Nobody can guess on and on there either.
  await page.reload();
  const dots = page.locator('dialog');
  // The right passcode came before the reload, so counting starts afresh: four attempts are told
  // to be wrong, and the fifth is answered with a waiting time in seconds.
  for (const digits of ['111111', '222222', '333333', '444444', '555555']) {
    // Digits typed before the box is empty would mix with those of the last attempt.
    await expect.poll(() => dots.getByRole('textbox').inputValue()).toBe('');
    await passcode(page, digits);
    await dots.getByText(digits === '555555' ? /ثانیه/ : 'رمز درست نیست').waitFor();
  }
});

test('who has no room for the login hears that, and goes on once there is some', async () => {
  const page = await zef.phone();
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await register(page, zef, '0012345011', '09121110013');
  // Done after the registration and before the passcode is chosen, so that storing the login is
  // what fails.
  await page.evaluate(() => {
    const { put } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.put = () => {
      throw new DOMException('', 'QuotaExceededError');
    };
    // The original `put` is known only inside this page, so an event has to bring it back. A
    // reload would restore it too, but would lose the unfinished sign-up.
    addEventListener('room', () => (IDBObjectStore.prototype.put = put));
  });
  await choosePasscode(page);
  await page.getByText('حافظه تلفن شما پر است').waitFor();
  await page.evaluate(() => dispatchEvent(new Event('room')));
  // Trying again asks for the passcode once more instead of going straight home.
  await page.getByRole('button', { name: 'تلاش مجدد' }).click();
  await choosePasscode(page);
  await home(page);
});

test('a login that fails can be tried again; who can not open it any more signs up again and keeps their banks', async () => {
  await zef.person([3], '0012345004', '09121110005');
  const page = await zef.phone();
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  await signUp(page, zef, '0012345004', '09121110005');
  await home(page);
  const lost = page.getByRole('button', { name: 'نمی‌توانید وارد شوید؟' });

  // An answer without a token is a failed login.
  await page.route('**/api/user/login', (route) => route.fulfill({ status: 200, body: '' }));
  await page.reload();
  await passcode(page);
  await page.getByText('سرور Zef پاسخ نمی‌دهد').waitFor();
  // A server that fails is no reason to sign up again, so that way is not offered beside the
  // message.
  expect(await lost.count()).toBe(0);
  // The server has to answer again before the retry, or the passcode prompt would not be the next
  // thing to deal with.
  await page.unroute('**/api/user/login');

  await page.getByRole('button', { name: 'تلاش مجدد' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'انصراف' }).click();
  await lost.click();
  await page.getByText('بانک‌هایی که اضافه کرده‌اید باقی می‌مانند').waitFor();
  // Two quick taps must still end in one usable form, which `register` then fills in.
  await page.getByRole('button', { name: 'ثبت نام دوباره' }).dblclick();
  // The new passcode differs from the forgotten one.
  await register(page, zef, '0012345004', '09121110005');
  await choosePasscode(page, '135790');
  await home(page);
  // The total is above zero only if the banks from before the second sign-up are there. It is
  // polled, because it may come after the screen.
  await expect.poll(() => total(page)).toBeGreaterThan(0);
});

test('each mistake on the way is told, and can be mended on the spot', async () => {
  // Short enough for the first code to run out during the test, and long enough to get past the
  // screens before it.
  await zef.switch({ ticketSeconds: 4 });
  const page = await zef.phone();
  await page.goto('/');
  await page.getByText('ورود به برنامه').first().click();
  // Nine digits, one too few, so the mistake is found when the button is pressed.
  await page.getByLabel('کد ملی').fill('123456789');
  await page.getByRole('button', { name: 'ادامه' }).click();
  const mistake = page.getByText('کد ملی باید ۱۰ رقم باشد');
  await mistake.waitFor();
  // The field with the mistake has the focus.
  await page.locator('[aria-label="کد ملی"]:focus').fill('0012345002');
  await mistake.waitFor({ state: 'detached' });
  await page.getByLabel('شماره موبایل').focus();
  // Numbers that are copied from the contacts contain blanks.
  await page.keyboard.insertText('0912 111 0003');
  await page.context().setOffline(true);
  await page.getByRole('button', { name: 'ادامه' }).click();
  const message = page.getByTestId(/inAppNotificationId$/);
  // The message has to be seen before its end is awaited. Waiting for the end alone would succeed
  // at once if it had not come yet.
  const passes = () => message.waitFor().then(() => message.waitFor({ state: 'detached' }));
  // The reason outlasts the message at the top, until something changes.
  const form = page.getByTestId(/authScreenId$/);
  // Searched inside the form, so that the message at the top, which can contain the same word, is
  // not taken for the lasting reason.
  const offline = form.getByText('اینترنت');
  await passes();
  await offline.waitFor();
  // Any change of the field has to clear the reason, even to a number that is one digit short. The
  // full one follows.
  await page.getByLabel('شماره موبایل').fill('0912111000');
  await offline.waitFor({ state: 'detached' });
  await page.getByLabel('شماره موبایل').fill('09121110003');
  await page.context().setOffline(false);
  const tooMany = form.getByText('بیش از حد مجاز');
  // The server refuses this one operation until the name is emptied again below.
  await zef.switch({ refusedOperation: 'POST /api/signup/send-ticket', refusalCode: 'TicketValidationBlockException' });
  await page.getByRole('button', { name: 'ادامه' }).click();
  await passes();
  await tooMany.waitFor();
  await zef.switch({ refusedOperation: '' });
  // Collecting starts only now, so the attempts that failed above do not count towards the single
  // request expected.
  const requests: string[] = [];
  page.on('request', (request) => requests.push(request.url()));
  await page.getByRole('button', { name: 'ادامه' }).evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await page.getByLabel('کد پیامکی 1').waitFor();
  expect(await tooMany.count()).toBe(0);
  // A second request would be refused, which could lead back to the form.
  expect(requests.filter((url) => url.endsWith('/send-ticket'))).toHaveLength(1);
  const code = await zef.code('09121110003');
  await page.getByRole('button', { name: 'نه' }).click();

  // The code expires before it is typed, and the phone is offline when a new one is asked for.
  const sendAgain = page.getByRole('button', { name: 'ارسال دوباره کد' });
  // The button appears once the code has run out, so the old code is surely too late when it is
  // typed.
  await sendAgain.waitFor();
  await page.getByLabel('کد پیامکی 1').click();
  await page.keyboard.type(code);
  await page.getByText('زمان استفاده از این کد تمام شده است').waitFor();
  await page.context().setOffline(true);
  await sendAgain.click();
  await passes();
  await offline.waitFor();
  await page.context().setOffline(false);
  // Lengthened before the new code is sent, because the rest of the test needs that code to stay
  // valid through a wrong attempt.
  await zef.switch({ ticketSeconds: 120 });
  await sendAgain.click();
  await offline.waitFor({ state: 'detached' });
  const newCode = await zef.code('09121110003');
  await page.getByText('تا ارسال دوباره کد').waitFor();
  // Always a wrong code: 0000 is typed, unless that happens to be the right one, and then 1111.
  await page.keyboard.type(newCode === '0000' ? '1111' : '0000');
  await page.getByText('کد وارد شده درست نیست').waitFor();
  // After a refused code, typing starts at the first digit, whichever box is tapped.
  await page.getByLabel('کد پیامکی 3').click();
  await page.keyboard.type(newCode);
  await choosePasscode(page);
  await home(page);
});

test('a new version that was put off is not offered again', async () => {
  await zef.switch({ update: 'optional' });
  const page = await zef.phone();
  const offer = page.getByText('نسخه جدید برنامه آماده است');
  await page.goto('/');
  await offer.waitFor();
  await page.getByRole('button', { name: 'بعدا' }).click();
  await offer.waitFor({ state: 'detached' });
  // The wait starts together with the reload, so that a quick answer about the update is not
  // missed.
  await Promise.all([page.waitForResponse('**/api/setting/update-info'), page.reload()]);
  // That something does not appear can't be awaited, so the app gets half a second after the
  // answer to show the offer.
  await page.waitForTimeout(500);
  expect(await offer.count()).toBe(0);
  // The bank is shared, and the offer would otherwise come up in the tests that follow.
  await zef.switch({ update: 'none' });
});

test('a forced update stays in front of the app, whatever a person does', async () => {
  const page = await atHome(zef, '0012345007', '09121110009');
  // Switched only when the person is home, so that the sign-up itself is not stopped by the
  // update.
  await zef.switch({ update: 'forced' });
  await page.reload();
  await passcode(page);
  // The home screen is loaded behind the update, which shows that the login went through.
  await page.getByText('هنوز بانکی اضافه نکرده‌اید').waitFor();
  const install = page.getByRole('button', { name: 'دانلود و نصب' });
  await install.click();
  await page.getByTitle('نسخه جدید').waitFor();
  // The first Escape closes what the button opened. The second one finds only the forced update,
  // which must not give way.
  await page.keyboard.press('Escape');
  await page.getByTitle('نسخه جدید').waitFor({ state: 'detached' });
  await page.keyboard.press('Escape');
  await page.waitForTimeout(500);
  // Nothing is pressed. The trial passes only if the button is still there and nothing covers it.
  await install.click({ trial: true });
  await zef.switch({ update: 'none' });
});
