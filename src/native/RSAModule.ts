import { type Sealed, random, toBase64, toBytes } from './bytes';
import { database } from './database';

const RSA = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
const prefix = 'rsa:';
const unknownKey = 'This phone has no such key';

/** The private keys that can sign now, by the names that the app has for them. */
const open = new Map<string, CryptoKey>();

function keepOpen(key: CryptoKey) {
  const name = `${prefix}${crypto.randomUUID()}`;
  open.set(name, key);
  return name;
}

/** How long an opened key waits for its signature: not every prompt is followed by one. */
const patience = 5 * 60_000;

/** Opens a locked key for one signature, and gives its name. */
export async function openKey({ iv, data }: Sealed, lock: CryptoKey) {
  const key = await crypto.subtle.unwrapKey('pkcs8', data, lock, { name: 'AES-GCM', iv }, RSA, false, ['sign']);
  const name = keepOpen(key);
  setTimeout(() => open.delete(name), patience);
  return name;
}

/** Seals a new key under a lock. It stays open until `closeKey`. */
export async function sealKey(name: string, lock: CryptoKey): Promise<Sealed> {
  const key = open.get(name);
  if (!key) throw new Error(unknownKey);
  const iv = random(12);
  return { iv, data: await crypto.subtle.wrapKey('pkcs8', key, lock, { name: 'AES-GCM', iv }) };
}

/** From now on only `openKey` makes the phone's key usable. Keys of earlier sign-ups are deleted. */
export async function closeKey(name: string) {
  open.delete(name);
  await database.removeAll(prefix);
}

/** Device keys. A private key never leaves the browser: the text that stands for it is a name under which it can sign. */
export const RSAModule = {
  /** The new key can sign until it is locked or the page is left. */
  async generateRSAKeypair() {
    const pair = await crypto.subtle.generateKey(
      { ...RSA, modulusLength: 2048, publicExponent: new Uint8Array([1, 0, 1]) },
      true,
      ['sign', 'verify'],
    );
    const publicKey = toBase64(await crypto.subtle.exportKey('spki', pair.publicKey));
    return JSON.stringify({ publicKey, privateKey: keepOpen(pair.privateKey) });
  },

  async sign(privateKey: string, text: string) {
    const key = open.get(privateKey) ?? (await unlockedKey(privateKey));
    if (!key) throw new Error(unknownKey);
    // Only a new key can be taken out, to be locked. Any other was opened for this signature alone.
    if (!key.extractable) open.delete(privateKey);
    return JSON.stringify({ signature: toBase64(await crypto.subtle.sign(RSA.name, key, toBytes(text))) });
  },
};

/**
 * Phones that signed up with an older version keep their key in the database without a lock. It can't be taken out to be
 * locked, so they use it until they sign up again.
 */
const unlockedKey = (name: string) =>
  name.startsWith(prefix) ? database.get<CryptoKey>(name) : Promise.resolve(undefined);
