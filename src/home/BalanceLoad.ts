import { reaction } from 'mobx';
import { getAddedBanks } from '@/banks';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';
import { AppState, Navigation } from '@/native';
import { TAB_IDS } from '@/shell';

/** The least time between two loads that nobody has asked for. */
const freshFor = 30_000;

/**
 * Loads the balances of all banks: at the start, after each payment, when the person comes back to the home tab, and
 * when they come back to the app, whatever it shows then. Several loads can run at once, so that none waits for a slow
 * bank. Only the newest tells how things stand.
 */
export class BalanceLoad {
  private loads = 0;
  private askedAt = 0;
  private stopWatching?: () => void;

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
    // A bank that has just let the app in is loaded by itself. It may need a moment before it answers.
    if (Banks.hasBanks({ backFromDeepLinkSuccess: true })) return;
    if (Date.now() - this.askedAt > freshFor) this.ask(true);
  }

  load = () => this.ask();

  private ask(isUnseen = false) {
    const place = ++this.loads;
    this.askedAt = Date.now();
    const ifNewest = (action: () => void) => () => {
      if (place === this.loads) action();
    };
    getAddedBanks({
      serviceType: 'balance',
      isQuiet: Navigation.shownScreen() !== TAB_IDS.MAIN,
      isUnseen,
      failed: ifNewest(() => {
        this.askedAt = 0;
        Credits.getInstance().stopLoading();
      }),
      needUpdate: ifNewest(() => {
        Banks.getInstance().markBalancesLoaded();
        Credits.getInstance().stopLoading();
      }),
    });
  }
}
