/*
 * Agrees on a secret with the app by elliptic-curve Diffie-Hellman, and encrypts texts with it.
 * The 32 bytes that sharedSecret derives are the AES key for both seal and unseal, which pass
 * base64 of IV, ciphertext and tag, in this order.
 */
import { createCipheriv, createDecipheriv, createECDH, hkdfSync, randomBytes } from 'node:crypto';

const curve = 'prime256v1';
const ivLength = 12;
const tagLength = 16;

/** The server's half of the key agreement: the private key, in base64. */
export function newServerKey() {
  const pair = createECDH(curve);
  pair.generateKeys();
  return pair.getPrivateKey('base64');
}

function pairOf(serverKey: string) {
  const pair = createECDH(curve);
  pair.setPrivateKey(serverKey, 'base64');
  return pair;
}

export const publicKeyOf = (serverKey: string) => pairOf(serverKey).getPublicKey('base64');

/** The secret that the server shares with the app that holds this public key. */
export function sharedSecret(serverKey: string, appPublicKey: string) {
  const x = pairOf(serverKey).computeSecret(appPublicKey, 'base64');
  return Buffer.from(hkdfSync('sha256', x, '', 'zef-body-v1', 32));
}

export function seal(text: string, secret: Buffer) {
  const iv = randomBytes(ivLength);
  const cipher = createCipheriv('aes-256-gcm', secret, iv);
  // The order matters: the tag exists only after final. A text of 5 bytes becomes 12 + 5 + 16 = 33
  // bytes before base64.
  return Buffer.concat([iv, cipher.update(text, 'utf8'), cipher.final(), cipher.getAuthTag()]).toString('base64');
}

export function unseal(cipherText: string, secret: Buffer) {
  const bytes = Buffer.from(cipherText, 'base64');
  const decipher = createDecipheriv('aes-256-gcm', secret, bytes.subarray(0, ivLength), { authTagLength: tagLength });
  decipher.setAuthTag(bytes.subarray(-tagLength));
  // final throws if the tag doesn't match, so a changed text or another secret yields an error and
  // no text.
  return decipher.update(bytes.subarray(ivLength, -tagLength), undefined, 'utf8') + decipher.final('utf8');
}
