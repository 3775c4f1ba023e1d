/*
 * Runs the functions that change expenses against a pretended server and checks three places at
 * once: what was sent, the opened expense and the group's total. The array `saved` is the server's
 * side; the spies read and write it, and a test replaces it to play a friend who was quicker.
 * Loading the groups fails throughout, so a total moves by the difference that each change adds on
 * this side. The last two tests turn to the form and the expense list, which build on the same
 * records.
 */
import { autorun } from 'mobx';
import { beforeEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { User } from '@/model/User';
import { destroyStores } from '@/model/stores';
import { type Expense, Services } from '@/services';
import { EXPENSE_CATEGORY } from './categories';
import { addExpense, changePhoto, editExpense, removeExpense } from './changes';
import { ExpenseForm } from './expenses/ExpenseForm';
import { dateOf, ExpenseList } from './expenses/ExpenseList';
import { Group } from './Group';
import { groupRecord, membersNamed } from './testing/records';

/**
 * The parts, 1000 and 2000, add up to `totalAmount`, which an edit with new parts checks. The
 * payer 9 is none of the debtors and plays somebody who has left the group. An override replaces
 * whole fields, so one that changes `debtors` usually needs a matching `totalAmount`.
 */
const expense = (changes: Partial<Expense> = {}): Expense => ({
  id: 1,
  title: 'شام',
  category: 'RESTAURANT',
  creditorMemberId: 9,
  totalAmount: 3000,
  transactionDate: '2025-03-21T20:00:00+0330',
  currentMemberExpenseShareAmount: 1000,
  debtors: [
    {
      debtorMemberId: 1,
      amount: 1000,
    },
    {
      debtorMemberId: 2,
      amount: 2000,
    },
  ],
  ...changes,
});

const members = membersNamed('علی', 'سارا');

let group: Group;
let saved: Expense[];
beforeEach(() => {
  vi.restoreAllMocks();
  destroyStores();
  change<User>(User.getInstance(), { mobile: '09120000001' });
  saved = [expense()];
  const server = Services.sorvanik;
  vi.spyOn(server, 'groupList').mockRejectedValue({ errorCode: 'ERR_NETWORK' });
  const noDebts = { userBalancedTransactions: [], othersBalancedTransactions: [] };
  vi.spyOn(server, 'balanceTransactions').mockResolvedValue(noDebts);
  // Each answer holds copies. Without them a change to the group's own expense would alter `saved`
  // too, and a test could not tell whether anything had been sent.
  vi.spyOn(server, 'loadExpenses').mockImplementation(async () => ({ expenses: saved.map((each) => ({ ...each })) }));
  vi.spyOn(server, 'expenseDetail').mockImplementation(async () => ({ ...saved[0]! }));
  // The amount may arrive as a text, so '3000' becomes 3000 again before it is stored. The `&&
  // undefined` leaves the answer empty, as `answerOf` would hand on whatever came back.
  vi.spyOn(server, 'updateExpense').mockImplementation(
    async ({ totalAmount, ...changes }) =>
      change<Expense>(saved[0]!, { ...changes, totalAmount: Number(totalAmount) }) && undefined,
  );
  // The total starts at 10,000 though the one saved expense is 3000, so a total summed up from the
  // expenses would be noticed.
  group = new Group(groupRecord({ members, totalAmountOfExpenses: 10_000 }));
});

/** The expense as the person has opened it. */
async function opened() {
  // The tests keep the object that is returned here and expect later edits to show in it, so they
  // also check that it is changed in place.
  await group.expenses.refresh();
  return group.foundExpense(1)!;
}

// The form changes nothing but the title, so `sendEdit` takes payer, parts and amount from the
// newest state that it asks for. The photo is put in the group's turn first and takes 20 ms; the
// edit behind it then reads 'new' and sends that along with the whole expense.
test('an edit keeps what a friend has changed meanwhile, and the photo that is still on its way', async () => {
  const own = await opened();
  const form = new ExpenseForm(group, own);
  form.setTitle('ناهار');
  const corrected = [{ debtorMemberId: 2, amount: 70_000 }];
  saved = [expense({ creditorMemberId: 2, debtors: corrected, totalAmount: 70_000, encodedReceiptPhoto: 'old' })];
  vi.spyOn(Services.sorvanik, 'editReceiptExpense').mockImplementation(async ({ encodedReceiptPhoto }) => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    saved[0]!.encodedReceiptPhoto = encodedReceiptPhoto;
  });
  await Promise.all([changePhoto(group, own, 'new'), editExpense(group, own, form.changes)]);
  const now = {
    title: 'ناهار',
    creditorMemberId: 2,
    debtors: corrected,
    totalAmount: 70_000,
    encodedReceiptPhoto: 'new',
  };
  expect(saved[0]).toMatchObject(now);
  expect(own).toMatchObject(now);
});

