import { reaction } from 'mobx';
import { getAddedBanks } from '@/banks';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';
import { AppState } from '@/native';
import { BaseScreen, TAB_IDS } from '@/shell';

/** After so long, money may have come or gone by other ways than this app. */
const freshFor = 5 * 60 * 1000;

/** Loads the balances: at the start, after each payment, and when the person comes back to them after a long time. */
export class BalanceLoad {
  private isRunning = false;
  /** A payment was made while the load ran: the balances that it brought may be older. */
  private isOutdated = false;
  private askedAt = 0;
  private stopWatching?: () => void;

  constructor(private readonly failed: () => void) {}

  start() {
    const stopReaction = reaction(() => Banks.getInstance().staleMarks, this.load);
    const returns = AppState.addListener((state) => {
      if (state === 'active') this.loadIfOld();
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

  loadIfOld() {
    if (Date.now() - this.askedAt > freshFor) this.load();
  }

  load = () => {
    this.isOutdated = this.isRunning;
    if (this.isRunning) return;
    this.isRunning = true;
    this.askedAt = Date.now();
    const answered = new Set<number>();
    getAddedBanks({
      serviceType: 'balance',
      isQuiet: BaseScreen.currentId !== TAB_IDS.MAIN,
      answered: ({ id }) => void answered.add(id),
      failed: () => {
        this.failed();
        this.end();
      },
      needUpdate: () => {
        if (!this.isOutdated) Banks.getInstance().markBalancesLoaded(answered);
        this.end();
      },
    });
  };

  private end() {
    this.isRunning = false;
    if (this.isOutdated) this.load();
    else Credits.getInstance().stopLoading();
  }
}
