/*
 * Shows who should pay whom in a group, and keeps the payments that members have made to each
 * other. The debts themselves aren't stored: settling works them out from the group whenever they
 * are asked for. Adding and changing a payment both go through asPayment, and these and deleting
 * are written down as activities, which the last route reads back.
 */
import type { BalancedTransaction, SorvanikPayment } from '@/services/operations/sorvanik';
import { dateAsSent, everMember, memberKey, ofGroup, once, openGroup, writeDown } from './sorvanikGroups';
import { partOf, settling } from './sorvanikSums';
import type { CostGroup } from '../State';
import type { Api, Sandbox, UserCall } from '../wire/Api';
import { matching, optional, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { pageOf } from './period';

const ofPayment = { ...ofGroup, paymentId: whole };
const fields = {
  creditorMemberId: memberKey,
  debtorMemberId: memberKey,
  amount: whole,
  transactionDate: dateAsSent,
};

/** Who owes whom in a group, what they have paid each other, and all that was ever changed. */
export function sorvanikBalances(api: Api, { state }: Sandbox) {
  api.user('POST /api/sorvanik/group/:groupId/balance-transactions', { fields: ofGroup }, (call) => {
    const { group, self } = openGroup(state, call);
    // A transaction with the caller on either side goes to the first list, all others to the
    // second, so none is in both.
    const isOwn = (each: BalancedTransaction) => [each.debtorMemberId, each.creditorMemberId].includes(self.id);
    const all = settling(group);
    return {
      userBalancedTransactions: all.filter(isOwn),
      othersBalancedTransactions: all.filter((each) => !isOwn(each)),
    };
  });

  /** The creditor is who has paid, the debtor who has received. More than the debt is taken: the money has moved. */
  const asPayment = (group: CostGroup, data: UserCall<typeof fields>['data']) => {
    // Adding and changing both build the payment here, so an amount of zero or less is refused
    // before one is stored or altered.
    if (data.amount <= 0) throw new Refusal('InvalidAmountException');
    return {
      payerId: everMember(group, data.creditorMemberId),
      receiverId: everMember(group, data.debtorMemberId),
      amount: data.amount,
      transactionDate: data.transactionDate,
    };
  };
  const paymentSubject = ({ payerId, receiverId, amount }: ReturnType<typeof asPayment>) => ({
    payment: { creditorMemberId: payerId, debtorMemberId: receiverId, amount },
  });
  // Changing and deleting answer a missing payment with different codes, so the caller passes the
  // one to use.
  const paymentOf = ({ payments }: CostGroup, paymentId: number, errorCode: string) => {
    const payment = payments.find(({ id }) => id === paymentId);
    if (!payment) throw new Refusal(errorCode);
    return payment;
  };

  api.user(
    'GET /api/sorvanik/group/:groupId/payments',
    { fields: { ...ofGroup, offset: optional(whole), length: optional(whole) } },
    (call) => {
      const { group } = openGroup(state, call);
      const { offset = 0, length = 1000 } = call.data;
      // The payment added last comes first, whatever its transactionDate. toReversed makes a copy;
      // reverse would turn the stored list around at each request.
      const payments = pageOf(group.payments.toReversed(), { offset, length });
      return {
        payments: payments.map(({ payerId, receiverId, ...payment }): SorvanikPayment => ({
          ...payment,
          creditorId: payerId,
          debtorId: receiverId,
        })),
      };
    },
  );

  api.user('POST /api/sorvanik/group/:groupId/payment', { ...once, fields: { ...ofGroup, ...fields } }, (call) => {
    const { group, self } = openGroup(state, call);
    const payment = { id: ++state.lastId, ...asPayment(group, call.data) };
    group.payments.push(payment);
    writeDown(group, self, 'PAYMENT', 'ADD', paymentSubject(payment));
  });

  api.user('PUT /api/sorvanik/group/:groupId/payment/:paymentId', { fields: { ...ofPayment, ...fields } }, (call) => {
    const { group, self } = openGroup(state, call);
    const payment = paymentOf(group, call.data.paymentId, 'SorvanikGroupPaymentNotFoundException');
    // asPayment runs before the assignment, so a refused change leaves the payment as it was. Its
    // id and its place in the list stay.
    Object.assign(payment, asPayment(group, call.data));
    writeDown(group, self, 'PAYMENT', 'MODIFY', paymentSubject(payment));
  });

  api.user('DELETE /api/sorvanik/group/:groupId/payment/:paymentId', { ...once, fields: ofPayment }, (call) => {
    const { group, self } = openGroup(state, call);
    const payment = paymentOf(group, call.data.paymentId, 'EntityNotFoundException');
    group.payments = group.payments.filter((each) => each !== payment);
    // The removed payment is still at hand here, so its members and amount can go into the
    // activity.
    writeDown(group, self, 'PAYMENT', 'DELETE', paymentSubject(payment));
  });

  api.user('GET /api/sorvanik/group/:groupId/members/total-expenses', { fields: ofGroup }, (call) => {
    const { group } = openGroup(state, call);
    // Former members are included, so their part stays in the total. They are listed only if they
    // have one: with parts of 60, 30 and 0, where the last member has left, the total is 90 and
    // two members are listed.
    const shares = group.members.map((member) => ({ member, part: partOf(group, member.id) }));
    return {
      totalExpensesOfGroup: shares.reduce((sum, { part }) => sum + part, 0),
      memberTotalExpenses: shares
        .filter(({ member, part }) => part || !member.hasLeft)
        .map(({ member, part }) => ({ memberId: member.id, totalAmountOfExpenses: part })),
    };
  });

  api.user(
    'GET /api/sorvanik/group/:groupId/activities',
    { fields: { ...ofGroup, activityTypes: optional(matching(/^[A-Z]+(,[A-Z]+)*$/)) } },
    (call) => {
      // Without activityTypes, wanted is undefined and everything is sent; PAYMENT,MEMBER keeps
      // those two types. A type that doesn't exist just matches nothing.
      const wanted = call.data.activityTypes?.split(',');
      const activities = openGroup(state, call).group.activities.filter(({ type }) => !wanted || wanted.includes(type));
      return { activities: activities.map(({ activity }) => activity) };
    },
  );
}
