import { post } from '../endpoint';
import { send } from '../operation';

/** A bill that the server has paid by itself. */
export interface PayedBillReceiptParams {
  /** In rials. */
  amount: number;
  date: number | string;
  source: {
    title?: string;
    /** A `TransferSourceType`. */
    transferSourceType?: string;
    /** The number of the deposit or card, the id of the credit company. */
    transferSource?: string | number;
    bank?: { swiftCode?: string };
  };
  destination: {
    /** The bill's number. */
    transferDestination: string;
    destinationOwnerName?: string;
    /** A `TransactionDestinationType`. */
    transferDestinationType?: string;
    bank?: { swiftCode: string };
    transferType?: string;
  };
  trackingNumber: number | string;
}

/** Credit that has been paid out to a deposit. */
export interface CreditWithdrawParams {
  /** In rials. */
  amount: number;
  transactionDate: number | string;
  /** Id of the credit company. */
  source: number | string;
  /** Number of the deposit. */
  destination: string;
  destinationBankId: number | string;
  trackingNumber: number | string;
}

/** What the server tells a phone: the action, and what the app needs for it. */
export type PushAction =
  | { action: 'AUTO_BILL_PAYMENT'; params: PayedBillReceiptParams }
  | { action: 'NOTIFY_WITHDRAWAL_REQUEST_STATUS'; params: CreditWithdrawParams };

export const notificationEndpoints = {
  register: post('/api/notification/register'),
};

export const NotificationApi = {
  register: send(notificationEndpoints.register)<{ notificationToken: string }, void>(),
};
