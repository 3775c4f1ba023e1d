import { type ReactNode, useState } from 'react';
import { PullToRefresh } from '@/kit/lists/PullToRefresh';
import { reloadGroup } from './expenses/changes';
import type { Group } from './Group';

/**
 * Loads a group anew when its content is pulled down. It is also loaded by itself, but that doesn't show here: the rows
 * would move below a finger that is about to press one.
 */
export function PullToReloadGroup({ group, children }: { group: Group; children: ReactNode }) {
  const [isPulled, setIsPulled] = useState(false);
  const reload = async () => {
    setIsPulled(true);
    await reloadGroup(group);
    setIsPulled(false);
  };
  return (
    <PullToRefresh refreshing={isPulled} onRefresh={() => void reload()}>
      {children}
    </PullToRefresh>
  );
}
