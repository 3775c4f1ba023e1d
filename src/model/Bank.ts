import { makeAutoObservable } from 'mobx';
import type { CardAnswer, DepositAnswer } from '@/services';
import { Balances } from './Balances';

/** Deposits and cards are held as the server describes them. */
export type Deposit = DepositAnswer;
export type Card = CardAnswer;

/** A bank that the server supports, with what the user has there. */
export class Bank {
  /** The user's authorisation at the bank holds. */
  refreshTokenIsValid = false;
  /** The user has added the bank. */
  added = false;
  deposits: Deposit[] = [];
  hasDeposit = false;
  /** The cards of all deposits. */
  cards: Card[] = [];
  balances = new Balances();
  reload = false;
  /** The last synchronisation of the bank failed, with `errorCode`. */
  hasError = false;
  errorCode: string | null = null;
  /** The bank's authorisation page came back with success, and the bank is being activated. */
  backFromDeepLinkSuccess = false;
  scaleAnim = 1;
  isActivationsLoading = false;

  constructor(
    public id: number,
    public swiftCode: string,
    public name: string,
    public depositNumberFormat?: string,
    /** Number of digits of the bank's SMS security ticket. */
    public ticketLength?: number,
    /** Lifetime of a ticket in seconds. */
    public ticketTtl?: number,
    public active?: boolean,
    /** How payments are confirmed: "TICKET" or "DIGITAL_SIGNATURE". */
    public authorizationMethod?: string,
  ) {
    makeAutoObservable(this);
  }

  findDepositByNumber(depositNumber: string) {
    return this.deposits.find((deposit) => deposit.depositNumber === depositNumber);
  }

  findCardByDepositNumber(depositNumber: string) {
    return this.cards.find((card) => card.depositNumber === depositNumber);
  }
}
