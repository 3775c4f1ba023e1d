import { useEffect, useRef } from 'react';
import { AppState } from '@/native';
import { Banks } from './Banks';

/**
 * Tells a screen that the app went away or came back. A return from a bank's page, which brought its own link, is not
 * told: whoever opened the page handles that.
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
