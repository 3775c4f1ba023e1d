import { Alert } from './Alert';
import { away } from './AppState';
import { Listeners } from './Subscription';

const listeners = new Listeners<{ url: string }>();
const returned = new BroadcastChannel('zef-links');
returned.onmessage = ({ data }: MessageEvent<unknown>) => {
  if (typeof data === 'string' && listeners.tell({ url: data })) Links.takeMissed();
};

let prepared: Window | null = null;

function openEmpty() {
  const page = window.open('', '_blank');
  if (!page) return null;
  page.opener = null;
  const { documentElement, head, body } = page.document;
  head.innerHTML = '<meta name="viewport" content="width=device-width" />';
  documentElement.dir = 'rtl';
  documentElement.style.colorScheme = 'light dark';
  body.style.cssText = 'margin: 0; font: 16px/100vh system-ui, sans-serif; text-align: center';
  body.textContent = 'صفحه در حال باز شدن است…';
  return page;
}

function showSettingsNotice() {
  const back = away('settings');
  Alert.alert('اجازه‌های برنامه', 'در تنظیمات مرورگر، بخش «تنظیمات سایت»، می‌توانید اجازه‌های برنامه را تغییر دهید.', [
    { text: 'متوجه شدم', onPress: back },
  ]);
}

/**
 * Pages of others open in a window of their own: the app's page keeps the login in its memory and never navigates away.
 * Their return page hands its address to the app and closes. From the opening to the return the app counts as in the
 * background, so a return without a link can be told by `AppState`.
 */
export const Links = {
  /**
   * Call it in the tap itself when the address is still to be asked for: later a browser may refuse a new window. One
   * that waits already may lie behind the app, or be closed.
   */
  prepare() {
    Links.abandon();
    prepared = openEmpty();
  },

  /** Closes what `prepare` opened, when there is no address to go to. */
  abandon() {
    prepared?.close();
    prepared = null;
  },

  /** `closed` is told when the page's window is gone; its link, if it had one, has come before. */
  async openURL(url: string, closed?: () => void): Promise<void> {
    if (url === 'app-settings:') {
      showSettingsNotice();
      return;
    }
    const page = /^https?:\/\//i.test(url) && URL.canParse(url) ? (prepared ?? openEmpty()) : null;
    if (!page) {
      Links.abandon();
      throw new Error(`Can't open ${url.slice(0, 60)}`);
    }
    prepared = null;
    page.location.replace(url);
    const back = away(page);
    let looks = 0;
    const watch = setInterval(() => {
      // A page that cuts itself off from whoever opened it looks closed. While it is in front, the app is hidden.
      if (!page.closed || document.hidden) return;
      // The link that a page sends as it closes can arrive a little later than the sight of its closing.
      if (++looks < 2) return;
      clearInterval(watch);
      back();
      closed?.();
    }, 300);
  },

  /** Gives, once, the link that a bank's page sent when nobody listened. */
  takeMissed() {
    const url = localStorage.getItem('zef:link');
    localStorage.removeItem('zef:link');
    return url;
  },

  addListener: (listener: (event: { url: string }) => void) => listeners.add(listener),
};
