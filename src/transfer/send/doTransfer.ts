import { i18n } from '@/foundation';
import { payOnce } from '@/payment/payOnce';
import { Services } from '@/services';
import { type TransferOrder, cardBody, depositBody, isFromCard, needsReason, signatureOf } from './TransferOrder';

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

/** Gets what the bank wants besides the order itself, and returns what sends it. */
async function prepare(order: TransferOrder) {
  const { card, internal, instant, ach, rtgs } = Services.transfer.transfer;
  if (isFromCard(order)) {
    const { source, destination } = order.transferInfo;
    const { transactionId } = await Services.transfer.transactionId({
      sourcePan: source.value.pan!,
      destinationPan: destination.value.pan!,
    });
    if (!transactionId) throw new Error('The answer has no transaction id');
    return () => card(cardBody(order, transactionId));
  }
  const body = depositBody(order, order.credentialNeeded ? await signatureOf(order) : undefined);
  const operations = {
    DEPOSIT_TO_DEPOSIT_TRANSFER: internal,
    INSTANT_INTERBANK_TRANSFER: instant,
    ACH_TRANSFER: ach,
    RTGS_TRANSFER: rtgs,
  };
  return () => operations[order.transferType as keyof typeof operations](body);
}

/** Sends a complete order. */
export const doTransfer = (order: TransferOrder) =>
  payOnce({
    prompt: !isFromCard(order) && order.credentialNeeded ? i18n.transferScreen.biometricTitle : undefined,
    prepare: () => prepare(order),
    proofOf: ({ trackingNumber }) => trackingNumber,
    bankId: order.source.bank?.id,
  });
