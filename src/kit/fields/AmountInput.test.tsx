/*
 * Changes the field as a browser would and compares what it shows with the amount it reports,
 * through its ref, its owner or its callback. The cases cover pasting, an owner that holds the
 * amount, and typing key by key.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { createRef, useState } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { Amount } from './Amount';
import { AmountInput } from './AmountInput';

afterEach(cleanup);

// Tomans become rials, so 500,000 turns into 5,000,000. The last three texts are refused whole,
// which leaves the 20 in place.
test.each([
  ['0150000', '150,000', 150_000],
  ['۵۰۰٬۰۰۰ تومان', '5,000,000', 5_000_000],
  ['000', '000', 0],
  ['500 هزار تومان', '20', 20],
  ['۱,۰۰۰,۰۰۰ ریال (صد هزار تومان)', '20', 20],
  ['6037991234567890', '20', 20],
])('"%s" pasted over 20 shows as "%s" and is the amount %d', (text, shown, amount) => {
  const input = createRef<InstanceType<typeof AmountInput>>();
  render(<AmountInput ref={input} initialValue={new Amount(20)} />);
  const field = screen.getByRole('textbox') as HTMLInputElement;
  fireEvent.change(field, { target: { value: text } });
  expect([field.value, input.current!.getAmount().value]).toEqual([shown, amount]);
});

test('the first digit can be changed while the owner keeps the amount, and the owner can clear it', () => {
  let keep: (amount: number) => void;
  function Owner() {
    const [amount, setAmount] = useState(1_000_000);
    keep = setAmount;
    return <AmountInput value={amount} onChangeInput={setAmount} />;
  }
  render(<Owner />);
  const field = screen.getByRole('textbox') as HTMLInputElement;
  // This is what remains of "1,000,000" without its 1. The owner's amount drops to 0 here, yet the
  // zeros must stay so that a 2 can be typed before them.
  fireEvent.change(field, { target: { value: ',000,000' } });
  expect(field.value).toBe('000000');
  fireEvent.change(field, { target: { value: '2000000' } });
  expect(field.value).toBe('2,000,000');
  act(() => keep(0));
  expect(field.value).toBe('');
});

// Once "2,000,000." is shown, further digits are ignored, so ".00" doesn't multiply the amount by
// 100. Deleting the point lets digits count again: "15." becomes "15", then "150".
test.each([
  ['2000000.00', '2,000,000.', 2_000_000],
  ['۲۰۰۰۰۰۰٫۵۰', '2,000,000.', 2_000_000],
  ['15.⌫0', '150', 150],
])('"%s" typed key by key shows as "%s" and is the amount %d', (keys, shown, amount) => {
  const changes = vi.fn();
  render(<AmountInput onChangeInput={changes} />);
  const field = screen.getByRole('textbox') as HTMLInputElement;
  for (const key of keys) {
    // Each key builds on what the field shows by then, commas included. "⌫" takes off the last
    // character.
    fireEvent.change(field, { target: { value: key === '⌫' ? field.value.slice(0, -1) : field.value + key } });
  }
  expect([field.value, changes.mock.lastCall]).toEqual([shown, [amount]]);
});
