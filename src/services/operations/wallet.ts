import { get, post } from '../endpoint';
import { ask, send } from '../operation';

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

export const wallet = {
  getWalletList: ask<void>(walletEndpoints.walletList),
  statementsList: send<{ offset: number; length: number; walletType: string }>(walletEndpoints.statement),
  walletBalance: send<{ walletType: string }, { balance: number }>(walletEndpoints.balance),
  chargeIpg: send<{ amount: number; ipgType: string }, { ipgUrl: string }>(walletEndpoints.chargeIPG),
  chargePaymentService: send<object>(walletEndpoints.chargePaymentService),
  withdraw: send<{ walletType: string; amount: number | string; iban: string }>(walletEndpoints.withdraw),
  getWithdrawDestinations: ask<void>(walletEndpoints.getWithdrawDsttinationsList),
  setWithdrawDestination: send<{ iban: string }>(walletEndpoints.setWithdrawDestination),
  getWithdrawCommission: send<{ walletType: string; amount: number | string }>(walletEndpoints.withdrawCommission),
};
