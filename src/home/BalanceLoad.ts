import { reaction, runInAction } from 'mobx';
import { getAddedBanks } from '@/banks';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';

/** Keeps the balances true: loads them at the start, and after each payment that marks a bank. */
export class BalanceLoad {
  private isRunning = false;
  /** Somebody paid while the load ran: what it brought may be older. */
  private isOutdated = false;
  private stopWatching?: () => void;

  constructor(private readonly failed: () => void) {}

  start() {
    const banks = Banks.getInstance();
    this.stopWatching = reaction(
      () => ({ all: banks.needForUpdate, marks: banks.bankNeedToUpdate.length }),
      (now, before) => {
        if ((now.all && !before.all) || now.marks > before.marks) this.load();
      },
      // A payment sets both, one after the other.
      { delay: 1 },
    );
    this.load();
  }

  stop() {
    this.stopWatching?.();
  }

  load = () => {
    this.isOutdated = this.isRunning;
    if (this.isRunning) return;
    this.isRunning = true;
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
