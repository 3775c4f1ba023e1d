import { requestDate } from '@/foundation';
import { ExceptionKeys, type NewSorvanikPayment, Services, unsent } from '@/services';
import { changeFigures, orGone } from '../changes';
import type { Group, Id } from '../Group';

/** Money that one member has given to another. */
export interface Payment {
  payerId: Id;
  receiverId: Id;
  /** What a person has typed is sent as a text. */
  amount: NewSorvanikPayment['amount'];
}

/** The code of the text that says so. */
export const DEBT_HAS_CHANGED = 'debtHasChanged';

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

/** Whether a debt of this amount is there, as far as the phone knows. */
export function isOwed({ balances: { value } }: Group, { payerId, receiverId, amount }: Payment) {
  if (!value) return true;
  const debt = [...value.own, ...value.others].find(
    ({ debtorMemberId, creditorMemberId }) => debtorMemberId === payerId && creditorMemberId === receiverId,
  );
  return debt !== undefined && debt.amount >= Number(amount);
}

/**
 * Writes down by hand that a debt was settled, or a part of it. Both sides may do that, and twice it would turn the debt
 * round, so the debt has to be there still.
 */
export async function settleDebt(group: Group, payment: Payment) {
  const { balances } = group;
  if (!(await balances.refresh())) throw unsent(balances.failure);
  if (!isOwed(group, payment)) throw unsent({ errorCode: DEBT_HAS_CHANGED });
  await addPayment(group, payment);
}

export const editPayment = (group: Group, paymentId: Id, payment: Payment) =>
  changeFigures(group, () => Services.sorvanik.editPayment({ ...asSent(group, payment), paymentId }));

export const deletePayment = (group: Group, paymentId: Id) =>
  changeFigures(group, () =>
    orGone(Services.sorvanik.deletePayment({ groupId: group.id, paymentId }), ExceptionKeys.EntityNotFoundException),
  );
