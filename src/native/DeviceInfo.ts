import { version } from '../../package.json';
import { Platform } from './Platform';

const key = 'zef-device-id';

/** Made once for this browser. It outlives the account, so that the server knows the phone again. */
function deviceId() {
  const fresh = crypto.randomUUID();
  try {
    const known = localStorage.getItem(key);
    if (known) return known;
    localStorage.setItem(key, fresh);
  } catch (error) {
    // `showClosed` tells the person: nothing could, if the app failed to load here.
    console.warn('The browser keeps nothing:', error);
  }
  return fresh;
}

type Names = [name: string, sign: RegExp][];

/** The first whose sign is there counts: browsers name the ones that they are like as well. */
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
/** Browsers that hide the model say "K". */
const androidModel = /Android [\d.]+; (?!K\))([^;)]+)/.exec(userAgent)?.[1];

/** What the server and the person's list of devices know this phone by. */
export const DeviceInfo = {
  uniqueId: deviceId(),
  systemVersion: system.version?.replaceAll('_', '.') ?? browser.version ?? '0',
  appVersion: version,
  deviceName: browser.name,
  brand: system.name,
  model: phone ?? androidModel?.replace(/ Build.*/, '') ?? (system.name === 'Android' ? 'Phone' : 'PC'),
  /** How much larger than usual the person asked the browser to write. */
  get fontScale() {
    return Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16 || 1;
  },
};

interface Hints {
  model?: string;
  platformVersion?: string;
}
interface UserAgentData {
  getHighEntropyValues(names: (keyof Hints)[]): Promise<Hints>;
}

// What such a browser hides in its name, it tells when asked.
if (system.name === 'Android') {
  (navigator as { userAgentData?: UserAgentData }).userAgentData
    ?.getHighEntropyValues(['model', 'platformVersion'])
    .then(({ model, platformVersion }) => {
      if (model) DeviceInfo.model = model;
      if (platformVersion) DeviceInfo.systemVersion = platformVersion;
    })
    .catch(console.warn);
}
