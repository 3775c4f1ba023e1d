import { Alert } from './Alert';
import { AppState, coverApp } from './AppState';
import { Listeners } from './Subscription';
import { systemTexts } from './systemTexts';
import { webAddress } from './webAddress';

const listeners = new Listeners<{ url: string }>();
let returned: BroadcastChannel | undefined;
const kept = 'zef:link';

/** Not when the app starts: where a browser stores nothing this throws, and the person has to be told about that. */
function hearReturned() {
  if (returned) return;
  returned = new BroadcastChannel('zef-links');
  /** A link that was heard sooner than it could be read from the storage. There it would count as missed at the next start. */
  let early: string | undefined;
  returned.onmessage = ({ data }: MessageEvent<unknown>) => {
    if (typeof data !== 'string' || !listeners.tell({ url: data })) return;
    early = Links.takeMissed() === data ? undefined : data;
  };
  addEventListener('storage', ({ key, newValue }) => {
    if (key !== kept || !newValue || newValue !== early) return;
    early = undefined;
    Links.takeMissed();
  });
}

let prepared: Window | null = null;

function openEmpty() {
  // In an app on an iPhone's home screen it can stay empty for ever, but links open.
  const page = 'standalone' in navigator && navigator.standalone ? null : window.open('', '_blank');
  if (!page) return null;
  page.opener = null;
  const { documentElement, head, body } = page.document;
  head.innerHTML = '<meta name="viewport" content="width=device-width" />';
  documentElement.dir = 'rtl';
  documentElement.style.colorScheme = document.documentElement.dataset.look || 'light dark';
  body.style.cssText = 'margin: 0; font: 16px/100vh system-ui, sans-serif; text-align: center';
  body.textContent = 'صفحه در حال باز شدن است…';
  return page;
}

function showSettingsNotice() {
  const back = coverApp('settings');
  const { permissions, changePermissions, gotIt } = systemTexts();
  Alert.alert(permissions, changePermissions, [{ text: gotIt, onPress: back }]);
}

/**
 * Opens pages of banks in a window of their own, because the app's login is only in the memory of its page. The page
 * that the bank returns to sends its address to the app and closes. Until then the app counts as in the background, so
 * `AppState` tells of a return without a link.
 */
export const Links = {
  /**
   * Opens an empty window for an address that has to be requested first. Call it during the tap: later, browsers may
   * block the window. An older empty window is closed, because it may be behind the app.
   */
  prepare() {
    Links.abandon();
    prepared = openEmpty();
  },

  /** Closes the window that `prepare` opened, if there is no address for it. */
  abandon() {
    prepared?.close();
    prepared = null;
  },

  /** Calls `closed` when the window has been closed. A link from it has arrived before. */
  async openURL(url: string, closed?: () => void): Promise<void> {
    if (url === 'app-settings:') {
      showSettingsNotice();
      return;
    }
    const page = webAddress(url) && (prepared ?? openEmpty());
    if (!page) {
      Links.abandon();
      throw new Error(`Can't open ${url.slice(0, 60)}`);
    }
    prepared = null;
    page.location.replace(url);
    const back = coverApp(page);
    let looks = 0;
    const watch = setInterval(() => {
      // A page can cut its connection to the app, and its window then looks closed. As long as the app is hidden, it is
      // still open.
      if (!page.closed || document.hidden) return;
      // The link of a closing page can arrive a little after the window has closed.
      if (++looks < 2) return;
      clearInterval(watch);
      back();
      closed?.();
    }, 300);
  },

  /**
   * Stands in for `openURL` when a real link opens the address, as browsers allow it at any time. Calls `closed` when the
   * person is back in the app: nothing tells when such a page closes.
   */
  async follow(_url: string, closed?: () => void): Promise<void> {
    const listener = AppState.addListener((state) => {
      if (state !== 'active') return;
      listener.remove();
      closed?.();
    });
  },

  /** Returns a link that arrived while nobody listened, but only once. */
  takeMissed() {
    const url = localStorage.getItem(kept);
    localStorage.removeItem(kept);
    return url;
  },

  addListener(listener: (event: { url: string }) => void) {
    hearReturned();
    return listeners.add(listener);
  },
};
