import { runInAction } from 'mobx';
import { Const, StorageUtils, showNotification } from '@/foundation';
import { Banks } from '@/model/Banks';
import type { Bank } from '@/model/Bank';
import { Credits } from '@/model/Credits';
import { Kartabls } from '@/model/Kartabls';
import { ExceptionKeys, Services, textOfFailure } from '@/services';
import { finishAdding } from './BankDeepLinkSync';
import { deletedSince, followBanks, startReload } from './synchronisation';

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

/** Brings the added banks up to date: each shows its accounts as soon as it has answered. */
export function getAddedBanks(request: Request = {}) {
  const { bankIds, serviceType, setLoading, answered, failed, needUpdate } = request;
  const isForAll = serviceType === 'balance' || !bankIds?.length;
  if (bankIds?.length === 0) setLoading?.(true);
  const endReload = startReload();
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
      if (isForAll) Banks.getInstance().loadFailed = true;
      endReload();
      failed?.();
      setLoading?.(false);
      showNotification('error', textOfFailure(failure));
    },
    complete() {
      if (isForAll) Banks.getInstance().loadFailed = false;
      endReload();
      needUpdate?.();
      setLoading?.(false);
    },
  });
}

/** Marks the banks that the person has added, before any of them has answered. */
export async function getAllBankPromise() {
  Kartabls.getInstance().count = 0;
  const isDeleted = deletedSince();
  const answer = await Services.user.allBanks().catch(() => undefined);
  const { reload, loadFailed } = Banks.getInstance();
  const isAwaited = reload && !loadFailed;
  runInAction(() => {
    for (const { id, refreshTokenIsValid } of answer?.userBankDtoList ?? []) {
      const bank = Banks.getInstance().banks.find((each) => each.id === id);
      // A bank that was quicker than this list has told more by now.
      if (!bank || bank.added || isDeleted(id)) continue;
      Object.assign(bank, {
        added: true,
        refreshTokenIsValid,
        // What it holds is unknown, and nobody is asking any more.
        hasError: !refreshTokenIsValid || !isAwaited,
        errorCode: refreshTokenIsValid ? null : ExceptionKeys.OauthCredentialIsRevokedException,
        isActivationsLoading: refreshTokenIsValid && isAwaited,
      });
    }
  });
}
