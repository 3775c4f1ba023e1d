import type { Amount } from '@/kit/fields/Amount';
import type { ContactInfo, MyselfContactInfo } from '@/model/Contacts';
import type { TransferTypeNames } from '@/model/Enumerations';
import { type PaymentSignature, signPayment } from '@/payment/sign';
import { type TransferInfo, prepareOriginalData } from './parties';
import type { TransferReason } from './reasons';

/** What a person has confirmed, and how. */
export interface TransferOrder {
  amount: Amount;
  /** The chosen records. `transferInfo` has what the server knows of them. */
  source: MyselfContactInfo;
  destination: ContactInfo;
  transferInfo: TransferInfo;
  transferType: TransferTypeNames;
  reasonCode?: TransferReason['code'] | undefined;
  description?: string;
  /** The bank takes the phone's signature, given after a prompt. */
  credentialNeeded: boolean;
  /** The bank's SMS ticket, or the second PIN of a card. */
  ticket?: string | undefined;
  cvv2?: string | undefined;
  /** Year and month, two digits each. */
  expireDate?: string | null;
}

export const isFromCard = ({ transferType }: Pick<TransferOrder, 'transferType'>) =>
  transferType === 'CARD_TO_CARD_TRANSFER';

/** Only a transfer to another bank has to say what it is for. */
export const needsReason = (transferType: TransferTypeNames) =>
  !['CARD_TO_CARD_TRANSFER', 'DEPOSIT_TO_DEPOSIT_TRANSFER'].includes(transferType);

/** The phone's signature for a transfer from a deposit. */
export function signatureOf({ transferInfo, transferType, amount }: TransferOrder) {
  const { source, destination } = transferInfo;
  const { depositNumber, iban } = destination.value;
  const receiver = transferType === 'DEPOSIT_TO_DEPOSIT_TRANSFER' ? depositNumber : iban;
  return signPayment(transferType, source.value.depositNumber!, receiver!, amount.value);
}

/** The body of a transfer from a deposit. */
export function depositBody(order: TransferOrder, proof: PaymentSignature | undefined) {
  const { amount, transferInfo, transferType, reasonCode = null } = order;
  const { source, destination } = transferInfo;
  const { depositNumber, iban } = destination.value;
  const note = order.description || null;
  const ticket = proof ? null : (order.ticket ?? null);
  const byKind: Partial<Record<TransferTypeNames, object>> = {
    DEPOSIT_TO_DEPOSIT_TRANSFER: { destinationDepositNumber: depositNumber, destinationOwnerName: destination.title },
    INSTANT_INTERBANK_TRANSFER: { destinationIban: iban, destinationIbanOwnerName: destination.title },
    ACH_TRANSFER: { destinationIban: iban, ownerName: destination.title, transferDescription: note },
    RTGS_TRANSFER: { destinationIban: iban, receiverName: destination.title, receiverLastname: destination.title },
  };
  return {
    bankId: source.bankId,
    sourceDepositNumber: source.value.depositNumber,
    amount: amount.value,
    description: note,
    destinationDescription: note,
    reasonCode,
    ...prepareOriginalData(transferInfo, transferType),
    signature: proof?.signature ?? null,
    timestamp: proof?.timestamp ?? null,
    pin: ticket,
    ticket,
    payId: null,
    ...byKind[transferType],
  };
}

/** The body of a transfer from card to card; the code comes from the request before it. */
export function cardBody(order: TransferOrder, twoPhaseReferenceCode: string) {
  const { amount, transferInfo, transferType, ticket, cvv2, expireDate, description = '' } = order;
  const { source, destination } = transferInfo;
  return {
    bankId: source.bankId,
    amount: amount.value,
    pan: source.value.pan,
    destinationPan: destination.value.pan,
    pin: ticket,
    cvv2,
    expireDate,
    twoPhaseReferenceCode,
    ...prepareOriginalData(transferInfo, transferType),
    description,
  };
}
