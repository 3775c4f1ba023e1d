import { dateText } from '../country/dates';
import { mobileFrom } from '../country/numbers';
import type { CostGroup, CostMember, State, User } from '../State';
import type { ActivityEnum, SorvanikActivity } from '@/services/operations/sorvanik';
import { matching, type Reader, text, time, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';

export const ofGroup = { groupId: whole };

/** A member's id. Somebody whose id the phone doesn't know yet is named by the mobile number. */
export const memberKey: Reader<string> = (value) => text(typeof value === 'number' ? String(value) : value);

/** The day that the person chose is the one in this text, whatever their time zone. The phones of all members read it. */
export const dateAsSent: Reader<string> = (value) => {
  time(value);
  return matching(/^\d{4}-\d\d-\d\dT[\d:.]{5,12}(Z|[+-][\d:]{4,5})?$/)(value);
};

/** What is added or removed twice by a browser counts once. */
export const once = { answersRepeats: 'briefly' } as const;

export const present = ({ members }: CostGroup) => members.filter(({ hasLeft }) => !hasLeft);

export const ownMember = (group: CostGroup, user: User) => present(group).find(({ mobile }) => mobile === user.mobile);

/** The group, and the member who asks. Nobody else learns whether it exists. */
export function openGroup(state: State, { user, data }: { user: User; data: { groupId: number } }) {
  const group = state.costGroups.find(({ id }) => id === data.groupId);
  const self = group && ownMember(group, user);
  if (!self) throw new Refusal('SorvanikGroupNotFoundException');
  return { group, self };
}

/** Also finds those who have left: costs and payments of theirs can still be changed. */
export function everMember({ members }: CostGroup, key: string) {
  const member = members.find(({ id, mobile }) => String(id) === key || mobile === mobileFrom(key));
  if (!member) throw new Refusal('InvalidUserException');
  return member.id;
}

/** Writes down a change for the group's members to read. */
export function writeDown(
  group: CostGroup,
  actor: CostMember,
  type: ActivityEnum,
  actionType: SorvanikActivity['actionType'],
  subject: Pick<SorvanikActivity, 'group' | 'member' | 'payment' | 'expense'>,
) {
  const activity = {
    actionDate: dateText(Date.now()),
    actionType,
    actorMember: { nickname: actor.nickname },
    ...subject,
  };
  group.activities.unshift({ type, activity });
}
