/*
 * Holds the steps for opening an account that several journeys can share: the face, the person's
 * details, the deposit and the payment by card. They act on the page in that order, each expecting
 * the screen that the step before has led to. The payment also reads the card from the sandbox and
 * the one-time PIN from `zef`, since the app itself shows neither.
 */
import type { Page } from 'playwright-core';
import { Phone } from '../sandbox/testing/Phone';
import type { bank } from './phone';
import { button } from './steps';

type Zef = ReturnType<typeof bank>;

interface Person {
  nationalId: string;
  deposits: { cards: { pan: string; cvv2: string; expires: string }[] }[];
}

export const next = (page: Page) => button(page, 'ادامه').filter({ visible: true }).click();

/** Starts with the face, which `zef.film` holds before the camera. */
export async function showFace(page: Page) {
  await button(page, 'شروع افتتاح حساب').click();
  await button(page, 'عکس بگیر').click();
}

/**
 * Means the fields that open a list, not those to type in. Hidden ones with the same name are
 * passed over.
 */
export const field = (page: Page, name: string) =>
  page.locator('[aria-haspopup=dialog]').filter({ hasText: name }).filter({ visible: true });

/** Chooses from a list of the bank by a part of the name. */
export async function choose(page: Page, name: string, item: string) {
  await field(page, name).click();
  const sheet = page.getByRole('dialog', { name });
  const rows = sheet.getByRole('button').filter({ hasText: /\S/ });
  // The list has to be there before it is narrowed. While it is still empty, the wait for other
  // rows to vanish would be over at once.
  await rows.first().waitFor();
  await sheet.getByRole('textbox').fill(item);
  // As long as a row without the searched text remains, the list is still the old one, and its
  // first row could be the wrong choice.
  await rows.filter({ hasNotText: item }).first().waitFor({ state: 'detached' });
  await rows.first().click();
  await sheet.waitFor({ state: 'detached' });
}

export async function enterPerson(page: Page) {
  await page.getByText('اطلاعات شخصی').waitFor();
  await choose(page, 'محل تولد', 'شیراز');
  await choose(page, 'محل صدور شناسنامه', 'اصفهان');
  await choose(page, 'دین', 'زرتشتی');
  await choose(page, 'شغل', 'نانوا');
  await next(page);
}

/** Without messages, which are offered as chosen. */
export async function enterDeposit(page: Page) {
  await page.getByText('اطلاعات سپرده').waitFor();
  await choose(page, 'نوع سپرده', 'جاری');
  await choose(page, 'شعبه', 'شیراز، سعدی');
  await page.getByRole('switch', { name: 'فعال‌سازی پیامک حساب', checked: true }).click();
  await next(page);
}

/** The person's card, as the sandbox's page shows it. */
async function cardOf(zef: Zef, nationalId: string) {
  const { data } = await new Phone(zef.address).ask<Person[]>('GET /sandbox/people');
  // Takes the first card of the first deposit, so the person must have been created with a bank.
  return data.find((person) => person.nationalId === nationalId)!.deposits[0]!.cards[0]!;
}

/** Opens the payment, fills in everything and pays. Returns the PIN, which is good until it has been used. */
export async function payByCard(
  zef: Zef,
  page: Page,
  { nationalId, mobile, price, known }: { nationalId: string; mobile: string; price: string; known?: string },
) {
  const { pan, cvv2, expires } = await cardOf(zef, nationalId);
  await button(page, `پرداخت و افتتاح حساب ${price}`).click();
  const sheet = page.getByRole('dialog', { name: 'پرداخت با کارت' });
  await sheet.getByRole('textbox', { name: 'شماره کارت' }).fill(pan);
  // A PIN that is already known is typed again, and no new one is asked for.
  if (!known) await button(page, 'دریافت رمز پویا').click();
  const pin = known ?? (await zef.code(mobile));
  await sheet.getByRole('textbox', { name: 'رمز پویا' }).fill(pin);
  await sheet.getByRole('textbox', { name: 'CVV2' }).fill(cvv2);
  // The expiry has the year in front: 0712 would give month 12 and year 07.
  await sheet.getByRole('textbox', { name: 'ماه' }).fill(expires.slice(2));
  await sheet.getByRole('textbox', { name: 'سال' }).fill(expires.slice(0, 2));
  await button(page, `پرداخت با کارت ${price}`).dblclick();
  return pin;
}
