import { callApi } from '../client';
import { get, patch, post, put, remove } from '../endpoint';
import { ask, filled, send } from '../operation';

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

type Ids = {
  groupId: number | string;
  memberId?: number | string;
  expenseId?: number | string;
  paymentId?: number | string;
};
type Member = Ids & { memberId: number | string };

export const sorvanik = {
  groupList: ask<{ offset: number; length: number }>(sorvanikEndpoints.groupList, 'offset', 'length'),
  createGroup: send<object>(sorvanikEndpoints.createGroup),
  addMembers: send<Ids>(sorvanikEndpoints.addMembers, 'groupId'),
  deleteMember: ask<Member>(sorvanikEndpoints.deleteMember, 'groupId', 'memberId'),
  deleteGroup: ask<Ids>(sorvanikEndpoints.deleteGroup, 'groupId'),
  updateGroup: send<Ids>(sorvanikEndpoints.updateGroup, 'groupId'),
  removeMember: ask<Member>(sorvanikEndpoints.removeMember, 'groupId', 'memberId'),
  /** What changes is sent; whom it concerns stands in the path alone. */
  updateMember: async (changes: { nickname: string; mobileNumber: string }, { groupId, memberId }: Member) =>
    (await callApi(filled(sorvanikEndpoints.updateMember, groupId, memberId), changes)).data,
  leaveGroup: ask<Ids>(sorvanikEndpoints.leaveGroup, 'groupId'),
  addExpense: send<Ids>(sorvanikEndpoints.addExpense, 'groupId'),
  balanceTransactions: send<Ids>(sorvanikEndpoints.getBalanceTransactions, 'groupId'),
  loadExpenses: send<Ids>(sorvanikEndpoints.loadExpense, 'groupId'),
  expenseDetail: ask<Ids>(sorvanikEndpoints.expenseDetail, 'groupId', 'expenseId'),
  updateExpense: send<Ids>(sorvanikEndpoints.updateExpense, 'groupId', 'expenseId'),
  addPayment: send<Ids>(sorvanikEndpoints.addPayment, 'groupId'),
  deleteExpense: ask<Ids>(sorvanikEndpoints.deleteExpense, 'groupId', 'expenseId'),
  editReceiptExpense: send<Ids>(sorvanikEndpoints.editReceipt, 'groupId', 'expenseId'),
  paymentList: send<Ids>(sorvanikEndpoints.paymentList, 'groupId'),
  editPayment: send<Ids>(sorvanikEndpoints.editPayment, 'groupId', 'paymentId'),
  deletePayment: ask<Ids>(sorvanikEndpoints.deletePayment, 'groupId', 'paymentId'),
  activityList: send<Ids>(sorvanikEndpoints.activityList, 'groupId'),
  memberShare: ask<Ids>(sorvanikEndpoints.memberShare, 'groupId'),
};
