import { makeAutoObservable } from 'mobx';
import { Const, StringUtils, i18n } from '@/foundation';
import { keepTicketEnd } from '@/auth';
import { loadNewBank } from '@/banks';
import { Banks } from '@/model/Banks';
import { Load } from '@/model/Load';
import { Sending } from '@/model/Sending';
import { User } from '@/model/User';
import { type DefineCustomerState, saveLevel } from '@/model/openingLevel';
import { type CustomerSignUpAnswer, ExceptionKeys, Services, codeOfFailure, textOfFailure } from '@/services';
import { authenticationInfo, fetchOndiraUserInfo } from '../ondira';
import { DefineCustomerUtils } from '../DefineCustomerUtils';

/** Where the way to the open account goes on. */
interface NextPage {
  state: DefineCustomerState;
  affectedChannels?: string[];
  sessionForOAuthLogin?: string;
}

/** The channels that are left without the internet bank. */
const mobileChannels = ['MOBILE_BANKING', 'ZEF'];

/** User name and password for the bank's own services. After a forgotten password only a new one is chosen. */
export class SignUp {
  username: string;
  password = '';
  passwordAgain = '';
  hasInternetBank = true;
  /** The bank takes the same name from the same person again, so a lost answer doesn't keep anybody from trying again. */
  readonly sending = new Sending(() => this.send().catch((failure: unknown) => this.pageInstead(failure)), {
    mayRepeat: true,
  });
  readonly channels = new Load(async () => (await Services.defineCustomer.general.availableChannels()).channels);

  constructor(readonly isReset: boolean) {
    this.username = isReset ? User.getInstance().defineCustomerUserName : '';
    makeAutoObservable(this, { sending: false, channels: false, isReset: false }, { autoBind: true });
  }

  get hasUsername() {
    return this.isReset || StringUtils.validateUsername(this.username).valid;
  }

  get isComplete() {
    const { password, passwordAgain } = this;
    return this.hasUsername && StringUtils.validatePassword(password).valid && passwordAgain === password;
  }

  private async send() {
    const person = await fetchOndiraUserInfo();
    const answer = await Services.defineCustomer.signUp({
      authenticationInfo: await authenticationInfo(),
      username: this.username,
      password: this.password,
      channelList: await this.chosenChannels(),
      trackingCode: person?.traceId,
    });
    void saveLevel('RESET_PASSWORD');
    return this.pageAfter(answer);
  }

  /** Without their list the bank takes all channels, so only a part of them has to wait for it. */
  private async chosenChannels() {
    const { channels, hasInternetBank } = this;
    if (!hasInternetBank && !channels.value && !(await channels.refresh())) throw channels.failure;
    const chosen = channels.value?.filter(({ name }) => hasInternetBank || mobileChannels.includes(name));
    // Requests are cleaned in place, and the titles are shown later as they came.
    return chosen?.map((channel) => ({ ...channel })) ?? null;
  }

  private async pageAfter(answer: CustomerSignUpAnswer): Promise<NextPage> {
    const { loginTicketRequired, bankAdded, session, affectedChannels } = answer;
    const bank = Banks.find(Const.defineCustomer.QuvbankId);
    if (bankAdded && bank) void loadNewBank(bank);
    if (loginTicketRequired && !bankAdded) await keepTicketEnd(bank?.ticketTtl);
    if (this.isReset) {
      const titles = affectedChannels.map(({ id }) => this.channels.value?.find((channel) => channel.id === id)?.title);
      return { state: 'RESET_PASSWORD_IS_DONE', affectedChannels: titles.filter((title) => title !== undefined) };
    }
    if (!loginTicketRequired || bankAdded) return { state: 'RESET_PASSWORD' };
    return { state: 'OAUTH_OTP', sessionForOAuthLogin: session };
  }

  /**
   * After a lost answer the person has a user name already, and another one is refused. The bank knows where they go on.
   */
  private async pageInstead(failure: unknown): Promise<NextPage> {
    if (!this.isReset && codeOfFailure(failure) === ExceptionKeys.InvalidCustomerStateException) {
      const next = await DefineCustomerUtils.getStateAndNavigate(true);
      if (next && next.nextState !== 'SIGN_UP') return { state: next.nextState };
    }
    throw failure;
  }
}

export function signUpFailure(failure: unknown) {
  return codeOfFailure(failure) === ExceptionKeys.DuplicateEntityException
    ? i18n.defineCustomer.usernamePassword.usernameTaken
    : textOfFailure(failure);
}
