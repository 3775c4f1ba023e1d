import { makeAutoObservable } from 'mobx';
import { change } from '@/foundation';
import { Pages } from '@/model/Pages';
import { forget, instanceOf } from '@/model/stores';
import type { SorvanikGroup } from '@/services';
import { groupsData, type GroupsData } from './data';
import { Group, type Id } from './Group';

const PAGE_LENGTH = 10;

/** The groups in which the person shares costs. */
export class Sorvanik {
  /** The newest group first. To load it anew also brings back the later pages that are held. */
  readonly list: Pages<Group, void, SorvanikGroup> = new Pages<Group, void, SorvanikGroup>(
    async (offset) => {
      const length = offset ? PAGE_LENGTH : Math.max(PAGE_LENGTH, this.groups.length);
      const { groups, hasMoreItem } = await groupsData().groupList({ offset, length });
      return { items: groups, next: hasMoreItem ? offset + length : undefined };
    },
    ({ id }) => id,
    // Open screens hold the group's object, so it stays and takes over the new record.
    (record, known) => (known ? change(known, record) : new Group(record)),
  );
  /** Set when expenses or payments have changed somebody's figures: the list loads anew when it is next seen. */
  groupNeedToUpdateFromServer = false;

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

  /** To be called when expenses or payments of a group have changed, and with them what its members owe. */
  figuresChanged({ balances }: Group) {
    this.groupNeedToUpdateFromServer = true;
    // Somebody could pay an old debt again, so it is no longer shown. Where nobody has seen any, they are loaded then.
    if (balances.state !== 'new') void balances.start();
  }

  /** To be called when the list is seen again. */
  refreshIfChanged() {
    if (!this.groupNeedToUpdateFromServer && !this.list.hasFailed) return;
    this.groupNeedToUpdateFromServer = false;
    void this.list.refresh();
  }

  getSorvanikById(id: Id) {
    return this.groups.find((group) => group.id === id);
  }

  /** Creates a group, and answers with it. Without an answer it exists, but the list could not be loaded. */
  async createGroup(profile: Parameters<GroupsData['createGroup']>[0]) {
    await groupsData().createGroup(profile);
    return (await this.list.refresh()) ? this.groups[0] : undefined;
  }

  async deleteGroup(group: Group) {
    await groupsData().deleteGroup({ groupId: group.id });
    this.list.remove(group);
  }

  async leaveGroup(group: Group) {
    await groupsData().leaveGroup({ groupId: group.id });
    this.list.remove(group);
  }
}
