// @vitest-environment node
import { expect, test } from 'vitest';
import { practiceBank } from './testing/practiceBank';

/**
 * One part of a streamed answer. All fields are optional because a part brings a bank's deposits,
 * a bank's error or the credits, and the part with the credits has no bankId.
 */
interface Part {
  bankId?: number;
  bankDeposits?: {
    addedDepositDtoList: { depositNumber: string; enabled: boolean }[];
    balances: { totalBalance: number };
  };
  exceptionParam?: { errorCode: string };
  mavolinCredits?: unknown[];
}

/**
 * The tests share this bank but use people of their own, so banks added by one person don't show
 * up for another. The switches, however, act on the whole bank.
 */
const bank = practiceBank();

test('a bank is added on its own page, by whom it was asked for, once', async () => {
  const phone = bank.phone('1111111111', '09120000001');
  await phone.signUp();
  // Starts a new request at the bank and loads its page before any button is pressed. Redirects
  // are not followed, so the test can read where the browser would be sent.
  const open = async (answer: string) => {
    const { oauthUrl } = (await phone.ask<{ oauthUrl: string }>('GET /api/bank/13/oauth/url')).data;
    const request = new URL(oauthUrl).searchParams.get('request')!;
    // The button can differ from the answer the page was opened for, which lets a later press
    // contradict the first.
    const press = (button = answer) =>
      fetch(oauthUrl, { method: 'POST', body: new URLSearchParams({ request, answer: button }), redirect: 'manual' });
    return { press, url: oauthUrl, page: await (await fetch(oauthUrl)).text() };
  };

  const refused = await open('refuse');
  expect(refused.page).toContain('پاسارگاد');
  expect((await refused.press()).headers.get('location')).toBe(`${phone.address}/return.html?errorCode=ACCESS_DENIED`);
  expect((await phone.ask('GET /api/bank/13/deposit/all')).data.errorCode).toBe('PermissionException');

  const accepted = await open('accept');
  // The first answer counts: pressing again, even to refuse, leads to the same address as before.
  // The page itself is gone by then.
  for (const button of ['accept', 'accept', 'refuse']) {
    expect((await accepted.press(button)).headers.get('location')).toBe(`${phone.address}/return.html?bankId=13`);
  }
  expect((await fetch(accepted.url)).status).toBe(404);
});

test('deposits are registered by their bare digits, and twice changes nothing', async () => {
  const phone = bank.phone('2222222222', '09120000002');
  await phone.signUp();
  await phone.addBank(13);
  const [first] = await phone.parts<Part>('POST /api/deposit/added', { body: { bankIds: [13] } });
  const numbers = first!.bankDeposits!.addedDepositDtoList.map(({ depositNumber }) => depositNumber);
  // The numbers are shown with dots in groups of 4, 5, 9 and 3 digits. Registering sends the bare
  // 21 digits: 1234.56789.123456789.001 becomes 123456789123456789001.
  expect(numbers[0]).toMatch(/^\d{4}\.\d{5}\.\d{9}\.\d{3}$/);

  const depositInfoList = numbers.map((number) => ({ depositNumber: number.replaceAll('.', '') }));
  expect((await phone.ask('POST /api/bank/13/deposit', { body: { depositInfoList } })).data).toEqual({});
  // No bankIds are given this time, but bank 13 is the one bank this person has, so the first part
  // can be compared with the earlier one.
  const [again] = await phone.parts<Part>('POST /api/deposit/added', { body: {} });
  expect(again).toEqual(first);

  // The stranger has added the same bank, so the refusal concerns the deposits and not a missing
  // permission at the bank.
  const stranger = bank.phone('2222222223', '09120000003');
  await stranger.signUp();
  await stranger.addBank(13);
  expect((await stranger.ask('POST /api/bank/13/deposit', { body: { depositInfoList } })).data.errorCode).toBe(
    'InvalidDepositNumberException',
  );
});

test('each bank answers for itself: slow, failing, without permission, or right away', async () => {
  const phone = bank.phone('3333333335', '09120000004');
  await phone.signUp();
  // Without a bank the answer is a single part with the credits. The empty objects match whatever
  // a credit contains, but there must be three.
  expect(await phone.parts('GET /api/user/totalBalanceSummary')).toMatchObject([{ mavolinCredits: [{}, {}, {}] }]);

  for (const bankId of [3, 11, 10, 13]) await phone.addBank(bankId);
  // The slow bank is the one added first, so an answer in the order of adding would differ from
  // the one expected below.
  await bank.switch({ slowBank: 3, failingBank: 11, revokeBank: 10 });
  const parts: Part[] = [];
  for await (const part of phone.stream<Part>('GET /api/user/totalBalanceSummary')) {
    parts.push(part);
    // Bank 3 is held back until three other parts have arrived. A server that collected all parts
    // before sending would never get this far, and the test would time out.
    if (parts.length === 3) await bank.switch({ slowBank: null });
  }
  expect(parts.map(({ bankId }) => bankId)).toEqual([11, 10, 13, 3, undefined]);
  expect(parts.map((part) => part.exceptionParam?.errorCode)).toEqual([
    'ZefServiceException',
    'OauthCredentialIsRevokedException',
    undefined,
    undefined,
    undefined,
  ]);
  // A bank that has withdrawn its permission stays in the person's list, marked as no longer
  // valid.
  expect((await phone.ask('GET /api/user/banks/all')).data.userBankDtoList).toContainEqual({
    id: 10,
    refreshTokenIsValid: false,
  });
  // The two faults heal differently: the failing bank answers again by itself, but the revoked one
  // has to be added anew. Bank 3 is removed and must be missing from the parts.
  await bank.switch({ failingBank: null });
  await phone.addBank(10);
  await phone.ask('DELETE /api/user/bank/3');
  const healed = await phone.parts<Part>('GET /api/user/totalBalanceSummary');
  expect(healed.map((part) => [part.bankId, part.exceptionParam])).toEqual([
    [11, undefined],
    [10, undefined],
    [13, undefined],
    [undefined, undefined],
  ]);
});

test('the faults reach the line: no answer, a web page, a cut stream, an altered cipher text, expired logins', async () => {
  const phone = bank.phone('4444444444', '09120000005');
  await phone.signUp();
  for (const bankId of [3, 11]) await phone.addBank(bankId);

  // Each later call ends the previous fault as it starts the next, so an expectation meets one
  // fault at a time.
  await bank.switch({ away: true });
  await expect(phone.ask('GET /api/user/permissions')).rejects.toThrow('fetch failed');
  await bank.switch({ away: false, html: true });
  // A web page where JSON is expected fails in parsing, hence the SyntaxError.
  await expect(phone.ask('GET /api/user/permissions')).rejects.toThrow(SyntaxError);
  await bank.switch({ html: false, cutStreams: true });
  // Here the answer had already begun. Node's fetch reports a body that breaks off as terminated,
  // and a missing answer as fetch failed.
  await expect(phone.parts('GET /api/user/totalBalanceSummary')).rejects.toThrow('terminated');
  await bank.switch({ cutStreams: false, alteredCipher: true });
  await expect(phone.logIn()).rejects.toThrow();
  await bank.switch({ alteredCipher: false, expireLogins: true });
  // An expired login is an ordinary answer with status 401, so the call resolves instead of
  // rejecting.
  expect(await phone.ask('GET /api/user/permissions')).toMatchObject({
    status: 401,
    data: { errorCode: 'UnauthorizedException' },
  });
  expect((await phone.ask('GET /api/general/public-key')).status).toBe(200);
});
