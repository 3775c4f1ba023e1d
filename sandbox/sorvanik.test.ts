// @vitest-environment node
import { expect, test } from 'vitest';
import type {
  BalancedTransaction,
  Expense,
  SorvanikActivity,
  SorvanikGroup,
  SorvanikMember,
  SorvanikPayment,
} from '@/services/operations/sorvanik';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

const bank = practiceBank();

const groupsOf = async (phone: Phone) =>
  (await phone.ask<{ groups: SorvanikGroup[] }>('GET /api/sorvanik/groups?offset=0&length=10&')).data.groups;
/**
 * This is 20:20 in UTC. The test of the photo expects the text back unchanged, so the offset must
 * survive storage.
 */
const date = '2025-03-20T23:50:00+0330';
/**
 * Accepted as a picture, whereas the bytes of 'a text' are refused further down: the content
 * counts, not just the base64.
 */
const photo = Buffer.from([0xff, 0xd8, 0xff, 1, 2, 3]).toString('base64');

/** Ali has made a group with Sara, who is signed up, and Reza, who isn't. */
async function friends(first: number) {
  // friends(100) gives 09120000100 and so on. The tests start a hundred apart, so their numbers
  // don't meet, not even number(50), which is 09120000150.
  const number = (index: number) => `0912${String(first + index).padStart(7, '0')}`;
  const [ali, sara] = [0, 1].map((index) => bank.phone(String(first + index).padStart(10, '1'), number(index)));
  await ali!.signUp();
  await sara!.signUp();
  const members = [
    { nickname: 'Ali', mobileNumber: ali!.mobile, isZefUser: true },
    { nickname: 'Sara', mobileNumber: sara!.mobile.replace('0912', '+98 912 ') },
    { nickname: 'Reza', mobileNumber: number(2), isZefUser: true },
  ];
  // Sara's number is sent as '+98 912 0000101' and has to be brought into the usual form to find
  // her account. Reza is passed off as a user, which the server must not believe.
  await ali!.ask('POST /api/sorvanik/group', { body: { title: 'سفر', logoCode: 'e953', members } });
  const [group] = await groupsOf(ali!);
  // The members come back in the order in which they were sent: Ali, Sara, Reza.
  const ids = group!.members!.map(({ id }) => Number(id)) as [number, number, number];
  return { ali: ali!, sara: sara!, ids, address: `/api/sorvanik/group/${group!.id}`, number };
}

/**
 * The creditor is who laid out the money, and each share is a pair of member id and amount. The
 * changes are spread last, so they can replace any field. No total is sent unless a test adds one.
 */
const expense = (creditorMemberId: number, shares: [number, number][], changes: object = {}) => ({
  title: 'شام',
  category: 'RESTAURANT',
  creditorMemberId,
  transactionDate: date,
  debtors: shares.map(([debtorMemberId, amount]) => ({
    debtorMemberId,
    amount,
  })),
  ...changes,
});

test('who is invited by number finds the group, also after a change of number, and strangers do not', async () => {
  const { ali, sara, ids, address, number } = await friends(100);
  const [group] = await groupsOf(sara);
  expect(group).toMatchObject({
    title: 'سفر',
    creatorMemberId: ids[0],
    members: [
      { nickname: 'Ali', isZefUser: true },
      { nickname: 'Sara', mobileNumber: sara.mobile, isZefUser: true },
      { nickname: 'Reza', isZefUser: false },
    ],
  });

  const newMobileNumber = number(9);
  await sara.ask('POST /api/user/change-mobile-ticket', { body: { newMobileNumber } });
  await sara.ask('POST /api/user/change-mobile', {
    body: { newMobileNumber, ticket: await sara.code(newMobileNumber) },
  });
  // Same member id, new number: debts are tied to the id, so a change of number must not make her
  // another member.
  expect((await groupsOf(sara))[0]!.members![1]).toMatchObject({ id: ids[1], mobileNumber: newMobileNumber });

  const stranger = bank.phone('1234567891', number(50));
  await stranger.signUp();
  expect(await groupsOf(stranger)).toEqual([]);
  // Each row names the person, the route, the expected refusal and a body if needed. A stranger
  // isn't even told that the group exists, while a member learns that permission is missing. The
  // last two rows would give one number to two members.
  for (const [person, route, errorCode, body] of [
    [stranger, `GET ${address}/expenses`, 'SorvanikGroupNotFoundException'],
    [sara, `DELETE ${address}`, 'PermissionException'],
    [sara, `DELETE ${address}/member/${ids[2]}`, 'PermissionException'],
    [ali, `PATCH ${address}/member/${ids[2]}`, 'DuplicateEntityException', { nickname: 'R', mobileNumber: ali.mobile }],
    [
      ali,
      `POST ${address}/members`,
      'DuplicateEntityException',
      { members: [{ nickname: 'R', mobileNumber: number(2) }] },
    ],
  ] as const) {
    // The route is passed as the message, so a failure shows which row it was.
    expect((await person.ask(route, { body })).data.errorCode, route).toBe(errorCode);
  }
});

