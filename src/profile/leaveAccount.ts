import { Const, StorageUtils } from '@/foundation';
import { exitApp } from '@/model/exitApp';
import { SecureStore } from '@/native';
import { Services } from '@/services';

/** Deletes the person's data from this phone and closes the app. The phone's own id stays. */
export async function endLocalSession() {
  await StorageUtils.clear();
  await SecureStore.resetInternetCredentials(Const.auth.main).catch(console.warn);
  exitApp();
}

/** Leaves the account. If the server refuses, nothing on the phone is deleted. */
export async function leaveAccount() {
  await Services.user.exitFromAccount();
  await endLocalSession();
}
