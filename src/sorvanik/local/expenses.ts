import { database } from '@/model/appDatabase/database';
import { orderId } from '@/model/appDatabase/orderId';
import { getCurrentUser } from '@/model/appDatabase/users';
import { sql } from '@/native';
import { ExceptionKeys, type ExpenseDebtor, type ExpenseDto } from '@/services';
import type { GroupsData } from '../data';
import type { Id } from '../Group';
import { partOf, totalOf } from '../expenses/shares';
import { listFrom, refuse } from './rows';

type Shares = Pick<ExpenseDto, 'creditorMemberId' | 'debtors'>;

/** The photos are left out: a thousand of them would be hundreds of megabytes. */
export async function expensesOf(groupId: Id) {
  const rows = await database.read<ExpenseDto & { debtors: string }>(sql`
    select expense_id as id, title, total_amount as totalAmount, category, created_date as createdDate,
      transaction_date as transactionDate, creditor_member_id as creditorMemberId, debtors
    from expense where group_id = ${groupId} and not is_deleted order by rowid desc`);
  return rows.map((row): ExpenseDto => ({ ...row, debtors: listFrom<ExpenseDebtor>(row.debtors) }));
}

const findExpense = async (groupId: Id, expenseId: Id) =>
  (await expensesOf(groupId)).find(({ id }) => id === expenseId);

export const loadExpenses: GroupsData['loadExpenses'] = async ({ groupId }) => ({
  expenses: await expensesOf(groupId),
  hasMoreItem: false,
});

export const expenseDetail: GroupsData['expenseDetail'] = async ({ groupId, expenseId }) => {
  const expense = await findExpense(groupId, expenseId);
  if (!expense) return refuse(ExceptionKeys.SorvanikGroupExpenseNotFoundException);
  const [row] = await database.read<{ photo: string | null }>(
    sql`select encoded_receipt_photo as photo from expense where expense_id = ${expenseId}`,
  );
  return { ...expense, encodedReceiptPhoto: row!.photo };
};

export const addExpense: GroupsData['addExpense'] = ({ groupId, ...expense }) =>
  database.write(async () => {
    const [group] = await database.read(sql`select id from sorvanik where id = ${groupId} and not is_deleted`);
    if (!group) refuse(ExceptionKeys.SorvanikGroupNotFoundException);
    const { title, category, transactionDate, creditorMemberId, encodedReceiptPhoto = null } = expense;
    const debtors = withNumbers(expense.debtors);
    return [
      sql`insert into expense (id, expense_id, group_id, title, category, transaction_date, creditor_member_id, debtors,
          total_amount, encoded_receipt_photo)
        values (${orderId()}, ${orderId()}, ${groupId}, ${title.trim()}, ${category}, ${transactionDate},
          ${creditorMemberId}, ${JSON.stringify(debtors)}, ${totalOf(debtors)}, ${encodedReceiptPhoto})`,
      await updateBalances(groupId, { creditorMemberId, debtors }),
    ];
  });

export const updateExpense: GroupsData['updateExpense'] = ({ groupId, expenseId, ...expense }) =>
  database.write(async () => {
    const before = await findExpense(groupId, expenseId);
    if (!before) return refuse(ExceptionKeys.SorvanikGroupExpenseNotFoundException);
    const { title, category, transactionDate, creditorMemberId, encodedReceiptPhoto = null } = expense;
    const debtors = withNumbers(expense.debtors);
    return [
      sql`update expense set title = ${title.trim()}, category = ${category}, transaction_date = ${transactionDate},
          creditor_member_id = ${creditorMemberId}, debtors = ${JSON.stringify(debtors)},
          total_amount = ${totalOf(debtors)}, encoded_receipt_photo = ${encodedReceiptPhoto}
        where expense_id = ${expenseId}`,
      await updateBalances(groupId, before, -1),
      await updateBalances(groupId, { creditorMemberId, debtors }),
    ];
  });

export const editReceiptExpense: GroupsData['editReceiptExpense'] = ({ expenseId, encodedReceiptPhoto }) =>
  database.write(() => [
    sql`update expense set encoded_receipt_photo = ${encodedReceiptPhoto} where expense_id = ${expenseId}`,
  ]);

/** An expense that has been deleted already counts as done. */
export const deleteExpense: GroupsData['deleteExpense'] = ({ groupId, expenseId }) =>
  database.write(async () => {
    const expense = await findExpense(groupId, expenseId);
    if (!expense) return [];
    return [
      sql`update expense set is_deleted = 1 where expense_id = ${expenseId}`,
      await updateBalances(groupId, expense, -1),
    ];
  });

/** Amounts can come as they were typed, and texts would be joined instead of added. */
const withNumbers = (debtors: (Omit<ExpenseDebtor, 'amount'> & { amount: number | string })[]): ExpenseDebtor[] =>
  debtors.map((debtor) => ({ ...debtor, amount: Number(debtor.amount) }));

/** Adds an expense to its group's figures, or takes it out of them with -1. They are those of whoever is signed in. */
async function updateBalances(groupId: Id, { creditorMemberId, debtors }: Shares, sign: 1 | -1 = 1) {
  const email = (await getCurrentUser())?.email;
  const total = totalOf(debtors) * sign;
  const ownPart = partOf(debtors, email) * sign;
  const paid = creditorMemberId === email ? total : 0;
  return sql`update sorvanik set total_amount_expenses = total_amount_expenses + ${total},
      current_member_total_expenses_amount = current_member_total_expenses_amount + ${ownPart},
      balanced_debt = balanced_debt + ${paid - ownPart}
    where id = ${groupId}`;
}
