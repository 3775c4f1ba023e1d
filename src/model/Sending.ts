import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import { change, i18n } from '@/foundation';
import { type ApiException, ExceptionKeys, textOfFailure } from '@/services';

/**
 * How something ended that creates or changes something, such as a payment.
 * - "sent": it was carried out. The proof is what the request has resolved with.
 * - "notSent": it was certainly not carried out, and the person may try again. Without a failure they didn't consent.
 * - "unknown": nobody knows. A second try could do it twice.
 */
export type Outcome<Proof> =
  | { state: 'sent'; proof: Proof }
  | { state: 'notSent'; failure?: unknown }
  | { state: 'unknown'; failure: unknown };

/** To be thrown when the person doesn't consent. They know why nothing was sent, so the outcome has no failure. */
export const declined = { isUnsent: true };

/** Codes that don't tell whether a request was carried out, or still will be. */
const undecided = new Set<string>([
  ExceptionKeys.UnknownException,
  ExceptionKeys.ZefServiceException,
  ExceptionKeys.TimeOut,
  ExceptionKeys.ProcessInProgressException,
  ExceptionKeys.DuplicateRequestException,
  ExceptionKeys.DuplicateTransferException,
  ExceptionKeys.ProcessedBillRequestIdException,
]);

/** Whether the server has refused a request, or was never reached: then nothing has changed there. */
export function isRefusal(failure: unknown) {
  const { errorCode, status = 0, isUnsent } = (failure ?? {}) as Partial<ApiException>;
  if (isUnsent) return true;
  // From 500 on the server doesn't refuse: it, or a gateway before it, has broken down on the way.
  return Boolean(errorCode) && !undecided.has(errorCode!) && status < 500;
}

/** How one request ended. Whatever is thrown counts as a lost answer, unless it says that nothing was carried out. */
export async function outcomeOf<Proof>(request: Promise<Proof>): Promise<Outcome<Proof>> {
  try {
    return { state: 'sent', proof: await request };
  } catch (failure) {
    if (failure === declined) return { state: 'notSent' };
    return { state: isRefusal(failure) ? 'notSent' : 'unknown', failure };
  }
}

/** Says why something wasn't done, or that nobody knows whether it was. */
export const textOfOutcome = (outcome: Exclude<Outcome<never>, { state: 'sent' }>, textOf = textOfFailure) =>
  outcome.state === 'unknown' ? i18n.errors.outcomeUnknown : textOf(outcome.failure);

/**
 * Sends something that must not be sent twice, and holds its state for views to show. Of several presses only the first
 * counts: `start` does nothing while it runs, after it was sent, and while nobody knows whether it was.
 *
 * `mayRepeat` is for what does no harm if it is done twice, and for what is done to one thing after another. Then `start`
 * does nothing only while it runs.
 */
export class Sending<Proof, Argument = void> {
  state: 'ready' | 'sending' | 'sent' | 'unknown' = 'ready';
  /** Why the last try sent nothing. */
  failure: unknown = undefined;

  constructor(
    private readonly send: (argument: Argument) => Promise<Proof>,
    private readonly options: { mayRepeat?: boolean } = {},
  ) {
    makeObservable(this, {
      state: observable,
      failure: observableRef,
      isSending: computed,
      isSettled: computed,
      start: actionBound,
      reset: actionBound,
    });
  }

  get isSending() {
    return this.state === 'sending';
  }

  /** It was sent, or may have been. */
  get isSettled() {
    return this.state === 'sent' || this.state === 'unknown';
  }

  /** Returns how it ended, or nothing if this press didn't count. */
  async start(argument: Argument): Promise<Outcome<Proof> | undefined> {
    if (this.isSending || (this.isSettled && !this.options.mayRepeat)) return undefined;
    change<Sending<Proof, Argument>>(this, { state: 'sending', failure: undefined });
    // Also what is thrown before there is a promise becomes an outcome.
    const outcome = await outcomeOf((async () => this.send(argument))());
    change<Sending<Proof, Argument>>(
      this,
      outcome.state === 'notSent' ? { state: 'ready', failure: outcome.failure } : { state: outcome.state },
    );
    return outcome;
  }

  /** Lets something else be sent, such as another amount. */
  reset() {
    if (!this.isSending) change<Sending<Proof, Argument>>(this, { state: 'ready', failure: undefined });
  }
}
