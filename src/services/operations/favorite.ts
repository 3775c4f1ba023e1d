import { callApi } from '../client';
import { get, patch, post, remove } from '../endpoint';
import { ask, send } from '../operation';

export const favoriteEndpoints = {
  transaction: {
    transfer: {
      all: get('/api/favorite/transaction/transfer'),
      add: post('/api/favorite/transaction/transfer'),
    },
    remove: remove('/api/favorite/transaction/{0}'),
    update: patch('/api/favorite/transaction/{0}'),
  },
};

export const favorite = {
  transfers: async () => (await callApi(favoriteEndpoints.transaction.transfer.all, { offset: 0, length: 1000 })).data,
  addTransfer: send<object>(favoriteEndpoints.transaction.transfer.add),
  removeTransaction: ask<{ transactionId: number }>(favoriteEndpoints.transaction.remove, 'transactionId'),
  updateTransaction: send<{ transactionId: number }>(favoriteEndpoints.transaction.update, 'transactionId'),
};
