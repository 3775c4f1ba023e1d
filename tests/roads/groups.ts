/*
 * Makes, changes and deletes groups and expenses in the app, and asks the server as the friend
 * what has come of it. Each road has an `open` that stops before the last button, and a `sends`
 * whose `count` tells how often the change has taken effect and whose `words` tell what the app
 * may say. The friend is needed on both sides: as a member of the group, and as a second pair of
 * eyes that doesn't depend on the person's page.
 */
import type { Page } from 'playwright-core';
import type { Expense, SorvanikGroup } from '@/services';
import type { Phone } from '../../sandbox/testing/Phone';
import { button } from '../steps';
import type { Road, Walker } from '../walker';
import { groupWith, oweInGroup } from './debts';
import { source } from './fields';

const groups = '/api/sorvanik/group';
/**
 * All groups made by `fillGroup` have this one title, so they are counted and not looked up by
 * name.
 */
const title = 'باغ';

/** What the app says of something that it has sent, but that is no payment. */
const words = (success: RegExp) => ({
  paid: success,
  'not paid': /در اجرای درخواست شما خطایی رخ داده است/,
  unknown: /پاسخی نرسید/,
});

async function openGroups(page: Page) {
  await page.getByRole('tab', { name: 'خدمات' }).click();
  await button(page, 'Sorvanik').filter({ visible: true }).click();
  await button(page, 'گروه جدید').waitFor();
}

/** Opens a new group, in which a friend has paid for a dinner. */
async function openGroup(walker: Walker, friend: Phone) {
  // The group is made through the friend's requests before the page goes to the groups, so the
  // list is opened when it already exists. Its random title picks it out among older ones.
  const group = await oweInGroup(walker, friend);
  await openGroups(walker.page);
  await source(walker.page, group).click();
  await source(walker.page, 'شام').waitFor();
}

async function openDinner(walker: Walker, friend: Phone) {
  await openGroup(walker, friend);
  await source(walker.page, 'شام').click();
  await button(walker.page, 'ویرایش هزینه').waitFor();
}

/** Fills in a group with a friend, who can see then whether it exists. */
async function fillGroup({ page }: Walker, friend: Phone) {
  await openGroups(page);
  await button(page, 'گروه جدید').click();
  await button(page, 'عضو جدید').first().click();
  await button(page, 'بستن').click(); // the phone's own contacts
  await button(page, 'عضو جدید').last().click();
  await page.getByLabel('نام', { exact: true }).fill('دوست');
  await page.getByLabel('شماره موبایل').fill(friend.mobile);
  await button(page, 'افزودن').click();
  // The friend has to be ticked before the choice is confirmed, or the group could be left without
  // them.
  await page.getByRole('checkbox', { checked: true }).waitFor();
  await button(page, 'تایید').click();
  await button(page, 'بیشتر دوست').waitFor();
  await page.getByLabel('عنوان گروه').fill(title);
}

