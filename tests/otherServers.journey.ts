/*
 * Checks that the app copes with servers that answer differently, which the sandbox imitates by
 * number. The data is laid down and read back with number 0, and the screens are visited with the
 * number under test, so each change between the two has to be made at the right moment. The main
 * test goes through the table of visits, renames an expense and pays. Two shorter ones deal with a
 * list that never fills and with an account opened without a card.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Expense, SorvanikGroup } from '@/services';
import type { Phone } from '../sandbox/testing/Phone';
import { enterDeposit, enterPerson, payByCard, showFace } from './openAccount';
import { bank } from './phone';
import { button, loggedIn, openServices, passcode, swipe } from './steps';

const zef = bank({ hasCamera: true });

const row = (page: Page, text: string | RegExp) =>
  page.getByRole('button').filter({ hasText: text, visible: true }).first();
const tab = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).click();
const service = async (page: Page, name: string) => {
  await tab(page, 'خدمات');
  await row(page, name).click();
};
const profile = async (page: Page, ...names: string[]) => {
  await tab(page, 'پروفایل');
  for (const name of names) await row(page, name).click();
};

/** From the home tab to the main screens: what stands there once everything has come, and the way. */
const visits: [text: string | RegExp, open: (page: Page) => Promise<unknown>][] = [
  ['شماره سپرده', (page) => button(page, 'سامان').first().click()],
  ['آخرین تراکنش‌ها', (page) => button(page, 'کیف پول').click()],
  ['مشاهده همه', (page) => button(page, 'پیام‌ها').click()],
  ['انتخاب مقصد', (page) => row(page, 'انتقال وجه').click()],
  ['اعتبار باقی‌مانده', (page) => row(page, 'اعتبار').click()],
  [
    /^% /,
    async (page) => {
      await row(page, 'مدیریت مالی').click();
      // Counting starts at zero, so this waits for the second slice: the chart must show at least
      // two categories before the percentages are looked at.
      await page.locator('.donut-slice').filter({ visible: true }).nth(1).waitFor();
    },
  ],
  [/^[۰-۹,]+ ریال$/, (page) => row(page, 'صورتحساب').click()],
  ['مبدا', (page) => tab(page, 'تراکنش‌ها')],
  [/^خانه/, (page) => service(page, 'Sorvanik')],
  ['سامان', (page) => profile(page, 'مدیریت اطلاعات', 'حساب‌های من')],
  ['سارا', (page) => profile(page, 'مدیریت اطلاعات', 'مقصدهای ذخیره شده')],
  [/^آب/, (page) => profile(page, 'مدیریت اطلاعات', 'قبض‌های من')],
  ['همین دستگاه', (page) => profile(page, 'دستگاه‌های فعال')],
];

/** Buys a top-up for a saved number, from a credit line. */
async function pay(page: Page) {
  await service(page, 'خرید شارژ');
  // The saved number comes from `fillLists`, which has to run before.
  await row(page, 'خط من').click();
  await page.getByRole('radio', { name: '۲۰,۰۰۰' }).click();
  await button(page, 'تایید و انتخاب مبدا').click();
  await row(page, 'اعتبار رودخانه').click();
  await row(page, /^پرداخت/).click();
  await passcode(page);
}

const groups = '/api/sorvanik/group';

/** Leaves something on each list, and more groups than come at once. The oldest one has an expense. */
async function fillLists(person: Phone) {
  const send = (route: Parameters<Phone['ask']>[0], body: object) => person.ask(route, { body });
  await send('PUT /api/bill', { billType: 'WATER', parameterValue: '1234567890124', nickname: 'آب خانه' });
  // The person stands first and the friend second. The destructuring below and the check in
  // `rename` rely on that order.
  const members = [person.mobile, '09127990009'].map((mobileNumber) => ({ nickname: 'دوست', mobileNumber }));
  const addGroup = (title: string) => send(`POST ${groups}`, { title, logoCode: 'e95f', members });
  await addGroup('سفر');
  // Asked for while there is only one group, so the first entry is surely the new one.
  const { data } = await person.ask<{ groups: SorvanikGroup[] }>(`GET ${groups}s?offset=0&length=1`);
  const [
    {
      id,
      members: [self, friend],
    },
  ] = data.groups as [SorvanikGroup];
  await send(`POST ${groups}/${id}/expense`, {
    title: 'شام',
    category: 'RESTAURANT',
    creditorMemberId: friend!.id,
    transactionDate: '2025-03-20T20:00:00.000Z',
    debtors: [{ debtorMemberId: self!.id, amount: 5000 }],
  });
  // Eleven more make twelve groups, and the one with the expense is the oldest of them.
  for (let count = 11; count; count--) await addGroup(`خانه ${count}`);
  await send('POST /api/favorite/mobile', { title: 'خط من', mobile: '09127990009', provider: 'MCI' });
  const contactsInfo = [{ title: 'سارا', valueDto: { pan: '6037991234567890' }, bankId: 11 }];
  await send('POST /api/contact', { name: 'سارا', contactsInfo });
}

