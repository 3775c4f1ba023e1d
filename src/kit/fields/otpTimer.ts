import { Const, StorageUtils } from '@/foundation';

const { otpTimer } = Const.storageKeys;

/** The payment that a one-time code is for. */
export interface CodePurpose {
  amount: number;
  /** Absent until the person has typed the whole number of the card that pays. */
  source: string | undefined;
  destination: string | undefined;
  transferType?: string;
}

/** What is stored while a code is valid, so that it can still be used if the same payment is opened again. */
export interface OtpTimerRecord extends CodePurpose {
  expireTime: string;
}

export const keepCode = (purpose: CodePurpose, expiresAt: number) => {
  const record: OtpTimerRecord = { expireTime: String(expiresAt), ...purpose };
  return StorageUtils.setItem(otpTimer, JSON.stringify(record));
};

export const forgetCode = () => StorageUtils.setItem(otpTimer, 'finished');

/** Until when the last code is valid, if it is for this payment. Any other is forgotten. */
export async function getOtpTimer(purpose: CodePurpose): Promise<number | undefined> {
  const stored = await StorageUtils.getItem(otpTimer);
  if (stored?.startsWith('{')) {
    const { expireTime, ...keptPurpose }: OtpTimerRecord = JSON.parse(stored);
    const expiresAt = Number(expireTime);
    if (JSON.stringify(keptPurpose) === JSON.stringify(purpose) && expiresAt > Date.now()) return expiresAt;
  }
  await forgetCode();
  return undefined;
}
