/*
 * Checks generated codes against fixed answers, and the expiry of a purchase's code against a
 * faked clock. The clock is set to the same instant before each test and given back after it; the
 * tests then move it by hand with setSystemTime, which fires no timers.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { OtpTransactionData } from '@/services';
import { OtpGenerator } from './OtpGenerator';
import { PurchaseCode } from './PurchaseCode';

const secretKey = 'MTIzNDU2Nzg5MDEyMzQ1Njc4OTA=';
const now = 1_700_000_000_000;
const request = { secretKey, otpCreationPayload: 'abc', otpLength: 6, timeStepSeconds: 120, now };

beforeEach(() => void vi.useFakeTimers({ now }));
afterEach(() => void vi.useRealTimers());

// A sequence of 1 gives the same code as none, since only a sequence above 1 goes into the signed
// text.
test.each([
  ['884798', {}],
  ['884798', { issuanceSequence: 1 }],
  ['679829', { issuanceSequence: 2 }],
  ['049679', { otpCreationPayload: 'p31' }],
])('the code is %s for %o', (code, change) => {
  expect(OtpGenerator.generate({ ...request, ...change })).toBe(code);
});

test('the last byte of the digest says where the code is, and too short a digest is refused', () => {
  // The numbers of RFC 4226, section 5.4.
  const digest = Uint8Array.from(Buffer.from('1f8698690e02ca16618550ef7f19da8e945b555a', 'hex'));
  expect(OtpGenerator.truncate(digest, 6)).toBe('872921');
  // The whole number is 1357872921, which has ten digits: a length of 12 pads it with two zeros,
  // while 6 keeps only its end.
  expect(OtpGenerator.truncate(digest, 12)).toBe('001357872921');
  expect(() => OtpGenerator.truncate(digest.slice(1), 6)).toThrow('at least 20 bytes');
  expect(() => OtpGenerator.mapAlgorithm('HmacMD5' as never)).toThrow('Unsupported HMAC algorithm: HmacMD5');
});

const purchase = (remainingTtl: number | undefined): OtpTransactionData => ({
  otpCreationPayload: 'abc',
  otpLength: 6,
  otpExpirationDurationSeconds: 120,
  issuanceSequence: 1,
  ...(remainingTtl !== undefined && { remainingTtl }),
  transactionType: 'PURCHASE',
  amount: 1000,
  description: '',
});

test('a code is that of the moment from which it is good, and expires by the clock', () => {
  // With 45 of 120 seconds left, the code began 75 seconds ago, which is exactly the instant the
  // table above uses, so the same 884798 is expected.
  vi.setSystemTime(now + 75_000);
  const code = new PurchaseCode(purchase(45), secretKey);
  expect([code.getCode(), code.written, code.isExpired]).toEqual(['884798', '884 798', false]);
  vi.setSystemTime(now + 119_999);
  expect(code.getCode()).toBe('884798');
  // No timer has run, as in a hidden tab.
  vi.setSystemTime(now + 120_000);
  // Outside a reaction MobX works out a computed value at each read, so the moved clock is seen
  // without a tick.
  expect([code.getCode(), code.isExpired]).toEqual([null, true]);
});

test('a code with no seconds left has expired, one without an end never does', () => {
  expect(new PurchaseCode(purchase(0), secretKey)).toMatchObject({ isExpired: true });
  // Without a remaining time the whole duration counts as left, so this code starts at the present
  // instant.
  const endless = new PurchaseCode(purchase(undefined), secretKey);
  vi.setSystemTime(now + 1_000_000_000);
  expect([endless.getCode(), endless.isExpired]).toEqual(['884798', false]);
});