/** Renames that expense. All else about it stays. */
async function rename(page: Page, person: Phone) {
  const oldest = row(page, 'سفر');
  // Each round swipes once and then counts. Since `oldest` stands for the first match only, the
  // count is 0 until the row has been loaded and 1 from then on.
  const scrollTo = () =>
    expect.poll(async () => (await swipe(page, 650, 150), oldest.count()), { timeout: 20_000 }).toBe(1);
  await service(page, 'Sorvanik');
  await scrollTo();
  await oldest.click();
  await row(page, 'شام').click();
  await button(page, 'ویرایش هزینه').click();
  await page.getByLabel('عنوان هزینه').fill('ناهار');
  await button(page, 'ویرایش').last().click();
  // The form has to be gone, or Escape would close it instead of the screen beneath.
  await page.getByLabel('عنوان هزینه').waitFor({ state: 'detached' });
  await page.keyboard.press('Escape');
  await row(page, 'ناهار').waitFor();
  await page.keyboard.press('Escape');
  await scrollTo();
  // The friend paid and the person owes all 5,000, which a new title must not change.
  expect(await oldest.innerText()).toContain('۵,۰۰۰');

  // What follows looks at the stored records themselves, so the plain server has to answer.
  await zef.switch({ otherServer: 0 });
  // Skipping eleven of the twelve groups leaves the oldest.
  const { id, members } = (await person.ask<{ groups: SorvanikGroup[] }>(`GET ${groups}s?offset=11&length=1`)).data
    .groups[0]!;
  const { data } = await person.ask<{ expenses: Expense[] }>(`GET ${groups}/${id}/expenses?`);
  // The date is the same moment as the one sent: 20:00 in UTC is 23:30 at an offset of three and a
  // half hours.
  expect(data.expenses).toMatchObject([
    {
      title: 'ناهار',
      category: 'RESTAURANT',
      creditorMemberId: members[1]!.id,
      transactionDate: '2025-03-20T23:30:00+0330',
      totalAmount: 5000,
    },
  ]);
}

test.each([1, 2, 3, 4])('every main screen opens, and a payment has its receipt, with server %i', async (server) => {
  // The run before leaves its own number switched on, while the lists have to be filled through
  // the plain server.
  await zef.switch({ otherServer: 0 });
  // Each run has a person of its own. Server 1 gets 0012347115 and 09127990001.
  const person = await zef.person([3, 10, 11], `00123471${server}5`, `0912799000${server}`);
  await fillLists(person);
  await zef.switch({ otherServer: server });
  const page = await loggedIn(zef, person.nationalId, person.mobile);
  await openServices(page);

  const stands = async (text: string | RegExp) => {
    // Waiting comes first, for a screen that is still empty would pass both checks below.
    await page.getByText(text).filter({ visible: true }).first().waitFor();
    expect(await page.locator('body').innerText()).not.toMatch(/null|undefined|NaN|NEW_ONE/);
    expect(await page.getByRole('alert').allInnerTexts()).toEqual([]);
  };
  // Says whether the home tab was in sight and, if not, presses Escape once. Polled, it closes one
  // layer after another, and the interval of 700 ms leaves each of them time to go before the next
  // press.
  const isHome = async () => {
    const isThere = await page.getByRole('tab', { name: 'خانه' }).isVisible();
    if (!isThere) await page.keyboard.press('Escape');
    return isThere;
  };
  for (const [text, open] of visits) {
    await tab(page, 'خانه');
    await open(page);
    await stands(text);
    await expect.poll(isHome, { interval: 700 }).toBe(true);
  }
  await tab(page, 'خانه');
  await row(page, 'مدیریت مالی').click();
  await page.getByRole('button', { name: /% / }).first().locator('..').click();
  // One of the servers leaves out the movements: then there is no saying that a category has none.
  await page
    .getByText(/^(مبدا:|تلاش مجدد)$/)
    .first()
    .waitFor();
  await expect.poll(isHome, { interval: 700 }).toBe(true);

  await rename(page, person);
  await expect.poll(isHome, { interval: 700 }).toBe(true);
  // `rename` has switched to the plain server, and the payment is meant for the one under test.
  await zef.switch({ otherServer: server });
  await pay(page);
  await stands('پرداخت موفق');
});

test('a server that always has more, but no rows, is asked a few times and then only when the person wants it', async () => {
  const { nationalId, mobile } = await zef.person([3]);
  const page = await loggedIn(zef, nationalId, mobile);
  let asked = 0;
  await page.route('**/transaction/report', async (route) => {
    asked += 1;
    await route.fulfill({ json: { hasMoreItem: true } });
  });
  await tab(page, 'تراکنش‌ها');
  await button(page, 'تلاش مجدد').waitFor();
  // The button to try again appears once the app has given up asking by itself, so the count
  // stands still here.
  const before = asked;
  expect(before).toBeLessThan(10);
  await button(page, 'تلاش مجدد').click();
  // One tap has to bring at least one more request, and after that the app must give up again.
  await expect.poll(() => asked).toBeGreaterThan(before);
  await button(page, 'تلاش مجدد').waitFor();
});

test('an account is opened without a card if the face check brings no address', async () => {
  await zef.film('<h1 style="font-size: 900px">☺</h1>');
  const [nationalId, mobile] = ['0012347001', '09127990011'];
  // With this server the face check brings no address, which is why the deposit is announced
  // without a card.
  await zef.switch({ otherServer: 2 });
  const page = await loggedIn(zef, nationalId, mobile);
  await row(page, 'بدون مراجعه به شعبه').click();
  await showFace(page);
  await enterPerson(page);
  await page.getByText('بدون کارت').waitFor();
  await enterDeposit(page);
  await payByCard(zef, page, { nationalId, mobile, price: '2,270,000 ریال' });
  await page.getByText('پرداخت شما انجام شد').waitFor();
});
