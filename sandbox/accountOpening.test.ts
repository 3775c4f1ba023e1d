// @vitest-environment node
import { afterEach, expect, test, vi } from 'vitest';
import type { CustomerSignUpAnswer, AddedDepositDto } from '@/services';
import type { Phone } from './testing/Phone';
import { type Identity, cardOf, enrol, newDeposit, order, pinFor, total } from './testing/accountOrder';
import { practiceBank } from './testing/practiceBank';

const bank = practiceBank();
afterEach(() => void vi.useRealTimers());

/** Somebody who has added no bank, and their card. */
async function newcomer(nationalId: string) {
  // The mobile number follows from the national id: 0012345671 gives 09012345671, so different
  // people get different numbers.
  const phone = bank.phone(nationalId, `09${nationalId.slice(1)}`);
  await phone.signUp();
  return { phone, card: await cardOf(phone) };
}

/**
 * `ask` takes method and path as one string. Requests that read, such as the list of deposits,
 * therefore write out their own path with GET.
 */
const at = 'POST /api/bank/5';
const stateOf = async (phone: Phone, { authenticationInfo }: Identity) => {
  const { data } = await phone.ask<{ errorCode?: string; customerStateInquiryDetail?: { state: string } }>(
    `${at}/enrollment/customer/definition/stateDetail`,
    { sealed: 'request', body: { authenticationInfo } },
  );
  // A refusal and a state come back as the same kind of string, so a test can compare either with
  // `toBe`.
  return data.errorCode ?? data.customerStateInquiryDetail?.state;
};

test('an account is opened and paid once, and the bank tells how far it is', async () => {
  const { phone, card } = await newcomer('0012345671');
  const identity = await enrol(phone);
  expect(await stateOf(phone, identity)).toBe('CREATE_CUSTOMER');

  const { data } = await phone.ask<{ commissions: Record<string, { value: number | string }> }>(
    `${at}/general/customer/definition/commissionPreview`,
    {
      body: {
        inaugurateDepositInfoDto: newDeposit,
        activateContactDto: { activate: false },
        registerCardInfoDto: { activate: true, postalCode: '1234567890', address: 'تهران' },
      },
    },
  );
  // The contact was not to be activated, so its commission is the string '0', while the total is a
  // number.
  expect(data.commissions).toMatchObject({ TOTAL: { value: total }, CONTACT_ACTIVATION_COMMISSION: { value: '0' } });

  const before = await bank.money();
  // One PIN serves all four orders. The third succeeds with it, which shows that neither the wrong
  // cvv2 nor the wrong PIN before it has used it up. The order of these lines matters: after the
  // success the same request is answered as already in progress.
  const pin = await pinFor(phone, card);
  expect(await order(phone, identity, { ...card, cvv2: '000' }, pin)).toBe('InvalidPaymentInformationException');
  expect(await order(phone, identity, card, '000000')).toBe('InvalidPaymentInformationException');
  expect(await order(phone, identity, card, pin)).toBeUndefined();
  expect(await order(phone, identity, card, pin)).toBe('ProcessInProgressException');
  expect(await bank.money()).toBe(before);

  // The two questions are asked one after the other, since the second `await` starts only when the
  // first has its answer. The first is told the state, the second that the process is still
  // running.
  const waiting = [await stateOf(phone, identity), await stateOf(phone, identity)];
  expect(waiting).toEqual(['INAUGURATE_DEPOSIT_IN_PROCESS', 'ProcessInProgressException']);
  // Only `Date` is faked: real timers go on, so requests over the network still finish. A minute
  // later the account is open, and `afterEach` brings the real clock back.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 });
  expect(await stateOf(phone, identity)).toBe('SIGN_UP');
  const people =
    await phone.ask<{ nationalId: string; deposits: { bankId: number; cards: object[] }[] }[]>('GET /sandbox/people');
  const own = people.data.find(({ nationalId }) => nationalId === phone.nationalId)!.deposits;
  // `toMatchObject` also compares the length of arrays: there is exactly one deposit at bank 5
  // with exactly one card, so the repeated order has opened nothing more.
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
  // The raw data is Sara's own number, only the signature is missing. The cvv2 is wrong as well,
  // yet the answer is about the signature: the face is checked before the card.
  const none = { authenticationInfo: { digitalSignature: null, rawData: sara.phone.mobile }, trackingCode: 'none' };
  expect(await order(sara.phone, none, { ...sara.card, cvv2: '000' }, pin)).toBe(refused);

  const own = await enrol(sara.phone);
  // Signature and tracking code must belong together: Sara's own signature doesn't help with the
  // code from Ali's enrolment.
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

/**
 * Gives the error code, or undefined when the bank was added.
 */
const activate = async (phone: Phone, session: string, ticket: string) =>
  (
    await phone.ask(`${at}/enrollment/customer/definition/complete-bank-activation`, {
      sealed: 'request',
      body: { session, ticket },
    })
  ).data.errorCode;

test("the PIN for a card goes to the card's owner, whoever asks for it", async () => {
  const ali = await newcomer('0012345678');
  const sara = await newcomer('0012345679');
  const codes = () => Promise.all([ali.phone.code(), sara.phone.code()]);
  const [ofAli, ofSara] = await codes();
  await pinFor(ali.phone, sara.card);
  // Ali asked, but his newest code is the one from before. Sara's has changed, so the message went
  // to her.
  expect(await codes()).toEqual([ofAli, expect.not.stringMatching(`^${ofSara}$`)]);
});

test('the owner of a new account chooses a user name, and adds the bank with the newest code', async () => {
  const { phone, card } = await newcomer('0012345681');
  const identity = await enrol(phone);
  // The name is fine, as its success below shows. It is refused here because no account has been
  // ordered yet.
  expect(await signUp(phone, identity, 'ali.r1')).toMatchObject({ errorCode: 'InvalidCustomerStateException' });
  await order(phone, identity, card, await pinFor(phone, card));
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60_000 });

  const { phone: other } = await newcomer('0012345685');
  // This name already belongs to the other newcomer: it is "user" with the last five digits of
  // 0012345685.
  expect(await signUp(phone, identity, 'user45685')).toMatchObject({ errorCode: 'DuplicateEntityException' });
  // Each row differs in one point from the sign-up that succeeds below: a name of just three
  // letters, a name with a space, a password without punctuation.
  for (const [username, changes] of [
    ['ali', {}],
    ['ali r1', {}],
    ['ali.r1', { password: 'Aa123456' }],
  ] as const) {
    expect(await signUp(phone, identity, username, changes)).toMatchObject({ errorCode: 'ValidationException' });
  }
  // The session differs from run to run, so it is taken out before the rest is compared in full.
  const { session, ...answer } = await signUp(phone, identity, 'ali.r1');
  expect(answer).toEqual({ loginTicketRequired: true, bankAdded: false, affectedChannels: [] });
  expect(await stateOf(phone, identity)).toBe('RESET_PASSWORD');

  // The sign-up itself has sent this code. The request below sends another for the same session,
  // which ends the first one.
  const first = await phone.code();
  await phone.ask(`${at}/otp/generate-login-ticket`, {
    sealed: 'request',
    body: { bankId: 5, ticketServiceType: 'LOGIN', session },
  });
  const second = await phone.code();
  expect(await activate(phone, session, first)).toBe('InvalidTicketException');
  // The code is right, but the session belongs to somebody else's sign-up. The next line shows
  // that this attempt has not used the code up.
  expect(await activate(other, session, second)).toBe('InvalidTicketException');
  expect(await activate(phone, session, second)).toBeUndefined();
  const { data } = await phone.ask<{ depositDtoList: AddedDepositDto[] }>(`GET /api/bank/5/deposit/all`);
  expect(data.depositDtoList).toMatchObject([{ balances: { totalBalance: 100_000 } }]);

  // Sent again, because its answer was lost, it counts as a new password: the name is the person's own.
  expect(await signUp(phone, identity, 'ali.r1')).toMatchObject({ loginTicketRequired: true });
  expect(await signUp(phone, identity, 'ali.r2')).toMatchObject({ errorCode: 'InvalidCustomerStateException' });
});

