/*
 * Saves, pays and automates bills in the app against a bank whose faults each test switches on.
 * `atBills` gives a test a person of its own with bills already saved, and `payAll` takes a
 * selection from the button to the passcode. The bank is shared by all tests and remembers what
 * has been paid, so each test uses bill numbers of its own, and an issuer's fault that is left on
 * can reach the next test. Where time matters, the page's clock is moved instead of waiting.
 */
import type { Locator, Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { bank } from './phone';
import { loggedIn, button, comeBack, openBills, passcode, loseAnswer, holdBack } from './steps';

// No bill is asked for in two tests: once somebody has paid it, it is paid for everybody.
const zef = bank();

/**
 * Goes into the national id and the mobile number as a single digit: the first call gives
 * 0012341006 and 09127770001. Eight calls fit, because a ninth would make 0012349006, which the
 * last test uses.
 */
let count = 0;
/** Signs in somebody with money at a bank and these saved bills, and opens them. */
async function atBills(...bills: [billType: string, parameterValue: string, nickname: string][]) {
  count += 1;
  const [nationalId, mobile] = [`001234${count}006`, `0912777000${count}`];
  const phone = await zef.person([3], nationalId, mobile);
  // The bills are saved one after the other and before the person signs in, so the page finds all
  // of them in its first list.
  for (const [billType, parameterValue, nickname] of bills) {
    await phone.ask('PUT /api/bill', { body: { billType, parameterValue, nickname } });
  }
  const page = await loggedIn(zef, nationalId, mobile);
  await openBills(page);
  return page;
}

/**
 * Chips of the same name can be in a hidden page too, hence the filter.
 */
const chip = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).filter({ visible: true });
const source = (page: Page, name: string) => page.getByRole('button').filter({ hasText: name }).first();

test('a bill is saved, renamed, found under its chip and removed, and the others stay', async () => {
  const page = await atBills();
  // Starts where the kind of bill is chosen. With no bill saved that choice is there at once, but
  // once there is one it has to be opened with the button for a new bill.
  const save = async (kind: string, number: string, name: string) => {
    await button(page, kind).click();
    await page.getByRole('dialog').getByRole('textbox').fill(number);
    await button(page, 'استعلام قبض').click();
    // Turning the switch on asks for a name, and the bill is saved only when that is confirmed.
    await page.getByRole('switch', { name: 'ذخیره در قبض‌های من' }).click();
    await page.getByRole('dialog').getByRole('textbox').fill(name);
    await button(page, 'ذخیره').click();
    // The message of the next bill would be dropped while this one is shown.
    await page.getByText(`ذخیره قبض ${kind} با موفقیت انجام شد`).click();
    await page.keyboard.press('Escape');
  };
  await save('آب', '1234567890121', 'آب خانه');
  await chip(page, 'آب').waitFor();
  await button(page, 'قبض جدید').click();
  await save('برق', '1234567890221', 'برق ویلا');

  await chip(page, 'برق').click();
  // The other bill may stay in the document as long as it can't be seen, so only visible texts are
  // counted.
  await expect.poll(() => page.getByText('آب خانه').filter({ visible: true }).count()).toBe(0);
  await button(page, 'بیشتر برق ویلا').click();
  await page.getByText('ویرایش عنوان').click();
  await page.getByRole('dialog').getByRole('textbox').fill('برق مغازه');
  await button(page, 'تایید').click();
  await page.getByText('برق مغازه').first().waitFor();

  await button(page, 'بیشتر برق مغازه').click();
  await page.getByText('حذف از قبض‌های من').click();
  await button(page, 'حذف').click();
  // The last bill of the kind has gone: all are shown.
  await page.getByText('آب خانه').first().waitFor();
  expect(await chip(page, 'برق').count()).toBe(0);

  // The list has to hold after the app has been entered anew, not only in the page that made the
  // changes.
  await comeBack(page);
  await openBills(page);
  await page.getByText('آب خانه').waitFor();
});

