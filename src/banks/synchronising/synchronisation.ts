import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import type { BalancePart, Stream, StreamFailure } from '@/services';

let moment = 0;
const deletions = new Map<number, number>();

/** From now on, answers to earlier requests say nothing more about this bank. */
export const ignoreOlderAnswers = (bankId: number) => void deletions.set(bankId, ++moment);

/** Call it when a request is sent: the result tells whether a bank has been deleted since then. */
export function deletedSince() {
  const asked = ++moment;
  return (bankId: number) => (deletions.get(bankId) ?? 0) > asked;
}

interface Follower {
  /** A bank has answered, with its accounts or an error. */
  answered?: (bank: Bank) => void;
  /** The person's credit lines have come. */
  credits?: (part: BalancePart) => void;
  failed: (failure: StreamFailure) => void;
  complete: () => void;
}

/** Reads a stream of the banks' answers, and updates each bank's record as soon as its answer arrives. */
export function followBanks(stream: Stream<BalancePart>, bankIds: number[] | undefined, follower: Follower) {
  const isDeleted = deletedSince();
  const answered = new Set<number>();
  // No bank answers after the end of the stream.
  const markUnanswered = () =>
    Banks.getBanks()
      .filter((bank) => !answered.has(bank.id) && (bankIds?.includes(bank.id) ?? bank.added))
      .forEach((bank) => bank.markUnanswered());

  stream.subscribe({
    next(part) {
      const bank = Banks.find(part.bankId);
      if (!bank) {
        follower.credits?.(part);
        return;
      }
      if (isDeleted(bank.id)) return;
      answered.add(bank.id);
      Banks.getInstance().takeAnswer(bank, part);
      follower.answered?.(bank);
    },
    error(failure) {
      markUnanswered();
      follower.failed(failure);
    },
    complete() {
      markUnanswered();
      follower.complete();
    },
  });
}
