import { makeAutoObservable } from 'mobx';
import { Const, StorageUtils, i18n, onlyHere, showNotification } from '@/foundation';
import { Sending } from '@/model/Sending';
import { User } from '@/model/User';
import { type DefineCustomerState, saveLevel } from '@/model/openingLevel';
import { Screens, navigateTo } from '@/shell';
import { DefineCustomerUtils } from '../DefineCustomerUtils';
import { navigateToOndiraModule } from '../ondira';

/** The way from the first look at the offer to the open account, as far as the bank decides it. */
export class OpeningProcess {
  /** The account is ordered, and perhaps paid. Both are still said once the bank works on it. */
  readonly isOrdered = Boolean(User.getInstance().accountOrder);
  readonly isPaid = User.getInstance().accountOrder?.isPaid ?? false;
  private isClosed = false;
  private isShowingFace = false;
  /** One thing at a time: the person shows their face, or the bank is asked. */
  private readonly work = new Sending((step: () => Promise<void>) => step(), { mayRepeat: true });

  constructor(public state: DefineCustomerState) {
    makeAutoObservable<this, 'work'>(this, { work: false, isOrdered: false, isPaid: false }, { autoBind: true });
  }

  /** No answer came to an order, and the bank hasn't told yet whether it has it. */
  get isOrderUnknown() {
    return User.getInstance().accountOrder?.isPaid === false;
  }

  get isBusy() {
    return this.work.isSending && !this.isShowingFace;
  }

  /** Lets the person show their face, and asks the bank where that leads. */
  start() {
    return this.work.start(async () => {
      void StorageUtils.setItem(Const.storageKeys.defineCustomerLevel, 'CREATE_CUSTOMER');
      if (!(await this.showFace())) return;
      void saveLevel('INAUGURATE_DEPOSIT_IN_PROCESS');
      await this.goOn();
      // The bank didn't answer. The face is known, so from here the person can ask again.
      if (this.state === 'CREATE_CUSTOMER') this.state = 'INAUGURATE_DEPOSIT_IN_PROCESS';
    });
  }

  inquire() {
    return this.work.start(() => this.goOn());
  }

  /** Asks the bank right after an order. An error then would read as if the payment had failed. */
  inquireQuietly() {
    return this.work.start(() => this.goOn(true));
  }

  /** Leads to a new password, once the bank has told the user name that it is for. */
  renewPassword() {
    return this.work.start(async () => {
      const tell = onlyHere(showNotification);
      const open = onlyHere(navigateTo);
      const user = User.getInstance();
      if (!user.userIsEnrolled && !(await this.showFace())) return;
      if (!user.defineCustomerUserName) {
        let state = await this.ask();
        // The bank no longer knows this phone, until the person has shown their face again.
        if (state === 'CREATE_CUSTOMER' && !this.isClosed && (await this.showFace())) state = await this.ask();
        if (!state || state === 'CREATE_CUSTOMER') return;
        if (!user.defineCustomerUserName) {
          tell('error', i18n.defineCustomer.usernamePassword.noUsername);
          return;
        }
        this.state = state;
      }
      open({ screen: Screens.defineCustomer.signup, props: { isForgetPass: true } });
    });
  }

  /** Returns whether the person has shown their face, and it was recognised. */
  private async showFace() {
    if (await DefineCustomerUtils.isVpnBlockingOndira()) return false;
    const tell = onlyHere(showNotification);
    this.isShowingFace = true;
    try {
      const isKnown = await navigateToOndiraModule();
      // At the first step this is no failure: the person has closed the kit's layer.
      if (!isKnown && !User.getInstance().isCreateCustomerBannerStatus) {
        tell('error', i18n.defineCustomer.usernamePassword.ondiraEnrolledHasError);
      }
      return isKnown;
    } catch {
      tell('error', i18n.exceptions.ERR_NETWORK);
      return false;
    } finally {
      this.isShowingFace = false;
    }
  }

  private async goOn(isQuiet = false) {
    const open = onlyHere(navigateTo);
    const next = await this.ask(isQuiet);
    if (!next) return;
    this.state = next;
    if (next === 'PERSONAL_INFO_INAUGURATE_DEPOSIT') {
      open({ screen: Screens.defineCustomer.inaugurateDeposit.personalInfo });
    }
  }

  private async ask(isQuiet = false) {
    return (await DefineCustomerUtils.getStateAndNavigate(isQuiet))?.nextState;
  }

  close() {
    this.isClosed = true;
  }
}
