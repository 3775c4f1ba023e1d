import { randomInt } from 'node:crypto';
import type { TransactionTransferType } from '@/model/Enumerations';
import { companyById } from './country/companies';
import { hasExpired } from './country/dates';
import { digitsOf } from './country/numbers';
import { fullName, type Name } from './country/people';
import type { State } from './State';
import { Refusal } from './wire/Refusal';

/** The kinds of movements in a statement. */
export type EntryKind =
  | 'CARD_TRANSFER'
  | 'INTERNAL_TRANSFER'
  | 'POL_TRANSFER'
  | 'ACH_TRANSFER'
  | 'RTGS_TRANSFER'
  | 'LOAN_PAYMENT'
  | 'BILL_PAYMENT'
  | 'COMMISSION'
  | 'PURCHASE'
  | 'OTHER';

/** The other side of a movement. It has a `pan` if its card was used. */
export interface Party {
  name: string;
  pan?: string;
  iban?: string;
  depositNumber?: string;
}

/** The type and the other side of a payment that is no plain transfer, as the report shows them. */
export interface Payment {
  type: TransactionTransferType;
  /** Its other side: a bill, a partner, a gateway, another account of the same person … */
  other: {
    /** "GAS_BILL", "THIRD_PARTY", "IPG", "WALLET" … */
    type: string;
    /** The bill's number, the partner's id, the gateway's code, the kind of wallet … */
    value: string;
    name?: string;
    bankId?: number;
  };
}

/** One movement in the statement of one account. */
export interface Entry {
  id: number;
  at: number;
  /** Rials; negative when the money left. */
  amount: number;
  /** The account's balance afterwards. */
  balance: number;
  kind: EntryKind;
  /** Personal finance sorts movements by these numbers. */
  category: number;
  description: string;
  trackingNumber: string;
  party: Party;
  /** The account's own card, if the money went through one. */
  pan?: string;
  /** National id of the user who ordered it in the app. Of the two entries of a movement only the user's own has it. */
  orderedBy?: string;
  payment?: Payment;
}

export interface Card {
  pan: string;
  cvv2: string;
  /** Jalali year and month, two digits each. */
  expires: string;
  /** Its first PIN still has to be set. */
  isNew: boolean;
  /** It can pay before its first PIN is set. */
  paysWithoutPin?: boolean;
}

/** The part that all accounts share. */
interface Holding {
  id: number;
  balance: number;
  entries: Entry[];
}

export interface Deposit extends Holding {
  type: 'DEPOSIT';
  bankId: number;
  /** With the separators that the bank uses. */
  number: string;
  iban: string;
  /** The national id of the bank's customer who sees and uses the deposit. */
  customer: string;
  owner: Name;
  /** The owner's customer number at the bank. */
  cif: string;
  group: string;
  withdrawType: 'NONE' | 'MASHRUT' | 'BE_TANHAYEE';
  blocked: number;
  /** The bank lets no money in or out. */
  isBlocked?: true;
  cards: Card[];
}

/** Money that belongs to no person: the banks' fees, and what companies are paid. */
export interface Till extends Holding {
  type: 'TILL';
  name: string;
}

/** Money that a company has set aside for one of its members. */
export interface CreditLine extends Holding {
  type: 'CREDIT';
  companyId: number;
  customer: string;
  /** Id of the deposit to which the company pays cash, if it knows one. */
  payoutDeposit?: number;
}

/** A wallet as a side of a payment. There is only this kind. */
export const cashWallet = { type: 'WALLET', value: 'CASH', name: 'CASH' };

/** Somebody's cash wallet in the app. */
export interface Wallet extends Holding {
  type: 'WALLET';
  customer: string;
}

export type Account = Deposit | Till | CreditLine | Wallet;

export interface Movement {
  from: Account;
  to: Account;
  amount: number;
  kind: EntryKind;
  category: number;
  description?: string;
  /** The commission, taken from the source in addition to the amount. */
  fee?: number;
  /** National id of the user who ordered it in the app: the report shows it. */
  orderedBy?: string;
  payment?: Payment;
  /** The cards that were used on the two sides, if any. */
  fromPan?: string;
  toPan?: string;
  /** That of the movement before, if the money only passes through an account. */
  trackingNumber?: string;
}

const feeCategory = 26;

/** All money of the country. It only moves from one account to another: the sum of all balances never changes. */
export class Ledger {
  constructor(private readonly state: State) {}

  get deposits() {
    return this.state.accounts.filter((account) => account.type === 'DEPOSIT');
  }

