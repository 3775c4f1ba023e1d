/*
 * Adapts the database functions to the `GroupsData` interface: it unpacks each request, calls the
 * matching function and wraps what comes back. The address of the signed-in person is added here
 * to the expense operations that change a group's figures, because those are kept from that
 * person's point of view.
 */
import { User } from '@/model/User';
import { ExceptionKeys } from '@/services';
import type { GroupsData } from '../data';
import { partOf, totalOf } from '../expenses/shares';
import type { Id } from '../Group';
import {
  createExpenseDB,
  deleteExpenseDB,
  editExpenseDB,
  editReceiptExpenseDB,
  getExpensesDetailDb,
  loadExpensesDB,
} from './expenses';
import {
  addMembersDB,
  creatSorvanikGroupdb,
  deleteGroupDB,
  deleteMemberDB,
  editGroupDb,
  editMemberDB,
  getSorvanikListGroupdb,
  getSpecificGroupById,
} from './groups';
import { refuse } from './refuse';

/**
 * Read from the user at each call, so a change of user takes effect without building this object
 * again.
 */
const ownAddress = () => User.getInstance().email ?? '';
const noExpense = () => refuse(ExceptionKeys.SorvanikGroupExpenseNotFoundException);

/** The groups on this phone, by the operations of the server. What is gone already counts as deleted. */
export const onThisPhone: GroupsData = {
  // The whole list comes at once, so the requested offset and length play no part and there is
  // never a further page.
  groupList: async () => ({ groups: await getSorvanikListGroupdb(), hasMoreItem: false }),
  async createGroup(profile) {
    await creatSorvanikGroupdb(profile);
  },
  async updateGroup({ groupId, ...profile }) {
    await editGroupDb(groupId, profile);
  },
  deleteGroup,
  leaveGroup: deleteGroup,

  addMembers: async ({ groupId, members }) => ({ sorvanikMembers: await addMembersDB(groupId, members) }),
  async updateMember(person, { groupId, memberId }) {
    await editMemberDB(groupId, memberId, person);
  },
  async deleteMember({ groupId, memberId }) {
    await deleteMemberDB(groupId, memberId);
  },
  async memberShare({ groupId }) {
    // Refuses if the group is missing, before any expense is read.
    const { members } = await getSpecificGroupById(groupId);
    // Puts the parts of all expenses in one list. Parts of 100 and 200 make a group total of 300,
    // and a member without a part gets 0.
    const parts = (await loadExpensesDB(groupId)).expenses.flatMap(({ debtors }) => debtors);
    return {
      totalExpensesOfGroup: totalOf(parts),
      memberTotalExpenses: members.map(({ id }) => ({ memberId: id, totalAmountOfExpenses: partOf(parts, id) })),
    };
  },

  loadExpenses: ({ groupId }) => loadExpensesDB(groupId),
  expenseDetail: async ({ expenseId }) => (await getExpensesDetailDb(expenseId))[0] ?? noExpense(),
  async addExpense(expense) {
    await createExpenseDB(expense, ownAddress());
  },
  async updateExpense({ expenseId, ...expense }) {
    // Null means that no such expense was found, and is turned into a refusal here.
    if ((await editExpenseDB(expenseId, expense, ownAddress())) === null) noExpense();
  },
  async deleteExpense({ expenseId }) {
    await deleteExpenseDB(expenseId, ownAddress());
  },
  async editReceiptExpense({ expenseId, encodedReceiptPhoto }) {
    await editReceiptExpenseDB(expenseId, encodedReceiptPhoto);
  },
};

async function deleteGroup({ groupId }: { groupId: Id }) {
  await deleteGroupDB(groupId);
}
