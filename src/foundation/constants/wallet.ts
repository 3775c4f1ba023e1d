/**
 * Names the two ways to charge a wallet.
 */
export const wallet = {
  wallet: {
    chargeWalletByPaymentService: 'CHARGE_WALLET_BY_PAYMENT_SERVICE',
    chargeWalletByPaymentGateway: 'CHARGE_WALLET_BY_PAYMENT_GATEWAY',
  },
} as const;
