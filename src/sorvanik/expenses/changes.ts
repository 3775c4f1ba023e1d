import { change } from '@/foundation';
import { reloadShown } from '@/kit/lists/reloadShown';
import { type ExpenseDto, type NewExpense, textOfFailure } from '@/services';
import { groupsData } from '../data';
import type { Group } from '../Group';
import { Sorvanik } from '../Sorvanik';
import { partOf, totalOf } from './shares';

/** All screens draw from the same records, so each change is also made there as soon as it has been saved. */
const idsOf = (group: Group, expense: ExpenseDto) => ({ groupId: group.id, expenseId: expense.id });

/** The list may not be loaded, so the difference counts. */
function changeTotal(group: Group, difference: number) {
  change<Group>(group, { totalAmountOfExpenses: group.totalAmountOfExpenses + difference });
  Sorvanik.getInstance().figuresChanged(group);
}

export async function addExpense(group: Group, expense: NewExpense) {
  await groupsData().addExpense({ groupId: group.id, ...expense });
  changeTotal(group, totalOf(expense.debtors));
  void reloadExpenses(group);
}

/** If this fails, the expenses from before stay, and the person is told. */
export const reloadExpenses = ({ expenses }: Pick<Group, 'expenses'>) => reloadShown(expenses, textOfFailure);

/** Loads all that others may have changed meanwhile: the expenses, the debts, and the group itself with its total. */
export function reloadGroup(group: Group) {
  void Sorvanik.getInstance().list.refresh();
  return Promise.all([
    reloadExpenses(group),
    // An answer that is still on its way may be older than what people want to see now.
    group.balances.state !== 'new' && reloadShown(group.balances, textOfFailure),
  ]);
}

/** Loads what the list lacks: the photo. */
export const loadDetail = async (group: Group, expense: ExpenseDto) =>
  change<ExpenseDto>(expense, await groupsData().expenseDetail(idsOf(group, expense)));

export async function updateExpense(group: Group, expense: ExpenseDto, changes: Partial<NewExpense>) {
  const { title, transactionDate, creditorMemberId, category, debtors, encodedReceiptPhoto } = {
    ...expense,
    ...changes,
  };
  const totalAmount = totalOf(debtors);
  await groupsData().updateExpense({
    ...idsOf(group, expense),
    title,
    transactionDate,
    creditorMemberId,
    category,
    debtors,
    totalAmount,
    encodedReceiptPhoto: encodedReceiptPhoto ?? undefined,
  });
  changeTotal(group, totalAmount - expense.totalAmount);
  change<ExpenseDto>(expense, {
    ...changes,
    totalAmount,
    currentMemberExpenseShareAmount: partOf(debtors, group.findMySelfMember()?.id),
  });
}

/** Null takes the photo away. */
export async function changePhoto(group: Group, expense: ExpenseDto, encodedReceiptPhoto: string | null) {
  await groupsData().editReceiptExpense({ ...idsOf(group, expense), encodedReceiptPhoto });
  change<ExpenseDto>(expense, { encodedReceiptPhoto });
}

export async function deleteExpense(group: Group, expense: ExpenseDto) {
  await groupsData().deleteExpense(idsOf(group, expense));
  changeTotal(group, -expense.totalAmount);
  group.expenses.remove(expense);
}
