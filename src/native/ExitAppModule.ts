import { takeSparesAway } from './BackHandler';
import { node } from './dialog';

const key = 'zef-closed';

export const ExitAppModule = {
  /** Ends the page and all that it holds in memory: the next person finds nothing of the last one. */
  exit() {
    sessionStorage.setItem(key, 'true');
    location.reload();
  },
};

/** After leaving, the page stays closed until somebody opens the app anew. Says whether it does. */
export function showClosed(root: HTMLElement) {
  if (!sessionStorage.getItem(key)) return false;
  // Loading the page again opens the app, as its button does.
  sessionStorage.removeItem(key);
  takeSparesAway();
  const open = node('button', { type: 'button' }, 'باز کردن Zef');
  open.addEventListener('click', () => location.reload());
  root.replaceChildren(node('main', { class: 'closed' }, node('p', {}, 'از Zef خارج شدید.'), open));
  return true;
}
