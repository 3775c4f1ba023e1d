import type { Locator, Page } from 'playwright-core';
import { expect } from 'vitest';
import type { SorvanikGroup, SorvanikPaymentDto } from '@/services';
import type { Phone } from '../sandbox/testing/Phone';
import { button, openBills, takeDestination } from './steps';
import type { Road, Walker } from './walker';

export const savedTransfer = 'اجاره';

const source = (page: Page, name: string | RegExp) => page.getByRole('button').filter({ hasText: name }).first();
const inSheet = (page: Page) => page.getByRole('dialog').getByRole('textbox');
const thousands = ({ random }: Walker) => String(random.whole(50, 900) * 1000);

/** From the home tab to the sheet in which a transfer is confirmed. */
async function fillTransfer(
  walker: Walker,
  number: (page: Page) => Promise<void>,
  bank: string,
  from: string | RegExp,
) {
  const { page } = walker;
  await button(page, 'انتقال وجه').click();
  await button(page, 'انتخاب مقصد').click();
  await button(page, 'مقصد جدید').click();
  await number(page);
  await takeDestination(page);
  await page.getByLabel('مبلغ را وارد کنید').fill(thousands(walker));
  await button(page, 'ادامه').click();
  await page.getByRole('tab', { name: bank }).click();
  await source(page, from).click();
  await button(page, 'تایید و ادامه').click();
}

/** The last code of each person. Until it has run out, no other one can be asked for. */
const codes = new Map<string, string>();

async function fillCode({ page, zef, person: { mobile } }: Walker, field: Locator) {
  const ask = button(page, 'دریافت رمز پویا');
  const isOffered = await ask.waitFor({ timeout: 5000 }).then(
    () => true,
    () => false,
  );
  if (isOffered) {
    await ask.click();
    codes.set(mobile, await zef.code(mobile));
  }
  await field.fill(codes.get(mobile) ?? '');
}

const next = (page: Page) => button(page, 'ادامه').filter({ visible: true }).click();

/** Chooses the first row of each of these lists. */
async function chooseFrom(page: Page, ...lists: string[]) {
  for (const name of lists) {
    await page.locator('[aria-haspopup=dialog]').filter({ hasText: name, visible: true }).click();
    const sheet = page.getByRole('dialog', { name });
    await sheet.getByRole('button').filter({ hasText: /\S/ }).first().click();
    await sheet.waitFor({ state: 'detached' });
  }
}

async function chooseReason(page: Page) {
  await button(page, 'بابت').click();
  await page.getByRole('dialog', { name: 'بابت' }).getByRole('button').first().click();
}

async function openTopUps(page: Page) {
  await page.getByRole('tab', { name: 'خدمات' }).click();
  await button(page, 'خرید شارژ').click();
}

async function choosePayer({ page, random }: Walker) {
  await source(page, random.pick(['سپرده کوتاه مدت', 'کیف پول', 'اعتبار'])).click();
  await page.getByRole('button', { name: /^پرداخت/ }).waitFor();
}

const groups = '/api/sorvanik/group';

/** The newest group that a friend has with the person. */
async function groupWith({ person }: Walker, friend: Phone) {
  const { data } = await friend.ask<{ groups: SorvanikGroup[] }>(`GET ${groups}s?offset=0&length=20&`);
  return data.groups.find(({ members }) => members!.some(({ mobileNumber }) => mobileNumber === person.mobile))!;
}

/** A friend pays something for the person, in a new group. */
async function oweInGroup(walker: Walker, friend: Phone) {
  const members = [
    { nickname: 'دوست', mobileNumber: friend.mobile },
    { nickname: 'من', mobileNumber: walker.person.mobile },
  ];
  await friend.ask(`POST ${groups}`, { body: { title: 'سفر', logoCode: 'e953', members } });
  const { id, members: joined } = await groupWith(walker, friend);
  const [creditorMemberId, debtorMemberId] = joined!.map((member) => member.id);
  await friend.ask(`POST ${groups}/${id}/expense`, {
    body: {
      ...{ title: 'شام', category: 'RESTAURANT', creditorMemberId },
      transactionDate: '2025-03-20T20:00:00+0330',
      debtors: [{ debtorMemberId, amount: walker.random.whole(50, 900) * 1000 }],
    },
  });
}

/** A payment counts once in the group, or the person has been told that it may not count. */
async function checkGroup(walker: Walker, friend: Phone, paid: number[]) {
  const { id } = await groupWith(walker, friend);
  const { data } = await friend.ask<{ payments: SorvanikPaymentDto[] }>(`GET ${groups}/${id}/payments`);
  const counted = data.payments.map(({ amount }) => amount);
  const story = walker.story.slice(walker.story.lastIndexOf('a debt in a group'));
  const isTold = story.some((line) => /در گروه ثبت نشد|پیش از ثبت دوباره|told: unknown|reload/.test(line));
  if (isTold) expect(counted.length).toBeLessThanOrEqual(paid.length);
  else expect(counted).toEqual(paid.toReversed());
}

