/*
 * Plays through the app in a browser against a sandbox bank, to check what partners' pages and the
 * assistant, both shown in iframes, can do to it and hear from it. The tests share one sandbox, so
 * each signs up a person with a national id and number of its own, and a switch that one test
 * turns on has to be turned off again. Helpers find the frames and wait until they can be pressed.
 * Where something must not happen, a test first waits for a pause or a later event and then
 * counts.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { atHome, button, openServices, passcode, savedFile } from './steps';

declare global {
  /** What the partners' pages have of the app. */
  var ZefBridge: { postMessage(text: string): void; onMessage?: unknown };
}

/**
 * Has to be called while the file loads, because it registers the hooks that start and stop the
 * sandbox. Its `address` can be read only once the first of them has run.
 */
const zef = bank();

/**
 * Matches the frame of either service. A frame locator is looked up anew at each use, so one that
 * a test keeps goes on working when the page inside the frame changes.
 */
const service = (page: Page) => page.frameLocator('iframe[title="فانوس"], iframe[title="کاروان"]');
const assistant = (page: Page) => page.frameLocator('iframe[title="پشتیبانی آنلاین"]');
const unavailable = 'در حال حاضر سرویس در دسترس نیست';
const tab = (page: Page, name: string) => page.getByRole('tab', { name });
/**
 * Leaves out hidden buttons of the same name. Where several visible ones may remain, callers add
 * `.last()`.
 */
const shown = (page: Page, name: string) => button(page, name).filter({ visible: true });

/** Waits until a partner's page takes touches. While screens move, they are ignored. */
const atRest = (page: Page) => page.locator('[inert] iframe').waitFor({ state: 'detached' });
/** A sheet takes no touches until it stands. A press inside a frame doesn't notice that by itself. */
async function pressInAssistant(page: Page, name: string) {
  // A trial click waits until the frame stands still and can receive a press, but presses nothing.
  await page.locator('iframe[title="پشتیبانی آنلاین"]').click({ trial: true });
  // The name has to match exactly, since one question can begin with another: «کارتابل» is also
  // the start of «کارتابل بانک اولم».
  await assistant(page).getByRole('button', { name, exact: true }).click();
}

async function openLantern(page: Page) {
  await shown(page, 'فانوس').click();
  // Comes before `atRest`, which is content at once when there is no frame yet.
  await service(page).getByText('نسخهٔ Zef').waitFor();
  await atRest(page);
  return service(page);
}

test("a partner's page gets a code, shares pictures and opens help; Back is its own", async () => {
  const { nationalId, mobile } = await zef.person([3], '0012346801', '09126800001');
  const page = await atHome(zef, nationalId, mobile, await zef.phone({ dark: true }));
  const partner = await openLantern(page);
  await partner.getByText('نسخهٔ Zef 1.0.0 است، بدون PDF.').waitFor();
  // The phone was made with `dark: true`, and the partner's own document has to follow.
  expect(await partner.locator('html').evaluate((html) => getComputedStyle(html).colorScheme)).toBe('dark');

  // Somebody who no longer waits for a code isn't offered one, however late it comes.
  const sms = page.getByTestId('sms');
  await partner.getByText('خواندن کد از پیامک').click();
  await partner.getByText('دیگر نخوان').click();
  await page.waitForTimeout(2000);
  await partner.getByText('برایم کد بفرست').click();
  await partner.getByText('کد فرستاده شد.').waitFor();
  // An offer would need a moment to appear, so its absence means something only after a pause.
  await page.waitForTimeout(1000);
  expect(await sms.count()).toBe(0);
  // The code that came while nobody waited is still offered to a reading that begins afterwards.
  await partner.getByText('خواندن کد از پیامک').click();
  await sms.getByRole('button', { name: 'وارد کن' }).click();
  await partner.getByText(`کد از پیامک رسید: ${await zef.code(mobile)}`).waitFor();

  // A phone without a share sheet gets the files.
  for (const [picture, choice, start, pages] of [
    ['تصویر', 'عکس', '\u00FF\u00D8', 0],
    // A page more than the picture needs: no offer is cut.
    ['تصویر بلند', 'فایل PDF', '%PDF', 5],
  ] as const) {
    await partner.getByText(picture, { exact: true }).click();
    const { content } = await savedFile(page, () =>
      page.getByRole('dialog').getByRole('button', { name: choice }).click(),
    );
    // The first characters tell the format: FF D8 opens a JPEG file, and `%PDF` a PDF.
    expect(content.slice(0, start.length)).toBe(start);
    // Counts the page objects of the PDF. Including `/Parent` keeps out the `/Type/Pages` node
    // above them. A JPEG has no match, which gives `null` and so 0.
    expect(content.match(/\/Type\/Page\/Parent/g)?.length ?? 0).toBe(pages);
    // The dialog is still open after the file is saved, and Back closes it before the next round.
    await page.goBack();
    await page.getByRole('dialog').waitFor({ state: 'detached' });
  }

  await partner.getByText('کمک').click();
  await assistant(page).getByText('سلام!').waitFor();
  await page.keyboard.press('Escape');
  await assistant(page).locator('body').waitFor({ state: 'detached' });
  // The link joins the browser's history no more than the many presses use it up.
  await partner.getByText('رفتن به کاروان').click();
  await partner.getByRole('heading', { name: 'کاروان' }).waitFor();
  const pressed = partner.getByText('دکمهٔ بازگشت زده شد.');
  for (let press = 1; press <= 12; press++) {
    await page.goBack();
    // The count has to grow by one with each press. A press that closed the partner's page, or was
    // told to it twice, would fail here.
    await expect.poll(() => pressed.count()).toBe(press);
    await partner.getByRole('heading', { name: 'کاروان' }).click();
  }
  await partner.getByRole('button', { name: 'بستن' }).click();
  await tab(page, 'خانه').waitFor();
});

