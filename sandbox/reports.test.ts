// @vitest-environment node
import { beforeAll, expect, test } from 'vitest';
import { TransactionTransferType } from '@/model/Enumerations';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

/**
 * Amounts are signed: what a person pays is negative, and what comes back through a reversal is
 * positive.
 */
interface Payment {
  id: number;
  amount: number;
  transferType: string;
  transferSourceType: string;
  transferSource: string;
  transferDestinationType: string;
  transferDestination: string;
  destinationOwnerName: string;
  transactionDate: string;
  trackingNumber: string;
  bank?: { id: number; swiftCode: string };
  destinationBank?: { id: number };
  isRepeatable: boolean;
}
/**
 * A line of a deposit's statement. Its `referenceNumber` is the `trackingNumber` of the payment in
 * the report, and the tests join the two by it.
 */
interface Movement {
  statementDate: string;
  transferAmount: number;
  referenceNumber: string;
}

const bank = practiceBank();
const day = 24 * 60 * 60 * 1000;
const iso = (time: number) => new Date(time).toISOString();
/**
 * The tests share this person and change what they have: later ones add banks 3 and 17, and the
 * last one turns a deposit off. Their order therefore matters.
 */
let phone: Phone;

beforeAll(async () => {
  // Somebody with credit lines.
  phone = bank.phone('0012345675');
  await phone.signUp();
  await phone.addBank(13);
});

/**
 * Reads the report page by page, 30 payments at a time, until the server says that there are no
 * more. With 65 payments it asks at 0, 30 and 60.
 */
async function report(person: Phone, filter: object = {}) {
  const payments: Payment[] = [];
  for (let offset = 0; ; offset += 30) {
    const body = { offset, length: 30, ...filter };
    const { data } = await person.ask<{ transactions: Payment[]; hasMoreItem: boolean }>(
      'POST /api/transaction/report',
      { body },
    );
    // The page is added before the check, because the last page has payments too.
    payments.push(...data.transactions);
    if (!data.hasMoreItem) return payments;
  }
}

const depositsAt = async (bankId: number) =>
  (
    await phone.ask<{ depositDtoList: { id: number; depositNumber: string; iban: string }[] }>(
      `GET /api/bank/${bankId}/deposit/all`,
    )
  ).data.depositDtoList;

/**
 * Asks for the first deposit of the bank unless the filter names another: the filter is spread
 * last, so its members win. A refusal arrives in the same answer, as an `errorCode` without a
 * list.
 */
async function statement(bankId: number, filter: object = {}) {
  const { depositNumber } = (await depositsAt(bankId))[0]!;
  const body = { depositNumber, offset: 0, length: 1000, ...filter };
  return (
    await phone.ask<{ statementDtoList: Movement[]; errorCode?: string }>(
      `POST /api/bank/${bankId}/deposit/statement`,
      {
        body,
      },
    )
  ).data;
}

test('the report goes back three months, with every kind of payment', async () => {
  const payments = await report(phone);
  // Comparing sets works both ways: each type has to occur at least once, and no unknown one may.
  expect(new Set(payments.map(({ transferType }) => transferType))).toEqual(
    new Set(Object.values(TransactionTransferType)),
  );
  // An id that came twice would make the set smaller, for instance if two pages overlapped.
  expect(new Set(payments.map(({ id }) => id)).size).toBe(payments.length);
  const times = payments.map(({ transactionDate }) => Date.parse(transactionDate));
  // The newest come first. The order is checked over the joined pages, so it has to hold across
  // their borders too.
  expect(times).toEqual(times.toSorted((one, other) => other - one));

  for (const { amount, transferType, isRepeatable } of payments) {
    // The type stands on both sides only so that a failure shows which type it was.
    expect([transferType, amount > 0]).toEqual([transferType, transferType.endsWith('_REVERSE')]);
    // The pattern wants `_TRANSFER` at the very end: `ACH_TRANSFER` can be repeated, while
    // `BILL_PAYMENT` and the reversal of a transfer can't.
    expect([transferType, isRepeatable]).toEqual([transferType, /^[A-Z_]+_TRANSFER$/.test(transferType)]);
  }
  // The first, and so the newest, payment of a type. The source narrows it by the start of its
  // type, as bills of several kinds share one transfer type.
  const one = (type: string, source = '') =>
    payments.find((each) => each.transferType === type && each.transferSourceType.startsWith(source));
  expect(one('BILL_PAYMENT_REVERSE', 'ELECTRICITY_BILL')).toMatchObject({
    transferSource: one('BILL_PAYMENT_REVERSE', 'ELECTRICITY_BILL')!.transferSource,
    transferDestinationType: 'DEPOSIT',
    bank: { id: 13 },
  });
  expect(one('CHARGE_WALLET_WITH_IPG')).toMatchObject({
    transferSourceType: 'IPG',
    transferSource: 'PEC',
    transferDestinationType: 'WALLET',
    destinationOwnerName: 'CASH',
  });
  expect(one('CREDIT_PURCHASE')).toMatchObject({
    transferSourceType: 'CREDIT',
    transferDestinationType: 'THIRD_PARTY',
  });
  expect(one('WALLET_WITHDRAW')).toMatchObject({ transferSourceType: 'WALLET', destinationBank: { id: 3 } });

  // What went from a deposit stands in its statement too.
  const known = (await statement(13)).statementDtoList.map(({ referenceNumber }) => referenceNumber);
  const fromDeposit = payments.filter(({ bank }) => bank?.id === 13);
  // Without this, the loop below would also pass if no payment had been found.
  expect(fromDeposit.length).toBeGreaterThan(20);
  for (const { trackingNumber } of fromDeposit) expect(known).toContain(trackingNumber);
});

