/*
 * Shows drawn cards, lists and barcodes to a fake camera or hands them over as files, and checks
 * which numbers the app reads and what it does with them. `film` sets what the camera sees and
 * `picture` makes a file of the same kind of drawing. Two tests use the test page for the platform
 * to reach the camera and the reader directly, while the others mostly go through the app's own
 * screens. `friend` makes people whose numbers the bank knows, so that an owner can be found.
 * `zef.film` is shared, so a test that scans sets its own film first.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { billWith, cardWith, listOf } from './drawings';
import { bank } from './phone';
import { button, loggedIn, openBills, holdBack } from './steps';

const zef = bank({ hasCamera: true });

/**
 * A bank of its own, because having a camera is settled when it is made.
 */
const withoutCamera = bank();

/** Another person with a card and an IBAN at a bank. */
async function friend(nationalId = '0099999999', mobile = '09129999999', at = zef) {
  const phone = await at.person([3], nationalId, mobile);
  // Asks the bank directly as that person, without opening a page, to learn the numbers that it
  // has given them.
  const { data } = await phone.ask<{
    bankDepositDtoList: { depositDtoList: { iban: string; cards: { pan: string }[] }[] }[];
  }>('GET /api/deposit');
  const { iban, cards } = data.bankDepositDtoList[0]!.depositDtoList[0]!;
  return { iban, pan: cards[0]!.pan };
}

/**
 * The type says JPEG whatever the bytes are, so that even bytes that are no picture get as far as
 * the reader.
 */
const file = (buffer: Buffer, name = 'picture.jpg') => ({ name, mimeType: 'image/jpeg', buffer });
async function choose(page: Page, name: string, ...pictures: Buffer[]) {
  // Listens before the press, or else the chooser could open unnoticed.
  const chooser = page.waitForEvent('filechooser');
  await button(page, name).click();
  await (await chooser).setFiles(pictures.map((picture, index) => file(picture, `${index}.jpg`)));
}
/** From the home tab to the field for the card number of a new destination. */
async function enterCard(page: Page) {
  await button(page, 'انتقال وجه').click();
  await button(page, 'انتخاب مقصد').click();
  await button(page, 'مقصد جدید').click();
}
/** The person takes the permission back. */
async function refuseCamera(page: Page) {
  // This clears all permissions, not only the camera's, so the one for notifications is given
  // again.
  await page.context().clearPermissions();
  await page.context().grantPermissions(['notifications']);
}
/**
 * Drops spaces and letters, so "6219 8672" gives "62198672". Of an IBAN the leading IR is dropped
 * too, which is why it is compared from its third sign on.
 */
const digitsIn = async (page: Page, field: string) => (await page.getByLabel(field).inputValue()).replace(/\D/g, '');

/** Counts the running cameras of a page in `cameras()`. */
async function watched(page: Page) {
  // Runs before the page's own scripts at each load, so `watched` has to be called before the page
  // is opened.
  await page.addInitScript(() => {
    const tracks: MediaStreamTrack[] = [];
    const { mediaDevices } = navigator;
    // Bound to its object, since the browser refuses the bare function.
    const open = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (wanted) => {
      const stream = await open(wanted);
      tracks.push(...stream.getTracks());
      return stream;
    };
    // A stopped track says "ended", so the list can keep all tracks ever opened and count just
    // those that still run.
    Object.assign(globalThis, { live: () => tracks.filter(({ readyState }) => readyState === 'live').length });
  });
  return () => page.evaluate(() => (globalThis as unknown as { live: () => number }).live());
}

