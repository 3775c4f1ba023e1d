import { Listeners } from './Subscription';

export type State = 'active' | 'background';

const listeners = new Listeners<State>();
const covers = new Set<unknown>();
/** A page that goes has sent its link just before: the app hears of that first. */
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
  // Whoever sees this page again has left what covered it, closed or not.
  if (!document.hidden) uncover(...covers);
  update();
});

export const AppState = {
  get current() {
    return state;
  },
  addListener: (listener: (state: State) => void) => listeners.add(listener),
};

/**
 * While something that the app opened is in front, the app counts as in the background: the browser doesn't say so when
 * both can be seen. Gives what ends it.
 */
export function away(cover: unknown) {
  covers.add(cover);
  update();
  return () => uncover(cover);
}
