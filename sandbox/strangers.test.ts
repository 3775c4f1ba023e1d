// @vitest-environment node
// The doors that every server of Zef has to keep shut: each of these attacks has worked before.
import { afterEach, expect, test, vi } from 'vitest';
import type { Phone } from './testing/Phone';
import { practiceBank } from './testing/practiceBank';

const bank = practiceBank();
// Some tests move the date forward. Without this, the tests after them would run in that shifted
// time.
afterEach(() => void vi.useRealTimers());

/**
 * Counts on through all tests, so that nobody gets a national id or number twice.
 */
let people = 0;
/** Somebody who has signed up and added these banks. The last digit of their national id gives them a credit line. */
async function person(...banks: number[]) {
  people += 1;
  // The first person gets the national id 0000010015 and the number 09120001001. The added 1000
  // keeps the middle part at four digits, so both have the right length.
  const phone = bank.phone(`00000${people + 1000}5`, `0912000${people + 1000}`);
  await phone.signUp();
  for (const bankId of banks) await phone.addBank(bankId);
  return phone;
}

/** Sends something, and returns why it was refused. */
const refusal = async (phone: Phone, route: string, body: object, sealed?: 'request' | 'both') =>
  (await phone.ask<{ errorCode?: string }>(route, { body, ...(sealed && { sealed }) })).data.errorCode;

/**
 * Changes the first digit only, so the result has the right length but is certainly wrong: 04321
 * becomes 14321, and 12345 becomes 02345.
 */
const otherThan = (code: string) => code.replace(/^./, (digit) => (digit === '0' ? '1' : '0'));

interface Deposit {
  id: number;
  depositNumber: string;
  iban: string;
}
async function depositAt(bankId: number, phone: Phone) {
  // The answer is a stream. One bank is asked for, so its deposits are in the first part.
  const [part] = await phone.parts<{ bankDeposits: { addedDepositDtoList: Deposit[] } }>('POST /api/deposit/added', {
    body: { bankIds: [bankId] },
  });
  return part!.bankDeposits.addedDepositDtoList[0]!;
}

/** A transfer from bank 11, which confirms by a code. */
async function transferOf(phone: Phone) {
  // The phone must have added both banks, 11 to pay and 3 to receive.
  const [from, to] = [await depositAt(11, phone), await depositAt(3, phone)];
  const order = { sourceDepositNumber: from.depositNumber, destinationIban: to.iban, reasonCode: 'GPAC' };
  // Both functions return the error code, or undefined on success. Between them a test fetches the
  // code from the phone and passes it to send as the ticket.
  return {
    askForCode: (amount: number) =>
      refusal(
        phone,
        'POST /api/bank/11/otp/generate-ticket',
        { ...order, amount, destination: to.iban, ticketServiceType: 'ACH_TRANSFER' },
        'request',
      ),
    send: (amount: number, ticket: string) =>
      refusal(phone, 'POST /api/bank/11/transfer/ach/normal', { ...order, amount, ticket }, 'request'),
  };
}

test('a phone that has lost the account can do nothing from that moment on', async () => {
  const lost = await person(3);
  const { id } = await depositAt(3, lost);
  // A second phone with the same national id and number. Its sign-up takes the account over from
  // the first.
  const owner = bank.phone(lost.nationalId, lost.mobile);
  await owner.signUp();

  const { devices } = (await owner.ask<{ devices: { id: number }[] }>('GET /api/user/devices')).data;
  // Covers all devices of the account, so that the old phone can't remove the new one either.
  const removals = devices.map((device) => `DELETE /api/user/devices/${device.id}`);
  for (const route of ['GET /api/user/totalBalanceSummary', 'POST /api/wallet/withdraw', ...removals]) {
    expect(await lost.ask(route), route).toMatchObject({ status: 401 });
  }
  expect((await lost.logIn()).data.errorCode).toBe('InvalidDeviceIdentifierException');

  // Its signature is no good with the new phone's login either.
  const chargeSignedBy = (phone: Phone) => {
    // The owner's login sends the request in both cases, and just the signing phone differs. The
    // two results below therefore depend on the key alone.
    const timestamp = Date.now();
    const text = `CHARGE_WALLET_BY_PAYMENT_SERVICE+CASH+${id}+1000+${owner.nationalId}+${timestamp}`;
    const body = { depositId: id, walletType: 'CASH', amount: 1000, timestamp, signature: phone.sign(text) };
    return refusal(owner, 'POST /api/wallet/charge/payment-service', body);
  };
  expect(await chargeSignedBy(lost)).toBe('InvalidDigitalSignatureRuntimeException');
  // The same charge passes with the owner's signature, which shows that the text is right and the
  // refusal was due to the key.
  expect(await chargeSignedBy(owner)).toBeUndefined();
});

