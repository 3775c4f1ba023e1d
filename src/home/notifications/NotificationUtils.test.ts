import { expect, test, vi } from 'vitest';
import { openReceipt } from '@/payment/openReceipt';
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
