// @vitest-environment node
import { expect, test } from 'vitest';
import { practiceBank } from './testing/practiceBank';

const bank = practiceBank();

test('signing up and logging in, with bodies that nobody can read on the way', async () => {
  const phone = bank.phone('0012345678');
  const login = await phone.signUp();
  expect(login.data).toMatchObject({ ssn: '0012345678', mobile: '09121234567', uniqueId: phone.uniqueId });
  // The body as it went over the wire is one run of base64, with no braces or quotes of JSON in
  // it.
  expect(login.sent.body).toMatch(/^[A-Za-z0-9+/]+=*$/);
  // 24 random bytes give exactly 32 characters of base64url, as each 3 bytes become 4 characters,
  // and no padding is needed.
  expect(phone.token).toMatch(/^[\w-]{32}$/);
});

test('a person moves to another phone: the first one is refused at its next login', async () => {
  // Both phones have the same national id but different numbers, so the second sign-up takes over
  // the account of the first.
  const first = bank.phone('1111111111', '09120000001');
  const second = bank.phone('1111111111', '09120000002');
  await first.signUp();
  await second.signUp();
  expect((await first.logIn()).data.errorCode).toBe('InvalidDeviceIdentifierException');

  const { devices } = (await second.ask<{ devices: { id: number; currentDevice: boolean }[] }>('GET /api/user/devices'))
    .data;
  // The older phone comes first in the list, which is why `devices[0]` is the one to delete below.
  expect(devices.map(({ currentDevice }) => currentDevice)).toEqual([false, true]);
  await second.ask(`DELETE /api/user/devices/${devices[0]!.id}`);
  // `loginOf` wants the phone of a login to be among the user's devices and to be the current one.
  // The first phone is neither now, which gives status 401.
  expect(await first.ask('GET /api/user/devices')).toMatchObject({ status: 401 });
});

test('a code confirms one thing, once, for the phone that asked', async () => {
  const phone = bank.phone('2222222222', '09120000003');
  const person = { ssn: phone.nationalId, mobileNumber: phone.mobile, deviceUniqueId: phone.uniqueId };
  // Without an argument the right details are sent. Each case below replaces just the field that
  // it is about.
  const send = (change = {}) =>
    phone.ask('POST /api/signup/send-ticket', { sealed: 'request', body: { ...person, ...change } });
  const use = (ticket: string, change = {}) =>
    phone.ask('POST /api/signup/signup-token', { sealed: 'both', body: { ...person, ticket, ...change } });
  const refusal = (errorCode: string) => ({ status: 400, data: { errorCode } });

  await phone.agree();
  // A number that is refused starts no waiting time: the correct request right after it goes
  // through.
  expect(await send({ mobileNumber: '0912' })).toMatchObject(refusal('InvalidMobileNumberException'));
  expect((await send()).data).toEqual({ timeToLiveInSecond: 120 });
  // The same number has to wait until its code runs out, here for up to 120 seconds.
  expect(await send()).toMatchObject(refusal('PreviousTicketNotExpiredException'));
  const code = await phone.code();
  expect(code).toMatch(/^\d{4}$/);
  // A number that was mistyped can be mended at once; its code is no good for another number.
  expect((await send({ mobileNumber: '09120000004' })).status).toBe(200);
  // The code was sent for one number and one phone, so changing either makes it invalid. These two
  // failures don't use it up: the next call with the right details succeeds, and only the one
  // after that finds it spent.
  expect(await use(code, { mobileNumber: '09120000004' })).toMatchObject(refusal('InvalidTicketException'));
  expect(await use(code, { deviceUniqueId: 'another' })).toMatchObject(refusal('InvalidTicketException'));
  expect((await use(code)).data).toMatchObject({ isNewUser: true, mobileNumberChangeRequired: false });
  expect(await use(code)).toMatchObject(refusal('InvalidTicketException'));
});

