import { version } from '../../package.json';
import { Platform } from './Platform';

const key = 'zef-device-id';

/** Made once for this browser. It outlives the account, so that the server knows the phone again. */
function deviceId() {
  const known = localStorage.getItem(key);
  if (known) return known;
  const fresh = crypto.randomUUID();
  localStorage.setItem(key, fresh);
  return fresh;
}

const { userAgent } = navigator;
const android = /Android ([\d.]+)(?:;\s*([^;)]+))?/.exec(userAgent);
const apple = /OS (\d+(?:_\d+)*) like Mac/.exec(userAgent);
const browser = /(Edg|OPR|SamsungBrowser|Firefox|Chrome|Version)\/(\d+)/.exec(userAgent);
const names: Record<string, string> = {
  Edg: 'Edge',
  OPR: 'Opera',
  SamsungBrowser: 'Samsung Internet',
  Version: 'Safari',
};
const browserName = browser ? (names[browser[1]!] ?? browser[1]!) : 'Browser';

export const DeviceInfo = {
  uniqueId: deviceId(),
  systemVersion: android?.[1] ?? apple?.[1]?.replaceAll('_', '.') ?? browser?.[2] ?? '0',
  appVersion: version,
  deviceName: browserName,
  brand: Platform.OS === 'ios' ? 'Apple' : browserName,
  model: android?.[2]?.replace(/ Build.*/, '').trim() ?? (Platform.OS === 'ios' ? 'iPhone' : 'Web'),
  /** How much larger than usual the person asked the browser to write. */
  get fontScale() {
    return Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16 || 1;
  },
};