test('expenses and payments settle to nothing, and whoever owes stays', async () => {
  const { ali, sara, ids, address } = await friends(200);
  const [a, s, r] = ids;
  const add = (body: object) => ali.ask(`POST ${address}/expense`, { body });
  // Ali lays out 900 for three, so Sara and Reza owe him 300 each.
  await add(
    expense(
      a,
      [
        [a, 300],
        [s, 300],
        [r, 300],
      ],
      { encodedReceiptPhoto: photo },
    ),
  );
  // Sara lays out 601, of which 200 are for Ali. That lowers her debt to him from 300 to 100.
  await add(
    expense(s, [
      [a, 200],
      [s, 401],
    ]),
  );
  // 900 + 601 = 1501 in all. Ali's shares are 300 + 200 = 500, and as he paid 900, the group owes
  // him 400.
  expect((await groupsOf(ali))[0]).toMatchObject({
    totalAmountOfExpenses: 1501,
    currentMemberTotalExpensesAmount: 500,
    balancedDebt: 400,
  });
  const balances = async () =>
    (await ali.ask<Record<string, BalancedTransaction[]>>(`POST ${address}/balance-transactions`, { body: {} })).data;
  // The 400 owed to Ali are split into 300 from Reza and 100 from Sara.
  expect(await balances()).toEqual({
    userBalancedTransactions: [
      { debtorMemberId: r, creditorMemberId: a, amount: 300 },
      { debtorMemberId: s, creditorMemberId: a, amount: 100 },
    ],
    othersBalancedTransactions: [],
  });

  const leave = () => sara.ask(`POST ${address}/member/exit`);
  expect((await leave()).data.errorCode).toBe('SorvanikMemberHasUnPaidDebtException');
  // In a payment, the creditor is the one who hands over the money, here Sara.
  const pay = (amount: number) =>
    sara.ask(`POST ${address}/payment`, {
      body: { creditorMemberId: s, debtorMemberId: a, amount, transactionDate: date },
    });
  expect((await pay(0)).data.errorCode).toBe('InvalidAmountException');
  await pay(40);
  // The same payment again counts as a repeated request, not as a second payment: 100 - 40 = 60
  // remain, not 20.
  await pay(40);
  expect((await balances()).userBalancedTransactions).toContainEqual({
    debtorMemberId: s,
    creditorMemberId: a,
    amount: 60,
  });
  const payments = async () =>
    (await ali.ask<{ payments: SorvanikPayment[] }>(`GET ${address}/payments`)).data.payments;
  const [payment] = await payments();
  expect(payment).toMatchObject({ creditorId: s, debtorId: a, amount: 40 });
  // Raises the one recorded payment from 40 to 100, which settles Sara's debt. The amount may also
  // come as text.
  await ali.ask(`PUT ${address}/payment/${payment!.id}`, {
    body: { creditorMemberId: s, debtorMemberId: a, amount: '100', transactionDate: date },
  });
  expect((await groupsOf(sara))[0]!.balancedDebt).toBe(0);

  expect((await leave()).status).toBe(200);
  expect(await groupsOf(sara)).toEqual([]);
  // Sara stays known by id and name after leaving, since the expenses still refer to her.
  expect((await groupsOf(ali))[0]!.formerMembers).toEqual([{ id: s, nickname: 'Sara' }]);
  const back = { members: [{ nickname: 'Sara', mobileNumber: sara.mobile }] };
  const { sorvanikMembers } = (
    await ali.ask<{ sorvanikMembers: SorvanikMember[] }>(`POST ${address}/members`, { body: back })
  ).data;
  // Invited again by the same number, she gets her old id back and with it her history.
  expect(sorvanikMembers).toMatchObject([{ id: s, isZefUser: true }]);

  const log = async (type = '') =>
    (await ali.ask<{ activities: SorvanikActivity[] }>(`GET ${address}/activities?activityTypes=${type}&`)).data
      .activities;
  // Newest first. Read from the end: the group, two expenses, Sara's payment, its change, her exit
  // and her return. Refused and repeated requests leave no entry.
  expect((await log()).map(({ actionType, actorMember }) => `${actorMember!.nickname} ${actionType}`)).toEqual([
    'Ali ADD',
    'Sara EXIT_GROUP',
    'Ali MODIFY',
    'Sara ADD',
    'Ali ADD',
    'Ali ADD',
    'Ali ADD',
  ]);
  // Her exit isn't of this type, so only her return is found.
  expect(await log('MEMBER')).toMatchObject([{ member: { nickName: 'Sara' } }]);
});

