import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { PaymentCodeInput } from './PaymentCodeInput';

beforeEach(() => {
  cleanup();
  localStorage.clear();
});

/** The bank's answers to the requests for a code, each to be given when the test wants. */
const answers: (() => void)[] = [];
const field = (amount: number) => (
  <PaymentCodeInput
    purpose={{ amount, source: '1', destination: '2' }}
    lifetime={120}
    request={() => new Promise<void>((resolve) => answers.push(resolve))}
  />
);
const button = () => screen.queryByRole('button');
const answer = (index: number) => act(async () => answers[index]!());

test('a code can be asked for once while it is valid, also if the same payment is opened again', async () => {
  const { unmount } = render(field(1));
  fireEvent.click(button()!);
  expect(button()).toBeNull();
  await answer(0);
  expect(button()!.textContent).toBe('۰۲:۰۰');
  unmount();
  await act(async () => render(field(1)));
  expect(button()!.textContent).toBe('۰۲:۰۰');
  cleanup();
  await act(async () => render(field(2)));
  expect(button()!.textContent).not.toBe('۰۲:۰۰');
});

test('a code that comes late, for an older amount, does not keep a new one from being asked for', async () => {
  answers.length = 0;
  const { rerender } = render(field(1));
  fireEvent.click(button()!);
  rerender(field(2));
  await answer(0);
  fireEvent.click(button()!);
  expect(answers).toHaveLength(2);
  await answer(1);
  expect(button()!.textContent).toBe('۰۲:۰۰');
});
