import { Const, StorageUtils } from '@/foundation';
import { User } from '@/model/User';
import { CrashReporter, DeviceInfo, warn } from '@/native';
import { NationalIdEntry, type ReleasedLogin, signedLogin } from '@/services';
import { callMainServices } from './callMainServices';

const { hiddenAmount, latestAppVersion } = Const.storageKeys;

/** The first login keeps the version that runs. From an older one, the home tab knows that the app has been updated. */
async function keepVersion() {
  if (!(await StorageUtils.getItem(latestAppVersion))) {
    await StorageUtils.setItem(latestAppVersion, DeviceInfo.appVersion);
  }
}

/** Logs in with the phone's signature and loads all that the home tabs need. */
export async function completeLogin(credentials: ReleasedLogin) {
  keepVersion().catch(warn);
  // A phone without room can't store it, and needs it for nothing that follows.
  await NationalIdEntry.write(credentials.username).catch(warn);
  const answer = await signedLogin(credentials);
  const user = User.getInstance();
  for (const key of ['token', 'name', 'uniqueId', 'ssn', 'referralCode', 'mobile'] as const) user[key] = answer[key];
  user.isNotificationTokenValid = answer.isNotificationTokenValid;
  CrashReporter.setTag('uniqueId', answer.uniqueId);
  await callMainServices();
  void StorageUtils.getItem(hiddenAmount).then((stored) => (user.hiddenAmount = stored === 'true'));
}
