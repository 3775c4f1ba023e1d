import { Const, StorageUtils } from '@/foundation';
import { Services, type TransferReason } from '@/services';

const { reasonsList } = Const.storageKeys;

/** What is kept of them. */
async function storedReasons() {
  try {
    const list = JSON.parse((await StorageUtils.getItem(reasonsList)) ?? 'null') as TransferReason[] | null;
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

/** The reasons are asked for once, and kept. */
export async function loadReasons(): Promise<TransferReason[]> {
  const known = await storedReasons();
  if (known.length) return known;
  const { transactionReasons = [] } = await Services.transfer.reasons();
  // A full store must keep nobody from paying.
  await StorageUtils.setItem(reasonsList, JSON.stringify(transactionReasons)).catch(() => {});
  return transactionReasons;
}
