import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { nextMoment } from '@/model/moment';
import type { AddedBankStreamEvent, Stream, StreamFailure } from '@/services';

/** A stream that hasn't ended. */
interface Running {
  asked: number;
  /** The banks that it loads, as a text that can be compared. */
  bankIds: string;
  hangUp: () => void;
  /** Those who want to hear how it goes. */
  followers: Follower[];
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
  const asked = nextMoment();
  const answered = new Set<number>();
  const ending = new AbortController();
  const own: Running = {
    asked,
    bankIds: String(bankIds),
    hangUp: () => ending.abort(),
    followers: [follower],
    isAwaited: ({ id, added }) => !answered.has(id) && (bankIds?.includes(id) ?? added),
  };
  // A browser has six connections for one server. If a bank never answers, loading it again and again must not take them.
  const [oldest, ...others] = [...running].filter((other) => other.bankIds === own.bankIds);
  if (others.length) oldest!.hangUp();
  running.add(own);

  /** No bank answers after the end of the stream. */
  const end = (how?: { hasBrokenOff: boolean }) => {
    running.delete(own);
    const newer = [...running].filter((other) => other.asked > asked);
    Banks.getBanks()
      .filter(
        (bank) => own.isAwaited(bank) && !bank.isNewerThan(asked) && !newer.some((other) => other.isAwaited(bank)),
      )
      .forEach((bank) => bank.markUnanswered(how));
  };

  stream.subscribe({
    next(part) {
      const bank = Banks.find(part.bankId);
      if (!bank) {
        own.followers.forEach((each) => each.credits?.(part));
        return;
      }
      if (bank.isNewerThan(asked)) return;
      answered.add(bank.id);
      Banks.getInstance().takeAnswer(bank, part, asked);
      own.followers.forEach((each) => each.answered?.(bank, part));
    },
    error(failure) {
      end({ hasBrokenOff: true });
      // If the same is being loaded anew, nothing has failed yet.
      const newer = [...running].find((other) => other.bankIds === own.bankIds && other.asked > asked);
      if (newer) newer.followers.push(...own.followers);
      else own.followers.forEach((each) => each.failed(failure));
    },
    complete() {
      end();
      own.followers.forEach((each) => each.complete());
    },
    signal: ending.signal,
  });
}
