/*
 * Plays people who share the costs of a journey, and checks that what one phone shows agrees with
 * what the server has saved and what friends do meanwhile. Each test gets new people and a new
 * group from friends(), so expenses of one test don't show up in another, though they share one
 * bank. openGroup() brings a phone to the group's screen, while Phone.ask() plays the friends
 * directly against the API. Several tests intercept requests of the page to lose, delay or refuse
 * an answer at a chosen moment.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Expense, SorvanikGroup } from '@/services/operations/sorvanik';
import type { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { awayAndBack, button, loggedIn, openServices, swipe, holdBack, loseAnswer } from './steps';

const zef = bank();
const sorvanik = '/api/sorvanik/group';
/**
 * Takes the first group of the list, which is enough as long as a person has just one. Without a
 * group it gives undefined, and the tests fail later at its id.
 */
const groupOf = async (person: Phone) =>
  (await person.ask<{ groups: SorvanikGroup[] }>(`GET ${sorvanik}s?offset=0&length=10&`)).data.groups[0]!;

/**
 * Makes the numbers of each group of friends unique. It fills the last digit: the first call gives
 * 0035551001 and 09161110001. From the tenth call on, the numbers would be one digit too long.
 */
let count = 0;
/** Ali, Sara and Reza share the costs of a journey. Only Ali and Sara have the app. */
async function friends() {
  count += 1;
  const [ali, sara] = await Promise.all([
    zef.person([], `003555100${count}`, `0916111000${count}`),
    zef.person([], `003555200${count}`, `0916222000${count}`),
  ]);
  // The tests pick members by position (Ali 0, Sara 1, Reza 2), so they count on the server giving
  // them back in this order. Reza is a mobile number only and never logs in.
  const members = [
    { nickname: 'علی', mobileNumber: ali.mobile },
    { nickname: 'سارا', mobileNumber: sara.mobile },
    { nickname: 'رضا', mobileNumber: `0916333000${count}` },
  ];
  await ali.ask(`POST ${sorvanik}`, { body: { title: 'سفر شمال', logoCode: 'e953', members } });
  return { ali, sara, group: await groupOf(ali) };
}

/**
 * The page returned is ready for use: the button for a new expense has appeared, so the group's
 * screen is open. With a phone given, the login happens on that page instead of one that
 * loggedIn() provides.
 */
async function openGroup(person: Phone, phone?: Page) {
  const page = await loggedIn(zef, person.nationalId, person.mobile, phone);
  await openServices(page);
  await button(page, 'Sorvanik').filter({ visible: true }).click();
  await page.getByText('سفر شمال').filter({ visible: true }).click();
  await button(page, 'هزینه جدید').waitFor();
  return page;
}

const row = (page: Page, text: string) => page.getByRole('button').filter({ hasText: text, visible: true });

const title = (page: Page) => page.getByLabel('عنوان هزینه');
const amount = (page: Page) => page.getByLabel(/^مبلغ/).last();
/**
 * Hidden copies of a text are skipped and the last visible one is taken, as the same words can
 * stand on several screens or several times on one.
 */
const shown = (page: Page, text: string) => page.getByText(text).filter({ visible: true }).last();
const total = (page: Page, sum: string) => page.getByText(`مجموع هزینه ${sum} ریال`).waitFor();
const inSheet = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name });
/**
 * A row is opened by its text, and the heading of the members' shares tells that the details have
 * arrived. Steps after this may rely on the expense's own buttons.
 */
const opened = async (page: Page, text: string) => {
  await row(page, text).last().click();
  await shown(page, 'دنگ اعضا').waitFor();
};

/** A photo of 12 megapixels, held upright: the phone stores it lying, with a note that says so. */
const photo = async (page: Page, colour: string) => {
  const base64 = await page.evaluate(async (fill) => {
    const canvas = new OffscreenCanvas(4000, 3000);
    const context = canvas.getContext('2d')!;
    context.fillStyle = fill;
    context.fillRect(0, 0, 4000, 3000);
    const data = new Uint8Array(await (await canvas.convertToBlob({ type: 'image/jpeg' })).arrayBuffer());
    // The picture leaves the browser as base64 text. btoa() wants one character per byte, and
    // building these one by one avoids passing a huge array as arguments of a single call.
    return btoa(Array.from(data, (byte) => String.fromCharCode(byte)).join(''));
  }, colour);
  const jpeg = Buffer.from(base64, 'base64');
  const turned = Buffer.from('ffe100224578696600004d4d002a00000008000101120003000000010006000000000000', 'hex');
  // The note has to stand directly behind the first two bytes, which mark the start of a JPEG.
  // Everything after them follows unchanged, so the picture itself stays valid.
  return Buffer.concat([jpeg.subarray(0, 2), turned, jpeg.subarray(2)]);
};

