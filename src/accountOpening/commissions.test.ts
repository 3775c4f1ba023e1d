/*
 * Checks the fee helpers on one answer in which amounts come both as numbers and as text.
 */
import { expect, test } from 'vitest';
import { explainFees, priceOf, sumOfFees } from './commissions';

test("fees are added up as numbers, without the person's own first money", () => {
  const commissions = {
    INITIAL_BALANCE_OF_DEPOSIT: { value: 10_000 },
    INAUGURATION_DEPOSIT_COMMISSION: { value: '1500' },
    AUTHENTICATION_COMMISSION: { value: 2000 },
    TOTAL: { value: 13_500 },
  } as const;
  // 1500 + 2000. Without the conversion to numbers, the text '1500' would be joined to the sum
  // instead of added.
  expect(sumOfFees(commissions)).toBe(3500);
  expect(priceOf(commissions, 'TOTAL')).toBe(13_500);
  expect(explainFees(commissions)).toBe('کارمزد افتتاح سپرده: 1,500 ریال\nکارمزد احراز هویت: 2,000 ریال');
});