test('codes run out, and can not be guessed', async () => {
  const phone = bank.phone('3333333333', '09120000005');
  const person = { ssn: phone.nationalId, mobileNumber: phone.mobile, deviceUniqueId: phone.uniqueId };
  const use = async (ticket: string, change = {}) =>
    (await phone.ask('POST /api/signup/signup-token', { sealed: 'both', body: { ...person, ticket, ...change } })).data
      .errorCode;

  await phone.agree();
  // With a lifetime of 0 seconds the code has run out by the time it is used, and it doesn't hold
  // up the next request for a code either.
  await bank.switch({ ticketSeconds: 0 });
  await phone.ask('POST /api/signup/send-ticket', { sealed: 'request', body: person });
  expect(await use(await phone.code())).toBe('InvalidTicketException');

  // The tests of this file share one bank, so the normal lifetime must be back for the code below
  // and for the tests that follow.
  await bank.switch({ ticketSeconds: 120 });
  await phone.ask('POST /api/signup/send-ticket', { sealed: 'request', body: person });
  const code = await phone.code();
  // The guess must differ from the real code. If that happens to be 0000, 0001 is taken; otherwise
  // this test would fail now and then by chance.
  const wrong = code === '0000' ? '0001' : '0000';
  // Each guess under another name of the phone, with a code sent to that phone too.
  for (let guess = 0; guess < 5; guess++) {
    const stranger = { deviceUniqueId: `stranger ${guess}` };
    await phone.ask('POST /api/signup/send-ticket', { sealed: 'request', body: { ...person, ...stranger } });
    expect(await use(wrong, stranger)).toBe('InvalidTicketException');
  }
  // After five wrong guesses even the right code is refused, for the phone that it was sent to and
  // for a name not used before. So the guesses are counted together, whatever name the phone gives
  // itself.
  for (const change of [{}, { deviceUniqueId: 'stranger 5' }]) {
    expect(await use(code, change)).toBe('TicketValidationBlockException');
  }
});

test('a login needs the signature of this phone, made now', async () => {
  const phone = bank.phone('4444444444', '09120000006');
  const stranger = bank.phone();
  await phone.signUp();
  const timestamp = Date.now();
  // This is the text that a phone signs: national id, phone id and time, joined by plus signs. A
  // signature is good for no other time.
  const text = `${phone.nationalId}+${phone.uniqueId}+${timestamp}`;
  // In turn: the key of another phone, a right signature sent with a time one millisecond later, a
  // time one hour ago, and a text that is no signature.
  for (const attempt of [
    { timestamp, signature: stranger.sign(text) },
    { timestamp: timestamp + 1, signature: phone.sign(text) },
    { timestamp: timestamp - 60 * 60 * 1000 },
    { signature: 'nonsense' },
  ]) {
    expect((await phone.logIn(attempt)).data.errorCode, JSON.stringify(attempt)).toBe('InvalidCredentialException');
  }
  // The same time is accepted with the phone's own signature, so it was not the time that made the
  // first attempt fail.
  expect((await phone.logIn({ timestamp })).status).toBe(200);
});

test('a sign-up token is good once, for the key that signed it', async () => {
  const phone = bank.phone('5555555555', '09120000007');
  const stranger = bank.phone();
  const person = { ssn: phone.nationalId, mobileNumber: phone.mobile, deviceUniqueId: phone.uniqueId };
  await phone.agree();
  await phone.ask('POST /api/signup/send-ticket', { sealed: 'request', body: person });
  const body = { ...person, ticket: await phone.code() };
  const { signupToken } = (
    await phone.ask<{ signupToken: string }>('POST /api/signup/signup-token', { sealed: 'both', body })
  ).data;
  // `change` is spread last, so a case can replace the signature that `keyFor` made, while the key
  // itself stays the same.
  const signUp = async (change = {}) =>
    (
      await phone.ask('POST /api/signup/signup', {
        sealed: 'request',
        body: { signupToken, referralCode: null, ...phone.keyFor(signupToken), ...change },
      })
    ).data;
  // A wrong signature must not use up the token: the next call succeeds with the same one, and the
  // third is refused because it has been used.
  expect(await signUp({ signature: stranger.sign(signupToken) })).toMatchObject({
    errorCode: 'InvalidDigitalSignatureException',
  });
  expect(await signUp()).toEqual({});
  expect(await signUp()).toMatchObject({ errorCode: 'InvalidSignupTokenException' });
});

test('the bank remembers everything over a restart', async () => {
  const phone = bank.phone('6666666666', '09120000008');
  await phone.signUp();
  await phone.addBank(13);
  // The balances are read before and after the restart and must be equal, so the deposits have to
  // come back from what was saved and not be made anew.
  const before = await phone.parts('GET /api/user/totalBalanceSummary');
  await bank.restart();
  expect(await phone.parts('GET /api/user/totalBalanceSummary')).toEqual(before);
  // The agreement made before still holds.
  expect((await phone.logIn()).status).toBe(200);
});