/** A sign-up token, with which a phone can take the account a little later. */
async function signupTokenFor(phone: Phone) {
  // Stops halfway through a sign-up: the code is exchanged for a token, but the token isn't used
  // yet.
  const body = { ssn: phone.nationalId, mobileNumber: phone.mobile, deviceUniqueId: phone.uniqueId };
  await phone.ask('POST /api/signup/send-ticket', { sealed: 'request', body });
  const answer = await phone.ask<{ signupToken: string }>('POST /api/signup/signup-token', {
    sealed: 'both',
    body: { ...body, ticket: await phone.code() },
  });
  return answer.data.signupToken;
}

test('nothing that a phone has asked for before it lost the account is good afterwards', async () => {
  const lost = await person();
  const secretOf = async (phone: Phone) => (await phone.ask('POST /api/otp-data/secret', { sealed: 'answer' })).data;
  const [secret, token] = [await secretOf(lost), await signupTokenFor(lost)];
  const body = { ssn: lost.nationalId, mobileNumber: lost.mobile, deviceUniqueId: lost.uniqueId };
  // Asks for a second code and leaves it unused. The lost phone now holds something from both
  // stages, a token and a code, before the owner takes the account over.
  await lost.ask('POST /api/signup/send-ticket', { sealed: 'request', body });
  const ticket = await lost.code();
  const owner = bank.phone(lost.nationalId, lost.mobile);
  await owner.signUp();

  const takeBack = { token, ...lost.keyFor(token) };
  expect(await refusal(lost, 'POST /api/signup/reset-credentials', takeBack, 'request')).toBe(
    'InvalidSignupTokenException',
  );
  expect(await refusal(lost, 'POST /api/signup/signup-token', { ...body, ticket }, 'both')).toBe(
    'InvalidTicketException',
  );
  // The new phone must get a new secret. If the old one stayed in use, the lost phone would still
  // know it.
  expect(await secretOf(owner)).not.toEqual(secret);
});

test('a number belongs to one account, also if two people sign up with it at once', async () => {
  const late = bank.phone('0000090005', '09120009000');
  await late.agree();
  // The token is issued while the number is still free. The number must therefore be checked again
  // when the token is used, not just when it is given out.
  const signupToken = await signupTokenFor(late);
  await bank.phone('0000090015', late.mobile).signUp();
  const signUp = { signupToken, ...late.keyFor(signupToken) };
  expect(await refusal(late, 'POST /api/signup/signup', signUp, 'request')).toBe(
    'MismatchNationalCodeWithMobileNumberException',
  );
});

test("a number with which somebody signs in opens nobody else's account", async () => {
  const [owner, thief] = [await person(), await person()];
  const mismatch = 'MismatchNationalCodeWithMobileNumberException';
  // The owner's national id with the thief's own number: the code arrives at the thief's phone and
  // is correct. The refusal has to come from the mismatch between id and number.
  const asOwner = { ssn: owner.nationalId, mobileNumber: thief.mobile, deviceUniqueId: thief.uniqueId };
  await thief.ask('POST /api/signup/send-ticket', { sealed: 'request', body: asOwner });
  const ticket = await thief.code();
  expect(await refusal(thief, 'POST /api/signup/signup-token', { ...asOwner, ticket }, 'both')).toBe(mismatch);

  const newMobileNumber = owner.mobile;
  await thief.ask('POST /api/user/change-mobile-ticket', { body: { newMobileNumber } });
  // The other way round: even with the right code from the owner's phone, a number that has an
  // account can't move to another one.
  const change = { newMobileNumber, ticket: await owner.code() };
  expect(await refusal(thief, 'POST /api/user/change-mobile', change)).toBe(mismatch);
  // The owner can still log in, and the number is still theirs.
  expect((await owner.logIn()).data).toMatchObject({ mobile: owner.mobile });
});

test('banks send their codes to the number that they know, not to one that was changed in the app', async () => {
  const owner = await person(3, 11);
  const newMobileNumber = '09121110000';
  await owner.ask('POST /api/user/change-mobile-ticket', { body: { newMobileNumber } });
  const ticket = await owner.code(newMobileNumber);
  await owner.ask('POST /api/user/change-mobile', { body: { newMobileNumber, ticket } });
  expect((await owner.logIn()).data).toMatchObject({ mobile: newMobileNumber });

  const { askForCode, send } = await transferOf(owner);
  await askForCode(200_000);
  // The last code at the new number is still the one for the change of number, so the bank has
  // sent nothing there.
  expect(await owner.code(newMobileNumber)).toBe(ticket);
  // Without an argument, the code is read from the number with which the owner signed up. The bank
  // accepts that one.
  expect(await send(200_000, await owner.code())).toBeUndefined();
});

