/*
 * Leads a `LoadView` with `hidesOld` through success, failure and retry, with a promise that the
 * test settles by hand.
 */
import { act, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Load } from '@/model/Load';
import { LoadView } from './LoadView';

test('old figures stay while newer ones load, and are gone once those could not be loaded', async () => {
  let answer!: { resolve: (figure: string) => void; reject: (failure: unknown) => void };
  const load = new Load(() => new Promise<string>((resolve, reject) => (answer = { resolve, reject })));
  render(
    <LoadView load={load} hidesOld waiting="waiting" failed="failed">
      {(figure) => figure}
    </LoadView>,
  );
  const shown = () => document.body.textContent;
  // `void` keeps `act` from waiting for the load itself, which settles only when the test answers.
  const refresh = () => act(async () => void load.refresh());
  await refresh();
  await act(async () => answer.resolve('old'));
  await refresh();
  expect(shown()).toBe('old');
  await act(async () => answer.reject(new Error()));
  expect(shown()).toBe('failed');
  // During the retry the old figure must stay hidden, so `waiting` is shown and not `old`.
  await refresh();
  expect(shown()).toBe('waiting');
  await act(async () => answer.resolve('new'));
  screen.getByText('new');
});