test('a person without a credit line has two pages and more to scroll through, with one bank', async () => {
  // The index completes the mobile number, so that each person has their own, ending in 10, 11 and
  // 12.
  const people = ['0012345671', '1111111111', '2222222222'].map((id, index) => bank.phone(id, `0912000001${index}`));
  for (const [index, person] of people.entries()) {
    await person.signUp();
    await person.addBank([3, 20, 26][index]!);
    const payments = await report(person);
    // With 30 to a page, more than 60 means that a third page has to be fetched.
    expect(payments.length).toBeGreaterThan(60);
    // Compared with an empty list and not by length, so that a failure shows the payments that
    // should not be there.
    expect(payments.filter(({ transferType }) => transferType.startsWith('CREDIT'))).toEqual([]);
  }
});

test('the report is narrowed by each of its filters', async () => {
  const all = await report(phone);
  const numbers = async (filter: object) => (await report(phone, filter)).map(({ id }) => id);
  // Does the server's filtering over again on the full report. Comparing the ids as lists checks
  // their order as well.
  const where = (holds: (payment: Payment) => boolean) => all.filter(holds).map(({ id }) => id);
  const [newest] = all;
  expect(await numbers({ trackingNumber: newest!.trackingNumber })).toEqual([newest!.id]);
  expect(await numbers({ bankId: 13 })).toEqual(where((payment) => payment.bank?.id === 13));
  expect(await numbers({ transferTypes: ['ACH_TRANSFER', 'RTGS_TRANSFER'] })).toEqual(
    where(({ transferType }) => ['ACH_TRANSFER', 'RTGS_TRANSFER'].includes(transferType)),
  );
  // All that credit lines have paid and got back, whatever its type.
  const credit = await report(phone, { transferSourceTypes: ['CREDIT'], transferTypes: null });
  // These two show that the filter goes by the credit line and not by the name of the type: a bill
  // paid on credit belongs here too.
  expect(new Set(credit.map(({ transferType }) => transferType))).toContain('CREDIT_WITHDRAW_REVERSE');
  expect(new Set(credit.map(({ transferType }) => transferType))).toContain('BILL_PAYMENT');
  // A payment names a bank exactly when its source is a deposit.
  expect(credit.every(({ bank, transferSourceType }) => Boolean(bank) === (transferSourceType === 'DEPOSIT'))).toBe(
    true,
  );
});

test('a phone whose clock is slow sees the newest payments all the same', async () => {
  // The test of personal finance below counts on this bank too.
  await phone.addBank(3);
  const [[from], [to]] = [await depositsAt(13), await depositsAt(3)];
  const timestamp = Date.now();
  // The parts of the signed text stand in a fixed order, joined by plus signs. The timestamp has
  // to be the very one in the body, so it is taken once, above.
  const text = ['INSTANT_INTERBANK_TRANSFER', from!.depositNumber, to!.iban, 20_000, phone.nationalId, timestamp];
  const { data } = await phone.ask<{ trackingNumber: string }>('POST /api/bank/13/transfer/instant-interbank', {
    sealed: 'request',
    body: {
      amount: 20_000,
      sourceDepositNumber: from!.depositNumber,
      destinationIban: to!.iban,
      reasonCode: 'GPAC',
      timestamp,
      signature: phone.sign(text.join('+')),
    },
  });
  // Asks for everything up to some minutes ago, as a phone with a slow clock would, and tells
  // whether the new payment is in the statement and in the report.
  const found = async (minutes: number) => {
    const toDate = iso(Date.now() - minutes * 60_000);
    const { statementDtoList } = await statement(13, { toDate });
    return [
      statementDtoList.some(({ referenceNumber }) => referenceNumber === data.trackingNumber),
      (await report(phone, { toDate })).some(({ trackingNumber }) => trackingNumber === data.trackingNumber),
    ];
  };
  // The payment was made just now, so an end four minutes back should exclude it, yet it is found.
  // At six minutes it no longer is, so the allowance ends between the two.
  expect(await found(4)).toEqual([true, true]);
  expect(await found(6)).toEqual([false, false]);
});

