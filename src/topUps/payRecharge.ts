/*
 * Turns a chosen top-up or package and a paying source into one signed request. payOnce gets a
 * prepare callback that passes the released consent on to signedRequest, which collects the
 * source's fields, signs and hands back a function. Nothing is sent until that function is called.
 */
import { StringUtils, i18n } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { payOnce } from '@/payment/payOnce';
import { type Consent, signPayment } from '@/payment/sign';
import { signedSource } from '@/payment/signedSource';
import { sourceFields } from '@/payment/sourceFields';
import { type RechargeAnswer, type RechargeRequest, Services } from '@/services';
import type { RechargeItems } from './RechargeItems';

/** Pays a top-up or a package from a deposit, a credit line or the wallet. */
export const payRecharge = (rechargeItems: RechargeItems, source: MyselfContactInfo) =>
  payOnce({
    consent: {
      title: i18n.recharge.biometricTitle,
      text: StringUtils.replacePlaceholders(
        i18n.recharge.consent,
        StringUtils.formatAmount(rechargeItems.amount),
        rechargeItems.phoneNumber,
      ),
    },
    prepare: (released) => signedRequest(rechargeItems, source, released),
    proofOf: ({ traceNumber }) => traceNumber,
    bankId: source.bank?.id,
  });

/** Signs the payment, and returns what sends it. */
export async function signedRequest(
  rechargeItems: RechargeItems,
  source: MyselfContactInfo,
  released: Consent,
): Promise<() => Promise<RechargeAnswer>> {
  const { phoneNumber: mobileNumber, amount, provider: portedToProvider } = rechargeItems;
  // Only a package has packageItem, so rechargeType is read just for a top-up, where 'normal'
  // becomes 'NORMAL'.
  const isPackage = 'packageItem' in rechargeItems;
  const serviceType = isPackage
    ? 'INTERNET_PACKAGE'
    : (rechargeItems.rechargeType.toUpperCase() as RechargeRequest['serviceType']);
  const internetPackageCode = isPackage ? rechargeItems.packageItem.code : undefined;
  const fields = { mobileNumber, amount, portedToProvider, internetPackageCode, serviceType };

  const from = await sourceFields(source);
  // The order of these values is the order in the signed text. They must be the same values as in
  // the body: 20000 signed means 20000 sent.
  const proof = await signPayment(released, ...signedSource('topUp', from), serviceType, mobileNumber, amount);
  const { payment } = Services.recharge;
  // The source's own fields pick the request: companyId means credit, walletType the wallet, and a
  // source with neither pays as a deposit.
  if ('companyId' in from) return () => payment.credit({ ...fields, ...proof, ...from });
  if ('walletType' in from) return () => payment.wallet({ ...fields, ...proof, ...from });
  return () => payment.deposit({ ...fields, ...proof, ...from });
}
