/*
 * Checks the lookups against the app's real table, so they need no set-up, and the question about
 * revoked banks against the shared `Banks` store, which its test fills first.
 */
import { expect, test } from 'vitest';
import { Bank } from './Bank';
import { BankUtils } from './BankUtils';
import { Banks } from './Banks';

// In the first case "IR" is dropped, and the characters after the check digits "10" give 017. The
// code 999 is in no row.
test.each([
  ['IR100170000000123456789012', 'MELIIR'],
  ['017', 'MELIIR'],
  ['056', 'SABCIR'],
  ['IR109990000000123456789012', 'default'],
])('the IBAN or bank code %s belongs to %s', (iban, swiftCode) =>
  expect(BankUtils.getByIban(iban).swiftCode).toBe(swiftCode),
);

test('a card is known by its first six digits, and one of no bank in the table gets the default logo', () => {
  // Five digits are too few, so the first answer is null, which `?.` reads as undefined.
  const banks = ['60379', '6037991012345678', '6219861912345678', '1234561012345678'].map(BankUtils.getByPan);
  expect(banks.map((bank) => bank?.swiftCode)).toEqual([undefined, 'MELIIR', 'SABCIR', 'default']);
});

test('two banks with one id are told apart by their SWIFT codes', () => {
  expect(BankUtils.getBankById(3)?.swiftCode).toBe('SABCIR');
  expect(BankUtils.getBankBySwiftCode('SABCIB')).toMatchObject({ id: 3, name: 'blue' });
  expect(BankUtils.getBankBySwiftCode('NOBANK')).toBeUndefined();
});

test('a bank that needs an update is not one that has to be authorised again', () => {
  const bank = Object.assign(new Bank(3, 'SABCIR', 'سامان'), {
    added: true,
    hasError: true,
    refreshTokenIsValid: true,
  });
  // The store holds this same object, so the later write to `bank` shows through it.
  Banks.getInstance().setBanks([bank]);
  expect(BankUtils.getUnavailableBanks()).toBe(false);
  bank.refreshTokenIsValid = false;
  expect(BankUtils.getUnavailableBanks()).toBe(true);
});
