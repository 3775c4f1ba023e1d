import { expect, test } from 'vitest';
import { i18n } from '@/foundation';
import { Amount } from '@/kit/Amount';
import { ContactInfo } from '@/model/Contacts';
import { transferProblem } from './transferProblem';

test('a transfer goes on with somebody to receive it and an amount up to the maximum', () => {
  const maximum = 1_000_000_000;
  const to = new ContactInfo({ type: 'CARD', value: '6037991234567890' });
  const { destinationRequired, amountRequired } = i18n.transferScreen;
  expect(transferProblem(null, new Amount(), maximum)).toBe(destinationRequired);
  expect(transferProblem(to, new Amount(), maximum)).toBe(amountRequired);
  expect(transferProblem(to, new Amount('0'), maximum)).toBeUndefined();
  expect(transferProblem(to, new Amount('1000000000'), maximum)).toBeUndefined();
  expect(transferProblem(to, new Amount('1000000001'), maximum)).toContain('1,000,000,000');
  expect(transferProblem(to, new Amount('1000000001'))).toBeUndefined();
});
