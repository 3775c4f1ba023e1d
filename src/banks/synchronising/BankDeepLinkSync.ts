import { Const, StringUtils, config, i18n, onlyHere, showNotification } from '@/foundation';
import { loadDefaultDeposit } from '@/accounts/changeDefaultDeposit';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { nextMoment } from '@/model/moment';
import { isRefusal } from '@/model/Sending';
import { Attribution } from '@/native';
import { type ApiException, Services, textOfFailure } from '@/services';
import { loadDeposits, saveDeposits } from '../depositsAtBank';
import { followBanks } from './synchronisation';

/** The link with which a bank's own page leads back to the app. Its query says for which bank, or what went wrong. */
export interface OauthReturnLink {
  url: string;
}

/** Is told how the loading after a bank's return link goes. */
export interface BankSyncListener {
  loading?: (event: OauthReturnLink | false) => void;
  success?: () => void;
  error?: (failure: Partial<ApiException>) => void;
}

/** The error codes of a return link. The person has refused on the bank's page, or read there that they have no account. */
const [accessDenied, noCustomer] = ['ACCESS_DENIED', 'CustomerNotFoundException'];

const repeatWindow = 2000;
/** After a renewed authorisation the bank needs a moment before it answers. */
const renewalPause = 1000;
let last = { url: '', time: -Infinity };

/** The person comes back from a bank's own page. */
export async function onResumeAppFromDeepLink({ url }: OauthReturnLink, listener?: BankSyncListener) {
  const now = performance.now();
  // Several screens may hear the same link.
  if (url && url === last.url && now - last.time < repeatWindow) return;
  last = { url, time: now };

  const banks = Banks.getInstance();
  banks.markOpenedByLink();
  listener?.loading?.({ url });
  const { errorCode: code, bankId } = StringUtils.getDeepLinkData(url);
  if (code !== undefined) {
    if (code === accessDenied) showNotification('info', i18n.homeScreen.accessDenied);
    else if (code === noCustomer) showNotification('info', i18n.homeScreen.noAccountAtBank);
    else showNotification('error', i18n.exceptions.addBankException);
    banks.banks.forEach((bank) => bank.stopWaiting());
    return;
  }
  const bank = Banks.find(Number.parseInt(bankId, 10));
  if (bank) await loadNewBank(bank, listener);
}

/** A bank has let the app in, for the first time or again: loads what the person has there, and says so if that fails. */
export async function loadNewBank(bank: Bank, listener?: BankSyncListener) {
  const isRenewal = bank.added;
  const tellHere = onlyHere(showNotification);
  const telling: BankSyncListener = {
    ...listener,
    error(failure) {
      if (isRenewal) tellHere('error', textOfFailure(failure));
      else showNotification('error', i18n.exceptions.addBankException);
      listener?.error?.(failure);
    },
  };
  Attribution.trackEvent(config.ADTRACE_EVENT_ADDBANK, {
    [Const.adTraceEvent.bankName]: bank.name || String(bank.id),
  });
  bank.markAccessGranted();
  if (isRenewal) {
    // Only this bank's tile shows that something is loading.
    await new Promise((resolve) => setTimeout(resolve, renewalPause));
    await _getAddedBanks([bank.id], telling, true);
    return;
  }
  const endLoad = Banks.getInstance().startLoad();
  await _getAllDeposits(bank.id, telling, true);
  endLoad();
}

/** The listeners of each running request, by bank. A second caller joins the request that runs. */
const inFlight = new Map<number, BankSyncListener[]>();

/** Banks that gave access, but whose deposits couldn't be saved at the server yet. */
const unsaved = new Set<number>();

/** Saves the deposits of those banks again. Until then an update brings nothing of them. */
export const finishAdding = () =>
  Banks.getAddedBanksId()
    .filter((id) => unsaved.has(id))
    .forEach((id) => void _getAllDeposits(id));

/** Saves all of a bank's deposits at the server as added, and then loads them. */
export async function _getAllDeposits(bankId: number, listener?: BankSyncListener | null, isReturnLink = false) {
  const joined = inFlight.get(bankId);
  if (joined) {
    if (listener) joined.push(listener);
    return;
  }
  const listeners = listener ? [listener] : [];
  inFlight.set(bankId, listeners);
  const all: BankSyncListener = {
    loading: (event) => listeners.forEach((each) => each.loading?.(event)),
    success: () => listeners.forEach((each) => each.success?.()),
    error: (failure) => listeners.forEach((each) => each.error?.(failure)),
  };
  const asked = nextMoment();
  const isSaved = await saveAllDeposits(bankId, all).finally(() => inFlight.delete(bankId));
  if (isSaved) {
    void loadDefaultDeposit();
    await _getAddedBanks([bankId], all, isReturnLink);
  }
  const bank = Banks.find(bankId);
  if (!bank || bank.isNewerThan(asked)) return;
  // It gave access, but its accounts haven't come.
  if (unsaved.has(bankId) || (isSaved && !bank.added)) bank.markWithoutAccounts();
}

/** Returns whether the deposits were saved. */
async function saveAllDeposits(bankId: number, { error }: BankSyncListener) {
  try {
    const deposits = await loadDeposits(bankId);
    if (Array.isArray(deposits)) {
      unsaved.add(bankId);
      const numbers = deposits.map(({ depositNumber }) => depositNumber);
      await saveDeposits(bankId, numbers).catch((failure: unknown) => {
        if (isRefusal(failure)) throw failure;
        // No answer came. Saving them twice does no harm, but "not added" could be wrong.
        return saveDeposits(bankId, numbers);
      });
      unsaved.delete(bankId);
      return true;
    }
  } catch (failure) {
    error?.(failure as Partial<ApiException>);
  }
  Banks.find(bankId)?.stopLoading();
  return false;
}

/** Loads these banks again, past the server's cache. Resolves at the end of the stream. */
export const _getAddedBanks = (bankIds: number[], listener?: BankSyncListener | null, isReturnLink = false) =>
  new Promise<void>((resolve) => {
    followBanks(Services.deposit.added({ bankIds, isForceRefresh: true }), bankIds, {
      answered(bank) {
        Banks.getInstance().removeBanksNeedToUpdate(bank.id);
        if (isReturnLink && !bank.hasError) listener?.success?.();
      },
      failed(failure) {
        listener?.error?.(failure);
        resolve();
      },
      complete() {
        listener?.loading?.(false);
        resolve();
      },
    });
  });
