import { makeAutoObservable, runInAction } from 'mobx';
import { Const, i18n, onlyHere, showNotification } from '@/foundation';
import { keepTicketEnd, keptTicketEnd, ticketRefusal, wasTakenBefore } from '@/auth';
import { loadNewBank } from '@/banks';
import { Banks } from '@/model/Banks';
import { Sending } from '@/model/Sending';
import { Services, textOfFailure } from '@/services';
import { fetchOndiraUserInfo } from '../ondira';

const bankId = Const.defineCustomer.QuvbankId;

/** Adding the new bank with the code that it has sent by SMS. */
export class Activation {
  /** Where the code was sent. */
  phoneNumber: string | undefined = undefined;
  /** Until when the code is valid, in epoch milliseconds. */
  ticketEnd: number | undefined = undefined;
  private readonly completion: Sending<void, string>;
  private readonly resending: Sending<void>;

  constructor(session: string) {
    const { completeBankActivation, oAuthOtp } = Services.defineCustomer;
    this.completion = new Sending((ticket) => completeBankActivation({ session, ticket }), { mayRepeat: true });
    this.resending = new Sending(() => oAuthOtp({ bankId, ticketServiceType: 'LOGIN', session }), { mayRepeat: true });
    makeAutoObservable<this, 'completion' | 'resending'>(
      this,
      { completion: false, resending: false },
      { autoBind: true },
    );
  }

  get isBusy() {
    return this.completion.isSending || this.resending.isSending;
  }

  async load() {
    const [person, ticketEnd] = await Promise.all([fetchOndiraUserInfo(), keptTicketEnd()]);
    runInAction(() => Object.assign(this, { phoneNumber: person?.phoneNumber, ticketEnd }));
  }

  /** Returns why the bank has refused the code, if it has. */
  async complete(ticket: string) {
    if (this.completion.state === 'sent') return undefined;
    const outcome = await this.completion.start(ticket);
    const bank = Banks.find(bankId);
    // A code that the bank took before has let the app in.
    if (outcome && outcome.state !== 'sent' && !wasTakenBefore(ticket, outcome.failure)) {
      // A code that never expires can only be wrong.
      return bank?.ticketTtl === 0 ? textOfFailure(outcome.failure) : ticketRefusal(outcome.failure);
    }
    if (outcome && bank) void loadNewBank(bank);
    return undefined;
  }

  async resend() {
    const tell = onlyHere(showNotification);
    const outcome = await this.resending.start();
    if (!outcome) return;
    if (outcome.state !== 'sent') {
      tell('error', textOfFailure(outcome.failure));
      return;
    }
    const ticketEnd = await keepTicketEnd();
    runInAction(() => (this.ticketEnd = ticketEnd));
    tell('success', i18n.defineCustomer.oAuthOtpScreen.successNotif);
  }
}
