import { reaction } from 'mobx';
import { getAddedBanks } from '@/banks';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';
import { AppState, Navigation } from '@/native';
import { TAB_IDS } from '@/shell';

/** After so long, money may have come or gone by other ways than this app. */
const freshFor = 5 * 60 * 1000;

/**
 * Loads the balances: at the start, after each payment, and when the person comes back to them after a long time. Several
 * loads can run at once, so that none waits for a slow bank. Only the newest tells how things stand.
 */
export class BalanceLoad {
  private loads = 0;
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
    const place = ++this.loads;
    this.askedAt = Date.now();
    const ifNewest =
      <Given extends unknown[]>(action: (...given: Given) => void) =>
      (...given: Given) => {
        if (place === this.loads) action(...given);
      };
    getAddedBanks({
      serviceType: 'balance',
      isQuiet: Navigation.shownScreen() !== TAB_IDS.MAIN,
      answered: ifNewest(({ id }) => Banks.getInstance().removeBanksNeedToUpdate(id)),
      failed: ifNewest(() => {
        this.failed();
        Credits.getInstance().stopLoading();
      }),
      needUpdate: ifNewest(() => {
        Banks.getInstance().markBalancesLoaded();
        Credits.getInstance().stopLoading();
      }),
    });
  };
}
