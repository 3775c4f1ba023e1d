import { makeAutoObservable } from 'mobx';
import type { TransferTypeNames } from './Enumerations';
import { forget, instanceOf } from './stores';

/** A payment that was completed since the app started. */
export interface TransactionsReportItem {
  /** In rials. */
  amount: number;
  transactionDate: Date;
  trackingNumber: string;
  transferType: TransferTypeNames;
  transferSourceType?: string;
  /** The bank of the source. */
  bank?: { swiftCode?: string; id?: number | null };
  transferSource?: string;
  transferDestinationType?: string;
  transferDestination?: string;
  destinationOwnerName?: string;
  /** Of a bill that was paid from a credit line. */
  companyId?: number;
}

/** The payments of this run of the app, the newest first. */
export class TransactionsReport {
  transactionItems: TransactionsReportItem[] = [];
  /** The server's own report has something new. */
  transactionsNeedToUpdate = true;

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true });
  }

  static getInstance() {
    return instanceOf(TransactionsReport);
  }

  destroy() {
    forget(TransactionsReport);
  }

  static addItem(item: TransactionsReportItem) {
    const report = TransactionsReport.getInstance();
    report.transactionItems = [item, ...report.transactionItems];
    report.transactionsNeedToUpdate = true;
  }
}