test('an edit sends the whole expense, also if the server tells only what the list lacks', async () => {
  // This is the same moment as 20:00 at +0330, but in a form that `dateToSend` does not pass
  // through, so the request below has it rewritten.
  saved = [expense({ transactionDate: '2025-03-21T16:30:00.000Z' })];
  const own = await opened();
  const { debtors } = own;
  // The answer has no title, category, payer or date; those come from the opened expense. The
  // amount is the sum of the parts, 1000 + 2000, and goes out as the text '3000' because the edit
  // brings no new parts.
  vi.spyOn(Services.sorvanik, 'expenseDetail').mockResolvedValue({ debtors, encodedReceiptPhoto: 'photo' });
  await editExpense(group, own, { title: 'ناهار' });
  expect(vi.mocked(Services.sorvanik.updateExpense).mock.lastCall![0]).toEqual({
    groupId: group.id,
    expenseId: 1,
    title: 'ناهار',
    category: 'RESTAURANT',
    creditorMemberId: 9,
    transactionDate: '2025-03-21T20:00:00+0330',
    totalAmount: '3000',
    debtors,
    encodedReceiptPhoto: 'photo',
  });
  // One part of 3000 matches the unchanged amount, so the edit is accepted. The difference is 3000
  // - 3000 = 0, which leaves the group's total at 10,000.
  const parts = [{ debtorMemberId: 1, amount: 3000 }];
  await editExpense(group, own, { debtors: parts });
  expect(own).toMatchObject({ title: 'ناهار', debtors: parts, totalAmount: 3000 });
  expect(group.totalAmountOfExpenses).toBe(10_000);
});

test('the parts of an expense stay when its group is loaded again by a list that lacks them', async () => {
  const own = await opened();
  const { debtors } = own;
  saved = [expense({ debtors: [], currentMemberExpenseShareAmount: undefined })];
  await group.expenses.refresh();
  expect(own).toMatchObject({ debtors });
});

test('parts that a friend has made wrong are refused, and have to be given anew', async () => {
  const own = await opened();
  // The friend's amount of 70,000 wins over the 3000 that was opened, so new parts adding up to
  // 3000 no longer fit. The refusal still copies the newest state into `own`, which lets the
  // person see what has to be divided.
  saved = [expense({ debtors: [{ debtorMemberId: 2, amount: 70_000 }], totalAmount: 70_000 })];
  const debtors = [{ debtorMemberId: 1, amount: 3000 }];
  await expect(editExpense(group, own, { debtors })).rejects.toMatchObject({ errorCode: 'expenseHasOtherAmount' });
  expect(own.totalAmount).toBe(70_000);
  // An amount that was typed as well is meant.
  await editExpense(group, own, { debtors, totalAmount: 3000 });
  expect(own).toMatchObject({ debtors, totalAmount: 3000, currentMemberExpenseShareAmount: 3000 });
});

