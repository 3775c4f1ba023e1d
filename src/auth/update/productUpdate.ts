import { Const, StorageUtils, i18n } from '@/foundation';
import { DeviceInfo } from '@/native';
import { showWebPage, webPages } from '../webPage';

/** Stores the installed version and opens the page that offers the new one. */
export async function downloadUpdate() {
  await StorageUtils.setItem(Const.storageKeys.latestAppVersion, DeviceInfo.appVersion);
  showWebPage(webPages.home, i18n.update.title, { showHeader: false });
}