test('one bank gives no statements, and any operation can be refused on demand', async () => {
  await phone.addBank(17);
  expect((await statement(17)).errorCode).toBe('PermissionException');

  // An operation is named by its route with the placeholder, so the refusal holds for every bank.
  const operation = 'POST /api/bank/:bankId/deposit/statement';
  await bank.switch({ refusedOperation: operation, refusalCode: 'InvalidCustomerException' });
  expect((await statement(13)).errorCode).toBe('InvalidCustomerException');
  // Other operations go on working while this one is refused.
  expect((await phone.ask('GET /api/user/permissions')).status).toBe(200);
  // Has to be lifted again, as the next test reads statements too.
  await bank.switch({ refusedOperation: null });
  expect((await statement(13)).errorCode).toBeUndefined();
  // A name that matches no operation is rejected, so a misspelt one can't pass for a refusal that
  // had no effect.
  expect((await bank.switch({ refusedOperation: 'POST /api/misspelt' })).status).toBe(400);
});

test('personal finance sorts a month of all deposits by category, to the last moment of its last day in Tehran', async () => {
  // Moves the time by Tehran's offset and then reads the date in UTC: 21:00 UTC is half past
  // midnight there, so it gives the next day.
  const tehran = (time: number) => new Date(time + 3.5 * 60 * 60 * 1000).toISOString().slice(0, 10);
  // Both ends count, so this makes 30 days that end yesterday. What is paid today stays out.
  const from = tehran(Date.now() - 30 * day);
  const to = tehran(Date.now() - day);
  const range = `from=${from}&to=${to}`;
  const month = (type: string) =>
    phone.ask<{
      totalAmount: number;
      categoryStatements: Record<string, { name: string; percentage: number; totalAmount: number }>;
    }>(`GET /api/pfm/categorized-statement?${range}&type=${type}`);
  const details = async (category: string, type: string) =>
    (
      await phone.ask<{ categoryDetails: { amount: number; date: string }[] }>(
        `GET /api/pfm/category/${category}/detail?categoryId=${category}&${range}&type=${type}`,
      )
    ).data.categoryDetails;

  // The same days as exact moments, for the statements. The end is the last millisecond of the
  // day, or movements late in the evening would be missing from the sum.
  const filter = { fromDate: `${from}T00:00:00+03:30`, toDate: `${to}T23:59:59.999+03:30` };
  const everything: Movement[] = [];
  for (const bankId of [3, 13]) {
    for (const { depositNumber } of await depositsAt(bankId)) {
      // Names each deposit itself, since `statement` would otherwise take the first one every
      // time.
      everything.push(...(await statement(bankId, { ...filter, depositNumber })).statementDtoList);
    }
  }
  for (const type of ['CREDIT', 'DEBIT']) {
    const { totalAmount, categoryStatements } = (await month(type)).data;
    const amounts = everything.map(({ transferAmount }) => transferAmount);
    // The comparison with zero is made first: for `CREDIT` this keeps the positive amounts, for
    // `DEBIT` the others.
    const ofType = amounts.filter((amount) => amount > 0 === (type === 'CREDIT'));
    // Totals have no sign: debits of -300 and -200 have to give 500.
    expect(totalAmount).toBe(Math.abs(ofType.reduce((sum, amount) => sum + amount, 0)));
    const categories = Object.entries(categoryStatements);
    // The percentages may be rounded, so their sum can be off by less than a half.
    expect(categories.reduce((sum, [, category]) => sum + category.percentage, 0)).toBeCloseTo(100, 0);
    for (const [id, category] of categories) {
      const movements = await details(id, type);
      // The movements of a category are signed while its total is not, hence the absolute value.
      expect(Math.abs(movements.reduce((sum, { amount }) => sum + amount, 0))).toBe(category.totalAmount);
    }
  }
  expect((await month('DEBIT')).data.categoryStatements).toHaveProperty('22');

  const [first] = await depositsAt(13);
  const before = (await month('DEBIT')).data.totalAmount;
  // A deposit that is turned off no longer counts in personal finance. This comes last because the
  // sums above need all deposits.
  await phone.ask(`PATCH /api/deposit/${first!.id}`, { body: { enabled: false } });
  expect((await month('DEBIT')).data.totalAmount).toBeLessThan(before);
});
