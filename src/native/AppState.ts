import { Listeners } from './Subscription';

export type State = 'active' | 'background';

const listeners = new Listeners<State>();
const covers = new Set<unknown>();
/** A closing page sends its link first, and the app has to receive that before it becomes active. */
const settling = 100;
let state: State = now();

function now(): State {
  return covers.size || globalThis.document?.hidden ? 'background' : 'active';
}

function update() {
  const next = now();
  if (next === state) return;
  state = next;
  listeners.tell(state);
}

function uncover(...gone: unknown[]) {
  setTimeout(() => {
    for (const cover of gone) covers.delete(cover);
    update();
  }, settling);
}

globalThis.document?.addEventListener('visibilitychange', () => {
  // If this page is visible again, the person has returned from the other page, even if that is still open.
  if (!document.hidden) uncover(...covers);
  update();
});

export const AppState = {
  /** When the app was opened. */
  openedAt: Date.now(),
  get current() {
    return state;
  },
  addListener: (listener: (state: State) => void) => listeners.add(listener),
};

/**
 * Treats the app as in the background while a page that it opened is in front. The browser doesn't do that if both
 * windows are visible. Returns a function that ends it.
 */
export function coverApp(cover: unknown) {
  covers.add(cover);
  update();
  return () => uncover(cover);
}
