import { encryptedRequest, get, post } from '../endpoint';
import { ask, atQuv, send } from '../operation';

export const transferEndpoints = {
  inquiry: {
    card: get('/api/card/inquiry?pan={0}'),
    deposit: get('/api/bank/{0}/deposit/iban'),
    iban: post('/api/general/iban/info'),
  },
  reasons: get('/api/general/transaction-reasons'),
  information: get('/api/bank/{0}/transfer/information?transferType={1}'),
  generateTicket: post('/api/bank/{0}/otp/generate-ticket', encryptedRequest),
  otpCard: post('/api/bank/{0}/otp/transfer/card', encryptedRequest),
  otpPayment: post('/api/bank/{0}/otp/payment', encryptedRequest),
  preview: post('/api/bank/{0}/transfer/preview'),
  transfer: {
    card: post('/api/bank/{0}/transfer/card', encryptedRequest),
    internal: post('/api/bank/{0}/transfer/internal/normal', encryptedRequest),
    instant: post('/api/bank/{0}/transfer/instant-interbank', encryptedRequest),
    ach: post('/api/bank/{0}/transfer/ach/normal', encryptedRequest),
    rtgs: post('/api/bank/{0}/transfer/rtgs', encryptedRequest),
  },
  transactionId: post('/api/card/transactionId'),
};

/** The owner of a card, deposit or IBAN. */
export interface OwnerAnswer {
  firstname?: string;
  lastname?: string;
  depositNumber?: string;
  iban?: string;
}

/** A reason for a transfer between banks. Its code is sent as the server gave it. */
export interface TransferReason {
  code: string | number;
  description: string;
}

export interface TransferPreviewRequest {
  /** The bank of the source, here as in all requests for transfers. */
  bankId: number;
  amount: number;
  sourceType: string | undefined;
  destinationType: string | undefined;
  destinationBankId: number | null | undefined;
}

/** By the kind of transfer, in the order in which they are offered. */
export type TransferPreviewAnswer = Record<
  string,
  | {
      supported: boolean;
      previewDetailDto?: { commissionAmount?: number; estimatedSettlementDate?: string; instantSettlement?: boolean };
    }
  | undefined
>;

export interface TicketRequest {
  bankId: number;
  amount: number;
  sourceDepositNumber: string;
  ticketServiceType: 'NORMAL_TRANSFER' | 'INSTANT_INTERBANK_TRANSFER' | 'ACH_TRANSFER' | 'RTGS_TRANSFER';
  /** The receiving deposit's number inside a bank, its IBAN between banks. */
  destination: string;
}

/**
 * The fields that all transfers from a deposit have. The person's consent is either `signature` with `timestamp`, or the
 * code from the bank's SMS, which is sent both as `pin` and as `ticket`. The other two are null.
 */
interface TransferRequestData {
  bankId: number;
  sourceDepositNumber: string;
  amount: number;
  description: string | null;
  destinationDescription: string | null;
  reasonCode: TransferReason['code'] | null;
  originalSource: { depositNumber: string };
  signature: string | null;
  timestamp: number | null;
  pin: string | null;
  ticket: string | null;
  payId: string | null;
}

interface InterbankTransferRequest extends TransferRequestData {
  originalDestination: { iban: string };
  destinationIban: string;
}

export interface InternalTransferRequest extends TransferRequestData {
  originalDestination: { depositNumber: string };
  destinationDepositNumber: string;
  destinationOwnerName: string;
}

export interface InstantTransferRequest extends InterbankTransferRequest {
  destinationIbanOwnerName: string;
}

export interface AchTransferRequest extends InterbankTransferRequest {
  ownerName: string;
  transferDescription: string | null;
}

export interface RtgsTransferRequest extends InterbankTransferRequest {
  /** Both are the full name. */
  receiverName: string;
  receiverLastname: string;
}

export interface CardTransferRequest {
  bankId: number;
  amount: number;
  pan: string;
  destinationPan: string;
  /** The card's second PIN. */
  pin: string;
  cvv2: string;
  /** Year and month, two digits each. */
  expireDate: string;
  /** The `transactionId` of the request before. */
  twoPhaseReferenceCode: string;
  originalSource: { pan: string };
  originalDestination: { pan: string };
  description: string;
}

export interface TransferAnswer {
  /** If it is missing, the transfer may still have been carried out. */
  trackingNumber?: string;
}

export const TransferApi = {
  inquiry: {
    card: ask(transferEndpoints.inquiry.card)<{ pan: string }, OwnerAnswer>('pan'),
    deposit: send(transferEndpoints.inquiry.deposit)<{ bankId: number; depositNumber: string }, OwnerAnswer>('bankId'),
    iban: send(transferEndpoints.inquiry.iban)<{ iban: string }, OwnerAnswer & { ownersInfo: OwnerAnswer[] }>({
      ownersInfo: [],
    }),
  },
  reasons: ask(transferEndpoints.reasons)<void, { transactionReasons: TransferReason[] }>({ transactionReasons: [] }),
  information: ask(transferEndpoints.information)<{ bankId: number; transferType: string }, void>(
    'bankId',
    'transferType',
  ),
  generateTicket: send(transferEndpoints.generateTicket)<TicketRequest, void>('bankId'),
  /** Makes the card's bank send the second PIN for a transfer. */
  otpCard: send(transferEndpoints.otpCard)<
    { bankId: number; cardInfoDto: { pan: string }; destinationBankAccountInfo: { pan: string }; amount: number },
    void
  >('bankId'),
  /** Makes Quv send the card's second PIN for a payment to itself. */
  otpPayment: send(atQuv(transferEndpoints.otpPayment))<
    {
      cardInfoDto: { pan: string };
      amount: number;
      paymentType: 'PAYMENT_SERVICE';
      paymentDetail: { paymentServiceDetail: { paymentServiceId: string } };
    },
    void
  >(),
  transferPreview: send(transferEndpoints.preview)<TransferPreviewRequest, TransferPreviewAnswer>('bankId'),
  transfer: {
    card: send(transferEndpoints.transfer.card)<CardTransferRequest, TransferAnswer>('bankId'),
    internal: send(transferEndpoints.transfer.internal)<InternalTransferRequest, TransferAnswer>('bankId'),
    instant: send(transferEndpoints.transfer.instant)<InstantTransferRequest, TransferAnswer>('bankId'),
    ach: send(transferEndpoints.transfer.ach)<AchTransferRequest, TransferAnswer>('bankId'),
    rtgs: send(transferEndpoints.transfer.rtgs)<RtgsTransferRequest, TransferAnswer>('bankId'),
  },
  /** Has to be asked for before a transfer from card to card, which sends it as `twoPhaseReferenceCode`. */
  transactionId: send(transferEndpoints.transactionId)<
    { sourcePan: string; destinationPan: string },
    { transactionId?: string }
  >(),
};
