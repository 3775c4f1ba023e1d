import { makeAutoObservable } from 'mobx';
import { Const, i18n, showNotification } from '@/foundation';
import { keepTicketEnd, ticketRefusal } from '@/auth';
import { loadNewBank } from '@/banks';
import { Banks } from '@/model/Banks';
import { Services, textOfFailure } from '@/services';

const bankId = Const.defineCustomer.QuvbankId;

/** Adding the new bank with the code that it has sent by SMS. */
export class Activation {
  isBusy = false;

  constructor(
    private readonly session: string,
    /** Where the code was sent. */
    readonly phoneNumber: string | undefined,
    /** Until when the code is valid, in epoch milliseconds. */
    public ticketEnd: number,
  ) {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  /** Answers why the bank has refused the code, if it has. */
  async complete(ticket: string) {
    if (this.isBusy) return undefined;
    this.isBusy = true;
    try {
      await Services.defineCustomer.completeBankActivation({ session: this.session, ticket });
    } catch (failure) {
      return await ticketRefusal(failure);
    } finally {
      this.isBusy = false;
    }
    const bank = Banks.find(bankId);
    if (bank) void loadNewBank(bank);
    return undefined;
  }

  async resend() {
    if (this.isBusy) return;
    this.isBusy = true;
    try {
      await Services.defineCustomer.oAuthOtp({ bankId, ticketServiceType: 'LOGIN', session: this.session });
      this.ticketEnd = await keepTicketEnd();
      showNotification('success', i18n.defineCustomer.oAuthOtpScreen.successNotif);
    } catch (failure) {
      showNotification('error', textOfFailure(failure));
    } finally {
      this.isBusy = false;
    }
  }
}
