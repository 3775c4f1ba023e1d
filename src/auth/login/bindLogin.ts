import { LoginCredentialEntry, type ReleasedLogin, getInternetCredentialsUtil, getPrivateKey } from '@/services';

/**
 * Locks the login of a phone that has just signed up, for which the person chooses a passcode or shows their finger. That
 * releases it for the first login too. If that login failed, the next try asks the person like any other.
 */
export async function bindLogin(ssn: string): Promise<ReleasedLogin | false> {
  if (await LoginCredentialEntry.exists()) return getInternetCredentialsUtil();
  return { privateKey: null, ...(await LoginCredentialEntry.write(ssn, await getPrivateKey())) };
}
