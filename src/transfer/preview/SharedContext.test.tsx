/*
 * Checks that changes made through the shared context are merged into its state. A small component
 * hands the context value out of the tree, so that the test can call the setter itself and read
 * the state after the last render.
 */
import { act, cleanup, render } from '@testing-library/react';
import { useContext } from 'react';
import { afterEach, expect, test } from 'vitest';
import { Amount } from '@/kit/Amount';
import { SharedContext, SharedProvider } from './SharedContext';

afterEach(cleanup);

test('the parts of a preview change their own fields, and two answers at once keep both sides', () => {
  let shared!: React.ContextType<typeof SharedContext>;
  const Part = () => {
    // Assigned anew at each render, so it holds the new state once act has returned.
    shared = useContext(SharedContext);
    return null;
  };
  const amount = new Amount('5000');
  render(
    <SharedProvider amount={amount}>
      <Part />
    </SharedProvider>,
  );
  const side = (title: string) => ({ bankId: 3, title, value: {} });
  const { setState } = shared;
  // Both changes are queued before the next render. As functions, the second one gets the
  // transferInfo that already has source 'a' and adds destination 'b' to it; built from the
  // rendered state, it would drop the source.
  act(() => {
    setState(({ transferInfo }) => ({ transferInfo: { ...transferInfo, source: side('a') }, fetchingSource: false }));
    setState(({ transferInfo }) => ({ transferInfo: { ...transferInfo, destination: side('b') } }));
  });
  // Neither change names amount or loadingTransferType, so both must keep their first values.
  expect(shared.state).toMatchObject({
    amount,
    fetchingSource: false,
    loadingTransferType: true,
    transferInfo: { source: { title: 'a' }, destination: { title: 'b' } },
  });
});
