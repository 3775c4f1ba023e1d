/*
 * The test answers every lookup by hand, so it can check the waiting rule at each moment between a
 * question and its answer. One list passes through its states in order, and each step builds on
 * the selection left by the one before.
 */
import { expect, test, vi } from 'vitest';
import { Services } from '@/services';
import { ScannedDestinations } from './ScannedDestinations';

test('a slow bank holds up nothing, but a number that the person has corrected or asked for again is waited for', async () => {
  // Holds the resolver of each open lookup by card number. Handing it a rejected promise makes
  // that lookup fail.
  const asked = new Map<string, (answer: object | Promise<never>) => void>();
  vi.spyOn(Services.transfer.inquiry, 'card').mockImplementation(
    ({ pan }) => new Promise((answer) => asked.set(pan, answer as never)),
  );
  const [first, second, corrected] = ['6219861000000001', '6219861000000002', '6219861000000003'];
  const scanned = new ScannedDestinations([first, second].map((text) => ({ type: 'CARD', text })));
  const answer = async (pan: string, owner: object | Promise<never>) => {
    await vi.waitFor(() => expect(asked.has(pan)).toBe(true));
    asked.get(pan)!(owner);
    // Without this, a repeated lookup of the same number would seem asked before it was.
    asked.delete(pan);
    await vi.waitFor(() =>
      expect(scanned.items.find(({ contact }) => contact.value === pan)!.state).not.toBe('asking'),
    );
  };
  const owner = { firstname: 'علی', lastname: 'کریمی' };

  expect(scanned.isWaiting).toBe(true);
  await answer(first, owner);
  expect(scanned.isWaiting).toBe(false);
  // There is nothing else to add yet.
  scanned.items[0]!.toggle();
  expect(scanned.isWaiting).toBe(true);
  scanned.items[0]!.toggle();

  // The second number is still unanswered here; its item leaves the list with its lookup open.
  scanned.correct(scanned.items[1]!, corrected);
  expect(scanned.isWaiting).toBe(true);
  await answer(corrected, Promise.reject(new Error('unknown')));
  expect(scanned.isWaiting).toBe(false);

  scanned.items[1]!.askAgain();
  expect(scanned.isWaiting).toBe(true);
  await answer(corrected, owner);
  expect([scanned.isWaiting, scanned.selected.length]).toEqual([false, 2]);
});
