import { reaction, runInAction } from 'mobx';
import { getAddedBanks } from '@/banks';
import { Banks } from '@/model/Banks';

/** Keeps the balances true: loads them at the start, and after each payment that marks a bank. */
export class BalanceLoad {
  private isRunning = false;
  /** Somebody paid while the load ran: what it brought may be older. */
  private isOutdated = false;
  private stopWatching?: () => void;

  constructor(private readonly on: { answered: () => void; failed: () => void }) {}

  start() {
    const banks = Banks.getInstance();
    this.stopWatching = reaction(
      () => ({ all: banks.needForUpdate, marks: banks.bankNeedToUpdate.length }),
      (now, before) => {
        if ((now.all && !before.all) || now.marks > before.marks) this.load();
      },
    );
    this.load();
  }

  stop() {
    this.stopWatching?.();
  }

  private load() {
    this.isOutdated = this.isRunning;
    if (this.isRunning) return;
    this.isRunning = true;
    const answered = new Set<number>();
    getAddedBanks({
      serviceType: 'balance',
      answered: ({ id }) => {
        answered.add(id);
        this.on.answered();
      },
      failed: () => {
        this.on.failed();
        this.end();
      },
      needUpdate: () => {
        if (!this.isOutdated) this.clearMarks(answered);
        this.end();
      },
    });
  }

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
  }
}
