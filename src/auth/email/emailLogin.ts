import { change, changeI18n, Const, loadEnglish, StringUtils } from '@/foundation';
import { getCurrentUser, login } from '@/model/appDatabase/users';
import { System } from '@/model/System';
import { User } from '@/model/User';
import { Navigation, SecureStore } from '@/native';
import { getInternetCredentialsUtil, isBiometricCancelled } from '@/services';
import { SorvanikRoot } from '@/shell/start';

/** Makes the texts English, and finds out who has signed in on this phone before. Without a credential nobody has. */
export async function prepareLogin() {
  const user = getCurrentUser();
  // A new person can type their address while the database opens, which takes a while.
  user.catch(() => {});
  const { authScreen: texts } = await loadEnglish();
  changeI18n('en');
  const isLocked = await SecureStore.hasInternetCredentials(Const.auth.main);
  return { texts, email: isLocked ? (await user)?.email : undefined };
}

/** People type their address in different ways, but have to find their groups again. */
export const addressOf = (typed: string) => typed.trim().toLowerCase();

export const isEmail = (text: string) => /^[^\s@]+@[^\s@.]+(\.[^\s@.]+)+$/.test(text);

/** Signs somebody in with their address, and opens their groups once they have unlocked them. */
export async function signIn(email: string) {
  await login(email);
  if (await bindEmail(email)) await openGroups(email);
}

/** Opens the groups of somebody who is signed in already. */
export async function comeBack(email: string) {
  if (await getInternetCredentialsUtil()) await openGroups(email);
}

/** The first credential on a phone lets the person choose a passcode, or show their finger. Later ones don't ask. */
async function bindEmail(email: string) {
  const isLocked = await SecureStore.hasInternetCredentials(Const.auth.main);
  try {
    const released = await SecureStore.setInternetCredentials(Const.auth.main, email, StringUtils.generatePassword());
    return isLocked ? await getInternetCredentialsUtil() : released;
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
}
