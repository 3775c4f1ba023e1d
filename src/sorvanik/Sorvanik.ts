import { makeAutoObservable } from 'mobx';
import { type Page, Pages } from '@/model/Pages';
import { forget, instanceOf } from '@/model/stores';
import type { SorvanikGroup, SorvanikMember } from '@/services';
import { groupsData } from './data';
import { Group, type Id } from './Group';
import type { Person } from './members/Person';

const PAGE_LENGTH = 10;

/** The groups in which the person shares costs. */
export class Sorvanik {
  /** Loading it anew brings as many groups as are shown, not only the first page. */
  readonly list: Pages<Group, void, SorvanikGroup> = new Pages<Group, void, SorvanikGroup>(
    (offset) => askForGroups(offset, offset ? PAGE_LENGTH : Math.max(PAGE_LENGTH, this.groups.length)),
    ({ id }) => id,
    (record, known) => {
      if (!known) return new Group(record);
      // Open screens hold the group's object, so it stays.
      known.take(record);
      return known;
    },
  );

  constructor() {
    makeAutoObservable(this, { list: false }, { autoBind: true });
  }

  static getInstance() {
    return instanceOf(Sorvanik);
  }

  destroy() {
    forget(Sorvanik);
  }

  get groups() {
    return this.list.items;
  }

  getSorvanikById(id: Id) {
    return this.groups.find((group) => group.id === id);
  }

  /** Takes a group out of the list, once it has been deleted or left. */
  deleteSorvanikGroup(id: Id) {
    const group = this.getSorvanikById(id);
    if (group) this.list.remove(group);
    return group;
  }

  updateMember(groupId: Id, memberId: Id, { nickname, mobileNumber }: Person) {
    const group = this.getSorvanikById(groupId);
    if (!group) return;
    const changed = (member: SorvanikMember) =>
      member.id === memberId ? { ...member, nickname, mobileNumber } : member;
    group.members = group.members.map(changed);
  }
}

/** Asks until as many have come: a server may send fewer at once. */
async function askForGroups(offset: number, length: number): Promise<Page<SorvanikGroup>> {
  const { groups, hasMoreItem } = await groupsData().groupList({ offset, length });
  if (!hasMoreItem) return { items: groups };
  const next = offset + (groups.length || length);
  if (!groups.length || groups.length >= length) return { items: groups, next };
  const rest = await askForGroups(next, length - groups.length);
  return { ...rest, items: [...groups, ...rest.items] };
}

/**
 * Loads the groups from this position on into the store, or all anew from 0. Returns those that have come, or
 * null if that failed.
 */
export async function getGroups(offset: number) {
  const { list } = Sorvanik.getInstance();
  const hasCome = await (offset ? list.more() : list.refresh());
  return hasCome ? { groups: list.items.slice(offset), hasMoreItem: list.hasMore } : null;
}
