import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, expect, test } from 'vitest';
import { AmountInput } from './AmountInput';

afterEach(cleanup);

test.each([
  ['150000.50', '150,000'],
  ['۱۵۰٬۰۰۰٫۰۰ ریال', '150,000'],
  ['مبلغ: 1.500.000 ریال', '1,500,000'],
  ['1500000', '1,500,000'],
  ['به کارت 6037991234567890', ''],
])('"%s" pasted gives the amount "%s"', (text, amount) => {
  const input = createRef<InstanceType<typeof AmountInput>>();
  render(<AmountInput ref={input} />);
  const field = screen.getByRole('textbox') as HTMLInputElement;
  fireEvent.change(field, { target: { value: text } });
  expect([field.value, input.current!.getAmount().value ?? '']).toEqual([amount, amount.replaceAll(',', '')]);
});
