import type { Subscription } from './Subscription';

type Handler = () => boolean;
const handlers: Handler[] = [];

/** The handler added last is asked first; the first that answers true has taken the press. */
function press() {
  for (const handler of [...handlers].reverse()) if (handler()) return;
}

const spare = 'zef-back';
const keepSpare = () => {
  if (history.state !== spare) history.pushState(spare, '');
};

let listening = false;
/** One spare history entry catches the browser's Back, and is put back each time. Escape does the same. */
function listen() {
  if (listening) return;
  listening = true;
  keepSpare();
  addEventListener('popstate', () => {
    keepSpare();
    press();
  });
  addEventListener('keydown', (event) => {
    if (event.key !== 'Escape' || event.defaultPrevented) return;
    event.preventDefault();
    press();
  });
}

export const BackHandler = {
  addListener(handler: Handler): Subscription {
    listen();
    const own = () => handler();
    handlers.push(own);
    return {
      remove() {
        const index = handlers.indexOf(own);
        if (index >= 0) handlers.splice(index, 1);
      },
    };
  },
};
