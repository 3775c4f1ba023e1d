import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import type { DepositAnswer } from '@/services';
import { bank } from './phone';
import { atHome, button, comeBack, openBills, passcode } from './steps';
import { type Road, Walker } from './walker';

// Random presses on the ways to all payments, while answers are late, lost or doubled and logins expire. SEED and WALKS
// choose others than the usual ones: a failure names its seed, and `SEED=7 WALKS=1` repeats it.
const firstSeed = Number(process.env.SEED ?? 1);
const zef = bank();
const nationalId = '0012345675';

let page: Page;
let friendsCard = '';
let bills = 0;

const source = (name: string) => page.getByRole('button').filter({ hasText: name }).first();

const roads: Record<string, Road> = {
  transfer: {
    onward: [/^تایید و ادامه$/, /^انتقال [\d۰-۹]/],
    async open(page, random) {
      await button(page, 'انتقال وجه').click();
      await button(page, 'انتخاب مقصد').click();
      await button(page, 'مقصد جدید').click();
      await page.getByLabel('شماره کارت').fill(friendsCard);
      await page
        .getByRole('dialog')
        .getByRole('status')
        .getByText(/[آ-ی]+ [آ-ی]+/)
        .waitFor();
      await button(page, 'تایید').click();
      await page.getByLabel('مبلغ را وارد کنید').fill(String(random.whole(50, 900) * 1000));
      await button(page, 'ادامه').click();
      await page.getByRole('tab', { name: 'سامان' }).click();
      await source('سپرده کوتاه مدت').click();
      await button(page, 'تایید و ادامه').waitFor();
    },
  },
  bill: {
    onward: [/^انتخاب مبدا پرداخت$/, /سپرده کوتاه مدت/, /^تایید و پرداخت$/],
    async open(page) {
      await openBills(page);
      await button(page, 'آب').click();
      // Its last digits are those of a water bill that is owed.
      await page
        .getByRole('dialog')
        .getByRole('textbox')
        .fill(`${1_000_000_000 + ++bills}012`);
      await button(page, 'استعلام قبض').click();
      await button(page, 'انتخاب مبدا پرداخت').click();
      await source('سپرده کوتاه مدت').click();
      await button(page, 'تایید و پرداخت').waitFor();
    },
  },
  'top-up': {
    onward: [/^پرداخت [\d۰-۹]/],
    async open(page, random) {
      await page.getByRole('tab', { name: 'خدمات' }).click();
      await button(page, 'خرید شارژ').click();
      await button(page, 'تایید').click();
      await button(page, 'تایید و انتخاب مبدا').click();
      await source(random.pick(['سپرده کوتاه مدت', 'کیف پول', 'اعتبار'])).click();
      await page.getByRole('button', { name: /^پرداخت/ }).waitFor();
    },
  },
};
const names = Object.keys(roads);
const payments = Object.fromEntries(names.map((name) => [name, 0]));

beforeAll(async () => {
  const friend = await zef.person([3], '0019999901', '09128880001');
  const { data } = await friend.ask<{ depositDtoList: DepositAnswer[] }>('GET /api/bank/3/deposit/all');
  friendsCard = data.depositDtoList[0]!.cards![0]!.pan!;

  const person = await zef.person([3, 11], nationalId);
  // The wallet is opened when it is first asked for, and its money must not come in between.
  await person.ask('POST /api/wallet/balance-calculation', { body: { walletType: 'CASH' } });
  page = await zef.phone();
  const hint = page.getByText('برای جابه‌جایی، آیکون‌ها را بکشید');
  await page.addLocatorHandler(hint, () => hint.click());
  const expired = page.getByRole('heading', { name: 'برای ادامه مجددا وارد شوید' });
  await page.addLocatorHandler(expired, () => passcode(page));
  await atHome(zef, nationalId, person.mobile, page);
});

const walks = Array.from({ length: Number(process.env.WALKS ?? names.length) }, (_, walk) => firstSeed + walk);

test.each(walks.map((seed) => [seed, names[seed % names.length]!] as const))('seed %i: %s', async (seed, name) => {
  const walker = new Walker(zef, page, nationalId, seed);
  let paid = 0;
  try {
    for (let tries = 0; tries < 6 && !paid; tries++) paid = await walker.walk(roads[name]!);
    expect(paid).toBeGreaterThan(0);
  } catch (cause) {
    await comeBack(page);
    throw new Error(walker.story.join('\n'), { cause });
  }
  payments[name]! += paid;
  if (process.env.SEED) console.log(walker.story.join('\n'));
});

afterAll(() => {
  if (process.env.SEED) console.log('Payments:', payments);
});
