// @vitest-environment node
import { beforeAll, expect, test } from 'vitest';
import type { BillInquiryAnswer, BillPaymentAnswer } from '@/services/operations/bill';
import type { SmartSourceStreamEvent } from '@/services/operations/deposit';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

/**
 * Payments add up over the tests of this file, so each test reads the balances itself before it
 * compares them.
 */
const bank = practiceBank();
/** Works for a company that grants credit, because of the last digit of the national id. */
let ali: Phone;
/**
 * Serves as the other person: her signature and her deposit must not work for Ali's payments.
 */
let sara: Phone;

beforeAll(async () => {
  ali = bank.phone('0012345675', '09120000001');
  sara = bank.phone('0087654321', '09120000002');
  for (const person of [ali, sara]) {
    await person.signUp();
    await person.addBank(3);
  }
});

/**
 * Joined to the types of successful answers, so a test can read errorCode without first finding
 * out which kind it got.
 */
interface Refused {
  errorCode?: string;
}

const inquire = async (route: string, body?: object) =>
  (await ali.ask<BillInquiryAnswer & Refused & { amount: number; billType: string }>(route, { body })).data;
const water = (billId: string) => inquire(`GET /api/bill/inquiry/water?billId=${billId}`);

/** Everything that the app offers as a source for bills, with its balance. */
async function sources(person: Phone) {
  const parts = await person.parts<SmartSourceStreamEvent>('POST /api/deposit/source/all', {
    body: { operation: 'BILL_PAYMENT', amount: null },
  });
  const found = parts.map((part) => part.sourceDepositResponseDto!);
  // A part without this kind of source counts as an empty list, and the first of what remains is
  // taken. From one part with deposits A and B and another with wallet W come A, no credit, and W.
  const [deposit] = found.flatMap(({ sourceDeposits = [] }) => sourceDeposits);
  const [credit] = found.flatMap(({ mavolinCredits = [] }) => mavolinCredits);
  const [wallet] = found.flatMap(({ wallets = [] }) => wallets);
  // A part must hold a single kind of source, or this fails before any balance is compared.
  expect(found.every((part) => Object.keys(part).length === 1)).toBe(true);
  // A credit line may be missing, which leaves its two fields undefined. Without a deposit or a
  // wallet this throws.
  return {
    deposit: { id: deposit!.depositId, balance: deposit!.balances!.totalBalance },
    credit: { id: credit?.companyId, balance: credit?.availableCredit },
    wallet: { balance: wallet!.balance },
  };
}

/** Signs the details and pays. */
function pay(
  address: string,
  details: (string | number)[],
  body: object,
  { signer = ali, timestamp = Date.now() } = {},
) {
  // The signed text is the details in their given order, then Ali's national id and the time,
  // joined by plus signs: BILL_PAYMENT+7+1234567890123+0012345675+1700000000000 for a deposit with
  // id 7. The body must carry the same time. Another signer changes the key but not the text or
  // the sender.
  const signature = signer.sign([...details, ali.nationalId, timestamp].join('+'));
  return ali.ask<BillPaymentAnswer & Refused>(`POST /api/bill/pay/${address}`, {
    sealed: 'request',
    body: { ...body, signature, timestamp },
  });
}

test('a water bill is paid once, from a deposit, and shows everywhere', async () => {
  const billId = '1234567890123';
  const { endTermBillInquiryDto: debt } = await water(billId);
  // Asking again gives the same debt, so an inquiry alone changes nothing.
  expect(await water(billId)).toEqual({ endTermBillInquiryDto: debt });
  const { deposit } = await sources(ali);
  const money = await bank.money();

  const details = ['BILL_PAYMENT', deposit.id, billId];
  // Two quick presses, and the browser's own repeat.
  const press = (delay: number) =>
    pay('water', details, { billId, depositId: deposit.id }, { timestamp: Date.now() + delay });
  // The 50 milliseconds give the two requests different times and so different signed texts: they
  // are two payments of one bill, not one request sent twice. Either may win, so the winner is
  // found by its trace number.
  const answers = await Promise.all([press(0), press(50)]);
  const paid = answers.find(({ data }) => data.traceNumber)!;
  const refused = answers.find((answer) => answer !== paid)!;
  expect(paid.data).toEqual({ traceNumber: expect.stringMatching(/^\d{12}$/), paymentDate: expect.any(String) });
  expect(refused.data.errorCode).toBe('BillHasAlreadyBeenPaidException');
  // Sends the winning request once more as it was. A repeat gets the first answer again, whereas a
  // new payment of the same bill is refused.
  const again = await ali.ask('POST /api/bill/pay/water', { sealed: 'request', body: {}, again: paid.sent });
  expect(again.data).toEqual(paid.data);
  expect((await water(billId)).errorCode).toBe('BillHasAlreadyBeenPaidException');

  // The commission comes on top: a debt of 500 with a commission of 5 takes 505 from the deposit.
  // The report below shows 500 for the payment itself.
  expect((await sources(ali)).deposit.balance).toBe(deposit.balance - debt!.amount - debt!.commission);
  expect(await bank.money()).toBe(money);
  // Asks for one transaction, so the payment has to be the first in the report.
  const report = await ali.ask<{ transactions: object[] }>('POST /api/transaction/report', {
    body: { offset: 0, length: 1 },
  });
  expect(report.data.transactions[0]).toMatchObject({
    trackingNumber: paid.data.traceNumber,
    amount: -debt!.amount,
    transferType: 'BILL_PAYMENT',
    transferDestinationType: 'WATER_BILL',
    transferDestination: billId,
  });
});

