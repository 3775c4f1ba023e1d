import { expect, test, vi } from 'vitest';
import { Const, change } from '@/foundation';
import { MyselfContactInfo } from '@/model/Contacts';
import { type BillInquiryAnswer, type BillTermType, type BillType, Services, getException } from '@/services';
import { Bills, type SavedBill } from './Bills';
import { AutoPayment } from './automatic/AutoPayment';
import { NewBill } from './new/NewBill';
import { askForDebts, firstDebt, isStillOwed, totalOf } from './debts';

const answer = (billId: string, amount: unknown, commission?: number) =>
  ({ billId, payId: '8', amount, commission }) as BillInquiryAnswer['endTermBillInquiryDto'] & object;

test('the term that is paid first is one that is owed', async () => {
  const telephone = vi.spyOn(Services.bill.inquiry, 'telephone');
  const first = async (end: unknown, middle: unknown) => {
    telephone.mockResolvedValueOnce({
      endTermBillInquiryDto: answer('1', end, 50),
      midTermBillInquiryDto: answer('2', middle),
    });
    const debt = firstDebt(await askForDebts({ billType: 'TELEPHONE', parameterValue: '02112345678' }));
    return debt && [debt.term, totalOf(debt)];
  };
  expect(await first('900', 400)).toEqual(['END_TERM', 950]);
  expect(await first(0, 400)).toEqual(['MID_TERM', 400]);
  expect(await first(-100, 500)).toEqual(['MID_TERM', 500]);
  expect(await first(500, -100)).toEqual(['END_TERM', 550]);
  expect(await first(0, 0)).toBeUndefined();
});

test('a paid term is settled, whatever is owed for the other one', () => {
  const debt = (term: BillTermType, amount: number) => ({ billId: '1', payId: '8', commission: 0, term, amount });
  const owed = [debt('END_TERM', 900), debt('MID_TERM', 0)];
  expect(isStillOwed(debt('MID_TERM', 400), owed)).toBe(false);
  expect(isStillOwed(debt('END_TERM', 900), owed)).toBe(true);
});

test('a paid bill is an answer, an issuer that is away is a failure', async () => {
  const water = vi.spyOn(Services.bill.inquiry, 'water');
  const ask = (errorCode: string) => {
    water.mockRejectedValueOnce(getException({ response: { status: 400, data: { errorCode } } }));
    return askForDebts({ billType: 'WATER', parameterValue: '1234567890123' });
  };
  expect(await ask('BillHasAlreadyBeenPaidException')).toEqual([]);
  await expect(ask('ZefServiceException')).rejects.toMatchObject({ errorCode: 'ZefServiceException' });
});

test.each<[string, string, string, RegExp | undefined]>([
  ['electricity', 'ELECTRICITY', '1111111111111', /برق وارد شده صحیح/],
  ['electricity', 'ELECTRICITY', '99123999', undefined],
  ['water', 'WATER', '12345', /حداقل طول شناسه قبض آب 6/],
  ['gas', 'GAS', '', /^کد اشتراک گاز نباید خالی/],
  ['gas', 'GAS_BY_BILL_ID', '12345', /^طول کد اشتراک یا شناسه قبض/],
  ['gas', 'GAS_BY_BILL_ID', '12345678901234', /^طول شناسه قبض گاز 13/],
  ['mobile', 'MOBILE', '02112345678', /موبایل را به درستی/],
  ['telephone', 'TELEPHONE', '021 1234-5678', undefined],
])('the number of a bill is checked: %s %s %s', (name, billType, typed, problem) => {
  const newBill = new NewBill(Const.billsItem.find((kind) => kind.name === name)!);
  newBill.chooseType(billType as BillType);
  newBill.setNumber(typed);
  expect(newBill.numberProblem).toBeUndefined();
  const bill = newBill.check();
  if (problem) expect([bill, newBill.numberProblem]).toEqual([undefined, expect.stringMatching(problem)]);
  else expect(bill).toEqual({ billType, parameterValue: typed.replace(/\D/g, '') });
});

test('a bill that is paid by a payment id needs both', () => {
  const newBill = new NewBill(Const.billsItem.find(({ name }) => name === 'payById')!);
  newBill.setNumber('111');
  expect(newBill.check()).toBeUndefined();
  newBill.setPayId('2'.repeat(26));
  expect(newBill.check()).toBeUndefined();
  newBill.setPayId('222');
  expect(newBill.check()).toEqual({ billType: 'OTHER', parameterValue: '111', parameterValuePayId: '222' });
});

test('a saved bill is found by its number and kind', () => {
  const saved = (id: number, billType: BillType, parameterValue: string) => ({
    id,
    billType,
    parameterValue,
    autoPaymentEnabled: false,
  });
  Bills.getInstance().bills = [saved(1, 'GAS', '123'), saved(2, 'MUNICIPALITY', '123 ')];
  expect(Bills.findSavedBill('۱۲۳', 'OTHER')?.id).toBe(2);
  expect(Bills.findSavedBill('123', 'GAS')?.id).toBe(1);
  expect(Bills.findSavedBill('123', 'GAS_BY_BILL_ID')).toBeUndefined();
});

test('a new list replaces the records that it has, and leaves the others', () => {
  const store = Bills.getInstance();
  store.bills = [];
  const record = (id: number, nickname: string) =>
    ({ id, nickname, billType: 'WATER', parameterValue: `12345${id}` }) as const;
  store.setBills([record(1, 'one'), record(2, 'two')]);
  store.setBills([record(2, 'new'), record(3, 'three')]);
  expect(store.bills.map(({ id, nickname }) => [id, nickname])).toEqual([
    [1, 'one'],
    [2, 'new'],
    [3, 'three'],
  ]);
});

test('a change names the source of automatic payment by exactly one field', async () => {
  const update = vi.spyOn(Services.bill, 'update').mockResolvedValue();
  const store = Bills.getInstance();
  store.bills = [];
  const depositDto = { id: 12, bankId: 3, depositNumber: '100-1' };
  const bill = { id: 7, billType: 'WATER', parameterValue: '123456', nickname: 'خانه' } as const;
  store.setBills([{ ...bill, autoPaymentEnabled: true, autoPaymentDayOfMonth: -1, depositDto }]);
  const changed = async (changes: Partial<SavedBill>) => {
    await store.update(store.bills[0]!, changes);
    return update.mock.lastCall![0];
  };
  const settings = { id: '7', autoPaymentEnabled: true, autoPaymentDayOfMonth: null, autoPaymentMaxAmount: null };
  expect(await changed({ nickname: 'ویلا ۲' })).toEqual({ ...settings, nickname: 'ویلا 2', depositId: '12' });

  const form = new AutoPayment(store.bills[0]!);
  form.chooseSource(change(new MyselfContactInfo(), { type: 'CREDIT', depositId: 101 }));
  form.setMaxAmount(500_000);
  await form.save();
  expect(await changed({ nickname: 'خانه' })).toEqual({
    ...settings,
    nickname: 'خانه',
    companyId: '101',
    autoPaymentMaxAmount: 500_000,
  });
  expect(await changed({ autoPaymentEnabled: false })).toEqual({
    id: '7',
    nickname: 'خانه',
    autoPaymentEnabled: false,
  });
});
