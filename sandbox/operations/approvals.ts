/*
 * Serves the inbox of orders that need more than one person: it lists them, shows one in detail,
 * marks them as read and moves them on by approval, denial, cancellation or execution. Single
 * orders are looked up through the caller's own part in them, and that part's role decides what
 * the caller may do. One table of rules drives both the actions and the detail answer, so what is
 * shown as possible and what is accepted stay in step. Expiry isn't stored but worked out at each
 * look, and money moves only on execution.
 */
import type { KartablAnswer, KartablDetailAnswer, KartablStatus, KartablUserRole } from '@/services/operations/kartabl';
import { dateText } from '../country/dates';
import type { Order, OrderAction } from '../country/orders';
import { fullName, nameOf } from '../country/people';
import { transferCategory } from '../country/transferKinds';
import type { User } from '../State';
import type { Api, BankCall, Sandbox } from '../wire/Api';
import { list, matching, optional, record, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { pageOf } from './period';

/**
 * CREATE is left out because no rule leads to it: an order has to exist before any of these
 * actions.
 */
type Action = Exclude<OrderAction, 'CREATE'>;

interface Rule {
  roles: KartablUserRole[];
  /** The error code for everybody else. */
  refusal: string;
  /**
   * Compared with the result of statusOf, not with the stored status. No rule lists EXPIRED, so an
   * expired order takes no further action.
   */
  from: KartablStatus[];
  to: KartablStatus;
}

/**
 * Both decisions start from a waiting order only, so an order that is approved already can't be
 * denied any more, just cancelled or executed.
 */
const decision: Omit<Rule, 'to'> = {
  roles: ['APPROVER'],
  refusal: 'NotApprovableKartablException',
  from: ['WAITING_OR_CREATED'],
};

/** Who may do what with an order, and in which status. */
const rules: Record<Action, Rule> = {
  APPROVE: { ...decision, to: 'APPROVED' },
  DENY: { ...decision, to: 'DENIED' },
  CANCEL: {
    roles: ['CREATOR', 'EXECUTOR'],
    refusal: 'PermissionException',
    from: ['WAITING_OR_CREATED', 'APPROVED'],
    to: 'CANCELLED',
  },
  EXECUTE: { roles: ['EXECUTOR'], refusal: 'PermissionException', from: ['APPROVED'], to: 'SUCCESSFUL' },
};

/**
 * Only the two open statuses can expire. An APPROVED order whose time ended a millisecond ago
 * reads as EXPIRED, while a SUCCESSFUL one keeps its status for good. The stored status stays as
 * it was, so code that decides anything must ask here instead of reading order.status.
 */
const statusOf = ({ status, expires }: Order): KartablStatus =>
  (status === 'WAITING_OR_CREATED' || status === 'APPROVED') && expires < Date.now() ? 'EXPIRED' : status;

/** Orders that run only when several people agree: the approval inbox. */
export function approvals(api: Api, { state, ledger }: Sandbox) {
  const partOf = ({ people }: Order, { nationalId }: User) => people.find((each) => each.nationalId === nationalId);

  // An unknown id, an order at another bank and an order in which the user has no part all get the
  // same refusal. The order and the part are the objects in the state itself, so what act writes
  // to them lasts.
  const orderOf = ({ user, bank }: BankCall, id: number) => {
    const order = state.orders.find((each) => each.id === id && each.bankId === bank.id);
    const part = order && partOf(order, user);
    if (!part) throw new Refusal('KartablNotFoundException');
    return { order, part };
  };

  // A person who hasn't acted counts with the order's creation time, so lastStatusChange is the
  // creation date until somebody acts. The caller has passed partOf before, so there is at least
  // one person to take the maximum of.
  const describe = (order: Order, { nationalId }: User): KartablAnswer => ({
    kartablId: order.id,
    description: order.description,
    status: statusOf(order),
    creationDate: dateText(order.created),
    expirationDate: dateText(order.expires),
    lastStatusChange: dateText(Math.max(...order.people.map(({ at = order.created }) => at))),
    sourceDeposit: ledger.depositById(order.depositId).number,
    amount: order.amount,
    currency: 'IRR',
    referenceId: order.trackingNumber,
    userViewed: order.readBy.includes(nationalId),
  });

  api.bank(
    'POST /api/bank/:bankId/kartabl/report',
    { fields: { filter: optional(record({ offset: whole, length: whole })) } },
    ({ user, bank, data: { filter = { offset: 0, length: 5 } } }) => {
      // Sorted before the page is cut, so that offsets count from the newest order. A request
      // without a filter asks for offset 0 and length 5.
      const orders = state.orders
        .filter((order) => order.bankId === bank.id && partOf(order, user))
        .toSorted((one, other) => other.created - one.created);
      return { kartablReports: pageOf(orders, filter).map((order) => describe(order, user)) };
    },
  );

  const fields = { id: whole };

  api.bank('GET /api/bank/:bankId/kartabl/:id/report/detail', { fields }, (call): KartablDetailAnswer => {
    const { order, part } = orderOf(call, call.data.id);
    // The same two tests as in act. For an approver and a waiting order, APPROVE is possible, but
    // EXECUTE fails on both the role and the status.
    const isPossible = (action: Action) =>
      rules[action].roles.includes(part.role) && rules[action].from.includes(statusOf(order));
    return {
      approvable: isPossible('APPROVE'),
      executable: isPossible('EXECUTE'),
      cancellable: isPossible('CANCEL'),
      kartablUsers: order.people.map(({ nationalId, role, at }) => ({
        name: fullName(nameOf(nationalId)),
        role,
        lastActionDate: at ? dateText(at) : undefined,
      })),
    };
  });

  api.bank(
    'PUT /api/bank/:bankId/kartabl/read',
    { fields: { kartablReadRequests: list(record({ kartablId: whole })) } },
    (call) => {
      // Every order is looked up before the first is marked, so one unknown id refuses the whole
      // request and changes nothing.
      const read = call.data.kartablReadRequests.map(({ kartablId }) => orderOf(call, kartablId).order);
      // The test keeps each person in the list once, even if a request names the same order twice.
      for (const { readBy } of read) if (!readBy.includes(call.user.nationalId)) readBy.push(call.user.nationalId);
    },
  );

  /** What the same person has done already is answered as done: a browser may send the request again by itself. */
  const act = (call: BankCall<typeof fields>, action: Action) => {
    const { order, part } = orderOf(call, call.data.id);
    // Has to come before the status check: a first APPROVE leaves the order APPROVED, from which
    // APPROVE isn't allowed, so the repeated request would be refused.
    if (part.action === action) return;
    const { roles, refusal, from, to } = rules[action];
    if (!roles.includes(part.role)) throw new Refusal(refusal);
    if (!from.includes(statusOf(order))) throw new Refusal('InvalidKartablStatusException');
    if (action === 'EXECUTE') {
      const { amount, description } = order;
      const sides = { from: ledger.depositById(order.depositId), to: ledger.till(description) };
      // The move comes before the status changes. If it throws, the order is still APPROVED, the
      // part is unmarked, and execution can be tried again.
      order.trackingNumber = ledger.move({ ...sides, amount, description, kind: 'OTHER', category: transferCategory });
    }
    // The first approval or denial settles the status for everybody; a second approver then gets
    // InvalidKartablStatusException.
    order.status = to;
    part.action = action;
    part.at = Date.now();
  };

  // The pattern is what makes the cast to Action hold: any other word would find no rule in the
  // table. Cancelling and executing have routes of their own.
  api.bank(
    'POST /api/bank/:bankId/kartabl/:id/action/:action',
    { fields: { ...fields, action: matching(/^(APPROVE|DENY)$/) } },
    (call) => act(call, call.data.action as Action),
  );
  api.bank('POST /api/bank/:bankId/kartabl/:id/cancel', { fields }, (call) => act(call, 'CANCEL'));
  api.bank('POST /api/bank/:bankId/kartabl/:id/execute', { fields, isPayment: 'with an empty answer' }, (call) =>
    act(call, 'EXECUTE'),
  );
}
