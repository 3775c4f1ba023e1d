import { get, remove } from '../endpoint';
import { ask } from '../operation';

export const bankEndpoints = {
  all: get('/api/bank/all'),
  oauthUrl: get('/api/bank/{0}/oauth/url'),
  bankDelete: remove('/api/user/bank/{0}'),
};

export interface BankAnswer {
  id: number;
  name: string;
  swiftCode: string;
  depositNumberFormat?: string;
  ticketLength?: number;
  ticketTtl?: number;
  active?: boolean;
  authorizationMethod?: string;
}

export const BankApi = {
  all: ask<void, { banks: BankAnswer[] }>(bankEndpoints.all, { banks: [] }),
  oauthUrl: ask<{ bankId: number }, { oauthUrl: string }>(bankEndpoints.oauthUrl, 'bankId'),
  bankDelete: ask<{ bankId: number }, void>(bankEndpoints.bankDelete, 'bankId'),
};
