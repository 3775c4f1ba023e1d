import { Const, StorageUtils, onlyHere, showNotification } from '@/foundation';
import { Banks } from '@/model/Banks';
import type { Bank } from '@/model/Bank';
import { Credits } from '@/model/Credits';
import { Kartabls } from '@/model/Kartabls';
import { Services, type StreamFailure, textOfFailure } from '@/services';
import { finishDeleting } from '../deleting/deleteBank';
import { finishAdding } from './BankDeepLinkSync';
import { followBanks, newerSince } from './synchronisation';

interface Wanted {
  /** Without any, what the person has at all added banks. */
  bankIds?: number[];
  /** Past the server's cache. */
  isForceRefresh?: boolean;
}

interface Options extends Wanted {
  /** "balance" loads the summary that the server has of all banks, whichever are given. */
  serviceType?: 'balance';
  /** Nobody has asked for it on this screen. There a failure would read as if a payment had failed, for example. */
  isQuiet?: boolean;
  setLoading?: (isLoading: boolean) => void;
  answered?: (bank: Bank) => void;
  failed?: (failure: StreamFailure) => void;
  /** All has been loaded. */
  needUpdate?: () => void;
}

export function getServices(serviceType: Options['serviceType'], { bankIds = [], isForceRefresh }: Wanted) {
  if (serviceType === 'balance') return Services.user.totalBalanceSummary();
  return Services.deposit.added({
    ...(bankIds.length > 0 && { bankIds }),
    ...(isForceRefresh && { isForceRefresh }),
  });
}

/** Loads what the person has at their banks again. Each shows its accounts as soon as it has answered. */
export function getAddedBanks(options: Options = {}) {
  const { serviceType, bankIds, setLoading, answered, failed, needUpdate } = options;
  const wanted = serviceType !== 'balance' && bankIds?.length ? bankIds : undefined;
  const tell = onlyHere(showNotification);
  if (bankIds && !bankIds.length) setLoading?.(true);
  const endLoad = Banks.getInstance().startLoad(!wanted);
  finishAdding();

  followBanks(getServices(serviceType, options), wanted, {
    answered(bank, { exceptionOccurred }) {
      answered?.(bank);
      if (exceptionOccurred) return;
      void StorageUtils.setItem(Const.storageKeys.amountLastUpdateTime, String(new Date()));
      setLoading?.(false);
    },
    credits({ mavolinCredits, allBanksBalances }) {
      Credits.getInstance().allCreditBalances = allBanksBalances;
      for (const { companyId, availableCredit } of mavolinCredits ?? []) {
        Credits.getInstance().updateAvailableCredit(companyId, availableCredit);
      }
      setLoading?.(false);
    },
    failed(failure) {
      failed?.(failure);
      setLoading?.(false);
      endLoad({ failed: true });
      // A newer load of all banks may have brought everything.
      if (!options.isQuiet && (wanted || Banks.getInstance().loadFailed)) tell('error', textOfFailure(failure));
    },
    complete() {
      needUpdate?.();
      setLoading?.(false);
      endLoad();
      void finishDeleting();
    },
  });
}

/** Asks the server which banks the person has added, and marks them. That is quicker than the banks' own answers. */
export async function getAllBankPromise() {
  Kartabls.getInstance().count = 0;
  const isOutdated = newerSince();
  const answer = await Services.user.allBanks().catch(() => undefined);
  const { reload, loadFailed } = Banks.getInstance();
  const isAwaited = reload && !loadFailed;
  for (const { id, refreshTokenIsValid } of answer?.userBankDtoList ?? []) {
    const bank = Banks.find(id);
    // A bank that has answered already knows more than this list.
    if (bank && !bank.added && !isOutdated(id)) bank.markAdded({ refreshTokenIsValid, isAwaited });
  }
}
