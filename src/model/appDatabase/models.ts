import { type Statement, sql } from '@/native';
import type { ExpenseDebtor, SorvanikMember } from '@/services';
import { database } from './database';

type Row = Record<string, string | number | null>;
type Columns = Record<string, string>;

interface Model<Item> {
  new (row: Row): Item;
  table: string;
  /** The column, or the query, that each field is read from. */
  columns: Columns;
}

/**
 * Finds rows as objects of their class, by what stands after "where". Deleted ones stay in the file, marked, and are never
 * found.
 */
export async function find<Item>(model: Model<Item>, condition: Statement, more: Columns = {}) {
  const columns = Object.entries({ ...model.columns, ...more }).map(([field, column]) => `${column} as ${field}`);
  const rows = await database.read<Row>({
    text: `select ${columns.join(', ')} from ${model.table} where not is_deleted and ${condition.text}`,
    values: condition.values,
  });
  return rows.map((row) => new model(row));
}

/** Lists are kept as JSON. What isn't one counts as empty. */
function listFrom<Item>(json: unknown): Item[] {
  const value: unknown = json ? JSON.parse(String(json)) : [];
  return Array.isArray(value) ? value : [];
}

/** Somebody who has opened the group expenses with an e-mail address. */
export class UserModel {
  static readonly table = 'users';
  static readonly columns = {
    id: 'id',
    email: 'email',
    isLoggedIn: 'is_logged_in',
    createdAt: 'created_at',
    rowVersion: 'row_version',
  };
  declare readonly id: string;
  /** Trimmed and in lower case. It is also the id of their member in each group. */
  declare readonly email: string;
  declare readonly isLoggedIn: boolean;
  declare readonly createdAt: Date;
  declare readonly rowVersion: number;

  constructor(row: Row) {
    Object.assign(this, row, { isLoggedIn: Boolean(row.isLoggedIn), createdAt: new Date(Number(row.createdAt)) });
  }

  /** The groups that they have made. */
  get groups() {
    return find(SorvanikModel, sql`user_id = ${this.id}`);
  }

  get asJson() {
    const { email, isLoggedIn, createdAt } = this;
    return { email, isLoggedIn, createdAt };
  }
}

/** A group of people who share costs. */
export class SorvanikModel {
  static readonly table = 'sorvanik';
  static readonly columns = {
    id: 'id',
    sorvanik_id: 'sorvanik_id',
    title: 'title',
    logoCode: 'logoCode',
    members: 'members',
    totalAmountOfExpenses: 'total_amount_expenses',
    balancedDebt: 'balanced_debt',
    currentMemberTotalExpensesAmount: 'current_member_total_expenses_amount',
    rowVersion: 'row_version',
    creatorMemberId: "(select coalesce(max(email), '') from users where users.id = user_id)",
  };
  declare readonly id: string;
  declare readonly sorvanik_id: string;
  declare readonly title: string;
  declare readonly logoCode: string;
  declare readonly members: SorvanikMember[];
  declare readonly totalAmountOfExpenses: number;
  declare readonly balancedDebt: number;
  declare readonly currentMemberTotalExpensesAmount: number;
  declare readonly rowVersion: number;
  /** Empty in a group from before groups had a creator. */
  declare readonly creatorMemberId: string;

  constructor(row: Row) {
    Object.assign(this, row, { members: listFrom(row.members) });
  }

  /** All that the group has spent, the newest first. */
  get expense() {
    return find(ExpenseModel, sql`group_id = ${this.id} order by rowid desc`);
  }

  get asJson() {
    const { id, sorvanik_id: sorvanikId, title, logoCode, members, creatorMemberId } = this;
    const { totalAmountOfExpenses, balancedDebt, currentMemberTotalExpensesAmount } = this;
    return {
      id,
      sorvanikId,
      title,
      logoCode,
      members,
      creatorMemberId,
      totalAmountOfExpenses,
      balancedDebt,
      currentMemberTotalExpensesAmount,
    };
  }
}

/** What a group has paid for together. */
export class ExpenseModel {
  static readonly table = 'expense';
  static readonly columns = {
    expenseId: 'expense_id',
    title: 'title',
    totalAmount: 'total_amount',
    category: 'category',
    createdDate: 'created_date',
    rowVersion: 'row_version',
    transactionDate: 'transaction_date',
    creditorMemberId: 'creditor_member_id',
    debtors: 'debtors',
    groupId: 'group_id',
  };
  /** Read only for a single expense: the photos of a thousand would be hundreds of megabytes. */
  static readonly photo = { encodedReceiptPhoto: 'encoded_receipt_photo' };
  declare readonly expenseId: string;
  declare readonly title: string;
  declare readonly totalAmount: number;
  declare readonly encodedReceiptPhoto?: string | null;
  declare readonly category: string;
  declare readonly createdDate: string;
  declare readonly rowVersion: number;
  declare readonly transactionDate: string;
  declare readonly creditorMemberId: string;
  declare readonly debtors: ExpenseDebtor[];
  declare readonly groupId: string;

  constructor(row: Row) {
    Object.assign(this, row, { debtors: listFrom(row.debtors) });
  }

  get sorvanik() {
    return find(SorvanikModel, sql`id = ${this.groupId}`).then(([group]) => group);
  }

  get asJson() {
    const { expenseId, ...fields } = this;
    return { id: expenseId, ...fields };
  }
}
