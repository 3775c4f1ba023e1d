import { Const, i18n } from '@/foundation';
import { type Credentials, SecureStore } from '@/native';
import { getPrivateKey } from './deviceKeys';

const { keychain } = Const.storageKeys;

/** One text in the secure store. Both functions give null when the store fails. */
const entry = (username: string, service: string) => ({
  async store(value: string | null) {
    try {
      await SecureStore.setGenericPassword(username, value ?? '', { service });
      return value;
    } catch {
      return null;
    }
  },
  async retrieve() {
    try {
      return ((await SecureStore.getGenericPassword({ service })) || undefined)?.password || null;
    } catch {
      return null;
    }
  },
});

const publicKey = entry(keychain.ecdhPublicKey.ecdhPublicKey, keychain.ecdhPublicKey.ecdhPublicKeyService);
const sharedSecret = entry(
  keychain.ecdhSharedSecret.ecdhSharedSecret,
  keychain.ecdhSharedSecret.ecdhSharedSecretService,
);

/** The keys that encrypt requests, as last agreed with the server. */
export const KeychainUtils = {
  storeECDHPublicKey: publicKey.store,
  retrieveECDHPublicKey: publicKey.retrieve,
  storeECDHSharedSecret: sharedSecret.store,
  retrieveECDHSharedSecret: sharedSecret.retrieve,
};

const textOf = (error: unknown) => String((error as Partial<Error> | null)?.message ?? error).toLowerCase();
const holds = (text: string, marks: string[]) => marks.some((mark) => text.includes(mark));

/** The person closed the prompt. */
export const isBiometricCancelled = (error: unknown) =>
  Boolean((error as Partial<Error> | null)?.message) &&
  holds(textOf(error), ['authentication canceled', 'user canceled', 'code: 5', 'code: 10', 'code: 13']);

/** The store can no longer release the credential. */
export const isKeystoreAuthError = (error: unknown) =>
  holds(textOf(error), ['user not authenticated', 'permanently invalidated']);

export const getBiometryType = () => SecureStore.getSupportedBiometryType().catch(() => null);

/** The login credential that a person has released, and the name of the phone's key for the one signature that follows. */
export type ReleasedLogin = Credentials & { privateKey: string | null };

/**
 * Reads the login credential, which asks for the person's fingerprint or passcode: every payment is confirmed by it too.
 * `purpose` says in the prompt what the person agrees to. False when there is no credential or the person cancelled.
 */
export async function getInternetCredentialsUtil(title?: string, purpose?: string): Promise<ReleasedLogin | false> {
  const { biometricTitle, biometricSubtitle, loginWithPasscode } = i18n.authScreen;
  const usual = !title || title === biometricTitle;
  const prompt = {
    title: usual && !(await getBiometryType()) ? loginWithPasscode : title || biometricTitle,
    subtitle: biometricSubtitle,
    cancel: i18n.general.cancel2,
    ...(purpose && { purpose }),
  };
  try {
    const released = await SecureStore.getInternetCredentials(Const.auth.main, prompt);
    // Phones that signed up with an older version keep their key apart from the credential.
    return released && { ...released, privateKey: released.privateKey ?? (await getPrivateKey()) };
  } catch (error) {
    if (isBiometricCancelled(error)) return false;
    throw error;
  }
}
