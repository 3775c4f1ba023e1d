import { toBase64, toBytes } from './bytes';
import { database } from './database';

const RSA = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };

/** Device keys. The private key never leaves the browser: its text is the name under which it is kept here. */
export const RSAModule = {
  async generateRSAKeypair() {
    const pair = await crypto.subtle.generateKey(
      { ...RSA, modulusLength: 2048, publicExponent: new Uint8Array([1, 0, 1]) },
      false,
      ['sign', 'verify'],
    );
    const privateKey = `rsa:${crypto.randomUUID()}`;
    await database.put(privateKey, pair.privateKey);
    const publicKey = toBase64(await crypto.subtle.exportKey('spki', pair.publicKey));
    return JSON.stringify({ publicKey, privateKey });
  },

  async sign(privateKey: string, text: string) {
    const key = privateKey.startsWith('rsa:') ? await database.get<CryptoKey>(privateKey) : undefined;
    if (!key) throw new Error('This phone has no such key');
    return JSON.stringify({ signature: toBase64(await crypto.subtle.sign(RSA.name, key, toBytes(text))) });
  },
};
