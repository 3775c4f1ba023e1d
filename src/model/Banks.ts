import { action, makeAutoObservable } from 'mobx';
import { Const, StorageUtils, change } from '@/foundation';
import type { AddedBankStreamEvent } from '@/services';
import { Balances } from './Balances';
import type { Bank } from './Bank';
import { BANKS_INFO, type BankInfoRow, DEFAULT_BANK, rowByIban, rowByPan } from './BANKS_INFO';
import { matches } from './matches';
import { forget, instanceOf } from './stores';
import { User } from './User';

/** Whether the person has a bank that can be used. "unknown" until their banks have come, "unreachable" if none answers. */
export type UsableBank = 'yes' | 'no' | 'unknown' | 'unreachable';

/** Every bank that the server supports, added by the user or not. */
export class Banks {
  banks: Bank[] = [];
  /** The server has told which of them the person has added. Until then none looks added. */
  areAddedKnown = false;
  private runningLoads = 0;
  private loadsOfAll = 0;
  /** All banks are being synchronised, perhaps unseen. An older synchronisation that still runs doesn't count. */
  isLoadingAll = false;
  /** The last synchronisation of all banks broke off: balances may be old, and banks missing. */
  loadFailed = false;
  /** The balances of the added banks must be loaded again. */
  needForUpdate = false;
  /** Ids of the banks whose data is stale. */
  bankNeedToUpdate: number[] = [];
  /** Grows each time that balances become stale, also while they are being loaded. */
  staleMarks = 0;
  /** The sum over all banks. */
  balances = new Balances();
  /** A bank's authorisation page has returned by a link: the next refresh on coming to the foreground is skipped. */
  openAppByDeepLink = false;
  /** A bank is being added: the list of banks has a placeholder for it, until a synchronisation has ended. */
  hasNew = false;
  /** The running synchronisation follows the return from a bank's page. */
  openAuthBankByUrl = false;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  static getInstance() {
    return instanceOf(Banks);
  }

  destroy() {
    forget(Banks);
  }

  /** The banks whose fields equal all those of the filter. */
  static getBanks(filter?: Partial<Bank>) {
    return Banks.getInstance().banks.filter((bank) => matches(bank, filter));
  }

  static getAddedBanksId(filter?: Partial<Bank>) {
    return Banks.getBanks({ added: true, ...filter }).map((bank) => bank.id);
  }

  static hasBanks(filter?: Partial<Bank>) {
    return Banks.getBanks(filter).length > 0;
  }

  /** The added banks are being synchronised. */
  get reload() {
    return this.runningLoads > 0;
  }

  /** Some money is still to come: the banks are being synchronised, or one that has just let the app in. */
  get isIncomplete() {
    return this.reload || this.banks.some((bank) => bank.backFromDeepLinkSuccess);
  }

  /** The person may be asked to add a bank only if this is "no". */
  get usable(): UsableBank {
    if (Banks.hasBanks({ added: true, refreshTokenIsValid: true, hasError: false })) return 'yes';
    if (this.areAddedKnown && !this.banks.some(({ isConnected }) => isConnected)) return 'no';
    if (this.isIncomplete) return 'unknown';
    return this.areAddedKnown || this.loadFailed ? 'unreachable' : 'unknown';
  }

  /** What is known of the person's money is old or lacks a bank, and another load may mend that. */
  get lacksAnswers() {
    // Somebody without banks and credit lines has nothing that could be missing.
    const mayHaveMoney = this.usable !== 'no' || Boolean(User.getInstance().creditWallet);
    const isOneAway = Banks.hasBanks({ added: true, hasError: true, refreshTokenIsValid: true });
    return (this.loadFailed && mayHaveMoney) || isOneAway;
  }

  /**
   * A synchronisation begins, of all banks or of a few. Returns how to end this one. While an unseen one runs, everything
   * looks as if none did.
   */
  startLoad({ isForAll = false, isUnseen = false } = {}) {
    const weight = isUnseen ? 0 : 1;
    this.runningLoads += weight;
    const place = isForAll ? ++this.loadsOfAll : undefined;
    if (isForAll) this.isLoadingAll = true;
    let hasEnded = false;
    return action(({ failed = false } = {}) => {
      if (hasEnded) return;
      hasEnded = true;
      this.runningLoads -= weight;
      change<Banks>(this, { hasNew: false, openAuthBankByUrl: false });
      if (isForAll && !failed) this.markAddedKnown();
      // Of several at once the newest tells.
      if (place === this.loadsOfAll) change<Banks>(this, { loadFailed: failed, isLoadingAll: false });
    });
  }

  /** A bank has answered a synchronisation. With its own state comes the new sum over all banks. */
  takeAnswer(bank: Bank, answer: AddedBankStreamEvent, asked?: number) {
    bank.takeAnswer(answer, asked);
    change(this.balances, answer.allBanksBalances ?? {});
  }

