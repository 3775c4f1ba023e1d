/*
 * Lists, creates, changes and deletes groups that share costs, and takes members in or lets them
 * go. A route on a single group starts with openGroup, which yields the group and the caller's own
 * member in it; changes are made in place and noted with writeDown, unless the group itself is
 * deleted. Members who leave stay in group.members with hasLeft set, and takeIn and letGo switch
 * that mark. Balances and shares aren't stored but worked out by the functions from sorvanikSums.
 */
import type { SorvanikGroup, SorvanikMember } from '@/services/operations/sorvanik';
import { ofGroup, once, openGroup, ownMember, present, writeDown } from './sorvanikGroups';
import { balanceOf, partOf, totalOf } from './sorvanikSums';
import { mobileFrom } from '../country/numbers';
import { fullName, nameOf } from '../country/people';
import type { CostGroup, CostMember } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { list, matching, mobileNumber, type Reader, record, short, text, textIfGiven, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { hasMore, pageOf } from './period';

const mobile: Reader<string> = (value) => mobileNumber(mobileFrom(text(value)));
const newMember = { nickname: short(textIfGiven), mobileNumber: mobile };
const ofMember = { ...ofGroup, memberId: whole };
/** The phones of all members draw these. The icon is the code of one in the app's font. */
const profile = { title: short(text), logoCode: matching(/^e[\da-f]{3}$/) };

/** More than share their costs. The phones of all members load them all. */
const maxMembers = 200;

/** Another server may send no more groups than these, however many are asked for. */
const fewAtOnce = 10;

/** Groups of people who share costs, and their members. */
export function sorvanik(api: Api, { state, photos, switches }: Sandbox) {
  // The current users are searched each time, so a member counts as a user from the moment
  // somebody signs up with the number.
  const isUser = (number: string) => state.users.some((user) => user.mobile === number);
  const asSubject = ({ title, logoCode }: CostGroup) => ({ group: { title, logoCode } });
  const memberSubject = ({ nickname }: CostMember) => ({ member: { nickName: nickname } });

  const memberDto = ({ id, nickname, mobile: number }: CostMember): SorvanikMember => ({
    id,
    nickname,
    // Another server may keep the numbers of people without an account to itself.
    mobileNumber: switches.now.otherServer && !isUser(number) ? '' : number,
    isZefUser: isUser(number),
  });

  // Only members who are present are found, so somebody who has left can't be renamed or removed
  // again.
  const memberOf = (group: CostGroup, memberId: number) => {
    const member = present(group).find(({ id }) => id === memberId);
    if (!member) throw new Refusal('EntityNotFoundException');
    return member;
  };

  /** Takes people in. Former members get their old place again. */
  const takeIn = (group: CostGroup, people: { nickname: string | undefined; mobileNumber: string }[]) => {
    // Present and new numbers are checked together, which catches a newcomer listed twice as well
    // as one who is already in: three present and two new with one number in common are 5 numbers
    // but 4 different ones. Former members don't count towards the limit. Both checks come before
    // the first change, so a refusal takes nobody in.
    const numbers = [...present(group).map((member) => member.mobile), ...people.map((each) => each.mobileNumber)];
    if (new Set(numbers).size < numbers.length) throw new Refusal('DuplicateEntityException');
    if (numbers.length > maxMembers) throw new Refusal('ValidationException');
    return people.map(({ nickname = '', mobileNumber: number }) => {
      // This looks among former members too. Whoever returns keeps their id, and with it their
      // part in old expenses, but gets the nickname sent now, or an empty one if none is sent.
      let member = group.members.find((each) => each.mobile === number);
      if (!member) group.members.push((member = { id: ++state.lastId, nickname, mobile: number }));
      return Object.assign(member, { nickname, hasLeft: false });
    });
  };

  const letGo = (group: CostGroup, member: CostMember) => {
    // A balance below zero is a debt, and nobody leaves with one; somebody who is owed money may
    // go. The member is only marked, so that old expenses and payments still find the id.
    if (balanceOf(group, member.id) < 0) throw new Refusal('SorvanikMemberHasUnPaidDebtException');
    member.hasLeft = true;
  };

  api.user('GET /api/sorvanik/groups', { fields: { offset: whole, length: whole } }, ({ user, data }) => {
    const own = state.costGroups.flatMap((group) => {
      const self = ownMember(group, user);
      return self ? [{ group, self }] : [];
    });
    // The shortened page goes to hasMore as well, so that it judges by what is really sent: of 25
    // groups, with 50 asked for and 10 sent, more remain.
    const page = { ...data, length: switches.now.otherServer ? Math.min(data.length, fewAtOnce) : data.length };
    const groups = pageOf(own, page).map(({ group, self }): SorvanikGroup => ({
      id: group.id,
      title: group.title,
      logoCode: group.logoCode,
      members: present(group).map(memberDto),
      formerMembers: group.members.filter(({ hasLeft }) => hasLeft).map(({ id, nickname }) => ({ id, nickname })),
      totalAmountOfExpenses: group.expenses.reduce((sum, expense) => sum + totalOf(expense), 0),
      currentMemberTotalExpensesAmount: partOf(group, self.id),
      balancedDebt: balanceOf(group, self.id),
      creatorMemberId: group.creatorId,
    }));
    return { groups, hasMoreItem: hasMore(own, page) };
  });

  api.user(
    'POST /api/sorvanik/group',
    { ...once, fields: { ...profile, members: list(record(newMember)) } },
    ({ user, data: { title, logoCode, members } }) => {
      const group: CostGroup = {
        id: ++state.lastId,
        title,
        logoCode,
        creatorId: 0,
        members: [],
        expenses: [],
        payments: [],
        activities: [],
      };
      // The phone may have listed the creator among the members. That entry is then used for its
      // nickname and taken out of the rest, as takeIn would refuse the same number twice.
      const own = members.find((member) => member.mobileNumber === user.mobile);
      const creator = own ?? { nickname: fullName(nameOf(user.nationalId)), mobileNumber: user.mobile };
      // The creator goes first, so the first member that comes back is theirs, and its id replaces
      // the 0 in creatorId. The group joins the state only afterwards, so a refused list of
      // members leaves no group behind.
      const [self] = takeIn(group, [creator, ...members.filter((member) => member !== own)]);
      group.creatorId = self!.id;
      state.costGroups.unshift(group);
      writeDown(group, self!, 'GROUP', 'ADD', asSubject(group));
    },
  );

  // The phone sends the members too. They may be out of date by now, and have operations of their own.
  api.user('PATCH /api/sorvanik/group/:groupId', { fields: { ...ofGroup, ...profile } }, (call) => {
    const { group, self } = openGroup(state, call);
    const { title, logoCode } = call.data;
    Object.assign(group, { title, logoCode });
    writeDown(group, self, 'GROUP', 'MODIFY', asSubject(group));
  });

  api.user('DELETE /api/sorvanik/group/:groupId', { ...once, fields: ofGroup }, async (call) => {
    const { group, self } = openGroup(state, call);
    if (self.id !== group.creatorId) throw new Refusal('PermissionException');
    // The group leaves the state before the first wait, so no other request can open it while its
    // photos are being removed.
    state.costGroups = state.costGroups.filter((each) => each !== group);
    for (const { photo } of group.expenses) if (photo) await photos.remove(photo);
  });

  api.user('POST /api/sorvanik/group/:groupId/member/exit', { ...once, fields: ofGroup }, (call) => {
    const { group, self } = openGroup(state, call);
    letGo(group, self);
    writeDown(group, self, 'GROUP', 'EXIT_GROUP', asSubject(group));
  });

  api.user(
    'POST /api/sorvanik/group/:groupId/members',
    { ...once, fields: { ...ofGroup, members: list(record(newMember)) } },
    (call) => {
      const { group, self } = openGroup(state, call);
      const added = takeIn(group, call.data.members);
      for (const member of added) writeDown(group, self, 'MEMBER', 'ADD', memberSubject(member));
      return { sorvanikMembers: added.map(memberDto) };
    },
  );

  api.user(
    'PATCH /api/sorvanik/group/:groupId/member/:memberId',
    { fields: { ...ofMember, nickname: short(text), mobileNumber: mobile } },
    (call) => {
      const { group, self } = openGroup(state, call);
      const { memberId, nickname, mobileNumber: number } = call.data;
      const member = memberOf(group, memberId);
      // A member who uses the app keeps their number: money that is owed to them would go to the owner of another one.
      if (number !== member.mobile && isUser(member.mobile)) throw new Refusal('OperationNotPermittedException');
      // Former members count here, unlike in the check for duplicates in takeIn: people who return
      // are found by their number, so it may belong to only one member of the group.
      if (group.members.some((other) => other !== member && other.mobile === number)) {
        throw new Refusal('DuplicateEntityException');
      }
      Object.assign(member, { nickname, mobile: number });
      writeDown(group, self, 'MEMBER', 'MODIFY', memberSubject(member));
    },
  );

  api.user('DELETE /api/sorvanik/group/:groupId/member/:memberId', { ...once, fields: ofMember }, (call) => {
    const { group, self } = openGroup(state, call);
    if (self.id !== group.creatorId) throw new Refusal('PermissionException');
    const member = memberOf(group, call.data.memberId);
    letGo(group, member);
    writeDown(group, self, 'MEMBER', 'DELETE', memberSubject(member));
  });
}
