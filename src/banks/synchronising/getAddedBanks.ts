import { Const, StorageUtils, showNotification } from '@/foundation';
import { Banks } from '@/model/Banks';
import type { Bank } from '@/model/Bank';
import { Credits } from '@/model/Credits';
import { Kartabls } from '@/model/Kartabls';
import { Services, textOfFailure } from '@/services';
import { BaseScreen, TAB_IDS } from '@/shell';
import { finishAdding } from './BankDeepLinkSync';
import { deletedSince, followBanks } from './synchronisation';

interface Listener {
  answered?: (bank: Bank) => void;
  failed?: () => void;
  completed?: () => void;
}

/** Loads what the person has at all added banks again. Each shows its accounts as soon as it has answered. */
export function getAddedBanks({ answered, failed, completed }: Listener = {}) {
  // The listener hears of the end first. If it loads again at once, the banks are loading without a pause, and whoever
  // waits for their balances gets the newest.
  const endLoad = Banks.getInstance().startLoad(true);
  finishAdding();

  followBanks(Services.user.totalBalanceSummary(), undefined, {
    answered(bank) {
      answered?.(bank);
      if (bank.errorCode) return;
      void StorageUtils.setItem(Const.storageKeys.amountLastUpdateTime, String(new Date()));
    },
    credits({ mavolinCredits }) {
      for (const { companyId, availableCredit } of mavolinCredits ?? []) {
        Credits.getInstance().updateAvailableCredit(companyId, availableCredit);
      }
    },
    failed(failure) {
      failed?.();
      endLoad({ failed: true });
      // Above another screen it would read as if something had failed there, a payment for example.
      if (BaseScreen.currentId === TAB_IDS.MAIN) showNotification('error', textOfFailure(failure));
    },
    complete() {
      completed?.();
      endLoad();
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
