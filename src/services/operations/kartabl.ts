/*
 * Calls for orders that several people decide on at a bank. `report` lists the orders of a bank,
 * `detail` tells for one of them who is involved and which steps are open to the user, and
 * `action`, `cancel` and `execute` carry out such a step. Those three answer with no data, so a
 * caller who wants the new state has to ask again.
 */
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
/**
 * Becomes part of the address: approving order 12 at bank 7 posts to
 * '/api/bank/7/kartabl/12/action/APPROVE'.
 */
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
  /**
   * This flag and the next two are separate answers, so each step has to be checked against its
   * own flag.
   */
  approvable: boolean;
  executable: boolean;
  cancellable: boolean;
  /** Without `lastActionDate` the person has done nothing yet. */
  kartablUsers: { name: string; role: KartablUserRole; lastActionDate?: string }[];
}

/**
 * An order is addressed by both numbers together.
 */
interface KartablId {
  bankId: number;
  kartablId: number;
}

/**
 * The field names follow the order of the placeholders: 'bankId' for {0}, 'kartablId' for {1},
 * 'action' for {2}. Swapping two would put the numbers in each other's place.
 */
export const KartablApi = {
  report: send(kartablEndpoints.report)<{ bankId: number; filter?: PageRequest }, { kartablReports: KartablAnswer[] }>(
    'bankId',
    { kartablReports: [] },
  ),
  detail: ask(kartablEndpoints.detail)<KartablId, KartablDetailAnswer>('bankId', 'kartablId', { kartablUsers: [] }),
  action: send(kartablEndpoints.action)<KartablId & { action: KartablApproveAction }, void>(
    'bankId',
    'kartablId',
    'action',
  ),
  cancel: send(kartablEndpoints.cancel)<KartablId, void>('bankId', 'kartablId'),
  execute: send(kartablEndpoints.execute)<KartablId, void>('bankId', 'kartablId'),
  read: send(kartablEndpoints.read)<{ bankId: number; kartablReadRequests: { kartablId: number }[] }, void>('bankId'),
};
