/*
 * Covers the wallet's requests: its list, balance and statements, filling it through a gateway or
 * from a deposit, and withdrawing to an IBAN. `walletEndpoints` holds the paths, and `WalletApi`
 * gives each one its request and answer types through `ask` or `send`. The constant objects double
 * as the types of a statement's fields.
 */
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
/**
 * A type and a constant may share a name, so one import serves both. The type is made of the
 * object's keys.
 */
export type IpgType = keyof typeof IpgType;

/**
 * Each key has to equal its value, because the type below is built from the keys while code that
 * reads `WalletStatementType.PAYMENT` gets the value. With `PAYMENT: 'PAY'` the type would still
 * demand 'PAYMENT'.
 */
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
/**
 * A status added to the object above becomes part of this type by itself.
 */
export type WalletStatementStatus = keyof typeof WalletStatementStatus;

export interface WalletStatement {
  /**
   * May be a number here, while the answers to charging and withdrawing type it as a string, so
   * convert it before comparing the two.
   */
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

/**
 * Shared by charging from a deposit, withdrawing and asking for the commission. These take the
 * amount as `RialText`, whereas `chargeIpg` takes a number.
 */
interface WalletAmount extends FromWallet {
  amount: RialText;
}

/**
 * Reading and setting the withdraw destinations use the same path and differ only in GET and POST.
 * The lists for statements and destinations are given an empty array as their starting value.
 */
export const WalletApi = {
  getWalletList: ask(walletEndpoints.walletList)<void, void>(),
  statementsList: send(walletEndpoints.statement)<
    FromWallet & PageRequest,
    { statements: WalletStatement[]; hasMoreItem?: boolean }
  >({ statements: [] }),
  walletBalance: send(walletEndpoints.balance)<FromWallet, { balance: number }>(),
  chargeIpg: send(walletEndpoints.chargeIPG)<{ amount: number; ipgType: string }, { ipgUrl: string }>(),
  chargePaymentService: send(walletEndpoints.chargePaymentService)<
    WalletAmount & FromDeposit & PaymentSignature,
    { trackingCode?: string }
  >(),
  withdraw: send(walletEndpoints.withdraw)<WalletAmount & { iban: string }, { trackingCode?: string }>(),
  getWithdrawDestinations: ask(walletEndpoints.getWithdrawDsttinationsList)<
    void,
    { userWithdrawDestinations: WithdrawDestination[] }
  >({ userWithdrawDestinations: [] }),
  setWithdrawDestination: send(walletEndpoints.setWithdrawDestination)<{ iban: string }, void>(),
  getWithdrawCommission: send(walletEndpoints.withdrawCommission)<WalletAmount, { commission?: number }>(),
};
