import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import type { Load } from '@/model/Load';
import { Boundary } from '../Boundary';
import { EmptyListView } from './EmptyListView';
import { ErrorView } from './ErrorView';

interface Props<Value> {
  load: Pick<Load<Value>, 'state' | 'value'> & { failure?: unknown; refresh: () => unknown };
  /** Shown until the content has been loaded. */
  waiting: ReactNode;
  isEmpty?: (value: Value) => boolean;
  empty?: ReactNode;
  /** Shown if the content could not be loaded. */
  failed?: ReactNode;
  /** Hides the old content after a failed reload, for figures that people act on. */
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
  const { state, failure } = load;
  const value = hidesOld && failure !== undefined ? undefined : load.value;
  if (value === undefined) return state === 'failed' ? failed : waiting;
  return <Boundary onTryAgain={() => load.refresh()}>{() => (isEmpty?.(value) ? empty : children(value))}</Boundary>;
}) as <Value>(props: Props<Value>) => ReactNode;
