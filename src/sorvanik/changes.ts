import { change, parseDate, requestDate } from '@/foundation';
import {
  type ApiException,
  ExceptionKeys,
  type Expense,
  type NewExpense,
  inQueueCallServices,
  unsent,
} from '@/services';
import { answerOf, deleteExpense, getExpenseDetail, groupsData, isFailure, isOnThisPhone, updateExpense } from './data';
import { partOf, totalOf } from './expenses/shares';
import type { Group } from './Group';
import { Sorvanik } from './Sorvanik';

/** Loads all that others may have changed meanwhile: the group itself with its total, the debts, and then the expenses. */
export const reloadGroup = ({ expenses, balances }: Group) =>
  Promise.all([
    Sorvanik.getInstance().list.refresh(),
    inQueueCallServices([() => !isOnThisPhone() && balances.refresh(), expenses.refresh]),
  ]);

/**
 * Sends what changes the expenses or payments of a group. All figures are then loaded anew, also after a failure: without
 * an answer it may have been done all the same.
 */
export async function changeFigures(group: Group, send: () => Promise<unknown>) {
  const request = send();
  group.writing = Promise.allSettled([group.writing, request]);
  // Somebody could pay an old debt again, so it is no longer shown. The new ones are asked for after the change.
  if (!isOnThisPhone()) void group.balances.start();
  try {
    await request;
  } finally {
    void Sorvanik.getInstance().list.refresh();
    void group.expenses.refresh();
  }
}

/** Until the new total comes, the difference counts. */
const addToTotal = (group: Group, difference: number) =>
  change<Group>(group, { totalAmountOfExpenses: group.totalAmountOfExpenses + difference });

export const addExpense = (group: Group, expense: NewExpense) =>
  changeFigures(group, async () => {
    await groupsData().addExpense({ groupId: group.id, ...expense });
    addToTotal(group, totalOf(expense.debtors));
  });

/**
 * Changes what is given, and nothing else: friends may have changed other things meanwhile. The server takes whole
 * expenses only, so it is asked for the newest state first.
 */
export const editExpense = (group: Group, expense: Expense, changes: Partial<NewExpense & { totalAmount: number }>) =>
  group.inTurn(() => changeFigures(group, () => sendEdit(group, expense, changes)));

async function sendEdit(group: Group, expense: Expense, changes: Parameters<typeof editExpense>[2]) {
  const newest = await getExpenseDetail(group.id, expense.id);
  if (isFailure(newest)) throw unsent(newest);
  const whole = { ...expense, ...newest, ...changes };
  const { title, creditorMemberId, category, debtors, totalAmount, encodedReceiptPhoto } = whole;
  if (changes.debtors && totalOf(debtors) !== totalAmount) {
    change<Expense>(expense, newest);
    throw unsent({ errorCode: 'expenseHasOtherAmount' });
  }
  const sent = { title, transactionDate: dateToSend(whole), creditorMemberId, category, debtors };
  answerOf(
    await updateExpense(group.id, expense.id, {
      ...sent,
      encodedReceiptPhoto: encodedReceiptPhoto ?? undefined,
      // An amount that nobody has divided anew is sent as a text.
      totalAmount: changes.debtors ? totalAmount : `${totalAmount}`,
    }),
  );
  addToTotal(group, totalAmount - expense.totalAmount);
  const currentMemberExpenseShareAmount = partOf(debtors, group.findMySelfMember()?.id);
  change<Expense>(expense, { ...sent, totalAmount, encodedReceiptPhoto, currentMemberExpenseShareAmount });
}

/** Servers may write dates in another form than they take. One that can be sent keeps its time zone, and so its day. */
function dateToSend({ transactionDate, createdDate }: Expense) {
  if (/T[\d:]{8}[+-]\d{4}$/.test(transactionDate)) return transactionDate;
  return requestDate(parseDate(transactionDate || createdDate) ?? new Date());
}

/** Null takes the photo away. */
export const changePhoto = (group: Group, expense: Expense, encodedReceiptPhoto: string | null) =>
  group.inTurn(async () => {
    await groupsData().editReceiptExpense({ groupId: group.id, expenseId: expense.id, encodedReceiptPhoto });
    change<Expense>(expense, { encodedReceiptPhoto });
  });

export const removeExpense = (group: Group, { id, totalAmount }: Expense) =>
  changeFigures(group, async () => {
    await orGone(deleteExpense(group.id, id).then(answerOf), ExceptionKeys.SorvanikGroupExpenseNotFoundException);
    addToTotal(group, -totalAmount);
    group.deleteExpense(id);
  });

/** Deletes or leaves a group. */
export async function removeGroup({ id: groupId }: Group, way: 'deleteGroup' | 'leaveGroup') {
  await orGone(groupsData()[way]({ groupId }), ExceptionKeys.SorvanikGroupNotFoundException);
  Sorvanik.getInstance().deleteSorvanikGroup(groupId);
}

/** What somebody else has deleted already, which the server refuses by this code, is gone as well. */
export const orGone = (deletion: Promise<unknown>, code: string) =>
  deletion.catch((failure: ApiException) => {
    if (failure.errorCode !== code) throw failure;
  });
