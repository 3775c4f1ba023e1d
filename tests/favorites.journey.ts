import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { atHome, button, comeBack, passcode, total } from './steps';

const zef = bank();
const favorites = '/api/favorite/transaction';

interface Deposit {
  depositNumber: string;
  iban: string;
}
const depositAt = async (person: Phone, bankId: number) =>
  (await person.ask<{ depositDtoList: Deposit[] }>(`GET /api/bank/${bankId}/deposit/all`)).data.depositDtoList[0]!;

let count = 0;
/** Signs in somebody who has saved a transfer to a friend, from each of these banks to the other one. */
async function withFavorites(...saved: { title: string; from: number; to: number; amount: number }[]) {
  count += 1;
  const friend = await zef.person([3, 11, 13], `003999990${count}`, `0916888000${count}`);
  const [nationalId, mobile] = [`003234500${count}`, `0916777000${count}`];
  const person = await zef.person([...new Set(saved.map(({ from }) => from))], nationalId, mobile);
  for (const { title, from, to, amount } of saved) {
    const [source, destination] = [await depositAt(person, from), await depositAt(friend, to)];
    const { iban, depositNumber } = destination;
    const favoriteData = {
      source: { type: 'DEPOSIT', depositNumber: source.depositNumber, bankId: from },
      destination: { bankId: to, ...(from === to ? { type: 'DEPOSIT', depositNumber } : { type: 'IBAN', iban }) },
      amount,
    };
    await person.ask(`POST ${favorites}/transfer`, { body: { title, favoriteData } });
  }
  const page = await atHome(zef, nationalId, mobile);
  await page.getByText('بانک‌های من').waitFor();
  return { page, mobile };
}

const shown = (page: Page, text: string) => page.getByText(text).filter({ visible: true });
const receipt = (page: Page) => shown(page, 'شماره پیگیری').waitFor();
const favoriteSwitch = (page: Page) => page.getByRole('switch', { name: 'افزودن به تراکنش‌های پرتکرار' });
const card = (page: Page, title: string) => page.getByRole('button').filter({ hasText: title, visible: true });
const inSheet = (page: Page, name: string) => page.getByRole('dialog').getByRole('button', { name, exact: true });

async function toTheList(page: Page) {
  await button(page, 'انتقال وجه').click();
  await button(page, 'مشاهده همه').click();
  await button(page, 'تراکنش جدید').waitFor();
}

test('a transfer is saved from its receipt, and then sent again with one press and one prompt', async () => {
  // This bank writes dots into its numbers. Requests arrive without them.
  const { page } = await withFavorites({ title: 'ناهار', from: 13, to: 13, amount: 150_000 });
  await button(page, 'نمایش مبلغ').click();
  const before = await total(page);
  const send = async (title: string) => {
    await button(page, 'انتقال وجه').click();
    await card(page, title).click();
    await button(page, 'تایید و ادامه').dblclick();
    await passcode(page);
    await receipt(page);
  };
  await send('ناهار');
  expect(await favoriteSwitch(page).isChecked()).toBe(true);
  // Deleted and saved anew, with another name.
  await favoriteSwitch(page).click();
  await button(page, 'بله').click();
  await shown(page, 'تراکنش از لیست پرتکرارها حذف شد').waitFor();
  expect(await favoriteSwitch(page).isChecked()).toBe(false);
  await favoriteSwitch(page).click();
  await inSheet(page, 'ذخیره').click();
  await shown(page, 'لطفا عنوان تراکنش را وارد کنید').waitFor();
  await page.getByLabel('عنوان تراکنش').fill('اجاره');
  await inSheet(page, 'ذخیره').dblclick();
  await expect.poll(() => favoriteSwitch(page).isChecked()).toBe(true);
  await button(page, 'بستن').click();

  await expect.poll(() => total(page)).toBe(before - 150_000);
  await send('اجاره');
  await button(page, 'بستن').click();
  await expect.poll(() => total(page)).toBe(before - 300_000);
  await comeBack(page);
  await send('اجاره');
  await button(page, 'بستن').click();
  await toTheList(page);
  expect(await button(page, 'بیشتر').count()).toBe(1);
});
