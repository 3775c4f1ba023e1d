import type { Subscription } from './Subscription';

type Handler = () => boolean;

/** From the lowest up: a screen can still arrive under a sheet that is open, and a sheet under a prompt. */
const handlers = { screen: [] as Handler[], overlay: [] as Handler[], prompt: [] as Handler[] };

/** What lies above is asked first, and of its like the one added last; the first that answers true has taken the press. */
function press() {
  for (const handler of Object.values(handlers).flat().reverse()) if (handler()) return;
}

/** How often a person can go back without touching the page in between. */
const spares = 10;
const spare = () => Number(history.state) || 0;
let place = 0;

/**
 * Each Back of the browser uses up a spare history entry. They are laid out anew at a tap, not at the press itself: what
 * a page adds without being touched the browser leaves out, and the next Back would leave the app.
 */
function layOut() {
  for (place = spare(); place < spares; place++) history.pushState(place + 1, '');
}

/** Without them Back leaves the page at once. */
export function takeSparesAway() {
  if (spare()) history.go(-spare());
}

let listening = false;
/** Escape does the same as the browser's Back. */
function listen() {
  if (listening) return;
  listening = true;
  layOut();
  addEventListener('click', layOut, true);
  addEventListener('popstate', () => {
    const isBack = spare() < place;
    place = spare();
    if (isBack) press();
  });
  addEventListener('keydown', (event) => {
    if (event.key !== 'Escape' || event.defaultPrevented) return;
    event.preventDefault();
    press();
  });
}

export const BackHandler = {
  addListener(handler: Handler, layer: keyof typeof handlers = 'screen'): Subscription {
    listen();
    const own = () => handler();
    handlers[layer].push(own);
    return {
      remove() {
        handlers[layer] = handlers[layer].filter((each) => each !== own);
      },
    };
  },
};
