import { Cancelled } from './Cancelled';
import { type Authenticator, askAuthenticator, enrolAuthenticator } from './authenticator';
import { type Sealed, random, seal, toBytes, toText, unseal } from './bytes';
import { database } from './database';
import { askPasscode, choosePasscode } from './passcode';
import { queue } from './queue';

export interface Credentials {
  username: string;
  password: string;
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
}

const RSA = { name: 'RSA-OAEP', hash: 'SHA-256' };
const generic = (service = '') => `generic:${service}`;
const internet = (server: string) => `internet:${server}`;

const read = (plain: ArrayBuffer) => JSON.parse(toText(plain)) as Credentials;
const written = (credentials: Credentials) => toBytes(JSON.stringify(credentials));

/** Lets all who ask at the same time share one run: what it makes must not be made twice. */
function shared<Result>(run: () => Promise<Result>) {
  let running: Promise<Result> | undefined;
  return () => (running ??= run().finally(() => (running = undefined)));
}

/** The key of the entries that are read without a prompt. It can be used, but never taken out. */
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
  // Without this a browser may clear the keys when the phone runs out of space.
  void navigator.storage?.persist?.().catch(() => false);
  const salt = random(16);
  const enrolled = await enrolAuthenticator();
  const key = enrolled?.key ?? (await choosePasscode(salt));
  const pair = await crypto.subtle.generateKey(
    { ...RSA, modulusLength: 2048, publicExponent: new Uint8Array([1, 0, 1]) },
    true,
    ['encrypt', 'decrypt'],
  );
  const exported = new Uint8Array(await crypto.subtle.exportKey('pkcs8', pair.privateKey));
  const guard: Guard = { publicKey: pair.publicKey, privateKey: await seal(key, exported), salt };
  if (enrolled) guard.authenticator = enrolled.authenticator;
  await database.put('guard', guard);
  return guard;
});

async function unlock(guard: Guard, prompt: Prompt) {
  const open = async (key: CryptoKey) =>
    crypto.subtle.importKey('pkcs8', await unseal(key, guard.privateKey), RSA, false, ['decrypt']);
  if (!guard.authenticator) return askPasscode(guard.salt, prompt, open);
  try {
    return await open(await askAuthenticator(guard.authenticator));
  } catch (error) {
    // A browser can't tell a cancelled prompt from a key that is gone. Both count as a cancel: whoever holds the phone
    // must not have the entry written anew.
    console.warn('The authenticator did not open the store:', error);
    throw new Cancelled();
  }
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

  /** Written without a prompt, but for the very first one, which sets the guard up. */
  async setInternetCredentials(server: string, username: string, password: string) {
    const { publicKey } = await loadGuard();
    const key = random(32);
    const aes = await crypto.subtle.importKey('raw', key, 'AES-GCM', false, ['encrypt']);
    const guarded: Guarded = {
      key: await crypto.subtle.encrypt(RSA, publicKey, key),
      entry: await seal(aes, written({ username, password })),
    };
    await database.put(internet(server), guarded);
  },

  /** Asks the person each time; a cancelled prompt rejects. */
  getInternetCredentials: (server: string, prompt: Prompt): Promise<Credentials | false> =>
    inTurn(async () => {
      const guarded = await database.get<Guarded>(internet(server));
      const guard = await database.get<Guard>('guard');
      if (!guarded || !guard) return false;
      const privateKey = await unlock(guard, prompt);
      const key = await crypto.subtle.decrypt(RSA, privateKey, guarded.key);
      return read(
        await unseal(await crypto.subtle.importKey('raw', key, 'AES-GCM', false, ['decrypt']), guarded.entry),
      );
    }),

  async hasInternetCredentials(server: string) {
    return (await database.get(internet(server))) !== undefined;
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
