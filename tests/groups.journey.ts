/*
 * Goes through the shared groups of the Sorvanik screen: creating them from contacts and typed
 * members, renaming, deleting, leaving and paging. `atGroups` signs somebody in and stops at the
 * list of groups. Several people meet in one sandbox, so what one does on a page or through the
 * API has to appear for the other. The last test prepares its groups through the API, works on
 * them on the page and finally compares the whole list on the server.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import type { SorvanikGroup } from '@/services';
import type { Phone } from '../sandbox/testing/Phone';
import { bank } from './phone';
import { button, loggedIn, openServices, swipe, loseAnswer } from './steps';

const zef = bank();

async function atGroups(nationalId: string, mobile: string) {
  const page = await loggedIn(zef, nationalId, mobile);
  await openServices(page);
  await button(page, 'Sorvanik').filter({ visible: true }).click();
  await button(page, 'گروه جدید').waitFor();
  return page;
}

const confirm = (page: Page) => button(page, 'تایید').click();
/**
 * The button's name contains the title, so the same name also tells whether a group or member is
 * listed at all.
 */
const openMenu = (page: Page, title: string) => button(page, `بیشتر ${title}`).click();

test('a group of contacts and a typed member, who finds it on another phone', async () => {
  const page = await atGroups('0012370001', '09127000001');
  await page.getByText('گروه فعالی ندارید').waitFor();
  await button(page, 'گروه جدید').click();
  await button(page, 'عضو جدید').first().click();
  const contacts = page.getByRole('dialog', { name: 'مخاطبین' });
  for (const contact of [1, 3]) await contacts.getByRole('checkbox').nth(contact).check();
  await button(page, 'انتخاب').click();
  // They are chosen here too.
  const listed = page.getByRole('checkbox');
  await expect.poll(() => page.getByRole('checkbox', { checked: true }).count()).toBe(2);
  // A search must not hide who is typed in.
  await button(page, 'جستجوی نام یا شماره').click();
  await page.getByRole('textbox', { name: 'جستجوی نام یا شماره' }).fill('هیچ‌کس');
  // Nobody matches the search, so the list must be empty before the new member is typed in.
  await expect.poll(() => listed.count()).toBe(0);
  await button(page, 'عضو جدید').last().click();
  await page.getByLabel('نام', { exact: true }).fill('سارا');
  // Typed with the country code, while its owner signs in below with a leading zero. Both forms
  // have to lead to the same person.
  await page.getByLabel('شماره موبایل').fill('+989127000002');
  await button(page, 'افزودن').click();
  await expect.poll(() => page.getByRole('checkbox', { checked: true }).count()).toBe(3);
  await confirm(page);
  await button(page, 'بیشتر سارا').waitFor();

  // The confirmation before closed the choice of members. This one submits the form, which still
  // lacks a title.
  await confirm(page);
  await page.getByText('لطفا عنوان گروه را وارد کنید').waitFor();
  await page.getByLabel('عنوان گروه').fill('سفر شمال');
  // Two presses must create one group, which the count below checks.
  await button(page, 'تایید').dblclick();
  await page.getByText('هزینه‌ای ثبت نشده است').waitFor();
  await page.keyboard.press('Escape');
  // The way back leads past the form.
  await button(page, 'گروه جدید').waitFor();
  expect(await button(page, 'بیشتر سفر شمال').count()).toBe(1);

  const other = await atGroups('0012370002', '09127000002');
  await other.getByText('سفر شمال').click();
  await other.getByText('هزینه‌ای ثبت نشده است').waitFor();
});

test('friends with several numbers are named until one is chosen, and are left out only on purpose', async () => {
  const page = await atGroups('0012370011', '09127000011');
  // The names come from the sandbox and not from this code. The test needs two contacts with more
  // than one number each.
  const people: { name: string; mobiles: string[] }[] = await (await page.request.get('/sandbox/people')).json();
  const [first, second] = people.filter(({ mobiles }) => mobiles.length > 1).map(({ name }) => name) as [
    string,
    string,
  ];
  await button(page, 'گروه جدید').click();
  await button(page, 'عضو جدید').first().click();
  const contacts = page.getByRole('dialog', { name: 'مخاطبین' });
  for (const name of [first, second]) await contacts.getByRole('checkbox', { name }).check();
  await button(page, 'انتخاب').click();
  // Both presses together may only bring up the warning. The second one must not be taken as
  // consent to leave the two friends out.
  await button(page, 'تایید').dblclick();
  const warning = page.getByRole('alert');
  await warning.filter({ hasText: first }).filter({ hasText: second }).waitFor();
  // There is a checkbox for each number of this friend. Choosing one settles the matter, and the
  // warning then names only the other.
  await page.getByRole('checkbox', { name: first }).first().click();
  await warning.filter({ hasNotText: first }).filter({ hasText: second }).waitFor();
  // Confirming with the warning in sight goes on without the undecided friend.
  await confirm(page);
  await button(page, `بیشتر ${first}`).waitFor();
  expect(await button(page, `بیشتر ${second}`).count()).toBe(0);
});