  depositsOf(customer: string, bankId: number) {
    return depositsOf(this.state, customer, bankId);
  }

  depositById(id: number) {
    return this.deposits.find((deposit) => deposit.id === id)!;
  }

  depositByNumber(bankId: number, number: string) {
    const digits = digitsOf(number);
    return this.deposits.find((deposit) => deposit.bankId === bankId && digitsOf(deposit.number) === digits);
  }

  /** A deposit number as its bank writes it. The app sends it without separators. */
  asWritten(bankId: number | undefined, number: string) {
    return this.depositByNumber(bankId ?? 0, number)?.number ?? number;
  }

  depositByIban(iban: string) {
    return this.deposits.find((deposit) => deposit.iban === iban);
  }

  depositByPan(pan: string) {
    return this.deposits.find((deposit) => deposit.cards.some((card) => card.pan === pan));
  }

  /** The till of this name, opened when it is first needed. */
  till(name: string): Till {
    const found = this.state.accounts.find((account) => account.type === 'TILL' && account.name === name);
    if (found) return found as Till;
    const till: Till = { type: 'TILL', id: ++this.state.lastId, name, balance: 0, entries: [] };
    this.state.accounts.push(till);
    return till;
  }

  /** Refuses a movement that is not possible, and changes nothing. */
  #assure({ from, to, amount, fee = 0 }: Movement) {
    if (!Number.isSafeInteger(amount) || amount <= 0) throw new Refusal('InvalidAmountException');
    if (from === to) throw new Refusal('SameSourceAndDestinationDepositException');
    if (available(from) < amount + fee) throw new Refusal('InsufficientFundException');
  }

  /**
   * Moves money, or refuses and moves nothing. `useUp` is called only if the money moves: it makes sure that what proved
   * the user's consent isn't good for another payment. Returns the tracking number, which is the same in both statements.
   */
  move(movement: Movement, useUp?: () => void) {
    this.#assure(movement);
    useUp?.();
    const {
      from,
      to,
      amount,
      kind,
      category,
      description = '',
      fee = 0,
      orderedBy,
      payment,
      fromPan,
      toPan,
      trackingNumber = String(randomInt(1e11, 1e12)),
    } = movement;
    const post = (
      account: Account,
      change: number,
      rest: Omit<Entry, 'id' | 'at' | 'amount' | 'balance' | 'trackingNumber'>,
    ) => {
      account.balance += change;
      const { balance } = account;
      account.entries.push({
        id: ++this.state.lastId,
        at: Date.now(),
        amount: change,
        balance,
        trackingNumber,
        ...rest,
      });
    };
    const what = { kind, category, description };
    const order = { orderedBy, payment };
    // A refund comes from a company; the user who ordered the payment is the one who receives it.
    const isRefund = from.type === 'TILL';
    post(from, -amount, { ...what, party: partyOf(to, toPan), pan: fromPan, ...(!isRefund && order) });
    post(to, amount, { ...what, party: partyOf(from, fromPan), pan: toPan, ...(isRefund && order) });
    if (fee) {
      const collector = this.till(from.type === 'DEPOSIT' ? `fees of bank ${from.bankId}` : 'fees of the app');
      const commission = { kind: 'COMMISSION', category: feeCategory, description: 'کارمزد' } as const;
      post(from, -fee, { ...commission, party: partyOf(collector) });
      post(collector, fee, { ...commission, party: partyOf(from) });
    }
    return trackingNumber;
  }
}

/** What somebody has at one bank. */
export const depositsOf = ({ accounts }: Pick<State, 'accounts'>, customer: string, bankId: number) =>
  accounts.filter(
    (account): account is Deposit =>
      account.type === 'DEPOSIT' && account.customer === customer && account.bankId === bankId,
  );

/** Only cards in the status "OK" can pay. */
export function cardStatus({ expires, isNew, paysWithoutPin }: Card) {
  if (hasExpired(expires)) return 'EXPIRED';
  return isNew && !paysWithoutPin ? 'INACTIVE' : 'OK';
}

export const available = (account: Account) =>
  account.type === 'DEPOSIT' ? account.balance - account.blocked : account.balance;

export function partyOf(account: Account, pan?: string): Party {
  if (account.type === 'TILL') return { name: account.name };
  if (account.type === 'CREDIT') return { name: companyById(account.companyId).name };
  if (account.type === 'WALLET') return { name: 'کیف پول' };
  return { name: fullName(account.owner), pan, iban: account.iban, depositNumber: account.number };
}
