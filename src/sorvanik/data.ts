import { Services } from '@/services';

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
  | 'loadExpenses'
  | 'expenseDetail'
  | 'addExpense'
  | 'updateExpense'
  | 'editReceiptExpense'
  | 'deleteExpense'
>;

/** The server keeps them. */
export const groupsData = (): GroupsData => Services.sorvanik;