test('a partner that is away, or whose page breaks off, keeps nobody waiting', async () => {
  const { nationalId, mobile } = await zef.person([], '0012346802', '09126800002');
  const page = await atHome(zef, nationalId, mobile);
  await openServices(page);
  // Set only now, after the services are open. The switch belongs to the sandbox and not to this
  // page, so it is turned off below.
  await zef.switch({ partnersAway: true });
  await shown(page, 'کاروان').click();
  await page.getByText(unavailable).waitFor();
  await shown(page, 'کاروان').getByRole('progressbar').waitFor({ state: 'detached' });
  await tab(page, 'پروفایل').click();
  await page.getByText('حالت نمایش').click();
  await button(page, 'پشتیبانی آنلاین').click();
  await page.getByRole('dialog').getByText(unavailable).waitFor();
  await zef.switch({ partnersAway: false });
  await button(page, 'تلاش مجدد').click();
  await assistant(page).getByText('سلام!').waitFor();
  // The first Back closes the assistant's sheet, the second the screen under it. Only then are the
  // tabs looked for.
  await page.goBack();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.goBack();
  await tab(page, 'خدمات').click();

  // The frame is created but its page never loads, so nothing in it can answer Back. The app has
  // to close it alone.
  await page.route('**/services/**', (route) => route.abort());
  await shown(page, 'کاروان').click();
  await page.locator('iframe').waitFor();
  await page.goBack();
  await page.locator('iframe').waitFor({ state: 'detached' });
  await page.unroute('**/services/**');

  // Of two services only the one that was tapped last opens.
  await page.route('**/201/url', async (route) => {
    // Holds back the address of the service tapped first until the second one is open, so that the
    // answers arrive in the opposite order of the taps.
    await service(page).getByRole('heading', { name: 'فانوس' }).waitFor();
    await route.continue();
  });
  await shown(page, 'کاروان').click();
  await shown(page, 'فانوس').click();
  await service(page).getByRole('heading', { name: 'فانوس' }).waitFor();
  // `wait` lets the held request's handler finish. Counting before that could miss a second frame.
  await page.unrouteAll({ behavior: 'wait' });
  expect(await page.locator('iframe').count()).toBe(1);

  // A page whose script broke off before it could listen.
  await atRest(page);
  // Without `onMessage` the page can't be told of Back, and the screen still has to close.
  await service(page)
    .locator('body')
    .evaluate(() => delete ZefBridge.onMessage);
  await page.goBack();
  await page.locator('iframe').waitFor({ state: 'detached' });
});

