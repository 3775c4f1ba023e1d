import type { Subscription } from './Subscription';

type Handler = () => boolean;

/** From bottom to top. The order of adding isn't enough: a screen can open below a sheet that is already there. */
const handlers = { screen: [] as Handler[], overlay: [] as Handler[], prompt: [] as Handler[] };

/**
 * The handlers are called from top to bottom, and in one layer the last added first. The first one that returns true
 * ends this.
 */
function handleBack() {
  for (const handler of Object.values(handlers).flat().reverse()) if (handler()) return;
}

/** How often the person can go back without touching the page in between. */
const spares = 10;
const sparesLeft = () => Number(history.state) || 0;
let place = 0;

/**
 * Each Back uses up one of the spare history entries. New ones are added at the next tap and not at once: the browser
 * skips entries that a page adds without a touch, and Back would then leave the app.
 */
export function addSpares() {
  for (place = sparesLeft(); place < spares; place++) history.pushState(place + 1, '');
}

/** Without spare entries, Back leaves the page. */
export function removeSpares() {
  if (sparesLeft()) history.go(-sparesLeft());
}

let listening = false;
/** Escape works like the browser's Back. */
function listen() {
  if (listening) return;
  listening = true;
  addSpares();
  addEventListener('click', addSpares, true);
  addEventListener('popstate', () => {
    const isBack = sparesLeft() < place;
    place = sparesLeft();
    if (isBack) handleBack();
  });
  addEventListener('keydown', (event) => {
    if (event.key !== 'Escape' || event.defaultPrevented) return;
    event.preventDefault();
    handleBack();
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
