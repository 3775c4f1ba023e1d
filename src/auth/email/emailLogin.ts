import { change, changeI18n, loadEnglish } from '@/foundation';
import { getCurrentUser, login } from '@/model/appDatabase/users';
import { System } from '@/model/System';
import { User } from '@/model/User';
import { Navigation } from '@/native';
import { EmailCredentialEntry, LoginCredentialEntry, isBiometricCancelled } from '@/services';
import { SorvanikRoot } from '@/shell/start';

/** Makes the texts English, and finds out who has signed in on this phone before. Without a credential nobody has. */
export async function prepareLogin() {
  const user = getCurrentUser();
  // A new person can type their address while the database opens, which takes a while.
  user.catch(() => {});
  const { authScreen: texts } = await loadEnglish();
  changeI18n('en');
  return { texts, email: (await EmailCredentialEntry.exists()) ? (await user)?.email : undefined };
}

/** People type their address in different ways, but have to find their groups again. */
export const addressOf = (typed: string) => typed.trim().toLowerCase();

export const isEmail = (text: string) => /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(text);

/** Signs somebody in with their address, and opens their groups. Returns false if they didn't unlock them. */
export async function signIn(email: string) {
  await login(email);
  return Boolean(await bindEmail(email)) && openGroups(email);
}

/** The same for somebody who is signed in already. */
export const comeBack = async (email: string) => Boolean(await EmailCredentialEntry.release()) && openGroups(email);

/** The first credential on a phone lets the person choose a passcode, or show their finger. Later ones don't ask. */
async function bindEmail(email: string) {
  const hasPasscode = (await EmailCredentialEntry.exists()) || (await LoginCredentialEntry.exists());
  try {
    const released = await EmailCredentialEntry.write(email);
    return hasPasscode ? await EmailCredentialEntry.release() : released;
  } catch (error) {
    if (isBiometricCancelled(error)) return false;
    throw error;
  }
}

async function openGroups(email: string) {
  // Members are known by mobile number; here the address stands in its place.
  change<User>(User.getInstance(), { email, mobile: email });
  System.getInstance().isEnglish = true;
  await Navigation.setRoot(SorvanikRoot());
  return true;
}
