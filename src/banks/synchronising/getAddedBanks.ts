import { Const, StorageUtils, onlyHere, showNotification } from '@/foundation';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';
import { Kartabls } from '@/model/Kartabls';
import { nextMoment } from '@/model/moment';
import { Services, type StreamFailure, textOfFailure } from '@/services';
import { finishDeleting } from '../deleting/deleteBank';
import { finishAdding } from './BankDeepLinkSync';
import { followBanks } from './synchronisation';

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
  /** Nothing shows that it is loaded again, and nothing but its own mark that it has failed. */
  isUnseen?: boolean;
  setLoading?: (isLoading: boolean) => void;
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
  const { serviceType, bankIds, setLoading, failed, needUpdate, isUnseen = false } = options;
  const wanted = serviceType !== 'balance' && bankIds?.length ? bankIds : undefined;
  const tell = onlyHere(showNotification);
  if (bankIds && !bankIds.length) setLoading?.(true);
  const endLoad = Banks.getInstance().startLoad({ isForAll: !wanted, isUnseen });
  finishAdding();

  followBanks(getServices(serviceType, options), wanted, {
    answered(_, { exceptionOccurred }) {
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
      if (!options.isQuiet && !isUnseen && (wanted || Banks.getInstance().loadFailed))
        tell('error', textOfFailure(failure));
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
  const asked = nextMoment();
  const answer = await Services.user.allBanks().catch(() => undefined);
  const { reload, loadFailed } = Banks.getInstance();
  const isAwaited = reload && !loadFailed;
  for (const { id, refreshTokenIsValid } of answer?.userBankDtoList ?? []) {
    const bank = Banks.find(id);
    // A bank that has answered already knows more than this list.
    if (bank && !bank.added && !bank.isNewerThan(asked)) bank.markAdded({ refreshTokenIsValid, isAwaited });
  }
  if (answer) Banks.getInstance().markAddedKnown();
}
