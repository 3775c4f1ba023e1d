/*
 * Checks the limits of a transfer amount against the shared System object, whose properties
 * amountProblem reads anew on each call.
 */
import { expect, test } from 'vitest';
import { i18n } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { System } from '@/model/System';
import { amountProblem } from './amountProblem';

test('an amount may be as large as the largest transfer, and not 0', () => {
  const system = System.getInstance();
  system.properties = { transferConfigsDto: { rtgsMaxAmount: 1_000_000_000 } };
  expect(amountProblem(new Amount())).toBe(i18n.transferScreen.amountRequired);
  // The maximum itself is still allowed; one more is refused.
  expect(amountProblem(new Amount(1_000_000_000))).toBeUndefined();
  expect(amountProblem(new Amount(1_000_000_001))).toContain('1,000,000,000');
  // Without the server's settings there is no maximum, so the amount just refused now passes.
  system.properties = undefined;
  expect(amountProblem(new Amount(1_000_000_001))).toBeUndefined();
});
