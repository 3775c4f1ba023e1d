import { Const } from '@/foundation';
import type { FromCredit, FromDeposit, FromWallet } from '@/services';

/** How the signed text of a bill payment begins: with a word for the kind of source, and the source's id. */
export function signedSource(from: FromDeposit | FromCredit | FromWallet): [kind: string, id: string | number] {
  const { billPayment, billPaymentWithMavolin, billPaymentWithWallet } = Const.bill;
  if ('companyId' in from) return [billPaymentWithMavolin, from.companyId];
  if ('walletType' in from) return [billPaymentWithWallet, from.walletType];
  return [billPayment, from.depositId];
}
