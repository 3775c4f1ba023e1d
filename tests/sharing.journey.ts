/*
 * Drives the share panel in a browser and checks what comes out of it: text, a JPEG or a PDF.
 * Where a phone needs a share sheet, a replacement for `navigator.share` is installed before the
 * page loads and records what it gets in the global `shared`, which `shareOf` then reads. The
 * counts given to `shareOf` run on through a whole page, so an extra or missing share breaks the
 * steps after it. Without the replacement the same panel copies text to the clipboard and saves
 * the PDF.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { button, loggedIn, savedFile } from './steps';

const zef = bank();

/** Like the share sheet of a phone, which opens only soon after a tap. `closesSheet`: the person sends nothing. */
function shareSheet() {
  // Init scripts run again in each new document, so a navigation empties the list and opens the
  // sheet again.
  Object.assign(globalThis, { shared: [], closesSheet: false });
  // The browser's own `userActivation` also counts each look that a test takes at the page.
  let tap = -Infinity;
  // Listening in the capture phase on the window notes the tap before the app's own handlers run,
  // even if one of them stops the event.
  addEventListener('pointerup', () => (tap = performance.now()), true);
  navigator.canShare = () => true;
  navigator.share = async (what) => {
    if (performance.now() - tap > 5000) throw new DOMException('No tap', 'NotAllowedError');
    // Recorded before the sheet is closed, so a cancelled share counts too, while one refused for
    // want of a tap does not.
    shared.push(what!);
    if (closesSheet) throw new DOMException('Closed', 'AbortError');
  };
}
declare global {
  // It has to be `var`: `let` and `const` would not become properties of `globalThis`.
  var shared: ShareData[];
  var closesSheet: boolean;
}

async function phoneWithShareSheet() {
  const phone = await zef.phone();
  // An init script works from the next navigation on, so it has to be added before the page is
  // opened.
  await phone.addInitScript(shareSheet);
  return phone;
}

/**
 * Searching inside the dialog keeps its buttons apart from those of the screen below, one of which
 * has the same name as the dialog.
 */
const panel = (page: Page) => page.getByRole('dialog', { name: 'اشتراک‌گذاری' });
const choose = (page: Page, name: string) => panel(page).getByRole('button', { name, exact: true }).click();
const message = (page: Page) => page.getByText(/ذخیره شد|کپی شد|ساخته نشد|گذاشته نشد/);
const downloadLine = /^دانلود اپلیکیشن: https:.*\n$/;

/** What the share sheet got, and of a picture the colour where the banner has to be. */
async function shareOf(page: Page, count: number) {
  await expect.poll(() => page.evaluate(() => shared.length)).toBe(count);
  return page.evaluate(async () => {
    // The latest share counts. Text and files may both be missing, as a text has no file and a
    // picture may have no words.
    const { text = '', files: [file] = [] } = shared.at(-1)!;
    if (file?.type !== 'image/jpeg') return { text, name: file?.name ?? '', foot: [] };
    const picture = await createImageBitmap(file);
    const pen = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!;
    pen.drawImage(picture, 0, 0);
    // Pictures are drawn 400 points wide, and the banner is 90 high.
    const points = picture.width / 400;
    // Looks 30 points from the left and 60 above the end. In a picture 1200 pixels wide a point is
    // 3 pixels, so that is x = 90 and 180 pixels above the end, inside a banner of 270.
    const { data } = pen.getImageData(30 * points, picture.height - 60 * points, 1, 1);
    return { text, name: file.name, foot: data.slice(0, 3) };
  });
}