async function choosePhoto(page: Page, buffer: Buffer) {
  // The wait starts before the click and is awaited only after it. Begun later, it could miss the
  // event, and the test would hang.
  const chooser = page.waitForEvent('filechooser');
  await inSheet(page, 'گالری').click();
  await (await chooser).setFiles({ name: 'bill.jpg', mimeType: 'image/jpeg', buffer });
}

const savedPhoto = async (person: Phone, groupId: SorvanikGroup['id']) => {
  // Looks at the first expense of the list only, so a test has to know which one that is. The
  // photo is read from the answer for the single expense, and is empty if none has been saved.
  const { expenses } = (await person.ask<{ expenses: Expense[] }>(`GET ${sorvanik}/${groupId}/expenses?`)).data;
  const detail = await person.ask<Expense>(`GET ${sorvanik}/${groupId}/expense/${expenses[0]!.id}`);
  return detail.data.encodedReceiptPhoto;
};

const sizeOf = (page: Page, base64: string) =>
  page.evaluate(async (text) => {
    const picture = new Image();
    picture.src = `data:image/jpeg;base64,${text}`;
    // decode() rejects if the data is no picture, so a size coming back also proves that the saved
    // text is an image.
    await picture.decode();
    return [picture.naturalWidth, picture.naturalHeight];
  }, base64);

test('an expense with a photo, split by shares, is seen on the other phone', async () => {
  const { ali, sara, group } = await friends();
  const page = await openGroup(sara);
  await button(page, 'هزینه جدید').click();
  await amount(page).fill('1000000');
  await button(page, 'نوع هزینه').click();
  await inSheet(page, 'رستوران').click();
  // Choosing a category fills in its name as the title. Without waiting for that, it could
  // overwrite the title typed next.
  await expect.poll(() => title(page).inputValue()).toBe('رستوران');
  await title(page).fill('شام');
  await page.getByText('پرداخت توسط').click();
  await inSheet(page, 'شما').click();

  await button(page, 'تصویر رسید یا فاکتور').click();
  await choosePhoto(page, await photo(page, 'blue'));
  await button(page, 'ویرایش').click();
  // No picture, whatever its name says: the one before stays.
  await choosePhoto(page, Buffer.from('text'));
  await page.getByText('خطا در دریافت تصویر').waitFor();
  await button(page, 'ادامه').click();

  await page.getByText('سهم هر نفر را مشخص کنید').waitFor();
  expect(await button(page, 'تایید').isDisabled()).toBe(true);
  // Two shares for Ali and one for Sara divide 1,000,000 by three: Ali gets 666,667 and Sara
  // 333,333. The rounded parts still add up to the whole amount.
  await button(page, '+ علی').click();
  await button(page, '+ شما').click();
  await button(page, '+ علی').click();
  // A double click must not save twice. A second expense would make the total below 2,000,000.
  await button(page, 'تایید').dblclick();
  await row(page, 'شام').getByText('۳۳۳,۳۳۳').waitFor();
  await total(page, '۱,۰۰۰,۰۰۰');

  const other = await openGroup(ali);
  await row(other, 'شام').getByText('۶۶۶,۶۶۷').waitFor();
  await opened(other, 'شام');
  await button(other, 'تصویر رسید یا فاکتور').click();
  // The photo of 4000 by 3000 is 3000 by 4000 when turned upright, and is saved at 0.4 of that
  // size. A result of 1600 by 1200 would mean that the turn was lost on the way.
  expect(await sizeOf(other, (await savedPhoto(ali, group.id))!)).toEqual([1200, 1600]);
});