test('another site in the frame, and another frame of the partner, are neither heard nor told anything', async () => {
  const { nationalId, mobile } = await zef.person([], '0012346803', '09126800003');
  const phone = await zef.phone();
  // The sandbox's own policy would keep the other site out.
  await phone.context().grantPermissions(['local-network-access']);
  // Passes the sandbox's start page on with its content security policy removed. The pattern ends
  // in a slash and has no wildcard, so other paths aren't touched.
  await phone.route(`${zef.address}/`, async (route) => {
    const response = await route.fetch();
    const { 'content-security-policy': _, ...headers } = response.headers();
    await route.fulfill({ response, headers });
  });
  const page = await atHome(zef, nationalId, mobile, phone);
  const partner = await openLantern(page);
  const address = await page.locator('iframe').getAttribute('src');

  // This frame has the same address as the partner's, so its origin alone can't tell the two
  // apart.
  await page.evaluate((src) => {
    document.body.append(Object.assign(document.createElement('iframe'), { src, title: 'second', id: 'second' }));
  }, address!);
  const second = page.frameLocator('#second');
  // `evaluate` clicks within the document and skips the checks of a real press, as the added frame
  // may lie under other things.
  await second.getByText('کمک').evaluate((help: HTMLElement) => help.click());
  await second.getByText('بستن').evaluate((close: HTMLElement) => close.click());
  await page.locator('#second').evaluate((frame) => frame.remove());

  // The partner's page leads to another site, which tries the same.
  await page.route('http://other.test/', (route) =>
    route.fulfill({
      contentType: 'text/html; charset=utf-8',
      body: `<button onclick="parent.postMessage(JSON.stringify({ action: 'OPEN_HELP' }), '*')">help</button><ol></ol>
        <script>onmessage = ({ data }) => document.querySelector('ol').append(data)</script>`,
    }),
  );
  // Starts to listen before the press, since a request that goes out at once would otherwise be
  // missed.
  const reads = page.waitForRequest('**/sandbox/sms');
  await partner.getByText('خواندن کد از پیامک').click();
  // A page that is replaced at once may not be heard any more.
  await reads;
  // `replace` puts the other site in place of the partner's page without adding an entry to the
  // history, so a single Back can leave it.
  await partner.locator('body').evaluate(() => location.replace('http://other.test/'));
  await partner.getByText('help').click();
  // The reading was asked for by the partner's page, but the code comes when the other site is
  // already in the frame.
  await fetch(`${address}/code`, { method: 'POST' });
  await page.getByTestId('sms').getByRole('button', { name: 'وارد کن' }).click();
  await page.getByTestId('sms').waitFor({ state: 'detached' });
  // The other site lists each message it receives. An empty list after the code was accepted shows
  // that the code didn't go to it.
  expect(await partner.locator('ol').innerText()).toBe('');
  expect(await page.getByRole('dialog').count()).toBe(0);
  await page.goBack();
  await tab(page, 'خانه').waitFor();
});

test("a partner's page has no say while another screen is above it", async () => {
  const { nationalId, mobile } = await zef.person([3], '0012346805', '09126800005');
  const page = await atHome(zef, nationalId, mobile);
  const partner = await openLantern(page);
  await partner.getByText('کمک').click();
  await pressInAssistant(page, 'کارتابل');
  const above = page.getByText('پیام‌ها', { exact: true });
  await above.waitFor();
  await shown(page, 'بازگشت').last().waitFor();

  // The partner's page lies under another screen, where a real tap can't reach it, so the click is
  // made in its own document.
  const press = (name: string) =>
    partner.getByText(name, { exact: true }).evaluate((pressed: HTMLElement) => pressed.click());
  await press('خواندن کد از پیامک');
  await press('برایم کد بفرست');
  // Waits for `attached` because the text can't be expected to be visible under the other screen.
  await partner.getByText('کد فرستاده شد.').waitFor({ state: 'attached' });
  await partner.locator('body').evaluate((body) => {
    body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
  });
  await press('کمک');
  await press('بستن');
  await page.waitForTimeout(1000);
  expect(await page.getByTestId('sms').count()).toBe(0);
  expect(await page.getByRole('dialog').count()).toBe(0);
  // Neither the Escape key nor the partner's close button has taken away the screen above.
  expect(await above.isVisible()).toBe(true);

  await shown(page, 'بازگشت').last().click();
  await atRest(page);
  // Once the partner's page is on top again, the same button works and brings the code that was
  // sent meanwhile.
  await partner.getByText('خواندن کد از پیامک').click();
  await page.getByTestId('sms').getByRole('button', { name: 'وارد کن' }).click();
  await partner.getByText(`کد از پیامک رسید: ${await zef.code(mobile)}`).waitFor();
});

