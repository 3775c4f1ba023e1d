import { Const, StorageUtils } from '@/foundation';
import { exitApp } from '@/model/exitApp';
import { SecureStore } from '@/native';

/** Forgets the person on this phone, and closes the app. The phone's own id and keys stay: they belong to nobody. */
export async function endLocalSession() {
  await StorageUtils.clear();
  await SecureStore.resetInternetCredentials(Const.auth.main).catch(console.warn);
  exitApp();
}
