import { Session } from './Session';

const waiting = new Set<(renewed: boolean) => void>();
let start: (() => void) | undefined;

/** Sets the function that logs the person in again. It ends with a call of `settleWaiting`. */
export const onExpiredLogin = (flow: () => void) => {
  start = flow;
};

/**
 * Waits until the person has logged in again, and returns whether they have. `expired` is the token of the failed request:
 * if there is a newer one already, nobody is asked. All requests that fail meanwhile wait for the same login.
 */
export async function handleTokenExpiration(expired: string | undefined) {
  if (Session.token !== expired) return Boolean(Session.token);
  if (!start) return false;
  const first = waiting.size === 0;
  const outcome = new Promise<boolean>((resolve) => waiting.add(resolve));
  if (first) start();
  return outcome;
}

/** Tells all waiting requests whether the person has logged in again. */
export function settleWaiting(renewed: boolean) {
  const settled = [...waiting];
  waiting.clear();
  for (const resolve of settled) resolve(renewed);
}
