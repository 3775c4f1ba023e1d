import { makeAutoObservable } from 'mobx';
import { change, i18n, Icons } from '@/foundation';
import { Sending } from '@/model/Sending';
import { User } from '@/model/User';
import { ExceptionKeys, type NewSorvanikMember, type SorvanikMember } from '@/services';
import { orGone } from '../changes';
import { groupsData } from '../data';
import type { Group } from '../Group';
import { predictingIcon } from '../groupIcons';
import { isSame, type Person } from '../members/Person';
import { getGroups, Sorvanik } from '../Sorvanik';

/** Shorter titles say too little to suggest an icon. */
const SHORTEST_HINT = 4;

export type Member = NewSorvanikMember | SorvanikMember;

/**
 * The title, icon and members of a group. They are sent when the form is confirmed, except the members of a group that
 * exists: each change of those is sent at once.
 */
export class GroupForm {
  title: string;
  logoCode: string;
  private hasChosenIcon = false;
  private newMembers: NewSorvanikMember[] = [myself()];
  /** What stood there at first. */
  private readonly before: GroupForm['profile'];

  /** Ends with the group if it is new, unless the list of groups could not be loaded then. */
  readonly saving = new Sending((): Promise<Group | undefined> =>
    this.group ? this.update(this.group) : this.create(),
  );
  readonly adding = new Sending((people: Person[]) => this.addMembers(people), { mayRepeat: true });

  constructor(readonly group?: Group) {
    this.title = group?.title ?? '';
    this.logoCode = group?.logoCode ?? Icons.walletCheck;
    this.before = this.profile;
    makeAutoObservable<this, 'before'>(
      this,
      { group: false, saving: false, adding: false, before: false },
      { autoBind: true },
    );
  }

  private get profile() {
    return { title: this.title.trim(), logoCode: this.logoCode };
  }

  get members(): Member[] {
    return this.group?.members ?? this.newMembers;
  }

  /** The name of who has made the group. */
  get creatorName() {
    const { group } = this;
    return (group ? group.members.find(({ id }) => id === group.creatorMemberId) : this.newMembers[0])?.nickname ?? '';
  }

  get mayRemoveMembers() {
    return !this.group || this.group.userIsCreator();
  }

  get isBusy() {
    return this.saving.isSending || this.adding.isSending;
  }

  /** The title suggests an icon until the person chooses one. */
  setTitle(title: string) {
    this.title = title;
    if (this.hasChosenIcon) return;
    if (!title) this.logoCode = Icons.walletCheck;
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

  private async create() {
    const before = Sorvanik.getInstance().groups;
    await groupsData().createGroup({ ...this.profile, members: this.newMembers });
    const { groups = [] } = (await getGroups(0)) ?? {};
    return groups.find((group) => !before.includes(group) && group.userIsCreator());
  }

  private async update(group: Group): Promise<undefined> {
    const typed = this.profile;
    await Sorvanik.getInstance().list.refresh();
    const profile = {
      title: newest('title', typed, this.before, group),
      logoCode: newest('logoCode', typed, this.before, group),
    };
    await groupsData().updateGroup({ groupId: group.id, ...profile, members: group.members });
    change<Group>(group, profile);
    void Sorvanik.getInstance().list.refresh();
  }

  /** Returns how many were new. */
  async addMembers(people: Person[]) {
    const added = people.filter((person) => !this.members.some(isSame(person)));
    const { group } = this;
    if (group && added.length) {
      const { sorvanikMembers } = await thenReload(groupsData().addMembers({ groupId: group.id, members: added }));
      for (const member of sorvanikMembers) group.addMember(member);
    } else this.setMembers([...this.newMembers, ...added]);
    return added.length;
  }

  async removeMember(member: Member) {
    const { group } = this;
    if (group && 'id' in member) {
      const deletion = groupsData().deleteMember({ groupId: group.id, memberId: member.id });
      await thenReload(orGone(deletion, ExceptionKeys.EntityNotFoundException));
      group.removeMember(member);
    } else this.setMembers(this.newMembers.filter((each) => each !== member));
  }

  async changeMember(member: Member, person: Person) {
    const { group } = this;
    if (group && 'id' in member) {
      await Sorvanik.getInstance().list.refresh();
      const now = group.members.find(({ id }) => id === member.id) ?? member;
      const changed = {
        nickname: newest('nickname', person, member, now),
        mobileNumber: newest('mobileNumber', person, member, now),
      };
      await thenReload(groupsData().updateMember(changed, { groupId: group.id, memberId: member.id }));
      Sorvanik.getInstance().updateMember(group.id, member.id, changed);
    } else this.setMembers([...this.newMembers.filter((each) => each !== member), person]);
  }

  private setMembers(members: NewSorvanikMember[]) {
    this.newMembers = members;
  }
}

/**
 * What the person has typed, or what stands there now if they have left it as it was. The server takes only all fields
 * together, and friends may have changed the others meanwhile.
 */
const newest = <Field extends string>(
  field: Field,
  typed: Record<Field, string>,
  before: Record<Field, string>,
  now: Record<Field, string>,
) => (typed[field] === before[field] ? now : typed)[field];

/**
 * Loads the members anew once a change of them has ended. After a refusal too: it may be due to what a friend has done
 * meanwhile, and then people have to see that.
 */
const thenReload = <Answer>(sending: Promise<Answer>) =>
  sending.finally(() => void Sorvanik.getInstance().list.refresh());

function myself(): NewSorvanikMember {
  const user = User.getInstance();
  return { nickname: user.displayName() || user.email || '', mobileNumber: user.mobile ?? '', isZefUser: true };
}
