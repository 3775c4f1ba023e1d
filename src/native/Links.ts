import { Alert } from './Alert';
import { away } from './AppState';
import { Listeners } from './Subscription';

const listeners = new Listeners<{ url: string }>();
const returned = new BroadcastChannel('zef-links');
returned.onmessage = ({ data }: MessageEvent<unknown>) => {
  if (typeof data === 'string') listeners.tell({ url: data });
};

let prepared: Window | null = null;

function openEmpty() {
  const page = window.open('', '_blank');
  if (page) page.opener = null;
  return page;
}

/**
 * Pages of others open in a window of their own: the app's page keeps the login in its memory and never navigates away.
 * Their return page hands its address to the app and closes.
 */
export const Links = {
  /** Call it in the tap itself when the address is still to be asked for: later a browser may refuse a new window. */
  prepare() {
    prepared ??= openEmpty();
  },

  /** Closes what `prepare` opened, when there is no address to go to. */
  abandon() {
    prepared?.close();
    prepared = null;
  },

  async openURL(url: string): Promise<void> {
    if (url === 'app-settings:') {
      const message = 'اجازه‌های برنامه را در تنظیمات مرورگر، بخش «تنظیمات سایت»، می‌توانید تغییر دهید.';
      return Alert.alert('تنظیمات دسترسی', message, [{ text: 'متوجه شدم' }]);
    }
    const page = /^https?:\/\//i.test(url) && URL.canParse(url) ? (prepared ?? openEmpty()) : null;
    if (!page) {
      Links.abandon();
      throw new Error(`Can't open ${url.slice(0, 60)}`);
    }
    prepared = null;
    page.location.href = url;
    const back = away(page);
    const watch = setInterval(() => {
      if (!page.closed) return;
      clearInterval(watch);
      back();
    }, 300);
  },

  addListener: (listener: (event: { url: string }) => void) => listeners.add(listener),
};
