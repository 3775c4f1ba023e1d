import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { AmountInput } from './AmountInput';

afterEach(cleanup);

test.each([
  ['150000.50', '150,000', 150_000],
  ['۱۵۰٬۰۰۰٫۰۰ ریال', '150,000', 150_000],
  ['مبلغ: 1.500.000 ریال', '1,500,000', 1_500_000],
  ['0150000', '150,000', 150_000],
  ['۵۰۰٬۰۰۰ تومان', '5,000,000', 5_000_000],
  ['000', '000', 0],
  ['به کارت 6037991234567890', '', 0],
])('"%s" shows as "%s" and is the amount %d', (text, shown, amount) => {
  const input = createRef<InstanceType<typeof AmountInput>>();
  render(<AmountInput ref={input} />);
  const field = screen.getByRole('textbox') as HTMLInputElement;
  fireEvent.change(field, { target: { value: text } });
  expect([field.value, input.current!.getAmount().value]).toEqual([shown, amount]);
});

test.each([
  ['2000000.00', '2,000,000.', 2_000_000],
  ['۲۰۰۰۰۰۰٫۵۰', '2,000,000.', 2_000_000],
  ['15.⌫0', '150', 150],
])('"%s" typed key by key shows as "%s" and is the amount %d', (keys, shown, amount) => {
  const changes = vi.fn();
  render(<AmountInput onChangeInput={changes} />);
  const field = screen.getByRole('textbox') as HTMLInputElement;
  for (const key of keys) {
    fireEvent.change(field, { target: { value: key === '⌫' ? field.value.slice(0, -1) : field.value + key } });
  }
  expect([field.value, changes.mock.lastCall]).toEqual([shown, [amount]]);
});
