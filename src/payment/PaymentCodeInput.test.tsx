import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { Const, StorageUtils, i18n } from '@/foundation';
import { Navigation } from '@/native';
import { PaymentCodeInput } from './PaymentCodeInput';

const showNotification = vi.hoisted(() => vi.fn());
vi.mock('@/foundation', async (original) => ({
  ...(await original<typeof import('@/foundation')>()),
  showNotification,
}));

beforeEach(() => {
  cleanup();
  localStorage.clear();
});

/** The bank's answers to the requests for a code, each to be given when the test wants. */
const answers: (() => void)[] = [];
const field = (amount: number, expiredIsoTime?: number, source: string | null = '1') => (
  <PaymentCodeInput
    expiredIsoTime={expiredIsoTime}
    otpObjectStorage={{ amount, source: source ?? undefined, destination: '2' }}
    expirationTime={120}
    request={() => new Promise<void>((resolve) => answers.push(resolve))}
  />
);
const button = () => screen.queryByRole('button');
/** Of two minutes, on a busy machine some seconds may be over. */
const isCounting = () => /^۰[۱۲]:/.test(button()!.textContent);
const answer = (index: number) => act(async () => answers[index]!());

test('a code can be asked for once while it is valid, also if the same payment is opened again', async () => {
  const { unmount } = render(field(1));
  fireEvent.click(button()!);
  expect(button()).toBeNull();
  await answer(0);
  expect(isCounting()).toBe(true);
  unmount();
  await act(async () => render(field(1)));
  expect(isCounting()).toBe(true);
  cleanup();
  // The owner may know better how long it is valid.
  await act(async () => render(field(1, Date.now() + 50_000)));
  expect(button()!.textContent).toMatch(/^۰۰:/);
  cleanup();
  await act(async () => render(field(2)));
  expect(isCounting()).toBe(false);
});

test('the time of a code goes on after the person has typed the number of their card again', async () => {
  answers.length = 0;
  const before = render(field(1));
  fireEvent.click(button()!);
  await answer(0);
  // They delete a digit and close the sheet.
  await act(async () => before.rerender(field(1, undefined, null)));
  before.unmount();
  const { rerender } = render(field(1, undefined, null));
  await act(async () => rerender(field(1)));
  expect(isCounting()).toBe(true);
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
  expect(isCounting()).toBe(true);
});

test('the time of a code is forgotten once it is over, and when another payment is opened', async () => {
  vi.useFakeTimers();
  const stored = () => StorageUtils.getItem(Const.storageKeys.otpTimer);
  const ask = async (amount: number) => {
    answers.length = 0;
    await act(async () => render(field(amount)));
    fireEvent.click(button()!);
    await answer(0);
    expect(await stored()).toContain(`"amount":${amount}`);
  };
  await ask(1);
  await act(async () => vi.advanceTimersByTime(120_000));
  expect(await stored()).toBe('finished');
  cleanup();
  await ask(2);
  cleanup();
  await act(async () => render(field(3)));
  expect(await stored()).toBe('finished');
  vi.useRealTimers();
});

test('why no code comes is told, also that one may come all the same, but never above another screen', async () => {
  const shownScreen = vi.spyOn(Navigation, 'shownScreen').mockReturnValue('preview');
  const ask = async (failure: object, leave = () => {}) => {
    let refuse!: (failure: object) => void;
    const request = () => new Promise((_, reject) => (refuse = reject));
    cleanup();
    render(<PaymentCodeInput otpObjectStorage={{ amount: 9, source: '1', destination: '2' }} request={request} />);
    fireEvent.click(button()!);
    leave();
    await act(async () => refuse(failure));
    return showNotification.mock.calls.splice(0).map(([, text]) => text as string);
  };
  const refusal = { errorCode: 'TicketValidationBlockException', status: 400 };
  expect(await ask(refusal)).toEqual([i18n.exceptions.TicketValidationBlockException]);
  expect(await ask({ errorCode: 'UnknownException', status: -1 })).toEqual([i18n.payment.otpUnknown]);
  expect(await ask(refusal, () => shownScreen.mockReturnValue('receipt'))).toEqual([]);
});