test('old customers have a user name and come in by the page of the bank, which sends all others back', async () => {
  const { phone } = await newcomer('0012345695');
  const identity = await enrol(phone);
  // No account was ordered in this test, and still the state is the one that follows a sign-up:
  // this person has a user name from the start.
  expect(await stateOf(phone, identity)).toBe('RESET_PASSWORD');
  const channelList = [{ id: 3, name: 'MOBILE_WEB', title: 'همراه بانک (وب)' }];
  expect(await signUp(phone, identity, 'user45695', { channelList })).toMatchObject({ affectedChannels: [{ id: 3 }] });
  expect((await phone.addBank(5)).data.errorCode).toBeUndefined();

  const { phone: stranger } = await newcomer('0012345674');
  const { data } = await stranger.ask<{ oauthUrl: string }>('GET /api/bank/5/oauth/url');
  expect(await (await fetch(data.oauthUrl)).text()).toContain('حسابی ندارید');
  const request = new URL(data.oauthUrl).searchParams.get('request')!;
  const body = new URLSearchParams({ request, answer: 'accept' });
  // With `manual`, fetch doesn't follow the redirect, so the address that leads back to the app
  // can be read from the header. The form is sent although the page has just said that there is no
  // account.
  const { headers } = await fetch(data.oauthUrl, { method: 'POST', body, redirect: 'manual' });
  expect(headers.get('location')).toContain('errorCode=CustomerNotFoundException');
  expect((await stranger.ask('GET /api/bank/5/deposit/all')).data.errorCode).toBe('PermissionException');
});
