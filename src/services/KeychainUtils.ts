import { Const, StringUtils, i18n } from '@/foundation';
import { type Credentials, SecureStore } from '@/native';
import { unsent } from './ApiException';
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
  remove: () => SecureStore.resetGenericPassword({ service }),
});

const publicKey = entry(keychain.ecdhPublicKey.ecdhPublicKey, keychain.ecdhPublicKey.ecdhPublicKeyService);
const sharedSecret = entry(
  keychain.ecdhSharedSecret.ecdhSharedSecret,
  keychain.ecdhSharedSecret.ecdhSharedSecretService,
);
// Each agreement ends with the secret, so these two needn't be kept. There is room for them all the same.
const privateKey = entry(keychain.ecdhPrivateKey.ecdhPrivateKey, keychain.ecdhPrivateKey.ecdhPrivateKeyService);
const serverPublicKey = entry(
  keychain.ecdhServerPublicKey.ecdhServerPublicKey,
  keychain.ecdhServerPublicKey.ecdhServerPublicKeyService,
);

/** The keys that encrypt requests, as last agreed with the server. */
export const KeychainUtils = {
  storeECDHPrivateKey: privateKey.store,
  retrieveECDHPrivateKey: privateKey.retrieve,
  storeECDHServerPublicKey: serverPublicKey.store,
  retrieveECDHServerPublicKey: serverPublicKey.retrieve,
  storeECDHPublicKey: publicKey.store,
  retrieveECDHPublicKey: publicKey.retrieve,
  storeECDHSharedSecret: sharedSecret.store,
  retrieveECDHSharedSecret: sharedSecret.retrieve,
  removeECDHSharedSecret: sharedSecret.remove,
};

/**
 * A credential that the person releases with their finger or passcode. Nothing compares its password: that it is there
 * marks a phone on which somebody has signed in, and its name says who.
 */
const credential = (server: string) => ({
  exists: () => SecureStore.hasInternetCredentials(server),
  /** If the phone's new key for signatures is given, it is locked together with the credential. */
  write: (username: string, privateKey?: string | null) =>
    SecureStore.setInternetCredentials(server, username, StringUtils.generatePassword(), privateKey),
  remove: () => SecureStore.resetInternetCredentials(server),
});

const { ssn } = Const.storageKeys;

/**
 * The national id of the last login. It opens only by the person's prompt, like the login credential: with the id, a
 * stranger who holds the unlocked phone could sign up anew and have the account.
 */
export const NationalIdEntry = {
  write: (nationalId: string) => SecureStore.setInternetCredentials(ssn, ssn, nationalId),
  remove: () => SecureStore.resetInternetCredentials(ssn),
};

const login = credential(Const.auth.main);

/** That of somebody who has signed up at the server, under their national id. */
export const LoginCredentialEntry = {
  ...login,
  /** The national id goes too, for a passcode stays as long as it guards anything, also if it has been forgotten. */
  async remove() {
    await NationalIdEntry.remove();
    await login.remove();
  },
};
/** That of somebody with groups on this phone alone, under their e-mail address. */
export const EmailCredentialEntry = {
  ...credential(Const.auth.email),
  release: () => releaseFrom(Const.auth.email),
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
export const getInternetCredentialsUtil = (title?: string, purpose?: string) =>
  releaseFrom(Const.auth.main, title, purpose);

async function releaseFrom(server: string, title?: string, purpose?: string): Promise<ReleasedLogin | false> {
  const { biometricTitle, biometricSubtitle, loginWithPasscode } = i18n.authScreen;
  const usual = !title || title === biometricTitle;
  const prompt = {
    title: usual && !(await getBiometryType()) ? loginWithPasscode : title || biometricTitle,
    subtitle: biometricSubtitle,
    cancel: i18n.general.cancel2,
    ...(purpose && { purpose }),
  };
  try {
    const released = await SecureStore.getInternetCredentials(server, prompt);
    // Phones that signed up with an older version keep their key apart from the credential.
    return released && { ...released, privateKey: released.privateKey ?? (await getPrivateKey()) };
  } catch (error) {
    if (isBiometricCancelled(error)) return false;
    // People are asked before anything is sent.
    throw unsent(error);
  }
}