test('wrong codes for a sign-up are counted for its number, whatever national id and phone are named', async () => {
  const owner = await person(3, 11);
  const stranger = bank.phone();
  await stranger.agree();
  // Asks for a code and answers it, by default with a wrong one. If no code could be asked for,
  // that refusal is returned, otherwise the result of the answer.
  const guess = async (ssn: string, deviceUniqueId: string, change = otherThan) => {
    const body = { ssn, mobileNumber: owner.mobile, deviceUniqueId };
    const refused = await refusal(stranger, 'POST /api/signup/send-ticket', body, 'request');
    const ticket = change(await owner.code());
    return refused ?? (await refusal(stranger, 'POST /api/signup/signup-token', { ...body, ticket }, 'both'));
  };
  // Five wrong codes, each with another national id, from 1111111110 to 1111111114, and another
  // phone. Only the owner's number is the same.
  for (let digit = 0; digit < 5; digit++) {
    expect(await guess(`111111111${digit}`, `phone ${digit}`)).toBe('InvalidTicketException');
  }
  const asOwner = () => guess(owner.nationalId, owner.uniqueId, (code) => code);
  // Id, phone and code are right this time, yet it is blocked, because the five wrong codes count
  // for the number.
  expect(await asOwner()).toBe('TicketValidationBlockException');

  // Payments go on, and the owner isn't locked out for long.
  const { askForCode, send } = await transferOf(owner);
  // Wrong codes at sign-up are counted apart from those for payments, or strangers could stop the
  // owner's transfers.
  await askForCode(200_000);
  expect(await send(200_000, await owner.code())).toBeUndefined();
  // Only Date is replaced, so timers and connections keep working. Ten minutes later the block is
  // over.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 10 * 60 * 1000 });
  expect(await asOwner()).toBeUndefined();
});

test('patience does not help to guess the code for a sign-up', async () => {
  const [owner, stranger] = [await person(), bank.phone()];
  await stranger.agree();
  const body = { ssn: owner.nationalId, mobileNumber: owner.mobile, deviceUniqueId: stranger.uniqueId };
  // Taken once, before the date is moved, so that each round is set at a fixed distance from the
  // real start.
  const start = Date.now();
  const refused = [];
  // One guess every ten minutes, which the test above shows to be long enough for the short block
  // to end. So only a count over a longer time can stop this.
  for (let guess = 0; guess < 22; guess++) {
    // Slowly enough for the limit of some minutes.
    vi.useFakeTimers({ toFake: ['Date'], now: start + guess * 10 * 60 * 1000 });
    const unsent = await refusal(stranger, 'POST /api/signup/send-ticket', body, 'request');
    // Too short to be right by chance.
    const ticket = '1';
    // A request for a code may be refused as well, and then that refusal is the result of the
    // round.
    refused.push(unsent ?? (await refusal(stranger, 'POST /api/signup/signup-token', { ...body, ticket }, 'both')));
  }
  // Index 20 is the 21st round: twenty wrong guesses are let through, and 200 minutes after the
  // start the number is blocked.
  expect(refused.indexOf('TicketValidationBlockException')).toBe(20);
});

test('nobody floods a phone with codes for a sign-up', async () => {
  const [owner, stranger] = [await person(), bank.phone()];
  await stranger.agree();
  const send = (count: number) => {
    // National id and phone change with each request, so nothing but the number can be what is
    // counted.
    const body = { ssn: `22222222${count}`, mobileNumber: owner.mobile, deviceUniqueId: `phone ${count}` };
    return refusal(stranger, 'POST /api/signup/send-ticket', body, 'request');
  };
  const refused = [];
  // Counting from 10 to 29 gives two digits each time, which makes the national id ten digits
  // long.
  for (let count = 10; count < 30; count++) refused.push(await send(count));
  // The owner's own sign-up was the first of ten.
  expect(refused.indexOf('TicketValidationBlockException')).toBe(9);
  // From there on, all further requests are refused for the same reason.
  expect(new Set(refused.slice(9)).size).toBe(1);
  // An hour later, codes are sent again.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 60 * 60 * 1000 });
  expect(await send(30)).toBeUndefined();
});

