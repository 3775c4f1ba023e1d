import { Pages } from '@/model/Pages';
import { isRefusal, Sending } from '@/model/Sending';
import type { SorvanikPayment } from '@/services';
import { getPayments } from '../data';
import type { Group } from '../Group';
import { deletePayment } from '../settling/payments';

/** What the members of a group have paid each other. */
export class PaymentList {
  readonly payments: Pages<SorvanikPayment>;
  readonly deletion: Sending<void, SorvanikPayment>;

  constructor(group: Group) {
    this.payments = new Pages<SorvanikPayment>(
      async () => ({ items: await getPayments(group.id) }),
      ({ id }) => id,
    );
    this.deletion = new Sending(
      async (payment) => {
        try {
          await deletePayment(group, payment.id);
        } catch (failure) {
          // Without an answer it may be gone all the same.
          if (!isRefusal(failure)) void this.payments.refresh();
          throw failure;
        }
        this.payments.remove(payment);
      },
      { mayRepeat: true },
    );
  }
}