test('an expense is changed and deleted, and total and chart follow', async () => {
  const { ali, sara, group } = await friends();
  const [own, , reza] = group.members!;
  // Ali pays and Reza owes 5,000 unless the changes say otherwise. They are spread last, so they
  // replace the defaults.
  const spend = (changes: Partial<Expense>) =>
    ali.ask(`POST ${sorvanik}/${group.id}/expense`, {
      body: {
        creditorMemberId: own!.id,
        transactionDate: '2025-03-21T20:00:00+0330',
        debtors: [
          {
            debtorMemberId: reza!.id,
            amount: 5000,
          },
        ],
        ...changes,
      },
    });
  // The hotel is dated a day before the petrol, which puts the petrol first in the list. The steps
  // that read expenses[0], here and in savedPhoto(), depend on this.
  await spend({ title: 'هتل', category: 'ACCOMMODATION', transactionDate: '2025-03-20T20:00:00+0330' });
  await spend({ title: 'بنزین', category: 'TRANSPORTATION' });
  const page = await openGroup(ali);
  await total(page, '۱۰,۰۰۰');

  await opened(page, 'بنزین');
  await button(page, 'تصویر رسید یا فاکتور').click();
  await choosePhoto(page, await photo(page, 'red'));
  await button(page, 'حذف').waitFor();

  await button(page, 'ویرایش هزینه').click();
  await title(page).fill('بنزین و روغن');
  // A friend corrects the amount meanwhile.
  const { expenses } = (await ali.ask<{ expenses: Expense[] }>(`GET ${sorvanik}/${group.id}/expenses?`)).data;
  // Sara's change reaches the server while Ali's form still holds the old amount. After Ali saves,
  // his new title, her 6,000 and the photo must all be there, so his form may not send back stale
  // values.
  await sara.ask(`PUT ${sorvanik}/${group.id}/expense/${expenses[0]!.id}`, {
    body: { ...expenses[0]!, totalAmount: 6000, debtors: [{ debtorMemberId: reza!.id, amount: 6000 }] },
  });
  await button(page, 'ویرایش').last().click();
  await shown(page, 'بنزین و روغن').waitFor();
  await shown(page, '۶,۰۰۰').waitFor();
  expect(await savedPhoto(ali, group.id)).toBeTruthy();

  await button(page, 'ویرایش هزینه').click();
  await amount(page).fill('9000');
  await button(page, 'ویرایش').last().click();
  const confirm = button(page, 'تایید');
  // Reza's part stays at 6,000 when the amount rises to 9,000, so 3,000 belong to nobody. The
  // button remains disabled until the parts add up to the amount again.
  await page.getByText('مبلغ باقی‌مانده', { exact: true }).waitFor();
  await expect.poll(() => confirm.isDisabled()).toBe(true);
  await page.getByLabel('شما', { exact: true }).fill('3000');
  await confirm.click();
  await shown(page, '۳,۰۰۰').waitFor();
  await button(page, 'ویرایش دنگ اعضا').click();
  await page.getByLabel('شما', { exact: true }).fill('1000');
  await page.getByLabel('رضا', { exact: true }).fill('8000');
  await confirm.click();
  await shown(page, '۸,۰۰۰').waitFor();
  await button(page, 'بازگشت').click();
  // The row shows the part of the person looking, here Ali's 1,000 of 9,000. The total adds the
  // hotel: 5,000 + 9,000 = 14,000.
  await row(page, 'بنزین و روغن').getByText('۱,۰۰۰').waitFor();
  await total(page, '۱۴,۰۰۰');

  await button(page, 'نمای کلی').click();
  // The hotel's slice of the chart is 5,000 of 14,000, about 36 percent. Pressing it leaves only
  // the expenses of that category, so a single row remains.
  await page.getByRole('button', { name: /% ۳۶.*۵,۰۰۰/ }).click();
  await expect.poll(() => row(page, 'پرداخت: شما').count()).toBe(1);
  await opened(page, 'هتل');
  await button(page, 'حذف هزینه').click();
  await inSheet(page, 'تایید').click();
  await total(page, '۹,۰۰۰');
  expect(await row(page, 'هتل').count()).toBe(0);
  await row(page, 'بنزین و روغن').waitFor();
});