test('the camera is on only while its view is open and the app in front', async () => {
  await zef.film('<body style="background: linear-gradient(red 50%, blue 50%)">');
  const page = await zef.phone();
  const cameras = await watched(page);
  await page.goto('/tests/pages/platform.html');
  const draw = (isResting: boolean) =>
    page.evaluate((resting) => {
      const seen: string[] = [];
      // A new list for each drawing, so that a picture from an earlier one can't be taken for a
      // new one.
      Object.assign(globalThis, { seen });
      drawCamera({
        isResting: resting,
        onProblem: (problem) => seen.push(problem),
        onPicture: async (video) => seen.push(`${video.videoWidth} x ${video.videoHeight}`),
      });
    }, isResting);
  // Looks at the first entry only, so a problem that comes before the picture fails the test as
  // well.
  const seen = () => page.evaluate(() => (globalThis as unknown as { seen: string[] }).seen[0]);

  await draw(false);
  await expect.poll(seen).toBe('608 x 1080');
  expect(await cameras()).toBe(1);
  await draw(true);
  await expect.poll(cameras).toBe(0);
  await draw(false);
  await expect.poll(cameras).toBe(1);

  await page.evaluate(() => {
    // Lays a property of its own over the document's `hidden`, as if the app had gone to the
    // background. The event is sent by hand, because nothing else would tell the app.
    Object.defineProperty(document, 'hidden', { value: true, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect.poll(cameras).toBe(0);
  await page.evaluate(() => {
    // Uncovers the browser's own `hidden` again, which counts as coming back to the front.
    Reflect.deleteProperty(document, 'hidden');
    document.dispatchEvent(new Event('visibilitychange'));
  });
  await expect.poll(cameras).toBe(1);
  // Closed while it is still starting.
  await draw(true);
  await draw(false);
  // Draws something else in place of the camera without waiting for it to start. A stream that
  // comes only after that has to be stopped as well.
  await page.evaluate(() => drawWebView({ source: { html: '' } }));
  await expect.poll(cameras).toBe(0);
});

test('numbers are read from pictures, wrong ones only if they are to be corrected', async () => {
  const page = await zef.phone();
  await page.goto('/tests/pages/platform.html');
  const read = (picture: Buffer, isLenient: boolean) =>
    page.evaluate(
      ([data, lenient]) => {
        // The picture travels to the page as base64 text. `atob` gives one sign for each byte, and
        // their codes make up the file again.
        const file = new Blob([Uint8Array.from(atob(data), (sign) => sign.charCodeAt(0))]);
        return platform.numberReader().ask({ picture: file, prefixes: ['621986'], isLenient: lenient });
      },
      [picture.toString('base64'), isLenient] as const,
    );
  const iban = 'IR062960000000100324200001';
  const right = await zef.picture(listOf('6219867221594399', iban));
  expect(await read(right, false)).toEqual([
    { type: 'CARD', text: '6219867221594399' },
    { type: 'IBAN', text: iban },
  ]);
  // A phone that is held flat over a card may not know where the top of its picture is.
  const onItsSide = cardWith('6219867221594399').replace('rotate(-3deg)', 'rotate(93deg)');
  expect(await read(await zef.picture(onItsSide), false)).toEqual([{ type: 'CARD', text: '6219867221594399' }]);
  const askew = cardWith('6219867221594399').replace('rotate(-3deg)', 'rotate(9deg)');
  expect(await read(await zef.picture(askew), false)).toEqual([{ type: 'CARD', text: '6219867221594399' }]);
  // The digits that a receipt shows could be completed to many people's numbers.
  for (const hidden of ['6219********4399', '621986******4399', '۶۲۱۹۸۶××××××۴۳۹۹']) {
    expect(await read(await zef.picture(cardWith(hidden)), true)).toEqual([]);
  }
  // The last digit is 8 instead of 9, which breaks the check digit: with every other digit
  // doubled, the right number adds up to 80, this one to 79, and only multiples of 10 pass.
  const wrong = await zef.picture(cardWith('6219867221594398'));
  expect(await read(wrong, false)).toEqual([]);
  expect(await read(wrong, true)).toEqual([{ type: 'CARD', text: '6219867221594398' }]);
  // A file that can't be read gives an empty list, not an error, even when wrong numbers are
  // welcome.
  expect(await read(Buffer.from('not a picture'), true)).toEqual([]);
});

test('a card is held to the camera, an IBAN read from a picture', async () => {
  const { pan, iban } = await friend();
  await zef.person([3], '0012345301', '09121300001');
  const phone = await zef.phone();
  const cameras = await watched(phone);
  const page = await loggedIn(zef, '0012345301', '09121300001', phone);
  await enterCard(page);

  // The card has to be in front of the camera before the scanner opens, as nothing else is pressed
  // to read it.
  await zef.film(cardWith(pan));
  await button(page, 'اسکن کارت').click();
  await page.getByRole('status').getByText('علی کریمی').waitFor();
  expect(await digitsIn(page, 'شماره کارت')).toBe(pan);
  // The camera goes off by itself once a number is found.
  await expect.poll(cameras).toBe(0);

  await page.getByRole('tab', { name: 'شِبا' }).click();
  // An empty view, so that whatever is found next can only come from the chosen picture.
  await zef.film('<body>');
  await button(page, 'اسکن کارت').click();
  // A picture with a card number while an IBAN is wanted: it is turned down, and the field stays
  // empty.
  await choose(page, 'انتخاب عکس از گالری', await zef.picture(cardWith(pan)));
  await page.getByText('شماره‌ای در این عکس پیدا نشد').waitFor();
  expect(await digitsIn(page, 'شِبا')).toBe('');
  await button(page, 'اسکن کارت').click();
  await choose(page, 'انتخاب عکس از گالری', await zef.picture(cardWith(iban)));
  await page.getByRole('status').getByText('علی کریمی').waitFor();
  expect(await digitsIn(page, 'شِبا')).toBe(iban.slice(2));
  await expect.poll(cameras).toBe(0);

  await refuseCamera(page);
  await button(page, 'اسکن کارت').click();
  await page.getByText('برای دسترسی به دوربین، «تنظیمات» را بزنید').waitFor();
});

// One bank has a camera that may not be used, the other has none. The app tells the two apart, and
// still reads a picture in both cases.
test.each([
  { why: 'an iPhone refuses it', at: zef, isIphone: true, told: 'برنامه به دوربین دسترسی ندارد' },
  { why: 'there is none', at: withoutCamera, isIphone: false, told: 'دوربینی پیدا نشد' },
])('a picture is read without the camera: $why', async ({ at, isIphone, told }) => {
  // Made at the same bank as the reader of the card, since only there its owner can be found.
  const { pan } = await friend('0099999999', '09129999999', at);
  await at.person([3], '0012345306', '09121300006');
  const page = await loggedIn(at, '0012345306', '09121300006', await at.phone({ isIphone }));
  await refuseCamera(page);
  await enterCard(page);
  await button(page, 'اسکن کارت').click();
  await page.getByText(told).waitFor();
  await choose(page, 'انتخاب عکس از گالری', await at.picture(cardWith(pan)));
  await page.getByRole('status').getByText('علی کریمی').waitFor();
});

test('a list of numbers is read at once', async () => {
  const { pan } = await friend();
  const { pan: other } = await friend('0099999998', '09129999998');
  const page = await zef.phone();
  const scanned = page.getByTestId('scanned');
  const scan = () => button(page, 'اسکن فهرست').click();
  // Nothing to read, so the scanner stays open until it is closed, and the page is told of that.
  await zef.film('<body>');
  await page.goto('/tests/pages/gallery.html#Codes');
  await scan();
  await page.getByText('دوربین را رو به لیست مقصدها بگیرید').waitFor();
  await page.keyboard.press('Escape');
  await scanned.getByText('closed').waitFor();

  // As far from the camera as the whole list needs.
  await zef.film(`<div style="display: grid; place-items: center; zoom: 0.8">${listOf(pan, other)}</div>`);
  await scan();
  await scanned.getByText('"CARD"').waitFor();
  // Both numbers come in a single result, in the order of the list.
  expect(JSON.parse(await scanned.innerText())).toEqual([
    { type: 'CARD', text: pan },
    { type: 'CARD', text: other },
  ]);
});

test('closing the scanner gives up the picture that is being read', async () => {
  const { pan } = await friend();
  await zef.person([3], '0012345302', '09121300002');
  const phone = await zef.phone();
  // The first reader gets its nets only when the second scanner is open.
  const weights = holdBack();
  await phone.context().route('**/weights-*', weights.hold);
  const page = await loggedIn(zef, '0012345302', '09121300002', phone);
  await enterCard(page);
  await zef.film('<body>');
  await button(page, 'اسکن کارت').click();
  await choose(page, 'انتخاب عکس از گالری', await zef.picture(cardWith(pan)));
  await button(page, 'بستن').last().click();
  // The second scanner looks for an IBAN, so a card number that arrives late has no business in
  // this field.
  await page.getByRole('tab', { name: 'شِبا' }).click();
  await button(page, 'اسکن کارت').click();
  weights.release();
  // By the time that this one is read, the first one would be too.
  await choose(page, 'انتخاب عکس از گالری', await zef.picture(cardWith(pan)));
  await page.getByText('شماره‌ای در این عکس پیدا نشد').waitFor();
  expect(await digitsIn(page, 'شِبا')).toBe('');
});

test("a bill's barcode fills the field beside it, and the other field keeps what it has", async () => {
  await zef.person([3], '0012345303', '09121300003');
  const page = await loggedIn(zef, '0012345303', '09121300003');
  await openBills(page);
  await button(page, 'پرداخت با شناسه').click();
  const fields = page.getByRole('dialog').getByRole('textbox');
  // Each field has a button of the same name beside it, so the field's place also finds its
  // button.
  const scan = (field: number) => button(page, 'اسکن بارکد').nth(field).click();

  await zef.film(await billWith('1234567890123'));
  await scan(0);
  await expect.poll(() => fields.first().inputValue()).toBe('1234567890123');
  await zef.film(await billWith('98765432'));
  await scan(1);
  await expect.poll(() => fields.last().inputValue()).toBe('98765432');
  expect(await fields.first().inputValue()).toBe('1234567890123');

  // A code that is no bill's is passed over, and the way back leads to the sheet.
  await zef.film(await billWith('0912345678&x=1'));
  await scan(0);
  await page.getByText('لطفا بارکد قبض').waitFor();
  // Passing over a code leaves no trace to wait for, so this gives the scanner time in which it
  // could have wrongly taken it.
  await page.waitForTimeout(1500);
  await page.keyboard.press('Escape');
  await expect.poll(() => fields.first().inputValue()).toBe('1234567890123');
});

/** Opens the saved destinations, and chooses pictures for the first time. */
async function smartAdd(page: Page, ...pictures: Buffer[]) {
  await page.getByRole('tab', { name: 'پروفایل' }).click();
  await page.getByText('مدیریت اطلاعات').click();
  await page.getByText('مقصدهای ذخیره شده').click();
  await button(page, 'افزودن هوشمند').click();
  // The switch has to be on before pictures are chosen, and the next line waits until it is.
  await page.getByRole('switch').click();
  await page.getByRole('switch', { checked: true }).waitFor();
  await choose(page, 'انتخاب از گالری', ...pictures);
}

test('pictures become saved destinations: one number is left out, one corrected, and what failed is saved again', async () => {
  const [ali, other] = [await friend(), await friend('0088888888', '09128888888')];
  const stranger = await friend('0077777777', '09127777777');
  const own = await zef.person([3], '0012345304', '09121300004');
  const page = await loggedIn(zef, '0012345304', '09121300004');
  // Raises the last digit by one, with 9 becoming 0. A single wrong digit always breaks the check
  // digit, so this number is recognised as misread.
  const misread = `${other.pan.slice(0, 15)}${(Number(other.pan[15]) + 1) % 10}`;
  await smartAdd(
    page,
    await zef.picture(listOf(ali.pan, ali.iban)),
    await zef.picture(listOf(ali.pan, stranger.pan, other.iban)),
    Buffer.from('not a picture'),
    await zef.picture(cardWith(misread)),
  );

  await page.getByText('موارد ناموفق').waitFor();
  // The card that is in two pictures counts once: its number, the IBAN beside it, the stranger's
  // card and the other IBAN make 4. The misread one isn't counted until it is corrected.
  await button(page, 'افزودن (4)').waitFor();
  // The second of these buttons belongs to the stranger's number, which is missing from the saved
  // ones at the end.
  await page
    .getByRole('button', { name: /^بیشتر/ })
    .nth(1)
    .click();
  await button(page, 'حذف').click();
  await button(page, 'افزودن (3)').waitFor();
  // The last one belongs to the misread number.
  await page
    .getByRole('button', { name: /^بیشتر/ })
    .last()
    .click();
  await button(page, 'ویرایش').click();
  await page.getByRole('dialog').getByLabel('شماره کارت').fill(other.pan);
  await button(page, 'تایید').click();

  const saved: string[] = [];
  page.on('request', (request) => {
    // Matches a new contact, "/api/contact", and a number added to one, such as
    // "/api/contact/12/info", but not the "/api/contact/filter" with which contacts are read.
    if (/\/api\/contact(\/\d+\/info)?$/.test(request.url())) saved.push(request.url());
  });
  // New contacts can still be made, only adding a further number to one is refused. So two of the
  // four numbers are saved and two are left over.
  await zef.switch({ refusedOperation: 'POST /api/contact/:id/info' });
  await button(page, 'افزودن (4)').click();
  await button(page, 'افزودن (2)').waitFor();
  await zef.switch({ refusedOperation: '' });
  await button(page, 'افزودن (2)').click();
  await page.getByRole('tab', { name: 'کارت', exact: true }).waitFor();
  // Two contacts, two refused additions and the same two again. More would mean that what was
  // already saved is sent twice.
  expect(saved).toHaveLength(6);

  const { data } = await own.ask<{ contactsDto: { contactsInfo: { valueDto: object }[] }[] }>(
    'POST /api/contact/filter',
  );
  const books = data.contactsDto.map(({ contactsInfo }) =>
    contactsInfo.flatMap(({ valueDto }) => Object.values(valueDto) as string[]),
  );
  // Sets, because the order within a contact doesn't matter. Together with the length below, this
  // allows these two contacts and no others.
  expect(books.map((numbers) => new Set(numbers))).toEqual(
    expect.arrayContaining([new Set([ali.pan, ali.iban]), new Set([other.pan, other.iban])]),
  );
  expect(books).toHaveLength(2);
  await page.getByText('علی کریمی').first().waitFor();
});

test('a number whose owner is found late waits on the page until it is added too', async () => {
  const [ali, late] = [await friend('0066666666', '09126666666'), await friend('0055555555', '09125555555')];
  const own = await zef.person([3], '0012345306', '09121300006');
  const info = { title: 'علی', valueDto: { pan: ali.pan }, bankId: 3 };
  // One of the numbers in the picture is already saved before the app opens.
  await own.ask('POST /api/contact', { body: { name: 'علی', contactsInfo: [info] } });
  const page = await loggedIn(zef, '0012345306', '09121300006');
  const { hold, release } = holdBack();
  // Holds back just the question for this card's owner, so the other numbers can be saved
  // meanwhile.
  await page.route(`**/api/card/inquiry?pan=${late.pan}`, hold);
  await smartAdd(page, await zef.picture(listOf(ali.pan, ali.iban, late.pan)));
  // The second click must not save anything twice.
  await button(page, 'افزودن (2)').dblclick();
  await page.getByText('بقیه هنوز ذخیره نشده‌اند').waitFor();
  release();
  await button(page, 'افزودن (1)').click();
  await page.getByRole('tab', { name: 'کارت', exact: true }).waitFor();

  const { data } = await own.ask<{ contactsDto: { contactsInfo: { valueDto: object }[] }[] }>(
    'POST /api/contact/filter',
  );
  const saved = data.contactsDto.flatMap(({ contactsInfo }) => contactsInfo).map(({ valueDto }) => valueDto);
  // The exact list shows that the number from before was not saved again, and that the late one
  // came last.
  expect(saved).toEqual([{ pan: ali.pan }, { iban: ali.iban }, { pan: late.pan }]);
});

test('more than ten pictures are refused, and those without a number are told', async () => {
  await zef.person([3], '0012345305', '09121300005');
  const page = await loggedIn(zef, '0012345305', '09121300005');
  // One more than allowed. Their content plays no part, since their number alone is refused.
  await smartAdd(page, ...Array.from({ length: 11 }, () => Buffer.from('picture')));
  await page.getByText('امکان بارگذاری بیش از ۱۰ تصویر وجود ندارد').waitFor();
  // The description isn't shown again.
  await choose(page, 'افزودن هوشمند', Buffer.from('not a picture'));
  await page.getByText('مشکلی در اسکن تصویر').waitFor();
});
