import { type Consent, signPayment } from '@/payment/sign';
import { signedSource } from '@/payment/signedSource';
import type { FromCredit, FromDeposit, FromWallet } from '@/services';

/** Signs the payment of one bill, named by its fields, or that of several, named by the list of their ids. */
export const getSignature = (released: Consent, from: FromDeposit | FromCredit | FromWallet, ...bill: string[]) =>
  signPayment(released, ...signedSource('bill', from), ...bill);
