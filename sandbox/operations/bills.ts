import type { BillPath } from '@/services/operations/bill';
import { type Bill, gasBillId, hasTerms, type IssuerName } from '../country/bills';
import { assureSigned, signatureFields } from '../signatures';
import type { Api, Route, Sandbox } from '../wire/Api';
import { matching, optional, textIfGiven, type Values } from '../wire/fields';
import { Refusal } from '../wire/Refusal';
import { sourceFields, type SourceKind, sourceOf } from './sources';

const digits = optional(matching(/^\d+$/));
/** The fields that name a bill. Which of them are given depends on its kind. */
const billFields = { billId: digits, subscriptionId: digits, phoneNumber: digits, mobileNumber: digits, payId: digits };
type Named = Values<typeof billFields>;

const inquiries: Record<BillPath, Route> = {
  water: 'GET /api/bill/inquiry/water',
  electricity: 'GET /api/bill/inquiry/electricity',
  gas: 'POST /api/bill/inquiry/gas-bill',
  telephone: 'GET /api/bill/inquiry/telephone',
  mobile: 'GET /api/bill/inquiry/mobile',
  'pay-id': 'POST /api/bill/inquiry/pay-id',
};

/** The field with each kind's number, and the rule that the number follows. */
const kinds: Record<BillPath, { issuer: IssuerName; field: keyof Named; rule: RegExp }> = {
  water: { issuer: 'WATER_BILL', field: 'billId', rule: /^(?=.*\d1\d)\d{6,13}$/ },
  electricity: { issuer: 'ELECTRICITY_BILL', field: 'billId', rule: /^(?=.*\d2\d)\d{6,13}$/ },
  gas: { issuer: 'GAS_BILL', field: 'billId', rule: /^\d{6,13}$/ },
  telephone: { issuer: 'TELEPHONE_BILL', field: 'phoneNumber', rule: /^0\d{10}$/ },
  mobile: { issuer: 'MOBILE_BILL', field: 'mobileNumber', rule: /^09\d{9}$/ },
  'pay-id': { issuer: 'TAX_BILL', field: 'billId', rule: /^\d{1,26}$/ },
};

/** Only the bill's id tells what is paid by payment id: its last digit but one. */
const otherIssuers: Record<string, IssuerName> = { 6: 'MUNICIPALITY_BILL', 9: 'DRIVING_OFFENCE_BILL' };

/** The bill that a request is about. */
export function billOf(path: BillPath, named: Partial<Named>): Bill {
  const { issuer, field, rule } = kinds[path];
  const { payId, subscriptionId } = named;
  const isSubscription = path === 'gas' && !!subscriptionId;
  const given = (isSubscription ? subscriptionId : named[field]) ?? '';
  if (!rule.test(given)) throw new Refusal('BillNotFoundException');
  if (path !== 'pay-id') return { path, issuer, given, number: isSubscription ? gasBillId(given) : given };
  if (!payId) throw new Refusal('ValidationException');
  return { path, issuer: otherIssuers[given.at(-2) ?? ''] ?? issuer, given, number: given, payId };
}

/** The kind as inquiries by payment id report it: "TAX", "MUNICIPALITY" … */
const reportedKind = ({ issuer }: Bill) => issuer.replace('_BILL', '');

/** The accounts that bills are paid from, with the part of the address and the word in the signature that stand for them. */
export const ways: [source: SourceKind, address: string, signedAs: string][] = [
  ['DEPOSIT', '', 'BILL_PAYMENT'],
  ['CREDIT', 'mavolin/', 'BILL_PAYMENT_WITH_MAVOLIN'],
  ['WALLET', 'wallet/', 'BILL_PAYMENT_WITH_WALLET'],
];

/** Bills of water, gas, telephones and so on: asking what is owed, and paying it. */
export function bills(api: Api, sandbox: Sandbox) {
  const { state, issuers } = sandbox;
  const paths = Object.keys(kinds) as BillPath[];

  for (const path of paths) {
    api.user(inquiries[path], { fields: billFields }, async ({ data }) => {
      const bill = billOf(path, data);
      const answer = await issuers.ask(bill);
      if (path !== 'pay-id') return answer;
      return { amount: answer.endTermBillInquiryDto.amount, billType: reportedKind(bill) };
    });
  }

  const fields = {
    ...billFields,
    ...sourceFields,
    ...signatureFields,
    billTermType: optional(matching(/^(MID|END)_TERM$/)),
    billType: textIfGiven,
  };

  for (const path of paths) {
    for (const [source, address, signedAs] of ways) {
      api.user(`POST /api/bill/pay/${address}${path}`, { sealed: 'request', isPayment: true, fields }, async (call) => {
        const bill = billOf(path, call.data);
        const { billTermType, billType = '' } = call.data;
        if (hasTerms(path) && !billTermType) throw new Refusal('ValidationException');
        if (bill.payId && billType !== reportedKind(bill)) throw new Refusal('ValidationException');
        const term = hasTerms(path) && billTermType === 'MID_TERM' ? 'MID_TERM' : 'END_TERM';
        const details = [...(hasTerms(path) ? [term] : []), ...(bill.payId ? [bill.payId, billType] : [])];
        return issuers.inTurn(bill, async () => {
          const { account, id } = await sourceOf(source, api, sandbox, call);
          const useUp = assureSigned(state, call, [signedAs, id, bill.given, ...details]);
          return issuers.pay(bill, term, account, call.user.nationalId, useUp);
        });
      });
    }
  }
}
