import { Const, StringUtils } from '@/foundation';
import { SecureStore } from '@/native';
import { type ReleasedLogin, getInternetCredentialsUtil, getPrivateKey } from '@/services';

/**
 * Locks the login of a phone that has just signed up, for which the person chooses a passcode or shows their finger. That
 * releases it for the first login too. If that login failed, the next try asks the person like any other.
 */
export async function bindLogin(ssn: string): Promise<ReleasedLogin | false> {
  if (await SecureStore.hasInternetCredentials(Const.auth.main)) return getInternetCredentialsUtil();
  const password = StringUtils.generatePassword();
  const released = await SecureStore.setInternetCredentials(Const.auth.main, ssn, password, await getPrivateKey());
  return { privateKey: null, ...released };
}
