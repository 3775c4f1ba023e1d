/**
 * Waits for one SMS code at a time. The module's variable holds the abort controller of the
 * current wait, and a newer wait or a removal aborts it with a ready-made error as the reason. The
 * wait then rejects with that error, so its `code` tells a replacement from other failures.
 */
type OtpRequest = CredentialRequestOptions & { otp: { transport: ['sms'] } };

export const SmsUserConsentErrorCode = {
  OTP_ERROR: 'E_OTP_ERROR',
  /** A newer wait has taken the place of this one. */
  OTP_REPLACED: 'E_OTP_REPLACED',
} as const;
const { OTP_ERROR, OTP_REPLACED } = SmsUserConsentErrorCode;

class OtpError extends Error {
  constructor(
    readonly code: typeof OTP_ERROR | typeof OTP_REPLACED,
    message: string,
  ) {
    super(message);
  }
}

let waiting: AbortController | undefined;

/** Reads one-time codes from SMS with the browser's standard, which only gives the code and not the message. */
export const SmsUserConsent = {
  async listenOTP(): Promise<{ receivedOtpMessage: string }> {
    waiting?.abort(new OtpError(OTP_REPLACED, 'A newer wait took over'));
    const own = new AbortController();
    waiting = own;
    if (!('OTPCredential' in globalThis)) throw new OtpError(OTP_ERROR, 'This browser reads no codes');
    try {
      const request: OtpRequest = { otp: { transport: ['sms'] }, signal: own.signal };
      const credential = (await navigator.credentials.get(request)) as (Credential & { code: string }) | null;
      if (!credential) throw new Error('No code came');
      return { receivedOtpMessage: `code: ${credential.code}` };
    } catch (error) {
      if (own.signal.reason instanceof OtpError) throw own.signal.reason;
      throw new OtpError(OTP_ERROR, String(error));
    } finally {
      // A replaced wait ends after the newer one has registered itself. Clearing without this
      // check would leave the newer one out of reach of `removeOTPListener`.
      if (waiting === own) waiting = undefined;
    }
  },

  removeOTPListener() {
    waiting?.abort(new OtpError(OTP_ERROR, 'Nobody waits any more'));
  },
};
