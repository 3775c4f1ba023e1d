import { StringUtils, i18n } from '@/foundation';
import type { MyselfContactInfo } from '@/model/Contacts';
import { isRefusal } from '@/model/Sending';
import { payOnce } from '@/payment/payOnce';
import type { Consent } from '@/payment/sign';
import { sourceFields } from '@/payment/sourceFields';
import { type BillPaymentAnswer, type PayableBill, Services } from '@/services';
import type { Bill } from '../Bill';
import { SentPayments } from '../SentPayments';
import { type Debt, totalOf } from '../debts';
import { generateRequestBody } from '../generateRequestBody';
import { getSignature } from '../getSignature';
import { nameOf } from '../names';
import { notePaidBill } from '../notePaidBill';

/** What a person has confirmed. */
export interface BillOrder {
  bill: Bill;
  debt: Debt;
  source: MyselfContactInfo;
}

/** Pays a bill from a deposit, a credit line or the wallet. */
export async function payBill(order: BillOrder) {
  const { bill, debt, source } = order;
  const sent = SentPayments.getInstance();
  const paying = payOnce({
    consent: {
      title: i18n.bill.biometricTitle,
      text: StringUtils.replacePlaceholders(
        i18n.bill.consent,
        StringUtils.formatAmount(totalOf(debt)),
        nameOf(bill, debt),
      ),
    },
    prepare: async (released) => {
      const send = await signedRequest(order, released);
      return () => sent.whileSending([order], send);
    },
    proofOf: ({ traceNumber, paymentDate }) => (traceNumber ? { traceNumber, paymentDate } : undefined),
    bankId: source.bank?.id,
  });
  const proof = await paying.catch((failure: unknown) => {
    if (isRefusal(failure)) sent.delete(debt);
    throw failure;
  });
  sent.delete(debt);
  notePaidBill(order, proof);
  return proof;
}

/** Signs the payment, and returns what sends it. */
export async function signedRequest(
  { bill, debt, source }: BillOrder,
  released: Consent,
): Promise<() => Promise<BillPaymentAnswer>> {
  const { type, fields } = payable(bill, debt);
  const from = await sourceFields(source);
  // The bank makes the signed text from these fields, in this order.
  const proof = await getSignature(released, from, ...Object.values(fields));
  const { pay, creditPay } = Services.bill;
  if ('companyId' in from) return () => creditPay.pay({ ...fields, ...proof, ...from, type });
  if ('walletType' in from) return () => pay.wallet({ ...fields, ...proof, ...from, type });
  return () => pay[type === 'pay-id' ? 'payId' : type]({ ...fields, ...proof, ...from });
}

/** The bill as a payment names it: with the term that is paid, or with the kind that the inquiry has found out. */
function payable(bill: Bill, { term = 'END_TERM', billType = '' }: Debt): PayableBill {
  const named = generateRequestBody(bill);
  switch (named.type) {
    case 'telephone':
      return { ...named, fields: { ...named.fields, billTermType: term } };
    case 'mobile':
      return { ...named, fields: { ...named.fields, billTermType: term } };
    case 'pay-id':
      return { ...named, fields: { ...named.fields, billType } };
    default:
      return named;
  }
}
