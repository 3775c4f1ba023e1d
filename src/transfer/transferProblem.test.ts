/*
 * Checks that transferProblem looks for a destination first, then for an amount, and last compares
 * it with the maximum.
 */
import { expect, test } from 'vitest';
import { i18n } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { ContactInfo } from '@/model/Contacts';
import { System } from '@/model/System';
import { transferProblem } from './transferProblem';

test('a transfer goes on with somebody to receive it and an amount up to the maximum', () => {
  // The shared instance that tooMuch reads for itself, which is why the maximum is set here and
  // not passed in.
  const system = System.getInstance();
  system.properties = { transferConfigsDto: { rtgsMaxAmount: 1_000_000_000 } };
  const to = new ContactInfo({ type: 'CARD', value: '6037991234567890' });
  const { destinationRequired, amountRequired } = i18n.transferScreen;
  expect(transferProblem(null, new Amount())).toBe(destinationRequired);
  expect(transferProblem(to, new Amount())).toBe(amountRequired);
  // The maximum itself still passes, as only what lies above it is refused.
  expect(transferProblem(to, new Amount(1_000_000_000))).toBeUndefined();
  expect(transferProblem(to, new Amount(1_000_000_001))).toContain('1,000,000,000');
  // Without a configured maximum nothing is too much.
  system.properties = undefined;
  expect(transferProblem(to, new Amount(1_000_000_001))).toBeUndefined();
});
