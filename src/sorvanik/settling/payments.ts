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

/** What one member owes another, as far as the phone knows. */
const debtBetween = ({ balances: { value } }: Group, { payerId, receiverId }: Omit<Payment, 'amount'>) =>
  value &&
  [...value.own, ...value.others].find(
    ({ debtorMemberId, creditorMemberId }) => debtorMemberId === payerId && creditorMemberId === receiverId,
  );

/**
 * Asks the server whether a debt of this amount is still there: somebody else may have settled it. Fails if it isn't, or if
 * nobody knows.
 */
export async function confirmDebt(group: Group, payment: Payment) {
  const { balances } = group;
  if (!(await balances.refresh())) throw unsent(balances.failure);
  const { amount = 0 } = debtBetween(group, payment) ?? {};
  if (amount < Number(payment.amount)) throw unsent({ errorCode: DEBT_HAS_CHANGED });
}

/**
 * Writes down by hand that a debt was settled, or a part of it. Both sides may do that, and twice it would turn the debt
 * round.
 */
export async function settleDebt(group: Group, payment: Payment) {
  await confirmDebt(group, payment);
  await addPayment(group, payment);
}

export const editPayment = (group: Group, paymentId: Id, payment: Payment) =>
  changeFigures(group, () => Services.sorvanik.editPayment({ ...asSent(group, payment), paymentId }));

export const deletePayment = (group: Group, paymentId: Id) =>
  changeFigures(group, () =>
    orGone(Services.sorvanik.deletePayment({ groupId: group.id, paymentId }), ExceptionKeys.EntityNotFoundException),
  );
