import { get, post, put } from '../endpoint';
import { ask, send } from '../operation';
import type { PageRequest } from './shared';

export const kartablEndpoints = {
  report: post('/api/bank/{0}/kartabl/report'),
  detail: get('/api/bank/{0}/kartabl/{1}/report/detail'),
  action: post('/api/bank/{0}/kartabl/{1}/action/{2}'),
  cancel: post('/api/bank/{0}/kartabl/{1}/cancel'),
  execute: post('/api/bank/{0}/kartabl/{1}/execute'),
  read: put('/api/bank/{0}/kartabl/read'),
};

export type KartablStatus =
  | 'WAITING_OR_CREATED'
  | 'CANCELLED'
  | 'APPROVED'
  | 'DENIED'
  | 'EXECUTE_ORDERED'
  | 'IN_PROGRESS'
  | 'SUCCESSFUL'
  | 'UNSUCCESSFUL'
  | 'EXPIRED';
export type KartablUserRole = 'CREATOR' | 'APPROVER' | 'EXECUTOR';
export type KartablApproveAction = 'APPROVE' | 'DENY';

/** An order at a bank that takes the approval of several people. */
export interface KartablAnswer {
  kartablId: number;
  description: string;
  status: KartablStatus;
  creationDate: string;
  expirationDate?: string;
  lastStatusChange?: string;
  sourceDeposit?: string;
  amount: number;
  currency: string;
  referenceId?: string;
  failureReason?: string;
  failureCode?: string;
  userViewed: boolean;
}

/** The people of an order, and what the user may do with it now. */
export interface KartablDetailAnswer {
  approvable: boolean;
  executable: boolean;
  cancellable: boolean;
  /** Without `lastActionDate` the person has done nothing yet. */
  kartablUsers: { name: string; role: KartablUserRole; lastActionDate?: string }[];
}

interface KartablId {
  bankId: number;
  kartablId: number;
}

export const KartablApi = {
  report: send<{ bankId: number; filter?: PageRequest }, { kartablReports: KartablAnswer[] }>(
    kartablEndpoints.report,
    'bankId',
    { kartablReports: [] },
  ),
  detail: ask<KartablId, KartablDetailAnswer>(kartablEndpoints.detail, 'bankId', 'kartablId', { kartablUsers: [] }),
  action: send<KartablId & { action: KartablApproveAction }, void>(
    kartablEndpoints.action,
    'bankId',
    'kartablId',
    'action',
  ),
  cancel: send<KartablId, void>(kartablEndpoints.cancel, 'bankId', 'kartablId'),
  execute: send<KartablId, void>(kartablEndpoints.execute, 'bankId', 'kartablId'),
  read: send<{ bankId: number; kartablReadRequests: { kartablId: number }[] }, void>(kartablEndpoints.read, 'bankId'),
};
