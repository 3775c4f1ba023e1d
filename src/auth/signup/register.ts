import { Const, StorageUtils, config } from '@/foundation';
import { Attribution, DeviceInfo, SecureStore } from '@/native';
import {
  EmailCredentialEntry,
  LoginCredentialEntry,
  Services,
  type SignupTokenResult,
  generateKeysPair,
  sign,
} from '@/services';

const deviceModel = () => [DeviceInfo.deviceName, DeviceInfo.brand, DeviceInfo.model].join(' ').toUpperCase();

/**
 * Binds this phone to the person, with a new pair of keys. A new person is signed up. The account of a known one moves
 * here from their other phone.
 */
export async function register({ signupToken, isNewUser }: SignupTokenResult, referralCode: string | null = null) {
  const { privateKey, publicKey } = await generateKeysPair();
  const { signature } = await sign(signupToken, privateKey);
  const device = { signature, publicKey, deviceModel: deviceModel() };
  if (isNewUser) await Services.signup.signup({ signupToken, ...device, referralCode });
  else await Services.signup.resetCredentials({ token: signupToken, ...device });
  await StorageUtils.setItem(Const.storageKeys.signupSuccessful, 'true');
  await SecureStore.setGenericPassword(privateKey, publicKey);
  // The login of an earlier sign-up has no key that the server still knows.
  await LoginCredentialEntry.remove();
  // With the last credential goes the passcode, which may have been forgotten. The person now chooses a new one.
  await EmailCredentialEntry.remove();
  const how = isNewUser ? Const.adTraceEvent.signup : 'addDevice';
  Attribution.trackEvent(config.ADTRACE_EVENT_SIGNUP, { [Const.adTraceEvent.signup]: how });
}
