import { makeAutoObservable } from 'mobx';
import { change, i18n, Icons } from '@/foundation';
import { User } from '@/model/User';
import type { NewSorvanikMember, SorvanikMemberDto } from '@/services';
import { groupsData } from '../data';
import type { Group } from '../Group';
import { predictingIcon } from '../groupIcons';
import { isSame, type Person } from '../members/Person';
import { Sorvanik } from '../Sorvanik';

/** Shorter titles say too little to suggest an icon. */
const SHORTEST_HINT = 4;

export type Member = NewSorvanikMember | SorvanikMemberDto;

/**
 * The title, icon and members of a group. They are sent when the form is confirmed, except the members of a group that
 * exists: each change of those is sent at once.
 */
export class GroupForm {
  title: string;
  logoCode: string;
  isBusy = false;
  private hasChosenIcon = false;
  private newMembers: NewSorvanikMember[] = [myself()];

  constructor(readonly group?: Group) {
    this.title = group?.title ?? '';
    this.logoCode = group?.logoCode ?? Icons.walletCheck;
    makeAutoObservable(this, { group: false }, { autoBind: true });
  }

  get members(): Member[] {
    return this.group?.members ?? this.newMembers;
  }

  /** Who is told to have made the group. */
  get creatorName() {
    const { group } = this;
    return (group ? group.members.find(({ id }) => id === group.creatorMemberId) : this.newMembers[0])?.nickname ?? '';
  }

  get mayRemoveMembers() {
    return !this.group || this.group.userIsCreator();
  }

  /** The title suggests an icon until the person chooses one. */
  setTitle(title: string) {
    this.title = title;
    if (this.hasChosenIcon) return;
    if (!title) this.logoCode = this.group?.logoCode ?? Icons.walletCheck;
    else if (title.length >= SHORTEST_HINT) this.logoCode = predictingIcon(title) ?? this.logoCode;
  }

  chooseIcon(icon: string) {
    this.logoCode = icon;
    this.hasChosenIcon = true;
  }

  /** What is still missing, if anything. */
  get problem() {
    const { titleIsRequired, creatorNameIsRequired } = i18n.sorvanik;
    if (!this.title.trim()) return titleIsRequired;
    return this.group || this.creatorName ? undefined : creatorNameIsRequired;
  }

  /** Answers with the new group, unless the list could not be loaded then. */
  async create() {
    const { title, logoCode, newMembers: members } = this;
    return this.whileBusy(() => Sorvanik.getInstance().createGroup({ title: title.trim(), logoCode, members }));
  }

  async update(group: Group) {
    const profile = { title: this.title.trim(), logoCode: this.logoCode };
    await this.whileBusy(() => groupsData().updateGroup({ groupId: group.id, ...profile, members: group.members }));
    change<Group>(group, profile);
  }

  /** Answers whether anybody was new. */
  async addMembers(people: Person[]) {
    const added = people.filter((person) => !this.members.some(isSame(person)));
    const { group } = this;
    if (!added.length) return false;
    if (group) {
      const { sorvanikMembers } = await this.whileBusy(() =>
        groupsData().addMembers({ groupId: group.id, members: added }),
      );
      group.setMembers([...group.members, ...sorvanikMembers]);
    } else this.setMembers([...this.newMembers, ...added]);
    return true;
  }

  async removeMember(member: Member) {
    const { group } = this;
    if (group && 'id' in member) {
      await groupsData().deleteMember({ groupId: group.id, memberId: member.id });
      group.setMembers(group.members.filter(({ id }) => id !== member.id));
    } else this.setMembers(this.newMembers.filter((each) => each !== member));
  }

  async changeMember(member: Member, person: Person) {
    const { group } = this;
    if (group && 'id' in member) {
      await groupsData().updateMember(person, { groupId: group.id, memberId: member.id });
      // With another number it can be somebody else, who may not have the app.
      const { isZefUser, ...rest } = member;
      const changed = isSame(person)(member) ? { ...rest, isZefUser } : rest;
      group.setMembers(group.members.map((each) => (each.id === member.id ? { ...changed, ...person } : each)));
    } else this.setMembers([...this.newMembers.filter((each) => each !== member), person]);
  }

  private setMembers(members: NewSorvanikMember[]) {
    this.newMembers = members;
  }

  private async whileBusy<Answer>(work: () => Promise<Answer>) {
    this.setBusy(true);
    try {
      return await work();
    } finally {
      this.setBusy(false);
    }
  }

  private setBusy(isBusy: boolean) {
    this.isBusy = isBusy;
  }
}

function myself(): NewSorvanikMember {
  const user = User.getInstance();
  return { nickname: user.displayName() || user.email || '', mobileNumber: user.mobile ?? '', isZefUser: true };
}