/**
 * The type is that of the arguments of `atBills`. Without it TypeScript would infer arrays of
 * strings, which can't be passed as triples.
 */
const fiveBills: Parameters<typeof atBills> = [
  ['WATER', '1234567890123', 'آب خانه'],
  ['ELECTRICITY', '1234567890223', 'برق خانه'],
  ['GAS', '1234563', 'گاز خانه'],
  ['TELEPHONE', '02112345673', 'تلفن خانه'],
  ['MOBILE', '09121234563', 'موبایل من'],
];
const row = (page: Page, name: string) => page.getByRole('checkbox', { name });
/** The frame around what the keyboard has reached is as green below as it is above. */
async function frameIsWhole(page: Page, link: Locator) {
  // Browsers draw the focus frame for the keyboard. The key press makes the focus that is set next
  // count as reached that way.
  await page.keyboard.press('Tab');
  await link.focus();
  const { x, y, width, height } = (await link.boundingBox())!;
  const line = (at: number) => page.screenshot({ clip: { x, y: at, width, height: 1 } });
  // Both strips are one pixel high and equally far out. For a link from 100 to 140 they lie at 96
  // and 143, the fourth pixel row above it and the fourth below. If something covers the lower
  // edge, the images differ.
  expect((await line(y + height + 3)).equals(await line(y - 4))).toBe(true);
}
/** Pays what is selected from the person's deposit, with these faults at the bank. */
async function payAll(page: Page, faults = {}) {
  await page.getByRole('button', { name: /^پرداخت .* ریال$/ }).click();
  await source(page, 'سپرده کوتاه مدت').click();
  await button(page, 'تایید و پرداخت').waitFor();
  // The faults begin only when the payment is ready to be confirmed, so they don't disturb the
  // inquiry or the choice of a source.
  await zef.switch(faults);
  // Two quick clicks must count as one payment, for which the passcode is typed once.
  await button(page, 'تایید و پرداخت').dblclick();
  await passcode(page);
}

test('bills are asked for and paid together, one that is refused is paid again, and all stand on one receipt', async () => {
  const page = await atBills(...fiveBills);
  await frameIsWhole(page, button(page, 'استعلام همه'));
  // The clock has to be installed before it can be moved. Timers that the page starts from here on
  // follow it.
  await page.clock.install();
  // One issuer is late and one fails, which shows that the bills are answered one by one:
  // electricity can be seen while water is still open.
  await zef.switch({ slowIssuer: 'water', failingIssuer: 'mobile' });
  await page.getByText('استعلام همه').click();
  await row(page, 'برق خانه').waitFor();
  expect(await row(page, 'آب خانه').count()).toBe(0);
  await button(page, 'در حال انجام').waitFor();
  await zef.switch({ slowIssuer: '' });
  await row(page, 'آب خانه').waitFor();
  // This offer to ask again belongs to the mobile bill. It has no amount to pay, which is why the
  // payment below is of four bills and not five.
  await page.getByText('استعلام مجدد').waitFor();

  await payAll(page, { failingIssuer: 'gas', expireLogins: true });
  // Somebody gets a call before they log in again.
  await page.getByRole('heading', { name: 'برای ادامه مجددا وارد شوید' }).waitFor();
  // Three minutes pass on the page's clock while the login is awaited. The payment must still go
  // on after the passcode.
  await page.clock.fastForward(180_000);
  await passcode(page);
  // Gas is the one that is refused; water, electricity and telephone are paid.
  await page.getByText('۳ از ۴ قبض پرداخت شد').waitFor();
  await zef.switch({ failingIssuer: '' });
  // Only the refused bill may be paid now. The receipt then has to join it with the three of the
  // first attempt.
  await button(page, 'تلاش مجدد').dblclick();
  await passcode(page);
  await page.getByText('۴ از ۴ قبض پرداخت شد').waitFor();
  await button(page, 'مشاهده رسید').click();
  for (const name of ['آب خانه', 'برق خانه', 'گاز خانه', 'تلفن خانه']) {
    // The names also stand in the list beneath, so the last visible one is taken.
    await page.getByText(name).filter({ visible: true }).last().waitFor();
  }
  await button(page, 'بستن').click();
  await page.getByText('استعلام همه').click();
  await row(page, 'موبایل من').waitFor();
  // The four paid bills owe nothing, while the mobile bill, whose issuer answers again, can be
  // selected.
  await expect.poll(() => page.getByText('بدهی ندارید').count()).toBe(4);
  // What is chosen here doesn't narrow the saved bills.
  await chip(page, 'آب').click();
  await page.keyboard.press('Escape');
  await chip(page, 'همه').and(page.locator('[aria-selected="true"]')).waitFor();
});

