// @vitest-environment node
import { beforeAll, expect, test } from 'vitest';
import type { BatchBillInquiryEvent, BatchBillPaymentEvent, BillDto, BillType } from '@/services/operations/bill';
import { gasBillId } from './country/bills';
import type { PushMessage } from './State';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

const bank = practiceBank();
/** Works for a company that grants credit, because of the last digit of the national id. */
let ali: Phone;
/**
 * Saves no bills herself. She is the other account, which must neither see nor remove Ali's.
 */
let sara: Phone;
/**
 * Ali's first deposit at bank 3. It has no value until beforeAll has run, so read it inside tests
 * and helpers, not while the tests are being declared.
 */
let depositId: number;

beforeAll(async () => {
  ali = bank.phone('0012345675', '09120000001');
  sara = bank.phone('0087654321', '09120000002');
  for (const person of [ali, sara]) await person.signUp();
  await ali.addBank(3);
  const { data } = await ali.ask<{ depositDtoList: { id: number }[] }>('GET /api/bank/3/deposit/all');
  depositId = data.depositDtoList[0]!.id;
});

const list = async (person = ali) => (await person.ask<{ billDtoList: BillDto[] }>('GET /api/bill')).data.billDtoList;
/**
 * Returns the error code of the change, or undefined if it went through.
 */
const update = async (id: number, body: object) =>
  (await ali.ask<{ errorCode?: string }>(`PATCH /api/bill/${id}`, { body })).data.errorCode;

/**
 * The id is looked up in the list afterwards, by type and number. That is why saving the same bill
 * twice can be tested by comparing ids.
 */
async function save(billType: BillType, parameterValue: string, nickname = 'خانه') {
  await ali.ask('PUT /api/bill', { body: { billType, parameterValue, nickname } });
  return (await list()).find((bill) => bill.billType === billType && bill.parameterValue === parameterValue)!.id;
}

/**
 * Returns the open stream, so that a test can take the answers one by one and turn switches in
 * between.
 */
const inquire = (ids: number[]) =>
  ali.stream<BatchBillInquiryEvent>(`GET /api/bill/inquiry/batch?ids=${ids.join(',')}`);

/**
 * Reads the stream to its end and keeps the order of arrival. A part without an error code counts
 * as 'done', so two bills may give [[7, 'done'], [8, 'BillHasAlreadyBeenPaidException']].
 */
async function outcomes(parts: AsyncIterable<BatchBillInquiryEvent | BatchBillPaymentEvent>) {
  const found: [number, string][] = [];
  for await (const part of parts) {
    const { errorCode } = ('exceptionParam' in part && part.exceptionParam) || {};
    found.push([part.id, errorCode ?? 'done']);
  }
  return found;
}

/**
 * With other signedIds, the phone signs a different list of bills than the request contains.
 */
function groupPayment(ids: number[], signedIds = ids) {
  const timestamp = Date.now();
  // The server puts the same text together from the request, so blanks and brackets count: bills 1
  // and 2 from deposit 5 give BILL_PAYMENT+5+[1, 2]+0012345675+ and the time.
  const text = ['BILL_PAYMENT', depositId, `[${signedIds.join(', ')}]`, ali.nationalId, timestamp].join('+');
  const bills = ids.map((id) => ({ id, billTermType: 'END_TERM' }));
  return { sealed: 'request', body: { bills, depositId, signature: ali.sign(text), timestamp } } as const;
}
const payAll = (ids: number[]) => ali.stream<BatchBillPaymentEvent>('POST /api/bill/pay/batch', groupPayment(ids));

test('a saved bill is named, changed field by field, and removed, by its owner alone', async () => {
  const id = await save('WATER', '1234567890121');
  await save('WATER', '1234567890121', 'ویلا');
  // The second save renamed the bill and kept its id. The list must hold this bill alone, so this
  // test has to run before those below, which leave their bills saved.
  expect(await list()).toEqual([expect.objectContaining({ id, nickname: 'ویلا', autoPaymentEnabled: false })]);

  // The flag alone isn't enough, as no deposit is named that could pay. In the last test, flag and
  // deposit suffice.
  expect(await update(id, { autoPaymentEnabled: true })).toBe('ValidationException');
  const settings = { autoPaymentEnabled: true, autoPaymentDayOfMonth: 12, autoPaymentMaxAmount: 500000 };
  expect(await update(id, { ...settings, depositId: String(depositId) })).toBeUndefined();
  // Null removes the ceiling, while fields that are left out, such as the day, stay as they are.
  await update(id, { nickname: 'خانه', autoPaymentMaxAmount: null });
  const [changed] = await list();
  expect(changed).toMatchObject({ nickname: 'خانه', autoPaymentDayOfMonth: 12, depositDto: { id: depositId } });
  expect(changed).not.toHaveProperty('autoPaymentMaxAmount');
  expect((await ali.ask('DELETE /api/user/bank/3')).data.errorCode).toBe('hasAutoPaymentBill');
  // A bill has one source of payment, so naming a company for credit drops the deposit.
  await update(id, { companyId: '101' });
  const [fromCredit] = await list();
  expect(fromCredit).toMatchObject({ companyDto: { id: 101 } });
  expect(fromCredit).not.toHaveProperty('depositDto');

  expect(await list(sara)).toEqual([]);
  expect((await sara.ask(`DELETE /api/bill/${id}`)).data.errorCode).toBe('BillNotFoundException');
  await ali.ask(`DELETE /api/bill/${id}`);
  expect(await list()).toEqual([]);
});

