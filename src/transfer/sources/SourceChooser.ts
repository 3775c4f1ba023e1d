import { makeAutoObservable } from 'mobx';
import { i18n } from '@/foundation';
import { Contacts } from '@/model/Contacts';
import { Services } from '@/services';
import { loadMyselfList } from '../loadMyselfList';
import { SmartSources } from './SmartSources';
import { searchable } from '@/model/searchable';
import { setSelfDepositAndCard } from './setSelfDepositAndCard';
import { type SourceRequest, offeredBanks, sourcesOf } from './sourceRules';

/** The key of the chip with the recommended sources; the others have the ids of their banks. */
export const SMART = -1;

export interface SourceChip {
  key: number;
  title: string;
  active: boolean;
}

type Progress = 'loading' | 'loaded' | 'failed';

/** The own sources that one opened source screen offers, bank by bank. */
export class SourceChooser {
  chips: SourceChip[] = [];
  /** The key of the chip that is shown; absent where the wanted one isn't offered. */
  current: number | undefined;
  search = '';
  /** How far each bank's records are. What a bank answers after its chip has gone finds no entry here. */
  private progress = new Map<number, Progress>();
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
    for (const bankId of this.progress.keys()) {
      if (!banks.some(({ key }) => key === bankId)) this.progress.delete(bankId);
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

  /** Loads what the current chip shows, unless it is there. */
  load() {
    const { current } = this;
    if (current === SMART) this.smart?.load();
    else if (current !== undefined && !['loading', 'loaded'].includes(this.progress.get(current) ?? '')) {
      void this.loadBank(current);
    }
  }

  private async loadBank(bankId: number) {
    this.progress.set(bankId, 'loading');
    try {
      if (this.request.isAccountsView) await loadMyselfList();
      else {
        const { operation } = this.request;
        const { sourceDeposits } = await Services.deposit.source({
          bankId,
          isForceRefresh: true,
          ...(operation && { operation }),
        });
        if (this.progress.has(bankId)) setSelfDepositAndCard(sourceDeposits, bankId);
      }
      this.settle(bankId, 'loaded');
    } catch {
      this.settle(bankId, 'failed');
    }
  }

  private settle(bankId: number, progress: Progress) {
    if (this.progress.has(bankId)) this.progress.set(bankId, progress);
  }

  get currentProgress(): Progress {
    return this.progress.get(this.current ?? SMART) ?? 'loading';
  }

  setSearch(text: string) {
    this.search = searchable(text);
  }

  /** A bank's sources, by kind. */
  sourcesOf(bankId: number) {
    return sourcesOf(Contacts.getInstance().getAllMyselfContactsInfo(), bankId, this.search, this.request);
  }
}