test('an expense keeps its photo until another one or none is sent, and adds up', async () => {
  const { ali, ids, address } = await friends(300);
  const [a, s] = ids;
  await ali.ask(`POST ${address}/expense`, {
    body: expense(
      a,
      [
        [a, 600],
        [s, 400],
      ],
      { encodedReceiptPhoto: photo },
    ),
  });
  const { expenses } = (await ali.ask<{ expenses: Expense[] }>(`GET ${address}/expenses?length=1000&offset=0&`)).data;
  expect(expenses).toMatchObject([{ totalAmount: 1000, currentMemberExpenseShareAmount: 600, transactionDate: date }]);
  // The list leaves photos out; they come with the single expense.
  expect(expenses[0]).not.toHaveProperty('encodedReceiptPhoto');
  const own = `${address}/expense/${expenses[0]!.id}`;
  const kept = async () => (await ali.ask<Expense>(`GET ${own}`)).data.encodedReceiptPhoto;

  const change = (body: object) => ali.ask(`PUT ${own}`, { body });
  // Creditor, shares and total change, but no photo is mentioned, so the old one has to stay.
  await change({ ...expense(s, [[a, 2000]]), totalAmount: '2000' });
  expect(await kept()).toBe(photo);
  // In the first body the shares give 999 instead of 1000. In the second they add up, 1001 - 1 =
  // 1000, but one is negative. In the third the creditor is no member.
  for (const [body, errorCode] of [
    [{ ...expense(a, [[a, 999]]), totalAmount: 1000 }, 'ValidationException'],
    [
      {
        ...expense(a, [
          [a, 1001],
          [s, -1],
        ]),
        totalAmount: 1000,
      },
      'ValidationException',
    ],
    [{ ...expense(1, [[a, 1000]]), totalAmount: 1000 }, 'InvalidUserException'],
  ] as const) {
    expect((await change(body)).data.errorCode).toBe(errorCode);
  }
  const replace = (encodedReceiptPhoto: string | null) =>
    ali.ask(`PATCH ${own}/receipt`, { body: { encodedReceiptPhoto } });
  expect((await replace(Buffer.from('a text').toString('base64'))).data.errorCode).toBe('ValidationException');
  expect(await kept()).toBe(photo);
  await replace(null);
  // A removed photo is reported as null, not left out.
  expect(await kept()).toBeNull();
});

test('what a browser sends twice is added once', async () => {
  const { ali, ids, address } = await friends(400);
  const body = expense(ids[0], [[ids[0], 1000]]);
  // Both requests are under way at once, so the second must be recognised even if the first has
  // only just arrived. Otherwise the total would be 2000.
  await Promise.all([1, 2].map(() => ali.ask(`POST ${address}/expense`, { body })));
  expect((await groupsOf(ali))[0]!.totalAmountOfExpenses).toBe(1000);
});
