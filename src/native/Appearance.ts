import { Listeners } from './Subscription';

export type Scheme = 'light' | 'dark';

const listeners = new Listeners<Scheme>();
const dark = globalThis.matchMedia?.('(prefers-color-scheme: dark)');
const scheme = (): Scheme => (dark?.matches ? 'dark' : 'light');
dark?.addEventListener('change', () => listeners.tell(scheme()));

/** The phone's own choice between light and dark. */
export const Appearance = {
  get scheme() {
    return scheme();
  },
  addListener: (listener: (scheme: Scheme) => void) => listeners.add(listener),
};