test('wrong codes for payments are counted for the person, whatever is paid', async () => {
  const owner = await person(3, 11);
  const { askForCode, send } = await transferOf(owner);
  // Each amount is a transfer of its own with a new code, so a count per transfer would not get
  // beyond one.
  for (const amount of [200_001, 200_002, 200_003, 200_004, 200_005]) {
    await askForCode(amount);
    expect(await send(amount, otherThan(await owner.code()))).toBe('InvalidTicketException');
  }
  // The code is right and belongs to the fifth transfer, but five wrong ones block the person.
  expect(await send(200_005, await owner.code())).toBe('TicketValidationBlockException');
  // No new codes are sent during the block either.
  expect(await askForCode(200_006)).toBe('TicketValidationBlockException');
});

test('wrong codes for purchases on credit are counted for the buyer, whatever is bought', async () => {
  const buyer = await person();
  // Opens a new purchase for each guess, so a count kept with the purchase would start again every
  // time.
  const buy = async () => {
    const body = { nationalId: buyer.nationalId, companyId: 101, amount: 1000 };
    return (await buyer.ask<{ id: number }>('POST /sandbox/shop', { body })).data.id;
  };
  // Too short to be right by chance.
  const guess = async () => refusal(buyer, `POST /sandbox/shop/${await buy()}`, { code: '1' });
  // Five wrong codes are refused as wrong. The sixth, for yet another purchase, meets the block.
  for (let count = 0; count < 5; count++) expect(await guess()).toBe('InvalidTicketException');
  expect(await guess()).toBe('TicketValidationBlockException');
});

test('nobody changes the number with which another member of a group signs in, or what they owe each other goes astray', async () => {
  const [creditor, thief] = [await person(), await person()];
  const friend = { nickname: 'friend', mobileNumber: '09125550000' };
  // The creditor has an account with this number, and the friend's number belongs to nobody who
  // signed up. That difference decides below whose number may be changed.
  const members = [{ nickname: 'creditor', mobileNumber: creditor.mobile }, friend];
  await thief.ask('POST /api/sorvanik/group', { body: { title: 'trip', logoCode: 'e95f', members } });
  const groupOf = async (phone: Phone) => {
    const { data } = await phone.ask<{ groups: { id: number; members: { id: number; nickname: string }[] }[] }>(
      'GET /api/sorvanik/groups?offset=0&length=1',
    );
    return data.groups[0]!;
  };
  const group = await groupOf(thief);
  // Sends name and number together, as a change of either needs both. The member is looked up in
  // the group as it was first loaded, by the name given there.
  const rename = (member: string, nickname: string, mobileNumber: string) => {
    const { id } = group.members.find((each) => each.nickname === member)!;
    return refusal(thief, `PATCH /api/sorvanik/group/${group.id}/member/${id}`, { nickname, mobileNumber });
  };
  // Debts follow the member, and a member with an account is found by number. A new number would
  // take the creditor out of the group and put somebody else in that place.
  expect(await rename('creditor', 'creditor', '09125550001')).toBe('OperationNotPermittedException');
  // With the number unchanged, the name may be anything.
  expect(await rename('creditor', 'Sara', creditor.mobile)).toBeUndefined();
  expect(await rename('friend', 'friend', '09125550001')).toBeUndefined();
  // The first member is the group's creator, who was added without being listed, so that name is
  // left open.
  expect((await groupOf(creditor)).members.map(({ nickname }) => nickname)).toEqual([
    expect.anything(),
    'Sara',
    'friend',
  ]);
});

const trip = { title: 'trip', logoCode: 'e95f', members: [] };

/** A new group of nobody but this person. Returns its id. */
async function startTrip(phone: Phone) {
  // Reads the first group of the list. The tests pass somebody who has just signed up, so there is
  // no other.
  await phone.ask('POST /api/sorvanik/group', { body: trip });
  const { data } = await phone.ask<{ groups: { id: number }[] }>('GET /api/sorvanik/groups?offset=0&length=1');
  return data.groups[0]!.id;
}

// Each row replaces one field of a valid trip, so the refusal can be put down to that field. The
// thousand members have different numbers, 09125551000 to 09125551999, so they aren't refused as
// duplicates.
test.each([
  ['an icon that no app has', { logoCode: 'zzz' }],
  ['a title that fills the memory of their phones', { title: 'x'.repeat(1_000_000) }],
  ['a name of that kind', { members: [{ nickname: 'x'.repeat(1_000_000), mobileNumber: '09125550000' }] }],
  [
    'more members than they can show',
    { members: Array.from({ length: 1000 }, (_, n) => ({ nickname: 'x', mobileNumber: `0912555${1000 + n}` })) },
  ],
])('nobody gives a group, and so the phones of its members, %s', async (_, change) => {
  const phone = await person();
  const body = { ...trip, ...change };
  expect(await refusal(phone, 'POST /api/sorvanik/group', body)).toBe('ValidationException');
  // What is refused for a new group must not get in by changing an existing one, so a valid group
  // is made and the same data sent to it.
  const group = `/api/sorvanik/group/${await startTrip(phone)}`;
  // Members are added by a route of their own, while title and icon are changed on the group
  // itself.
  const later = 'members' in change ? `POST ${group}/members` : `PATCH ${group}`;
  expect(await refusal(phone, later, body)).toBe('ValidationException');
});

