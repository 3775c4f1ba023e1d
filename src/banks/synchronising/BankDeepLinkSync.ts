import { Const, config, i18n, showNotification } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { Attribution } from '@/native';
import { type ApiException, Services, textOfFailure } from '@/services';
import { deletedSince, followBanks } from './synchronisation';

/** Who wants to hear how the work after a bank's return link goes. */
export interface BankSyncListener {
  loading?: (event: unknown) => void;
  success?: () => void;
  error?: (failure: Partial<ApiException>) => void;
}

const repeatWindow = 2000;
/** The bank's own systems need a moment after a renewed authorisation. */
const renewalPause = 1000;
let last = { url: '', time: -Infinity };

const bankOf = (id: number) => Banks.getInstance().banks.find((bank) => bank.id === id);

/** Takes up the link with which a bank's own page sends a person back to the app. */
export async function onResumeAppFromDeepLink({ url }: { url: string }, listener?: BankSyncListener) {
  const now = performance.now();
  // Several screens may hear the same link.
  if (url && url === last.url && now - last.time < repeatWindow) return;
  last = { url, time: now };

  const banks = Banks.getInstance();
  banks.markOpenedByLink();
  listener?.loading?.({ url });
  const parameters = new URLSearchParams(url.split('?').slice(1).join('?'));
  const { errorCode, bankId } = Const.deepLinkParameters;
  if (parameters.has(errorCode)) {
    showNotification('error', i18n.exceptions.addBankException);
    banks.banks.forEach((bank) => bank.stopWaiting());
    return;
  }
  const bank = bankOf(Number.parseInt(parameters.get(bankId) ?? '', 10));
  if (bank) await bringIn(bank, listener);
}

async function bringIn(bank: Bank, listener: BankSyncListener | undefined) {
  Attribution.trackEvent(config.ADTRACE_EVENT_ADDBANK, {
    [Const.adTraceEvent.bankName]: bank.name || String(bank.id),
  });
  bank.markAccessGranted();
  if (bank.added) {
    // Its own tile shows that it is on its way; what the others hold stays to be seen.
    await new Promise((resolve) => setTimeout(resolve, renewalPause));
    await _getAddedBanks([bank.id], listener, true);
    return;
  }
  const endLoad = Banks.getInstance().startLoad();
  await _getAllDeposits(bank.id, listener, true);
  endLoad();
}

/** By bank, who waits for its accounts: a second caller joins the request that runs. */
const inFlight = new Map<number, BankSyncListener[]>();

/** Banks that let the app in, but whose deposits the server doesn't know as added yet. */
const unsaved = new Set<number>();

/** Does what was left over when these banks were added: no update loads a bank before. */
export const finishAdding = () =>
  Banks.getAddedBanksId()
    .filter((id) => unsaved.has(id))
    .forEach((id) => void _getAllDeposits(id));

/** Makes all of a bank's deposits known to the server as added, and loads them. */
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
  const isDeleted = deletedSince();
  const isSaved = await saveAllDeposits(bankId, all).finally(() => inFlight.delete(bankId));
  if (isSaved) await _getAddedBanks([bankId], all, isReturnLink);
  const bank = bankOf(bankId);
  if (!bank || isDeleted(bankId)) return;
  // It let the app in, though its accounts haven't come: an update brings them.
  if (unsaved.has(bankId) || (isSaved && !bank.added)) bank.markWithoutAccounts();
}

/** Answers whether the server knows the bank's deposits as added now. */
async function saveAllDeposits(bankId: number, { error }: BankSyncListener) {
  try {
    const { depositDtoList } = await Services.deposit.allByBank({ bankId });
    if (Array.isArray(depositDtoList)) {
      unsaved.add(bankId);
      const depositInfoList = depositDtoList.map(({ depositNumber }) => ({ depositNumber }));
      await Services.deposit.add({ bankId, depositInfoList });
      unsaved.delete(bankId);
      return true;
    }
  } catch (failure) {
    error?.(failure as Partial<ApiException>);
  }
  bankOf(bankId)?.stopLoading();
  return false;
}

/** Loads these banks anew, past what the server still remembers of them. Resolves when that has ended. */
export const _getAddedBanks = (bankIds: number[], listener?: BankSyncListener | null, isReturnLink = false) =>
  new Promise<void>((resolve) => {
    followBanks(Services.deposit.added({ bankIds, isForceRefresh: true }), bankIds, {
      answered(bank) {
        Banks.getInstance().removeBanksNeedToUpdate(bank.id);
        if (isReturnLink && !bank.hasError) listener?.success?.();
      },
      failed(failure) {
        showNotification('error', textOfFailure(failure));
        listener?.error?.(failure);
        resolve();
      },
      complete() {
        listener?.loading?.(false);
        resolve();
      },
    });
  });
