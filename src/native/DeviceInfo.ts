import { version } from '../../package.json';
import { Platform } from './Platform';
import { warn } from './warn';

const key = 'zef-device-id';

/** Created once for this browser. It is kept when the account is left, so that the server recognises the phone. */
function deviceId() {
  const fresh = crypto.randomUUID();
  try {
    const known = localStorage.getItem(key);
    if (known) return known;
    localStorage.setItem(key, fresh);
  } catch (error) {
    // Nothing can be stored. `showClosed` tells the person about it.
    warn('The browser keeps nothing:', error);
  }
  return fresh;
}

type Names = [name: string, sign: RegExp][];

/** The first match counts, because browsers also name other browsers. */
const browsers: Names = [
  ['Edge', /Edg\w*\/(\d+)/],
  ['Opera', /OPR\/(\d+)/],
  ['Samsung Internet', /SamsungBrowser\/(\d+)/],
  ['Firefox', /(?:Firefox|FxiOS)\/(\d+)/],
  ['Chrome', /(?:Chrome|CriOS)\/(\d+)/],
  ['Safari', /Version\/(\d+)/],
];
const brands: Names = [
  ['Android', /Android ([\d.]+)/],
  ['Apple', /OS (\d+(?:_\d+)*) like Mac|Macintosh/],
  ['Windows', /Windows/],
  ['Linux', /Linux/],
];

const { userAgent } = navigator;
const find = (names: Names) => {
  for (const [name, sign] of names) {
    const found = sign.exec(userAgent);
    if (found) return { name, version: found[1] };
  }
  return { name: 'Web', version: undefined };
};

const browser = find(browsers);
const system = find(brands);
const phone = Platform.OS === 'ios' ? (/iPhone|iPod/.exec(userAgent)?.[0] ?? 'iPad') : undefined;
/** Browsers that hide the phone's model call it "K". */
const androidModel = /Android [\d.]+; (?!K\))([^;)]+)/.exec(userAgent)?.[1];

/** The phone's name for the server and in the person's list of devices. */
export const DeviceInfo = {
  uniqueId: deviceId(),
  systemVersion: system.version?.replaceAll('_', '.') ?? browser.version ?? '0',
  appVersion: version,
  deviceName: browser.name,
  brand: system.name,
  model: phone ?? androidModel?.replace(/ Build.*/, '') ?? (system.name === 'Android' ? 'Phone' : 'PC'),
  /**
   * The size of the page's letters for people who have changed nothing. On iPhones and iPads it is that of the system's
   * own texts (`index.css`), which is all that follows the setting there.
   */
  usualFontSize: globalThis.CSS?.supports?.('-webkit-touch-callout', 'none') ? 17 : 16,
  /** The factor by which the person has enlarged the text. */
  get fontScale() {
    return Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / DeviceInfo.usualFontSize || 1;
  },
};

interface Hints {
  model?: string;
  platformVersion?: string;
}
interface UserAgentData {
  getHighEntropyValues(names: (keyof Hints)[]): Promise<Hints>;
}

// Such a browser hides the model in its user agent, but returns it on request.
if (system.name === 'Android') {
  (navigator as { userAgentData?: UserAgentData }).userAgentData
    ?.getHighEntropyValues(['model', 'platformVersion'])
    .then(({ model, platformVersion }) => {
      if (model) DeviceInfo.model = model;
      if (platformVersion) DeviceInfo.systemVersion = platformVersion;
    })
    .catch(warn);
}
