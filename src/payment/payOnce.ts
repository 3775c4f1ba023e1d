import { Banks } from '@/model/Banks';
import { declined, isRefusal } from '@/model/Sending';
import { Keyboard, Navigation } from '@/native';
import { ExceptionKeys, type ReleasedLogin, getException, getInternetCredentialsUtil, unsent } from '@/services';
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

/**
 * Asks for the person's consent, then sends one request and never a second one. Resolves only if the answer proves that the
 * money has moved. A `Sending` makes the outcome of whatever is thrown.
 */
export async function payOnce<Answer, Proof>(payment: Payment<Answer, Proof>): Promise<Proof> {
  const released = payment.consent ? await getCredential(payment.consent) : undefined;
  if (released === false) throw declined;
  Keyboard.dismiss();
  const { bankId } = payment;
  try {
    const send = await prepare(payment, released);
    const proof = payment.proofOf(await send());
    if (!proof) throw new Error('The answer does not say that the payment was carried out');
    Banks.getInstance().markMoneyMoved(bankId);
    return proof;
  } catch (failure) {
    if (isRefusal(failure)) Banks.find(bankId)?.noteFailure(failure);
    else Banks.getInstance().markMoneyMoved(bankId);
    throw failure;
  }
}

async function prepare<Answer>(
  { prepare: makeRequest, leadsTo }: Payment<Answer, unknown>,
  released: ReleasedLogin | undefined,
) {
  try {
    await loadScreens(Screens.receipt, ...(leadsTo ? [leadsTo] : []));
    return await makeRequest(released);
  } catch (failure) {
    throw unsent(failure);
  }
}

/** Asks for the person's consent by the same prompt as the login. Returns what that released, or false. */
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