test('a receipt and the referral code go out as text and as picture', async () => {
  await zef.person([3], '0012348001', '09121230001');
  const page = await loggedIn(zef, '0012348001', '09121230001', await phoneWithShareSheet());
  const refused: string[] = [];
  // Listens from here to the end of the test, so that a breach of the content policy while a
  // picture is made is noticed too.
  page.on('console', (line) => line.text().includes('Content Security Policy') && refused.push(line.text()));
  await page
    .getByTestId(/addedBanksWidgetId/)
    .getByRole('button', { name: 'سامان' })
    .click();
  await page
    .getByRole('button', { name: /^بیشتر/ })
    .first()
    .click();
  await page.getByRole('dialog').getByRole('button', { name: 'مشاهده صورتحساب' }).click();
  const movements = page.getByTestId(/statementCard/);
  await movements.first().click();
  // The balance has to be on the screen first. Otherwise its absence from the shared text would
  // prove nothing.
  await page.getByText('مانده پس از تراکنش').waitFor();
  await page.getByRole('heading', { name: /ریال$/ }).waitFor();
  await button(page, 'اشتراک‌گذاری').click();

  await choose(page, 'متن');
  const { text } = await shareOf(page, 1);
  expect(text).toMatch(/^اپلیکیشن Zef\n[^]*مبلغ: [\d,]+ ریال\n[^]*تاریخ: .* 14\d\d\nدانلود اپلیکیشن: https:.*\n$/);
  expect(text).not.toContain('مانده');

  // Somebody who closes the share sheet knows that nothing was sent.
  await page.evaluate(() => (closesSheet = true));
  // The text was the first share. Each double tap may add just one, and the second round shows
  // that a closed sheet leaves the button usable.
  for (const count of [2, 3]) {
    await panel(page).getByRole('button', { name: 'عکس' }).dblclick();
    const picture = await shareOf(page, count);
    expect(picture.name).toMatch(/^zef_receipt_14\d\d_\d+_\d+_\.jpg$/);
    expect(picture.text).toMatch(downloadLine);
    // The banner is green and ends the picture: the balance stands on the screen only.
    expect(picture.foot[1]).toBeGreaterThan(picture.foot[0]! + 5);
  }
  expect(await message(page).count()).toBe(0);

  await page.keyboard.press('Escape');
  await panel(page).waitFor({ state: 'detached' });
  await button(page, 'بستن').click();
  await button(page, 'بازگشت').last().click();
  await button(page, 'بازگشت').last().click();
  await page.getByRole('tab', { name: 'پروفایل' }).click();
  await page.getByRole('button').filter({ hasText: 'کد معرف' }).click();
  await button(page, 'اشتراک‌گذاری').click();
  await choose(page, 'متن');
  // The pattern ends right after the code, so a download line here would fail.
  expect((await shareOf(page, 4)).text).toMatch(/^کد معرف اپلیکیشن Zef : \w+$/);
  await choose(page, 'عکس');
  await shareOf(page, 5);
  expect(refused).toEqual([]);
});

/** Saves what is shown as a PDF, and counts its pages. */
async function pagesOfPdf(page: Page) {
  const { name, content } = await savedFile(page, () => choose(page, 'فایل PDF'));
  expect(name).toMatch(/^ZEF_\d{13}\.pdf$/);
  // `/Parent` has to follow `/Page` directly, which leaves out the `/Pages` node of the tree.
  // Without a match the result is undefined, not 0.
  return content.match(/\/Type\/Page\/Parent/g)?.length;
}

test('a receipt of thirty bills becomes a PDF, which is saved where there is no share sheet', async () => {
  const page = await zef.phone();
  // The app needs the right to write, and the test itself the right to read what was copied.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.goto('/tests/pages/receipt.html');
  await button(page, 'اشتراک‌گذاری').click();
  await choose(page, 'متن');
  await page.getByText('متن کپی شد').waitFor();
  const text = await page.evaluate(() => navigator.clipboard.readText());
  expect(text.match(/شناسه قبض: \d+\n/g)).toHaveLength(30);

  // Only one message is shown at a time.
  await message(page).waitFor({ state: 'detached' });
  expect(await pagesOfPdf(page)).toBe(11);
  await page.getByText('فایل در دستگاه شما ذخیره شد').waitFor();

  // Three bills that fill two pages to their end leave no empty third one.
  await page.goto('about:blank');
  await page.goto('/tests/pages/receipt.html#3,3');
  await button(page, 'اشتراک‌گذاری').click();
  expect(await pagesOfPdf(page)).toBe(2);
});

