import { i18n } from '@/foundation';

const transfers = new Set([
  'CARD_TO_CARD_TRANSFER',
  'DEPOSIT_TO_DEPOSIT_TRANSFER',
  'INSTANT_INTERBANK_TRANSFER',
  'ACH_TRANSFER',
  'RTGS_TRANSFER',
  'LOAN_PAYMENT',
  'WALLET_WITHDRAW',
  'CHARGE_WALLET_BY_PAYMENT_SERVICE',
  'CHARGE_WALLET_WITH_IPG',
  'CHARGE_WALLET_BY_PAYMENT_GATEWAY',
  'MUNICIPALITY_BILL',
  'DRIVING_OFFENCE_BILL',
  'TAX_BILL',
]);

/** What a receipt says of a payment that went well; of other kinds it says nothing. */
export function renderTextStatus(receiptType: string): string | undefined {
  const { payment, credit, receipt } = i18n;
  if (transfers.has(receiptType)) return payment.paymentSuccess;
  switch (receiptType) {
    case 'BILL_PAYMENT':
      return payment.payBillSuccess;
    case 'CREDIT_WITHDRAW':
      return credit.creditWithdraw;
    case 'CAR_SERVICES':
    case 'MOBILE_RECHARGE':
      return receipt.paymentSuccess;
    case 'CAR_SERVICES_REVERSE':
    case 'CREDIT_WITHDRAW_REVERSE':
    case 'BILL_PAYMENT_REVERSE':
      return receipt.reverseSuccess;
    case 'CREDIT_PURCHASE':
      return receipt.receiptType.CREDIT_PURCHASE;
    default:
      return undefined;
  }
}

/** What a kind of payment is called; empty for a kind without a name. */
export const kindOf = (receiptType = '') =>
  (i18n.receipt.receiptType as Partial<Record<string, string>>)[receiptType] ?? '';
