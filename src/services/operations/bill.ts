import { callApi } from '../client';
import { anyAnswer, encryptedRequest, get, patch, post, put, remove } from '../endpoint';
import { ask, send, stream } from '../operation';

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
    batch: post('/api/bill/pay/batch', encryptedRequest, anyAnswer),
    payBillsWithMavolin: post('/api/bill/pay/mavolin/batch', encryptedRequest, anyAnswer),
    wallet: post('/api/bill/pay/wallet/{0}', encryptedRequest),
    batchWallet: post('/api/bill/pay/wallet/batch', encryptedRequest),
    payId: post('/api/bill/pay/pay-id', encryptedRequest),
  },
  creditPay: post('/api/bill/pay/mavolin/{0}', encryptedRequest),
  list: get('/api/bill'),
  save: put('/api/bill'),
  delete: remove('/api/bill/{0}'),
  update: patch('/api/bill/{0}'),
};

export const bill = {
  inquiry: {
    water: send<{ billId: string }>(billEndpoints.inquiry.water),
    gas: send<{ subscriptionId: string } | { billId: string }>(billEndpoints.inquiry.gas),
    electricity: send<{ billId: string }>(billEndpoints.inquiry.electricity),
    telephone: send<{ phoneNumber: string }>(billEndpoints.inquiry.telephone),
    mobile: send<{ mobileNumber: string }>(billEndpoints.inquiry.mobile),
    /** Answers in the form of the others. */
    async other({ billId, payId }: { billId: string; payId: string }) {
      const { data } = await callApi(billEndpoints.inquiry.more, { billId, payId });
      const { amount, billType } = data as { amount: number; billType: string };
      return { endTermBillInquiryDto: { billId, payId, commission: 0, amount, billType } };
    },
    batch: stream<{ ids: string[] }>(billEndpoints.inquiry.batch),
  },
  pay: {
    water: send<object>(billEndpoints.pay.water),
    gas: send<object>(billEndpoints.pay.gas),
    electricity: send<object>(billEndpoints.pay.electricity),
    telephone: send<object>(billEndpoints.pay.telephone),
    mobile: send<object>(billEndpoints.pay.mobile),
    batch: stream<object>(billEndpoints.pay.batch),
    batchCreditPay: stream<object>(billEndpoints.pay.payBillsWithMavolin),
    wallet: send<{ type: string }>(billEndpoints.pay.wallet, 'type'),
    batchWallet: stream<object>(billEndpoints.pay.batchWallet),
    payId: send<object>(billEndpoints.pay.payId),
  },
  creditPay: { pay: send<{ type: string }>(billEndpoints.creditPay, 'type') },
  save: send<object>(billEndpoints.save),
  list: send<object | undefined>(billEndpoints.list),
  delete: ask<{ id: string }>(billEndpoints.delete, 'id'),
  update: send<{ id: string }>(billEndpoints.update, 'id'),
};
