import { System } from '@/model/System';
import { type ApiException, type NewExpense, type RialText, Services } from '@/services';
import { totalOf } from './expenses/shares';
import type { Id } from './Group';
import { onThisPhone } from './local';

/** What is asked of the place where groups and their expenses are kept. */
export type GroupsData = Pick<
  typeof Services.sorvanik,
  | 'groupList'
  | 'createGroup'
  | 'updateGroup'
  | 'deleteGroup'
  | 'leaveGroup'
  | 'addMembers'
  | 'updateMember'
  | 'deleteMember'
  | 'memberShare'
  | 'loadExpenses'
  | 'expenseDetail'
  | 'addExpense'
  | 'updateExpense'
  | 'editReceiptExpense'
  | 'deleteExpense'
>;

/** Outside the country groups are kept on this phone alone, and English is the sign of that. */
export const isOnThisPhone = () => System.getInstance().isEnglish;

/** What may be typed into a group's fields: the server takes few characters, a phone all that a name can have. */
export const textRules = () => ({ securityCheck: !isOnThisPhone() });

/** Otherwise the server keeps them. */
export const groupsData = (): GroupsData => (isOnThisPhone() ? onThisPhone : Services.sorvanik);

/** More expenses or payments of a group than these are never shown. */
const MAX_ROWS = 1000;

export const isFailure = (handed: unknown): handed is ApiException =>
  typeof handed === 'object' && handed !== null && 'errorCode' in handed;

/** The next four hand a failed request over in place of the answer. `answerOf` tells the two apart. */
function failure(reason: unknown) {
  if (isFailure(reason)) return reason;
  throw reason;
}

export const getExpenses = (groupId: Id) =>
  groupsData().loadExpenses({ groupId, offset: 0, length: MAX_ROWS }).catch(failure);

/**
 * The parts and the photo of an expense as they are now, and whatever else the server tells. Null says that there is no
 * photo: a friend may have taken it away.
 */
export const getExpenseDetail = (groupId: Id, expenseId: Id) =>
  groupsData()
    .expenseDetail({ groupId, expenseId })
    .then((detail) => ({ encodedReceiptPhoto: null, totalAmount: totalOf(detail.debtors), ...detail }))
    .catch(failure);

export const updateExpense = (groupId: Id, expenseId: Id, expense: NewExpense & { totalAmount: number | RialText }) =>
  groupsData()
    .updateExpense({ groupId, expenseId, ...expense })
    .catch(failure);

export const deleteExpense = (groupId: Id, expenseId: Id) =>
  groupsData().deleteExpense({ groupId, expenseId }).catch(failure);

/** What the members of a group have paid each other. */
export const getPayments = async (groupId: Id) =>
  (await Services.sorvanik.paymentList({ groupId, offset: 0, length: MAX_ROWS })).payments;

/** What was handed over. Fails if that is a failure. */
export function answerOf<Answer>(handed: Answer | ApiException) {
  if (isFailure(handed)) throw handed;
  return handed;
}
