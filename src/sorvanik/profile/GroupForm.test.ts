import { expect, test, vi } from 'vitest';
import { Icons } from '@/foundation';
import { User } from '@/model/User';
import { Services } from '@/services';
import { Group } from '../Group';
import { groupRecord } from '../testing/records';
import { GroupForm } from './GroupForm';

Object.assign(User.getInstance(), { name: 'Ali', mobile: '09120000001' });

test('the title suggests an icon until the person chooses one', () => {
  const form = new GroupForm();
  const iconFor = (title: string) => {
    form.setTitle(title);
    return form.logoCode;
  };
  expect(iconFor('آپارت')).toBe(Icons.buildings);
  expect(iconFor('ساختمان ما')).toBe(Icons.buildings);
  expect(iconFor('')).toBe(Icons.walletCheck);
  form.chooseIcon(Icons.pet);
  expect(iconFor('دانشگاه')).toBe(Icons.pet);
});

test('a new group has the person in it, and each number once', async () => {
  const form = new GroupForm();
  expect(await form.addMembers([{ nickname: 'I', mobileNumber: '+989120000001' }])).toBe(0);
  await form.addMembers([{ nickname: 'Sara', mobileNumber: '09120000002' }]);
  await form.addMembers([{ nickname: 'Reza', mobileNumber: '09120000004' }]);
  await form.changeMember(form.members[1]!, { nickname: 'Sara A', mobileNumber: '09120000003' });
  expect(form.members).toEqual([
    { nickname: 'Ali', mobileNumber: '09120000001', isZefUser: true },
    { nickname: 'Reza', mobileNumber: '09120000004' },
    { nickname: 'Sara A', mobileNumber: '09120000003' },
  ]);
  await form.removeMember(form.members[1]!);
  expect(form.members).toHaveLength(2);
});

test('members of a group that exists are sent at once if somebody is new, and keep their names when they are gone', async () => {
  const sara = { id: 2, nickname: 'Sara', mobileNumber: '09120000002', isZefUser: true };
  const group = new Group(groupRecord({ creatorMemberId: 2, members: [sara] }));
  const reza = { id: 3, nickname: 'Reza', mobileNumber: '09120000003' };
  const add = vi.spyOn(Services.sorvanik, 'addMembers').mockResolvedValue({ sorvanikMembers: [reza] });
  const form = new GroupForm(group);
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
  await form.addMembers([{ nickname: 'Reza', mobileNumber: '09120000003' }]);
  expect(group.formerMembers).toEqual([]);
});
