import { Const } from '@/foundation';
import { Platform, SmsUserConsent, SmsUserConsentErrorCode } from '@/native';

const SMS_CONSENT_RETRY_DELAY_MS = 1000;

/**
 * Calls `heard` with each SMS that the person shares with the app, for as long as it returns true. Returns a function
 * that stops listening. On an iPhone this does nothing, because the keyboard suggests codes.
 */
export function hearMessages(heard: (message: string) => boolean) {
  if (Platform.OS !== Const.platform.android) return () => {};
  let ended = false;
  let retry: ReturnType<typeof setTimeout> | undefined;

  async function listen(): Promise<void> {
    try {
      const { receivedOtpMessage } = await SmsUserConsent.listenOTP();
      if (!ended && heard(receivedOtpMessage)) void listen();
    } catch (error) {
      if (ended || (error as { code?: string }).code === SmsUserConsentErrorCode.OTP_REPLACED) return;
      retry = setTimeout(() => void listen(), SMS_CONSENT_RETRY_DELAY_MS);
    }
  }

  void listen();
  return () => {
    ended = true;
    clearTimeout(retry);
    SmsUserConsent.removeOTPListener();
  };
}
