import { ticketTypeNames } from '@/model/Enumerations';
import { type Consent, signPayment } from '@/payment/sign';
import { type PaymentSignature, Services, type TransferAnswer } from '@/services';
import type { TransferOrder } from './TransferOrder';

/** Throws if a text is missing that the request needs. This happens before anything is sent. */
function required(value: string | null | undefined) {
  if (!value) throw new Error('The transfer lacks a number or a code');
  return value;
}

/** The receiver's number as the bank wants it: a deposit number inside a bank, an IBAN between banks. */
const receiver = ({ transferInfo, transferType }: Pick<TransferOrder, 'transferInfo' | 'transferType'>) => {
  const { depositNumber, iban } = transferInfo.destination.value;
  return required(transferType === 'DEPOSIT_TO_DEPOSIT_TRANSFER' ? depositNumber : iban);
};

/** Lets the bank send its code for a transfer from a deposit. */
export const askForTicket = (order: Pick<TransferOrder, 'amount' | 'transferInfo' | 'transferType'>) =>
  Services.transfer.generateTicket({
    bankId: order.transferInfo.source.bankId,
    amount: order.amount.value,
    sourceDepositNumber: required(order.transferInfo.source.value.depositNumber),
    ticketServiceType: ticketTypeNames[order.transferType as Exclude<keyof typeof ticketTypeNames, 'LOGIN'>],
    destination: receiver(order),
  });

/** The phone's signature for a transfer from a deposit. */
export const getSignature = (order: TransferOrder, released: Consent) =>
  signPayment(
    released,
    order.transferType,
    required(order.transferInfo.source.value.depositNumber),
    receiver(order),
    order.amount.value,
  );

/** Makes the request of a transfer from a deposit, and returns what sends it. */
export function depositRequest(order: TransferOrder, proof?: PaymentSignature): () => Promise<TransferAnswer> {
  const { internal, instant, ach, rtgs } = Services.transfer.transfer;
  const { source, destination } = order.transferInfo;
  const { title } = destination;
  const depositNumber = required(source.value.depositNumber);
  const note = order.description || null;
  const ticket = proof ? null : required(order.ticket);
  const common = {
    bankId: source.bankId,
    sourceDepositNumber: depositNumber,
    originalSource: { depositNumber },
    amount: order.amount.value,
    description: note,
    destinationDescription: note,
    reasonCode: order.reasonCode ?? null,
    signature: proof?.signature ?? null,
    timestamp: proof?.timestamp ?? null,
    pin: ticket,
    ticket,
    payId: null,
  };
  if (order.transferType === 'DEPOSIT_TO_DEPOSIT_TRANSFER') {
    const number = receiver(order);
    const originalDestination = { depositNumber: number };
    return () =>
      internal({ ...common, originalDestination, destinationDepositNumber: number, destinationOwnerName: title });
  }
  const iban = receiver(order);
  const between = { ...common, originalDestination: { iban }, destinationIban: iban };
  switch (order.transferType) {
    case 'INSTANT_INTERBANK_TRANSFER':
      return () => instant({ ...between, destinationIbanOwnerName: title });
    case 'ACH_TRANSFER':
      return () => ach({ ...between, ownerName: title, transferDescription: note });
    case 'RTGS_TRANSFER':
      return () => rtgs({ ...between, receiverName: title, receiverLastname: title });
    default:
      throw new Error(`A deposit can't send a transfer of the kind ${order.transferType}`);
  }
}

/** Announces a transfer from card to card, makes its request, and returns what sends it. */
export async function cardRequest(order: TransferOrder): Promise<() => Promise<TransferAnswer>> {
  const { source, destination } = order.transferInfo;
  const pan = required(source.value.pan);
  const destinationPan = required(destination.value.pan);
  const secrets = {
    pin: required(order.ticket),
    cvv2: required(order.cvv2),
    expireDate: required(order.expireDate),
  };
  const { transactionId } = await Services.transfer.transactionId({ sourcePan: pan, destinationPan });
  const body = {
    ...secrets,
    bankId: source.bankId,
    amount: order.amount.value,
    pan,
    destinationPan,
    twoPhaseReferenceCode: required(transactionId),
    originalSource: { pan },
    originalDestination: { pan: destinationPan },
    description: order.description ?? '',
  };
  return () => Services.transfer.transfer.card(body);
}