test('a file that took ten seconds waits for a tap, and one that could not be made is told', async () => {
  const page = await phoneWithShareSheet();
  await page.goto('/tests/pages/receipt.html');
  await button(page, 'اشتراک‌گذاری').click();
  await panel(page).waitFor();
  // Set after the panel is open, so that only fonts asked for from then on are held up. Ten
  // seconds are more than the 5 that a tap is good for.
  await page.route('**/*.woff2', async (route) => {
    await page.waitForTimeout(10_000);
    await route.continue();
  });
  await choose(page, 'فایل PDF');
  await page.getByText('فایل آماده است').waitFor({ timeout: 30_000 });
  expect(await page.evaluate(() => shared.length)).toBe(0);
  // In the panel this button now shares the finished file, and pressing it is the fresh tap that
  // the share sheet asks for.
  await choose(page, 'اشتراک‌گذاری');
  expect((await shareOf(page, 1)).name).toMatch(/pdf$/);

  await page.unroute('**/*.woff2');
  // Without its fonts no file may go out: the person is told, and the count below stays at 1.
  await page.route('**/*.woff2', (route) => route.abort());
  await choose(page, 'فایل PDF');
  await page.getByText('فایل ساخته نشد').waitFor();
  expect(await page.evaluate(() => shared.length)).toBe(1);
});

test('drawings of the same names keep their own colours in a shared picture, and run nothing in the app', async () => {
  const page = await zef.phone();
  // A server can forget to send the content policy, which stops such scripts too.
  await (await page.context().newCDPSession(page)).send('Page.setBypassCSP', { enabled: true });
  await page.goto('/tests/pages/platform.html');
  const colours = await page.evaluate(async () => {
    // An empty `data:` address is no picture, so `onerror` would run and change the title if this
    // markup ever became part of the app's document.
    const script = `<foreignObject width='9' height='9'><img xmlns='http://www.w3.org/1999/xhtml' src='data:,' onerror='document.title=1'/></foreignObject>`;
    // Both drawings call their gradient `a`. Put into one document as they are, both would take
    // the first one, and the result would be 100 twice.
    const drawing = (colour: string) =>
      `<svg xmlns='http://www.w3.org/2000/svg' width='50' height='50'><linearGradient id='a'><stop stop-color='${colour}'/></linearGradient><path fill='url(#a)' d='M0 0h50v50H0z'/>${script}</svg>`;
    const element = document.createElement('div');
    // Two drawings of 50 pixels fill the width, and `ltr` keeps red on the left whatever the
    // direction of the page.
    element.style.cssText = 'width: 100px; height: 50px; display: flex; direction: ltr';
    for (const colour of ['#f00', '#00f']) {
      const picture = new Image();
      picture.src = `data:image/svg+xml,${encodeURIComponent(drawing(colour))}`;
      element.append(picture);
    }
    document.body.append(element);
    const picture = await createImageBitmap(await platform.Share.pictureOf(element, 'drawings.jpg'));
    const pen = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!;
    pen.drawImage(picture, 0, 0);
    // A quarter and three quarters of the width are the middles of the two drawings at any scale.
    return [0.25, 0.75].map((part) => {
      const [red, green, blue] = pen.getImageData(picture.width * part, picture.height / 2, 1, 1).data;
      // Turns a colour into three digits, with room for the losses of JPEG: 254, 0, 0 becomes 100.
      return [red, green, blue].map((light) => (light! > 200 ? 1 : 0)).join('');
    });
  });
  expect(colours).toEqual(['100', '001']);
  expect(await page.title()).not.toBe('1');
});
