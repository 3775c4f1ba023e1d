import { encryptedAnswer, get, post } from '../endpoint';
import { ask, send } from '../operation';
import type { RialText } from './shared';

export const creditEndpoints = {
  status: get('/api/credit/status'),
  companies: get('/api/credit/company/all?fetchLogo=true'),
  company: post('/api/credit/company'),
  withDraw: post('/api/credit/company/withdraw'),
  info: post('/api/credit/deposit/info'),
  companiesForPay: get('/api/credit/companies'),
  withdrawPreview: post('/api/credit/company/withdraw/preview'),
  getUserCreditUsageSummary: post('/api/credit/company/usage-summary'),
  generateOtp: {
    secret: post('/api/otp-data/secret', encryptedAnswer),
    transactions: get('/api/otp-data/transactions'),
  },
};

/** Credit that grows with each day of the month, or is the same in all of it. */
export const CREDIT_TYPE = { DAILY_RECALCULATION: 'DAILY_RECALCULATION', MONTHLY_FIXED: 'MONTHLY_FIXED' } as const;
export type CREDIT_TYPE = keyof typeof CREDIT_TYPE;

/** What is paid from a credit line after a one-time code. */
export const TransactionType = {
  MOBILE_RECHARGE: 'MOBILE_RECHARGE',
  CAR_SERVICES: 'CAR_SERVICES',
  BILL_PAYMENT: 'BILL_PAYMENT',
  PURCHASE: 'PURCHASE',
} as const;
export type TransactionType = keyof typeof TransactionType;

export interface CompanyListItem {
  id: number;
  name: string;
  /** PNG pictures in base64. */
  logo: string;
  darkLogo: string;
  profileColor: string;
  darkProfileColor: string;
  withdrawEnabled: boolean;
  withdrawCommissionFactor: number;
}

/** What a company grants in this month, and how much of it is left. */
export interface CompanyCreditInfo {
  availableAmount: number;
  /** The part that can be withdrawn as cash. */
  availableWithdrawAmount: number;
  /** What has been used, also for purchases and bills. */
  cashOutDoneAmount: number;
  /** All credit of the month. */
  cashOutLimitAmount?: number;
  /** How often cash can be withdrawn in a month. Without it there is no limit. */
  cashOutLimitCount?: number;
  cashOutDoneCount?: number;
  minimumWithdrawalAmount?: number;
  withdrawCommissionPercent?: number;
  /** The first and last day of the Jalali month on which cash can be withdrawn. */
  withdrawStartDayOfMonth?: number;
  withdrawEndDayOfMonth?: number;
  withdrawEnabled: boolean;
  creditType: CREDIT_TYPE;
  initialCredit?: number;
  appliedDaysCount?: number;
  monthlyRawCredit?: number;
}

/** The deposit that the company would pay cash to, if it knows one, and the commission. */
export interface WithdrawPreviewResult {
  cashoutDepositNumber?: string;
  cashoutIban?: string;
  cashoutBankId?: number;
  cashoutResourceOwnerName?: string;
  isDepositStatusValid?: boolean;
  commission?: number;
  commissionDescription?: string;
}

export interface CreditUsageSummary {
  totalAmount: number;
  billPaymentAmount: number;
  mobileRechargePaymentAmount: number;
  thirdPartyPurchaseAmount: number;
  vendorPurchaseAmount: number;
  withdrawAmount: number;
}

/** A purchase from a credit line that has to be confirmed with a one-time code. */
export interface OtpTransactionData {
  otpCreationPayload: string;
  otpLength: number;
  otpExpirationDurationSeconds: number;
  /** Without it the code doesn't expire. */
  remainingTtl?: number;
  issuanceSequence?: number;
  transactionType: TransactionType;
  amount: number;
  description: string;
}

export const CreditApi = {
  status: ask(creditEndpoints.status)<void, { hasCreditWallet: boolean }>(),
  companies: ask(creditEndpoints.companies)<{ fetchLogo: boolean } | undefined, { companyList: CompanyListItem[] }>({
    companyList: [],
  }),
  company: send(creditEndpoints.company)<{ companyId: number }, CompanyCreditInfo>(),
  withDraw: send(creditEndpoints.withDraw)<{ companyId: number; amount: RialText }, { trackingCode?: string }>(),
  companiesForPay: ask(creditEndpoints.companiesForPay)<void, void>(),
  withdrawPreview: send(creditEndpoints.withdrawPreview)<
    { companyId: number; amount: RialText },
    WithdrawPreviewResult
  >(),
  summeryReport: send(creditEndpoints.getUserCreditUsageSummary)<
    { companyId: number; from: string; to: string },
    CreditUsageSummary
  >(),
  /** Sets the deposit to which cash from the credit line is paid. */
  info: send(creditEndpoints.info)<{ companyId: number; depositId: number }, void>(),
  generateOtp: {
    secret: send(creditEndpoints.generateOtp.secret)<Record<string, never>, { secretKey: string }>(),
    transactions: ask(creditEndpoints.generateOtp.transactions)<void, { otpTransactionData: OtpTransactionData[] }>({
      otpTransactionData: [],
    }),
  },
};
