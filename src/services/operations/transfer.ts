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

/** The owner of an account that somebody asks for. */
export interface OwnerAnswer {
  firstname?: string;
  lastname?: string;
  depositNumber?: string;
  iban?: string;
}

/** What a transfer between banks is for. The code goes back as the server gave it. */
export interface TransferReason {
  code: string | number;
  description: string;
}

export interface TransferPreviewRequest {
  /** The source's bank, as in all requests here. */
  bankId: number;
  amount: number;
  sourceType: string | undefined;
  destinationType: string | undefined;
  destinationBankId: number | null | undefined;
}

/** By the kind of transfer, in the order in which they are offered. */
export type TransferPreviewAnswer = Record<
  string,
  {
    supported: boolean;
    previewDetailDto?: { commissionAmount?: number; estimatedSettlementDate?: string; instantSettlement?: boolean };
  } | null
>;

export interface TicketRequest {
  bankId: number;
  amount: number;
  sourceDepositNumber: string;
  ticketServiceType: 'NORMAL_TRANSFER' | 'INSTANT_INTERBANK_TRANSFER' | 'ACH_TRANSFER' | 'RTGS_TRANSFER';
  /** The receiving deposit's number inside a bank, its IBAN between banks. */
  destination: string;
}

/** What every transfer from a deposit sends. Either the signature and its time are set, or the bank's SMS ticket. */
interface DepositTransferRequest {
  bankId: number;
  sourceDepositNumber: string;
  amount: number;
  description: string | null;
  destinationDescription: string | null;
  reasonCode: TransferReason['code'] | null;
  originalSource: { depositNumber: string };
  signature: string | null;
  timestamp: number | null;
  /** The ticket stands in both. */
  pin: string | null;
  ticket: string | null;
  payId: string | null;
}

interface InterbankTransferRequest extends DepositTransferRequest {
  originalDestination: { iban: string };
  destinationIban: string;
}

export interface InternalTransferRequest extends DepositTransferRequest {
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
  /** Both hold the whole name. */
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
  /** The `transactionId` that was asked for before. */
  twoPhaseReferenceCode: string;
  originalSource: { pan: string };
  originalDestination: { pan: string };
  description: string;
}

export interface TransferAnswer {
  /** Its absence doesn't tell that no money has moved. */
  trackingNumber?: string;
}

export const transfer = {
  inquiry: {
    card: ask<{ pan: string }, OwnerAnswer>(transferEndpoints.inquiry.card, 'pan'),
    deposit: send<{ bankId: number; depositNumber: string }, OwnerAnswer>(transferEndpoints.inquiry.deposit, 'bankId'),
    iban: send<{ iban: string }, OwnerAnswer & { ownersInfo?: OwnerAnswer[] }>(transferEndpoints.inquiry.iban),
  },
  reasons: ask<void, { transactionReasons?: TransferReason[] }>(transferEndpoints.reasons),
  information: ask<{ bankId: number; transferType: string }, void>(
    transferEndpoints.information,
    'bankId',
    'transferType',
  ),
  generateTicket: send<TicketRequest, void>(transferEndpoints.generateTicket, 'bankId'),
  /** The card's bank sends its second PIN for a transfer. */
  otpCard: send<
    { bankId: number; cardInfoDto: { pan: string }; destinationBankAccountInfo: { pan: string }; amount: number },
    void
  >(transferEndpoints.otpCard, 'bankId'),
  /** The card's second PIN for a payment to Quv. */
  otpPayment: send<
    {
      cardInfoDto: { pan: string };
      amount: number;
      paymentType: 'PAYMENT_SERVICE';
      paymentDetail: { paymentServiceDetail: { paymentServiceId: string } };
    },
    void
  >(atQuv(transferEndpoints.otpPayment)),
  transferPreview: send<TransferPreviewRequest, TransferPreviewAnswer>(transferEndpoints.preview, 'bankId'),
  transfer: {
    card: send<CardTransferRequest, TransferAnswer>(transferEndpoints.transfer.card, 'bankId'),
    internal: send<InternalTransferRequest, TransferAnswer>(transferEndpoints.transfer.internal, 'bankId'),
    instant: send<InstantTransferRequest, TransferAnswer>(transferEndpoints.transfer.instant, 'bankId'),
    ach: send<AchTransferRequest, TransferAnswer>(transferEndpoints.transfer.ach, 'bankId'),
    rtgs: send<RtgsTransferRequest, TransferAnswer>(transferEndpoints.transfer.rtgs, 'bankId'),
  },
  /** The reference that a card transfer has to carry. */
  transactionId: send<{ sourcePan: string; destinationPan: string }, { transactionId?: string }>(
    transferEndpoints.transactionId,
  ),
};
