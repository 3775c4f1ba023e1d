/*
 * Checks the title, icon and detail that `describe` makes of log entries, row by row: one for each
 * subject, payments in both directions, an unknown action and an entry without a subject.
 */
import { expect, test } from 'vitest';
import { Icons } from '@/foundation';
import { User } from '@/model/User';
import type { SorvanikActivity } from '@/services';
import { Group } from '../Group';
import { groupRecord, membersNamed } from '../testing/records';
import { describe } from './describe';

// The person has to be known before entries are described, or no member would be shown as "you".
Object.assign(User.getInstance(), { mobile: '09120000001', name: 'علی' });

/**
 * Both members bear the same name, so only the id can tell the person from the other one.
 */
const group = new Group(groupRecord({ members: membersNamed('علی', 'علی') }));

const money = { icon: Icons.money };
/**
 * The creditor comes first: it is the one who has paid.
 */
const paid = (creditorMemberId: number, debtorMemberId: number) => ({
  payment: { creditorMemberId, debtorMemberId, amount: 5000 },
});

test.each<[Partial<SorvanikActivity>, ReturnType<typeof describe>]>([
  [
    { group: { title: 'سفر', logoCode: 'e95f' }, actionType: 'EXIT_GROUP' },
    { title: 'ترک گروه', icon: 'e95f', detail: 'سفر' },
  ],
  [{ member: { nickName: 'سارا' } }, { title: 'افزودن عضو به گروه', icon: Icons.user, detail: 'سارا' }],
  [paid(2, 1), { ...money, title: 'پرداخت از علی به شما', detail: 'مبلغ 5,000 ریال', isIncome: true }],
  [paid(1, 2), { ...money, title: 'پرداخت از شما به علی', detail: 'مبلغ 5,000 ریال', isIncome: false }],
  [{ expense: { title: 'شام', debtors: [] } }, { ...money, title: 'ثبت هزینه شام', detail: 'مبلغ 0 ریال' }],
  [
    { expense: { title: 'شام', debtors: [] }, actionType: 'NEW' as never },
    { ...money, title: ' شام', detail: 'مبلغ 0 ریال' },
  ],
  [{}, undefined],
])('an entry of the log says what was changed: %j', (activity, description) => {
  // A row's own actionType replaces ADD, as it is spread last.
  const entry = { actionDate: '2025-03-20T20:00:00+0330', actionType: 'ADD' as const, ...activity };
  expect(describe(entry, group)).toEqual(description);
});
