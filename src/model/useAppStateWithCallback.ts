import { useEffect, useRef } from 'react';
import { AppState } from '@/native';
import { Banks } from './Banks';

/**
 * Tells a component when the app goes to the background and comes back. A return by the link of a bank's page is left
 * out, because the link itself is handled elsewhere.
 */
export function useAppStateWithCallback(callbacks: { onForeground?: () => void; onBackground?: () => void }) {
  const latest = useRef(callbacks);
  latest.current = callbacks;
  useEffect(() => {
    const subscription = AppState.addListener((state) => {
      const { onForeground, onBackground } = latest.current;
      if (state !== 'active') onBackground?.();
      else if (onForeground && !Banks.getInstance().takeOpenedByLink()) onForeground();
    });
    return () => subscription.remove();
  }, []);
}
