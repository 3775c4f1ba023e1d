import { database } from '@/model/appDatabase/database';
import { find, SorvanikModel } from '@/model/appDatabase/models';
import { orderId } from '@/model/appDatabase/orderId';
import { getCurrentUser } from '@/model/appDatabase/users';
import { sql } from '@/native';
import { ExceptionKeys, type GroupProfile, type NewSorvanikMember, type SorvanikMember } from '@/services';
import type { Id } from '../Group';
import { refuse } from './refuse';

export const findGroup = async (groupId: Id) => (await find(SorvanikModel, sql`id = ${String(groupId)}`))[0];

/** All groups that are kept on this phone, no matter who made them. */
export const getSorvanikListGroupdb = async () =>
  (await find(SorvanikModel, sql`sorvanik_id <> ''`)).map(({ asJson }) => asJson);

export async function getSpecificGroupById(groupId: Id) {
  const group = await findGroup(groupId);
  return group ? group.asJson : refuse(ExceptionKeys.SorvanikGroupNotFoundException);
}

/** Returns the new group's id. */
export async function creatSorvanikGroupdb({ title, logoCode, members }: GroupProfile) {
  const id = orderId();
  await database.write(async () => {
    const creator = await getCurrentUser();
    return [
      sql`insert into sorvanik (id, sorvanik_id, row_version, user_id, title, logoCode, members)
        values (${id}, ${orderId()}, 1, ${creator?.id ?? null}, ${title.trim()}, ${logoCode},
          ${JSON.stringify(withIds(members))})`,
    ];
  });
  return id;
}

/** Returns null if there is no such group. */
export const editGroupDb = (groupId: Id, { title, logoCode, members }: GroupProfile) =>
  database.write(async () => {
    const group = await findGroup(groupId);
    if (!group) return null;
    return [
      sql`update sorvanik set title = ${title.trim()}, logoCode = ${logoCode}, members = ${JSON.stringify(members)}
        where id = ${group.id}`,
    ];
  });

/** Returns null if there is no such group. */
export const deleteGroupDB = (groupId: Id) =>
  database.write(async () => {
    const group = await findGroup(groupId);
    return group ? [sql`update sorvanik set is_deleted = 1 where id = ${group.id}`] : null;
  });

/** Returns the new members, who now have ids. */
export async function addMembersDB(groupId: Id, people: NewSorvanikMember[]) {
  let added: SorvanikMember[] = [];
  await changeMembers(groupId, (members) => {
    added = withIds(people, members);
    return [...members, ...added];
  });
  return added;
}

/** The id stays, whatever is changed: expenses name the member by it. */
export const editMemberDB = (
  groupId: Id,
  memberId: Id,
  { nickname, mobileNumber }: Pick<NewSorvanikMember, 'nickname' | 'mobileNumber'>,
) =>
  changeMembers(groupId, (members) =>
    members.map((member) => (member.id === memberId ? { ...member, nickname, mobileNumber } : member)),
  );

/** Refuses to remove members who have paid or owe part of an expense. */
export const deleteMemberDB = (groupId: Id, memberId: Id) =>
  changeMembers(groupId, async (members, group) => {
    const isInvolved = (await group.expense).some(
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
function withIds(people: NewSorvanikMember[], members: SorvanikMember[] = []) {
  const taken = new Set(members.map(({ id }) => id));
  return people.map(({ nickname, mobileNumber, isZefUser = false }): SorvanikMember => {
    const id = mobileNumber && !taken.has(mobileNumber) ? mobileNumber : orderId();
    taken.add(id);
    return { id, nickname, mobileNumber, isZefUser };
  });
}

type Members = SorvanikMember[];

const changeMembers = (groupId: Id, change: (members: Members, group: SorvanikModel) => Members | Promise<Members>) =>
  database.write(async () => {
    const group = (await findGroup(groupId)) ?? refuse(ExceptionKeys.SorvanikGroupNotFoundException);
    const members = await change(group.members, group);
    return [sql`update sorvanik set members = ${JSON.stringify(members)} where id = ${group.id}`];
  });