test('an expense is saved once, though its answer is lost, and nobody is disturbed who has left meanwhile', async () => {
  const { ali, sara, group } = await friends();
  const page = await openGroup(ali);
  const fill = async (name: string) => {
    await button(page, 'هزینه جدید').click();
    await amount(page).fill('3000');
    await title(page).fill(name);
    await button(page, 'ادامه').click();
    await page.getByRole('checkbox', { name: 'مساوی برای همه' }).click();
  };
  const saved = async () =>
    (await ali.ask<{ expenses: Expense[] }>(`GET ${sorvanik}/${group.id}/expenses?`)).data.expenses.map(
      (expense) => expense.title,
    );
  // Matches the request that adds an expense, whose address ends here. The list ends in
  // "expenses?" and a single expense in its id, so both still pass.
  const added = /expense$/;

  await fill('شام');
  // A friend is quicker: the group's total has both.
  await sara.ask(`POST ${sorvanik}/${group.id}/expense`, {
    body: {
      title: 'هتل',
      category: 'ACCOMMODATION',
      creditorMemberId: group.members![1]!.id,
      transactionDate: '2025-03-21T20:00:00+0330',
      debtors: [{ debtorMemberId: group.members![1]!.id, amount: 500_000 }],
    },
  });
  // route.fetch() lets the server save the expense before its answer is thrown away. The phone
  // goes offline before the abort, so that the app's attempt to load the group afterwards fails as
  // well.
  await page.route(added, async (route) => {
    await route.fetch();
    await page.context().setOffline(true);
    await route.abort();
  });
  await button(page, 'تایید').dblclick();
  await page.getByText('پیش از تلاش دوباره، هزینه‌های گروه را ببینید').waitFor();
  await page.unroute(added);
  // The group is in sight again below the sheet, but could not be loaded.
  await page.getByText('تعیین دنگ‌ها').waitFor({ state: 'detached' });
  await page.context().setOffline(false);
  await inSheet(page, 'متوجه شدم').click();
  await row(page, 'شام').waitFor();
  // 3,000 for the dinner and 500,000 for Sara's hotel. Had the double click or a retry saved the
  // dinner again, the total would be 506,000.
  await total(page, '۵۰۳,۰۰۰');
  expect(await saved()).toEqual(['شام', 'هتل']);

  await fill('ناهار');
  let answer = () => {};
  // The server has the expense as soon as route.fetch() is done, but the phone hears of it only
  // when answer() is called. Polling the saved list below tells that this state is reached.
  await page.route(added, async (route) => {
    const response = await route.fetch();
    await new Promise<void>((resolve) => (answer = resolve));
    await route.fulfill({ response });
  });
  await button(page, 'تایید').click();
  await expect.poll(saved).toHaveLength(3);
  // The way back leads past the form, which could save the expense once more.
  await page.keyboard.press('Escape');
  await button(page, 'هزینه جدید').click();
  await title(page).fill('صبحانه');
  answer();
  await page.getByText('هزینه با موفقیت ثبت شد').waitFor();
  // The late success message must not close or empty the new form. Typing into it once more shows
  // that it is still open.
  await title(page).fill('صبحانه در راه');
  await page.keyboard.press('Escape');
  await row(page, 'ناهار').waitFor();

  // This one is refused after the person has left, so the next form begins with it.
  await fill('قهوه');
  const { hold, release } = holdBack((route) =>
    route.fulfill({ status: 400, json: { errorCode: 'InvalidUserException' } }),
  );
  // The handler that delayed the lunch is still registered. Playwright asks the newest matching
  // handler first, so this one gets the request.
  await page.route(added, hold);
  await button(page, 'تایید').click();
  await page.keyboard.press('Escape');
  // The refusal is let go only after the form has left the screen. Earlier, it would be an
  // ordinary error on an open form, which is not the case tested here.
  await page.getByText('تعیین دنگ‌ها').waitFor({ state: 'detached' });
  release();
  await page.getByRole('alert').waitFor();
  await button(page, 'هزینه جدید').click();
  expect(await title(page).inputValue()).toBe('قهوه');
});

