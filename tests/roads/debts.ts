import { expect } from 'vitest';
import type { SorvanikGroup, SorvanikPayment } from '@/services';
import type { Phone } from '../../sandbox/testing/Phone';
import type { Walker } from '../walker';

const groups = '/api/sorvanik/group';

/** The newest group that a friend has with the person. */
export async function groupWith({ person }: Walker, friend: Phone) {
  const { data } = await friend.ask<{ groups: SorvanikGroup[] }>(`GET ${groups}s?offset=0&length=20&`);
  return data.groups.find(({ members }) => members!.some(({ mobileNumber }) => mobileNumber === person.mobile))!;
}

/** A friend pays something for the person, in a new group. Returns its name, which no other has. */
export async function oweInGroup(walker: Walker, friend: Phone) {
  const title = `سفر ${Array.from({ length: 6 }, () => walker.random.pick([...'ابپتجدرزسش'])).join('')}`;
  const members = [
    { nickname: 'دوست', mobileNumber: friend.mobile },
    { nickname: 'من', mobileNumber: walker.person.mobile },
  ];
  await friend.ask(`POST ${groups}`, { body: { title, logoCode: 'e953', members } });
  const { id, members: joined } = await groupWith(walker, friend);
  const [creditorMemberId, debtorMemberId] = joined!.map((member) => member.id);
  await friend.ask(`POST ${groups}/${id}/expense`, {
    body: {
      title: 'شام',
      category: 'RESTAURANT',
      creditorMemberId,
      transactionDate: '2025-03-20T20:00:00+0330',
      debtors: [
        {
          debtorMemberId,
          amount: walker.random.whole(50, 900) * 1000,
        },
      ],
    },
  });
  return title;
}

/** A payment counts once in the group, or the person has been told that it may not count. */
export async function checkGroup(walker: Walker, friend: Phone, paid: number[]) {
  const { id } = await groupWith(walker, friend);
  const { data } = await friend.ask<{ payments: SorvanikPayment[] }>(`GET ${groups}/${id}/payments`);
  const counted = data.payments.map(({ amount }) => amount);
  const story = walker.story.slice(walker.story.lastIndexOf('a debt in a group'));
  // The last one is the button of the sheet that says so.
  const isTold = story.some((line) => /در گروه ثبت نشد|told: unknown|reload|متوجه شدم/.test(line));
  if (isTold) expect(counted.length).toBeLessThanOrEqual(paid.length);
  else expect(counted).toEqual(paid.toReversed());
}
