/*
 * Walks a freshly seeded account through the expense groups, the wallet and the internet packages
 * of an app served in development mode, and passes if each screen comes to show loaded data.
 * traveller() first creates a person, a group and one expense through the API, because the screens
 * need something to draw. The test then logs in as that person and moves through the screens in a
 * fixed order, so each step counts on the screen that the one before has left open.
 */
import type { Page } from 'playwright-core';
import { test } from 'vitest';
import type { SorvanikGroup } from '@/services/operations/sorvanik';
import { bank } from './phone';
import { button, loggedIn, openServices } from './steps';

const zef = bank({ isDevelopment: true });

/** Somebody who has paid for an expense of a group. */
async function traveller() {
  const person = await zef.person([3], '0012380001', '09128000001');
  const groups = '/api/sorvanik/group';
  const members = [{ nickname: 'علی', mobileNumber: person.mobile }];
  await person.ask(`POST ${groups}`, { body: { title: 'سفر شمال', logoCode: 'e953', members } });
  const answer = await person.ask<{ groups: SorvanikGroup[] }>(`GET ${groups}s?offset=0&length=10&`);
  const { id, members: [own] = [] } = answer.data.groups[0]!;
  const expense = {
    title: 'هتل',
    category: 'ACCOMMODATION',
    transactionDate: '2025-03-20T20:00:00+0330',
    creditorMemberId: own!.id,
    debtors: [{ debtorMemberId: own!.id, amount: 5000 }],
  };
  await person.ask(`POST ${groups}/${id}/expense`, { body: expense });
  return person;
}

const shown = (page: Page, text: string) => page.getByText(text).filter({ visible: true }).last();

test('while the app is developed, its screens draw what they have loaded, as in the built app', async () => {
  const { nationalId, mobile } = await traveller();
  const page = await loggedIn(zef, nationalId, mobile);
  /** Goes back, and waits until this button can be pressed. */
  const backTo = async (name: string) => {
    await page.keyboard.press('Escape');
    await button(page, name).first().click({ trial: true });
  };
  await openServices(page);

  await button(page, 'Sorvanik').filter({ visible: true }).click();
  await button(page, 'بیشتر سفر شمال').click();
  await page.getByText('دنگ افراد').click();
  await shown(page, 'اینجا دنگ افراد گروه').waitFor();
  await backTo('گروه جدید');
  await shown(page, 'سفر شمال').click();
  await shown(page, 'هتل').click();
  await shown(page, 'دنگ اعضا').waitFor();
  // Each Escape leaves one screen, and each name is a button of the screen below it. The texts
  // therefore have to stay in the order in which the screens were opened, last one first.
  for (const text of ['نمای کلی', 'گروه جدید', 'کیف پول']) await backTo(text);

  await button(page, 'کیف پول').filter({ visible: true }).click();
  await button(page, 'مشاهده همه').click();
  // This button belongs to the wallet that is being left. Until it is hidden, the currency
  // searched for next could be found on the old screen instead of the list.
  await button(page, 'واریز').waitFor({ state: 'hidden' });
  await shown(page, 'ریال').waitFor();
  for (const text of ['واریز', 'بسته اینترنت']) await backTo(text);

  await button(page, 'بسته اینترنت').click();
  await page.getByRole('radio', { name: 'دیتا' }).click({ trial: true });
  await button(page, 'تایید').click();
  await page.getByText('اعتباری').click();
  await shown(page, 'گیگابایت').waitFor();
});
