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
  /** Without the list the answer says nothing, and doesn't mean that there are no banks. */
  all: ask(bankEndpoints.all)<void, { banks?: BankAnswer[] }>(),
  oauthUrl: ask(bankEndpoints.oauthUrl)<{ bankId: number }, { oauthUrl: string }>('bankId'),
  bankDelete: ask(bankEndpoints.bankDelete)<{ bankId: number }, void>('bankId'),
};
