import { post } from '../endpoint';
import { send } from '../operation';
import type { PageRequest } from './shared';

export const transactionEndpoints = {
  report: post('/api/transaction/report'),
};

export interface TransactionReportRequest extends PageRequest {
  fromDate: string | null;
  toDate: string | null;
  bankId: number | null;
  trackingNumber: string | null;
  description: string | null;
  /** Names of `TransactionTransferType`. */
  transferTypes: string[] | null;
  /** Names of `TransferSourceType`. */
  transferSourceTypes: string[] | null;
}

/** A payment or transfer that was ordered in the app. */
export interface TransactionReportItem {
  id: number | string;
  /** Negative when money went out. */
  amount: number;
  transactionDate: string;
  transferType: string;
  transferSourceType?: string;
  transferSource: string;
  transferDestinationType?: string;
  transferDestination: string;
  destinationOwnerName?: string;
  trackingNumber?: string;
  description?: string;
  bank?: { id?: number; swiftCode: string };
  destinationBank?: { swiftCode: string };
  isRepeatable?: boolean;
}

export interface TransactionReportAnswer {
  transactions: TransactionReportItem[];
  hasMoreItem?: boolean;
  /** The period that the answer covers. */
  from?: string;
  to?: string;
}

export const TransactionsApi = {
  /** Leaving a filter out is the same as null. */
  report: send(transactionEndpoints.report)<PageRequest & Partial<TransactionReportRequest>, TransactionReportAnswer>({
    transactions: [],
  }),
};
