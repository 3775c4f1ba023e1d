import { type ReactNode, createContext, useCallback, useMemo, useState } from 'react';
import { Amount } from '@/kit/Amount';
import { type PreviewSharedState, newPreviewState } from './PreviewSharedState';

type Change = Partial<PreviewSharedState>;

interface Shared {
  state: PreviewSharedState;
  /**
   * Changes the fields named. A change that builds on what is there is given as a function, as in React: two answers
   * that come together then keep both their sides.
   */
  setState: (change: Change | ((current: PreviewSharedState) => Change)) => void;
}

/** Outside a preview there is nothing to share, and writes are dropped. */
export const SharedContext = createContext<Shared>({ state: newPreviewState(new Amount()), setState: () => {} });

/** Holds the state of one preview for as long as it is open. */
export function SharedProvider({ amount, children }: { amount: Amount; children: ReactNode }) {
  const [state, setWhole] = useState(() => newPreviewState(amount));
  const setState = useCallback<Shared['setState']>(
    (change) => setWhole((current) => ({ ...current, ...(typeof change === 'function' ? change(current) : change) })),
    [],
  );
  const shared = useMemo(() => ({ state, setState }), [state, setState]);
  return <SharedContext value={shared}>{children}</SharedContext>;
}
