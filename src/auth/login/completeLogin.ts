import { Const, StorageUtils } from '@/foundation';
import { User } from '@/model/User';
import { CrashReporter, SecureStore } from '@/native';
import { type ReleasedLogin, signedLogin } from '@/services';
import { callMainServices } from './callMainServices';

const { ssn: nationalIdEntry, hiddenAmount } = Const.storageKeys;

/** Logs in with the phone's signature and loads all that the home tabs need. */
export async function completeLogin(credentials: ReleasedLogin) {
  await SecureStore.setGenericPassword(nationalIdEntry, credentials.username, { service: nationalIdEntry });
  const answer = await signedLogin(credentials);
  const user = User.getInstance();
  for (const key of ['token', 'name', 'uniqueId', 'ssn', 'referralCode', 'mobile'] as const) user[key] = answer[key];
  user.isNotificationTokenValid = answer.isNotificationTokenValid;
  CrashReporter.setTag('uniqueId', answer.uniqueId);
  await callMainServices();
  void StorageUtils.getItem(hiddenAmount).then((stored) => (User.getInstance().hiddenAmount = stored === 'true'));
}