/** Groups and their expenses, made, changed and deleted. */
export const groupsWith = (friend: Phone): Record<string, Road> => {
  // The friend may share groups of the same title with several walkers, so those without this
  // person's number are left out. Only the first 99 groups are asked for; beyond that the count
  // would be too low.
  const countGroups = async ({ person }: Walker) => {
    const { data } = await friend.ask<{ groups: SorvanikGroup[] }>(`GET ${groups}s?offset=0&length=99&`);
    const isOurs = ({ members }: SorvanikGroup) => members!.some(({ mobileNumber }) => mobileNumber === person.mobile);
    return data.groups.filter((group) => group.title === title && isOurs(group)).length;
  };
  // Looks only into the newest group shared with the person, which is the one that `openGroup` has
  // just made. A group made in between would turn the count to the wrong place.
  const countExpenses = async (walker: Walker, name: string) => {
    const { id } = await groupWith(walker, friend);
    const { data } = await friend.ask<{ expenses: Expense[] }>(`GET ${groups}/${id}/expenses?`);
    return data.expenses.filter((expense) => expense.title === name).length;
  };
  /** A walk that goes on may have changed the new title again. */
  const dinnersGone = async (walker: Walker) => 1 - (await countExpenses(walker, 'شام'));
  /** How many somebody had before they deleted one. Several people walk at the same time. */
  const groupsBefore = new WeakMap<Walker, number>();
  return {
    'a new expense': {
      onward: [/^تایید$/],
      hasNoPrompt: true,
      sends: { count: (walker) => countExpenses(walker, 'میوه'), words: words(/هزینه با موفقیت ثبت شد|میوه/) },
      // The new group has only the dinner in it, so the count of this title goes from 0 to 1 when
      // the expense is saved.
      async open(walker) {
        const { page } = walker;
        await openGroup(walker, friend);
        await button(page, 'هزینه جدید').click();
        await page.getByLabel('عنوان هزینه').fill('میوه');
        await page.getByLabel(/^مبلغ/).last().fill('30000');
        await button(page, 'ادامه').click();
        await page.getByRole('checkbox', { name: 'مساوی برای همه' }).click();
      },
    },
    'a changed expense': {
      onward: [/^ویرایش$/],
      hasNoPrompt: true,
      sends: { count: dinnersGone, words: words(/میوه/) },
      // The change is seen by the old title going away: 1 - 1 = 0 before it, and 1 - 0 = 1 after
      // it.
      async open(walker) {
        const { page } = walker;
        await openDinner(walker, friend);
        await button(page, 'ویرایش هزینه').click();
        await page.getByLabel('عنوان هزینه').fill('میوه');
      },
    },
    'a deleted expense': {
      onward: [/^تایید$/],
      hasNoPrompt: true,
      sends: { count: dinnersGone, words: words(/هزینه‌ای ثبت نشده است/) },
      // The road stops at the question whether to delete, so the dinner is still there and the
      // count is 0.
      async open(walker) {
        const { page } = walker;
        await openDinner(walker, friend);
        await button(page, 'حذف هزینه').click();
        await page.getByText('از حذف هزینه ثبت شده اطمینان دارید؟').waitFor();
      },
    },
    'a new group': {
      onward: [/^تایید$/],
      hasNoPrompt: true,
      sends: { count: countGroups, words: words(/ایجاد گروه با موفقیت انجام شد/) },
      open: (walker) => fillGroup(walker, friend),
    },
    'a deleted group': {
      onward: [/^حذف$/],
      hasNoPrompt: true,
      sends: {
        // With three groups before and two now, 3 - 2 = 1 has been deleted. Before `open` has
        // stored a number, 0 stands in for it and the result can't be above zero.
        count: async (walker) => (groupsBefore.get(walker) ?? 0) - (await countGroups(walker)),
        words: words(/حذف گروه با موفقیت انجام شد/),
      },
      async open(walker) {
        const { page } = walker;
        await fillGroup(walker, friend);
        await button(page, 'تایید').click();
        // A group without expenses is on the page only once it has been made. Counting earlier
        // could miss it.
        await page.getByText('هزینه‌ای ثبت نشده است').waitFor();
        // Has to be stored after the new group exists and before it is deleted, since `count`
        // subtracts from it.
        groupsBefore.set(walker, await countGroups(walker));
        await page.keyboard.press('Escape');
        // Older groups of this person can have the same title. It doesn't matter which one goes,
        // as only their number is compared.
        await button(page, `بیشتر ${title}`).first().click();
        await page.getByText('حذف گروه').click();
        await page.getByText('از حذف گروه اطمینان دارید؟').waitFor();
        // While the message about the new group stands there, the next one isn't shown. No person is as quick as this.
        await page.getByText('ایجاد گروه با موفقیت انجام شد').waitFor({ state: 'detached' });
      },
    },
  };
};
