import { Session } from './Session';

const waiting = new Set<(renewed: boolean) => void>();
let start: (() => void) | undefined;

/** The flow that logs the person in again, which itself stands on the requests. */
export const onExpiredLogin = (flow: () => void) => {
  start = flow;
};

/**
 * Waits for a new login in place of the one that a request was sent with; false when there will be none. All requests
 * that fail meanwhile wait for the same one.
 */
export async function renewedLogin(expired: string | undefined) {
  if (Session.token !== expired) return Boolean(Session.token);
  if (!start) return false;
  const first = waiting.size === 0;
  const outcome = new Promise<boolean>((resolve) => waiting.add(resolve));
  if (first) start();
  return outcome;
}

/** Lets every waiting request go on, or fail. */
export function settleWaiting(renewed: boolean) {
  const settled = [...waiting];
  waiting.clear();
  for (const resolve of settled) resolve(renewed);
}
