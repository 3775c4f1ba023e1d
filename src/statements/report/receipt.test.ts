import { expect, test, vi } from 'vitest';
import { navigateToReceiptScreen } from './receipt';

const openReceipt = vi.hoisted(() => vi.fn());
vi.mock('@/payment/openReceipt', () => ({ openReceipt }));

const card = '6219861012345678';

test.each<[transferType: string, type: string, number: string, name: string, rows: (string | undefined)[][]]>([
  ['CARD_TO_CARD_TRANSFER', 'CARD', card, 'علی کریمی', [['مقصد', '6219  ****  ****  5678', 'علی کریمی']]],
  // The person's own account is shown whole.
  ['CREDIT_WITHDRAW', 'CARD', card, '', [['مقصد', card, '']]],
  ['CHARGE_WALLET_BY_PAYMENT_SERVICE', 'WALLET', 'CASH', 'CASH', [['مقصد', 'کیف پول نقدی', undefined]]],
  [
    'BILL_PAYMENT',
    'MOBILE_BILL',
    '09121234567',
    '',
    [
      ['تلفن همراه', '09121234567', undefined],
      ['نوع قبض', 'همراه اول', undefined],
    ],
  ],
  ['BILL_PAYMENT', 'DRIVING_OFFENCE_BILL', '123', '', [['مقصد', '123', 'جریمه رانندگی']]],
])('the receipt of %s to %s %s says where the money went', (transferType, type, number, name, rows) => {
  navigateToReceiptScreen({
    id: 1,
    amount: -1000,
    transactionDate: '2025-03-20T18:00:00+0330',
    transferType,
    transferSourceType: 'DEPOSIT',
    transferSource: '0100123456001',
    transferDestinationType: type,
    transferDestination: number,
    destinationOwnerName: name,
    bank: { swiftCode: 'SABCIR' },
  });
  const { amount, infoItems, repeatTransferTransaction } = openReceipt.mock.lastCall![0];
  expect(amount).toBe(1000);
  expect(repeatTransferTransaction).toBeUndefined();
  const shown = (infoItems as Record<string, string>[]).map(({ label, value, title }) => [label, value, title]);
  expect(shown.slice(1, -2)).toEqual(rows);
});

test('a transfer can be saved with its note', () => {
  navigateToReceiptScreen({
    id: 1,
    amount: -1000,
    transactionDate: '2025-03-20T18:00:00+0330',
    transferType: 'ACH_TRANSFER',
    transferSourceType: 'DEPOSIT',
    transferSource: '0100123456001',
    transferDestinationType: 'IBAN',
    transferDestination: 'IR120560000000123456789012',
    description: 'اجاره',
  });
  expect(openReceipt.mock.lastCall![0].favoriteModel).toMatchObject({ amount: 1000, description: 'اجاره' });
});
