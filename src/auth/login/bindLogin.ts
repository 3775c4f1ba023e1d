import { Const, StringUtils } from '@/foundation';
import { SecureStore } from '@/native';
import { getInternetCredentialsUtil } from '@/services';

/** Writes the login credential in place of an older one, and asks the person once to release it. */
export async function bindLogin(ssn: string) {
  await SecureStore.setInternetCredentials(Const.auth.main, ssn, StringUtils.generatePassword());
  const credentials = await getInternetCredentialsUtil();
  return Boolean(credentials && credentials.password);
}