test('after a group payment whose results were cut, the issuers tell which bills are paid', async () => {
  const page = await atBills(
    ['WATER', '1234567890124', 'آب خانه'],
    ['ELECTRICITY', '1234567890224', 'برق خانه'],
    ['GAS', '1234564', 'گاز خانه'],
    ['TELEPHONE', '02112345674', 'تلفن خانه'],
  );
  await page.getByText('استعلام همه').click();
  await row(page, 'تلفن خانه').waitFor();
  await payAll(page, { cutStreams: true });
  // The issuers' answers are cut after the first one too. Of the two others nobody knows anything.
  await page.getByRole('status').getByText('نتیجه پرداخت هنوز مشخص نیست').waitFor();
  // As long as the outcome is unknown, another attempt could pay a bill twice, so none may be
  // offered.
  expect(await button(page, 'تلاش مجدد').count()).toBe(0);
  await zef.switch({ cutStreams: false });
  // This asks the issuers and doesn't pay again. Four of four are reported because the bank had
  // carried out the payment although its answer was cut.
  await button(page, 'استعلام مجدد').click();
  await page.getByText('۴ از ۴ قبض پرداخت شد').waitFor();
  // The balances could not be loaded either. Told here, that would read as a failed payment.
  expect(await page.getByRole('alert').count()).toBe(0);
});

test('a bill that is being paid with others is not offered meanwhile, however long the bank takes', async () => {
  const page = await atBills(['WATER', '1234567890128', 'آب خانه'], ['ELECTRICITY', '1234567890228', 'برق خانه']);
  await page.clock.install();
  await page.getByText('استعلام همه').click();
  await row(page, 'برق خانه').waitFor();
  // Keeps the request from being answered until `release` is called, so the test decides how long
  // the bank takes.
  const payment = holdBack();
  await page.route('**/bill/pay/batch', payment.hold);
  await payAll(page);
  await page.getByText('در حال پرداخت', { exact: true }).waitFor();
  // Two and a half minutes go by for the page. A payment that is still open must not be taken for
  // a failed one by then.
  await page.clock.fastForward(150_000);
  await page.keyboard.press('Escape');
  await page.getByText('استعلام همه').click();
  // Both bills were in the payment, so neither may show up as owed.
  await expect.poll(() => page.getByText('نتیجه پرداخت هنوز مشخص نیست').count()).toBe(2);
  await page.keyboard.press('Escape');
  // The single bill has to know of the group payment as well, or it could be paid here a second
  // time.
  await page.getByText('آب خانه').first().click();
  await page.getByText('شاید بانک هنوز در حال پرداخت باشد').waitFor();
  expect(await button(page, 'انتخاب مبدا پرداخت').count()).toBe(0);
  payment.release();
  // The page asks again by itself.
  const noDebt = async () => {
    // Each try moves the page's clock by 15 seconds, so its own next question comes without a real
    // wait.
    await page.clock.fastForward(15_000);
    return page.getByText('بدهی ندارید').count();
  };
  // Only the sheet of the water bill is open, so one text is expected and not two.
  await expect.poll(noDebt).toBe(1);
});

