import { System } from '@/model/System';
import { Services } from '@/services';
import * as onThisPhone from './local';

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

/** The server keeps them. Outside the country they live on this phone alone, and English is the sign of that. */
export const groupsData = (): GroupsData => (System.getInstance().isEnglish ? onThisPhone : Services.sorvanik);
