/*
 * Tests how the group form keeps its title, icon and members, both for a new group and for one
 * that exists. The services are stubbed, while the form, the group and the shared list are real,
 * so a change runs through the form to the stub and comes back with a reload. Several reloads are
 * started without being awaited, which is why some results are polled.
 */
import { expect, test, vi } from 'vitest';
import { Icons } from '@/foundation';
import { User } from '@/model/User';
import { Services } from '@/services';
import { Group } from '../Group';
import { groupRecord, membersNamed } from '../testing/records';
import { invitation } from '../members/showMemberMenu';
import { memberShares } from '../members/memberShares';
import { Sorvanik } from '../Sorvanik';
import { GroupForm } from './GroupForm';

// Has to come before the first form, since a new form makes its first member from this user.
Object.assign(User.getInstance(), { name: 'Ali', mobile: '09120000001' });

test('the title suggests an icon until the person chooses one', () => {
  const form = new GroupForm();
  const iconFor = (title: string) => {
    form.setTitle(title);
    return form.logoCode;
  };
  // This title reaches the limit of four characters from which an icon is suggested. An empty
  // title is a case of its own and brings back the default icon.
  expect(iconFor('آپارت')).toBe(Icons.buildings);
  expect(iconFor('ساختمان ما')).toBe(Icons.buildings);
  expect(iconFor('')).toBe(Icons.walletCheck);
  // From here on setTitle returns before it suggests anything, so the pet stays whatever is typed.
  form.chooseIcon(Icons.pet);
  expect(iconFor('دانشگاه')).toBe(Icons.pet);
});

test('an invitation names a group as its members find it', () => {
  const [fresh, saved] = [new GroupForm(), new GroupForm(new Group(groupRecord({ title: 'Sea' })))];
  for (const form of [fresh, saved]) form.setTitle('Lake');
  // The expression takes what follows the colon and two spaces, up to the end of that line. The
  // new group has no saved name, so its typed "Lake" is used.
  expect([fresh, saved].map((form) => /: {2}(.*)/.exec(invitation(form))![1])).toEqual(['Lake', 'Sea']);
});

test('a new group has the person in it, and each number once', async () => {
  const form = new GroupForm();
  // This is the user's own number in its international form, so nobody is new and the result is 0.
  expect(await form.addMembers([{ nickname: 'I', mobileNumber: '+989120000001' }])).toBe(0);
  await form.addMembers([{ nickname: 'Sara', mobileNumber: '09120000002' }]);
  await form.addMembers([{ nickname: 'Reza', mobileNumber: '09120000004' }]);
  // In a new group a changed member is taken out and added at the end, which is why Reza stands
  // before Sara A below.
  await form.changeMember(form.members[1]!, { nickname: 'Sara A', mobileNumber: '09120000003' });
  expect(form.members).toEqual([
    { nickname: 'Ali', mobileNumber: '09120000001', isZefUser: true },
    { nickname: 'Reza', mobileNumber: '09120000004' },
    { nickname: 'Sara A', mobileNumber: '09120000003' },
  ]);
  // Index 1 is Reza by now, so Ali and Sara A remain.
  await form.removeMember(form.members[1]!);
  expect(form.members).toHaveLength(2);
});

test('members of a group that exists are sent at once if somebody is new, and keep their names when they are gone', async () => {
  const sara = { id: 2, nickname: 'Sara', mobileNumber: '09120000002', isZefUser: true };
  const group = new Group(groupRecord({ creatorMemberId: 2, members: [sara] }));
  const reza = { id: 3, nickname: 'Reza', mobileNumber: '09120000003' };
  const add = vi.spyOn(Services.sorvanik, 'addMembers').mockResolvedValue({ sorvanikMembers: [reza] });
  const form = new GroupForm(group);
  // Neither of these two calls has anybody new: first an empty list, then Sara's number written
  // with country code and spaces.
  await form.addMembers([]);
  await form.addMembers([{ nickname: 'Sara', mobileNumber: '+98 912 000 0002' }]);
  expect(add).not.toHaveBeenCalled();
  await form.addMembers([{ nickname: 'Reza', mobileNumber: '09120000003' }]);
  expect(group.members).toEqual([sara, reza]);
  expect(form.mayRemoveMembers).toBe(false);

  vi.spyOn(Services.sorvanik, 'deleteMember').mockResolvedValue();
  await form.removeMember(reza);
  expect(group.members).toEqual([sara]);
  expect(group.findMemberById(reza.id)).toBe('Reza');
  // Reza comes back with the same id, so he must not be kept among the former members as well.
  await form.addMembers([{ nickname: 'Reza', mobileNumber: '09120000003' }]);
  expect(group.formerMembers).toEqual([]);
});

test('what friends do to a group meanwhile stays, and is seen', async () => {
  const server = Services.sorvanik;
  const [ali, sara, reza] = membersNamed('Ali', 'Sara', 'Reza');
  let saved = groupRecord({ members: [ali!, sara!] });
  // The stub reads the variable at each call, so assigning a new record to it is how a friend's
  // change reaches the next reload.
  vi.spyOn(server, 'groupList').mockImplementation(async () => ({ groups: [saved], hasMoreItem: false }));
  const { list } = Sorvanik.getInstance();
  await list.refresh();
  const group = list.items[0]!;
  const form = new GroupForm(group);

  saved = { ...saved, title: 'Sea', members: [ali!, sara!, reza!], balancedDebt: -500 };
  const update = vi.spyOn(server, 'updateGroup').mockResolvedValue();
  form.chooseIcon(Icons.pet);
  await form.saving.start();
  // The title was left alone, so the friend's "Sea" is sent; the icon was chosen here, so it wins
  // over the one in the reloaded record.
  expect(update.mock.lastCall![0]).toMatchObject({ title: 'Sea', logoCode: Icons.pet, members: saved.members });

  // Somebody corrects Sara's number while her name is changed.
  const corrected = { ...sara!, mobileNumber: '09120000009' };
  saved = { ...saved, members: [ali!, corrected, reza!] };
  const change = vi.spyOn(server, 'updateMember').mockResolvedValue(undefined);
  await form.changeMember(sara!, { nickname: 'Sara A', mobileNumber: sara!.mobileNumber });
  // Just the nickname differs from the member that was passed in, so the number is taken from the
  // reloaded group.
  expect(change.mock.lastCall![0]).toEqual({ nickname: 'Sara A', mobileNumber: corrected.mobileNumber });

  // Sara has left by herself.
  saved = { ...saved, members: [ali!, reza!] };
  // That she is gone already counts as a successful removal, so removeMember doesn't throw.
  vi.spyOn(server, 'deleteMember').mockRejectedValue({ errorCode: 'EntityNotFoundException' });
  await form.removeMember(sara!);
  expect(group.members).toEqual([ali, reza]);
  const mina = { ...reza!, id: 4, nickname: 'Mina', mobileNumber: '09120000004' };
  saved = { ...saved, members: [ali!, reza!, mina] };
  const refusal = { errorCode: 'DuplicateEntityException' };
  vi.spyOn(server, 'addMembers').mockRejectedValue(refusal);
  await expect(form.addMembers([mina])).rejects.toBe(refusal);
  // The refused call has still set off a reload, which brings in Mina, whom a friend had added.
  await expect.poll(() => group.members).toEqual(saved.members);

  // Somebody has spent something.
  saved = { ...saved, balancedDebt: -900 };
  vi.spyOn(server, 'memberShare').mockResolvedValue({ totalExpensesOfGroup: 900, memberTotalExpenses: [] });
  await memberShares(group).refresh();
  expect(group.balancedDebt).toBe(-900);
});
