// @vitest-environment node
import { beforeAll, expect, test } from 'vitest';
import type { SmartSourceStreamEvent } from '@/services/operations/deposit';
import type { WalletStatement, WithdrawDestination } from '@/services/operations/wallet';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

/**
 * The tests share this wallet. The first one counts exactly forty statements, so it has to run
 * before those that add more.
 */
const bank = practiceBank();
let ali: Phone;

beforeAll(async () => {
  ali = bank.phone('0012345671', '09120000001');
  await ali.signUp();
  await ali.addBank(3);
});

/**
 * A refusal comes back as data with an `errorCode` and doesn't throw. `body` is spread last and
 * could name another wallet type.
 */
const ask = async <Data = { trackingCode?: string; errorCode?: string }>(operation: string, body: object = {}) =>
  (await ali.ask<Data>(`POST /api/wallet/${operation}`, { body: { walletType: 'CASH', ...body } })).data;

const balance = async () => (await ask<{ balance: number }>('balance-calculation')).balance;
const statements = async (offset = 0, length = 30) =>
  ask<{ statements: WalletStatement[]; hasMoreItem: boolean }>('statements/search', { offset, length });
/**
 * Relies on the order that the first test checks: the newest statement comes first.
 */
const newest = async () => (await statements(0, 1)).statements[0]!;

const ownIban = async () =>
  (await ali.ask<{ userWithdrawDestinations: WithdrawDestination[] }>('GET /api/wallet/withdraw/destination')).data
    .userWithdrawDestinations[0]!.iban;

/** Answers the gateway's page, and returns what it tells the app. */
async function atGateway(amount: number, answer: string) {
  const { ipgUrl } = await ask<{ ipgUrl: string }>('charge/ipg', { amount, ipgType: 'PEC' });
  const page = await (await fetch(ipgUrl)).text();
  // The order number comes from the page's address, and the card is the 16-digit value that the
  // page has filled in.
  const form = { order: new URL(ipgUrl).searchParams.get('order')!, pan: /value="(\d{16})"/.exec(page)![1]!, answer };
  const send = async () => {
    // The redirect leads back to the app, which isn't running here. It is not followed, and the
    // result is read from the query of its address.
    const reply = await fetch(ipgUrl, { method: 'POST', body: new URLSearchParams(form), redirect: 'manual' });
    return new URL(reply.headers.get('Location')!).searchParams;
  };
  // The second post starts only when the first is answered, like a form sent twice. It must lead
  // to the same result, and afterwards the page itself is gone.
  const [first, second] = [await send(), await send()];
  expect(second).toEqual(first);
  expect((await fetch(ipgUrl)).status).toBe(404);
  return Object.fromEntries(first);
}

test('forty statements go back from the balance, the newest first', async () => {
  const first = await statements();
  const second = await statements(30);
  expect([first.statements.length, first.hasMoreItem]).toEqual([30, true]);
  expect([second.statements.length, second.hasMoreItem]).toEqual([10, false]);
  const all = [...first.statements, ...second.statements];
  const times = all.map(({ transactionDate }) => Date.parse(transactionDate));
  // `toSorted` sorts a copy, so `times` keeps the order in which the statements came. Equal times
  // pass as well.
  expect(times).toEqual(times.toSorted((one, other) => other - one));
  // Each of these types must occur at least once, and no other may.
  expect(new Set(all.map(({ type }) => type))).toEqual(
    new Set(['IPG_CHARGE', 'PAYMENT', 'REVERSE', 'WITHDRAW_CREDIT']),
  );
});

test("the gateway's page is good for one payment, and only a paid one fills the wallet", async () => {
  const before = await balance();
  // Read before all three visits. A charge adds 300,000 to the wallet, but the total must stay, so
  // the sum has to come from somewhere that is counted too.
  const money = await bank.money();
  expect(await atGateway(300_000, 'cancel')).toMatchObject({ status: 'CANCELED', trackingCode: '' });
  expect(await atGateway(300_000, 'fail')).toMatchObject({ status: 'FAILED' });
  expect(await balance()).toBe(before);
  const { status, amount, ipg, trackingCode } = await atGateway(300_000, 'pay');
  // The values come from an address, so the amount is text here and a number in the statement.
  expect([status, amount, ipg]).toEqual(['OK', '300000', 'PEC']);
  expect(await newest()).toMatchObject({ type: 'IPG_CHARGE', amount: 300_000, trackingCode });
  expect(await balance()).toBe(before + 300_000);
  expect(await bank.money()).toBe(money);
});

