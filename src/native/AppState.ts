import { Listeners } from './Subscription';

export type State = 'active' | 'background';

const listeners = new Listeners<State>();
const awayFor = new Set<unknown>();
let state: State = now();

function now(): State {
  return awayFor.size || globalThis.document?.hidden ? 'background' : 'active';
}

function update() {
  const next = now();
  if (next === state) return;
  state = next;
  listeners.tell(state);
}

globalThis.document?.addEventListener('visibilitychange', update);

export const AppState = {
  get current() {
    return state;
  },
  addListener: (listener: (state: State) => void) => listeners.add(listener),
};

/** While a page that the app opened is in front, the app counts as in the background: the browser doesn't say so. */
export function away(reason: unknown) {
  awayFor.add(reason);
  update();
  return () => {
    awayFor.delete(reason);
    update();
  };
}
