import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import type { Load } from '@/model/Load';
import { Boundary } from '../Boundary';
import { EmptyListView } from './EmptyListView';
import { ErrorView } from './ErrorView';

interface Props<Value> {
  load: Pick<Load<Value>, 'state' | 'value'> & { refresh: () => unknown };
  /** Shown until the content has been loaded. */
  waiting: ReactNode;
  isEmpty?: (value: Value) => boolean;
  empty?: ReactNode;
  /** Shown if the content could not be loaded. */
  failed?: ReactNode;
  /** Old content would mislead: it goes when a newer one could not be loaded. */
  hidesOld?: boolean;
  children: (value: Value) => ReactNode;
}

/** Shows the state of a `Load`: failed, loading, empty or the content. */
export const LoadView = observer(function LoadView<Value>({
  load,
  waiting,
  isEmpty,
  empty = <EmptyListView />,
  failed = <ErrorView onTryAgain={() => load.refresh()} />,
  hidesOld = false,
  children,
}: Props<Value>) {
  const { state, value } = load;
  if (state === 'failed' && (hidesOld || value === undefined)) return failed;
  if (value === undefined) return waiting;
  return <Boundary onTryAgain={() => load.refresh()}>{() => (isEmpty?.(value) ? empty : children(value))}</Boundary>;
}) as <Value>(props: Props<Value>) => ReactNode;
