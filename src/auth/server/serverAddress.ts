import { Const, StorageUtils, config } from '@/foundation';
import { System } from '@/model/System';

const key = Const.storageKeys.serverAddress;

/** Without blanks around it or slashes at its end, and the scheme in small letters. */
export const _normalizeServerAddress = (text: string) =>
  text
    .trim()
    .replace(/\/+$/, '')
    .replace(/^[a-z][a-z0-9+.-]*:\/\//i, (scheme) => scheme.toLowerCase());

/** A build that names no server talks to the one that its page came from. */
const builtIn = () => config.API_URL || location.origin;

/** Puts the address in place before anything talks to the server. */
export async function _setServerAddress() {
  const system = System.getInstance();
  const stored = await StorageUtils.getItem(key).catch(() => null);
  const address = _normalizeServerAddress(stored ?? '');
  system.serverAddress = address || builtIn();
  if (address && address !== stored) await StorageUtils.setItem(key, address).catch(() => {});
}

/** Takes a new address, from the next request on. */
export async function _saveServerAddress(text: string) {
  const address = _normalizeServerAddress(text);
  await StorageUtils.setItem(key, address);
  System.getInstance().serverAddress = address || builtIn();
}
