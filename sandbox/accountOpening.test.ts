// @vitest-environment node
import { generateKeyPairSync, sign } from 'node:crypto';
import { afterEach, expect, test, vi } from 'vitest';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

const bank = practiceBank();
afterEach(() => void vi.useRealTimers());

interface Identity {
  authenticationInfo: { digitalSignature: string | null; rawData: string };
  trackingCode: string;
}
interface Card {
  pan: string;
  cvv2: string;
  expires: string;
}

/** Shows somebody's face, and signs as their phone does from then on. */
async function enrol(phone: Phone): Promise<Identity> {
  const { publicKey, privateKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' });
  const { data } = await phone.ask<{ traceId: string }>('POST /face/enrolment', {
    body: {
      nationalCode: phone.nationalId,
      phoneNumber: phone.mobile,
      publicKey: publicKey.export({ type: 'spki', format: 'der' }).toString('base64'),
      picture: 'AAAA',
    },
  });
  const text = Buffer.from(`${phone.mobile}+${phone.nationalId}`);
  const signature = sign('sha256', text, { key: privateKey, dsaEncoding: 'ieee-p1363' });
  return {
    authenticationInfo: { digitalSignature: signature.toString('base64'), rawData: phone.mobile },
    trackingCode: data.traceId,
  };
}

/** Somebody who has added no bank, and their card. */
async function newcomer(nationalId: string) {
  const phone = bank.phone(nationalId, `09${nationalId.slice(1)}`);
  await phone.signUp();
  const people = await phone.ask<{ nationalId: string; deposits: { cards: Card[] }[] }[]>('GET /sandbox/people');
  const [deposit] = people.data.find((person) => person.nationalId === nationalId)!.deposits;
  return { phone, card: deposit!.cards[0]! };
}

const at = 'POST /api/bank/5';
const stateOf = async (phone: Phone, { authenticationInfo }: Identity) => {
  const { data } = await phone.ask<{ errorCode?: string; customerStateInquiryDetail?: { state: string } }>(
    `${at}/enrollment/customer/definition/stateDetail`,
    { sealed: 'request', body: { authenticationInfo } },
  );
  return data.errorCode ?? data.customerStateInquiryDetail?.state;
};

const deposit = { currency: 'IRR', depositBranchCode: '2001', depositType: 'PASANDAZ' };
/** 100,000 for the deposit, 150,000 for opening it, 120,000 for the identity check, 250,000 for the card. */
const total = 620_000;

async function pinFor(phone: Phone, { pan }: Card, amount = total) {
  await phone.ask(`${at}/otp/payment`, {
    sealed: 'request',
    body: {
      ...{ cardInfoDto: { pan }, amount, paymentType: 'PAYMENT_SERVICE' },
      paymentDetail: { paymentServiceDetail: { paymentServiceId: 'QUV-ACCOUNT-OPENING' } },
    },
  });
  return phone.code();
}

const order = async (phone: Phone, identity: Identity, { pan, cvv2, expires }: Card, pin: string) =>
  (
    await phone.ask(`${at}/enrollment/customer/definition/order`, {
      sealed: 'request',
      body: {
        ...identity,
        createCustomerInfo: { birthLocationCode: '1001', issueLocationCode: '30001', jobCode: 101, religionCode: 1 },
        inaugurateDepositInfo: deposit,
        activateContactInfo: { activate: false },
        registerCardInfo: { activate: true, postalCode: '۱۲۳۴۵۶۷۸۹۰', address: 'تهران' },
        paymentCardInfo: { pan, pin, cvv2, expireDate: expires },
      },
    })
  ).data.errorCode;

test('an account is opened and paid once, and the bank tells how far it is', async () => {
  const { phone, card } = await newcomer('0012345671');
  const identity = await enrol(phone);
  expect(await stateOf(phone, identity)).toBe('CREATE_CUSTOMER');

  const { data } = await phone.ask<{ commissions: Record<string, { value: number | string }> }>(
    `${at}/general/customer/definition/commissionPreview`,
    {
      body: {
        inaugurateDepositInfoDto: deposit,
        activateContactDto: { activate: false },
        registerCardInfoDto: { activate: true, postalCode: '1234567890', address: 'تهران' },
      },
    },
  );
  expect(data.commissions).toMatchObject({ TOTAL: { value: total }, CONTACT_ACTIVATION_COMMISSION: { value: '0' } });

  const before = await bank.money();
  const pin = await pinFor(phone, card);
  expect(await order(phone, identity, { ...card, cvv2: '000' }, pin)).toBe('InvalidPaymentInformationException');
  expect(await order(phone, identity, card, '000000')).toBe('InvalidPaymentInformationException');
  expect(await order(phone, identity, card, pin)).toBeUndefined();
  expect(await order(phone, identity, card, pin)).toBe('ProcessInProgressException');
  expect(await bank.money()).toBe(before);

  const waiting = [await stateOf(phone, identity), await stateOf(phone, identity)];
  expect(waiting).toEqual(['INAUGURATE_DEPOSIT_IN_PROCESS', 'ProcessInProgressException']);
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 });
  expect(await stateOf(phone, identity)).toBe('SIGN_UP');
  const people =
    await phone.ask<{ nationalId: string; deposits: { bankId: number; cards: Card[] }[] }[]>('GET /sandbox/people');
  const own = people.data.find(({ nationalId }) => nationalId === phone.nationalId)!.deposits;
  expect(own.filter(({ bankId }) => bankId === 5)).toMatchObject([{ cards: [{ isNew: true }] }]);
});

test("nobody orders with another person's face, or without any", async () => {
  const ali = await newcomer('0012345672');
  const sara = await newcomer('0012345673');
  const face = await enrol(ali.phone);
  const pin = await pinFor(sara.phone, sara.card);
  const refused = 'InvalidDigitalSignatureException';
  expect(await stateOf(sara.phone, face)).toBe(refused);
  expect(await order(sara.phone, face, sara.card, pin)).toBe(refused);
  const none = { authenticationInfo: { digitalSignature: null, rawData: sara.phone.mobile }, trackingCode: 'none' };
  expect(await order(sara.phone, none, { ...sara.card, cvv2: '000' }, pin)).toBe(refused);

  const own = await enrol(sara.phone);
  expect(await order(sara.phone, { ...own, trackingCode: face.trackingCode }, sara.card, pin)).toBe(refused);
  // The card was not charged, and the PIN is still good.
  expect(await order(sara.phone, own, sara.card, pin)).toBeUndefined();
});

test('who has an account there already is a customer', async () => {
  const { phone } = await newcomer('0012345674');
  await phone.addBank(5);
  expect(await stateOf(phone, await enrol(phone))).toBe('RESET_PASSWORD');
});
