import { makeAutoObservable } from 'mobx';
import { i18n } from '@/foundation';
import { Contacts, type MyselfContactInfo } from '@/model/Contacts';
import { searchable } from '@/model/searchable';
import { Services } from '@/services';
import { loadMyselfList } from './loadMyselfList';
import { SmartSources } from './SmartSources';
import { setSelfDepositAndCard } from './setSelfDepositAndCard';
import { type SourceRequest, offeredBanks, sourcesOf } from './sourceRules';

/** The key of the chip with the recommended sources; the others have the ids of their banks. */
export const SMART = -1;

export interface SourceChip {
  key: number;
  title: string;
  active: boolean;
}

interface BankSources {
  progress: 'loading' | 'loaded' | 'failed';
  records: MyselfContactInfo[];
}

/** The own sources that one opened source screen offers, bank by bank. */
export class SourceChooser {
  chips: SourceChip[] = [];
  /** The key of the chip that is shown; absent where the wanted one isn't offered. */
  current: number | undefined;
  search = '';
  /** By bank. What a bank answers after its chip has gone finds no entry here. */
  private banks = new Map<number, BankSources>();
  readonly smart: SmartSources | undefined;

  constructor(
    private readonly request: SourceRequest,
    { hasSmartSource = false } = {},
  ) {
    this.smart = hasSmartSource ? new SmartSources(request) : undefined;
    makeAutoObservable<this, 'request'>(this, { request: false, smart: false }, { autoBind: true });
    this.offer(request.selectedBank);
  }

  /** Builds the chips and shows the wanted one, or where none is wanted the first. */
  private offer(wanted?: number) {
    const banks = offeredBanks(this.request).map(({ id, name }) => ({ key: id, title: name }));
    const all = this.smart ? [{ key: SMART, title: i18n.transferScreen.smartSource }, ...banks] : banks;
    const first = wanted === undefined || this.smart ? all[0] : undefined;
    this.current = (all.find(({ key }) => key === wanted) ?? first)?.key;
    this.chips = all.map((chip) => ({ ...chip, active: chip.key === this.current }));
    for (const bankId of this.banks.keys()) {
      if (!banks.some(({ key }) => key === bankId)) this.banks.delete(bankId);
    }
  }

  show(key: number) {
    this.current = key;
    this.load();
  }

  tryAgain() {
    this.offer(this.current);
    this.load();
  }

  /** Shows a bank that has just brought its accounts. */
  welcome(bankId: number) {
    this.banks.delete(bankId);
    this.offer(bankId);
    this.load();
  }

  /** Loads what the current chip shows, unless it is there. */
  load() {
    const { current } = this;
    if (current === SMART) this.smart?.load();
    else if (current !== undefined && (this.banks.get(current)?.progress ?? 'failed') === 'failed') {
      void this.loadBank(current);
    }
  }

  private async loadBank(bankId: number) {
    this.banks.set(bankId, { progress: 'loading', records: [] });
    let answer: BankSources;
    try {
      const records = this.request.isAccountsView ? await this.accountsAt(bankId) : await this.sourcesAt(bankId);
      answer = { progress: 'loaded', records };
    } catch {
      answer = { progress: 'failed', records: [] };
    }
    if (this.banks.has(bankId)) this.banks.set(bankId, answer);
  }

  private async sourcesAt(bankId: number) {
    const { operation } = this.request;
    const options = { isForceRefresh: true, ...(operation && { operation }) };
    const { sourceDeposits } = await Services.deposit.source({ bankId, ...options });
    return this.banks.has(bankId) ? setSelfDepositAndCard(sourceDeposits, bankId) : [];
  }

  private async accountsAt(bankId: number) {
    await loadMyselfList();
    return Contacts.getInstance()
      .getAllMyselfContactsInfo()
      .filter(({ bank }) => bank?.id === bankId);
  }

  /** What the current chip shows of its bank. */
  get shown(): BankSources {
    return this.banks.get(this.current ?? SMART) ?? { progress: 'loading', records: [] };
  }

  setSearch(text: string) {
    this.search = searchable(text);
  }

  /** The records that can be chosen, by kind. */
  sourcesOf(records: MyselfContactInfo[]) {
    return sourcesOf(records, this.search, this.request);
  }
}
