import { database } from '@/model/appDatabase/database';
import { ExpenseModel, find } from '@/model/appDatabase/models';
import { orderId } from '@/model/appDatabase/orderId';
import { sql } from '@/native';
import { ExceptionKeys, type ExpenseDebtor, type NewExpense } from '@/services';
import { sumOf } from '../expenses/shares';
import type { Id } from '../Group';
import { findGroup } from './groups';
import { refuse } from './refuse';

/** The newest first, without their photos. */
export const loadExpensesDB = async (groupId: Id) => ({
  expenses: (await find(ExpenseModel, sql`group_id = ${String(groupId)} order by rowid desc`)).map(
    ({ asJson }) => asJson,
  ),
  hasMoreItem: false,
});

/** The expense with its photo, if it is there. */
export const getExpensesDetailDb = async (expenseId: Id) =>
  (await find(ExpenseModel, sql`expense_id = ${String(expenseId)}`, ExpenseModel.photo)).map(({ asJson }) => asJson);

/** The group's figures are those of the person with this address. */
export const createExpenseDB = ({ groupId, ...expense }: NewExpense & { groupId: Id }, email: string) =>
  database.write(async () => {
    const group =
      (await findGroup(groupId)) ??
      refuse(ExceptionKeys.SorvanikGroupNotFoundException, `Sorvanik with sorvanik_id=${groupId} not found`);
    const { title, category, date, payer, debtors, total, photo } = columnsOf(expense);
    return [
      sql`insert into expense (id, expense_id, group_id, title, category, transaction_date, creditor_member_id, debtors,
          total_amount, encoded_receipt_photo)
        values (${orderId()}, ${orderId()}, ${group.id}, ${title}, ${category}, ${date}, ${payer},
          ${JSON.stringify(debtors)}, ${total}, ${photo})`,
      updateBalances(email, group.id, payer, debtors, total),
    ];
  });

/** Returns null if there is no such expense. */
export const editExpenseDB = (expenseId: Id, expense: NewExpense, email: string) =>
  database.write(async () => {
    const before = await findExpense(expenseId);
    if (!before) return null;
    const { title, category, date, payer, debtors, total, photo } = columnsOf(expense);
    return [
      sql`update expense set title = ${title}, category = ${category}, transaction_date = ${date},
          creditor_member_id = ${payer}, debtors = ${JSON.stringify(debtors)}, total_amount = ${total},
          encoded_receipt_photo = ${photo}
        where expense_id = ${before.expenseId}`,
      withoutExpense(before, email),
      updateBalances(email, before.groupId, payer, debtors, total),
    ];
  });

/** Null takes the photo away. */
export const editReceiptExpenseDB = (expenseId: Id, photo: string | null) =>
  database.write(() => [
    sql`update expense set encoded_receipt_photo = ${photo} where expense_id = ${String(expenseId)}`,
  ]);

/** Returns null if there is no such expense. */
export const deleteExpenseDB = (expenseId: Id, email: string) =>
  database.write(async () => {
    const expense = await findExpense(expenseId);
    if (!expense) return null;
    return [
      sql`update expense set is_deleted = 1 where expense_id = ${expense.expenseId}`,
      withoutExpense(expense, email),
    ];
  });

const findExpense = async (expenseId: Id) => (await find(ExpenseModel, sql`expense_id = ${String(expenseId)}`))[0];

function columnsOf(expense: NewExpense) {
  const debtors = withNumbers(expense.debtors);
  return {
    title: expense.title.trim(),
    category: expense.category.trim(),
    date: expense.transactionDate,
    payer: String(expense.creditorMemberId),
    debtors,
    total: sumOf(debtors.map(({ amount }) => amount)),
    photo: expense.encodedReceiptPhoto ?? null,
  };
}

/** Amounts can come as they were typed, and texts would be joined instead of added. */
const withNumbers = (debtors: (Omit<ExpenseDebtor, 'amount'> & { amount: number | string })[]): ExpenseDebtor[] =>
  debtors.map((debtor) => ({ ...debtor, amount: Number(debtor.amount) }));

/**
 * Prepares the figures of a group for one more expense: what it has spent, and how the person with this address stands.
 * With a `sign` of -1 the expense is taken out of them.
 */
export function updateBalances(
  email: string,
  groupId: string,
  creditorId: string,
  debtors: ExpenseDebtor[],
  amount: number,
  sign: 1 | -1 = 1,
) {
  const isOwn = (id: Id) => String(id).toLowerCase() === email.toLowerCase();
  const ownPart = sumOf(debtors.map((debtor) => (isOwn(debtor.debtorMemberId) ? debtor.amount : 0)));
  const claim = (isOwn(creditorId) ? amount : 0) - ownPart;
  return sql`update sorvanik set total_amount_expenses = total_amount_expenses + ${amount * sign},
      current_member_total_expenses_amount = current_member_total_expenses_amount + ${ownPart * sign},
      balanced_debt = balanced_debt + ${claim * sign}
    where id = ${groupId}`;
}

const withoutExpense = ({ groupId, creditorMemberId, debtors, totalAmount }: ExpenseModel, email: string) =>
  updateBalances(email, groupId, creditorMemberId, debtors, totalAmount, -1);
