/*
 * Turns a secret key, a payload and a moment into a code of digits. The time becomes a step
 * counter, the counter and payload are joined into a text, the text is signed with HMAC, and the
 * digest is cut down to the wanted length. Nothing is remembered between calls, so equal input
 * gives an equal code.
 */
import { hmac } from '@noble/hashes/hmac.js';
import { sha1 } from '@noble/hashes/legacy.js';
import { sha256, sha512 } from '@noble/hashes/sha2.js';
import { fromBase64, toBytes } from '@/native/bytes';

const digests = { HmacSHA1: sha1, HmacSHA256: sha256, HmacSHA512: sha512 };

type Algorithm = keyof typeof digests;

interface CodeRequest {
  /** In base64. */
  secretKey: string;
  otpCreationPayload: string;
  otpLength: number;
  /** For how long the same code comes out. */
  timeStepSeconds: number;
  algorithm?: Algorithm;
  now?: number;
  /** How many codes the purchase has had, with this one. */
  issuanceSequence?: number;
}

/** Works out one-time codes as RFC 4226 does, but from a text: the server builds the same text and compares. */
export const OtpGenerator = {
  generate({
    secretKey,
    otpCreationPayload,
    otpLength,
    timeStepSeconds,
    algorithm = 'HmacSHA256',
    now = Date.now(),
    issuanceSequence,
  }: CodeRequest) {
    const counter = OtpGenerator.getTimeCounter(now, timeStepSeconds);
    const message = OtpGenerator.buildPayload(counter, otpCreationPayload, issuanceSequence);
    return OtpGenerator.truncate(OtpGenerator.generateHmac(fromBase64(secretKey), message, algorithm), otpLength);
  },

  // Steps are counted from the epoch, not from the purchase: 1700000000 seconds in steps of 120
  // give 14166666.
  getTimeCounter: (now: number, timeStepSeconds: number) => Math.floor(Math.floor(now / 1000) / timeStepSeconds),

  // Gives "14166666|abc" for a first code and "14166666|abc|2" for a second.
  buildPayload: (counter: number, payload: string, sequence = 1) =>
    [counter, payload, ...(sequence > 1 ? [sequence] : [])].join('|'),

  generateHmac: (key: Uint8Array, message: string, algorithm: Algorithm) =>
    hmac(OtpGenerator.mapAlgorithm(algorithm), key, toBytes(message)),

  truncate(digest: Uint8Array, length: number) {
    if (digest.length < 20) throw new Error('HMAC digest must contain at least 20 bytes.');
    const offset = digest.at(-1)! & 0xf;
    // The digest may be a view into a larger buffer, hence byteOffset. The mask drops the top bit
    // and leaves 31.
    const value = new DataView(digest.buffer, digest.byteOffset).getUint32(offset) & 0x7fffffff;
    return String(value % 10 ** length).padStart(length, '0');
  },

  mapAlgorithm(name: Algorithm) {
    // An own-property check also refuses inherited names such as toString.
    if (!Object.hasOwn(digests, name)) throw new Error(`Unsupported HMAC algorithm: ${name}`);
    return digests[name];
  },
};