test('bills are asked for again if the saved list arrives only while they are asked for', async () => {
  const page = await atBills(['WATER', '1234567890112', 'آب خانه']);
  await page.getByText('آب خانه').waitFor();
  const list = '**/api/bill';
  // Loading the list fails while saving still goes through. The bank then has the second bill, but
  // the page's list doesn't.
  await page.route(list, (route) => (route.request().method() === 'GET' ? route.abort() : route.continue()));
  await button(page, 'قبض جدید').click();
  await button(page, 'برق').click();
  await page.getByRole('dialog').getByRole('textbox').fill('1234567890212');
  await button(page, 'استعلام قبض').click();
  await page.getByRole('switch', { name: 'ذخیره در قبض‌های من' }).click();
  await page.getByRole('dialog').getByRole('textbox').fill('برق خانه');
  await button(page, 'ذخیره').click();
  // The switch shows that the bill has been saved. Only then may the route be lifted, or the list
  // could be loaded too early.
  await page.getByRole('switch', { name: 'ذخیره در قبض‌های من', checked: true }).waitFor();
  await page.unroute(list);

  const lists = holdBack();
  // The list is held back from before the sheet is closed, so the inquiry below has to start with
  // the old one.
  await page.route(list, lists.hold);
  await page.keyboard.press('Escape');
  await page.getByText('استعلام همه').click();
  // The known bill is answered while the list is still on its way. Released earlier, the list
  // could arrive before the inquiry and the case wouldn't be tested.
  await row(page, 'آب خانه').waitFor();
  lists.release();
  await row(page, 'برق خانه').waitFor();
  // The second round must add the new bill without losing the first.
  await row(page, 'آب خانه').waitFor();
});

test('a bill that was saved without its payment id asks for it', async () => {
  const page = await atBills(['TAX', '1234567890183', 'مالیات مغازه']);
  await page.getByText('مالیات مغازه').click();
  const fields = page.getByRole('dialog').getByRole('textbox');
  expect(await fields.first().inputValue()).toBe('1234567890183');
  // The first field is filled from the saved bill, and the last one is the payment id that it
  // lacks.
  await fields.last().fill('7654321');
  await button(page, 'استعلام قبض').click();
  await button(page, 'انتخاب مبدا پرداخت').waitFor();
});

test('a new month pays the bill that pays itself, unless it is above its ceiling', async () => {
  const page = await atBills(['WATER', '1234567890125', 'آب خانه'], ['ELECTRICITY', '1234567890225', 'برق ویلا']);
  const automate = async (name: string, ceiling: string) => {
    // The first word of the name has to be the name of a chip: "آب خانه" gives "آب". With one bill
    // left under it, the page has a single switch to click.
    await chip(page, name.split(' ')[0]!).click();
    await page.getByRole('switch').click();
    const sheet = page.getByRole('dialog');
    const height = async (name: string) =>
      (await sheet.getByRole('button').filter({ hasText: name }).boundingBox())!.height;
    // The rows for the day and for the source must be equally high while nothing has been chosen
    // in them.
    expect(await height('روز پرداخت')).toBe(await height('انتخاب مبدا پرداخت'));
    await sheet.getByRole('textbox').fill(ceiling);
    await sheet.getByText('هنگام صدور قبض').click();
    await page.getByRole('spinbutton').getByText('۱۲', { exact: true }).click();
    await sheet.getByText('۱۲ هر ماه').waitFor();
    await sheet.getByText('انتخاب مبدا پرداخت').click();
    // The source is chosen on a page of its own, which is why the day and the ceiling are looked
    // at again after it.
    await page.getByText('انتخاب مبدا', { exact: true }).waitFor();
    await source(page, 'سپرده کوتاه مدت').click();
    // What was filled in before is still there.
    await sheet.getByText('۱۲ هر ماه').waitFor();
    // The ceiling is compared with its commas, so it has to be passed the way the field writes it.
    expect(await sheet.getByRole('textbox').inputValue()).toBe(ceiling);
    await button(page, 'فعال‌سازی').click();
    await page.getByRole('switch', { checked: true }).waitFor();
  };
  // This ceiling is far above the bill and the next one is below it, so in the new month water is
  // paid by itself and electricity stays owed.
  await automate('آب خانه', '90,000,000');
  await automate('برق ویلا', '1,000');
  await zef.newMonth();
  await chip(page, 'همه').click();
  await page.getByText('استعلام همه').click();
  await row(page, 'برق ویلا').waitFor();
  await page.getByText('بدهی ندارید').waitFor();
  // Only a bill that is owed can be selected. Water has no checkbox, so the one text about no debt
  // is its own.
  expect(await row(page, 'آب خانه').count()).toBe(0);
});

