import { act, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { MyselfContactInfo } from '@/model/Contacts';
import { Navigation } from '@/native';
import { type BatchBillPaymentEvent, Services, type StreamObserver } from '@/services';
import { signedTexts } from '@/payment/testing/signedTexts';
import { SavedBill } from '../SavedBill';
import { BatchBillPaymentStatusScreen } from './BatchBillPaymentStatusScreen';
import { GroupPayment } from './GroupPayment';

vi.mock('@/services', async (original) => ({
  ...(await original<typeof import('@/services')>()),
  getInternetCredentialsUtil: async () => ({ privateKey: 'key' }),
}));
signedTexts();

test('the headline follows the results, and says so as long as one of them is unknown', async () => {
  vi.spyOn(Navigation, 'load').mockResolvedValue(() => null);
  let results: StreamObserver<BatchBillPaymentEvent> = {};
  vi.spyOn(Services.bill.pay, 'batchWallet').mockReturnValue({ subscribe: (observer) => void (results = observer) });
  const inquiry = vi.spyOn(Services.bill.inquiry, 'batch');
  inquiry.mockReturnValue({ subscribe: ({ complete }) => complete!() });
  const bills = [1, 2, 3].map((id) => ({
    bill: new SavedBill({ id, billType: 'WATER', parameterValue: `12345${id}` }),
    debt: { billId: `${id}`, payId: '1', amount: 300, commission: 0 },
  }));
  const payment = new GroupPayment(bills, change(new MyselfContactInfo(), { type: 'WALLET' }));
  render(<BatchBillPaymentStatusScreen componentId="" payment={payment} rootComponentId={undefined} />);
  const headline = () => screen.getByRole('status').textContent;
  const pay = () => act(async () => void payment.pay(payment.parts));
  const say = (id: number, exceptionOccurred: boolean) => act(async () => results.next!({ id, exceptionOccurred }));

  await pay();
  expect(headline()).toContain('در حال پرداخت');
  for (const id of [1, 2, 3]) await say(id, true);
  expect(headline()).toContain('پرداخت قبوض موفقیت‌آمیز نبود');
  await act(async () => results.complete!());
  expect(screen.getByText(/پرداخت همه قبض‌ها به خطا خورد/)).toBeTruthy();

  await pay();
  await say(1, false);
  expect(headline()).toContain('۱ از ۳ قبض پرداخت شد');
  await act(async () => results.complete!());
  expect(headline()).toContain('نتیجه پرداخت هنوز مشخص نیست');
  inquiry.mockClear();
  await act(async () => screen.getByRole('button', { name: 'استعلام مجدد' }).click());
  expect(inquiry.mock.calls).toEqual([[{ ids: ['2', '3'] }]]);
});
