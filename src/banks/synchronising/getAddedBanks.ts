import { Const, StorageUtils, showNotification } from '@/foundation';
import { Banks } from '@/model/Banks';
import type { Bank } from '@/model/Bank';
import { Credits } from '@/model/Credits';
import { Kartabls } from '@/model/Kartabls';
import { Services, textOfFailure } from '@/services';
import { BaseScreen, TAB_IDS } from '@/shell';
import { finishAdding } from './BankDeepLinkSync';
import { deletedSince, followBanks } from './synchronisation';

interface Request {
  bankIds?: number[];
  /** "balance" asks for the sums of all banks, whatever `bankIds` says. */
  serviceType?: 'balance';
  isForceRefresh?: boolean;
  setLoading?: (loading: boolean) => void;
  answered?: (bank: Bank) => void;
  failed?: () => void;
  needUpdate?: () => void;
}

function getServices({ serviceType, bankIds = [], isForceRefresh }: Request) {
  if (serviceType === 'balance') return Services.user.totalBalanceSummary();
  return Services.deposit.added({ ...(bankIds.length && { bankIds }), ...(isForceRefresh && { isForceRefresh }) });
}

/** Loads the added banks again. Each shows its accounts as soon as it has answered. */
export function getAddedBanks(request: Request = {}) {
  const { bankIds, serviceType, setLoading, answered, failed, needUpdate } = request;
  const isForAll = serviceType === 'balance' || !bankIds?.length;
  if (bankIds?.length === 0) setLoading?.(true);
  const endLoad = Banks.getInstance().startLoad(isForAll);
  if (isForAll) finishAdding();

  followBanks(getServices(request), isForAll ? undefined : bankIds, {
    answered(bank) {
      answered?.(bank);
      if (bank.errorCode) return;
      void StorageUtils.setItem(Const.storageKeys.amountLastUpdateTime, String(new Date()));
      setLoading?.(false);
    },
    credits({ mavolinCredits }) {
      for (const { companyId, availableCredit } of mavolinCredits ?? []) {
        Credits.getInstance().updateAvailableCredit(companyId, availableCredit);
      }
      setLoading?.(false);
    },
    failed(failure) {
      endLoad({ failed: true });
      failed?.();
      setLoading?.(false);
      // Above another screen it would read as if something had failed there, a payment for example.
      if (BaseScreen.currentId === TAB_IDS.MAIN) showNotification('error', textOfFailure(failure));
    },
    complete() {
      endLoad();
      needUpdate?.();
      setLoading?.(false);
    },
  });
}

/** Asks the server which banks the person has added, and marks them. That is quicker than the banks' own answers. */
export async function getAllBankPromise() {
  Kartabls.getInstance().count = 0;
  const isDeleted = deletedSince();
  const answer = await Services.user.allBanks().catch(() => undefined);
  const { reload, loadFailed } = Banks.getInstance();
  const isAwaited = reload && !loadFailed;
  for (const { id, refreshTokenIsValid } of answer?.userBankDtoList ?? []) {
    const bank = Banks.find(id);
    // A bank that has answered already knows more than this list.
    if (bank && !bank.added && !isDeleted(id)) bank.markAdded({ refreshTokenIsValid, isAwaited });
  }
}
