import { reaction } from 'mobx';
import { getAddedBanks } from '@/banks';
import { Banks } from '@/model/Banks';
import { Credits } from '@/model/Credits';
import { AppState, Navigation } from '@/native';
import { TAB_IDS } from '@/shell';

/** The least time between two loads that nobody has asked for. */
const freshFor = 30_000;

const isHomeSeen = () => AppState.current === 'active' && Navigation.shownScreen() === TAB_IDS.MAIN;

/**
 * Loads the balances of all banks: at the start, after each payment, when the person comes back to the home tab, and
 * when they come back to the app, whatever it shows then. Several loads can run at once, so that none waits for a slow
 * bank. Only the newest tells how things stand.
 */
export class BalanceLoad {
  private loads = 0;
  private askedAt = 0;
  private waiting?: ReturnType<typeof setTimeout>;
  private stopWatching?: () => void;

  start() {
    const stopReaction = reaction(() => Banks.getInstance().staleMarks, this.load);
    const returns = AppState.addListener((state) => {
      // The home tab asks by itself when people come back to it.
      if (state === 'active' && !isHomeSeen()) this.loadIfOld();
    });
    this.stopWatching = () => {
      stopReaction();
      returns.remove();
    };
    this.load();
  }

  stop() {
    clearTimeout(this.waiting);
    this.stopWatching?.();
  }

  /** The person has come back. Balances that aren't old yet are loaded once they are, if the home tab is in sight then. */
  loadIfOld() {
    clearTimeout(this.waiting);
    // A bank that has just let the app in is loaded by itself. It may need a moment before it answers.
    const age = Banks.hasBanks({ backFromDeepLinkSuccess: true }) ? 0 : Date.now() - this.askedAt;
    // The age is below 0 if the phone's clock has been set back.
    if (age < 0 || age >= freshFor) this.ask(true);
    else this.waiting = setTimeout(() => isHomeSeen() && this.loadIfOld(), freshFor - age);
  }

  load = () => this.ask();

  private ask(isUnseen = false) {
    clearTimeout(this.waiting);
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
