/*
 * Turns a group's member list into one short text, worded by the templates in `i18n`.
 */
import { i18n, listed, StringUtils } from '@/foundation';
import type { Group } from '../Group';

const NAMED = 3;

/** The first members by name, and how many others there are. */
export function memberSummary({ members, findMemberById }: Pick<Group, 'members' | 'findMemberById'>) {
  const first = members.slice(0, NAMED).map(({ id }) => findMemberById(id));
  const names = listed(first.filter(Boolean));
  // With 5 members this is 2; with 3 or fewer the names stand alone.
  const others = members.length - NAMED;
  if (others <= 0) return names;
  const { membersOfGroup, membersAndOne } = i18n.sorvanik;
  return StringUtils.replacePlaceholders(others === 1 ? membersAndOne : membersOfGroup, names, others);
}
