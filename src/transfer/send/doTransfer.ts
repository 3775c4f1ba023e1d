import { i18n } from '@/foundation';
import { payOnce } from '@/payment/payOnce';
import { type TransferOrder, isFromCard, needsReason } from './TransferOrder';
import { cardRequest, depositRequest, signatureOf } from './requests';

/** What is still missing, in the words for the person. */
export function missingFrom(order: TransferOrder) {
  const { ticketNeeded, reasonNeeded, descriptionIsRequired, enterPaymentInfoFromCard } = i18n.payment;
  if (isFromCard(order)) {
    return order.ticket && order.cvv2 && order.expireDate ? undefined : enterPaymentInfoFromCard;
  }
  if (!order.credentialNeeded && !order.ticket) return ticketNeeded;
  if (needsReason(order.transferType) && (order.reasonCode ?? '') === '') return reasonNeeded;
  if (order.transferType === 'RTGS_TRANSFER' && !order.description) return descriptionIsRequired;
  return undefined;
}

/** Sends a complete order. */
export const doTransfer = (order: TransferOrder) =>
  payOnce({
    prompt: !isFromCard(order) && order.credentialNeeded ? i18n.transferScreen.biometricTitle : undefined,
    prepare: async () =>
      isFromCard(order)
        ? cardRequest(order)
        : depositRequest(order, order.credentialNeeded ? await signatureOf(order) : undefined),
    proofOf: ({ trackingNumber }) => trackingNumber,
    bankId: order.source.bank?.id,
  });
