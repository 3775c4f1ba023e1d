// @vitest-environment node
import { beforeAll, expect, test } from 'vitest';
import type { KartablAnswer, KartablDetailAnswer, KartablUserRole } from '@/services/operations/kartabl';
import { fullName, nameOf } from './country/people';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

/**
 * One bank serves the whole file, so an order that one test decides on stays decided for the tests
 * after it. They therefore search for a fitting order instead of naming a fixed id.
 */
const bank = practiceBank();
/** Two people who share their orders, and one who has nothing to do with them. */
let ali: Phone;
let sara: Phone;
let stranger: Phone;

const bankId = 10;

// A person signs up before adding the bank, and all three are at the same bank. The stranger's
// refusal below is therefore about the order and not about a missing bank.
beforeAll(async () => {
  ali = bank.phone('0012345678', '09120000001');
  sara = bank.phone('0012345679', '09120000002');
  stranger = bank.phone('0012345677', '09120000003');
  for (const person of [ali, sara, stranger]) {
    await person.signUp();
    await person.addBank(bankId);
  }
});

/**
 * Without a filter the server chooses the page, which the first test expects to be the five newest
 * orders.
 */
const page = async (person: Phone, filter?: object) =>
  (
    await person.ask<{ kartablReports: KartablAnswer[] }>(`POST /api/bank/${bankId}/kartabl/report`, {
      body: { bankId, filter },
    })
  ).data.kartablReports;
/**
 * The length is a ceiling: the comparisons with a whole list hold as long as nobody has more than
 * 100 orders.
 */
const all = (person: Phone) => page(person, { offset: 0, length: 100 });
/**
 * Reads the list again on each call, so status and userViewed are those of the moment and not of
 * an earlier answer.
 */
const found = async (person: Phone, id: number) => (await all(person)).find(({ kartablId }) => kartablId === id)!;

/**
 * The rights in the answer depend on who asks: for one and the same order Sara can get executable:
 * true while Ali gets false.
 */
const detail = async (person: Phone, id: number) =>
  (await person.ask<KartablDetailAnswer>(`GET /api/bank/${bankId}/kartabl/${id}/report/detail`)).data;

/** Does something with an order. Gives the error code, if any. */
const act = async (person: Phone, id: number, what: string) =>
  (await person.ask<{ errorCode?: string }>(`POST /api/bank/${bankId}/kartabl/${id}/${what}`)).data.errorCode;

/** An order that waits for Ali's decision, and in which Sara has this role. */
async function orderFor(sarasRole: KartablUserRole) {
  // The users in an order's detail are compared by name, so Sara's national id is turned into her
  // full name first.
  const name = fullName(nameOf(sara.nationalId));
  // Goes through the orders from the newest on and stops at the first that fits. An order that has
  // been approved or cancelled is no longer approvable, so a later search passes over it.
  for (const order of await all(ali)) {
    const { approvable, kartablUsers = [] } = await detail(ali, order.kartablId);
    if (approvable && kartablUsers.some((each) => each.role === sarasRole && each.name === name)) return order;
  }
  throw new Error(`In no order that waits for Ali is Sara the ${sarasRole}`);
}

interface Deposit {
  depositNumber: string;
  iban: string;
  balances: { totalBalance: number };
}
const depositsAt = async (id: number) =>
  (await ali.ask<{ depositDtoList: Deposit[] }>(`GET /api/bank/${id}/deposit/all`)).data.depositDtoList;
/**
 * An order names its payer by deposit number. The deposit is looked up afresh among Ali's, so
 * calls before and after a payment can be compared.
 */
const payerOf = async ({ sourceDeposit }: KartablAnswer) =>
  (await depositsAt(bankId)).find(({ depositNumber }) => depositNumber === sourceDeposit)!;

test('orders come in pages, the newest first and in every status, and each person reads for themselves', async () => {
  const orders = await all(ali);
  const dates = orders.map(({ creationDate }) => creationDate);
  expect(orders.length).toBeGreaterThan(12);
  expect(new Set(orders.map(({ status }) => status)).size).toBe(9);
  // The dates are sorted as text, which equals their order in time as long as they share one
  // format and offset.
  expect(dates).toEqual(dates.toSorted().toReversed());
  expect(await page(ali)).toEqual(orders.slice(0, 5));
  expect(await page(ali, { offset: 10, length: 5 })).toEqual(orders.slice(10, 15));
  expect((await all(sara)).map(({ kartablId }) => kartablId)).toEqual(orders.map(({ kartablId }) => kartablId));

  // Sara's own mark is noted first, since she may or may not have read this order. What matters is
  // that Ali's reading leaves it as it was.
  const { kartablId } = orders.find(({ userViewed }) => !userViewed)!;
  const before = (await found(sara, kartablId)).userViewed;
  await ali.ask(`PUT /api/bank/${bankId}/kartabl/read`, { body: { bankId, kartablReadRequests: [{ kartablId }] } });
  expect([(await found(ali, kartablId)).userViewed, (await found(sara, kartablId)).userViewed]).toEqual([true, before]);
});

