import { Banks } from '@/model/Banks';
import { type Outcome, isRefusal } from '@/model/Sending';
import { Keyboard, Navigation } from '@/native';
import { ExceptionKeys, type ReleasedLogin, getException, getInternetCredentialsUtil } from '@/services';
import { type ScreenEntry, Screens } from '@/shell';

/** What a feature has to know of its payment. */
export interface Payment<Answer, Proof> {
  /** The prompt in which the person consents, with what is paid to whom. Without it, what they typed is their consent. */
  consent?: { title: string; text: string };
  /**
   * Gets everything that the request needs, and returns what sends it. No money can move before that is called. What the
   * person has released by their consent is handed over for `signPayment`.
   */
  prepare: (released: ReleasedLogin | undefined) => Promise<() => Promise<Answer>>;
  /** The part of the answer that only a payment which was carried out has, such as its tracking number. */
  proofOf: (answer: Answer) => Proof | undefined;
  /** The bank whose balances change. */
  bankId?: number | null;
  /** The screen that follows, if another one than the receipt does. */
  leadsTo?: ScreenEntry;
}

/** Asks for the person's consent, then sends one request and never a second one. */
export async function payOnce<Answer, Proof>(payment: Payment<Answer, Proof>): Promise<Outcome<Proof>> {
  const released = payment.consent ? await getCredential(payment.consent) : undefined;
  if (released === false) return { state: 'notSent' };
  Keyboard.dismiss();
  const notSent = (failure: unknown): Outcome<Proof> => {
    Banks.find(payment.bankId)?.noteFailure(failure);
    return { state: 'notSent', failure };
  };
  let send;
  try {
    await loadScreens(Screens.receipt, ...(payment.leadsTo ? [payment.leadsTo] : []));
    send = await payment.prepare(released);
  } catch (failure) {
    return notSent(failure);
  }
  let proof: Proof | undefined;
  try {
    proof = payment.proofOf(await send());
  } catch (failure) {
    if (isRefusal(failure)) return notSent(failure);
  }
  Banks.getInstance().markMoneyMoved(payment.bankId);
  return proof ? { state: 'sent', proof } : { state: 'unknown' };
}

/** Asks for the person's consent by the same prompt as the login. Answers what that released, or false. */
export async function getCredential({ title, text }: { title: string; text: string }) {
  try {
    return await getInternetCredentialsUtil(title, text);
  } catch {
    return false;
  }
}

/**
 * What follows the payment must open at once, even without the network: until it does, the screen below could be pressed
 * and pay again.
 */
export async function loadScreens(...screens: ScreenEntry[]) {
  try {
    await Promise.all(screens.map(({ name }) => Navigation.load(name)));
  } catch {
    throw getException({ code: ExceptionKeys.ERR_NETWORK });
  }
}
