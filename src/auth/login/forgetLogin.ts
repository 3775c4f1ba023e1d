import { Const, StorageUtils } from '@/foundation';
import { OndiraModule, Push, SecureStore } from '@/native';

/** Deletes everything that this phone keeps of the person and their login. The phone's own id stays. */
export async function forgetLogin() {
  await StorageUtils.clear();
  await Push.forget();
  try {
    await SecureStore.resetInternetCredentials(Const.auth.main);
    await SecureStore.resetGenericPassword({ service: Const.storageKeys.ssn });
    await OndiraModule.logOut();
  } catch (error) {
    console.warn('The login could not be deleted:', error);
  }
}
