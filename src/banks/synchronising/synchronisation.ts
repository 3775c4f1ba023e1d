import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import type { AddedBankStreamEvent, Stream, StreamFailure } from '@/services';

/** Counts the requests and deletions, and so tells their order. */
let moment = 0;
/** The newest that is known of each bank: when it was deleted, or when its last answer was asked for. */
const newest = new Map<number, number>();

/** From now on, answers to earlier requests say nothing more about this bank. */
export const ignoreOlderAnswers = (bankId: number) => void newest.set(bankId, ++moment);

/** Call it when a request is sent: the result tells whether something newer is known of a bank by now. */
export function newerSince(asked = ++moment) {
  return (bankId: number) => (newest.get(bankId) ?? 0) > asked;
}

/** A stream that hasn't ended. */
interface Running {
  asked: number;
  isAwaited: (bank: Bank) => boolean;
}
const running = new Set<Running>();

interface Follower {
  /** A bank has answered, with its accounts or an error. */
  answered?: (bank: Bank, part: AddedBankStreamEvent) => void;
  /** The person's credit lines have come. */
  credits?: (part: AddedBankStreamEvent) => void;
  failed: (failure: StreamFailure) => void;
  complete: () => void;
}

/**
 * Reads a stream of the banks' answers, and updates each bank's record as soon as its answer arrives. Several streams can
 * run at once, so that nobody waits for a slow bank: of each bank the answer counts that was asked for last.
 */
export function followBanks(stream: Stream<AddedBankStreamEvent>, bankIds: number[] | undefined, follower: Follower) {
  const asked = ++moment;
  const isOutdated = newerSince(asked);
  const answered = new Set<number>();
  const own: Running = {
    asked,
    isAwaited: ({ id, added }) => !answered.has(id) && (bankIds?.includes(id) ?? added),
  };
  running.add(own);

  /** No bank answers after the end of the stream. */
  const end = (how?: { hasBrokenOff: boolean }) => {
    running.delete(own);
    const newer = [...running].filter((other) => other.asked > asked);
    Banks.getBanks()
      .filter((bank) => own.isAwaited(bank) && !isOutdated(bank.id) && !newer.some((other) => other.isAwaited(bank)))
      .forEach((bank) => bank.markUnanswered(how));
  };

  stream.subscribe({
    next(part) {
      const bank = Banks.find(part.bankId);
      if (!bank) {
        follower.credits?.(part);
        return;
      }
      if (isOutdated(bank.id)) return;
      newest.set(bank.id, asked);
      answered.add(bank.id);
      Banks.getInstance().takeAnswer(bank, part);
      follower.answered?.(bank, part);
    },
    error(failure) {
      end({ hasBrokenOff: true });
      follower.failed(failure);
    },
    complete() {
      end();
      follower.complete();
    },
  });
}
