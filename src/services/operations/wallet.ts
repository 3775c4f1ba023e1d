import { get, post } from '../endpoint';
import { ask, send } from '../operation';
import type { FromDeposit, FromWallet, PageRequest, PaymentSignature, RialText } from './shared';

export const walletEndpoints = {
  walletList: get('/api/wallet'),
  statement: post('/api/wallet/statements/search'),
  balance: post('/api/wallet/balance-calculation'),
  chargeIPG: post('/api/wallet/charge/ipg'),
  chargePaymentService: post('/api/wallet/charge/payment-service'),
  withdraw: post('/api/wallet/withdraw'),
  getWithdrawDsttinationsList: get('/api/wallet/withdraw/destination'),
  setWithdrawDestination: post('/api/wallet/withdraw/destination'),
  withdrawCommission: post('/api/wallet/withdraw/calculate-commission'),
};

/** The payment gateways at which the wallet is filled. */
export const IpgType = { PEC: 'PEC' } as const;
export type IpgType = keyof typeof IpgType;

export const WalletStatementType = {
  SYSTEM_CHARGE: 'SYSTEM_CHARGE',
  IPG_CHARGE: 'IPG_CHARGE',
  PAYMENT: 'PAYMENT',
  REVERSE: 'REVERSE',
  WITHDRAW_CREDIT: 'WITHDRAW_CREDIT',
} as const;
export type WalletStatementType = keyof typeof WalletStatementType;

export const WalletStatementStatus = {
  SUCCESSFUL: 'SUCCESSFUL',
  WAIT_FOR_ROLLBACK: 'WAIT_FOR_ROLLBACK',
  WAIT_FOR_RETRY: 'WAIT_FOR_RETRY',
  ROLLED_BACK: 'ROLLED_BACK',
  WAIT_FOR_KARTABL_REGISTRATION: 'WAIT_FOR_KARTABL_REGISTRATION',
  KARTABL_REGISTERED: 'KARTABL_REGISTERED',
  FAILED: 'FAILED',
} as const;
export type WalletStatementStatus = keyof typeof WalletStatementStatus;

export interface WalletStatement {
  trackingCode: string | number;
  transactionDate: string;
  /** Negative when money left the wallet. */
  amount: number;
  description?: string;
  status: WalletStatementStatus;
  type: WalletStatementType;
  clientTitle?: string;
}

export interface WithdrawDestination {
  iban: string;
  title?: string;
}

interface WalletAmount extends FromWallet {
  amount: RialText;
}

export const WalletApi = {
  getWalletList: ask<void, void>(walletEndpoints.walletList),
  statementsList: send<FromWallet & PageRequest, { statements: WalletStatement[]; hasMoreItem?: boolean }>(
    walletEndpoints.statement,
    { statements: [] },
  ),
  walletBalance: send<FromWallet, { balance: number }>(walletEndpoints.balance),
  chargeIpg: send<{ amount: number; ipgType: string }, { ipgUrl: string }>(walletEndpoints.chargeIPG),
  chargePaymentService: send<WalletAmount & FromDeposit & PaymentSignature, { trackingCode?: string }>(
    walletEndpoints.chargePaymentService,
  ),
  withdraw: send<WalletAmount & { iban: string }, { trackingCode?: string }>(walletEndpoints.withdraw),
  getWithdrawDestinations: ask<void, { userWithdrawDestinations: WithdrawDestination[] }>(
    walletEndpoints.getWithdrawDsttinationsList,
    { userWithdrawDestinations: [] },
  ),
  setWithdrawDestination: send<{ iban: string }, void>(walletEndpoints.setWithdrawDestination),
  getWithdrawCommission: send<WalletAmount, { commission?: number }>(walletEndpoints.withdrawCommission),
};
