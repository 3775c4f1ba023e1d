import { beforeEach, expect, test, vi } from 'vitest';
import { SmsUserConsent } from './SmsUserConsent';

/** The browser's waits for a code, in the order in which they began. */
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
      signal!.addEventListener('abort', () => reject(signal!.reason as Error));
    });
  vi.stubGlobal('navigator', { credentials: { get } });
});

test('a newer wait takes over from the older one, and gets the code', async () => {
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
])('a wait fails when %s', async (_, end) => {
  const waiting = SmsUserConsent.listenOTP();
  end();
  await expect(waiting).rejects.toMatchObject({ code: 'E_OTP_ERROR' });
});

test('a browser that reads no codes says so at once', async () => {
  Reflect.deleteProperty(globalThis, 'OTPCredential');
  await expect(SmsUserConsent.listenOTP()).rejects.toMatchObject({ code: 'E_OTP_ERROR' });
});
