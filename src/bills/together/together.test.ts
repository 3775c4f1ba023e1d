import { beforeEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { Company } from '@/model/Company';
import { MyselfContactInfo } from '@/model/Contacts';
import { Credits } from '@/model/Credits';
import { TransactionsReport } from '@/model/TransactionsReport';
import { Navigation } from '@/native';
import {
  type BatchBillInquiryEvent,
  type BatchBillPaymentEvent,
  type BillType,
  Services,
  type StreamObserver,
} from '@/services';
import { signedTexts } from '@/payment/testing/signedTexts';
import { Bills } from '../Bills';
import { SentPayments } from '../SentPayments';
import { GroupPayment } from './GroupPayment';

vi.mock('@/services', async (original) => ({
  ...(await original<typeof import('@/services')>()),
  getInternetCredentialsUtil: async () => ({ privateKey: 'key' }),
}));
const signed = signedTexts();

const owes = (id: number, amount: unknown, commission?: number) =>
  ({
    id,
    exceptionOccurred: false,
    billsInquiryResponseDto: { endTermBillInquiryDto: { billId: '1', payId: '2', amount, commission } },
  }) as BatchBillInquiryEvent;
const fails = (id: number, errorCode: string) => ({ id, exceptionOccurred: true, exceptionParam: { errorCode } });

/** A stream with these parts. */
const streamOf = <Part>(parts: Part[]) => ({
  subscribe({ next, complete }: StreamObserver<Part>) {
    parts.forEach((part) => next?.(part));
    complete?.();
  },
});

/** Makes the next inquiry answer this. */
const answer = (...parts: BatchBillInquiryEvent[]) =>
  vi.spyOn(Services.bill.inquiry, 'batch').mockReturnValueOnce(streamOf(parts));

const store = () => Bills.getInstance();

beforeEach(() => {
  const bill = (id: number, billType: BillType) => ({ id, billType, parameterValue: `12345${id}` });
  store().destroy();
  SentPayments.getInstance().destroy();
  localStorage.clear();
  store().setBills([bill(12, 'GAS'), bill(15, 'WATER'), bill(20, 'MOBILE')]);
});

test('only what is owed can be selected, and a second inquiry starts from nothing', async () => {
  const { startInquiryAllBills, inquire, bills, getTotalAmount } = store();
  const failed = () => bills.map(({ inquiryFailed }) => inquiryFailed);
  answer(owes(12, '300', 10), owes(15, 200), owes(99, 900));
  await startInquiryAllBills();
  expect(failed()).toEqual([false, false, true]);
  expect([getTotalAmount(), Bills.getSelectedAmountBills()]).toEqual([500, 510]);

  answer(fails(20, 'BillHasAlreadyBeenPaidException'));
  await inquire([bills[2]!]);
  bills[2]!.toggle();
  expect([bills[2]!.inquiryFailed, bills[2]!.selected]).toEqual([false, false]);

  answer(fails(12, 'ZefServiceException'), owes(15, 0), fails(20, 'ZefServiceException'));
  await startInquiryAllBills();
  expect([getTotalAmount(), failed()]).toEqual([0, [true, false, true]]);
});

const source = (fields: Partial<MyselfContactInfo>) => change(new MyselfContactInfo(), fields);
const selected = () => Bills.getBills({ selected: true }).map((bill) => ({ bill, debt: bill.debt! }));

test('the bills that are signed are those that are sent: the selected ones of the chosen kind', async () => {
  answer(owes(12, 300), owes(15, 200), owes(20, 100));
  await store().startInquiryAllBills();
  const batch = vi.spyOn(Services.bill.pay, 'batch').mockReturnValue({ subscribe() {} });
  const pay = async () => {
    const payment = new GroupPayment(selected(), source({ type: 'DEPOSIT', depositId: 7 }));
    (await payment.signedRequest(payment.parts, { privateKey: 'key' }))();
    return [signed.at(-1)!.split('+')[2], batch.mock.lastCall![0]!.bills.map(({ id }) => id)];
  };
  expect(await pay()).toEqual(['[12, 15, 20]', [12, 15, 20]]);
  store().showKind(store().chips.find(({ title }) => title === 'آب')!);
  expect(await pay()).toEqual(['[15]', [15]]);
  expect([Bills.getBills().length, Bills.getBills({ selected: true }, 'GAS').length]).toEqual([3, 2]);
  expect([store().getTotalAmount(), store().getTotalAmount('WATER')]).toEqual([600, 200]);
});

test('a bill that is asked for again waits for its own answer', async () => {
  const streams: StreamObserver<BatchBillInquiryEvent>[] = [];
  vi.spyOn(Services.bill.inquiry, 'batch').mockReturnValue({ subscribe: (observer) => void streams.push(observer) });
  const { bills, startInquiryAllBills, inquire } = store();
  const all = startInquiryAllBills();
  await vi.waitFor(() => expect(streams).toHaveLength(1));
  streams[0]!.next!(fails(12, 'ZefServiceException'));
  void inquire([bills[0]!]);
  streams[0]!.complete!();
  await all;
  expect(bills.map(({ loading, inquiryFailed }) => [loading, inquiryFailed])).toEqual([
    [true, false],
    [false, true],
    [false, true],
  ]);
});

test('an answer to an earlier inquiry does not select a bill again', async () => {
  const streams: StreamObserver<BatchBillInquiryEvent>[] = [];
  vi.spyOn(Services.bill.inquiry, 'batch').mockReturnValue({ subscribe: (observer) => void streams.push(observer) });
  const { bills, startInquiryAllBills } = store();
  void startInquiryAllBills();
  void startInquiryAllBills();
  await vi.waitFor(() => expect(streams).toHaveLength(2));
  streams[1]!.next!(owes(12, 300));
  bills[0]!.toggle();
  streams[0]!.next!(owes(12, 300));
  streams[0]!.complete!();
  expect(bills.map(({ loading, selected }) => [loading, selected])).toEqual([
    [false, false],
    [true, false],
    [true, false],
  ]);
});

test('if the bank has paid a bill while its issuer was asked, the issuer is asked again', async () => {
  const bill = store().bills[0]!;
  const debt = { billId: '1', payId: '2', amount: 300, commission: 0 };
  const sent = SentPayments.getInstance();
  void sent.whileSending([{ bill, debt }], () => new Promise(() => {}));
  vi.spyOn(Services.bill.inquiry, 'batch').mockReturnValueOnce({
    subscribe({ next, complete }) {
      sent.delete(debt);
      next!(owes(12, 300));
      complete!();
    },
  });
  answer(owes(12, 0));
  await store().inquire([bill]);
  await vi.waitFor(() => expect(bill.loading).toBe(false));
  expect([bill.inquiryFailed, bill.debt]).toEqual([false, undefined]);
});

/** Owes 300 for each bill, and pays them from this source. */
async function owed(from: Partial<MyselfContactInfo>) {
  vi.spyOn(Navigation, 'load').mockResolvedValue(() => null);
  answer(owes(12, 300), owes(15, 300), owes(20, 300));
  await store().startInquiryAllBills();
  const payment = new GroupPayment(selected(), source(from));
  return { payment, states: () => payment.parts.map(({ state }) => state) };
}
const paid = (id: number): BatchBillPaymentEvent => ({
  id,
  exceptionOccurred: false,
  billPaymentResponseDto: { traceNumber: '7' },
});

test('each bill is told by its own result, is reported, and lowers the credit line that has paid it', async () => {
  const { payment, states } = await owed({ type: 'CREDIT', depositId: 101, value: 'اعتبار رودخانه' });
  const company = new Company(101, 'رودخانه');
  Credits.getInstance().componies = [company];
  Credits.getInstance().updateAvailableCredit(101, 1000);
  const results = [paid(12), fails(15, 'InsufficientFundException'), fails(20, 'BillHasAlreadyBeenPaidException')];
  vi.spyOn(Services.bill.pay, 'batchCreditPay').mockReturnValue(streamOf(results));
  await payment.pay(payment.parts);
  expect([states(), payment.parts[1]!.problem]).toEqual([['paid', 'failed', 'settled'], 'موجودی ناکافی است']);
  expect(Credits.getInstance().componies[0]!.availableCredit).toBe(700);
  const [item, ...others] = TransactionsReport.getInstance().transactionItems;
  expect(others).toEqual([]);
  expect(item).toMatchObject({ amount: 300, trackingNumber: '7', transferSource: 'رودخانه', companyId: 101 });
});

test('if all are refused because one was paid before, only that one counts as settled', async () => {
  const { payment, states } = await owed({ type: 'WALLET' });
  const code = { status: 400, bodyString: '{"errorCode":"BillHasAlreadyBeenPaidException"}' };
  vi.spyOn(Services.bill.pay, 'batchWallet').mockReturnValue({
    subscribe: ({ error }) => error!({ message: '', errorCode: 'UnknownException', code }),
  });
  answer(owes(12, 300), fails(15, 'BillHasAlreadyBeenPaidException'));
  await payment.pay(payment.parts);
  expect(states()).toEqual(['failed', 'settled', 'failed']);
});

test('a group that never left the phone can be paid again at once', async () => {
  const { payment, states } = await owed({ type: 'WALLET' });
  const inquiry = vi.spyOn(Services.bill.inquiry, 'batch').mockClear();
  vi.spyOn(Services.bill.pay, 'batchWallet').mockReturnValue({
    subscribe: ({ error }) => error!({ message: '', errorCode: 'UnknownException', code: { isUnsent: true } }),
  });
  await payment.pay(payment.parts);
  expect(states()).toEqual(['failed', 'failed', 'failed']);
  expect(SentPayments.getInstance().has(payment.parts[0]!.bill)).toBe(false);
  expect(inquiry).not.toHaveBeenCalled();
});

test('a bill without a result is not called unpaid as long as the bank may still be paying it', async () => {
  vi.useFakeTimers();
  const { payment, states } = await owed({ type: 'WALLET' });
  // The bank names one, and is silent until the connection breaks.
  vi.spyOn(Services.bill.pay, 'batchWallet').mockReturnValue({
    subscribe({ next, error }) {
      next!(paid(12));
      setTimeout(() => error!({ message: '', errorCode: 'UnknownException', code: new Error('silent') }), 150_000);
    },
  });
  void payment.pay(payment.parts);
  await vi.advanceTimersByTimeAsync(140_000);
  expect(states()).toEqual(['paid', 'running', 'running']);
  const { bill, debt } = payment.parts[1]!;
  expect(SentPayments.getInstance().decide(bill, [debt], Date.now())).toBe('undecided');
  answer(owes(15, 300), owes(20, 0)).mockReturnValue(streamOf([owes(15, 300)]));
  await vi.advanceTimersByTimeAsync(120_000);
  expect(states()).toEqual(['paid', 'unknown', 'paid']);
  await vi.advanceTimersByTimeAsync(25_000);
  expect(states()).toEqual(['paid', 'failed', 'paid']);
  vi.useRealTimers();
});

test('after a cut connection the issuers are asked until the bank can not be paying any more', async () => {
  vi.useFakeTimers();
  const { payment, states } = await owed({ type: 'WALLET' });
  vi.spyOn(Services.bill.pay, 'batchWallet').mockReturnValue(streamOf([paid(12), paid(20)]));
  const inquiry = answer(owes(15, 300));
  await payment.pay(payment.parts);
  expect(states()).toEqual(['paid', 'unknown', 'paid']);
  inquiry.mockReturnValue(streamOf([owes(15, 300)]));
  await vi.advanceTimersByTimeAsync(100_000);
  expect(states()).toEqual(['paid', 'unknown', 'paid']);
  await vi.advanceTimersByTimeAsync(35_000);
  expect(states()).toEqual(['paid', 'failed', 'paid']);
  vi.useRealTimers();
});
