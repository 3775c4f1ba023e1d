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

/** Outside the country groups are kept on this phone alone, and English is the sign of that. */
export const isOnThisPhone = () => System.getInstance().isEnglish;

/** What may be typed into a group's fields: the server takes few characters, a phone all that a name can have. */
export const textRules = () => ({ securityCheck: !isOnThisPhone() });

/** Otherwise the server keeps them. */
export const groupsData = (): GroupsData => (isOnThisPhone() ? onThisPhone : Services.sorvanik);
