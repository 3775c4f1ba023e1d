/*
 * Checks the texts for payment sources and bills. Importing `System` switches the app to Persian,
 * which the expected words depend on.
 */
import { expect, test } from 'vitest';
import { ReceiptUtils } from './ReceiptUtils';
import './System';

// A wallet has its title even without a value; a deposit without one stays empty. A type without a
// rule, such as GAS, shows its value unchanged.
test.each([
  ['CARD', '6219861912345678', '6219  ****  ****  5678'],
  ['DEPOSIT', '0100123456001', '010012******1'],
  ['WALLET', undefined, 'کیف پول'],
  ['DEPOSIT', undefined, ''],
  ['CREDIT', '99', 'اعتبار'],
  ['GAS', '123', '123'],
])('the source %s %s reads as "%s"', (type, value, text) => {
  expect(ReceiptUtils.sourceValue(type, value)).toBe(text);
});

test('a bill is called by its kind, a pay-by-id one by what was found out, a mobile one by its operator', () => {
  const title = (...bill: Parameters<typeof ReceiptUtils.getBillItemInfo>) =>
    ReceiptUtils.getBillItemInfo(...bill)?.title;
  expect([title('WATER'), title('OTHER', '1', 'TAX'), title('OTHER'), title('MOBILE', '0921'), title('X')]).toEqual([
    'آب',
    'مالیات',
    '',
    'رایتل',
    undefined,
  ]);
});
