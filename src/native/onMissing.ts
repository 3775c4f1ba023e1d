import { warn } from './warn';

/**
 * Calls back if no server answers for a page. A frame doesn't tell: it shows the browser's own error page. Returns a
 * function that stops this.
 */
export function onMissing(uri: string, missing: () => void) {
  const leaving = new AbortController();
  fetch(uri, { method: 'HEAD', mode: 'no-cors', signal: leaving.signal })
    .then(({ ok, type }) => ok || type === 'opaque')
    .catch(() => leaving.signal.aborted)
    .then((isThere) => isThere || missing())
    .catch(warn);
  return () => leaving.abort();
}
