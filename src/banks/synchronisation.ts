import { runInAction } from 'mobx';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { type BalancePart, ExceptionKeys, type Stream, type StreamFailure } from '@/services';

let running = 0;

/** `Banks.reload` holds while any synchronisation runs. Answers how to end this one. */
export function startReload() {
  running += 1;
  const show = () => runInAction(() => (Banks.getInstance().reload = running > 0));
  show();
  let ended = false;
  return () => {
    if (!ended) running -= 1;
    ended = true;
    show();
  };
}

let moment = 0;
const deletions = new Map<number, number>();

/** From now on, what was asked for before says nothing more about this bank. */
export const ignoreOlderAnswers = (bankId: number) => void deletions.set(bankId, ++moment);

/** For what is asked for now: tells of a bank whether it was deleted meanwhile. */
export function deletedSince() {
  const asked = ++moment;
  return (bankId: number) => (deletions.get(bankId) ?? 0) > asked;
}

interface Follower {
  /** A bank has answered, with its accounts or with why not. */
  answered?: (bank: Bank) => void;
  /** The part about the person's credit lines. */
  credits?: (part: BalancePart) => void;
  failed: (failure: StreamFailure) => void;
  complete: () => void;
}

/** Takes the banks' answers over into their records, each as it arrives. */
export function followBanks(stream: Stream<BalancePart>, bankIds: number[] | undefined, follower: Follower) {
  const isDeleted = deletedSince();
  const answered = new Set<number>();
  // Whoever hasn't answered when the stream ends won't any more.
  const stopWaiting = () =>
    runInAction(() => {
      for (const bank of Banks.getBanks()) {
        if (answered.has(bank.id) || !(bankIds?.includes(bank.id) ?? bank.added)) continue;
        rest(bank);
        // A bank of which nothing is known isn't one without money.
        if (bank.added && !bank.hasDeposit) bank.hasError = true;
      }
    });

  stream.subscribe({
    next(part) {
      const bank = Banks.getInstance().banks.find(({ id }) => id === part.bankId);
      if (!bank) {
        follower.credits?.(part);
        return;
      }
      if (isDeleted(bank.id)) return;
      answered.add(bank.id);
      runInAction(() => takeOver(bank, part));
      follower.answered?.(bank);
    },
    error(failure) {
      stopWaiting();
      follower.failed(failure);
    },
    complete() {
      stopWaiting();
      follower.complete();
    },
  });
}

/** Nothing is going on at the bank any more. */
export const rest = (bank: Bank) =>
  void Object.assign(bank, { reload: false, isActivationsLoading: false, backFromDeepLinkSuccess: false });

function takeOver(bank: Bank, { exceptionOccurred, exceptionParam, bankDeposits, allBanksBalances }: BalancePart) {
  rest(bank);
  bank.added = true;
  if (exceptionOccurred || !bankDeposits) {
    Object.assign(bank, { hasError: true, hasDeposit: false });
    if (exceptionOccurred) bank.errorCode = exceptionParam?.errorCode ?? null;
    bank.refreshTokenIsValid = bank.errorCode !== ExceptionKeys.OauthCredentialIsRevokedException;
    return;
  }
  const deposits = bankDeposits.addedDepositDtoList ?? [];
  Object.assign(bank, { hasError: false, errorCode: null, refreshTokenIsValid: true, deposits });
  bank.hasDeposit = deposits.some(({ enabled }) => enabled !== false);
  bank.cards = deposits.flatMap(({ cards }) => cards ?? []);
  Object.assign(bank.balances, bankDeposits.balances);
  Object.assign(Banks.getInstance().balances, allBanksBalances);
}