test('one approves, the other executes: the money moves once, however often they ask', async () => {
  const order = await orderFor('EXECUTOR');
  const id = order.kartablId;
  const before = (await payerOf(order)).balances.totalBalance;
  // Compared again after the execution: the payer's balance falls by the amount, but this figure
  // has to stay the same.
  const money = await bank.money();
  expect(await detail(sara, id)).toMatchObject({ approvable: false, executable: false, cancellable: true });
  expect(await act(sara, id, 'execute')).toBe('InvalidKartablStatusException');
  expect(await act(sara, id, 'action/APPROVE')).toBe('NotApprovableKartablException');
  expect(await act(ali, id, 'execute')).toBe('PermissionException');
  expect(await act(ali, id, 'cancel')).toBe('PermissionException');
  // A person outside the order is told that it does not exist, while Ali, who belongs to it, is
  // told that he lacks the permission.
  expect(await act(stranger, id, 'action/APPROVE')).toBe('KartablNotFoundException');

  // The second approval is sent after the first is answered. Repeating a decision gives no error,
  // but the opposite decision on the next line is refused.
  expect([await act(ali, id, 'action/APPROVE'), await act(ali, id, 'action/APPROVE')]).toEqual([undefined, undefined]);
  expect(await act(ali, id, 'action/DENY')).toBe('InvalidKartablStatusException');
  expect(await detail(ali, id)).toMatchObject({ approvable: false, executable: false, cancellable: false });
  expect(await detail(sara, id)).toMatchObject({ approvable: false, executable: true, cancellable: true });
  expect((await payerOf(order)).balances.totalBalance).toBe(before);

  await bank.switch({ cutPayments: true });
  // The caller can't tell from a lost connection whether the order ran, so asking again has to be
  // harmless.
  await expect(act(sara, id, 'execute')).rejects.toThrow('fetch failed');
  await bank.switch({ cutPayments: false });
  // These two are under way at the same time. With the cut one before, three requests may lower
  // the balance by one amount: 100 with an order of 30 must end at 70, not at 40 or 10.
  expect(await Promise.all([act(sara, id, 'execute'), act(sara, id, 'execute')])).toEqual([undefined, undefined]);
  expect((await payerOf(order)).balances.totalBalance).toBe(before - order.amount);
  expect(await bank.money()).toBe(money);
  for (const person of [ali, sara]) {
    expect(await found(person, id)).toMatchObject({ status: 'SUCCESSFUL' });
    expect(await detail(person, id)).toMatchObject({ approvable: false, executable: false, cancellable: false });
  }
  expect(await act(sara, id, 'cancel')).toBe('InvalidKartablStatusException');
});

test('an order that its creator has cancelled can not be approved any more', async () => {
  const { kartablId } = await orderFor('CREATOR');
  expect(await act(sara, kartablId, 'cancel')).toBeUndefined();
  expect(await act(ali, kartablId, 'action/APPROVE')).toBe('InvalidKartablStatusException');
  expect(await found(ali, kartablId)).toMatchObject({ status: 'CANCELLED' });
});

test('an order that was refused for too little money runs once the deposit is filled', async () => {
  // This order is found by its amount and goes straight to execution, without an approval before
  // it.
  const order = (await all(ali)).find(({ amount }) => amount === 900_000_000)!;
  expect(await act(ali, order.kartablId, 'execute')).toBe('InsufficientFundException');

  await ali.addBank(11);
  const [{ depositNumber }] = (await depositsAt(11)) as [Deposit];
  const { iban } = await payerOf(order);
  const transfer = { amount: order.amount, sourceDepositNumber: depositNumber };
  // The code is asked for with the same amount and source as the transfer that uses it. The IBAN
  // is called destination here and destinationIban there.
  const code = { ...transfer, ticketServiceType: 'INSTANT_INTERBANK_TRANSFER', destination: iban };
  await ali.ask('POST /api/bank/11/otp/generate-ticket', { sealed: 'request', body: code });
  const filled = await ali.ask('POST /api/bank/11/transfer/instant-interbank', {
    sealed: 'request',
    body: { ...transfer, destinationIban: iban, reasonCode: 'GPAC', ticket: await ali.code() },
  });
  expect(filled.data).toHaveProperty('trackingNumber');

  // Read after the deposit is filled. Measured from before that, the 900,000,000 coming in and
  // going out would cancel each other and prove nothing.
  const before = (await payerOf(order)).balances.totalBalance;
  expect(await act(ali, order.kartablId, 'execute')).toBeUndefined();
  expect((await payerOf(order)).balances.totalBalance).toBe(before - order.amount);
});