test('a deposit fills the wallet once for each signature', async () => {
  const parts = await ali.parts<SmartSourceStreamEvent>('POST /api/deposit/source/all', {
    body: { operation: 'CHARGE_WALLET', amount: '200000' },
  });
  // The offers are spread over the parts of the stream: some may lack gateways and others
  // deposits, hence the empty defaults below.
  const offered = parts.map(({ sourceDepositResponseDto }) => sourceDepositResponseDto!);
  expect(offered.flatMap(({ paymentGateways = [] }) => paymentGateways)).toEqual(['PEC']);
  const [deposit] = offered.flatMap(({ sourceDeposits = [] }) => sourceDeposits);
  expect(deposit!.cards).toEqual([]);

  const before = await balance();
  const { depositId } = deposit!;
  const timestamp = Date.now();
  // The signed text has its own first word and names the wallet type. The number 200_000 joins as
  // "200000", the same digits that the order sends as text.
  const signed = ['CHARGE_WALLET_BY_PAYMENT_SERVICE', 'CASH', depositId, 200_000, ali.nationalId, timestamp];
  const order = { depositId, amount: '200000', timestamp, signature: ali.sign(signed.join('+')) };
  const first = await ask('charge/payment-service', order);
  expect(first.trackingCode).toMatch(/^\d{12}$/);
  // The very same order gets the first answer again, tracking code included. With another amount
  // the old signature no longer fits.
  expect(await ask('charge/payment-service', order)).toEqual(first);
  expect(await ask('charge/payment-service', { ...order, amount: '300000' })).toMatchObject({
    errorCode: 'InvalidDigitalSignatureRuntimeException',
  });
  // Three orders were sent, and the wallet has grown by 200,000 once.
  expect(await balance()).toBe(before + 200_000);
  expect(await newest()).toMatchObject({ type: 'SYSTEM_CHARGE', trackingCode: first.trackingCode });
});

test('the wallet pays out to own deposits, with a commission, and a repeated request moves nothing', async () => {
  const before = await balance();
  const money = await bank.money();
  const iban = await ownIban();
  const withdraw = (amount: number, to = iban) => ask('withdraw', { amount: String(amount), iban: to });
  expect(await ask('withdraw/calculate-commission', { amount: '1000000' })).toEqual({ commission: 5_000 });
  // The commission comes on top of the amount, so the whole balance can't be paid out.
  expect(await withdraw(before)).toMatchObject({ errorCode: 'InsufficientFundException' });

  const people = (await ali.ask<{ isUser: boolean; deposits: { iban: string }[] }[]>('GET /sandbox/people')).data;
  // An IBAN that exists but belongs to somebody else. It is refused both for a withdrawal and as a
  // new destination.
  const foreign = people.find(({ isUser }) => !isUser)!.deposits[0]!.iban;
  expect(await withdraw(1_000_000, foreign)).toMatchObject({ errorCode: 'IbanNationalCodeMismatchException' });
  expect(await withdraw(1_000_000, `IR${'0'.repeat(24)}`)).toMatchObject({ errorCode: 'InvalidIbanException' });
  expect(await ask('withdraw/destination', { iban: foreign })).toMatchObject({
    errorCode: 'IbanNationalCodeMismatchException',
  });

  expect(await withdraw(1_000_000)).toHaveProperty('trackingCode');
  // Unlike a charge from a deposit, a repeated withdrawal isn't given the first answer again but
  // an error of its own.
  expect(await withdraw(1_000_000)).toMatchObject({ errorCode: 'DuplicateRequestException' });
  // One withdrawal of 1,000,000 and its commission of 5,000; the refused ones cost nothing.
  expect(await balance()).toBe(before - 1_005_000);
  expect(await bank.money()).toBe(money);
});
