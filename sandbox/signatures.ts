import { verify } from 'node:crypto';
import type { Device, State, User } from './State';
import { text, whole } from './wire/fields';
import { Refusal } from './wire/Refusal';

const clockTolerance = 5 * 60 * 1000;

/** Whether a signature's timestamp is recent. The phone's clock may be some minutes wrong. */
export const isFresh = (timestamp: number) => Math.abs(Date.now() - timestamp) < clockTolerance;

/** Whether the phone with this key has signed the text. */
export function isSignedBy(publicKey: string, text: string, signature: string) {
  // Browsers write signatures with elliptic curves in the form that the last field names. Others aren't concerned.
  const key = {
    ...({ key: Buffer.from(publicKey, 'base64'), format: 'der', type: 'spki' } as const),
    dsaEncoding: 'ieee-p1363' as const,
  };
  try {
    return verify('sha256', Buffer.from(text), key, Buffer.from(signature, 'base64'));
  } catch {
    // The key is none.
    return false;
  }
}

/** The fields of a payment that the phone has signed. */
export const signatureFields = { signature: text, timestamp: whole };

interface Signed {
  user: User;
  device: Device;
  data: { signature?: string; timestamp?: number };
}

/**
 * Checks that the phone has signed exactly this payment just now. Returns a function that makes the signature invalid
 * for further payments. The signed text is put together from the request, followed by the user's national id and the
 * time. If a detail can be written in several ways, there are several texts, of which one must be the signed one. A
 * signature that was used before is refused for that reason, before anything is checked that the first payment may have
 * changed, such as the balance.
 */
export function assureSigned(state: State, { user, device, data }: Signed, ...texts: (string | number)[][]) {
  const { signature = '', timestamp = 0 } = data;
  const isSigned = texts.some((details) =>
    isSignedBy(device.publicKey, [...details, user.nationalId, timestamp].join('+'), signature),
  );
  if (!isSigned || !isFresh(timestamp)) throw new Refusal('InvalidDigitalSignatureRuntimeException');
  // One signature can be written in several ways: with blanks, without "=", with other letters for "+" and "/".
  const bytes = Buffer.from(signature, 'base64').toString('base64');
  state.usedSignatures = state.usedSignatures.filter((used) => isFresh(used.timestamp));
  if (state.usedSignatures.some((used) => used.signature === bytes)) throw new Refusal('DuplicateTransferException');
  return () => void state.usedSignatures.push({ signature: bytes, timestamp });
}
