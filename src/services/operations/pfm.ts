import { get } from '../endpoint';
import { send } from '../operation';

export const pfmEndpoints = {
  statement: get('/api/pfm/categorized-statement'),
  detail: get('/api/pfm/category/{0}/detail'),
};

/** Dates are written "YYYY-MM-DD". */
export interface PFMStatementRequest {
  from: string;
  to: string;
  /** Money that came in, or that went out. */
  type: 'CREDIT' | 'DEBIT';
}

export interface PFMStatementAnswer {
  totalAmount?: number;
  /** By the category's id. */
  categoryStatements?: Record<string, { totalAmount: number; percentage: number; name?: string }>;
}

export interface PFMDetailItem {
  date: string;
  amount: number;
  sourceType: 'PAN' | 'IBAN' | 'DEPOSIT';
  sourceValue: string;
  sourceSwiftCode: string;
  description?: string;
}

export const PFMApi = {
  statement: send(pfmEndpoints.statement)<PFMStatementRequest, PFMStatementAnswer>(),
  /** Without a list the server has not answered the question: that doesn't mean that there are no movements. */
  detail: send(pfmEndpoints.detail)<
    { categoryId: string } & PFMStatementRequest,
    { categoryDetails?: PFMDetailItem[] }
  >('categoryId'),
};