test('the photo on the phone is the one that the group has, whatever friends do and whichever answer is lost', async () => {
  const { ali, sara, group } = await friends();
  const page = await openGroup(ali);
  await sara.ask(`POST ${sorvanik}/${group.id}/expense`, {
    body: {
      title: 'شام',
      category: 'RESTAURANT',
      creditorMemberId: group.members![1]!.id,
      transactionDate: '2025-03-21T20:00:00+0330',
      debtors: [{ debtorMemberId: group.members![1]!.id, amount: 5000 }],
      encodedReceiptPhoto: (await photo(page, 'red')).toString('base64'),
    },
  });
  // The group was opened before Sara added her expense, so it has to be pulled down for the row to
  // appear.
  await swipe(page, 300, 500);
  const thumbnail = page.getByTestId(/detailExpense/i).locator('img');
  await opened(page, 'شام');
  await thumbnail.waitFor();
  await page.keyboard.press('Escape');

  const { expenses } = (await sara.ask<{ expenses: Expense[] }>(`GET ${sorvanik}/${group.id}/expenses?`)).data;
  await sara.ask(`PATCH ${sorvanik}/${group.id}/expense/${expenses[0]!.id}/receipt`, {
    body: { encodedReceiptPhoto: null },
  });
  // The phone has already shown this photo once. Opening the expense again must bring the server's
  // state, not the picture remembered from before.
  await opened(page, 'شام');
  await thumbnail.waitFor({ state: 'detached' });

  await page.route(/receipt$/, loseAnswer);
  await button(page, 'تصویر رسید یا فاکتور').click();
  await choosePhoto(page, await photo(page, 'blue'));
  await page.getByText('پیش از تلاش دوباره، این هزینه را ببینید').waitFor();
  await inSheet(page, 'متوجه شدم').click();
  // The app has told of a failure, yet the picture appears once the message is closed, because the
  // details follow what the server has.
  await thumbnail.waitFor();
});

test("a friend's new expense shows when the app is opened again, and when the group is pulled down", async () => {
  const { ali, sara, group } = await friends();
  const [, own, reza] = group.members!;
  const spend = (title: string) =>
    sara.ask(`POST ${sorvanik}/${group.id}/expense`, {
      body: {
        title,
        category: 'OTHERS',
        creditorMemberId: own!.id,
        transactionDate: '2025-03-21T20:00:00+0330',
        debtors: [
          {
            debtorMemberId: reza!.id,
            amount: 5000,
          },
        ],
      },
    });
  const page = await openGroup(ali);
  await shown(page, 'هزینه‌ای ثبت نشده است').waitFor();

  await spend('هتل');
  await awayAndBack(page);
  await row(page, 'هتل').waitFor();
  await total(page, '۵,۰۰۰');

  await spend('بنزین');
  await swipe(page, 300, 500);
  await row(page, 'بنزین').waitFor();
  await total(page, '۱۰,۰۰۰');

  await page.getByRole('tab', { name: 'حساب‌کتاب' }).click();
  // The space before the sum matters: without it, 5,000 would also be found within 15,000. The
  // debt is Reza's to Sara, so Ali sees it without having a part in it.
  const debt = (sum: string) => page.getByRole('button', { name: new RegExp(`بدهکار.* ${sum} `) });
  // Waits until the page has slid in: before that, the finger would touch the other one.
  await debt('۱۰,۰۰۰').click({ trial: true });
  await spend('شام');
  await swipe(page, 300, 500);
  await debt('۱۵,۰۰۰').waitFor();
  await total(page, '۱۵,۰۰۰');
});

test('whoever has scrolled down and chooses a category sees its newest expense', async () => {
  const { ali, group } = await friends();
  const spend = (title: string, category: string, day: number) =>
    ali.ask(`POST ${sorvanik}/${group.id}/expense`, {
      body: {
        title,
        category,
        creditorMemberId: group.members![0]!.id,
        transactionDate: `2025-03-${10 + day}T20:00:00+0330`,
        debtors: [{ debtorMemberId: group.members![1]!.id, amount: 5000 }],
      },
    });
  await spend('بنزین', 'TRANSPORTATION', 1);
  // Ten hotels, dated 12 to 21 March, follow the petrol of 11 March. The newest, number 11, stands
  // at the top, and the list is long enough to scroll it out of sight.
  for (let day = 2; day < 12; day++) await spend(`هتل ${day}`, 'ACCOMMODATION', day);
  const page = await openGroup(ali);
  await row(page, 'هتل ۱۱').waitFor();
  await swipe(page, 700, 200);
  await swipe(page, 700, 200);
  // A row that can't be found or has no box counts as -1, so it passes as scrolled away just like
  // one above the edge of the screen.
  const top = async () => (await row(page, 'هتل ۱۱').boundingBox())?.y ?? -1;
  expect(await top()).toBeLessThan(0);
  await page.getByRole('tab', { name: 'اقامت' }).click();
  await expect.poll(top).toBeGreaterThan(150);
});
