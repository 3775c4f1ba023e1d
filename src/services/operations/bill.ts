import { type ApiEndpoint, anyAnswer, encryptedRequest, get, longPayment, patch, post, put, remove } from '../endpoint';
import { ask, send, stream } from '../operation';
import type { FromCredit, FromDeposit, FromWallet, PaymentSignature, WalletType } from './shared';

export const billEndpoints = {
  inquiry: {
    water: get('/api/bill/inquiry/water'),
    gas: post('/api/bill/inquiry/gas-bill'),
    electricity: get('/api/bill/inquiry/electricity'),
    telephone: get('/api/bill/inquiry/telephone'),
    mobile: get('/api/bill/inquiry/mobile'),
    more: post('/api/bill/inquiry/pay-id'),
    batch: get('/api/bill/inquiry/batch', anyAnswer),
  },
  pay: {
    water: post('/api/bill/pay/water', encryptedRequest),
    telephone: post('/api/bill/pay/telephone', encryptedRequest),
    mobile: post('/api/bill/pay/mobile', encryptedRequest),
    gas: post('/api/bill/pay/gas', encryptedRequest),
    electricity: post('/api/bill/pay/electricity', encryptedRequest),
    batch: post('/api/bill/pay/batch', encryptedRequest, anyAnswer, longPayment),
    payBillsWithMavolin: post('/api/bill/pay/mavolin/batch', encryptedRequest, anyAnswer, longPayment),
    wallet: post('/api/bill/pay/wallet/{0}', encryptedRequest),
    batchWallet: post('/api/bill/pay/wallet/batch', encryptedRequest, longPayment),
    payId: post('/api/bill/pay/pay-id', encryptedRequest),
  },
  creditPay: post('/api/bill/pay/mavolin/{0}', encryptedRequest),
  list: get('/api/bill'),
  save: put('/api/bill'),
  delete: remove('/api/bill/{0}'),
  update: patch('/api/bill/{0}'),
};

/** The kind of a bill, as saved bills name it. "OTHER" stands for all that are paid by bill id and payment id. */
export type BillType =
  | 'GAS'
  | 'GAS_BY_BILL_ID'
  | 'ELECTRICITY'
  | 'WATER'
  | 'TELEPHONE'
  | 'MOBILE'
  | 'OTHER'
  | 'MUNICIPALITY'
  | 'DRIVING_OFFENCE'
  | 'TAX';

export type BillTermType = 'MID_TERM' | 'END_TERM';

/** The fields that identify a bill depend on its kind. */
export interface BillById {
  billId: string;
}
export type GasBill = BillById | { subscriptionId: string };
export interface TelephoneBill {
  phoneNumber: string;
}
export interface MobileBill {
  mobileNumber: string;
}
export interface BillByPayId extends BillById {
  payId: string;
}

/** The fields that identify a bill, by its kind as the addresses of payments name it. */
export interface BillFields {
  water: BillById;
  gas: GasBill;
  electricity: BillById;
  telephone: TelephoneBill;
  mobile: MobileBill;
  'pay-id': BillByPayId;
}
export type BillPath = keyof BillFields;
/** A bill as inquiries name it. The type check refuses fields that belong to another kind. */
export type NamedBill<Kind extends BillPath = BillPath> = {
  [Type in Kind]: { type: Type; fields: BillFields[Type] };
}[Kind];

interface Term {
  billTermType: BillTermType;
}
interface InquiredType {
  /** The `billType` from the answer to the inquiry. */
  billType: string;
}
/** What a payment says besides. */
interface PaymentFields extends BillFields {
  telephone: TelephoneBill & Term;
  mobile: MobileBill & Term;
  'pay-id': BillByPayId & InquiredType;
}
/** A bill to pay. */
export type PayableBill = { [Type in BillPath]: { type: Type; fields: PaymentFields[Type] } }[BillPath];

export interface BillInquiryDto {
  billId: string;
  payId: string;
  amount: number;
  /** Is paid in addition to the amount. */
  commission: number;
  paymentDeadline?: string;
  requestId?: string;
  /** Only set if the bill was asked for by its payment id: its real kind. */
  billType?: string;
}

export interface BillInquiryAnswer {
  endTermBillInquiryDto?: BillInquiryDto;
  /** Only telephone and mobile bills have two terms. */
  midTermBillInquiryDto?: BillInquiryDto;
}

/** The answer for one bill, when several are asked for at once. */
export interface BatchBillInquiryEvent {
  id: number;
  exceptionOccurred: boolean;
  billsInquiryResponseDto?: BillInquiryAnswer;
  exceptionParam?: { errorCode: string };
}