test('bills are asked for and paid together, each for itself', async () => {
  const water = await save('WATER', '1234567890123');
  const gas = await save('GAS', '1234567');
  const paid = await save('ELECTRICITY', '1234567890220');
  // Makes the answers arrive in another order than the ids were sent: gas fails at once,
  // electricity follows, and water comes last.
  await bank.switch({ failingIssuer: 'gas', slowIssuer: 'water' });

  const parts = inquire([water, gas, paid]);
  expect((await parts.next()).value).toMatchObject({ id: gas, exceptionParam: { errorCode: 'ZefServiceException' } });
  expect((await parts.next()).value).toMatchObject({ id: paid });
  await bank.switch({ failingIssuer: '', slowIssuer: '' });
  expect((await parts.next()).value).toMatchObject({ id: water, exceptionOccurred: false });

  // Both bills are sent but only water is signed, so the whole request is refused and not even
  // water is paid.
  const forged = await ali.ask('POST /api/bill/pay/batch', groupPayment([water, gas], [water]));
  expect(forged.data.errorCode).toBe('InvalidDigitalSignatureRuntimeException');
  // The total must be the same after the payment: what leaves the deposit has to arrive elsewhere.
  const money = await bank.money();
  expect(await outcomes(payAll([water, paid]))).toEqual([
    [water, 'done'],
    [paid, 'BillHasAlreadyBeenPaidException'],
  ]);
  expect(await bank.money()).toBe(money);
  expect(await outcomes(inquire([water, gas]))).toEqual([
    [water, 'BillHasAlreadyBeenPaidException'],
    [gas, 'done'],
  ]);
});

test('a group payment goes on when nobody listens, and who asks for its bills gets to know its end', async () => {
  const [one, other] = [await save('WATER', '1234567890124'), await save('TELEPHONE', '02112345671')];
  await bank.switch({ slowIssuer: 'water' });
  const payment = payAll([other, one]);
  expect((await payment.next()).value).toMatchObject({ id: other, exceptionOccurred: false });
  // Stops listening after the first part, while the slow water bill may still be in payment.
  await payment.return(undefined);
  // Not awaited yet, because the switch has to go back first. The inquiry must report the
  // payment's end and not an open bill.
  const asked = outcomes(inquire([one, other]));
  await bank.switch({ slowIssuer: '' });
  expect((await asked).map(([, outcome]) => outcome)).toEqual(Array(2).fill('BillHasAlreadyBeenPaidException'));
});

test('a new month issues all bills anew, and pays those that pay themselves once, up to their ceiling', async () => {
  const [low, high] = [await save('GAS', '7654321'), await save('WATER', '1234567890128')];
  // The same gas bill under its other number. Both entries pay automatically, yet the bill may be
  // paid just once.
  const sameAsLow = await save('GAS_BY_BILL_ID', gasBillId('7654321'));
  const automatic = { autoPaymentEnabled: true, depositId };
  for (const id of [low, sameAsLow]) await update(id, automatic);
  // The water bill costs more than this ceiling, so it stays open and can still be inquired below.
  await update(high, { ...automatic, autoPaymentMaxAmount: 10_000 });
  const endpoint = '/sandbox/push/ali';
  await ali.ask('POST /api/notification/register', { body: { notificationToken: JSON.stringify({ endpoint }) } });
  await ali.ask('POST /sandbox/month');
  const told = await ali.ask<PushMessage['message'][]>(`POST ${endpoint}`);
  // One message for three automatic entries: two of them are the same bill, and the third exceeds
  // its ceiling.
  expect(told.data).toEqual([
    { notification: expect.anything(), data: { action: 'AUTO_BILL_PAYMENT', params: expect.any(String) } },
  ]);
  expect(JSON.parse(told.data[0]!.data.params)).toMatchObject({
    source: { transferSourceType: 'DEPOSIT' },
    destination: { transferDestination: '7654321', transferDestinationType: 'GAS_BILL' },
  });
  expect(await outcomes(inquire([low, high]))).toEqual([
    [low, 'BillHasAlreadyBeenPaidException'],
    [high, 'done'],
  ]);
  // Both entries have to be switched off, or the other one would still pay the new gas bill.
  for (const id of [low, sameAsLow]) await update(id, { autoPaymentEnabled: false });
  await ali.ask('POST /sandbox/month');
  expect(await outcomes(inquire([low]))).toEqual([[low, 'done']]);
});
