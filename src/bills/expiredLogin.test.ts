import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { change } from '@/foundation';
import { MyselfContactInfo } from '@/model/Contacts';
import { Connectivity, ECDHCryptographyModule, Navigation, SecureStore, Transport } from '@/native';
import { signedTexts } from '@/payment/testing/signedTexts';
import { Session, onExpiredLogin, settleWaiting } from '@/services';
import { SavedBill } from './SavedBill';
import { SentPayments } from './SentPayments';
import { payBill } from './one/payBill';
import { GroupPayment } from './together/GroupPayment';

vi.mock('@/services', async (original) => ({
  ...(await original<typeof import('@/services')>()),
  getInternetCredentialsUtil: async () => ({ privateKey: 'key' }),
}));
signedTexts();

const bill = new SavedBill({ id: 12, billType: 'WATER', parameterValue: '1234567890123' });
const debt = { billId: '1', payId: '2', amount: 300, commission: 0 };
const source = change(new MyselfContactInfo(), { type: 'WALLET' });
const expired = { status: 401, bodyString: '{"errorCode":"UnauthorizedException"}' };
const isExpired = ({ headers }: { headers: Record<string, string> }) => headers.Authorization !== 'Bearer new';

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(Navigation, 'load').mockResolvedValue(() => null);
  vi.spyOn(Connectivity, 'isConnected').mockResolvedValue(true);
  vi.spyOn(SecureStore, 'getGenericPassword').mockResolvedValue({ username: 'k', password: 'kept' });
  vi.spyOn(ECDHCryptographyModule, 'encrypt').mockImplementation(async (text) => text);
  change(Session, { serverAddress: 'https://bank', token: 'old' });
  onExpiredLogin(() => {});
  SentPayments.getInstance().destroy();
});
afterEach(() => vi.useRealTimers());

/** The person answers the prompt only after three minutes. */
async function logInLate() {
  await vi.advanceTimersByTimeAsync(180_000);
  Session.token = 'new';
  settleWaiting(true);
  await vi.advanceTimersByTimeAsync(100);
}

test('a payment that waits for a new login is open for two minutes after it has left', async () => {
  vi.spyOn(Transport, 'fetch').mockImplementation(async (_, options) => {
    throw isExpired(options) ? expired : new TypeError('The connection was lost');
  });
  const paying = payBill({ bill, debt, source });
  paying.catch(() => {});
  await logInLate();
  await expect(paying).rejects.toMatchObject({ errorCode: 'UnknownException' });
  const outcome = () => SentPayments.getInstance().decide(bill, [debt], Date.now());
  expect(outcome()).toBe('undecided');
  await vi.advanceTimersByTimeAsync(121_000);
  expect(outcome()).toBe('unpaid');
});

test('bills that are paid together wait for a new login, and take their results after it', async () => {
  const pay = vi.spyOn(Transport, 'fetchReactive').mockImplementation((_, options, on) => {
    if (isExpired(options)) return on.error(expired);
    on.next('{"id":12,"exceptionOccurred":false,"billPaymentResponseDto":{"traceNumber":"7"}}');
    return on.complete();
  });
  const payment = new GroupPayment([{ bill, debt }], source);
  void payment.pay(payment.parts);
  await vi.advanceTimersByTimeAsync(179_000);
  expect([payment.parts[0]!.state, pay.mock.calls.length]).toEqual(['running', 1]);
  await logInLate();
  expect([payment.parts[0]!.state, pay.mock.calls.length]).toEqual(['paid', 2]);
  // The app never hangs up, however long the bills take.
  expect(pay.mock.calls[1]![1].timeoutInterval).toBe(0);
});
