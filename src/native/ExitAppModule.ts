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

const texts = {
  left: ['از Zef خارج شدید.', 'باز کردن Zef'],
  refused: [
    'Zef کلید ورود شما را روی همین گوشی نگه می‌دارد، اما مرورگر اجازه نمی‌دهد. در تنظیمات مرورگر، کوکی‌ها و داده‌های سایت را برای Zef باز کنید.',
    'تلاش دوباره',
  ],
} as const;

/** Why the app can't open in this page, if it can't. */
function closed() {
  try {
    const wasLeft = sessionStorage.getItem(key);
    // Loading the page again opens the app, as its button does.
    sessionStorage.removeItem(key);
    return wasLeft && 'left';
  } catch {
    return 'refused';
  }
}

/**
 * After leaving, the page stays closed until somebody opens the app anew, and so it does where the browser lets it keep
 * nothing. Says whether it does.
 */
export function showClosed(root: HTMLElement) {
  const reason = closed();
  if (!reason) return false;
  takeSparesAway();
  const [text, action] = texts[reason];
  const open = node('button', { type: 'button' }, action);
  open.addEventListener('click', () => location.reload());
  root.replaceChildren(node('main', { class: 'closed' }, node('p', {}, text), open));
  return true;
}
