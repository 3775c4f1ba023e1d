// @vitest-environment node
import { beforeAll, expect, test } from 'vitest';
import type { SmartSourceStreamEvent } from '@/services/operations/deposit';
import type { FavoriteMobile, InternetPackage } from '@/services/operations/recharge';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

/**
 * Its `beforeAll` has to finish before the one below, which already needs the server.
 */
const bank = practiceBank();
/** Works for a company that grants credit, because of the last digit of the national id. */
let ali: Phone;

// The tests share this person, and payments change the balances for those that follow. That is why
// they compare with a reading taken beforehand and not with fixed sums.
beforeAll(async () => {
  ali = bank.phone('0012345675', '09120000001');
  await ali.signUp();
  await ali.addBank(3);
});

/**
 * Reads the balance of the first deposit, credit and wallet on offer, for comparing before and
 * after a payment.
 */
async function sources() {
  const parts = await ali.parts<SmartSourceStreamEvent>('POST /api/deposit/source/all', {
    body: { operation: 'MOBILE_RECHARGE', amount: '20000' },
  });
  const found = parts.map((part) => part.sourceDepositResponseDto!);
  // A part may lack this kind of source; the default then adds nothing to the list.
  const deposits = found.flatMap(({ sourceDeposits = [] }) => sourceDeposits);
  // Top-ups must not offer cards as a source.
  expect(deposits.flatMap(({ cards }) => cards)).toEqual([]);
  return {
    depositId: deposits[0]!.depositId,
    deposit: deposits[0]!.balances!.totalBalance,
    credit: found.flatMap(({ mavolinCredits = [] }) => mavolinCredits)[0]!.availableCredit,
    wallet: found.flatMap(({ wallets = [] }) => wallets)[0]!.balance,
  };
}

const order = {
  mobileNumber: '09123456789',
  amount: 20_000,
  portedToProvider: 'MCI',
  serviceType: 'NORMAL',
  internetPackageCode: undefined as string | undefined,
};

/** The body of a payment, signed as the app signs it. */
function signed(
  word: string,
  source: { depositId: number } | { companyId: number } | { walletType: string },
  body = order,
) {
  const timestamp = Date.now();
  const { serviceType, mobileNumber, amount } = body;
  // Order matters, as the values are joined without names. From a wallet the text is
  // 'MOBILE_RECHARGE_WITH_WALLET+CASH+NORMAL+09123456789+20000+0012345675+' and the timestamp. The
  // timestamp sent must be the one signed.
  const details = [word, ...Object.values(source), serviceType, mobileNumber, amount, ali.nationalId, timestamp];
  return { ...body, ...source, timestamp, signature: ali.sign(details.join('+')) };
}

const pay = async (address: string, body: object) =>
  (
    await ali.ask<{ traceNumber?: string; errorCode?: string }>(`POST /api/mobile-recharge/payment/${address}`, {
      body,
    })
  ).data;

const fromWallet = (body = order) => signed('MOBILE_RECHARGE_WITH_WALLET', { walletType: 'CASH' }, body);

test('each kind of source pays, and the same request pays once', async () => {
  const before = await sources();
  const money = await bank.money();
  // Built once and sent repeatedly: calling `signed` again could give another timestamp, and so
  // another payment.
  const body = signed('MOBILE_RECHARGE_WITH_PAYMENT_SERVICE', { depositId: before.depositId });
  await bank.switch({ cutPayments: true });
  // The payment is carried out here although its answer is lost, so the two requests below are
  // already repeats.
  await expect(pay('payment-service', body)).rejects.toThrow('fetch failed');
  await bank.switch({ cutPayments: false });
  // Sent at the same time, both must give the trace number of the one payment.
  const [first, second] = await Promise.all([pay('payment-service', body), pay('payment-service', body)]);
  expect(first.traceNumber).toMatch(/^\d{12}$/);
  expect(second).toEqual(first);
  // The operator is not part of the signed text, so the signature still fits. The refusal comes
  // from reusing a request with other contents.
  expect((await pay('payment-service', { ...body, portedToProvider: 'IRANCELL' })).errorCode).toBe(
    'DuplicateTransferException',
  );

  const { data } = await ali.ask<{ packages: InternetPackage[] }>('POST /api/mobile-recharge/internet-packages', {
    body: { provider: 'MCI', simType: 'CREDIT' },
  });
  const { code: internetPackageCode, amount } = data.packages[0]!;
  // The amount has to be the price of the package, so it is taken from the list and not from
  // `order`.
  const offer = { ...order, serviceType: 'INTERNET_PACKAGE', internetPackageCode, amount };
  expect(await pay('mavolin', signed('MOBILE_RECHARGE_WITH_MAVOLIN', { companyId: 101 }, offer))).toHaveProperty(
    'traceNumber',
  );
  expect(await pay('wallet', fromWallet())).toHaveProperty('traceNumber');

  // The deposit was named in four requests but falls by 20,000 only once. The credit falls by the
  // price of the package, and the wallet by 20,000.
  expect(await sources()).toEqual({
    ...before,
    deposit: before.deposit - 20_000,
    credit: before.credit - amount,
    wallet: before.wallet - 20_000,
  });
  // Payments move money between accounts, so the sum over all of them stays the same.
  expect(await bank.money()).toBe(money);
  const report = await ali.ask<{ transactions: object[] }>('POST /api/transaction/report', {
    body: { offset: 0, length: 3, transferTypes: ['MOBILE_RECHARGE'] },
  });
  // Newest first, the reverse of the order of payment. Money spent is negative, and the report
  // shows the trace number of the deposit payment as `trackingNumber`.
  expect(report.data.transactions).toMatchObject([
    {
      transferSourceType: 'WALLET',
      transferDestinationType: 'MOBILE_RECHARGE',
      transferDestination: order.mobileNumber,
    },
    { transferSourceType: 'CREDIT', transferDestinationType: 'MOBILE_INTERNET_PACKAGE', amount: -amount },
    { transferSourceType: 'DEPOSIT', trackingNumber: first.traceNumber, amount: -20_000 },
  ]);
});

