import type { SorvanikGroup, SorvanikMember } from '@/services';

/** A group as the server describes it, in which nothing has been spent yet. */
export const groupRecord = (changes: Partial<SorvanikGroup> = {}): SorvanikGroup => ({
  id: 5,
  title: 'سفر',
  logoCode: 'e95f',
  members: [],
  creatorMemberId: 1,
  totalAmountOfExpenses: 0,
  currentMemberTotalExpensesAmount: 0,
  balancedDebt: 0,
  ...changes,
});

/** Members with the ids 1, 2 … and the mobile numbers 09120000001, 09120000002 … */
export const membersNamed = (...nicknames: string[]): SorvanikMember[] =>
  nicknames.map((nickname, index) => ({
    id: index + 1,
    nickname,
    mobileNumber: `0912000000${index + 1}`,
  }));