test('the assistant knows the accounts, and opens what it speaks of', async () => {
  const person = await zef.person([3, 10, 11], '0012346804', '09126800004');
  const source = { type: 'DEPOSIT', depositNumber: '1', bankId: 3 };
  const favoriteData = { source, destination: source, amount: 5000 };
  await person.ask('POST /api/favorite/transaction/transfer', { body: { title: 'اجارهٔ خانه', favoriteData } });
  // Set before the app starts, so that its first request for the settings is refused.
  await zef.switch({ refusedOperation: 'GET /api/setting/properties' });
  const page = await atHome(zef, person.nationalId, person.mobile);
  await tab(page, 'پروفایل').click();
  await page.getByText('حالت نمایش').click();
  // Opens the assistant anew for each question, so the sheet has to be closed before the next
  // call.
  const ask = async (question: string) => {
    await button(page, 'پشتیبانی آنلاین').click();
    await pressInAssistant(page, question);
  };

  // The settings name the assistant's address. They are asked for again when it is needed.
  await button(page, 'پشتیبانی آنلاین').click();
  // It slides over the button, and a tap takes it away.
  await page.getByText(unavailable).click();
  await zef.switch({ refusedOperation: null });

  // One bank holds up the first question, so it is still unfinished when the sheet is closed.
  await zef.switch({ slowBank: 3 });
  await ask('حساب‌هایم در همهٔ بانک‌ها');
  await assistant(page).getByText('بانک ملی: ۲ سپرده').waitFor();
  expect(await assistant(page).getByText('بانک سامان').count()).toBe(0);
  // After closing it and asking something else, nothing is heard of the first question.
  await page.goBack();
  await assistant(page).locator('body').waitFor({ state: 'detached' });
  await ask('سپرده‌هایم');
  await zef.switch({ slowBank: null });
  await assistant(page).getByText('بانک سامان: ').waitFor();
  await assistant(page).getByRole('button', { name: 'انتقال‌های ذخیره‌شده' }).click();
  await assistant(page).getByText('اجارهٔ خانه').waitFor();
  // Gives a late end of the first question time to arrive. The line checked next would be its last
  // message.
  await page.waitForTimeout(500);
  expect(await assistant(page).getByText('همهٔ بانک‌ها جواب دادند.').count()).toBe(0);

  // This refuses the microphone for good. Only the browser's settings can allow it then.
  await page.context().grantPermissions(['notifications']);
  await assistant(page).getByRole('button', { name: 'با صدا می‌پرسم' }).click();
  const hint = page.getByText('در تنظیمات گوشی دسترسی میکروفون را');
  await hint.waitFor();
  await page.goBack();
  await hint.waitFor({ state: 'detached' });
  await assistant(page).getByText('اجازهٔ میکروفون ندارم.').waitFor();
  await page.goBack();
  await assistant(page).locator('body').waitFor({ state: 'detached' });

  // Takes the last visible button, that of the topmost screen.
  const back = () => shown(page, 'بازگشت').last().click();
  await ask('صورتحساب');
  await page
    .getByTestId(/statementCard/)
    .first()
    .waitFor();
  await back();
  await ask('کارتابل');
  await page.getByText('پیام‌ها', { exact: true }).waitFor();
  await back();
  await ask('کارتابل بانک اولم');
  await page.getByText('پیام‌های بانک سامان').waitFor();
  await back();

  // It opens something while the person is asked to log in again.
  await button(page, 'پشتیبانی آنلاین').click();
  await assistant(page).getByRole('button', { name: 'سپرده‌هایم' }).waitFor();
  // Ends the logins while the assistant is open, so the next question leads to a request to log
  // in, which is then declined.
  await zef.switch({ expireLogins: true });
  await pressInAssistant(page, 'سپرده‌هایم');
  await page.locator('dialog').getByRole('button', { name: 'انصراف' }).click();
  await page.getByText('لطفا دوباره وارد شوید').waitFor();
  await assistant(page)
    .locator('body')
    .evaluate(() => ZefBridge.postMessage('{"action":"navigateKartablReport","params":{}}'));
  // The sheet goes before the person has logged in. The screen that it asked for is expected right
  // after the passcode, without a second request.
  await assistant(page).locator('body').waitFor({ state: 'detached' });
  await button(page, 'ورود با رمز Zef').click();
  await passcode(page);
  await page.getByText('پیام‌ها', { exact: true }).waitFor();
  await back();

  // A transfer that can't be: from a bank that isn't added, and without an amount.
  await button(page, 'پشتیبانی آنلاین').click();
  await assistant(page)
    .locator('body')
    .evaluate(() => {
      const tell = (text: string) => ZefBridge.postMessage(text);
      // The person has added banks 3, 10 and 11, so 13 is unknown to the account.
      const party = { bankId: 13, type: 'DEPOSIT', value: '1' };
      // Broken JSON, `null` and an action without `params` must not stop the app from handling the
      // messages after them.
      for (const nothing of ['{', 'null', '{"action":"navigatePreviewTransfer"}']) tell(nothing);
      // The page can't choose a screen by itself.
      tell(JSON.stringify({ action: 'constructor', params: { screen: { name: 'WalletScreen' } } }));
      const params = { amount: 'much', source: party, destination: party };
      tell(JSON.stringify({ action: 'navigatePreviewTransfer', params }));
    });
  await page.getByText('تایید اطلاعات').waitFor();
  // The details are shown, but there is no button to go on with.
  expect(await button(page, 'تایید و ادامه').count()).toBe(0);
  await back();

  await ask('انتقال ۱۵۰٬۰۰۰ ریال');
  await button(page, 'تایید و ادامه').click();
  // Wants a digit after the word, Latin or Persian, so that a button named only «انتقال» doesn't
  // match.
  await page.getByRole('button', { name: /^انتقال [\d۰-۹]/ }).click();
  await passcode(page);
  await page.getByText('انتقال انجام شد').last().waitFor();
  await button(page, 'بستن').click();
  await tab(page, 'خانه').waitFor();
});
