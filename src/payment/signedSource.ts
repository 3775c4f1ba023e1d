import { Const } from '@/foundation';
import type { FromCredit, FromDeposit, FromWallet } from '@/services';

const { bill, recharge } = Const;

const words = {
  bill: {
    deposit: bill.billPayment,
    credit: bill.billPaymentWithMavolin,
    wallet: bill.billPaymentWithWallet,
  },
  topUp: {
    deposit: recharge.mobileRechargeWithDeposit,
    credit: recharge.mobileRechargeWithMavolin,
    wallet: recharge.mobileRechargeWithWallet,
  },
};

/** How the signed text of such a payment begins: with a word for the kind of source, and the source's id. */
export function signedSource(
  paid: keyof typeof words,
  from: FromDeposit | FromCredit | FromWallet,
): [word: string, id: string | number] {
  const { deposit, credit, wallet } = words[paid];
  if ('companyId' in from) return [credit, from.companyId];
  if ('walletType' in from) return [wallet, from.walletType];
  return [deposit, from.depositId];
}
