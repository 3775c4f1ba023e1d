import { removeSpares } from './BackHandler';
import { node } from './dialog';

const key = 'zef-closed';

export const ExitAppModule = {
  /**
   * Reloads the page as a closed one. This clears its memory, so that the next person can't see anything of the last
   * one.
   */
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

/** The reason why the app can't be opened in this page, if there is one. */
function closed() {
  try {
    const wasLeft = sessionStorage.getItem(key);
    // Reloading the page opens the app, like the button.
    sessionStorage.removeItem(key);
    return wasLeft && 'left';
  } catch {
    return 'refused';
  }
}

/** Shows the "closed" page if the app was left or can't run in this browser, and returns whether it does. */
export function showClosed(root: HTMLElement) {
  const reason = closed();
  if (!reason) return false;
  removeSpares();
  const [text, action] = texts[reason];
  const open = node('button', { type: 'button' }, action);
  open.addEventListener('click', () => location.reload());
  root.replaceChildren(node('main', { class: 'closed' }, node('p', {}, text), open));
  return true;
}
