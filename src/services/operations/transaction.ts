import { post } from '../endpoint';
import { send } from '../operation';

export const transactionEndpoints = {
  report: post('/api/transaction/report'),
};

export const transaction = {
  report: send<object>(transactionEndpoints.report),
};
