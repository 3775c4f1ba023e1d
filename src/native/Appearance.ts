import { Listeners } from './Subscription';

export type Scheme = 'light' | 'dark';

const listeners = new Listeners<Scheme>();
const dark = globalThis.matchMedia?.('(prefers-color-scheme: dark)');
const scheme = (): Scheme => (dark?.matches ? 'dark' : 'light');
const contrast = globalThis.matchMedia?.('(prefers-contrast: more)');
for (const query of [dark, contrast]) query?.addEventListener('change', () => listeners.tell(scheme()));

/** The phone's light or dark mode. */
export const Appearance = {
  get scheme() {
    return scheme();
  },
  /** Whether the person has asked the phone for more contrast. */
  get moreContrast() {
    return contrast?.matches ?? false;
  },
  /** Gives the system's own dialogs the look that the person has chosen for the app. Without one they follow the phone. */
  choose(look: Scheme | undefined) {
    document.documentElement.dataset.look = look ?? '';
  },
  addListener: (listener: (scheme: Scheme) => void) => listeners.add(listener),
};
