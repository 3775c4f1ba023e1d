import { expect, test, vi } from 'vitest';
import { Sending, outcomeOf } from './Sending';

test('only the first of several presses sends, and a refusal allows another try', async () => {
  const answers: ((answer: string) => void)[] = [];
  const refusal = { errorCode: 'InsufficientFundException', status: 400 };
  const request = vi.fn(() => new Promise<string>((resolve) => answers.push(resolve)));
  request.mockRejectedValueOnce(refusal);
  const sending = new Sending(() => outcomeOf(request()));

  expect(await sending.start()).toEqual({ state: 'notSent', failure: refusal });
  expect([sending.state, sending.failure]).toEqual(['ready', refusal]);

  const presses = [sending.start(), sending.start()];
  expect([sending.isSending, sending.failure]).toEqual([true, undefined]);
  answers[0]!('saved');
  expect(await Promise.all(presses)).toEqual([{ state: 'sent', proof: 'saved' }, undefined]);
  expect(await sending.start()).toBeUndefined();
  expect(request).toHaveBeenCalledTimes(2);
});

test('what may have been sent is not sent again', async () => {
  const request = vi.fn(() => Promise.reject(new Error('no answer')));
  const sending = new Sending(() => outcomeOf(request()));
  expect([await sending.start(), await sending.start()]).toEqual([{ state: 'unknown' }, undefined]);
  expect([sending.isSettled, request.mock.calls.length]).toEqual([true, 1]);
  // Something else may be sent, once the caller says so.
  sending.reset();
  expect(await sending.start()).toEqual({ state: 'unknown' });
});
