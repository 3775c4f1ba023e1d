import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { SorvanikGroup } from '@/services';
import type { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { atHome, button, openServices, passcode } from './steps';

const zef = bank();
const shots = process.env.SHOTS;
let shot = 0;
const look = async (page: Page, name: string) => {
  if (!shots) return;
  await page.waitForTimeout(900);
  await page.screenshot({ path: `${shots}/${String(++shot).padStart(2, '0')}-${name}.png` });
};

interface Deposit {
  id: number;
  depositNumber: string;
  balances: { withdrawalBalance: number };
}
const depositOf = async (person: Phone) => {
  const [part] = await person.parts<{ bankDeposits: { addedDepositDtoList: Deposit[] } }>('POST /api/deposit/added', {
    body: { bankIds: [3] },
  });
  return part!.bankDeposits.addedDepositDtoList[0]!;
};
const balanceOf = async (person: Phone) => (await depositOf(person)).balances.withdrawalBalance;

const sorvanik = '/api/sorvanik/group';

let count = 0;
/** Ali has paid for Sara and Reza. All three have a deposit, to which they want to be paid. */
async function friends(parts: { sara: number; reza: number }) {
  count += 1;
  const [ali, sara, reza] = await Promise.all(
    [1, 2, 3].map((each) => zef.person([3], `00355${each}500${count}`, `0917${each}11000${count}`)),
  );
  for (const person of [ali!, sara!, reza!]) {
    const { id: depositId } = await depositOf(person);
    await person.ask('PATCH /api/deposit/update-default-deposit', { body: { depositId } });
  }
  const members = [
    { nickname: 'علی', mobileNumber: ali!.mobile },
    { nickname: 'سارا', mobileNumber: sara!.mobile },
    { nickname: 'رضا', mobileNumber: reza!.mobile },
  ];
  await ali!.ask(`POST ${sorvanik}`, { body: { title: 'سفر شمال', logoCode: 'e953', members } });
  const { groups } = (await ali!.ask<{ groups: SorvanikGroup[] }>(`GET ${sorvanik}s?offset=0&length=10&`)).data;
  const [group] = groups;
  const [aliId, saraId, rezaId] = group!.members!.map(({ id }) => id);
  await ali!.ask(`POST ${sorvanik}/${group!.id}/expense`, {
    body: {
      ...{ title: 'شام', category: 'RESTAURANT', creditorMemberId: aliId },
      transactionDate: '2025-03-20T20:00:00+0330',
      debtors: [
        { debtorMemberId: saraId, amount: parts.sara },
        { debtorMemberId: rezaId, amount: parts.reza },
      ],
    },
  });
  return { ali: ali!, sara: sara!, reza: reza! };
}

async function openBalances(person: Phone, phone?: Page) {
  const page = await atHome(zef, person.nationalId, person.mobile, phone);
  await openServices(page);
  await button(page, 'Sorvanik').filter({ visible: true }).click();
  await page.getByText('سفر شمال').filter({ visible: true }).click();
  await page.getByRole('tab', { name: 'حساب‌کتاب' }).click();
  return page;
}

/** The row of a debt or a payment. */
const row = (page: Page, text: string) => page.getByRole('button').filter({ hasText: text, visible: true });

test('a debt is paid in part by a transfer', async () => {
  const { ali, sara } = await friends({ sara: 50_000, reza: 30_000 });
  const before = await balanceOf(ali);
  const page = await openBalances(sara);
  await row(page, '۵۰,۰۰۰').waitFor();
  await look(page, 'balances');
  await row(page, '۵۰,۰۰۰').click();
  await look(page, 'menu');
  await page.getByRole('dialog').getByRole('button', { name: 'پرداخت', exact: true }).click();
  await page.getByText('حساب مقصد پرداخت:').waitFor();
  await look(page, 'payment');
  await button(page, 'پرداخت').last().click();
  await button(page, 'تایید و ادامه').waitFor();
  await look(page, 'preview');
  await button(page, 'ویرایش مبلغ').click();
  await page.getByRole('dialog').getByRole('textbox').fill('20000');
  await page.getByRole('dialog').getByRole('button', { name: 'ویرایش' }).click();
  await button(page, 'تایید و ادامه').click();
  await page.getByRole('button', { name: /^انتقال [\d۰-۹]/ }).dblclick();
  await passcode(page);
  await page.getByText('شماره پیگیری').filter({ visible: true }).waitFor();
  expect(await balanceOf(ali)).toBe(before + 20_000);
  await button(page, 'بستن').click();
  await row(page, '۳۰,۰۰۰').first().waitFor();
  await look(page, 'after');
});
