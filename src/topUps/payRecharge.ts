import { StringUtils, i18n } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { payOnce } from '@/payment/payOnce';
import { type Consent, signPayment } from '@/payment/sign';
import { signedSource } from '@/payment/signedSource';
import { sourceFields } from '@/payment/sourceFields';
import { type RechargeAnswer, type RechargeRequest, Services } from '@/services';
import type { Purchase } from './Purchase';

/** Pays a top-up or a package from a deposit, a credit line or the wallet. */
export const payRecharge = (purchase: Purchase, source: MyselfContactInfo) =>
  payOnce({
    consent: {
      title: i18n.recharge.biometricTitle,
      text: StringUtils.replacePlaceholders(
        i18n.recharge.consent,
        StringUtils.formatAmount(purchase.amount),
        purchase.phoneNumber,
      ),
    },
    prepare: (released) => signedRequest(purchase, source, released),
    proofOf: ({ traceNumber }) => traceNumber,
    bankId: source.bank?.id,
  });

/** Signs the payment, and returns what sends it. */
export async function signedRequest(
  purchase: Purchase,
  source: MyselfContactInfo,
  released: Consent,
): Promise<() => Promise<RechargeAnswer>> {
  const { phoneNumber: mobileNumber, amount, provider: portedToProvider } = purchase;
  const isPackage = 'packageItem' in purchase;
  const serviceType = isPackage
    ? 'INTERNET_PACKAGE'
    : (purchase.rechargeType.toUpperCase() as RechargeRequest['serviceType']);
  const internetPackageCode = isPackage ? purchase.packageItem.code : undefined;
  const fields = { mobileNumber, amount, portedToProvider, internetPackageCode, serviceType };

  const from = await sourceFields(source);
  const proof = await signPayment(released, ...signedSource('topUp', from), serviceType, mobileNumber, amount);
  const { payment } = Services.recharge;
  if ('companyId' in from) return () => payment.credit({ ...fields, ...proof, ...from });
  if ('walletType' in from) return () => payment.wallet({ ...fields, ...proof, ...from });
  return () => payment.deposit({ ...fields, ...proof, ...from });
}