/**
 * One request for up to 99 groups, enough for the 25 created below, so no paging is needed here.
 */
const groupsOf = async (phone: Phone) =>
  (await phone.ask<{ groups: SorvanikGroup[] }>('GET /api/sorvanik/groups?offset=0&length=99&')).data.groups;

test('many groups are paged, renamed, deleted and left, but not with a debt', async () => {
  const [own, friend] = [
    await zef.person([], '0012370003', '09127000003'),
    await zef.person([], '0012370004', '09127000004'),
  ];
  const members = [own, friend].map(({ mobile }, index) => ({ nickname: `عضو ${index}`, mobileNumber: mobile }));
  const create = (phone: Phone, title: string) =>
    phone.ask('POST /api/sorvanik/group', { body: { title, logoCode: 'e95f', members } });
  // Created one after another, because the newest comes first in the list and the last check
  // relies on that order.
  for (let index = 1; index <= 23; index++) await create(own, `گروه ${index}`);
  await create(friend, 'بدهکار');
  await create(friend, 'مهمان');
  const indebted = (await groupsOf(own)).find(({ title }) => title === 'بدهکار')!;
  const [creditor, debtor] = indebted.members!.map(({ id }) => id);
  // The open expense is what sets this group apart from 'مهمان': the first can't be left, the
  // second can.
  await friend.ask(`POST /api/sorvanik/group/${indebted.id}/expense`, {
    body: {
      title: 'شام',
      category: 'RESTAURANT',
      creditorMemberId: creditor,
      transactionDate: '2025-03-20T20:00:00+0330',
      debtors: [
        {
          debtorMemberId: debtor,
          amount: 5000,
        },
      ],
    },
  });

  const page = await atGroups(own.nationalId, own.mobile);
  const question = page.getByRole('dialog');
  const leave = async (title: string) => {
    await openMenu(page, title);
    await question.getByText('ترک گروه').click();
    await button(page, 'ترک گروه').click();
  };
  const gone = (title: string) => expect.poll(() => button(page, `بیشتر ${title}`).count()).toBe(0);
  await leave('بدهکار');
  await page.getByText('ترک گروه به دلیل بدهی').waitFor();
  await leave('مهمان');
  await gone('مهمان');

  await openMenu(page, 'گروه 22');
  await page.getByText('حذف گروه').click();
  await button(page, 'حذف').click();
  await gone('گروه 22');

  await openMenu(page, 'گروه 23');
  await button(page, 'ویرایش').click();
  await page.getByLabel('عنوان گروه').fill('خانه ما');
  await confirm(page);
  await button(page, 'بیشتر خانه ما').waitFor();

  // The answer is lost, but the group exists.
  const created = /sorvanik\/group$/;
  await page.route(created, loseAnswer);
  await button(page, 'گروه جدید').click();
  await page.getByLabel('عنوان گروه').fill('باغ');
  await confirm(page);
  await page.getByText('پیش از تلاش دوباره، فهرست گروه‌ها را ببینید').waitFor();
  await button(page, 'متوجه شدم').click();
  // The list must show the group although its answer never came, so nobody needs to create it a
  // second time.
  await button(page, 'بیشتر باغ').waitFor();

  const last = button(page, 'بیشتر گروه 1');
  // Every try swipes once and then counts, which loads further pages until the oldest group
  // appears. That takes longer than a usual wait.
  await expect
    .poll(
      async () => {
        await swipe(page, 650, 150);
        return last.count();
      },
      { timeout: 20_000 },
    )
    .toBe(1);
  // Newest first: the renamed group 23 keeps its place, 22 is deleted, 'مهمان' is left, and 21
  // down to 1 follow.
  expect((await groupsOf(own)).map(({ title }) => title)).toEqual([
    'باغ',
    'بدهکار',
    'خانه ما',
    ...Array.from({ length: 21 }, (_, index) => `گروه ${21 - index}`),
  ]);
});
