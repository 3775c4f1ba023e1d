/**
 * Turns bytes into base64 or UTF-8 text and back, makes random bytes, and encrypts and decrypts
 * with AES-GCM.
 */
export const toBase64 = (data: ArrayBuffer | Uint8Array) =>
  btoa(Array.from(new Uint8Array(data), (byte) => String.fromCharCode(byte)).join(''));

export const fromBase64 = (text: string) => Uint8Array.from(atob(text), (character) => character.charCodeAt(0));

export const toBytes = (text: string) => new TextEncoder().encode(text);

export const toText = (data: ArrayBuffer) => new TextDecoder().decode(data);

export const random = (length: number) => crypto.getRandomValues(new Uint8Array(length));

export interface Sealed {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
}

/**
 * Takes a new `iv` for each call, as AES-GCM must not use one twice with the same key.
 */
export async function seal(key: CryptoKey, plain: Uint8Array<ArrayBuffer>): Promise<Sealed> {
  const iv = random(12);
  return { iv, data: await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, key, plain) };
}

/**
 * Rejects if the key or the `iv` is another one, or the data was changed.
 */
export const unseal = (key: CryptoKey, { iv, data }: Sealed) =>
  crypto.subtle.decrypt({ name: 'AES-GCM', iv }, key, data);
