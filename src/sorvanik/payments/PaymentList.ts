import { Pages } from '@/model/Pages';
import { outcomeOf, Sending } from '@/model/Sending';
import { Services, type SorvanikPayment } from '@/services';
import type { Group } from '../Group';
import { deletePayment } from '../settling/payments';

/** More than these are never shown. */
const MAX_PAYMENTS = 1000;

/** What the members of a group have paid each other. */
export class PaymentList {
  readonly payments: Pages<SorvanikPayment>;
  readonly deletion: Sending<void, SorvanikPayment>;

  constructor(group: Group) {
    this.payments = new Pages<SorvanikPayment>(
      async () => {
        const request = { groupId: group.id, offset: 0, length: MAX_PAYMENTS };
        const { payments } = await Services.sorvanik.paymentList(request);
        return { items: payments };
      },
      ({ id }) => id,
    );
    this.deletion = new Sending(async (payment) => {
      const outcome = await outcomeOf(deletePayment(group, payment.id));
      if (outcome.state === 'sent') this.payments.remove(payment);
      // Without an answer it may be gone all the same.
      if (outcome.state === 'unknown') void this.payments.refresh();
      return outcome;
    });
  }
}
