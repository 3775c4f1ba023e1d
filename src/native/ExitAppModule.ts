import { removeSpares } from './BackHandler';
import { node } from './dialog';
import { Locale } from './Locale';
import { systemTexts } from './systemTexts';

const key = 'zef-closed';

export const ExitAppModule = {
  /**
   * Reloads the page as a closed one. This clears its memory, so that the next person can't see anything of the last
   * one.
   */
  exit() {
    sessionStorage.setItem(key, Locale.language);
    location.reload();
  },
};

/** Why the app can't be opened in this page, and what opens it all the same. Nothing if it can. */
function closed() {
  try {
    const language = sessionStorage.getItem(key) as typeof Locale.language | null;
    // Reloading the page opens the app, like the button.
    sessionStorage.removeItem(key);
    if (!language) return undefined;
    Locale.speak(language);
    return systemTexts().left;
  } catch {
    return systemTexts().storageRefused;
  }
}

/** Shows the "closed" page if the app was left or can't run in this browser, and returns whether it does. */
export function showClosed(root: HTMLElement) {
  const texts = closed();
  if (!texts) return false;
  removeSpares();
  const { text, action } = texts;
  const open = node('button', { type: 'button' }, action);
  open.addEventListener('click', () => location.reload());
  root.replaceChildren(node('main', { class: 'closed' }, node('p', {}, text), open));
  return true;
}
