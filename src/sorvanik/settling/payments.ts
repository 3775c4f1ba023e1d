import { requestDate } from '@/foundation';
import { type NewSorvanikPayment, Services } from '@/services';
import type { Group, Id } from '../Group';
import { Sorvanik } from '../Sorvanik';

/** Money that one member has given to another. */
export interface Payment {
  payerId: Id;
  receiverId: Id;
  /** What a person has typed is sent as a text. */
  amount: NewSorvanikPayment['amount'];
}

/** The server calls the payer the creditor here, though in balances the creditor is who is owed. */
const asSent = ({ id }: Group, { payerId, receiverId, amount }: Payment) => ({
  groupId: id,
  creditorMemberId: payerId,
  debtorMemberId: receiverId,
  amount,
  transactionDate: requestDate(new Date()),
});

/** What isn't answered may have been done all the same, so balances and groups load anew also after a failure. */
function changing(group: Group, request: Promise<void>) {
  const store = Sorvanik.getInstance();
  group.writing = Promise.allSettled([group.writing, request]);
  store.figuresChanged(group);
  return request.finally(() => {
    // The groups may have been looked at meanwhile.
    store.groupNeedToUpdateFromServer = true;
  });
}

export const addPayment = (group: Group, payment: Payment) =>
  changing(group, Services.sorvanik.addPayment(asSent(group, payment)));

export const editPayment = (group: Group, paymentId: Id, payment: Payment) =>
  changing(group, Services.sorvanik.editPayment({ ...asSent(group, payment), paymentId }));

export const deletePayment = (group: Group, paymentId: Id) =>
  changing(group, Services.sorvanik.deletePayment({ groupId: group.id, paymentId }));
