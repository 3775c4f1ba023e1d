import { Pages } from '@/model/Pages';
import { isRefusal, Sending } from '@/model/Sending';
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
