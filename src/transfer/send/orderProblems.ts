import { i18n } from '@/foundation';
import { codeOfFailure, textOfFailure } from '@/services';
import { type TransferOrder, isFromCard, needsReason } from './TransferOrder';

/** Why a transfer was not sent. */
export interface OrderProblem {
  /** In the words for the person. */
  text: string;
  /** The field of the payment sheet that has to be changed. */
  field?: 'ticket' | 'card' | 'reason' | 'note';
  /** The bank was asked, and no money was taken. */
  isRefusal?: boolean;
}

/** The first field that still has to be filled in. */
export function missingFrom(order: TransferOrder): OrderProblem | undefined {
  const { ticketNeeded, reasonNeeded, descriptionIsRequired, enterPaymentInfoFromCard } = i18n.payment;
  if (isFromCard(order)) {
    if (!order.ticket) return { field: 'ticket', text: enterPaymentInfoFromCard };
    return order.cvv2 && order.expireDate ? undefined : { field: 'card', text: enterPaymentInfoFromCard };
  }
  if (!order.credentialNeeded && !order.ticket) return { field: 'ticket', text: ticketNeeded };
  if (needsReason(order.transferType) && (order.reasonCode ?? '') === '')
    return { field: 'reason', text: reasonNeeded };
  if (order.transferType === 'RTGS_TRANSFER' && !order.description) {
    return { field: 'note', text: descriptionIsRequired };
  }
  return undefined;
}

const fields: Partial<Record<string, OrderProblem['field']>> = {
  InvalidTicketException: 'ticket',
  TicketValidationBlockException: 'ticket',
  InvalidSecondPasswordException: 'ticket',
  InvalidCardInfoException: 'card',
  InvalidReasonCodeException: 'reason',
};

/** The server's refusal, with the field that it is about. */
export const refusalOf = (failure: unknown): OrderProblem => ({
  text: textOfFailure(failure),
  field: fields[codeOfFailure(failure) ?? ''],
  isRefusal: true,
});
