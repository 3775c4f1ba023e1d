import { makeAutoObservable } from 'mobx';
import { Const, StringUtils, i18n, showNotification } from '@/foundation';
import { keepTicketEnd } from '@/auth';
import { loadNewBank } from '@/banks';
import { Banks } from '@/model/Banks';
import { Load } from '@/model/Load';
import { User } from '@/model/User';
import { saveLevel } from '@/model/openingLevel';
import { type ApiException, type CustomerSignUpAnswer, ExceptionKeys, Services, textOfFailure } from '@/services';
import { Screens, navigateTo } from '@/shell';
import { authenticationInfo, fetchOndiraUserInfo } from '../ondira';
import { Activation } from '../process/Activation';

/** The channels that are left without the internet bank. */
const mobileChannels = ['MOBILE_BANKING', 'ZEF'];

/** User name and password for the bank's own services. Who has forgotten the password chooses only a new one. */
export class SignUp {
  username: string;
  password = '';
  passwordAgain = '';
  hasInternetBank = true;
  /** Stays true after success, until the next screen covers this one. */
  isSending = false;
  readonly channels = new Load(async () => (await Services.defineCustomer.general.availableChannels()).channels);

  constructor(readonly isReset: boolean) {
    this.username = isReset ? User.getInstance().defineCustomerUserName : '';
    makeAutoObservable(this, { channels: false, isReset: false }, { autoBind: true });
  }

  get hasUsername() {
    return this.isReset || StringUtils.validateUsername(this.username).valid;
  }

  get isComplete() {
    const { password, passwordAgain } = this;
    return this.hasUsername && StringUtils.validatePassword(password).valid && passwordAgain === password;
  }

  async send() {
    if (this.isSending || !this.isComplete) return;
    this.isSending = true;
    const person = await fetchOndiraUserInfo();
    let answer: CustomerSignUpAnswer;
    try {
      answer = await Services.defineCustomer.signUp({
        authenticationInfo: await authenticationInfo(),
        username: this.username,
        password: this.password,
        channelList: await this.chosenChannels(),
        trackingCode: person?.traceId,
      });
    } catch (failure) {
      this.isSending = false;
      showNotification('error', signUpFailure(failure));
      return;
    }
    void saveLevel('RESET_PASSWORD');
    await this.goOn(answer, person?.phoneNumber);
  }

  /** Without their list the bank takes all channels, so only a part of them has to wait for it. */
  private async chosenChannels() {
    const { channels, hasInternetBank } = this;
    if (!hasInternetBank && !channels.value && !(await channels.refresh())) throw channels.failure;
    const chosen = channels.value?.filter(({ name }) => hasInternetBank || mobileChannels.includes(name));
    // Requests are cleaned in place, and the titles are shown later as they came.
    return chosen?.map((channel) => ({ ...channel })) ?? null;
  }

  private async goOn(answer: CustomerSignUpAnswer, phoneNumber: string | undefined) {
    const { loginTicketRequired, bankAdded, session, affectedChannels = [] } = answer;
    const bank = Banks.find(Const.defineCustomer.QuvbankId);
    if (bankAdded && bank) void loadNewBank(bank);
    const show = (props: object) => navigateTo({ screen: Screens.defineCustomer.processInProgress, props });
    if (this.isReset) {
      const titles = affectedChannels.map(({ id }) => this.channels.value?.find((channel) => channel.id === id)?.title);
      show({ state: 'RESET_PASSWORD_IS_DONE', affectedChannels: titles.filter(Boolean) });
    } else if (loginTicketRequired && !bankAdded) {
      const activation = new Activation(session, phoneNumber, await keepTicketEnd(bank?.ticketTtl));
      show({ state: 'OAUTH_OTP', activation });
    } else show({ state: 'RESET_PASSWORD' });
  }
}

function signUpFailure(failure: unknown) {
  const { errorCode } = (failure ?? {}) as Partial<ApiException>;
  return errorCode === ExceptionKeys.DuplicateEntityException
    ? i18n.defineCustomer.usernamePassword.usernameTaken
    : textOfFailure(failure);
}