export interface BillPaymentAnswer {
  /** If it is missing, the bill may still have been paid. */
  traceNumber?: string;
  paymentDate?: string;
}

export interface BatchBillPaymentRequest extends PaymentSignature {
  bills: { id: number; billTermType: BillTermType }[];
}

/** The answer for one bill, when several are paid at once. */
export interface BatchBillPaymentEvent {
  id: number;
  exceptionOccurred: boolean;
  billPaymentResponseDto?: BillPaymentAnswer;
  /** Why the bill was not paid, if the server tells it. */
  exceptionParam?: { errorCode: string };
}

export interface BillDto {
  id: number;
  billType: BillType;
  parameterValue: string;
  nickname?: string;
  autoPaymentEnabled?: boolean;
  /** Empty if the bill is paid as soon as it is issued. */
  autoPaymentDayOfMonth?: number;
  autoPaymentMaxAmount?: number;
  depositDto?: {
    id: number;
    bankId: number | string;
    depositNumber: string;
    referenceCustomerName?: string;
    depositGroupType?: string;
  };
  companyDto?: { id: number };
  walletType?: string;
}

export interface UpdateBillRequest {
  id: string;
  nickname: string | undefined;
  autoPaymentEnabled: boolean;
  autoPaymentDayOfMonth?: number | null;
  autoPaymentMaxAmount?: number | null;
  /** The source of automatic payments: at most one of the following. */
  depositId?: string;
  companyId?: string;
  walletType?: WalletType;
}

const inquireByPayId = send(billEndpoints.inquiry.more)<BillByPayId, { amount: number; billType: string }>();

type PaymentRequest = PayableBill['fields'] & PaymentSignature;

const payFromDeposit = <Endpoint extends ApiEndpoint>(endpoint: Endpoint) =>
  send(endpoint)<PaymentRequest & FromDeposit, BillPaymentAnswer>();

export const BillApi = {
  inquiry: {
    water: send(billEndpoints.inquiry.water)<BillById, BillInquiryAnswer>(),
    gas: send(billEndpoints.inquiry.gas)<GasBill, BillInquiryAnswer>(),
    electricity: send(billEndpoints.inquiry.electricity)<BillById, BillInquiryAnswer>(),
    telephone: send(billEndpoints.inquiry.telephone)<TelephoneBill, BillInquiryAnswer>(),
    mobile: send(billEndpoints.inquiry.mobile)<MobileBill, BillInquiryAnswer>(),
    /** Changes the answer to the form of the others. */
    async other({ billId, payId }: BillByPayId): Promise<BillInquiryAnswer> {
      const { amount, billType } = await inquireByPayId({ billId, payId });
      return { endTermBillInquiryDto: { billId, payId, commission: 0, amount, billType } };
    },
    batch: stream(billEndpoints.inquiry.batch)<{ ids: string[] }, BatchBillInquiryEvent>(),
  },
  pay: {
    water: payFromDeposit(billEndpoints.pay.water),
    gas: payFromDeposit(billEndpoints.pay.gas),
    electricity: payFromDeposit(billEndpoints.pay.electricity),
    telephone: payFromDeposit(billEndpoints.pay.telephone),
    mobile: payFromDeposit(billEndpoints.pay.mobile),
    payId: payFromDeposit(billEndpoints.pay.payId),
    wallet: send(billEndpoints.pay.wallet)<PaymentRequest & FromWallet & { type: BillPath }, BillPaymentAnswer>('type'),
    batch: stream(billEndpoints.pay.batch)<BatchBillPaymentRequest & FromDeposit, BatchBillPaymentEvent>(),
    batchCreditPay: stream(billEndpoints.pay.payBillsWithMavolin)<
      BatchBillPaymentRequest & FromCredit,
      BatchBillPaymentEvent
    >(),
    batchWallet: stream(billEndpoints.pay.batchWallet)<BatchBillPaymentRequest & FromWallet, BatchBillPaymentEvent>(),
  },
  creditPay: {
    pay: send(billEndpoints.creditPay)<PaymentRequest & FromCredit & { type: BillPath }, BillPaymentAnswer>('type'),
  },
  save: send(billEndpoints.save)<{ parameterValue: string; billType: BillType; nickname: string }, void>(),
  list: ask(billEndpoints.list)<void, { billDtoList: BillDto[] }>({ billDtoList: [] }),
  delete: ask(billEndpoints.delete)<{ id: string }, void>('id'),
  update: send(billEndpoints.update)<UpdateBillRequest, void>('id'),
};