// The bodies are functions because `ali` does not exist yet when this table is read. Only the
// first row changes the amount after signing; the others sign the very values they send, so the
// rule named is what refuses them.
test.each([
  [
    'another amount than was signed',
    'InvalidDigitalSignatureRuntimeException',
    () => ({ ...fromWallet(), amount: 10_000 }),
  ],
  ['too little', 'InvalidAmountException', () => fromWallet({ ...order, amount: 9_000 })],
  ['20,500 for MCI', 'InvalidAmountException', () => fromWallet({ ...order, amount: 20_500 })],
  [
    'an amazing top-up where there is none',
    'AmazingRechargeNotSupportedException',
    () => fromWallet({ ...order, serviceType: 'AMAZING', portedToProvider: 'RIGHTEL' }),
  ],
  [
    'a top-up of a data SIM card',
    'UnsupportedMobileProviderException',
    () => fromWallet({ ...order, portedToProvider: 'IRANCELL_DATA' }),
  ],
  [
    'a package for less than its price',
    'InvalidAmountException',
    () => fromWallet({ ...order, serviceType: 'INTERNET_PACKAGE', internetPackageCode: 'MCI-1' }),
  ],
])('%s is refused, and nothing moves', async (_, errorCode, body) => {
  const before = await sources();
  expect((await pay('wallet', body())).errorCode).toBe(errorCode);
  // Compares the deposit and the credit as well, not just the wallet that was to pay.
  expect(await sources()).toEqual(before);
});

test('operators say what they sell, less for one kind of SIM card', async () => {
  const ask = async (what: string, body: object) =>
    (
      await ali.ask<Record<string, unknown> & { packages?: InternetPackage[] }>(`POST /api/mobile-recharge/${what}`, {
        body,
      })
    ).data;
  expect(Object.keys(await ask('suggested-amounts', { provider: 'MCI' }))).toEqual([
    'minimumAmount',
    'normal',
    'amazing',
  ]);
  // The missing entry agrees with the refusal of an amazing top-up for this operator above.
  expect(await ask('suggested-amounts', { provider: 'RIGHTEL' })).not.toHaveProperty('amazing');
  // `ask` does not throw when the bank refuses; the error code is found in the data.
  expect(await ask('suggested-amounts', { provider: 'IRANCELL_DATA' })).toMatchObject({
    errorCode: 'UnsupportedMobileProviderException',
  });
  expect(await ask('internet-packages', {})).toMatchObject({ errorCode: 'InvalidMobileProviderException' });
  const all = (await ask('internet-packages', { provider: 'RIGHTEL' })).packages!;
  const some = (await ask('internet-packages', { provider: 'RIGHTEL', simType: 'PERMANENT' })).packages!;
  expect(some.length).toBeGreaterThan(0);
  // Together the two bounds show that `simType` leaves some packages out, but not all of them.
  expect(some.length).toBeLessThan(all.length);
});

test('favourite numbers keep their operator and kind of SIM card until they are removed', async () => {
  const favorites = async () =>
    (await ali.ask<{ userMobileDtos: FavoriteMobile[] }>('GET /api/favorite/mobile')).data.userMobileDtos;
  const favorite = { title: 'مادر', mobile: '09351234567', provider: 'MCI', type: 'CREDIT' };
  const { id } = (await ali.ask<{ id: number }>('POST /api/favorite/mobile', { body: favorite })).data;
  // Exact equality also shows that the list was empty before and that nothing but the id was
  // added.
  expect(await favorites()).toEqual([{ id, ...favorite }]);
  // `ask` parses every answer, so this one has to be JSON too.
  await ali.ask(`DELETE /api/favorite/mobile/${id}`);
  expect(await favorites()).toEqual([]);
});
