import { beforeEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { getCurrentUser, login } from '@/model/appDatabase/users';
import { User } from '@/model/User';
import type { ExpenseDebtor, NewExpense } from '@/services';
import { onThisPhone as store } from '.';
import { getSpecificGroupById } from './groups';

// Vitest moves this call above the imports, so the database modules already get the mock when they
// load.
vi.mock('@/native/sqlite/openSqlite');

const person = (nickname: string, mobileNumber: string) => ({ nickname, mobileNumber });
const groupsNow = async () => (await store.groupList({ offset: 0, length: 10 })).groups;
const expensesNow = async () => (await store.loadExpenses({ groupId, offset: 0, length: 1000 })).expenses;
/**
 * `beforeEach` adds a group without clearing earlier ones, so the tests look at the last in the
 * list.
 */
const newest = async () => (await groupsNow()).at(-1)!;
const membersNow = async () => (await newest()).members!;
/**
 * `claim` is what the person paid minus their own part: positive if others owe them, negative if
 * they owe.
 */
const figures = async () => {
  const { balancedDebt, currentMemberTotalExpensesAmount, totalAmountOfExpenses } = await newest();
  return { claim: balancedDebt, ownPart: currentMemberTotalExpensesAmount, total: totalAmountOfExpenses };
};

/** An expense that one member paid, and the parts of the others by their ids. */
const expense = (creditorMemberId: string, parts: Record<string, number>): NewExpense => ({
  title: 'Dinner',
  category: 'RESTAURANT',
  transactionDate: '2026-12-23T20:00:00+0100',
  creditorMemberId,
  encodedReceiptPhoto: undefined,
  debtors: Object.entries(parts).map(([debtorMemberId, amount]) => ({
    debtorMemberId,
    amount,
  })),
});

let groupId: string;
beforeEach(async () => {
  await login(' Ali@X.com ');
  // The store takes the address for the figures from this object, while the owner of a new group
  // comes from the database. Both have to name the same person.
  change<User>(User.getInstance(), { email: 'ali@x.com' });
  await store.createGroup({
    title: ' Trip ',
    logoCode: 'e95f',
    members: [person('ali@x.com', 'ali@x.com'), person('Sara', 'sara'), person('Reza', '')],
  });
  // Expenses refer to the group by this id, so it is read back after the group has been made.
  groupId = (await newest()).id as string;
});

test('a new group belongs to who is signed in, and members without a contact get an id', async () => {
  const group = await newest();
  expect(group).toMatchObject({ title: 'Trip', creatorMemberId: 'ali@x.com' });
  const ids = group.members!.map(({ id }) => id);
  // The first two contacts serve as ids. Reza has none, so he gets a generated one, and the order
  // of the members stays.
  expect(ids).toEqual(['ali@x.com', 'sara', expect.stringMatching(/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/)]);
});

test.each([{ amounts: 'numbers' }, { amounts: 'texts' }])('the figures follow the expenses: $amounts', async (row) => {
  const add = (added: NewExpense) => {
    // The cast gets a text past the type, as happens when an amount arrives the way it was typed.
    const asTyped = (debtor: ExpenseDebtor) => ({ ...debtor, amount: String(debtor.amount) as unknown as number });
    const debtors = row.amounts === 'texts' ? added.debtors.map(asTyped) : added.debtors;
    return store.addExpense({ groupId, ...added, debtors });
  };
  await add(expense('ali@x.com', { 'ali@x.com': 300, sara: 300, reza: 300 }));
  // Ali paid 900 and his own part is 300, so 600 is owed to him. `reza` is no member's id here,
  // but the part still counts in the total.
  expect(await figures()).toEqual({ claim: 600, ownPart: 300, total: 900 });
  await add(expense('sara', { 'ali@x.com': 200, sara: 400 }));
  // Sara paid 600, of which 200 is Ali's part: his claim falls from 600 to 400, his own part grows
  // from 300 to 500, and the total from 900 to 1500.
  expect(await figures()).toEqual({ claim: 400, ownPart: 500, total: 1500 });

  // Expenses come newest first. Inside this test the name hides the helper `newest`, but `figures`
  // still calls the helper.
  const [newest, first] = await expensesNow();
  const remove = () => store.deleteExpense({ groupId, expenseId: newest!.id });
  // Both removals succeed, but the figures may go back only once: the later one has to find the
  // expense gone and change nothing.
  await Promise.all([remove(), remove()]);
  expect(await figures()).toEqual({ claim: 600, ownPart: 300, total: 900 });
  expect(await expensesNow()).toEqual([first]);
});

test('people, their groups and the expenses of those lead to each other', async () => {
  await store.addExpense({ groupId, ...expense('sara', { 'ali@x.com': 100, sara: 200 }) });
  const user = (await getCurrentUser())!;
  expect(user.asJson).toEqual({ email: 'ali@x.com', isLoggedIn: true, createdAt: expect.any(Date) });
  const group = (await user.groups).at(-1)!;
  const [dinner] = await group.expense;
  expect(dinner!.asJson).toMatchObject({ groupId, creditorMemberId: 'sara', totalAmount: 300 });
  expect((await dinner!.sorvanik)!.asJson).toEqual(await getSpecificGroupById(groupId));
  // The results follow the order of the members. Reza has no part in the dinner, so his amount is
  // 0.
  expect(await store.memberShare({ groupId })).toMatchObject({
    totalExpensesOfGroup: 300,
    memberTotalExpenses: [100, 200, 0].map((totalAmountOfExpenses) => ({ totalAmountOfExpenses })),
  });
});

test('expenses that are added at once all count', async () => {
  const add = () => store.addExpense({ groupId, ...expense('sara', { 'ali@x.com': 100 }) });
  await Promise.all([add(), add()]);
  // Each expense lowers the claim by 100, from 0 to -200. The update adds to the stored figure in
  // SQL, so neither expense overwrites the other.
  expect(await figures()).toEqual({ claim: -200, ownPart: 200, total: 200 });
});

test('an expense changes with its photo, and the figures with it', async () => {
  await store.addExpense({ groupId, ...expense('ali@x.com', { sara: 500 }), encodedReceiptPhoto: 'photo' });
  const ids = { groupId, expenseId: (await expensesNow())[0]!.id };
  expect(await store.expenseDetail(ids)).toMatchObject({ totalAmount: 500, encodedReceiptPhoto: 'photo' });

  await store.editReceiptExpense({ ...ids, encodedReceiptPhoto: null });
  // The old expense is taken out first, which brings the claim from 500 back to 0; the new one
  // then makes it -200. The stored total is the sum of the parts, 200 + 100.
  await store.updateExpense({ ...ids, ...expense('sara', { 'ali@x.com': 200, sara: 100 }), totalAmount: 300 });
  expect(await store.expenseDetail(ids)).toMatchObject({ creditorMemberId: 'sara', encodedReceiptPhoto: null });
  expect(await figures()).toEqual({ claim: -200, ownPart: 200, total: 300 });
});

test('members keep their ids, and who stands in an expense stays', async () => {
  const { sorvanikMembers } = await store.addMembers({
    groupId,
    members: [person('Nika', 'nika'), person('Omid', '')],
  });
  const [nika, omid] = sorvanikMembers.map(({ id }) => id as string) as [string, string];
  // Only the contact changes. The id has to stay `nika`, since expenses refer to the member by it.
  await store.updateMember(person('Nika', 'nika@x.com'), { groupId, memberId: nika });
  // The old contact is free, but still Nika's id.
  await store.addMembers({ groupId, members: [person('Other', 'nika')] });
  const members = await membersNow();
  expect(members.find(({ id }) => id === 'nika')).toMatchObject(person('Nika', 'nika@x.com'));
  // Three members from the start, two added and one more make 6, and no two may share an id.
  expect(new Set(members.map(({ id }) => id)).size).toBe(6);

  // Covers three cases: Sara paid, Omid owes 50, and Nika is listed with 0. The first two can't be
  // removed, but Nika can, because a part of 0 isn't a debt.
  await store.addExpense({ groupId, ...expense('sara', { [omid]: 50, nika: 0 }) });
  for (const memberId of ['sara', omid]) {
    await expect(store.deleteMember({ groupId, memberId })).rejects.toMatchObject({
      errorCode: 'SorvanikMemberHasUnPaidDebtException',
    });
  }
  await store.deleteMember({ groupId, memberId: 'nika' });
  expect((await membersNow()).map(({ nickname }) => nickname)).toEqual(['ali@x.com', 'Sara', 'Reza', 'Omid', 'Other']);
});

test('a deleted group is gone, and takes no more expenses', async () => {
  // The group of this test is the last one, so these are the groups that must remain untouched.
  const others = (await groupsNow()).slice(0, -1);
  await store.deleteGroup({ groupId });
  expect(await groupsNow()).toEqual(others);
  const refusal = { errorCode: 'SorvanikGroupNotFoundException' };
  await expect(getSpecificGroupById(groupId)).rejects.toMatchObject(refusal);
  await expect(store.addExpense({ groupId, ...expense('sara', { sara: 1 }) })).rejects.toMatchObject({
    ...refusal,
    message: `Sorvanik with sorvanik_id=${groupId} not found`,
  });
  // The refusal comes before anything is written, so no expense is left behind for the deleted
  // group.
  expect(await expensesNow()).toEqual([]);
});