// The first two dates can be read by JavaScript's Date in Node, which skips text in brackets and
// reaches into September of the year 275760. Parsing alone would therefore let them through.
test.each([
  ['a date that fills the memory of their phones', `2026-01-01 (${'x'.repeat(1_000_000)})`, 1],
  ['a date that no calendar has', '+275760-01-01T00:00:00Z', 1],
  ['a member who has several shares', '2026-01-01T12:00:00', 2],
])('nobody gives an expense, and so the phones of the members, %s', async (_, transactionDate, shares) => {
  const phone = await person();
  const groupId = await startTrip(phone);
  // The server also accepts a mobile number in place of a member id, so the group needn't be
  // loaded first.
  const add = (date: string, count: number) =>
    refusal(phone, `POST /api/sorvanik/group/${groupId}/expense`, {
      title: 'bread',
      category: 'OTHER',
      creditorMemberId: phone.mobile,
      transactionDate: date,
      debtors: Array.from({ length: count }, () => ({ debtorMemberId: phone.mobile, amount: 1000 })),
    });
  expect(await add(transactionDate, shares)).toBe('ValidationException');
  // The counterpart: with one share and an ordinary date the same expense is accepted, so the
  // other fields are in order.
  expect(await add('2026-01-01T12:00:00+0330', 1)).toBeUndefined();
});

test('a site that has opened the app can not put a copy in its place later', async () => {
  const { headers } = await fetch(bank.address);
  // With this value, a page of another origin that has opened the app loses its hold on the
  // window, while windows that the app opens itself can still answer it.
  expect(headers.get('cross-origin-opener-policy')).toBe('same-origin-allow-popups');
});

// Each row gives a title, route, headers, body and expected status. An object whose toString is a
// number throws when it is turned into text, which would end as a fault of the server unless its
// type is checked before.
test.each([
  ['a body of an unknown kind', 'POST /api/signup/send-ticket', { 'Content-Type': 'text/xml' }, '<a/>', 415],
  ['half a body', 'POST /sandbox/shop', { 'Content-Type': 'application/json' }, '{"amount":', 400],
  ...['notify', 'switches'].map((path): [string, string, Record<string, string>, string, number] => [
    `a name that is no text (${path})`,
    `POST /sandbox/${path}`,
    { 'Content-Type': 'application/json' },
    '{"action":{"toString":1},"refusedOperation":{"toString":1}}',
    400,
  ]),
  [
    'a key that is none',
    'POST /api/otp-data/secret',
    { 'Content-Type': 'application/json', 'public-key': 'x' },
    '{}',
    400,
  ],
])('%s is refused, and not taken for a fault of the server', async (_, route, headers, body, status) => {
  const [method, path] = route.split(' ');
  const { token } = await person();
  // A valid login goes with every row, so the refusal isn't due to a missing one.
  const Authorization = `Bearer ${token}`;
  // Uses fetch directly, since the headers and the broken body have to arrive exactly as written.
  expect(
    await fetch(bank.address + path!, { method: method!, headers: { ...headers, Authorization }, body }),
  ).toMatchObject({ status });
});

test('a name that no file can have is not found', async () => {
  // The first name decodes to a null character, which Node's file functions reject by throwing.
  // The second is longer than usual file systems allow. Neither gives the ordinary error for a
  // missing file, yet both must end in 404.
  for (const name of ['%00', 'x'.repeat(5000)]) {
    expect(await fetch(`${bank.address}/${name}.html`)).toMatchObject({ status: 404 });
  }
});

test('a signature is refused if the key that should prove it is none', async () => {
  const phone = await person();
  // The key 'x' can't be read as one, so checking a signature against it may throw instead of
  // returning false. That has to come out as a refusal too.
  const face = { nationalCode: phone.nationalId, phoneNumber: phone.mobile, publicKey: 'x', picture: 'x' };
  await phone.ask('POST /face/enrolment', { body: face });
  const body = { authenticationInfo: { digitalSignature: 'x', rawData: phone.mobile } };
  expect(await refusal(phone, 'POST /api/bank/5/enrollment/customer/definition/stateDetail', body, 'request')).toBe(
    'InvalidDigitalSignatureException',
  );
});
