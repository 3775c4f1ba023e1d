import { useRef } from 'react';

/** Answers the tenth tap in a row. */
export function useTenTaps(action: () => void) {
  const taps = useRef(0);
  return () => {
    taps.current += 1;
    if (taps.current < 10) return;
    taps.current = 0;
    action();
  };
}
