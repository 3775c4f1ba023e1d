import { i18n, Language, StringUtils } from '@/foundation';
import type { Group } from '../Group';

const NAMED = 3;

/** The first members by name, and how many others there are. */
export function memberSummary({ members, findMemberById }: Pick<Group, 'members' | 'findMemberById'>) {
  const names = members
    .slice(0, NAMED)
    .map(({ id }) => findMemberById(id))
    .join(Language.isEnglish ? ', ' : '، ');
  const others = members.length - NAMED;
  return others > 0 ? StringUtils.replacePlaceholders(i18n.sorvanik.membersOfGroup, names, others) : names;
}
