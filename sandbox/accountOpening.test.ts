// @vitest-environment node
import { generateKeyPairSync, sign } from 'node:crypto';
import { afterEach, expect, test, vi } from 'vitest';
import type { CustomerSignUpAnswer, DepositAnswer } from '@/services';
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

/** Chooses user name and password for the bank's own services. */
const signUp = async (phone: Phone, identity: Identity, username: string, changes: object = {}) =>
  (
    await phone.ask<CustomerSignUpAnswer & { errorCode?: string }>(`${at}/enrollment/customer/definition/signup`, {
      sealed: 'both',
      body: { ...identity, username, password: 'Aa1"\\/?;', channelList: null, ...changes },
    })
  ).data;

const activate = async (phone: Phone, session: string, ticket: string) =>
  (
    await phone.ask(`${at}/enrollment/customer/definition/complete-bank-activation`, {
      sealed: 'request',
      body: { session, ticket },
    })
  ).data.errorCode;

test('the owner of a new account chooses a user name, and adds the bank with the newest code', async () => {
  const { phone, card } = await newcomer('0012345681');
  const identity = await enrol(phone);
  expect(await signUp(phone, identity, 'ali.r1')).toMatchObject({ errorCode: 'InvalidCustomerStateException' });
  await order(phone, identity, card, await pinFor(phone, card));
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 });

  const { phone: other } = await newcomer('0012345685');
  expect(await signUp(phone, identity, 'user45685')).toMatchObject({ errorCode: 'DuplicateEntityException' });
  for (const [username, changes] of [
    ['ali', {}],
    ['ali r1', {}],
    ['ali.r1', { password: 'Aa123456' }],
  ] as const) {
    expect(await signUp(phone, identity, username, changes)).toMatchObject({ errorCode: 'ValidationException' });
  }
  const { session, ...answer } = await signUp(phone, identity, 'ali.r1');
  expect(answer).toEqual({ loginTicketRequired: true, bankAdded: false });
  expect(await stateOf(phone, identity)).toBe('RESET_PASSWORD');

  const first = await phone.code();
  await phone.ask(`${at}/otp/generate-login-ticket`, {
    sealed: 'request',
    body: { bankId: 5, ticketServiceType: 'LOGIN', session },
  });
  const second = await phone.code();
  expect(await activate(phone, session, first)).toBe('InvalidTicketException');
  expect(await activate(other, session, second)).toBe('InvalidTicketException');
  expect(await activate(phone, session, second)).toBeUndefined();
  const { data } = await phone.ask<{ depositDtoList: DepositAnswer[] }>(`GET /api/bank/5/deposit/all`);
  expect(data.depositDtoList).toMatchObject([{ balances: { totalBalance: 100_000 } }]);

  // Sent again, because its answer was lost, it counts as a new password: the name is the person's own.
  expect(await signUp(phone, identity, 'ali.r1')).toMatchObject({ loginTicketRequired: true });
  expect(await signUp(phone, identity, 'ali.r2')).toMatchObject({ errorCode: 'InvalidCustomerStateException' });
});

test('old customers have a user name and come in by the page of the bank, which sends all others back', async () => {
  const { phone } = await newcomer('0012345695');
  const identity = await enrol(phone);
  expect(await stateOf(phone, identity)).toBe('RESET_PASSWORD');
  const channelList = [{ id: 3, name: 'MOBILE_WEB', title: 'همراه بانک (وب)' }];
  expect(await signUp(phone, identity, 'user45695', { channelList })).toMatchObject({ affectedChannels: [{ id: 3 }] });
  expect((await phone.addBank(5)).data.errorCode).toBeUndefined();

  const { phone: stranger } = await newcomer('0012345674');
  const { data } = await stranger.ask<{ oauthUrl: string }>('GET /api/bank/5/oauth/url');
  expect(await (await fetch(data.oauthUrl)).text()).toContain('حسابی ندارید');
  const request = new URL(data.oauthUrl).searchParams.get('request')!;
  const body = new URLSearchParams({ request, answer: 'accept' });
  const { headers } = await fetch(data.oauthUrl, { method: 'POST', body, redirect: 'manual' });
  expect(headers.get('location')).toContain('errorCode=CustomerNotFoundException');
  expect((await stranger.ask('GET /api/bank/5/deposit/all')).data.errorCode).toBe('PermissionException');
});
