/*
 * Checks which messages open a receipt, what its last row says and when it opens. `openReceipt` is
 * mocked, so the tests read the calls that it gets instead of a screen.
 */
import { expect, test, vi } from 'vitest';
import { Navigation, Push } from '@/native';
import { openReceipt } from '@/payment/openReceipt';
import { BaseScreen, Screens, navigateTo } from '@/shell';
import { NotificationUtils } from './NotificationUtils';

vi.mock('@/payment/openReceipt');

const bill = 'AUTO_BILL_PAYMENT';
const source = { transferSourceType: 'WALLET' };

test.each([
  ['without data', undefined, undefined],
  ['without parameters', bill, undefined],
  ['with parameters that are no JSON', bill, '{'],
  ['with nothing in them', bill, 'null'],
  ['for a bill without a destination', bill, JSON.stringify({ amount: 1, source })],
  ['of an unknown kind', 'OTHER', JSON.stringify({ amount: 1, source })],
])('a message %s opens nothing', (_, action, params) => {
  expect(NotificationUtils.notificationAction(action, params)).toBe(false);
  expect(openReceipt).not.toHaveBeenCalled();
});

test('a receipt has the whole tracking number, however the server writes it, and no row for one that is missing', () => {
  const open = (tracking: string) => {
    // The parameters are put together as text. As a JavaScript number 98765432109876543 lies
    // beyond 2^53 and would be rounded before the code under test saw it.
    const known = `"amount":1,"source":${JSON.stringify(source)},"destination":{"transferDestination":"7"}`;
    expect(NotificationUtils.notificationAction(bill, `{${known}${tracking}}`)).toBe(true);
    return vi.mocked(openReceipt).mock.lastCall![0].infoItems.at(-1)!.value;
  };
  expect(open(',"trackingNumber":98765432109876543')).toBe('98765432109876543');
  expect(open(',"trackingNumber":null')).toBe('');
});

test('the receipt of a notification that is tapped while a screen opens comes after that screen', async () => {
  let arrive = (_id: string) => {};
  // The push stays unfinished until `arrive` is called, which keeps the screen in the state of
  // opening.
  vi.spyOn(Navigation, 'push').mockReturnValue(new Promise((resolve) => (arrive = resolve)));
  BaseScreen.current = new BaseScreen({ componentId: 'one' });
  navigateTo({ screen: Screens.empty });
  const params = JSON.stringify({ amount: 1, source, destination: { transferDestination: '7' } });
  vi.spyOn(Push, 'takeTapped').mockResolvedValue({ action: bill, params });
  // Receipts opened by earlier tests must not count in the assertions below.
  vi.mocked(openReceipt).mockClear();
  const opened = NotificationUtils.onOpenNotification();
  // A timer fires after the promise callbacks that are already waiting, so by then
  // `onOpenNotification` has come as far as it can without the new screen.
  await new Promise((resolve) => setTimeout(resolve));
  expect(openReceipt).not.toHaveBeenCalled();
  arrive('two');
  expect(await opened).toBe(true);
  expect(openReceipt).toHaveBeenCalledTimes(1);
});
