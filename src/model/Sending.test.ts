/*
 * Checks when `Sending` lets a press through and how each ending is classed. Requests are mocks,
 * so the number of calls shows whether a press really sent something. Presses in one array without
 * `await` overlap; those awaited one by one follow each other.
 */
import { expect, test, vi } from 'vitest';
import { Sending } from './Sending';

/**
 * Neither the code nor the status tells whether the request was carried out, so this counts as
 * unknown and not as a refusal.
 */
const noAnswer = { errorCode: 'UnknownException', status: -1 };

test('only the first of several presses sends, and a refusal allows another try', async () => {
  const answers: ((answer: string) => void)[] = [];
  const refusal = { errorCode: 'InsufficientFundException', status: 400 };
  const request = vi.fn(() => new Promise<string>((resolve) => answers.push(resolve)));
  // Replaces the first call only. That one adds nothing to `answers`, so index 0 below belongs to
  // the second call.
  request.mockRejectedValueOnce(refusal);
  const sending = new Sending(request);

  expect(await sending.start()).toEqual({ state: 'notSent', failure: refusal });
  expect([sending.state, sending.failure]).toEqual(['ready', refusal]);

  const presses = [sending.start(), sending.start()];
  // The new try has already cleared the old refusal, before any answer.
  expect([sending.isSending, sending.failure]).toEqual([true, undefined]);
  answers[0]!('saved');
  expect(await Promise.all(presses)).toEqual([{ state: 'sent', proof: 'saved' }, undefined]);
  expect(await sending.start()).toBeUndefined();
  // The refused try and the successful one. The press during sending and the one after it never
  // reached the request.
  expect(request).toHaveBeenCalledTimes(2);
});

test.each([
  ['a lost answer', () => Promise.reject(noAnswer)],
  ['an answer that the app stumbles over', async () => (undefined as unknown as { id: number }).id],
  [
    'a failure before there is a promise',
    () => {
      // Thrown before any promise exists; `start` must still turn it into an outcome instead of
      // rejecting.
      throw new Error('broken');
    },
  ],
])('%s may have been sent, and is not sent again', async (_, send) => {
  const request = vi.fn<() => Promise<unknown>>(send);
  const sending = new Sending(request);
  // The second press comes after the first has ended, so it is the unknown state that stops it,
  // not a running request.
  expect([await sending.start(), await sending.start()]).toMatchObject([{ state: 'unknown' }, undefined]);
  expect([sending.isSettled, request.mock.calls.length]).toEqual([true, 1]);
  // Something else may be sent, once the caller says so.
  sending.reset();
  expect(await sending.start()).toMatchObject({ state: 'unknown' });
});

test('what may be repeated runs once at a time, and again however it ended', async () => {
  const request = vi.fn(async (name: string) => name);
  request.mockRejectedValueOnce(noAnswer);
  const sending = new Sending(request, { mayRepeat: true });
  // "b" is pressed while "a" runs and is dropped, not queued. Repeating is allowed only once the
  // running one has ended.
  expect(await Promise.all([sending.start('a'), sending.start('b')])).toEqual([
    { state: 'unknown', failure: noAnswer },
    undefined,
  ]);
  expect([await sending.start('c'), await sending.start('d')]).toEqual([
    { state: 'sent', proof: 'c' },
    { state: 'sent', proof: 'd' },
  ]);
});
