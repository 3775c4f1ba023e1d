import { database } from '@/model/appDatabase/database';
import { orderId } from '@/model/appDatabase/orderId';
import { getCurrentUser } from '@/model/appDatabase/users';
import { sql } from '@/native';
import { ExceptionKeys, type NewSorvanikMember, type SorvanikGroup, type SorvanikMemberDto } from '@/services';
import type { GroupsData } from '../data';
import { expensesOf } from './expenses';
import { listFrom, refuse } from './rows';

/** The newest first, and all at once. */
export const groupList: GroupsData['groupList'] = async () => {
  const rows = await database.read<SorvanikGroup & { members: string }>(sql`
    select sorvanik.id, title, logoCode, members,
      total_amount_expenses as totalAmountOfExpenses,
      current_member_total_expenses_amount as currentMemberTotalExpensesAmount,
      balanced_debt as balancedDebt,
      coalesce(users.email, '') as creatorMemberId
    from sorvanik left join users on users.id = user_id
    where not sorvanik.is_deleted and sorvanik_id <> ''
    order by sorvanik.rowid desc`);
  return { groups: rows.map((row) => ({ ...row, members: listFrom(row.members) })), hasMoreItem: false };
};

export const createGroup: GroupsData['createGroup'] = ({ title, logoCode, members }) =>
  database.write(async () => {
    const creator = await getCurrentUser();
    return [
      sql`insert into sorvanik (id, sorvanik_id, row_version, user_id, title, logoCode, members)
        values (${orderId()}, ${orderId()}, 1, ${creator?.id ?? null}, ${title.trim()}, ${logoCode},
          ${JSON.stringify(withIds(members))})`,
    ];
  });

/** The members are left as they are: each change of those is written by itself. */
export const updateGroup: GroupsData['updateGroup'] = ({ groupId, title, logoCode }) =>
  database.write(() => [
    sql`update sorvanik set title = ${title.trim()}, logoCode = ${logoCode} where id = ${groupId}`,
  ]);

export const deleteGroup: GroupsData['deleteGroup'] = ({ groupId }) =>
  database.write(() => [sql`update sorvanik set is_deleted = 1 where id = ${groupId}`]);

export const leaveGroup = deleteGroup;

export const addMembers: GroupsData['addMembers'] = async ({ groupId, members: people }) => {
  let sorvanikMembers: SorvanikMemberDto[] = [];
  await changeMembers(groupId, (members) => {
    sorvanikMembers = withIds(people, members);
    return [...members, ...sorvanikMembers];
  });
  return { sorvanikMembers };
};

/** The id stays, whatever is changed: expenses name the member by it. */
export const updateMember: GroupsData['updateMember'] = ({ nickname, mobileNumber }, { groupId, memberId }) =>
  changeMembers(groupId, (members) =>
    members.map((member) => (member.id === memberId ? { ...member, nickname, mobileNumber } : member)),
  );

/** Who has paid an expense or has a part in one has to stay. */
export const deleteMember: GroupsData['deleteMember'] = ({ groupId, memberId }) =>
  changeMembers(groupId, async (members) => {
    const isInvolved = (await expensesOf(groupId)).some(
      ({ creditorMemberId, debtors }) =>
        creditorMemberId === memberId ||
        debtors.some(({ debtorMemberId, amount }) => debtorMemberId === memberId && amount > 0),
    );
    if (isInvolved) refuse(ExceptionKeys.SorvanikMemberHasUnPaidDebtException);
    return members.filter(({ id }) => id !== memberId);
  });

/**
 * A member's id is what they can be reached at, so the person's own is their e-mail address. Where that is missing, or
 * somebody else's id already, it is a new one.
 */
function withIds(people: NewSorvanikMember[], members: SorvanikMemberDto[] = []) {
  const taken = new Set(members.map(({ id }) => id));
  return people.map(({ nickname, mobileNumber, isZefUser = false }): SorvanikMemberDto => {
    const id = mobileNumber && !taken.has(mobileNumber) ? mobileNumber : orderId();
    taken.add(id);
    return { id, nickname, mobileNumber, isZefUser };
  });
}

type Members = SorvanikMemberDto[];

const changeMembers = (groupId: SorvanikGroup['id'], change: (members: Members) => Members | Promise<Members>) =>
  database.write(async () => {
    const [group] = await database.read<{ members: string }>(
      sql`select members from sorvanik where id = ${groupId} and not is_deleted`,
    );
    if (!group) return refuse(ExceptionKeys.SorvanikGroupNotFoundException);
    const members = await change(listFrom(group.members));
    return [sql`update sorvanik set members = ${JSON.stringify(members)} where id = ${groupId}`];
  });
