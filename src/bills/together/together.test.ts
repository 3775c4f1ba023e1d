import { beforeEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { MyselfContactInfo } from '@/model/Contacts';
import { Navigation } from '@/native';
import { type BatchBillInquiryEvent, type BillType, Services, type StreamObserver } from '@/services';
import { BillFilter } from '../BillFilter';
import { Bills } from '../Bills';
import { AskedBills, totalOfAll } from './AskedBills';
import { GroupPayment } from './GroupPayment';

const signed = vi.hoisted(() => [] as string[]);
vi.mock('@/services', async (original) => ({
  ...(await original<typeof import('@/services')>()),
  getInternetCredentialsUtil: async () => ({ privateKey: 'key' }),
  sign: async (text: string) => {
    signed.push(text);
    return { signature: 'signature' };
  },
}));

const owes = (id: number, amount: unknown, commission?: number) =>
  ({
    id,
    exceptionOccurred: false,
    billsInquiryResponseDto: { endTermBillInquiryDto: { billId: '1', payId: '2', amount, commission } },
  }) as BatchBillInquiryEvent;
const fails = (id: number, errorCode: string): BatchBillInquiryEvent => ({
  id,
  exceptionOccurred: true,
  exceptionParam: { errorCode },
});

/** Makes the next inquiry answer this. */
const answer = (...parts: BatchBillInquiryEvent[]) =>
  vi.spyOn(Services.bill.inquiry, 'batch').mockReturnValueOnce({
    subscribe({ next, complete }) {
      parts.forEach((part) => next?.(part));
      complete?.();
    },
  });

beforeEach(() => {
  const bill = (id: number, billType: BillType) => ({ id, billType, parameterValue: `12345${id}` });
  Bills.getInstance().bills = [];
  Bills.getInstance().setBills([bill(12, 'GAS'), bill(15, 'WATER'), bill(20, 'MOBILE')]);
});

test('only what is owed can be selected, and a second inquiry starts from nothing', async () => {
  const asked = new AskedBills(() => true);
  answer(owes(12, '300', 10), owes(15, 200), owes(99, 900));
  await asked.askAll();
  expect(asked.rows.map(({ state }) => state)).toEqual(['answered', 'answered', 'failed']);
  expect([asked.amount, totalOfAll(asked.selected)]).toEqual([500, 510]);

  answer(fails(20, 'BillHasAlreadyBeenPaidException'));
  await asked.ask([asked.rows[2]!]);
  asked.rows[2]!.toggle();
  expect([asked.rows[2]!.state, asked.rows[2]!.isSelected]).toEqual(['answered', false]);

  answer(fails(12, 'ZefServiceException'), owes(15, 0), fails(20, 'ZefServiceException'));
  await asked.askAll();
  expect([asked.amount, asked.hasFailed]).toEqual([0, false]);
});

test('the bills that are signed are those that are sent: the selected ones of the chosen kind', async () => {
  const filter = new BillFilter();
  const asked = new AskedBills(filter.shows);
  answer(owes(12, 300), owes(15, 200), owes(20, 100));
  await asked.askAll();
  const batch = vi.spyOn(Services.bill.pay, 'batch').mockReturnValue({ subscribe() {} });
  const source = change(new MyselfContactInfo(), { type: 'DEPOSIT', depositId: 7 });
  const pay = async () => {
    const payment = new GroupPayment(asked.selected, source);
    (await payment.signedRequest(payment.parts, { privateKey: 'key' }))();
    return [signed.at(-1)!.split('+')[2], batch.mock.lastCall![0]!.bills.map(({ id }) => id)];
  };
  expect(await pay()).toEqual(['[12, 15, 20]', [12, 15, 20]]);
  filter.choose(filter.chips.find(({ title }) => title === 'آب')!);
  expect(await pay()).toEqual(['[15]', [15]]);
});

test('a bill that is asked for again waits for its own answer', async () => {
  const streams: StreamObserver<BatchBillInquiryEvent>[] = [];
  vi.spyOn(Services.bill.inquiry, 'batch').mockReturnValue({ subscribe: (observer) => void streams.push(observer) });
  const asked = new AskedBills(() => true);
  const [row] = asked.rows;
  const all = asked.askAll();
  streams[0]!.next!(fails(12, 'ZefServiceException'));
  void asked.ask([row!]);
  streams[0]!.complete!();
  await all;
  expect(asked.rows.map(({ state }) => state)).toEqual(['asking', 'failed', 'failed']);
});

test('each bill of a group is told by its own result, and a refusal of all by its reason', async () => {
  const debt = { billId: '1', payId: '2', amount: 300, commission: 0 };
  const payment = new GroupPayment(
    Bills.getInstance().bills.map((bill) => ({ bill, debt })),
    change(new MyselfContactInfo(), { type: 'WALLET' }),
  );
  const states = () => payment.parts.map(({ state }) => state);
  const batch = vi.spyOn(Services.bill.pay, 'batchWallet');
  vi.spyOn(Navigation, 'load').mockResolvedValue(() => null);
  const refusal = { status: 400, bodyString: '{"errorCode":"InsufficientFundException"}' };
  batch.mockReturnValueOnce({
    subscribe: ({ error }) => error!({ message: '', errorCode: 'UnknownException', code: refusal }),
  });
  await payment.pay(payment.parts);
  expect([payment.hasFailed, payment.parts[0]!.problem]).toEqual([true, 'موجودی ناکافی است']);

  batch.mockReturnValueOnce({
    subscribe({ next, complete }) {
      next!({ id: 12, exceptionOccurred: false, billPaymentResponseDto: { traceNumber: '7' } });
      next!(fails(20, 'BillHasAlreadyBeenPaidException'));
      complete!();
    },
  });
  answer(owes(15, 300));
  await payment.pay(payment.parts);
  expect([states(), payment.paid.length]).toEqual([['paid', 'failed', 'settled'], 1]);
});
