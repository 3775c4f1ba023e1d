import { Const, StorageUtils } from '@/foundation';
import { Services, type TransferReason } from '@/services';

const { reasonsList } = Const.storageKeys;

export const reasonOf = (reasons: TransferReason[], code: TransferReason['code'] | undefined) =>
  reasons.find((reason) => String(reason.code) === String(code));

export const getTitleOfReasonCode = (reasons: TransferReason[], code: TransferReason['code'] | undefined) =>
  reasonOf(reasons, code)?.description ?? '';

/** The reasons that were stored when they were last loaded. */
async function storedReasons() {
  try {
    const list = JSON.parse((await StorageUtils.getItem(reasonsList)) ?? 'null') as TransferReason[] | null;
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

/** Asks the server only once, and stores the answer. */
export async function loadReasons(): Promise<TransferReason[]> {
  const known = await storedReasons();
  if (known.length) return known;
  const { transactionReasons } = await Services.transfer.reasons();
  // Without room to store them, the payment still goes on.
  await StorageUtils.setItem(reasonsList, JSON.stringify(transactionReasons)).catch(() => {});
  return transactionReasons;
}
