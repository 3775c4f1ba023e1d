/*
 * Checks how bills are asked about, entered, saved, paid and shown, with spies on `Services`
 * standing in for the issuers and the server. The early tests follow an issuer's answer through
 * `askForDebts` to `debtToPay`, then what `SentPayments` decides while the result of a payment is
 * unknown. The later ones cover the typed number in `NewBill`, the saved records in `Bills` and
 * the settings of automatic payment. `Bills`, `Banks` and the shared `SentPayments` outlive a
 * single test, so tests that depend on their contents set or empty them first.
 */
import { expect, test, vi } from 'vitest';
import { Const, change } from '@/foundation';
import { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { MyselfContactInfo } from '@/model/Contacts';
import { AppState } from '@/native';
import { type BillInquiryAnswer, type BillTermType, type BillType, Services, getException } from '@/services';
import type { Bill } from './Bill';
import { Bills, findSavedBill } from './Bills';
import { SavedBill } from './SavedBill';
import { SentPayments } from './SentPayments';
import { AutoPayment } from './automatic/AutoPayment';
import { autoPaymentText } from './automatic/autoPaymentText';
import { NewBill } from './new/NewBill';
import { Inquiry } from './one/Inquiry';
import { type Debt, askForDebts, debtToPay, isStillOwed, totalOf } from './debts';

/**
 * The amount is `unknown` because answers may carry it as a text, which the type of the answer
 * does not admit, hence the cast. A commission that is left out counts as 0.
 */
const answer = (billId: string, amount: unknown, commission?: number) =>
  ({ billId, payId: '8', amount, commission }) as BillInquiryAnswer['endTermBillInquiryDto'] & object;

test('the term that is paid first is one that is owed', async () => {
  const telephone = vi.spyOn(Services.bill.inquiry, 'telephone');
  const first = async (end: unknown, middle: unknown) => {
    // The mock holds for one call, so each use of `first` consumes exactly the answer that it has
    // set up.
    telephone.mockResolvedValueOnce({
      endTermBillInquiryDto: answer('1', end, 50),
      midTermBillInquiryDto: answer('2', middle),
    });
    // The type has to be one with terms: for a water bill the same answer would give debts whose
    // `term` is undefined.
    const debt = debtToPay((await askForDebts({ billType: 'TELEPHONE', parameterValue: '02112345678' }))!);
    return debt && [debt.term, totalOf(debt)];
  };
  // The text '900' becomes the number 900 before the commission of 50 is added. Added as a text it
  // would read '90050'.
  expect(await first('900', 400)).toEqual(['END_TERM', 950]);
  expect(await first(0, 400)).toEqual(['MID_TERM', 400]);
  // A negative amount is not owed, so the end term is passed over just as one of 0 is.
  expect(await first(-100, 500)).toEqual(['MID_TERM', 500]);
  expect(await first(500, -100)).toEqual(['END_TERM', 550]);
  // Both terms have figures, so `askForDebts` gives two debts, but neither is above 0 and nothing
  // is left to pay.
  expect(await first(0, 0)).toBeUndefined();
});

test('a chosen term is not paid again once its issuer says that it is paid', () => {
  const debt = (term: BillTermType, amount: number) => ({ billId: '1', payId: '8', commission: 0, term, amount });
  const end = debt('END_TERM', 900);
  expect(debtToPay([end, debt('MID_TERM', 400)], 'MID_TERM')?.amount).toBe(400);
  // The middle term was chosen but now stands at 0, so the choice is dropped and the first owed
  // debt is taken. `toBe` checks that it is the very same object, not a copy.
  expect(debtToPay([end, debt('MID_TERM', 0)], 'MID_TERM')).toBe(end);
  expect(debtToPay([], 'MID_TERM')).toBeUndefined();
});

test('a paid term is settled, whatever is owed for the other one', () => {
  const debt = (term: BillTermType, amount: number) => ({ billId: '1', payId: '8', commission: 0, term, amount });
  // Only the debt with the same term counts: the 900 of the end term must not make the paid middle
  // term look open.
  const owed = [debt('END_TERM', 900), debt('MID_TERM', 0)];
  expect(isStillOwed(debt('MID_TERM', 400), owed)).toBe(false);
  expect(isStillOwed(debt('END_TERM', 900), owed)).toBe(true);
});

const water = { billType: 'WATER', parameterValue: '1234567890123' } as const;
/**
 * Without an argument the term is undefined, as it is for a water bill, which has no terms.
 */
const debtOf = (term?: BillTermType) => ({ billId: '1', payId: '8', commission: 0, amount: 900, term });

/** Sends a payment. Its request ends without an answer when the returned function is called. */
function send(sent: SentPayments, bill: Bill, debt: Debt) {
  // Does nothing until the request has started and put its own `resolve` here. Before that,
  // calling the returned function would leave the request pending.
  let end = () => {};
  const request = sent.whileSending([{ bill, debt }], () => new Promise<void>((resolve) => (end = resolve)));
  return () => {
    end();
    return request;
  };
}

test('a bill is called unpaid only if its issuer was asked two minutes after the request had ended', async () => {
  // A new instance keeps the payments of this test apart from those in the shared one.
  const [sent, debt] = [new SentPayments(), debtOf()];
  const now = Date.now();
  const end = send(sent, water, debt);
  // Ten minutes have passed, but the request still runs, so the waiting time has not even begun.
  expect(sent.decide(water, [debt], now + 600_000)).toBe('undecided');
  await end();
  // 119 and 121 seconds lie on either side of the 120 that must pass. The second to spare absorbs
  // the moment between reading `now` and the end of the request.
  expect(sent.decide(water, [debt], now + 119_000)).toBe('undecided');
  expect(sent.decide(water, [debt], now + 121_000)).toBe('unpaid');
  const endNext = send(sent, water, debt);
  // The issuer no longer lists the debt, which settles the matter at once, without waiting for the
  // request or the two minutes.
  expect(sent.decide(water, [], now)).toBe('paid');
  // What is owed from now on is another debt, though the request still runs.
  await endNext();
  // Undefined means that no payment is remembered for this debt, so it can be offered like a new
  // one.
  expect(sent.decide(water, [debt], now)).toBeUndefined();
});

test('what becomes of one payment of a bill says nothing about another one that is under way', async () => {
  const [sent, middle, end] = [new SentPayments(), debtOf('MID_TERM'), debtOf('END_TERM')];
  const later = Date.now() + 600_000;
  const endFirst = send(sent, water, middle);
  // The second payment is never ended, so the end term has to stay undecided throughout, even ten
  // minutes later.
  send(sent, water, end);
  await endFirst();
  expect(sent.decide(water, [end], later)).toBe('undecided');
  // Forgetting the middle term must leave the entry of the end term in place, although both belong
  // to the same bill.
  sent.delete(middle);
  expect(sent.decide(water, [end], later)).toBe('undecided');
  sent.delete(end);
  expect(sent.decide(water, [end], later)).toBeUndefined();
});

test('if the app was closed during a payment, the two minutes begin once, when it is opened again', async () => {
  // Only the date is faked. Real timers keep running, so awaiting `restored` cannot hang on a
  // stopped clock.
  vi.useFakeTimers({ toFake: ['Date'] });
  const debt = debtOf();
  // Plays a start of the app at the given second. `restored` is awaited because the payments kept
  // by the earlier instance have to be read before `decide` can know of them.
  const openAt = async (seconds: number) => {
    vi.setSystemTime(seconds * 1000);
    AppState.openedAt = Date.now();
    const sent = new SentPayments();
    await sent.restored;
    return sent;
  };
  const outcome = (sent: SentPayments, seconds: number) => sent.decide(water, [debt], seconds * 1000);
  // The request is never ended, as if the app had been closed while it ran.
  send(await openAt(0), water, debt);
  expect(outcome(await openAt(1000), 1119)).toBe('undecided');
  // The first reopening at 1000 set the end to 1120. Had this second one begun the wait anew, it
  // would last until 1180, and 1121 would still be undecided.
  const sent = await openAt(1060);
  expect([outcome(sent, 1119), outcome(sent, 1121)]).toEqual(['undecided', 'unpaid']);

  // The version before always stored an end.
  localStorage.setItem('zef:sentBillPayments', JSON.stringify([['WATER 1234567890123', { debt, endsAt: 2_100_000 }]]));
  // The stored end of 2100 seconds is kept. Counted from this opening it would be 2120, and 2101
  // would be undecided.
  const updated = await openAt(2000);
  expect([outcome(updated, 2099), outcome(updated, 2101)]).toEqual(['undecided', 'unpaid']);
  vi.useRealTimers();
});

test('what the issuer has said before the bank had paid is not offered', async () => {
  const [sent, debt] = [SentPayments.getInstance(), debtOf()];
  send(sent, water, debt);
  const ask = vi.spyOn(Services.bill.inquiry, 'water');
  ask.mockImplementationOnce(async () => {
    // The payment is settled while the issuer is still answering, so the 900 in this answer is
    // already out of date.
    sent.delete(debt);
    return { endTermBillInquiryDto: debt };
  });
  // The second answer has a figure, 0, so the inquiry counts as loaded but has nothing to pay.
  ask.mockResolvedValueOnce({ endTermBillInquiryDto: { ...debt, amount: 0 } });
  const inquiry = new Inquiry(water);
  await inquiry.start();
  expect([inquiry.state, inquiry.debtToPay()]).toEqual(['loaded', undefined]);
});

test('a payment without an answer says nothing about the next term of a bill, which has another payment id', () => {
  const charge = (parameterValuePayId: string) =>
    ({ billType: 'OTHER', parameterValue: '1234567890162', parameterValuePayId }) as const;
  const [sent, debt] = [new SentPayments(), debtOf()];
  send(sent, charge('1'), debt);
  // Both charges share one bill number, and only the payment id tells them apart.
  const outcomes = ['1', '2'].map((payId) => sent.decide(charge(payId), [debt], Date.now()));
  expect(outcomes).toEqual(['undecided', undefined]);
});

test('a paid bill is an answer, an issuer that is away is a failure', async () => {
  const water = vi.spyOn(Services.bill.inquiry, 'water');
  const ask = (errorCode: string) => {
    // The code goes through `getException`, so that `askForDebts` meets a failure in the form that
    // the services produce.
    water.mockRejectedValueOnce(getException({ response: { status: 400, data: { errorCode } } }));
    return askForDebts({ billType: 'WATER', parameterValue: '1234567890123' });
  };
  expect(await ask('BillHasAlreadyBeenPaidException')).toEqual([]);
  // An answer without figures tells neither.
  for (const empty of [{}, { endTermBillInquiryDto: {} }] as BillInquiryAnswer[]) {
    // Undefined differs from the empty list above: no figures means unknown, whereas the empty
    // list means paid.
    water.mockResolvedValueOnce(empty);
    expect(await askForDebts({ billType: 'WATER', parameterValue: '1234567890123' })).toBeUndefined();
  }
  // Only the code for a paid bill is turned into an answer; other failures are thrown on to the
  // caller.
  await expect(ask('ZefServiceException')).rejects.toMatchObject({ errorCode: 'ZefServiceException' });
});

test.each<[string, string, string | undefined, RegExp | undefined]>([
  ['electricity', 'ELECTRICITY', '1111111111111', /برق وارد شده صحیح/],
  ['electricity', 'ELECTRICITY', '99123999', undefined],
  ['water', 'WATER', '12345', /حداقل طول شناسه قبض آب 6/],
  ['gas', 'GAS', undefined, /^کد اشتراک گاز نباید خالی/],
  ['gas', 'GAS', '', /^طول کد اشتراک یا شناسه قبض/],
  ['gas', 'GAS_BY_BILL_ID', '12345678901234', /^طول کد اشتراک گاز 13/],
  ['mobile', 'MOBILE', '02112345678', /موبایل را به درستی/],
  ['telephone', 'TELEPHONE', '021 1234-5678', undefined],
])('the number of a bill is checked: %s %s %s', (name, billType, typed, problem) => {
  const newBill = new NewBill(Const.billsItem.find((kind) => kind.name === name)!);
  newBill.chooseType(billType as BillType);
  // An undefined entry leaves the field untouched, while an empty text counts as typed and erased.
  // The two gas rows expect different messages for them.
  if (typed !== undefined) newBill.setNumber(typed);
  // Nothing is reported while the person types; the problem appears only once `check` has run.
  expect(newBill.numberProblem).toBeUndefined();
  const bill = newBill.check();
  if (problem) expect([bill, newBill.numberProblem]).toEqual([undefined, expect.stringMatching(problem)]);
  else expect(bill).toEqual({ billType, parameterValue: typed!.replace(/\D/g, '') });
});

test('a bill that is paid by a payment id needs both', () => {
  const newBill = new NewBill(Const.billsItem.find(({ name }) => name === 'payById')!);
  newBill.setNumber('111');
  expect(newBill.check()).toBeUndefined();
  newBill.setPayId('222');
  expect(newBill.check()).toEqual({ billType: 'OTHER', parameterValue: '111', parameterValuePayId: '222' });
});

test('typing ends at the longest number, and a scanned one is taken whole', () => {
  const typed = (name: string, before: string, after: string) => {
    const newBill = new NewBill(
      Const.billsItem.find((kind) => kind.name === name)!,
      before,
    );
    // Growth by one digit past the limit counts as typing and is cut, so 13 digits stay 13. A long
    // number that arrives at once in an empty field is kept whole.
    newBill.setNumber(after);
    return newBill.number!.length;
  };
  expect(typed('water', '1'.repeat(13), '1'.repeat(14))).toBe(13);
  expect(typed('payById', '1'.repeat(25), '1'.repeat(26))).toBe(25);
  expect(typed('payById', '', '1'.repeat(26))).toBe(26);
  // Cut, it would name another bill.
  expect(typed('water', '', '1'.repeat(26))).toBe(26);
  // The country code of a copied mobile number becomes its zero.
  expect(typed('mobile', '', '989121234567')).toBe(11);
});

test('a saved bill is found by its number and kind', () => {
  const saved = (id: number, billType: BillType, parameterValue: string) =>
    new SavedBill({ id, billType, parameterValue });
  // The same digits stand under two kinds. A search for OTHER has to skip the gas bill and match
  // the municipal one, despite Persian digits and a trailing space.
  Bills.getInstance().bills = [saved(1, 'GAS', '123'), saved(2, 'MUNICIPALITY', '123 ')];
  expect(findSavedBill({ billType: 'OTHER', parameterValue: '۱۲۳' })?.id).toBe(2);
  expect(findSavedBill({ billType: 'GAS', parameterValue: '123' })?.id).toBe(1);
  expect(findSavedBill({ billType: 'GAS_BY_BILL_ID', parameterValue: '123' })).toBeUndefined();
});

test('of a bill that is saved twice, the record that was chosen is removed', async () => {
  const remove = vi.spyOn(Services.bill, 'delete').mockResolvedValue();
  const store = Bills.getInstance();
  store.bills = [];
  const bill = { billType: 'TAX', parameterValue: '123456' } as const;
  store.setBills([
    { ...bill, id: 3 },
    { ...bill, id: 4 },
  ]);
  // Both records name the same bill, so a search by number alone would return id 3. The chosen
  // record itself must decide.
  const chosen = await store.find(store.bills[1]!);
  await store.remove(chosen!);
  expect([remove.mock.lastCall, store.bills.map(({ id }) => id)]).toEqual([[{ id: '4' }], [3]]);
});

test('a new list replaces the records that it has, and leaves the others', () => {
  const store = Bills.getInstance();
  // `setBills` merges into what is there, so records from earlier tests would otherwise remain.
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

test('a change names the source of automatic payment by one field, or not at all if it is unknown', async () => {
  const update = vi.spyOn(Services.bill, 'update').mockResolvedValue();
  const store = Bills.getInstance();
  store.bills = [];
  const depositDto = { id: 12, bankId: 3, depositNumber: '100-1' };
  const bill = { id: 7, billType: 'WATER', parameterValue: '123456', autoPaymentEnabled: true } as const;
  store.setBills([
    { ...bill, autoPaymentDayOfMonth: -1, depositDto },
    { ...bill, id: 8, autoPaymentMaxAmount: 500 },
    { ...bill, id: 9, autoPaymentMaxAmount: 500, walletType: 'CASH' },
  ]);
  const [known, unknown, wallet] = store.bills as [SavedBill, SavedBill, SavedBill];
  // The round trip through JSON drops fields that are undefined but keeps null, which shows what
  // the server would really receive.
  const sent = () => JSON.parse(JSON.stringify(update.mock.lastCall![0])) as object;
  await store.rename(known, 'ویلا ۲');
  // The deposit is named by its id alone, as a text, and the day of -1 is left out.
  expect(sent()).toEqual({ id: '7', nickname: 'ویلا 2', autoPaymentEnabled: true, depositId: '12' });
  expect(autoPaymentText(known)).toEqual({ text: 'از 100-1' });
  // The bank of its source is no longer added, so nothing pays it.
  await store.rename(unknown, 'خانه');
  expect(sent()).toEqual({ id: '8', nickname: 'خانه', autoPaymentEnabled: true, autoPaymentMaxAmount: 500 });
  expect(autoPaymentText(unknown)).toEqual({ text: 'انتخاب مبدا پرداخت اجباری است', isWarning: true });
  // The form must not preselect a source that the record does not name.
  expect(new AutoPayment(unknown).source).toBeUndefined();
  expect(autoPaymentText(wallet)).toEqual({ text: 'از کیف پول، تا 500 ریال' });

  const form = new AutoPayment(known);
  form.chooseSource(change(new MyselfContactInfo(), { type: 'CREDIT', depositId: 101 }));
  form.setMaxAmount(500_000);
  await form.save();
  // Saving the form sends the day as null instead of leaving it out, unlike the rename above.
  const settings = { autoPaymentEnabled: true, autoPaymentDayOfMonth: null, autoPaymentMaxAmount: 500_000 };
  expect(sent()).toEqual({ id: '7', nickname: 'ویلا ۲', ...settings, companyId: '101' });
  await store.stopAutoPayment(known);
  expect(sent()).toEqual({ id: '7', nickname: 'ویلا ۲', autoPaymentEnabled: false });
  // Stopping sends no source, yet the record keeps the last one.
  expect(known.source?.type).toBe('CREDIT');
});

test('an automatic payment says that its bank no longer lets the app in', () => {
  const bank = new Bank(3, 'SABCIR', 'سامان');
  Banks.getInstance().setBanks([bank]);
  const depositDto = { id: 12, bankId: 3, depositNumber: '100-1' };
  const bill = new SavedBill({ id: 7, billType: 'WATER', parameterValue: '123456', depositDto });
  bank.markAdded({ refreshTokenIsValid: true, isAwaited: true });
  expect(autoPaymentText(bill)).toEqual({ text: 'از سامان' });
  // The bank is still added, but its login is no longer valid, so the text turns from the source
  // into a warning.
  bank.markAdded({ refreshTokenIsValid: false, isAwaited: true });
  expect(autoPaymentText(bill)).toEqual({ text: 'بانک سامان غیرفعال است', isWarning: true });
  Banks.getInstance().setBanks([]);
});
