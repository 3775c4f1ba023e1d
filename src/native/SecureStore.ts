import { Cancelled } from './Cancelled';
import { type Authenticator, askAuthenticator, enrolAuthenticator } from './authenticator';
import { type Sealed, random, seal, toBytes, toText, unseal } from './bytes';
import { database } from './database';
import { askPasscode, choosePasscode } from './passcode';
import { closeKey, openKey, sealKey } from './RSAModule';
import { queue } from './queue';
import { shared } from './shared';
import { warn } from './warn';

export interface Credentials {
  username: string;
  password: string;
}

/** What the person releases by answering a prompt. */
export interface Released extends Credentials {
  /** The phone's key, opened for one signature. Only an entry that was written with a key has one. */
  privateKey?: string;
}

export interface Prompt {
  title: string;
  subtitle?: string;
  /** What the person agrees to by it. Only the passcode sheet can show that. */
  purpose?: string;
  cancel?: string;
}

/**
 * The guard of what only the person may read: entries are sealed with its public half, without a prompt; the private
 * half is itself sealed under a key that comes from the phone's authenticator, or from a passcode where there is none.
 */
interface Guard {
  publicKey: CryptoKey;
  privateKey: Sealed;
  authenticator?: Authenticator;
  salt: Uint8Array<ArrayBuffer>;
}

interface Guarded {
  key: ArrayBuffer;
  entry: Sealed;
  /** The phone's key for signatures, under the same lock as the entry. */
  signingKey?: Sealed;
}

const RSA = { name: 'RSA-OAEP', hash: 'SHA-256' };
const generic = (service = '') => `generic:${service}`;
const internet = (server: string) => `internet:${server}`;

const read = (plain: ArrayBuffer) => JSON.parse(toText(plain)) as Credentials;
const written = (credentials: Credentials) => toBytes(JSON.stringify(credentials));

/** The key of the entries that are read without a prompt. It can be used, but never taken out. No key is made twice. */
const loadOwnKey = shared(async () => {
  const known = await database.get<CryptoKey>('key');
  if (known) return known;
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await database.put('key', fresh);
  return fresh;
});

const loadGuard = shared(async (): Promise<Guard> => {
  const known = await database.get<Guard>('guard');
  if (known) return known;
  const salt = random(16);
  // Slow phones need seconds for this, and the person for their passcode.
  const making = crypto.subtle.generateKey(
    { ...RSA, modulusLength: 2048, publicExponent: new Uint8Array([1, 0, 1]) },
    true,
    ['encrypt', 'decrypt'],
  );
  const enrolled = await enrolAuthenticator();
  const key = enrolled?.key ?? (await choosePasscode(salt));
  const pair = await making;
  const exported = new Uint8Array(await crypto.subtle.exportKey('pkcs8', pair.privateKey));
  const guard: Guard = { publicKey: pair.publicKey, privateKey: await seal(key, exported), salt };
  if (enrolled) guard.authenticator = enrolled.authenticator;
  await database.put('guard', guard);
  // Without this a browser may clear the keys when the phone runs out of space. Some ask the person about it, who should
  // not have a passcode to choose at the same time.
  void navigator.storage?.persist?.().catch(() => false);
  return guard;
});

async function unlock(guard: Guard, prompt: Prompt) {
  const open = async (key: CryptoKey) =>
    crypto.subtle.importKey('pkcs8', await unseal(key, guard.privateKey), RSA, false, ['decrypt']);
  if (!guard.authenticator) return askPasscode(guard.salt, prompt, open);
  try {
    return await open(await askAuthenticator(guard.authenticator));
  } catch (error) {
    // A browser can't tell a cancelled prompt from a key that is gone. Both count as a cancel, or a stranger with the
    // phone could have the entry written anew.
    warn('The authenticator did not open the store:', error);
    throw new Cancelled();
  }
}

/** The key that locks one entry. */
const lockFrom = (key: BufferSource) =>
  crypto.subtle.importKey('raw', key, 'AES-GCM', false, ['encrypt', 'decrypt', 'wrapKey', 'unwrapKey']);

async function release({ entry, signingKey }: Guarded, lock: CryptoKey): Promise<Released> {
  const credentials = read(await unseal(lock, entry));
  return signingKey ? { ...credentials, privateKey: await openKey(signingKey, lock) } : credentials;
}

/** One prompt at a time: the next read waits for the answer to the one before. */
const inTurn = queue();

export const SecureStore = {
  async setGenericPassword(username: string, password: string, options?: { service?: string }) {
    await database.put(generic(options?.service), await seal(await loadOwnKey(), written({ username, password })));
  },

  async getGenericPassword(options?: { service?: string }): Promise<Credentials | false> {
    const entry = await database.get<Sealed>(generic(options?.service));
    return entry ? read(await unseal(await loadOwnKey(), entry)) : false;
  },

  /**
   * Writes an entry. Only the first one asks the person, for a passcode or their finger. If a new key of `RSAModule` is
   * given too, it is locked with the entry. The answer is what a read would release, so that no second prompt follows.
   */
  async setInternetCredentials(
    server: string,
    username: string,
    password: string,
    privateKey?: string | null,
  ): Promise<Released> {
    const { publicKey } = await loadGuard();
    const key = random(32);
    const lock = await lockFrom(key);
    const guarded: Guarded = {
      key: await crypto.subtle.encrypt(RSA, publicKey, key),
      entry: await seal(lock, written({ username, password })),
    };
    if (privateKey) guarded.signingKey = await sealKey(privateKey, lock);
    await database.put(internet(server), guarded);
    if (privateKey) await closeKey(privateKey);
    return release(guarded, lock);
  },

  /** Asks the person each time; a cancelled prompt rejects. */
  getInternetCredentials: (server: string, prompt: Prompt): Promise<Released | false> =>
    inTurn(async () => {
      const guarded = await database.get<Guarded>(internet(server));
      const guard = await database.get<Guard>('guard');
      if (!guarded || !guard) return false;
      const privateKey = await unlock(guard, prompt);
      return release(guarded, await lockFrom(await crypto.subtle.decrypt(RSA, privateKey, guarded.key)));
    }),

  async hasInternetCredentials(server: string) {
    return (await database.get(internet(server))) !== undefined;
  },

  async resetGenericPassword(options?: { service?: string }) {
    await database.remove(generic(options?.service));
  },

  /** The guard goes with the last entry: a passcode that was forgotten can be chosen anew at the next one. */
  async resetInternetCredentials(server: string) {
    await database.remove(internet(server));
    if (!(await database.count(internet('')))) await database.remove('guard');
  },

  async getSupportedBiometryType(): Promise<'Fingerprint' | null> {
    return (await database.get<Guard>('guard'))?.authenticator ? 'Fingerprint' : null;
  },

  /** The store asks for a passcode when it first needs one. */
  isPasscodeAuthenticationAvailable: async () => true,
};
