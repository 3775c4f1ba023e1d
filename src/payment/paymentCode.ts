import { Const, StorageUtils } from '@/foundation';

const { otpTimer } = Const.storageKeys;

/** The payment that a one-time code is for. */
export interface CodePurpose {
  amount: number;
  source: string | undefined;
  destination: string | undefined;
  transferType?: string;
}

/** Stores until when the code for a payment is valid, so that it can still be used if the same payment is opened again. */
export const keepCode = (purpose: CodePurpose, expiresAt: number) =>
  StorageUtils.setItem(otpTimer, JSON.stringify({ expireTime: String(expiresAt), ...purpose }));

export const forgetCode = () => StorageUtils.setItem(otpTimer, 'finished');

/** Until when the last code is valid, if it is for this payment. */
export async function keptCode(purpose: CodePurpose): Promise<number | undefined> {
  const stored = await StorageUtils.getItem(otpTimer);
  if (!stored?.startsWith('{')) return undefined;
  const { expireTime, ...keptPurpose } = JSON.parse(stored);
  return JSON.stringify(keptPurpose) === JSON.stringify(purpose) ? Number(expireTime) : undefined;
}
