import { makeAutoObservable } from 'mobx';
import { i18n, showNotification } from '@/foundation';
import { User } from '@/model/User';
import { saveLevel } from '@/model/openingLevel';
import { Screens, navigateTo } from '@/shell';
import { type DefineCustomerState, getStateAndNavigate, isVpnBlockingOndira } from '../DefineCustomerUtils';
import { enrollFace } from '../ondira';

/** The way from the first look at the offer to the open account, as far as the bank decides it. */
export class OpeningProcess {
  isBusy = false;
  private isClosed = false;

  constructor(
    public state: DefineCustomerState,
    /** No answer came to the order, and the bank hasn't told yet whether it has it. */
    public isOrderUnknown = false,
  ) {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** Lets the person show their face, and asks the bank where that leads. */
  async start() {
    if (this.isBusy) return;
    void saveLevel('CREATE_CUSTOMER');
    if (!(await this.showFace())) return;
    void saveLevel('INAUGURATE_DEPOSIT_IN_PROCESS');
    await this.inquire();
    // The bank didn't answer. The face is known, so from here the person can ask again.
    if (this.state === 'CREATE_CUSTOMER') this.state = 'INAUGURATE_DEPOSIT_IN_PROCESS';
  }

  /** Leads to a new password, once the bank has told the user name that it is for. */
  async renewPassword() {
    if (this.isBusy) return;
    const user = User.getInstance();
    if (!user.userIsEnrolled && !(await this.showFace())) return;
    if (!user.defineCustomerUserName) {
      let state = await this.ask();
      // The bank no longer knows this phone, until the person has shown their face again.
      if (state === 'CREATE_CUSTOMER' && !this.isClosed && (await this.showFace())) state = await this.ask();
      if (!state || state === 'CREATE_CUSTOMER' || this.isClosed) return;
      if (!user.defineCustomerUserName) {
        showNotification('error', i18n.defineCustomer.usernamePassword.noUsername);
        return;
      }
      this.state = state;
    }
    navigateTo({ screen: Screens.defineCustomer.signup, props: { isForgetPass: true } });
  }

  /** Answers whether the person has shown their face, and it was recognised. */
  private async showFace() {
    this.isBusy = true;
    try {
      return !(await isVpnBlockingOndira()) && (await enrollFace(() => (this.isBusy = false)));
    } catch {
      showNotification('error', i18n.exceptions.ERR_NETWORK);
      return false;
    } finally {
      this.isBusy = false;
    }
  }

  async inquire() {
    if (this.isBusy) return;
    const next = await this.ask();
    if (!next || this.isClosed) return;
    const mayOrder = next === 'PERSONAL_INFO_INAUGURATE_DEPOSIT';
    this.state = mayOrder && this.isOrderUnknown ? 'ORDER_LOST' : next;
    this.isOrderUnknown = false;
    if (this.state === 'PERSONAL_INFO_INAUGURATE_DEPOSIT') {
      navigateTo({ screen: Screens.defineCustomer.inaugurateDeposit.personalInfo });
    }
  }

  private async ask() {
    this.isBusy = true;
    const state = await getStateAndNavigate();
    this.isBusy = false;
    return state;
  }

  close() {
    this.isClosed = true;
  }
}
