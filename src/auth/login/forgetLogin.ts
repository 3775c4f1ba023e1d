import { Const, StorageUtils } from '@/foundation';
import { OndiraModule, Push, SecureStore } from '@/native';

/** Deletes everything that this phone keeps of the person and their login. The phone's own id stays. */
export async function forgetLogin() {
  for (const step of [
    () => StorageUtils.clear(),
    () => Push.forget(),
    () => SecureStore.resetInternetCredentials(Const.auth.main),
    () => SecureStore.resetGenericPassword({ service: Const.storageKeys.ssn }),
    () => OndiraModule.logOut(),
  ]) {
    // What can't be deleted keeps nothing else from going.
    await step().catch((error: unknown) => console.warn('Part of the login could not be deleted:', error));
  }
}