test("the group's total follows each change, even if it cannot be loaded, and stays after a refusal", async () => {
  const own = await opened();
  const { sorvanik } = Services;
  vi.spyOn(sorvanik, 'addExpense').mockResolvedValue();
  const { title, category, creditorMemberId, transactionDate } = own;
  const debtors = [{ debtorMemberId: 1, amount: 5000 }];
  const encodedReceiptPhoto = undefined;
  // The new parts add up to 5000, so the total goes from 10,000 to 15,000. The spy stores nothing
  // in `saved`, which is why the list still has one expense below.
  await addExpense(group, { title, category, creditorMemberId, transactionDate, debtors, encodedReceiptPhoto });
  expect(group.totalAmountOfExpenses).toBe(15_000);

  const refusal = { errorCode: 'SorvanikGroupNotFoundException' };
  // Just the code for a missing expense counts as done. Any other refusal is thrown before the
  // total and the list are touched.
  const remove = vi.spyOn(sorvanik, 'deleteExpense').mockRejectedValueOnce(refusal);
  await expect(removeExpense(group, own)).rejects.toBe(refusal);
  expect([group.totalAmountOfExpenses, group.getExpenses().length]).toEqual([15_000, 1]);
  // A friend was quicker.
  remove.mockRejectedValueOnce({ errorCode: 'SorvanikGroupExpenseNotFoundException' });
  // The list is loaded again after the removal, so the server's side has to be empty as well, or
  // the expense could come back. The total falls by its 3000, from 15,000 to 12,000.
  saved = [];
  await removeExpense(group, own);
  expect([group.totalAmountOfExpenses, group.getExpenses().length]).toEqual([12_000, 0]);
});

test('a category names an expense until the person has typed a name, and who has left stays the payer', () => {
  const [restaurant, daily] = EXPENSE_CATEGORY;
  const form = new ExpenseForm(group);
  for (const category of [restaurant!, daily!]) {
    form.setCategory(category);
    expect(form.title).toBe(category.persianName);
  }
  form.setTitle('شام');
  form.setCategory(restaurant!);
  expect(form.details).toMatchObject({ title: 'شام', category: restaurant!.name, creditorMemberId: 1 });

  // A title that came with the expense doesn't count as typed, so the new category replaces it.
  // The payer 9 stays in the form and is left out of `changes`, because nobody has touched it.
  // Emptying the title later gives 'سایר', not the name of the chosen category.
  const edit = new ExpenseForm(group, expense());
  edit.setCategory(daily!);
  expect(edit.changes).toEqual({ title: daily!.persianName, category: daily!.name });
  expect(edit.payerId).toBe(9);
  edit.setTitle('');
  edit.setAmount(5000);
  expect(edit.changes).toEqual({ title: 'سایر', category: daily!.name, totalAmount: 5000 });
});

test('the newest expense stands first, on the day that it had there, and a choice ends only when something changes', async () => {
  // The third expense would fall on 22 March at +0330, yet it keeps the 21st, the day at its own
  // offset. `dateOf` gives the local time without the offset.
  saved = [
    expense({ id: 1, transactionDate: '2025-03-20T23:50:00+0330' }),
    expense({ id: 2, transactionDate: '2025-03-21T00:10:00+0330', category: 'BILL' }),
    expense({ id: 3, transactionDate: '2025-03-21T23:00:00-0500' }),
  ];
  await group.expenses.refresh();
  const list = new ExpenseList(group);
  let shown: Expense[] = [];
  // `autorun` reads the list again whenever something it used changes, so `shown` follows without
  // being asked. It runs until `leave` is called.
  const leave = autorun(() => (shown = list.shown));
  expect(shown.map(dateOf)).toEqual(['2025-03-21T23:00:00', '2025-03-21T00:10:00', '2025-03-20T23:50:00']);
  // Loading the same records again changes nothing, so the choice holds. Giving the expense
  // another category ends it and all three come back.
  list.choose({ key: 'BILL' });
  await group.expenses.refresh();
  expect(shown.map(({ id }) => id)).toEqual([2]);
  change<Expense>(shown[0]!, { category: 'OTHER' });
  expect(shown).toHaveLength(3);
  list.choose({ key: 'OTHER' });
  expect(shown).toHaveLength(1);
  // `saved` still says BILL for the second expense, while the group's copy was set to OTHER above.
  // Loading therefore changes the category back, and that ends the choice.
  await group.expenses.refresh();
  expect(shown).toHaveLength(3);
  leave();
});
