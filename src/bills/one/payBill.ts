import { StringUtils, i18n } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { payOnce } from '@/payment/payOnce';
import { type Consent, signPayment } from '@/payment/sign';
import { signedSource } from '@/payment/signedSource';
import { sourceFields } from '@/payment/sourceFields';
import { type BillPaymentAnswer, type PayableBill, Services } from '@/services';
import type { Bill } from '../Bill';
import { type Debt, totalOf } from '../debts';
import { nameOf } from '../names';

/** What a person has confirmed. */
export interface BillOrder {
  bill: Bill;
  debt: Debt;
  source: MyselfContactInfo;
}

/** Pays a bill from a deposit, a credit line or the wallet. */
export const payBill = (order: BillOrder) =>
  payOnce({
    consent: {
      title: i18n.bill.biometricTitle,
      text: StringUtils.replacePlaceholders(
        i18n.bill.consent,
        StringUtils.formatAmount(totalOf(order.debt)),
        nameOf(order.bill, order.debt),
      ),
    },
    prepare: (released) => signedRequest(order, released),
    proofOf: ({ traceNumber, paymentDate }) => (traceNumber ? { traceNumber, paymentDate } : undefined),
    bankId: order.source.bank?.id,
  });

/** Signs the payment, and returns what sends it. */
export async function signedRequest(
  { bill, debt, source }: BillOrder,
  released: Consent,
): Promise<() => Promise<BillPaymentAnswer>> {
  const { type, fields } = payable(bill, debt);
  const from = await sourceFields(source);
  // The bank makes the signed text from these fields, in this order.
  const proof = await signPayment(released, ...signedSource('bill', from), ...Object.values(fields));
  const { pay, creditPay } = Services.bill;
  if ('companyId' in from) return () => creditPay.pay({ ...fields, ...proof, ...from, type });
  if ('walletType' in from) return () => pay.wallet({ ...fields, ...proof, ...from, type });
  return () => pay[type === 'pay-id' ? 'payId' : type]({ ...fields, ...proof, ...from });
}

/** The bill as a payment names it, and the word for its kind in the address. */
function payable(
  { billType, parameterValue: number, parameterValuePayId: payId = '' }: Bill,
  { term = 'END_TERM', billType: reportedType = '' }: Debt,
): PayableBill {
  switch (billType) {
    case 'GAS':
      return { type: 'gas', fields: { subscriptionId: number } };
    case 'GAS_BY_BILL_ID':
      return { type: 'gas', fields: { billId: number } };
    case 'ELECTRICITY':
      return { type: 'electricity', fields: { billId: number } };
    case 'WATER':
      return { type: 'water', fields: { billId: number } };
    case 'TELEPHONE':
      return { type: 'telephone', fields: { phoneNumber: number, billTermType: term } };
    case 'MOBILE':
      return { type: 'mobile', fields: { mobileNumber: number, billTermType: term } };
    case 'OTHER':
    case 'MUNICIPALITY':
    case 'DRIVING_OFFENCE':
    case 'TAX':
      return { type: 'pay-id', fields: { billId: number, payId, billType: reportedType } };
  }
}
