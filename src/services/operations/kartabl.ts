import { get, post, put } from '../endpoint';
import { ask, send } from '../operation';

export const kartablEndpoints = {
  report: post('/api/bank/{0}/kartabl/report'),
  detail: get('/api/bank/{0}/kartabl/{1}/report/detail'),
  action: post('/api/bank/{0}/kartabl/{1}/action/{2}'),
  cancel: post('/api/bank/{0}/kartabl/{1}/cancel'),
  execute: post('/api/bank/{0}/kartabl/{1}/execute'),
  read: put('/api/bank/{0}/kartabl/read'),
};

export const kartabl = {
  report: send<
    { bankId: number; filter?: { offset: number; length: number } },
    { kartablReports: { userViewed: boolean }[] }
  >(kartablEndpoints.report, 'bankId'),
  detail: ask<{ bankId: number; kartablId: number }>(kartablEndpoints.detail, 'bankId', 'kartablId'),
  action: send<{ bankId: number; kartablId: number; action: string }>(
    kartablEndpoints.action,
    'bankId',
    'kartablId',
    'action',
  ),
  cancel: send<{ bankId: number; kartablId: number }>(kartablEndpoints.cancel, 'bankId', 'kartablId'),
  execute: send<{ bankId: number; kartablId: number }>(kartablEndpoints.execute, 'bankId', 'kartablId'),
  read: send<{ bankId: number; kartablReadRequests: { kartablId: number }[] }>(kartablEndpoints.read, 'bankId'),
};
