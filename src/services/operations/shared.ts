/** An amount in whole rials, for requests that send it as text: "1000", not "1,000". */
export type RialText = `${number}`;

export interface PageRequest {
  offset: number;
  length: number;
}

/** The phone's signature for a payment, and the time that was signed with it: the request has to carry the same. */
export interface PaymentSignature {
  signature: string;
  timestamp: number;
}

export const WalletType = { CASH: 'CASH' } as const;
export type WalletType = keyof typeof WalletType;

/** The source of a payment for a bill or a top-up: a deposit, a company's credit line or the wallet. */
export interface FromDeposit {
  depositId: number;
}
export interface FromCredit {
  companyId: number;
}
export interface FromWallet {
  walletType: WalletType;
}
