import { when } from 'mobx';
import { AppUtils, i18n, showNotification } from '@/foundation';
import { Banks } from '@/model/Banks';
import { Keyboard } from '@/native';
import {
  type ApiException,
  ExceptionKeys,
  Services,
  getException,
  getInternetCredentialsUtil,
  textOfFailure,
} from '@/services';
import { Screens } from '@/shell';
import { type TransferOrder, cardBody, depositBody, getSignature, isFromCard, needsReason } from './TransferOrder';

/**
 * How an order ended. "notSent": nothing has moved, and the person may try again. "unknown": it may have moved, and a
 * second try could pay twice.
 */
export type TransferOutcome = { state: 'sent'; trackingNumber: string } | { state: 'notSent' } | { state: 'unknown' };

const notSent = { state: 'notSent' } as const;

/** A message that finds another one showing is dropped. That nothing was sent has to be read: it waits for its turn. */
async function tellFailure(failure?: unknown) {
  await when(() => !AppUtils._isInAppNotification, { timeout: 3000 }).catch(() => {});
  showNotification('error', textOfFailure(failure));
}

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

/** The person's consent, by the same prompt as the login. */
async function getCredential() {
  try {
    return Boolean(await getInternetCredentialsUtil(i18n.transferScreen.biometricTitle));
  } catch {
    return false;
  }
}

/** Once money has moved, its receipt must open without the network: its code is there before. */
async function loadReceipt() {
  try {
    await Screens.receipt.ref();
  } catch {
    throw getException({ code: ExceptionKeys.ERR_NETWORK });
  }
}

/** Gets everything that the order takes, and answers how to send it. Until then no money can move. */
async function prepare(order: TransferOrder) {
  await loadReceipt();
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
  const body = depositBody(order, order.credentialNeeded ? await getSignature(order) : undefined);
  const operations = {
    DEPOSIT_TO_DEPOSIT_TRANSFER: internal,
    INSTANT_INTERBANK_TRANSFER: instant,
    ACH_TRANSFER: ach,
    RTGS_TRANSFER: rtgs,
  };
  return () => operations[order.transferType as keyof typeof operations](body);
}

/** Codes that don't say whether the order was carried out, or will be. */
const undecided = new Set<string>([
  ExceptionKeys.UnknownException,
  ExceptionKeys.ZefServiceException,
  ExceptionKeys.TimeOut,
  ExceptionKeys.ProcessInProgressException,
  ExceptionKeys.DuplicateRequestException,
  ExceptionKeys.DuplicateTransferException,
]);

/** Only a refusal of the server's own, or a phone that was offline, says that nothing has moved. */
const hasNotMoved = (failure: unknown) => {
  const { errorCode, status = 0 } = (failure ?? {}) as Partial<ApiException>;
  // From 500 on the server doesn't refuse: it, or a gateway before it, has broken down on the way.
  return Boolean(errorCode) && !undecided.has(errorCode!) && status < 500;
};

/** Sends an order once, and tells the person what went wrong before it was under way. */
export async function doTransfer(order: TransferOrder): Promise<TransferOutcome> {
  const missing = missingFrom(order);
  if (missing) {
    showNotification('error', missing);
    return notSent;
  }
  if (!isFromCard(order) && order.credentialNeeded && !(await getCredential())) return notSent;
  Keyboard.dismiss();
  let send;
  try {
    send = await prepare(order);
  } catch (failure) {
    await tellFailure(failure);
    return notSent;
  }
  try {
    const answer = await send();
    const { trackingNumber } = answer;
    if (trackingNumber) return { state: 'sent', trackingNumber };
    // An answer without a body comes as an empty list: what it said was lost on the way.
    if (!Array.isArray(answer)) {
      await tellFailure();
      return notSent;
    }
  } catch (failure) {
    if (hasNotMoved(failure)) {
      await tellFailure(failure);
      return notSent;
    }
  }
  markForRefresh(order);
  return { state: 'unknown' };
}

/** The order has changed balances, or may have. */
export const markForRefresh = ({ source }: TransferOrder) => Banks.getInstance().markMoneyMoved(source.bank?.id);
