import { get } from '../endpoint';
import { send } from '../operation';

export const pfmEndpoints = {
  statement: get('/api/pfm/categorized-statement'),
  detail: get('/api/pfm/category/{0}/detail'),
};

export const pfm = {
  statement: send<{ from: string; to: string; type: string }>(pfmEndpoints.statement),
  detail: send<{ categoryId: string; from: string; to: string; type: string }>(pfmEndpoints.detail, 'categoryId'),
};
