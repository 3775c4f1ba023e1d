/*
 * Runs the SMS code reader against a fake browser, whose requests stay pending until a test
 * answers, refuses or aborts them. Before each test the list of pending requests is emptied, so
 * index 0 is that test's first request.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { SmsUserConsent } from './SmsUserConsent';

/** The browser's pending requests for a code, in their order. */
let waits: { give(code: string | null): void; refuse(): void }[];

beforeEach(() => {
  waits = [];
  vi.stubGlobal('OTPCredential', Function);
  const get = ({ signal }: CredentialRequestOptions) =>
    new Promise((resolve, reject) => {
      waits.push({
        give: (code) => resolve(code === null ? null : { code }),
        refuse: () => reject(new DOMException('Refused', 'NotAllowedError')),
      });
      // Without this an aborted request would stay pending for ever: the reader looks at the
      // abort's reason only once the browser's call has failed.
      signal!.addEventListener('abort', () => reject(signal!.reason as Error));
    });
  vi.stubGlobal('navigator', { credentials: { get } });
});

test('a new request for a code replaces the old one', async () => {
  const older = SmsUserConsent.listenOTP();
  const newer = SmsUserConsent.listenOTP();
  await expect(older).rejects.toMatchObject({ code: 'E_OTP_REPLACED' });
  waits[1]!.give('4821');
  await expect(newer).resolves.toEqual({ receivedOtpMessage: 'code: 4821' });
});

test.each([
  ['nobody waits any more', () => SmsUserConsent.removeOTPListener()],
  ['the person refuses', () => waits[0]!.refuse()],
  ['no code comes', () => waits[0]!.give(null)],
])('a request fails when %s', async (_, end) => {
  const waiting = SmsUserConsent.listenOTP();
  // `listenOTP` runs up to the browser's call before it returns, so `waits[0]` exists already.
  end();
  await expect(waiting).rejects.toMatchObject({ code: 'E_OTP_ERROR' });
});

test('a request fails at once in a browser that cannot read codes', async () => {
  Reflect.deleteProperty(globalThis, 'OTPCredential');
  await expect(SmsUserConsent.listenOTP()).rejects.toMatchObject({ code: 'E_OTP_ERROR' });
});
