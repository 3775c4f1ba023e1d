import { callApi } from '../client';
import { get, patch, post, put, remove } from '../endpoint';
import { ask, filled, send } from '../operation';
import type { PageRequest, RialText } from './shared';

export const sorvanikEndpoints = {
  groupList: get('/api/sorvanik/groups?offset={0}&length={1}'),
  createGroup: post('/api/sorvanik/group'),
  addMembers: post('/api/sorvanik/group/{0}/members'),
  deleteMember: remove('/api/sorvanik/group/{0}/member/{1}'),
  deleteGroup: remove('/api/sorvanik/group/{0}'),
  updateGroup: patch('/api/sorvanik/group/{0}'),
  removeMember: remove('/api/sorvanik/group/{0}/member/{1}'),
  updateMember: patch('/api/sorvanik/group/{0}/member/{1}'),
  leaveGroup: post('/api/sorvanik/group/{0}/member/exit'),
  addExpense: post('/api/sorvanik/group/{0}/expense'),
  loadExpense: get('/api/sorvanik/group/{0}/expenses'),
  getBalanceTransactions: post('/api/sorvanik/group/{0}/balance-transactions'),
  expenseDetail: get('/api/sorvanik/group/{0}/expense/{1}'),
  updateExpense: put('/api/sorvanik/group/{0}/expense/{1}'),
  deleteExpense: remove('/api/sorvanik/group/{0}/expense/{1}'),
  addPayment: post('/api/sorvanik/group/{0}/payment'),
  paymentList: get('/api/sorvanik/group/{0}/payments'),
  editPayment: put('/api/sorvanik/group/{0}/payment/{1}'),
  deletePayment: remove('/api/sorvanik/group/{0}/payment/{1}'),
  activityList: get('/api/sorvanik/group/{0}/activities'),
  editReceipt: patch('/api/sorvanik/group/{0}/expense/{1}/receipt'),
  memberShare: get('/api/sorvanik/group/{0}/members/total-expenses'),
};

/** Groups that are kept on the phone alone have texts as ids, those of the server numbers. */
type Id = number | string;
interface GroupId {
  groupId: Id;
}
type MemberId = GroupId & { memberId: Id };
type ExpenseId = GroupId & { expenseId: Id };
type PaymentId = GroupId & { paymentId: Id };

export interface NewSorvanikMember {
  nickname: string;
  mobileNumber: string;
  isZefUser?: boolean;
}
export interface SorvanikMember extends NewSorvanikMember {
  id: Id;
}

export interface SorvanikGroup {
  id: Id;
  title: string;
  logoCode: string;
  members: SorvanikMember[];
  /** Members who have left. Older expenses and payments still name them. */
  formerMembers?: Pick<SorvanikMember, 'id' | 'nickname'>[];
  totalAmountOfExpenses: number;
  currentMemberTotalExpensesAmount: number;
  /** Above 0 the others owe the person, below 0 the person owes. */
  balancedDebt: number;
  creatorMemberId: Id;
}

export interface GroupProfile {
  title: string;
  logoCode: string;
  members: (NewSorvanikMember | SorvanikMember)[];
}

export interface ExpenseDebtor {
  /** The mobile number for a member without an id. */
  debtorMemberId: Id;
  amount: number;
  /** The member's number of shares, if the expense was split by shares. */
  unit?: number;
}

export interface NewExpense {
  title: string;
  creditorMemberId: Id;
  category: string;
  transactionDate: string;
  /** A JPEG picture in base64. */
  encodedReceiptPhoto: string | null | undefined;
  /** The sum of their amounts is the amount of the expense. */
  debtors: ExpenseDebtor[];
}

export interface Expense extends Omit<NewExpense, 'encodedReceiptPhoto'> {
  id: Id;
  totalAmount: number;
  createdDate?: string;
  encodedReceiptPhoto?: string | null;
  currentMemberExpenseShareAmount?: number;
}

/** Some servers tell no more than what a list lacks. */
export type ExpenseDetail = Pick<Expense, 'debtors'> & Partial<Expense>;

/** Money that one member has paid to another: the creditor paid, the debtor received. */
export interface NewSorvanikPayment extends GroupId {
  creditorMemberId: Id;
  debtorMemberId: Id;
  amount: number | RialText;
  transactionDate: string;
}

export interface SorvanikPayment {
  id: Id;
  creditorId: Id;
  debtorId: Id;
  amount: number;
  transactionDate: string;
}

/** What one member owes another after all expenses and payments. */
export interface BalancedTransaction {
  debtorMemberId: Id;
  creditorMemberId: Id;
  amount: number;
}

