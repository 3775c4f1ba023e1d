import { makeAutoObservable } from 'mobx';
import { change } from '@/foundation';
import {
  type AddedBankStreamEvent,
  type AddedDepositDto,
  type BalancesAnswer,
  type DepositCardDto,
  ExceptionKeys,
  codeOfFailure,
} from '@/services';
import { Balances } from './Balances';
import { CardStatus } from './Enumerations';
import { nextMoment } from './moment';

/** Deposits and cards are held as the server describes them. */
export type Deposit = AddedDepositDto;
export type Card = DepositCardDto;

/** What is wrong at a bank. */
export const ErrorBankType = {
  /** It couldn't be read: an update may help. */
  NORMAL_ERROR: 'normalError',
  /** The user's authorisation was revoked: they give a new one on the bank's page, or delete the bank. */
  REVOKED_ERROR: 'revokedError',
} as const;
export type ErrorBankType = (typeof ErrorBankType)[keyof typeof ErrorBankType];

/** A bank that the server supports, with what the user has there. Its state changes by its methods only. */
export class Bank {
  /** The user's authorisation at the bank holds. */
  refreshTokenIsValid = false;
  /** The user has added the bank. */
  added = false;
  deposits: Deposit[] = [];
  /** At least one of its deposits isn't switched off. */
  hasDeposit = false;
  balances = new Balances();
  /** A placeholder is drawn for the bank until it has been loaded again. */
  reload = false;
  /** The last synchronisation of the bank failed, with `errorCode`. */
  hasError = false;
  errorCode: string | null = null;
  /** The bank's authorisation page came back with success, and the bank is being activated. */
  backFromDeepLinkSuccess = false;
  /** The size of its tile in the row of the home tab. */
  scaleAnim = 1;
  /** Its logo has a spinner: the user is on the bank's own page, or the bank's answer is awaited. */
  isActivationsLoading = false;
  /** When the newest answer of the bank was asked for, or when the user deleted it. Older answers don't count any more. */
  private asked = 0;
  /** When the balances of single deposits were asked for, by their numbers. */
  private readonly balancesAsked = new Map<string, number>();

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
    makeAutoObservable<this, 'asked' | 'balancesAsked'>(this, { asked: false, balancesAsked: false });
  }

  /** The app may read what the user has there, or has just been let in. */
  get isConnected() {
    return this.refreshTokenIsValid || this.backFromDeepLinkSuccess;
  }

  /** For a bank in error. */
  get errorType(): ErrorBankType {
    return this.refreshTokenIsValid ? ErrorBankType.NORMAL_ERROR : ErrorBankType.REVOKED_ERROR;
  }

  findDepositByNumber(depositNumber: string) {
    return this.deposits.find((deposit) => deposit.depositNumber === depositNumber);
  }

  /** The first card of a deposit. */
  findCardByDepositNumber(depositNumber: string) {
    return this.findDepositByNumber(depositNumber)?.cards?.[0];
  }

  /** The cards of all deposits. */
  get cards() {
    return this.deposits.flatMap(({ cards }) => cards);
  }

  // Waiting for the bank

  /** The user goes to the bank's own page, or an update is asked for. */
  startWaiting() {
    this.isActivationsLoading = true;
  }

  stopWaiting() {
    this.isActivationsLoading = false;
  }

  startReload() {
    this.reload = true;
  }

  /** Nothing more is awaited of the bank. */
  stopLoading() {
    change<Bank>(this, { reload: false, isActivationsLoading: false, backFromDeepLinkSuccess: false });
  }

  /** The user has come back to the app by themselves, not by the link of the bank's page. */
  markPageLeft() {
    this.stopWaiting();
    if (this.hasError && !this.backFromDeepLinkSuccess) this.reload = false;
  }

  // What became known of the bank

  /** On the bank's own page the user has allowed the app to see their accounts. These are loaded next. */
  markAccessGranted() {
    change<Bank>(this, {
      backFromDeepLinkSuccess: true,
      reload: true,
      isActivationsLoading: true,
      hasDeposit: false,
      errorCode: null,
    });
    if (this.added) this.refreshTokenIsValid = true;
  }

  /** The server lists the bank among those that the user has added. */
  markAdded({ refreshTokenIsValid, isAwaited }: { refreshTokenIsValid: boolean; isAwaited: boolean }) {
    change<Bank>(this, {
      added: true,
      refreshTokenIsValid,
      // What the user has there is unknown until it is loaded.
      hasError: !refreshTokenIsValid || !isAwaited,
      errorCode: refreshTokenIsValid ? null : ExceptionKeys.OauthCredentialIsRevokedException,
      isActivationsLoading: refreshTokenIsValid && isAwaited,
    });
  }

  /** Something is known of the bank that is newer than an answer that was asked for at this moment. */
  isNewerThan(asked: number) {
    return this.asked > asked;
  }

  /** What was asked for until now says nothing more about the bank. */
  ignoreOlderAnswers() {
    this.asked = nextMoment();
  }

  /** The bank has answered a synchronisation, with its accounts or with an error. */
  takeAnswer({ exceptionOccurred, exceptionParam, bankDeposits }: AddedBankStreamEvent, asked = nextMoment()) {
    this.asked = asked;
    this.stopLoading();
    this.added = true;
    if (exceptionOccurred || !bankDeposits) {
      change<Bank>(this, { hasError: true, hasDeposit: false });
      if (exceptionOccurred) this.errorCode = exceptionParam?.errorCode ?? null;
      this.refreshTokenIsValid = this.errorCode !== ExceptionKeys.OauthCredentialIsRevokedException;
      return;
    }
    const known = this.deposits;
    change<Bank>(this, {
      hasError: false,
      errorCode: null,
      refreshTokenIsValid: true,
      deposits: bankDeposits.addedDepositDtoList,
    });
    this.hasDeposit = this.hasEnabledDeposit();
    change(this.balances, bankDeposits.balances ?? {});
    this.keepBalances(known);
  }

  /**
   * Other screens hold the balances of the known deposits, so these objects stay. Those that were asked for later than the
   * bank's answer also keep their amounts.
   */
  private keepBalances(known: Deposit[]) {
    for (const deposit of this.deposits) {
      const { depositNumber, balances } = deposit;
      const held = known.find((each) => each.depositNumber === depositNumber)?.balances;
      if (!held || !balances) continue;
      deposit.balances = held;
      if ((this.balancesAsked.get(depositNumber) ?? 0) > this.asked) this.count(deposit, balances, held);
      else change(held, balances);
    }
  }

  /** The balances of some deposits have come alone, for example where the user chooses what to pay from. */
  takeBalances(answers: Pick<Deposit, 'depositNumber' | 'balances'>[], asked: number) {
    for (const { depositNumber, balances } of answers) {
      const deposit = this.findDepositByNumber(depositNumber);
      const newest = Math.max(this.asked, this.balancesAsked.get(depositNumber) ?? 0);
      if (!deposit?.balances || !balances || newest > asked) continue;
      this.balancesAsked.set(depositNumber, asked);
      this.count(deposit, deposit.balances, balances);
      change(deposit.balances, balances);
    }
  }

  /** Brings the bank's sum up to date after a change of one deposit. Those that are switched off don't count. */
  private count({ enabled }: Deposit, before: BalancesAnswer, now: BalancesAnswer) {
    if (enabled === false) return;
    for (const kind of ['totalBalance', 'withdrawalBalance', 'blockedBalance'] as const) {
      // Servers may leave out what they don't know.
      this.balances[kind] += now[kind] - before[kind] || 0;
    }
  }

  private hasEnabledDeposit() {
    return this.deposits.some(({ enabled }) => enabled !== false);
  }

  /** The user has renamed a deposit, or switched it on or off. */
  changeDeposit(id: number, changes: Pick<Deposit, 'nickname' | 'enabled'>) {
    const deposit = this.deposits.find((each) => each.id === id);
    if (!deposit) return;
    change<Deposit>(deposit, changes);
    this.hasDeposit = this.hasEnabledDeposit();
  }

  /** A card has got its first PIN. */
  markCardReady(pan: string) {
    const card = this.cards.find((each) => each.pan === pan);
    if (card) change<Card>(card, { status: CardStatus.OK, cardActions: [] });
  }

  /** A request to the bank has failed. Its code tells if the user has withdrawn the authorisation meanwhile. */
  noteFailure(failure: unknown) {
    const errorCode = codeOfFailure(failure);
    if (errorCode !== ExceptionKeys.OauthCredentialIsRevokedException) return;
    change<Bank>(this, { hasError: true, errorCode, refreshTokenIsValid: false });
  }

  /**
   * A synchronisation has ended without an answer of this bank. If that one broke off, people are told so of all banks.
   * Otherwise nothing but the bank's own mark says that its balance is old.
   */
  markUnanswered({ hasBrokenOff = false } = {}) {
    this.stopLoading();
    // Without any accounts it would pass for a bank without money.
    if (this.added && !(hasBrokenOff && this.hasDeposit)) this.hasError = true;
  }

  /** The bank gave access, but its accounts couldn't be loaded. An update may bring them. */
  markWithoutAccounts() {
    change<Bank>(this, { added: true, hasError: true, refreshTokenIsValid: true });
  }

  markDeleted() {
    change<Bank>(this, { added: false, hasError: false, refreshTokenIsValid: false });
  }
}
