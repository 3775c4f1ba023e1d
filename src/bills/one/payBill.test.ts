/*
 * Checks that the signed text and the request body name the same bill and the same source, for
 * several types of both. The services are replaced by recorders, and the clock and the person's
 * national number are fixed, so that whole texts and bodies can be compared. The pay helper signs,
 * sends and returns both; it relies on the shared record of the last request, so its calls have to
 * be awaited one after another.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { BankUtils } from '@/model/BankUtils';
import { Contacts, MyselfContactInfo } from '@/model/Contacts';
import { User } from '@/model/User';
import { signedTexts } from '@/payment/testing/signedTexts';
import { type BillPaymentAnswer, Services } from '@/services';
import type { Bill } from '../Bill';
import type { Debt } from '../debts';
import { signedRequest } from './payBill';

/**
 * The newest text stands last, which is why the helper reads it with at(-1).
 */
const signed = signedTexts();

/**
 * Replaced by each recorded call, so its single key tells which service was called last.
 */
let sent: Record<string, object> = {};
beforeAll(() => {
  // The same moment as in proof and in the pattern within pay. If one is changed, the others must
  // follow.
  vi.useFakeTimers({ now: 1735689600000 });
  User.getInstance().ssn = '0012345678';
  const record = (name: string) => async (body: object) => {
    sent = { [name]: body };
    return {} as BillPaymentAnswer;
  };
  const { pay, creditPay } = Services.bill;
  for (const name of ['water', 'gas', 'telephone', 'wallet'] as const) {
    vi.spyOn(pay, name).mockImplementation(record(name));
  }
  vi.spyOn(creditPay, 'pay').mockImplementation(record('credit'));
});
afterAll(() => vi.useRealTimers());

const source = (fields: Partial<MyselfContactInfo>) => change(new MyselfContactInfo(), fields);
const deposit = source({ type: 'DEPOSIT', depositId: 7 });

const proof = { signature: 'signature', timestamp: 1735689600000 };
async function pay(bill: Bill, from: MyselfContactInfo, found: Partial<Debt> = {}) {
  // The ids 9 and 8 differ from the numbers of the bills below, so a payment that took them from
  // the debt instead of the bill would fail the test. Fields in found replace these defaults.
  const debt: Debt = { billId: '9', payId: '8', amount: 1000, commission: 50, ...found };
  const send = await signedRequest({ bill, debt, source: from }, { privateKey: 'key' });
  await send();
  expect(signed.at(-1)).toMatch(/\+0012345678\+1735689600000$/);
  // Cuts off the ending that was just checked: a plus and 10 digits, then a plus and 13 digits,
  // are 11 + 14 = 25 characters. What remains is the part that differs between payments.
  return [signed.at(-1)!.slice(0, -25), sent];
}

test('a payment names its bill and its source by the fields that are signed', async () => {
  // Both gas types sign the same text for this number; only the name of the field in the body
  // tells them apart.
  const gas = { parameterValue: '1234567' };
  expect(await pay({ billType: 'WATER', parameterValue: '1234567890123' }, deposit)).toEqual([
    'BILL_PAYMENT+7+1234567890123',
    { water: { billId: '1234567890123', depositId: 7, ...proof } },
  ]);
  expect(await pay({ billType: 'GAS', ...gas }, deposit)).toEqual([
    'BILL_PAYMENT+7+1234567',
    { gas: { subscriptionId: '1234567', depositId: 7, ...proof } },
  ]);
  expect(await pay({ billType: 'GAS_BY_BILL_ID', ...gas }, deposit)).toEqual([
    'BILL_PAYMENT+7+1234567',
    { gas: { billId: '1234567', depositId: 7, ...proof } },
  ]);
  // The deposit id of a credit line is sent as companyId, and the chosen term is signed after the
  // number.
  const credit = source({ type: 'CREDIT', depositId: 101 });
  expect(await pay({ billType: 'TELEPHONE', parameterValue: '02112345678' }, credit, { term: 'MID_TERM' })).toEqual([
    'BILL_PAYMENT_WITH_MAVOLIN+101+02112345678+MID_TERM',
    {
      credit: {
        phoneNumber: '02112345678',
        billTermType: 'MID_TERM',
        type: 'telephone',
        companyId: 101,
        ...proof,
      },
    },
  ]);
  // Both ids come from the bill here, while the kind, TAX, comes from the debt that the inquiry
  // found.
  const tax: Bill = { billType: 'OTHER', parameterValue: '111', parameterValuePayId: '222' };
  expect(await pay(tax, source({ type: 'WALLET' }), { billType: 'TAX' })).toEqual([
    'BILL_PAYMENT_WITH_WALLET+CASH+111+222+TAX',
    { wallet: { billId: '111', payId: '222', billType: 'TAX', type: 'pay-id', walletType: 'CASH', ...proof } },
  ]);
});

test('a card pays from its own deposit, though another bank has a deposit with the same number', async () => {
  const [one, other] = [BankUtils.getBankById(3)!, BankUtils.getBankById(4)!];
  Contacts.getInstance().setMyselfInfo([
    source({ type: 'DEPOSIT', value: '100-1', depositId: 31, bank: one }),
    source({ type: 'DEPOSIT', value: '100-1', depositId: 41, bank: other }),
  ]);
  // Has no deposit id of its own, so it must be found among the person's deposits. The number
  // 100-1 fits both 31 and 41, and only the bank decides for 41.
  const card = source({ type: 'CARD', value: '6219861012345678', depositNumber: '100-1', bank: other });
  const [text] = await pay({ billType: 'WATER', parameterValue: '1234567890123' }, card);
  expect(text).toBe('BILL_PAYMENT+41+1234567890123');
});
