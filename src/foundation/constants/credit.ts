/*
 * Gives each use of credit a colour, an icon and its transaction types, and exports the list with
 * two credit constants. A reversal sits in the category of its payment: BILL_PAYMENT_REVERSE falls
 * under `billPaymentAmount`.
 */
import { Icons } from '../Icons';
import { light } from '../palettes';

const colors = light.summeryCreditColors;

/** What a credit line is used for, with the kinds of transactions that each category covers. */
const creditCategories = [
  {
    name: 'billPaymentAmount',
    color: colors.bill,
    icon: Icons.note,
    transactionType: ['BILL_PAYMENT', 'BILL_PAYMENT_REVERSE'],
  },
  {
    name: 'mobileRechargePaymentAmount',
    color: colors.mobile,
    icon: Icons.mobile,
    transactionType: ['MOBILE_RECHARGE'],
  },
  {
    name: 'thirdPartyPurchaseAmount',
    color: colors.third,
    icon: Icons.car,
    transactionType: ['CAR_SERVICES', 'CAR_SERVICES_REVERSE'],
  },
  { name: 'vendorPurchaseAmount', color: colors.vendor, icon: Icons.dress, transactionType: ['CREDIT_PURCHASE'] },
  {
    name: 'withdrawAmount',
    color: colors.withdraw,
    icon: Icons.moneys,
    transactionType: ['CREDIT_WITHDRAW', 'CREDIT_WITHDRAW_REVERSE'],
  },
] as const;

/**
 * `commissionAmount` is text, so convert it before adding: '1.9' + 1 gives '1.91'.
 */
export const credit = {
  credit: { amount: 'amount', commissionAmount: '1.9' },
  creditCategories,
} as const;
