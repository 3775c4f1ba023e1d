import { Const, i18n } from '@/foundation';
import { SecureStore } from '@/native';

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

/**
 * Reads the login credential, which asks for the person's fingerprint or passcode: every payment is confirmed by it too.
 * False when there is none or the person cancelled.
 */
export async function getInternetCredentialsUtil(title?: string, purpose?: string) {
  const { biometricTitle, biometricSubtitle, loginWithOtherBio } = i18n.authScreen;
  const usual = !title || title === biometricTitle;
  const prompt = {
    title: usual && !(await getBiometryType()) ? loginWithOtherBio : title || biometricTitle,
    subtitle: biometricSubtitle,
    cancel: i18n.general.cancel2,
    ...(purpose && { purpose }),
  };
  try {
    return await SecureStore.getInternetCredentials(Const.auth.main, prompt);
  } catch (error) {
    if (isBiometricCancelled(error)) return false;
    throw error;
  }
}
