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

/** By the kind of transfer, in the order in which they are offered. */
export type TransferPreviewAnswer = Record<
  string,
  {
    supported: boolean;
    previewDetailDto?: { commissionAmount?: number; estimatedSettlementDate?: string; instantSettlement?: boolean };
  } | null
>;

export interface TransferAnswer {
  trackingNumber?: string;
  [field: string]: unknown;
}

export const transfer = {
  inquiry: {
    card: ask<{ pan: string }, OwnerAnswer>(transferEndpoints.inquiry.card, 'pan'),
    deposit: send<{ bankId: number; depositNumber: string }, OwnerAnswer>(transferEndpoints.inquiry.deposit, 'bankId'),
    iban: send<{ iban: string }, OwnerAnswer & { ownersInfo?: OwnerAnswer[] }>(transferEndpoints.inquiry.iban),
  },
  reasons: ask<void, { transactionReasons?: { code: string | number; description: string }[] }>(
    transferEndpoints.reasons,
  ),
  information: ask<{ bankId: number; transferType: string }, unknown>(
    transferEndpoints.information,
    'bankId',
    'transferType',
  ),
  generateTicket: send<
    {
      bankId: number;
      amount: number | string | undefined;
      sourceDepositNumber: string | undefined;
      ticketServiceType: string;
      destination: string | undefined;
    },
    unknown
  >(transferEndpoints.generateTicket, 'bankId'),
  otpCard: send<
    {
      bankId: number;
      cardInfoDto: { pan: string };
      destinationBankAccountInfo: object;
      amount: number | string | undefined;
    },
    unknown
  >(transferEndpoints.otpCard, 'bankId'),
  otpPayment: send<object, unknown>(atQuv(transferEndpoints.otpPayment)),
  transferPreview: send<
    {
      bankId: number;
      amount: number | string | undefined;
      sourceType: string | undefined;
      destinationType: string | undefined;
      destinationBankId: number | null | undefined;
    },
    TransferPreviewAnswer
  >(transferEndpoints.preview, 'bankId'),
  transfer: {
    card: send<{ bankId: number }, TransferAnswer>(transferEndpoints.transfer.card, 'bankId'),
    internal: send<{ bankId: number }, TransferAnswer>(transferEndpoints.transfer.internal, 'bankId'),
    instant: send<{ bankId: number }, TransferAnswer>(transferEndpoints.transfer.instant, 'bankId'),
    ach: send<{ bankId: number }, TransferAnswer>(transferEndpoints.transfer.ach, 'bankId'),
    rtgs: send<{ bankId: number }, TransferAnswer>(transferEndpoints.transfer.rtgs, 'bankId'),
  },
  transactionId: send<{ sourcePan: string; destinationPan: string }, { transactionId?: string }>(
    transferEndpoints.transactionId,
  ),
};
