import { User } from '@/model/User';
import { type PaymentSignature, type ReleasedLogin, sign } from '@/services';

/** What the person has released by their consent. Undefined for a payment without a prompt, which can't be signed. */
export type Consent = Pick<ReleasedLogin, 'privateKey'> | undefined;

/**
 * Signs a payment with the phone's key, which the person has released by their consent. The signed text is the given
 * fields, the person's national id and the time, joined by "+". The bank makes the same text from the request, so each
 * field has to be written as it is sent.
 */
export async function signPayment(released: Consent, ...fields: (string | number)[]): Promise<PaymentSignature> {
  if (!released?.privateKey) throw new Error('This phone has no key to sign with');
  const timestamp = Date.now();
  const { signature } = await sign([...fields, User.getInstance().ssn, timestamp].join('+'), released.privateKey);
  return { signature, timestamp };
}
