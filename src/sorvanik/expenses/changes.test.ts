/*
 * Checks that saved changes to expenses also reach the records in memory, and what remains there
 * when a request fails. The services are replaced by spies, while the group, the form and the list
 * are real. Every test starts from the same group with a total of 10,000 and one saved expense of
 * 3000, so the expected totals follow from these two numbers.
 */
import { autorun } from 'mobx';
import { beforeEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { User } from '@/model/User';
import { destroyStores } from '@/model/stores';
import { Navigation } from '@/native';
import { type ExpenseDto, Services } from '@/services';
import { EXPENSE_CATEGORY } from '../categories';
import { Group } from '../Group';
import { addExpense, changePhoto, reloadGroup, updateExpense } from './changes';
import { ExpenseForm } from './ExpenseForm';
import { dateOf, ExpenseList } from './ExpenseList';

/**
 * The payer, 9, is not among the group's members, which lets a test check that somebody who has
 * left stays the payer. Each call builds a new object, so a test can change its own and compare it
 * with a fresh one.
 */
const expense = (changes: Partial<ExpenseDto> = {}): ExpenseDto => ({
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

let group: Group;
/**
 * The mocked `loadExpenses` reads this at each call, so a test can assign other expenses before it
 * refreshes.
 */
let saved: ExpenseDto[];
beforeEach(() => {
  // Stores are shared between tests unless destroyed, and this must come before the user is set up
  // again.
  destroyStores();
  // The same number as that of member 1, who thereby counts as the person using the app.
  change<User>(User.getInstance(), { mobile: '09120000001' });
  saved = [expense()];
  vi.spyOn(Services.sorvanik, 'loadExpenses').mockImplementation(async () => ({ expenses: saved }));
  group = new Group({
    id: 5,
    title: 'سفر',
    logoCode: 'e95f',
    creatorMemberId: 1,
    balancedDebt: 0,
    totalAmountOfExpenses: 10_000,
    currentMemberTotalExpensesAmount: 0,
    members: [
      {
        id: 1,
        nickname: 'علی',
        mobileNumber: '09120000001',
      },
      {
        id: 2,
        nickname: 'سارا',
        mobileNumber: '09120000002',
      },
    ],
  });
});

test('an edit sends the photo as it was changed last, and none after it was taken away', async () => {
  const update = vi.spyOn(Services.sorvanik, 'updateExpense').mockResolvedValue();
  vi.spyOn(Services.sorvanik, 'editReceiptExpense').mockResolvedValue();
  const own = expense({ encodedReceiptPhoto: 'old' });
  const sent = () => update.mock.lastCall![0].encodedReceiptPhoto;

  // `changePhoto` writes the photo into `own`, and `updateExpense` merges that record with the
  // changes. So the edit sends a photo that its own changes don't mention. After null is stored,
  // `?? undefined` leaves the field out.
  await changePhoto(group, own, 'new');
  await updateExpense(group, own, { title: 'ناهار' });
  expect(sent()).toBe('new');
  await changePhoto(group, own, null);
  await updateExpense(group, own, { title: 'صبحانه' });
  expect(sent()).toBeUndefined();
});

test('the total of a group grows by what is new, even if its expenses cannot be loaded', async () => {
  vi.spyOn(Services.sorvanik, 'addExpense').mockResolvedValue();
  vi.spyOn(Services.sorvanik, 'loadExpenses').mockRejectedValue({ errorCode: 'ERR_NETWORK' });
  // The total grows by the sum of the debtors' parts, 5000, and not by the 3000 that `expense()`
  // gives as `totalAmount`.
  const debtors = [{ debtorMemberId: 1, amount: 5000 }];
  await addExpense(group, { ...expense(), debtors, encodedReceiptPhoto: undefined });
  expect(group.totalAmountOfExpenses).toBe(15_000);
});

test('debts that cannot be loaded again stay, and the person is told', async () => {
  const show = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('');
  vi.spyOn(Services.sorvanik, 'groupList').mockResolvedValue({ groups: [], hasMoreItem: false });
  vi.spyOn(Services.sorvanik, 'balanceTransactions')
    .mockResolvedValueOnce({
      userBalancedTransactions: [{ debtorMemberId: 1, creditorMemberId: 2, amount: 500 }],
      othersBalancedTransactions: [],
    })
    .mockRejectedValue({ errorCode: 'TimeOut' });
  // The first refresh uses up the one good answer. It is also needed because `reloadGroup` skips
  // balances whose state is still `new`.
  await group.balances.refresh();
  await reloadGroup(group);
  // Once only, since the expenses load well and just the balances fail.
  expect(show).toHaveBeenCalledOnce();
  expect(group.balances.value?.own).toHaveLength(1);
});

test("a new split changes the group's total and the person's part, and a refused one changes nothing", async () => {
  const own = expense();
  const debtors = [{ debtorMemberId: 1, amount: 4500 }];
  // The first call is refused and the later ones succeed, so the same edit is tried twice.
  vi.spyOn(Services.sorvanik, 'updateExpense').mockRejectedValueOnce({}).mockResolvedValue();
  await expect(updateExpense(group, own, { debtors })).rejects.toBeDefined();
  expect([own, group.totalAmountOfExpenses]).toEqual([expense(), 10_000]);
  await updateExpense(group, own, { debtors });
  expect(own).toMatchObject({ debtors, totalAmount: 4500, currentMemberExpenseShareAmount: 4500 });
  // The expense grows from 3000 to 4500, so the group's total rises by 1500.
  expect(group.totalAmountOfExpenses).toBe(11_500);
});

test('a category names an expense that has no name of its own, and who has left stays the payer', () => {
  const [restaurant, daily] = EXPENSE_CATEGORY;
  const form = new ExpenseForm(group);
  form.setCategory(restaurant!);
  expect(form.title).toBe(restaurant!.persianName);
  form.setCategory(daily!);
  expect(form.title).toBe(daily!.persianName);

  // This expense has a title of its own, so choosing a category must not replace it.
  const edit = new ExpenseForm(group, expense());
  edit.setCategory(daily!);
  expect(edit.details).toMatchObject({ title: 'شام', category: daily!.name, creditorMemberId: 9 });

  // The server has put a blank in place of the half-space.
  const named = new ExpenseForm(group, { ...expense(), title: 'هزینه های روزمره' });
  named.setCategory(restaurant!);
  expect(named.title).toBe(restaurant!.persianName);
});

test('the newest expense stands first, on the day that it had there, and a choice ends only when something changes', async () => {
  // The third has another offset. The dates expected below keep the day and time as written,
  // without converting them.
  saved = [
    expense({ id: 1, transactionDate: '2025-03-20T23:50:00+0330' }),
    expense({ id: 2, transactionDate: '2025-03-21T00:10:00+0330', category: 'BILL' }),
    expense({ id: 3, transactionDate: '2025-03-21T23:00:00-0500' }),
  ];
  await group.expenses.refresh();
  const list = new ExpenseList(group);
  let shown: ExpenseDto[] = [];
  // Keeps observing the list, so `shown` is replaced whenever the list changes, until `leave` is
  // called.
  const leave = autorun(() => (shown = list.shown));
  expect(shown.map(dateOf)).toEqual(['2025-03-21T23:00:00', '2025-03-21T00:10:00', '2025-03-20T23:50:00']);
  list.choose(EXPENSE_CATEGORY.find(({ name }) => name === 'BILL'));
  await group.expenses.refresh();
  expect(shown.map(({ id }) => id)).toEqual([2]);
  // Now no expense is a `BILL` any more. The choice ends, and all three are shown instead of an
  // empty list.
  change<ExpenseDto>(shown[0]!, { category: 'OTHER' });
  expect(shown).toHaveLength(3);
  list.choose(EXPENSE_CATEGORY.find(({ name }) => name === 'OTHER'));
  expect(shown).toHaveLength(1);
  await group.expenses.refresh();
  expect(shown).toHaveLength(3);
  leave();
});
