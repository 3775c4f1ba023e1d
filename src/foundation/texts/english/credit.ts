/*
 * The English texts for credit that an employee can withdraw or spend: the amounts, the withdrawal
 * form, its transactions and a guide. The outer constant is only a wrapper, which EnglishTexts
 * spreads away, so the texts are reached through the inner credit group. Keys must be spelled as
 * in the Persian table, capitals included, since an unknown key does not compile.
 */
import type { English } from '../TranslationTable';
import type { credit as persian } from '../persian/credit';

/**
 * The added type makes monthlyCredit required, where English<> alone would not insist on it.
 * Groups are required at each depth, so otpGenerate cannot shrink to {} while codeGenType lies
 * inside it. The 1.9% fee, the 48 hours and the rounding of 800K to 1M are fixed words, which must
 * be edited by hand if the terms change. minimumWithdrawIs already contains the unit, so {0} takes
 * the bare amount.
 */
export const credit: English<typeof persian> & { credit: { monthlyCredit: string } } = {
  credit: {
    creditScreenTitle: 'Credit',
    companyTitle: 'Company',
    allowedCashOutCount: 'Allowed Withdrawals',
    effectiveDays: 'Days Counted',
    initialCredit: 'Initial Credit',
    cashedOutCredit: 'Used Credit',
    allowedCashOutCredit: 'Available Credit',
    from: 'of',
    cashOutRequest: 'Withdrawal Request',
    cashOutTitle: 'Cash Withdrawal',
    transactionTitle: 'Usage',
    cashOUtAmountTitle: 'Withdrawal Amount',
    requestingAmount: 'Requested Amount',
    maximum: 'Maximum',
    minimum: 'Minimum',
    deposit: 'Deposit',
    destination: 'Destination',
    commissionAmount: 'Fee',
    settledTimeEstimated: 'Estimated Settlement',
    timeEstimated: 'Up to 48 hours',
    amountRequired: 'Please specify amount',
    moreThanMaximumAmount: 'Amount exceeds maximum limit',
    lessThanMinimumAmount: 'Amount below minimum limit',
    paymentSuccess: 'Withdrawal Successful',
    cashOut: 'Withdraw',
    creditWithdraw: 'Credit Withdrawal Successful',
    creditConfirmTitle: 'Confirm Withdrawal',
    tourGuide: {},
    transactions: {
      title: 'Credit Transactions',
      chipsType: {
        CREDIT_WITHDRAW: 'Withdrawal',
        CREDIT_PURCHASE: 'Purchase',
        CAR_SERVICES: 'Car Services',
        BILL_PAYMENT: 'Bill',
      },
    },
    hint: {
      title: 'Credit Guide',
      buttonText: 'Got It',
      maxAmount: {
        title: 'Withdrawal Limit',
        hint: 'The most you can withdraw in a month',
      },
      NumberOfWithdrawalsPerMonth: {
        title: 'Withdrawals per Month',
        hint: 'How many times you can withdraw in a month',
      },
      commission: {
        title: 'Withdrawal Fee',
        hint: 'Requested amount + 1.9% fee will be deducted from month-end salary.\n(Amounts rounded up: e.g. 800K rounded to 1M)',
      },
      cashOutAmount: {
        title: 'Withdrawal Amount',
        hint: 'The amount you have withdrawn this month',
      },
      purchaseAmount: {
        title: 'Purchases',
        hint: 'Credit usable at Zef partner merchants.',
      },
      initialAmount: {
        title: 'Initial Credit',
        hint: 'The credit your company gives you at the start of the month',
      },
      effectedDay: {
        title: 'Days Counted',
        hint: 'How many days of the month count towards your credit today',
      },
      withdrawCommission: {},
    },
    minimumWithdrawIs: 'Minimum withdrawable amount is {0} Rials',
    summeryReport: {},
    otpGenerate: {
      codeGenType: {},
    },
    monthlyCredit: 'Monthly Credit',
  },
};