test('a mid-term is paid from a credit line, a bill with a payment id from the wallet', async () => {
  // Both balances are read once, ahead of the two payments. They can be checked together at the
  // end because one payment uses the credit and the other the wallet.
  const { credit, wallet } = await sources(ali);
  const telephone = { phoneNumber: '02112345678' };
  const { endTermBillInquiryDto: end, midTermBillInquiryDto: mid } = await inquire(
    'GET /api/bill/inquiry/telephone?phoneNumber=02112345678',
  );
  // This number owes nothing at the end of the term, so the payment below has to name the mid-term
  // to have its amount charged.
  expect(end!.amount).toBe(0);
  // The company, the number and the term are signed. The type in the body is not part of the
  // signed text.
  const early = [credit.id!, telephone.phoneNumber, 'MID_TERM'];
  const fromCredit = { ...telephone, companyId: credit.id, type: 'telephone', billTermType: 'MID_TERM' };
  expect((await pay('mavolin/telephone', ['BILL_PAYMENT_WITH_MAVOLIN', ...early], fromCredit)).data).toHaveProperty(
    'traceNumber',
  );

  const tax = { billId: '111', payId: '222' };
  // This inquiry gives amount and kind directly, not inside a term as the others do. The kind is
  // sent back with the payment and signed too, so it must be the TAX that the signed details
  // contain.
  const { amount, billType } = await inquire('POST /api/bill/inquiry/pay-id', tax);
  expect(billType).toBe('TAX');
  const fromWallet = { ...tax, billType, walletType: 'CASH', type: 'pay-id' };
  const signed = ['BILL_PAYMENT_WITH_WALLET', 'CASH', '111', '222', 'TAX'];
  expect((await pay('wallet/pay-id', signed, fromWallet)).data).toHaveProperty('traceNumber');

  const after = await sources(ali);
  // A payment from the credit line costs the commission as well, while the wallet falls by the
  // bare amount.
  expect(after.credit.balance).toBe(credit.balance! - mid!.amount - mid!.commission);
  expect(after.wallet.balance).toBe(wallet.balance - amount);
});

test('a gas bill is the same under its subscription code and its id', async () => {
  const { endTermBillInquiryDto: debt } = await inquire('POST /api/bill/inquiry/gas-bill', {
    subscriptionId: '1234567',
  });
  const { billId } = debt!;
  // The id comes from the inquiry by subscription code and leads back to the same debt. After a
  // payment by id, the code must report the bill as paid too.
  expect((await inquire('POST /api/bill/inquiry/gas-bill', { billId })).endTermBillInquiryDto).toEqual(debt);
  const { deposit } = await sources(ali);
  const paid = await pay('gas', ['BILL_PAYMENT', deposit.id, billId], { billId, depositId: deposit.id });
  expect(paid.data).toHaveProperty('traceNumber');
  expect((await inquire('POST /api/bill/inquiry/gas-bill', { subscriptionId: '1234567' })).errorCode).toBe(
    'BillHasAlreadyBeenPaidException',
  );
});

test('issuers refuse what they do not know, what is paid, and everything while they are away', async () => {
  // The first two numbers differ in nothing but their last digit and still get different refusals.
  // The third is too short for a bill id of the kind used elsewhere here.
  expect((await water('1234567890120')).errorCode).toBe('BillHasAlreadyBeenPaidException');
  expect((await water('1234567890129')).errorCode).toBe('BillNotFoundException');
  expect((await water('9999999')).errorCode).toBe('BillNotFoundException');
  // The fault concerns a single issuer, so electricity bills can still be looked up meanwhile.
  await bank.switch({ failingIssuer: 'water' });
  expect((await water('1234567890124')).errorCode).toBe('ZefServiceException');
  expect(await inquire('GET /api/bill/inquiry/electricity?billId=1234567890222')).toHaveProperty(
    'endTermBillInquiryDto',
  );
  await bank.switch({ failingIssuer: '' });
  expect(await water('1234567890124')).toHaveProperty('endTermBillInquiryDto');
});

test('a payment is refused, and nothing moves, unless signature, source and balance are right', async () => {
  const { deposit, wallet } = await sources(ali);
  const other = (await sources(sara)).deposit.id;
  const billId = '1234567890126';
  const details = ['BILL_PAYMENT', deposit.id, billId];
  const body = { billId, depositId: deposit.id };
  // Each attempt has one thing wrong: Sara's signature, a time ten minutes old (600,000 ms), a
  // bill other than the signed one, Sara's deposit under a valid signature, and a wallet with too
  // little in it. The first three count as signature errors; the others get past that check.
  const refusals = [
    await pay('water', details, body, { signer: sara }),
    await pay('water', details, body, { timestamp: Date.now() - 600_000 }),
    await pay('water', details, { ...body, billId: '1234567890124' }),
    await pay('water', ['BILL_PAYMENT', other, billId], { billId, depositId: other }),
    await pay('wallet/water', ['BILL_PAYMENT_WITH_WALLET', 'CASH', billId], { billId, walletType: 'CASH' }),
  ];
  expect(refusals.map(({ data }) => data.errorCode)).toEqual([
    ...Array<string>(3).fill('InvalidDigitalSignatureRuntimeException'),
    'DepositNotFoundException',
    'InsufficientFundException',
  ]);
  // Ids and balances must equal those read at the start, so none of the five attempts may have
  // taken anything.
  const after = await sources(ali);
  expect([after.deposit, after.wallet]).toEqual([deposit, wallet]);
});
