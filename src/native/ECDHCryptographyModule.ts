/*
 * Wraps the browser's Web Crypto for an encrypted exchange in which keys, secrets and messages
 * travel as base64 text. The private key from generateKeyPair and the server's public key go into
 * deriveSharedSecret, whose result is the secret that encrypt and decrypt expect. Nothing is
 * remembered between calls, so the caller keeps the keys and the secret.
 */
import { fromBase64, seal, toBase64, toBytes, toText, unseal } from './bytes';

const curve = { name: 'ECDH', namedCurve: 'P-256' };

const aes = (secret: string, usage: 'encrypt' | 'decrypt') =>
  crypto.subtle.importKey('raw', fromBase64(secret), 'AES-GCM', false, [usage]);

/**
 * Agrees on a secret with the server and encrypts with it. Keys are raw points in base64. A cipher text is a nonce
 * followed by the encrypted data.
 */
export const ECDHCryptographyModule = {
  async generateKeyPair() {
    // The pair must be extractable, or the exports below would be rejected.
    const pair = await crypto.subtle.generateKey(curve, true, ['deriveBits']);
    return JSON.stringify({
      publicKey: toBase64(await crypto.subtle.exportKey('raw', pair.publicKey)),
      privateKey: toBase64(await crypto.subtle.exportKey('pkcs8', pair.privateKey)),
    });
  },

  async deriveSharedSecret(privateKey: string, serverPublicKey: string) {
    const mine = await crypto.subtle.importKey('pkcs8', fromBase64(privateKey), curve, false, ['deriveBits']);
    const theirs = await crypto.subtle.importKey('raw', fromBase64(serverPublicKey), curve, false, []);
    const shared = await crypto.subtle.deriveBits({ name: 'ECDH', public: theirs }, mine, 256);
    const base = await crypto.subtle.importKey('raw', shared, 'HKDF', false, ['deriveBits']);
    // The other side reaches the same secret only with the same hash, salt and info, so changing
    // one of them makes existing partners unable to read each other.
    const salted = { name: 'HKDF', hash: 'SHA-256', salt: new Uint8Array(), info: toBytes('zef-body-v1') };
    return toBase64(await crypto.subtle.deriveBits(salted, base, 256));
  },

  async encrypt(text: string, secret: string) {
    const { iv, data } = await seal(await aes(secret, 'encrypt'), toBytes(text));
    return toBase64(new Uint8Array([...iv, ...new Uint8Array(data)]));
  },

  async decrypt(cipher: string, secret: string) {
    const bytes = fromBase64(cipher);
    // Undoes the layout of encrypt: of 40 bytes, the first 12 are the nonce and 28 the data. slice
    // copies, so `.buffer` holds the data alone, whereas a subarray's buffer would still include
    // the nonce.
    const sealed = { iv: bytes.slice(0, 12), data: bytes.slice(12).buffer };
    return toText(await unseal(await aes(secret, 'decrypt'), sealed));
  },
};
