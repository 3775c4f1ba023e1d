import { createHmac, randomBytes } from 'node:crypto';
import type { Purchase, User } from './State';

/** The key that the person's phones share with the server: both work out the codes of purchases from it. */
export const secretOf = (user: User) => (user.purchaseSecret ??= randomBytes(32).toString('base64'));

/** The data of a purchase that goes into its codes. */
export const payloadOf = ({ id }: Purchase) => `p${id}`;

export const codeLength = 6;

/** A waiting purchase always has a code that is good. As soon as one has expired, the next one is issued. */
export function issueOf({ at, codeSeconds }: Purchase) {
  const age = Math.floor((Date.now() - at) / 1000);
  const sequence = Math.floor(age / codeSeconds) + 1;
  return { sequence, remaining: sequence * codeSeconds - age };
}

/** The codes that count for one issue. The phone's clock may differ, so those of the neighbouring time steps do too. */
export function codesOf(purchase: Purchase, secret: string, sequence: number) {
  const step = Math.floor(purchase.at / 1000 / purchase.codeSeconds) + sequence - 1;
  const issue = sequence > 1 ? `|${sequence}` : '';
  return [step - 1, step, step + 1].map((each) => {
    const digest = createHmac('sha256', Buffer.from(secret, 'base64'))
      .update(`${each}|${payloadOf(purchase)}${issue}`)
      .digest();
    const value = digest.readUInt32BE(digest.at(-1)! & 0xf) & 0x7fffffff;
    return String(value % 10 ** codeLength).padStart(codeLength, '0');
  });
}
