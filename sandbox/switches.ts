import { EventEmitter, once } from 'node:events';
import { flag, matching, type Reader, text, textIfGiven, whole } from './wire/fields';

const bankOrNone: Reader<number | null> = (value) => (value === null || value === '' ? null : whole(value));

/** Each needs a control of the same name in `pages/sandbox.html`. */
const readers = {
  /** No request gets an answer. */
  away: flag,
  /** The partners' own server answers nobody. */
  partnersAway: flag,
  /** Every answer is a web page, as from a hotel's network. */
  html: flag,
  /** Answers are written as by another server: each number stands for one of them, 0 for the usual way. */
  otherServer: whole,
  /** Encrypted answers arrive altered. */
  alteredCipher: flag,
  /** Streams break after their first part. */
  cutStreams: flag,
  /** Payments are carried out, but their answers never arrive. */
  cutPayments: flag,
  /** Payments get no answer, and are carried out only a minute later, or once the switch is off again. */
  latePayments: flag,
  /** Payments are neither carried out nor refused: the answer is empty. */
  emptyPayments: flag,
  /** The bank with this id answers only after `patience`, or once the switch is off again. */
  slowBank: bankOrNone,
  failingBank: bankOrNone,
  /** The issuers of this kind of bill ("water", "gas" … as in the addresses of payments) are slow as `slowBank`. */
  slowIssuer: textIfGiven,
  /** The issuers of this kind of bill are away. */
  failingIssuer: textIfGiven,
  /** The route of an operation that is always refused ("POST /api/transaction/report"), and the code it answers. */
  refusedOperation: textIfGiven,
  refusalCode: text,
  /** The service for face verification recognises nobody. */
  refusedFaces: flag,
  /** What follows a new user name or password at the partner bank: a code by SMS, the bank is "added", or "nothing". */
  signUpAnswer: matching(/^(ticket|added|nothing)$/),
  /** How long a code is good that was sent by SMS, or that a phone works out for a purchase. */
  ticketSeconds: whole,
  /** What the app is told about a newer version: "none", "optional" or "forced". */
  update: matching(/^(none|optional|forced)$/),
};

type Faults = { [Name in keyof typeof readers]: ReturnType<(typeof readers)[Name]> };

const noFaults: Faults = {
  away: false,
  partnersAway: false,
  html: false,
  otherServer: 0,
  alteredCipher: false,
  cutStreams: false,
  cutPayments: false,
  latePayments: false,
  emptyPayments: false,
  slowBank: null,
  failingBank: null,
  slowIssuer: undefined,
  failingIssuer: undefined,
  refusedOperation: undefined,
  refusalCode: 'UnknownException',
  refusedFaces: false,
  signUpAnswer: 'ticket',
  ticketSeconds: 120,
  update: 'none',
};

const patience = 8000;
const longPatience = 60_000;

/** The faults that a person or a test has switched on. They last until they are switched off or the bank restarts. */
export class Switches {
  readonly now = { ...noFaults };
  readonly #changes = new EventEmitter().setMaxListeners(0);

  /** Changes the switches that are named, and leaves the others. */
  set(changes: Record<string, unknown>) {
    const named = Object.entries(readers).filter(([name]) => name in changes);
    Object.assign(this.now, Object.fromEntries(named.map(([name, reader]) => [name, reader(changes[name])])));
    this.#changes.emit('change');
  }

  reset() {
    this.set(noFaults);
  }

  waitForBank(bankId: number) {
    return this.#waitWhile(() => this.now.slowBank === bankId);
  }

  waitForIssuer(kind: string) {
    return this.#waitWhile(() => this.now.slowIssuer === kind);
  }

  waitForPayments() {
    return this.#waitWhile(() => this.now.latePayments, longPatience);
  }

  async #waitWhile(isSlow: () => boolean, longest = patience) {
    const signal = AbortSignal.timeout(longest);
    while (isSlow() && !signal.aborted) {
      await once(this.#changes, 'change', { signal }).catch(() => undefined);
    }
  }
}
