/*
 * Holds the English wording for account statements and for the list of a user's transactions.
 * Labels for kinds of transfer are keyed by upper-case codes, so a code has to be spelled exactly
 * as the Persian table spells it. The transaction part has two such sets: full names in
 * `transferType` and shorter ones in `chipsType`. Their keys differ slightly:
 * `BILL_PAYMENT_WITH_CREDIT` is only in the first, `BILL_PAYMENT_REVERSE` only in the second.
 */
import type { English } from '../TranslationTable';
import type { statements as persian } from '../persian/statements';

/**
 * Shared by two keys below, one directly under `depositStatementScreen` and one inside its
 * `statementType`, so that both places show the same sentence.
 */
const notForThisBank = 'This section is not available for this bank';

/**
 * The added type declares the message inside `statementType` as a definite string, whatever
 * `English` makes of that key. Removing the text from there is then a compile error.
 */
export const statements: English<typeof persian> & {
  depositStatementScreen: { statementType: { bankIsNotActivatedExceptionMessage: string } };
} = {
  depositStatementScreen: {
    title: 'View Statement',
    failedToLoadData: 'The statement could not be loaded',
    balanceAfterTransaction: 'Balance After Transaction',
    chooseMultiBank: 'Select your deposit or card',
    choosingDeposit: 'Choose a Deposit',
    statements: 'Statements',
    statementType: {
      CARD_TRANSFER: 'Card Transfer',
      INTERNAL_TRANSFER: 'Internal Transfer',
      ACH_TRANSFER: 'Paya Transfer',
      RTGS_TRANSFER: 'SATNA Transfer',
      LOAN_PAYMENT: 'Loan Payment',
      BILL_PAYMENT: 'Bill Payment',
      COMMISSION: 'Fee',
      POL_TRANSFER: 'Pole Transfer',
      PURCHASE: 'Purchase',
      OTHER: 'Other',
      bankIsNotActivatedExceptionMessage: notForThisBank,
    },
    bankIsNotActivatedExceptionMessage: notForThisBank,
    transactionType: {},
  },
  transaction: {
    listTitle: 'User Transactions',
    detailTitle: 'Transaction Details',
    emptyTransactionsList: 'No {0} transactions yet',
    noTransactions: 'No transactions yet',
    InvalidDateFilter: 'Selected date range is invalid',
    MoreThan30Days: 'The selected period is longer than 30 days',
    enterStartDate: 'Please select the start date',
    transferRepeat: 'Repeat Transaction',
    selctedDate: 'Select Date',
    transferType: {
      ACH_TRANSFER: 'Paya Transfer',
      RTGS_TRANSFER: 'SATNA Transfer',
      INSTANT_INTERBANK_TRANSFER: 'Instant Transfer (Pole)',
      DEPOSIT_TO_DEPOSIT_TRANSFER: 'Internal Transfer',
      CARD_TO_CARD_TRANSFER: 'Card to Card',
      BILL_PAYMENT: 'Bill Payment',
      CREDIT_WITHDRAW: 'Credit Withdrawal',
      CREDIT_WITHDRAW_REVERSE: 'Credit Withdrawal Returned',
      CREDIT_PURCHASE: 'Credit Purchase',
      BILL_PAYMENT_WITH_CREDIT: 'Bill Payment with Credit',
      CAR_SERVICES: 'Car Services',
      CAR_SERVICES_REVERSE: 'Car Services Returned',
    },
    chipsType: {
      ACH_TRANSFER: 'Paya',
      RTGS_TRANSFER: 'SATNA',
      INSTANT_INTERBANK_TRANSFER: 'Instant (Pole)',
      DEPOSIT_TO_DEPOSIT_TRANSFER: 'Internal',
      CARD_TO_CARD_TRANSFER: 'Card to Card',
      BILL_PAYMENT: 'Bill',
      CREDIT_WITHDRAW: 'Credit',
      CREDIT_PURCHASE: 'Credit Purchase',
      BILL_PAYMENT_REVERSE: 'Bill Returned',
      CREDIT_WITHDRAW_REVERSE: 'Withdrawal Returned',
      CAR_SERVICES: 'Car Services',
      CAR_SERVICES_REVERSE: 'Car Services Returned',
    },
  },
  advancedFilter: {
    modal: {},
  },
};