  /** The server has named all banks that the person has added. They are marked by now. */
  markAddedKnown() {
    this.areAddedKnown = true;
  }

  /** The balances of all banks have been loaded. */
  markBalancesLoaded() {
    this.needForUpdate = false;
  }

  /** The balances are to be loaded again. The home tab does so at once, also below other screens. */
  markStale() {
    this.needForUpdate = true;
    this.staleMarks += 1;
  }

  /** A payment has left this bank, if it left one: its balance is to be loaded again. */
  markMoneyMoved(bankId?: number | null) {
    this.markStale();
    this.addBanksNeedToUpdate(bankId);
  }

  /** A bank's page has led back to the app: the next return to the foreground needs no refresh. */
  markOpenedByLink() {
    this.openAppByDeepLink = true;
    this.openAuthBankByUrl = true;
  }

  /** Returns whether the app came to the foreground by a bank's link, which counts once. */
  takeOpenedByLink() {
    const wasOpened = this.openAppByDeepLink;
    this.openAppByDeepLink = false;
    return wasOpened;
  }

  /** The server's own record of a bank. */
  static find(id: number | null | undefined) {
    return Banks.getInstance().banks.find((bank) => bank.id === id);
  }

  // A lookup that finds nothing answers `DEFAULT_BANK`, whose id is null.

  getBankById(id: number | null | undefined): Bank | BankInfoRow {
    return Banks.find(id) ?? DEFAULT_BANK;
  }

  getBankBySwiftCode(swiftCode: string | undefined): Bank | BankInfoRow {
    const ofCode = (bank: Bank | BankInfoRow) => bank.swiftCode === swiftCode;
    return this.banks.find(ofCode) ?? BANKS_INFO.find(ofCode) ?? DEFAULT_BANK;
  }

  /** The bank of an IBAN, or of the three-digit bank code alone. */
  getBankByIban(iban: string | undefined) {
    return this.getBankBySwiftCode(rowByIban(iban)?.swiftCode);
  }

  /** The bank of a card number; null when it is too short to tell. */
  getBankByPan(pan: string | null | undefined) {
    return !pan || pan.length < 6 ? null : this.getBankBySwiftCode(rowByPan(pan)?.swiftCode);
  }

  setBanks(list: Bank[]) {
    this.banks.splice(0, this.banks.length, ...list);
  }

  /** Marks a bank as no longer added. */
  removeBank(bank: { id: number | null } | undefined) {
    for (const own of this.banks) {
      if (own.id === bank?.id) own.markDeleted();
    }
  }

  addBanksNeedToUpdate(bankId: unknown) {
    if (typeof bankId !== 'number') return;
    this.bankNeedToUpdate = [...this.bankNeedToUpdate, bankId];
    this.staleMarks += 1;
  }

  /** Takes the id as a number or as its text. */
  removeBanksNeedToUpdate(bankId: number | string) {
    this.bankNeedToUpdate = this.bankNeedToUpdate.filter((id) => String(id) !== String(bankId));
    if (!this.bankNeedToUpdate.length) this.needForUpdate = false;
  }

  /** Takes a deleted bank out of the chart and the total of assets that are kept for the offline view. */
  async removeBanksFromStorage(bankId: number, amount: number) {
    const { amountLastUpdateChartData, amountLastUpdateTotalAmount } = Const.storageKeys;
    try {
      const chart = JSON.parse((await StorageUtils.getItem(amountLastUpdateChartData)) ?? 'null') as {
        data: { bankId?: number; mainValue?: number }[];
        colors: string[];
        missing?: number[];
      } | null;
      if (!Array.isArray(chart?.data) || !Array.isArray(chart.colors)) return;
      const position = chart.data.findIndex((slice) => slice.bankId === bankId);
      // The total was stored together with the chart, perhaps before the bank's balance changed or was lost.
      const counted = chart.data[position]?.mainValue ?? amount;
      if (position >= 0) {
        chart.data.splice(position, 1);
        chart.colors.splice(position, 1);
      }
      if (chart.missing) chart.missing = chart.missing.filter((id) => id !== bankId);
      await StorageUtils.setItem(amountLastUpdateChartData, JSON.stringify(chart));
      const total = await StorageUtils.getItem(amountLastUpdateTotalAmount);
      await StorageUtils.setItem(amountLastUpdateTotalAmount, String(total ? Number(total) - counted : 0));
    } catch {
      // An unreadable copy is never shown, so there is nothing to correct.
    }
  }

  getCountOfAllDeposits() {
    return this.getAllEnabledDeposits().length;
  }

  getAllEnabledDeposits() {
    return this.banks
      .filter((bank) => bank.added)
      .flatMap((bank) => bank.deposits.filter((deposit) => deposit.enabled));
  }
}
