import { Const, StorageUtils, i18n } from '@/foundation';
import { DeviceInfo } from '@/native';
import { showWebPage } from '../webPage';

/** Notes the version that leaves, and opens the page from which the new one comes. */
export async function downloadUpdate() {
  await StorageUtils.setItem(Const.storageKeys.latestAppVersion, DeviceInfo.appVersion);
  showWebPage('/about', i18n.update.title);
}
