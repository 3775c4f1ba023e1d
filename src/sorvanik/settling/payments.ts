import { requestDate } from '@/foundation';
import { ExceptionKeys, type NewSorvanikPayment, Services } from '@/services';
import { changeFigures, orGone } from '../changes';
import type { Group, Id } from '../Group';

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

export const addPayment = (group: Group, payment: Payment) =>
  changeFigures(group, () => Services.sorvanik.addPayment(asSent(group, payment)));

export const editPayment = (group: Group, paymentId: Id, payment: Payment) =>
  changeFigures(group, () => Services.sorvanik.editPayment({ ...asSent(group, payment), paymentId }));

export const deletePayment = (group: Group, paymentId: Id) =>
  changeFigures(group, () =>
    orGone(Services.sorvanik.deletePayment({ groupId: group.id, paymentId }), ExceptionKeys.EntityNotFoundException),
  );
