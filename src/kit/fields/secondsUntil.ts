import { createAtom } from 'mobx';

let timer: ReturnType<typeof setInterval> | undefined;
const seconds = createAtom(
  'seconds',
  () => (timer = setInterval(() => seconds.reportChanged(), 1000)),
  () => clearInterval(timer),
);

/**
 * How many seconds are left until a time, negative once it has passed. An `observer` that reads it is drawn anew each
 * second. It goes by the clock, for timers stand still while the app is away.
 */
export function secondsUntil(end: number) {
  const left = Math.ceil((end - Date.now()) / 1000);
  if (left >= 0) seconds.reportObserved();
  return left;
}

/** Minutes and seconds, as a clock shows them. */
export const onClock = (seconds: number) =>
  [Math.floor(seconds / 60), seconds % 60].map((value) => String(value).padStart(2, '0'));