const transfer = [/^تایید و ادامه$/, /^انتقال [\d۰-۹]/];

/** The ways to all kinds of payments. Transfers go to this card or IBAN. */
export const roadsTo = (friend: { card: string; iban: string; phone: Phone }): Record<string, Road> => {
  const toCard = (page: Page) => page.getByLabel('شماره کارت').fill(friend.card);
  return {
    'a transfer': {
      onward: transfer,
      open: (walker) => fillTransfer(walker, toCard, 'سامان', 'سپرده کوتاه مدت'),
    },
    'a transfer with a code': {
      onward: transfer,
      hasNoPrompt: true,
      async open(walker) {
        const { page } = walker;
        const toIban = async () => {
          await page.getByRole('dialog').getByRole('tab', { name: 'شِبا' }).click();
          await page.getByLabel('شِبا').fill(friend.iban.slice(2));
        };
        await fillTransfer(walker, toIban, 'ملی', 'سپرده');
        await fillCode(walker, page.getByLabel('رمز پویا', { exact: true }));
        await chooseReason(page);
      },
    },
    'a transfer from a card': {
      onward: transfer,
      hasNoPrompt: true,
      async open(walker) {
        const { page } = walker;
        await fillTransfer(walker, toCard, 'سامان', /[*]{4}/);
        await fillCode(walker, page.getByLabel('رمز پویا', { exact: true }));
        await page.getByLabel('CVV2').fill('012');
      },
    },
    'a saved transfer': {
      onward: [new RegExp(`^${savedTransfer}`), /^تایید و ادامه$/],
      async open({ page }) {
        await button(page, 'انتقال وجه').click();
        await source(page, savedTransfer).click();
        await button(page, 'تایید و ادامه').waitFor();
      },
    },
    'a bill': {
      onward: [/^انتخاب مبدا پرداخت$/, /سپرده کوتاه مدت/, /^تایید و پرداخت$/],
      async open({ page, random }) {
        await openBills(page);
        await button(page, 'قبض جدید').click();
        await button(page, 'آب').click();
        // Its last digits are those of a water bill that is owed.
        await inSheet(page).fill(`1${random.digits(9)}012`);
        await button(page, 'استعلام قبض').click();
        await button(page, 'انتخاب مبدا پرداخت').click();
        await source(page, 'سپرده کوتاه مدت').click();
        await button(page, 'تایید و پرداخت').waitFor();
      },
    },
    'bills together': {
      onward: [/^پرداخت [\d۰-۹]/, /سپرده کوتاه مدت/, /^تایید و پرداخت$/],
      most: 3,
      async open({ page, zef }) {
        await zef.newMonth();
        await openBills(page);
        await page.getByText('استعلام همه').click();
        await page.getByRole('button', { name: /^پرداخت [\d۰-۹].* ریال$/ }).click();
        await source(page, 'سپرده کوتاه مدت').click();
        await button(page, 'تایید و پرداخت').waitFor();
      },
    },
    'a top-up': {
      onward: [/^پرداخت [\d۰-۹]/],
      async open(walker) {
        const { page } = walker;
        await openTopUps(page);
        await button(page, 'تایید').click();
        await button(page, 'تایید و انتخاب مبدا').click();
        await choosePayer(walker);
      },
    },
    'an internet package': {
      onward: [/گیگابایت/, /^پرداخت [\d۰-۹]/],
      async open(walker) {
        const { page } = walker;
        await openTopUps(page);
        await page.getByRole('tab', { name: 'بسته اینترنت' }).click();
        // Only this page has this operator.
        await page.getByRole('radio', { name: 'دیتا', exact: true }).waitFor();
        await page.getByRole('textbox', { name: 'شماره موبایل را وارد کنید' }).fill('09211234567');
        await button(page, 'تایید').click();
        await source(page, 'گیگابایت').click();
        await choosePayer(walker);
      },
    },
    'a repeated transfer': {
      onward: [/^تکرار تراکنش$/, ...transfer],
      async open({ page }) {
        await page.getByRole('tab', { name: 'تراکنش‌ها' }).click();
        await button(page, 'نوع تراکنش').click();
        await page.getByRole('dialog').getByRole('button', { name: 'آنی (پل)', exact: true }).click();
        await button(page, 'حذف آنی (پل)').waitFor();
        await source(page, 'ریال').click();
        await button(page, 'تکرار تراکنش').click();
        await button(page, 'تایید و ادامه').click();
        await chooseReason(page);
      },
    },
    'a debt in a group': {
      onward: [/شما.*دوست/, /^پرداخت$/, ...transfer],
      check: (walker, paid) => checkGroup(walker, friend.phone, paid),
      async open(walker) {
        const { page } = walker;
        await oweInGroup(walker, friend.phone);
        await page.getByRole('tab', { name: 'خدمات' }).click();
        await button(page, 'Sorvanik').filter({ visible: true }).click();
        await source(page, 'سفر').click();
        await page.getByRole('tab', { name: 'حساب‌کتاب' }).click();
        await source(page, /شما.*دوست/).click();
        await page.getByRole('dialog').getByRole('button', { name: 'پرداخت', exact: true }).click();
        await page.getByText('حساب مقصد پرداخت:').waitFor();
        // Whom the money goes to is found out first.
        await page.getByText('دوست', { exact: true }).nth(1).waitFor();
      },
    },
    'cash from a credit line': {
      onward: [/^برداشت [1-9]/],
      hasNoPrompt: true,
      async open(walker) {
        const { page, random } = walker;
        await page.getByTestId('android:id/creditBtnId').filter({ hasText: 'اعتبار' }).click();
        await button(page, 'برداشت نقدی').click();
        await inSheet(page).fill(String(random.whole(1000, 2000) * 1000));
        await page.getByRole('button', { name: /^برداشت .* ریال$/ }).click();
        await page.getByText('تایید برداشت').waitFor();
      },
    },
    'money into the wallet': {
      onward: [/^واریز [\d۰-۹]/],
      async open(walker) {
        const { page } = walker;
        await button(page, 'کیف پول').click();
        await button(page, 'واریز').click();
        await inSheet(page).fill(thousands(walker));
        await button(page, 'ادامه').click();
        await source(page, 'سپرده کوتاه مدت').click();
        await page.getByRole('button', { name: /^واریز .* ریال$/ }).waitFor();
      },
    },
    'money into the wallet at a gateway': {
      onward: [/^واریز [\d۰-۹]/],
      async open(walker) {
        const { page } = walker;
        await button(page, 'کیف پول').click();
        await button(page, 'واریز').click();
        await inSheet(page).fill(thousands(walker));
        await button(page, 'ادامه').click();
        await source(page, 'درگاه پرداخت').click();
        await page.getByRole('button', { name: /^واریز .* ریال$/ }).waitFor();
      },
    },
    'money out of the wallet': {
      onward: [/^برداشت [\d۰-۹]/],
      hasNoPrompt: true,
      async open(walker) {
        const { page } = walker;
        await button(page, 'کیف پول').click();
        await button(page, 'برداشت').click();
        await inSheet(page).fill(thousands(walker));
        await button(page, 'ادامه').click();
        await page.getByText(/^IR/).first().click();
        await page.getByRole('button', { name: /^برداشت .* ریال$/ }).waitFor();
      },
    },
    'an order of several people': {
      onward: [/^اجرا$/],
      isOnce: true,
      hasNoPrompt: true,
      async open({ page }) {
        await button(page, 'پیام‌ها').click();
        await button(page, 'مشاهده همه ملت').click();
        await source(page, 'پیش‌پرداخت قرارداد').click();
        await button(page, 'اجرا').waitFor();
      },
    },
    'opening an account': {
      onward: [/^پرداخت و افتتاح حساب/, /^پرداخت [\d۰-۹]/],
      isOnce: true,
      hasNoPrompt: true,
      async open(walker) {
        const { page, person } = walker;
        await source(page, /بدون مراجعه به شعبه|هویت شما تایید شد/).click();
        await page.getByRole('button', { name: /^(شروع )?افتتاح حساب$/ }).click();
        const picture = button(page, 'عکس بگیر');
        const form = page.getByText('اطلاعات شخصی');
        await picture.or(form).first().waitFor();
        if (await picture.isVisible()) await picture.click();
        await form.waitFor();
        await chooseFrom(page, 'محل تولد', 'محل صدور شناسنامه', 'دین', 'شغل');
        await next(page);
        await page.getByText('اطلاعات سپرده').waitFor();
        await chooseFrom(page, 'نوع سپرده', 'شعبه');
        await next(page);
        await page.getByRole('button', { name: /^پرداخت و افتتاح حساب .* ریال$/ }).click();
        const field = (name: string) => page.getByRole('dialog').getByRole('textbox', { name });
        await field('شماره کارت').fill(person.card.pan);
        await fillCode(walker, field('رمز پویا'));
        await field('CVV2').fill(person.card.cvv2);
        await field('ماه').fill(person.card.expires.slice(2));
        await field('سال').fill(person.card.expires.slice(0, 2));
      },
    },
  };
};