/** A member's part of all that the group has spent. */
export interface MemberTotalExpense {
  memberId: Id;
  totalAmountOfExpenses: number;
}

export type ActivityEnum = 'PAYMENT' | 'GROUP' | 'MEMBER' | 'EXPENSE';
export type ActionType = 'ADD' | 'MODIFY' | 'DELETE' | 'EXIT_GROUP';

export interface SorvanikActivity {
  actionDate: string;
  actionType: ActionType;
  actorMember?: { nickname: string };
  /** Only one of the following is set: what was changed. */
  group?: { title: string; logoCode: string };
  member?: { nickName: string };
  payment?: BalancedTransaction;
  expense?: { title: string; debtors: ExpenseDebtor[] };
}

export const SorvanikApi = {
  groupList: ask(sorvanikEndpoints.groupList)<PageRequest, { groups: SorvanikGroup[]; hasMoreItem: boolean }>(
    'offset',
    'length',
    { groups: [{ members: [] }] },
  ),
  createGroup: send(sorvanikEndpoints.createGroup)<GroupProfile, void>(),
  updateGroup: send(sorvanikEndpoints.updateGroup)<GroupId & GroupProfile, void>('groupId'),
  deleteGroup: ask(sorvanikEndpoints.deleteGroup)<GroupId, void>('groupId'),
  leaveGroup: ask(sorvanikEndpoints.leaveGroup)<GroupId, void>('groupId'),

  addMembers: send(sorvanikEndpoints.addMembers)<
    GroupId & { members: NewSorvanikMember[] },
    { sorvanikMembers: SorvanikMember[] }
  >('groupId', { sorvanikMembers: [] }),
  deleteMember: ask(sorvanikEndpoints.deleteMember)<MemberId, void>('groupId', 'memberId'),
  removeMember: ask(sorvanikEndpoints.removeMember)<MemberId, void>('groupId', 'memberId'),
  /** Only the changes are sent in the body; the ids are part of the address. */
  async updateMember(changes: Pick<NewSorvanikMember, 'nickname' | 'mobileNumber'>, { groupId, memberId }: MemberId) {
    return (await callApi(filled(sorvanikEndpoints.updateMember, groupId, memberId), changes)).data;
  },

  addExpense: send(sorvanikEndpoints.addExpense)<GroupId & NewExpense, void>('groupId'),
  loadExpenses: send(sorvanikEndpoints.loadExpense)<
    GroupId & PageRequest,
    { expenses: Expense[]; hasMoreItem?: boolean }
  >('groupId', { expenses: [{ debtors: [] }] }),
  expenseDetail: ask(sorvanikEndpoints.expenseDetail)<ExpenseId, ExpenseDetail>('groupId', 'expenseId', {
    debtors: [],
  }),
  updateExpense: send(sorvanikEndpoints.updateExpense)<
    ExpenseId & NewExpense & { totalAmount: number | RialText },
    void
  >('groupId', 'expenseId'),
  deleteExpense: ask(sorvanikEndpoints.deleteExpense)<ExpenseId, void>('groupId', 'expenseId'),
  editReceiptExpense: send(sorvanikEndpoints.editReceipt)<ExpenseId & { encodedReceiptPhoto: string | null }, void>(
    'groupId',
    'expenseId',
  ),

  balanceTransactions: send(sorvanikEndpoints.getBalanceTransactions)<
    GroupId,
    { userBalancedTransactions: BalancedTransaction[]; othersBalancedTransactions: BalancedTransaction[] }
  >('groupId', {
    userBalancedTransactions: [],
    othersBalancedTransactions: [],
  }),
  addPayment: send(sorvanikEndpoints.addPayment)<NewSorvanikPayment, void>('groupId'),
  paymentList: send(sorvanikEndpoints.paymentList)<GroupId & PageRequest, { payments: SorvanikPayment[] }>('groupId', {
    payments: [],
  }),
  editPayment: send(sorvanikEndpoints.editPayment)<PaymentId & NewSorvanikPayment, void>('groupId', 'paymentId'),
  deletePayment: ask(sorvanikEndpoints.deletePayment)<PaymentId, void>('groupId', 'paymentId'),

  activityList: send(sorvanikEndpoints.activityList)<
    GroupId & { activityTypes?: ActivityEnum[] },
    { activities: SorvanikActivity[] }
  >('groupId', { activities: [{ expense: { debtors: [] } }] }),
  memberShare: ask(sorvanikEndpoints.memberShare)<
    GroupId,
    { totalExpensesOfGroup?: number; memberTotalExpenses: MemberTotalExpense[] }
  >('groupId', { memberTotalExpenses: [] }),
};
