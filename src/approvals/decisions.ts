import { i18n } from '@/foundation';
import type { KartablStatus } from '@/model/Kartabl';
import { payOnce } from '@/payment/payOnce';
import { Services } from '@/services';

interface OrderId {
  bankId: number;
  kartablId: number;
}

/** What a person can do with an order. */
export type Decision = 'APPROVE' | 'DENY' | 'CANCEL' | 'EXECUTE';

/** The status of an order after each decision. */
export const statusAfter: Record<Decision, KartablStatus> = {
  APPROVE: 'APPROVED',
  DENY: 'DENIED',
  CANCEL: 'CANCELLED',
  EXECUTE: 'SUCCESSFUL',
};

export function successText(decision: Decision) {
  const { approved, denied, canceled, executed } = i18n.kartabl.message;
  return { APPROVE: approved, DENY: denied, CANCEL: canceled, EXECUTE: executed }[decision];
}

/** Sends a decision. Only "EXECUTE" moves money. */
export function sendDecision(decision: Decision, order: OrderId): Promise<unknown> {
  const { action, cancel, execute } = Services.kartabl;
  if (decision === 'EXECUTE') {
    // The answer is empty: that it came means that the order has run.
    return payOnce({ prepare: async () => () => execute(order), proofOf: () => true, bankId: order.bankId });
  }
  return decision === 'CANCEL' ? cancel(order) : action({ ...order, action: decision });
}
