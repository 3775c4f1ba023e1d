import { Const, StorageUtils, config } from '@/foundation';
import { System } from '@/model/System';

const key = Const.storageKeys.serverAddress;

/** Removes blanks around the address and slashes at its end, and writes its scheme in small letters. */
export const _normalizeServerAddress = (text: string) =>
  text
    .trim()
    .replace(/\/+$/, '')
    .replace(/^[a-z][a-z0-9+.-]*:\/\//i, (scheme) => scheme.toLowerCase());

/** The server's address in the build's settings, or else the server that the page came from. */
const builtIn = () => config.API_URL || location.origin;

/** Reads the stored address at the start, before the first request. */
export async function _setServerAddress() {
  const system = System.getInstance();
  const stored = await StorageUtils.getItem(key).catch(() => null);
  const address = _normalizeServerAddress(stored ?? '');
  system.serverAddress = address || builtIn();
  if (address && address !== stored) await StorageUtils.setItem(key, address).catch(() => {});
}

/** Stores a new address and uses it from the next request on. */
export async function _saveServerAddress(text: string) {
  const address = _normalizeServerAddress(text);
  await StorageUtils.setItem(key, address);
  System.getInstance().serverAddress = address || builtIn();
}