test('the bank tells whether a bill pays itself or is gone when the answer to the change was lost', async () => {
  const page = await atBills(['WATER', '1234567890127', 'آب خانه']);
  // The pattern matches a single bill such as `/api/bill/7`, but not the list at `/api/bill`. The
  // page can therefore still load the list and learn from it what became of the change.
  await page.route('**/api/bill/*', loseAnswer);
  await page.getByRole('switch').click();
  await page.getByRole('dialog').getByText('انتخاب مبدا پرداخت').click();
  await source(page, 'سپرده کوتاه مدت').click();
  await button(page, 'فعال‌سازی').click();
  await page.getByRole('switch', { checked: true }).waitFor();
  await button(page, 'بیشتر آب خانه').click();
  await page.getByText('حذف از قبض‌های من').click();
  await button(page, 'حذف').click();
  // The choice of a kind appears when no bill is left, so the removal has been noticed without its
  // answer.
  await page.getByText('نوع قبض خود را انتخاب کنید').waitFor();
});

test('a bill whose bank is gone is not paid from the wallet after a change of its name', async () => {
  // Set up by hand and not with `atBills`, because the automatic payment has to be in place before
  // the person signs in.
  const [nationalId, mobile] = ['0012349006', '09127779000'];
  const phone = await zef.person([3], nationalId, mobile);
  await phone.ask('PUT /api/bill', {
    body: { billType: 'WATER', parameterValue: '1234567890126', nickname: 'آب خانه' },
  });
  // The bank gives out the ids of the bill and of the deposit, and the change below needs both.
  const { data } = await phone.ask<{ billDtoList: { id: number }[] }>('GET /api/bill');
  const banks = await phone.ask<{ depositDtoList: { id: number }[] }>('GET /api/bank/3/deposit/all');
  await phone.ask(`PATCH /api/bill/${data.billDtoList[0]!.id}`, {
    body: { autoPaymentEnabled: true, autoPaymentMaxAmount: 90_000_000, depositId: banks.data.depositDtoList[0]!.id },
  });
  await phone.ask('POST /api/user/logoff');

  const page = await loggedIn(zef, nationalId, mobile);
  await openBills(page);
  // The same words stand beside the bill in the list and later in the alert of the form.
  const sourceIsMissing = 'انتخاب مبدا پرداخت اجباری است';
  await page.getByText(sourceIsMissing).waitFor();
  await button(page, 'بیشتر آب خانه').click();
  await page.getByText('ویرایش عنوان').click();
  await page.getByRole('dialog').getByRole('textbox').fill('آب ویلا');
  await button(page, 'تایید').click();
  await page.getByText('آب ویلا').first().waitFor();
  await zef.newMonth();
  await page.getByText('استعلام همه').click();
  // The bill can still be selected after the new month, so it is owed: changing its name has not
  // given it another source to be paid from.
  await row(page, 'آب ویلا').waitFor();
  await page.keyboard.press('Escape');

  await button(page, 'بیشتر آب ویلا').click();
  await page.getByText('ویرایش پرداخت خودکار').click();
  await button(page, 'ویرایش').click();
  // Saving the automatic payment without choosing a source must be refused, instead of another one
  // being put in silently.
  await page.getByRole('alert').getByText(sourceIsMissing).waitFor();
});
