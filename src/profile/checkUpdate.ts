import { showUpdate } from '@/auth';
import { i18n, showNotification } from '@/foundation';
import { Services } from '@/services';

/** Looks for a newer version, and says what came of it. */
export async function checkUpdate() {
  try {
    const { needForUpdate, forceUpdate } = await Services.settings.appUpdateInfo({});
    if (needForUpdate) showUpdate(forceUpdate);
    else showNotification('success', i18n.homeScreen.yourAppIsUpToDate);
  } catch {
    showNotification('error', i18n.errors.detailsLoadFailed);
  }
}
