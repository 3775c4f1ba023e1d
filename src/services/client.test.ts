/*
 * Runs requests and streams through the client while spies stand in for the phone's modules.
 * `answer` plays the server: what it returns is a success, what it throws is a refusal. `sent`
 * records the requests in order, so a test can tell what left the phone. `Session` and the pair
 * held by `agreement` are module state that restoring the spies doesn't undo, so a test that
 * counts on keys from the storage has to run before one that agrees on new ones.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { CrashReporter, Connectivity, ECDHCryptographyModule, Navigation, Transport } from '@/native';
import { ECDHCryptographyUtils } from './ECDHCryptographyUtils';
import { KeychainUtils } from './KeychainUtils';
import { masked } from './LoggerUtils';
import { Services } from './Services';
import { Session } from './Session';
import { type Stream, reasonOf } from './client';
import { getParamsData, sanitizeData } from './cleaning';
import { onExpiredLogin, settleWaiting } from './expiredLogin';

type Request = Parameters<typeof Transport.fetch>;
let answer: (...request: Request) => Promise<{ status: number; bodyString: string }>;
const sent: Request[] = [];

beforeEach(() => {
  // Without an address `serverAddress` would keep waiting, and no request would go out.
  change(Session, { serverAddress: 'https://bank', token: 'old' });
  sent.length = 0;
  vi.spyOn(Connectivity, 'isConnected').mockResolvedValue(true);
  vi.spyOn(CrashReporter, 'captureMessage').mockReturnValue();
  // The request is recorded before it is answered, so refused ones count too.
  vi.spyOn(Transport, 'fetch').mockImplementation(async (...request) => {
    sent.push(request);
    return answer(...request);
  });
});
afterEach(() => vi.restoreAllMocks());

const ok = (body: unknown) => ({ status: 200, bodyString: JSON.stringify(body) });

test("texts lose what the server doesn't take, but for those that are signed or written by the person", () => {
  const data = {
    description: 'سلام، 1.5 یزدی\u200Cنژاد',
    nickname: 'a.b+c',
    list: [{ title: 'x/y', mobileNumber: '+98912' }],
    ids: ['a.b'],
  };
  // The point in 1.5 and the Persian comma are dropped, and the half-space becomes a blank. The
  // texts in `ids` are cleaned as well: entries of a list carry no field name that could exempt
  // them.
  expect(sanitizeData(data)).toEqual({
    description: 'سلام 15 یزدی نژاد',
    nickname: 'a.b+c',
    list: [{ title: 'xy', mobileNumber: '+98912' }],
    ids: ['ab'],
  });
  // Only the copy is cleaned; the caller's data keeps its slash.
  expect(data.list[0]!.title).toBe('x/y');
});

test("a value in an address can't add another value or a part of the path", async () => {
  // Only undefined is left out, so an offset of 0 is sent.
  expect(getParamsData({ bankId: 3, offset: 0, name: undefined })).toBe('?bankId=3&offset=0&');
  expect(getParamsData({ mobileNumber: '0912&bankId=5' })).toBe('?mobileNumber=0912%26bankId%3D5&');
  answer = async () => ok({});
  await Services.bank.bankDelete({ bankId: '3/../4' as never });
  // The slashes are escaped, so the id stays one segment of the path.
  expect(sent[0]![0]).toBe('https://bank/api/user/bank/3%2F..%2F4');
});

test.each([
  [
    { status: 400, bodyString: '{"errorCode":null,"message":"x"}' },
    { errorCode: 'UnknownException', message: 'x', status: 400 },
  ],
  [
    { status: 502, bodyString: '<html>' },
    { errorCode: 'UnknownException', message: 'General Error', status: 502 },
  ],
  [{ message: 'aborted' }, { errorCode: 'UnknownException', status: -1 }],
])('a failure has one form, whatever the server said', async (failure, told) => {
  // In the first row the null code is read as absent, in the second the page can't be parsed, and
  // in the third no answer came, so there is no status to pass on.
  answer = () => Promise.reject(failure);
  await expect(Services.bank.all()).rejects.toMatchObject(told);
});

test('several requests with an expired login wait for one new login, and are then answered', async () => {
  const flow = vi.fn();
  onExpiredLogin(flow);
  answer = async (_, { headers }) => {
    // `commonApi` recognises an expired login by the code in the body, not by the status.
    if (headers.Authorization !== 'Bearer new')
      throw { status: 401, bodyString: '{"errorCode":"UnauthorizedException"}' };
    return ok({ banks: [] });
  };
  const requests = [Services.bank.all(), Services.bank.all(), Services.bank.all()];
  await vi.waitFor(() => expect(sent.length).toBe(3));
  await vi.waitFor(() => expect(flow).toHaveBeenCalledTimes(1));
  // The token has to be set before the waiting requests go on: each builds its headers again from
  // `Session`.
  Session.token = 'new';
  settleWaiting(true);
  expect(await Promise.all(requests)).toEqual([{ banks: [] }, { banks: [] }, { banks: [] }]);

  // A later expiry starts the flow again. Without a new login the caller gets the first refusal.
  Session.token = 'old';
  const refused = Services.bank.all();
  await vi.waitFor(() => expect(flow).toHaveBeenCalledTimes(2));
  settleWaiting(false);
  await expect(refused).rejects.toMatchObject({ errorCode: 'UnauthorizedException' });
});

test("a request that can't be encrypted is not sent, and an answer is decrypted with the secret of its request", async () => {
  const person = { ssn: '0012345678', mobileNumber: '09121234567', deviceUniqueId: 'd' };
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(KeychainUtils, 'retrieveECDHPublicKey').mockResolvedValue('key');
  const secret = vi.spyOn(KeychainUtils, 'retrieveECDHSharedSecret').mockResolvedValue('first');
  // `encrypt` turns this error into null, and `requestFor` then throws instead of sending the
  // plain text. `build` marks the failure as unsent.
  const encrypt = vi.spyOn(ECDHCryptographyModule, 'encrypt').mockRejectedValue(new Error('no secret'));
  await expect(Services.signup.signupToken({ ...person, ticket: '1' })).rejects.toMatchObject({
    errorCode: 'UnknownException',
    isUnsent: true,
  });
  expect(sent).toEqual([]);

  encrypt.mockImplementation(async (text) => `sealed ${text.length}`);
  const decrypt = vi.spyOn(ECDHCryptographyModule, 'decrypt').mockResolvedValue('{"signupToken":"t"}');
  // The stored secret changes while the request is under way. The answer must still be opened with
  // `first`, which was read when the request was built.
  answer = async () => {
    secret.mockResolvedValue('second');
    return ok('cipher');
  };
  expect(await Services.signup.signupToken({ ...person, ticket: '1' })).toEqual({ signupToken: 't' });
  expect(decrypt).toHaveBeenCalledWith('cipher', 'first');
  expect(sent[0]![1].body).toMatch(/^sealed/);

  // The server has answered, so the failure keeps status 200 and isn't marked as unsent.
  decrypt.mockRejectedValue(new Error('altered'));
  await expect(Services.signup.signupToken({ ...person, ticket: '1' })).rejects.toMatchObject({
    errorCode: 'UnknownException',
    status: 200,
  });
});

test('a request never mixes an old key with a new secret, even if the phone has room for one of them only', async () => {
  let keptKey = 'old key';
  let agreed: Promise<void> | undefined;
  vi.spyOn(ECDHCryptographyModule, 'generateKeyPair').mockResolvedValue('{"publicKey":"new key","privateKey":"p"}');
  vi.spyOn(ECDHCryptographyModule, 'deriveSharedSecret').mockResolvedValue('new secret');
  vi.spyOn(KeychainUtils, 'storeECDHPublicKey').mockImplementation(async (key) => (keptKey = key!));
  // The secret isn't kept: the storage goes on giving the old one beside the new key. Only the
  // pair that `agreement` holds in memory still belongs together.
  vi.spyOn(KeychainUtils, 'storeECDHSharedSecret').mockResolvedValue(null);
  vi.spyOn(KeychainUtils, 'retrieveECDHSharedSecret').mockResolvedValue('old secret');
  // The new agreement begins in the middle of reading the old pair. The pause gives it time to
  // overtake, which would join the old key to the new secret if both steps didn't wait their turn.
  vi.spyOn(KeychainUtils, 'retrieveECDHPublicKey').mockImplementation(async () => {
    const key = keptKey;
    agreed ??= ECDHCryptographyUtils.init();
    await new Promise((resolve) => setTimeout(resolve));
    return key;
  });
  const encrypt = vi.spyOn(ECDHCryptographyModule, 'encrypt').mockResolvedValue('sealed');
  answer = async () => ok({ publicKey: 'server key' });

  const request = () =>
    Services.signup.sendTicket({ ssn: '0012345678', mobileNumber: '09121234567', deviceUniqueId: 'd' });
  await request();
  await agreed;
  await request();
  // Requests without this header are left out.
  const keys = sent.map(([, { headers }]) => headers['public-key']).filter(Boolean);
  expect(keys).toEqual(['old key', 'new key']);
  expect(encrypt.mock.calls.map(([, secret]) => secret)).toEqual(['old secret', 'new secret']);
});

test('the log shows no secrets', () => {
  // Secrets hide at several depths: in a header, in JSON inside a text, in JSON inside that JSON,
  // in a query, and in a body that is cut off and can't be parsed.
  const text = JSON.stringify(
    masked([
      {
        headers: { Authorization: 'Bearer SECRET' },
        body: '{"cvv2":"SECRET","password":"a, \\"SECRET","amount":5,"deep":"{\\"pin\\":\\"SECRET\\"}"}',
      },
      { list: [{ pan: 'SECRET', signature: 'SECRET' }] },
      'https://bank/card?pan=SECRET&x=1',
      '{"pin":"SECRET", cut',
    ]),
  );
  expect(text).not.toContain('SECRET');
  // Harmless fields must survive, or an empty log would pass too.
  expect(text).toContain('amount');
});

test('a phone without a network reaches a server on the same machine, and otherwise sends nothing', async () => {
  vi.spyOn(Connectivity, 'isConnected').mockResolvedValue(false);
  const told = vi.spyOn(Navigation, 'showOverlay').mockResolvedValue('toast');
  const streams = vi.spyOn(Transport, 'fetchReactive').mockImplementation((_address, _options, on) => on.complete());
  const streamed = () =>
    new Promise<unknown>((resolve, reject) => {
      Services.deposit.added().subscribe({ complete: () => resolve('complete'), error: reject });
    });
  // The request for the public key is answered, so the phone counts as online although it reports
  // no network.
  answer = async () => ok({ banks: [] });
  expect([await Services.bank.all(), await streamed()]).toEqual([{ banks: [] }, 'complete']);
  expect(Session.noNetworkError).toBe(false);

  sent.length = 0;
  // This error has no status, which means that no server was reached. A refusal with a status
  // would still count as online.
  answer = () => Promise.reject(new TypeError('Failed to fetch'));
  const refused = [Services.bank.all(), streamed()].map((request) =>
    expect(request).rejects.toMatchObject({ errorCode: 'ERR_NETWORK' }),
  );
  await Promise.all(refused);
  // Both requests ask at the same time and share one check, so a single address is called.
  expect(sent.map(([address]) => address)).toEqual(['https://bank/api/general/public-key']);
  // The one stream was opened in the first half. Only `callApi` shows a notification; a stream
  // just reports its error.
  expect([streams.mock.calls.length, told.mock.calls.length, Session.noNetworkError]).toEqual([1, 1, true]);
});

test('a stream fails if a page came in its place, or if it was certainly not sent', async () => {
  // Resolves in both cases, with the parts or with the reason of the failure.
  const heard = (stream: Stream<unknown>) =>
    new Promise((resolve) => {
      const parts: unknown[] = [];
      stream.subscribe({
        next: (part) => parts.push(part),
        complete: () => resolve(parts),
        error: (failure) => resolve(reasonOf(failure)),
      });
    });
  let lines: string[] = [];
  const open = vi.spyOn(Transport, 'fetchReactive').mockImplementation((_address, _options, on) => {
    lines.forEach(on.next);
    on.complete();
  });
  // No lines at all is a valid, empty answer.
  expect(await heard(Services.deposit.added())).toEqual([]);
  // One readable line proves that the right server spoke, so the broken one is skipped and the
  // stream completes.
  lines = ['{"bankId":3,"bankDeposits":{}}', 'cut off {'];
  expect(await heard(Services.deposit.added())).toMatchObject([{ bankId: 3 }]);
  // Every line is unreadable, so the completion is reported as a failure.
  lines = ['<html>', '<body>Welcome to our Wi-Fi</body>'];
  expect(await heard(Services.deposit.added())).toMatchObject({ errorCode: 'UnknownException' });

  // Forgets the earlier calls but keeps the behaviour, so that the last check covers the bills
  // alone.
  open.mockClear();
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(KeychainUtils, 'retrieveECDHSharedSecret').mockResolvedValue('secret');
  vi.spyOn(ECDHCryptographyModule, 'encrypt').mockRejectedValue(new Error('no secret'));
  const bills = Services.bill.pay.batch({ bills: [], signature: '', timestamp: 1, depositId: 1 });
  // The mark travels in the `code` of the stream's failure, and `reasonOf` hands that exception on
  // as it is.
  expect(await heard(bills)).toMatchObject({ isUnsent: true });
  expect(open).not.toHaveBeenCalled();
});
