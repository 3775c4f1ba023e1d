/*
 * Answers what the app asks about the server itself rather than about a user's affairs; the
 * switches decide whether an update is announced.
 */
import { largestTransfer } from '../country/transferKinds';
import { publicKeyOf } from '../wire/cipher';
import type { Api, Sandbox } from '../wire/Api';

/** The server's key, newer versions of the app, messages to everybody, limits. */
export function settings(api: Api, { state, switches, partnersAddress }: Sandbox) {
  api.open('GET /api/general/public-key', {}, () => ({ publicKey: publicKeyOf(state.serverKey) }));

  // Any value but none announces an update, and forced sets both flags.
  api.open('GET /api/setting/update-info', {}, () => ({
    needForUpdate: switches.now.update !== 'none',
    forceUpdate: switches.now.update === 'forced',
    currentApplicationVersion: '2.0.0',
    updateLink: '/about.html',
  }));

  api.open('GET /api/setting/messages', {}, () => ({ messages: [] }));

  api.user('GET /api/setting/properties', {}, () => ({
    transferConfigsDto: { rtgsMaxAmount: largestTransfer },
    onlineSupportConfigurationDto: { url: `${partnersAddress}/assistant` },
  }));
}
