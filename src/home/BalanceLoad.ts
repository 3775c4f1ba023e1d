import { reaction, runInAction } from 'mobx';
import { getAddedBanks } from '@/banks';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';
import { AppState } from '@/native';

/** Whoever comes back after so long may have got or spent money elsewhere. */
const freshFor = 5 * 60 * 1000;

/** Keeps the balances true: loads them at the start, after each payment that marks a bank, and after a long absence. */
export class BalanceLoad {
  private isRunning = false;
  /** Somebody paid while the load ran: what it brought may be older. */
  private isOutdated = false;
  private askedAt = 0;
  private stopWatching?: () => void;

  constructor(private readonly failed: () => void) {}

  start() {
    const banks = Banks.getInstance();
    const stopReaction = reaction(
      () => ({ all: banks.needForUpdate, marks: banks.bankNeedToUpdate.length }),
      (now, before) => {
        if ((now.all && !before.all) || now.marks > before.marks) this.load();
      },
      // A payment sets both, one after the other.
      { delay: 1 },
    );
    const returns = AppState.addListener((state) => {
      if (state === 'active' && Date.now() - this.askedAt > freshFor) this.load();
    });
    this.stopWatching = () => {
      stopReaction();
      returns.remove();
    };
    this.load();
  }

  stop() {
    this.stopWatching?.();
  }

  load = () => {
    this.isOutdated = this.isRunning;
    if (this.isRunning) return;
    this.isRunning = true;
    this.askedAt = Date.now();
    const answered = new Set<number>();
    getAddedBanks({
      serviceType: 'balance',
      answered: ({ id }) => void answered.add(id),
      failed: () => {
        this.failed();
        this.end();
      },
      needUpdate: () => {
        if (!this.isOutdated) this.clearMarks(answered);
        this.end();
      },
    });
  };

  private clearMarks(answered: Set<number>) {
    const banks = Banks.getInstance();
    runInAction(() => {
      answered.forEach((id) => banks.removeBanksNeedToUpdate(id));
      banks.needForUpdate = false;
    });
  }

  private end() {
    this.isRunning = false;
    if (this.isOutdated) this.load();
    // A credit line that hasn't been told of by now won't be.
    else runInAction(() => Credits.getInstance().componies.forEach((company) => (company.reload = false)));
  }
}
