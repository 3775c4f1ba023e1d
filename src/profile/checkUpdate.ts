import { showUpdate } from '@/auth';
import { i18n, onlyHere, showNotification } from '@/foundation';
import { Services } from '@/services';

/** Looks for a newer version, and says what came of it. */
export async function checkUpdate() {
  const tell = onlyHere(showNotification);
  const offer = onlyHere(showUpdate);
  try {
    const { needForUpdate, forceUpdate } = await Services.settings.appUpdateInfo({});
    if (needForUpdate) offer(forceUpdate);
    else tell('success', i18n.homeScreen.yourAppIsUpToDate);
  } catch {
    tell('error', i18n.errors.detailsLoadFailed);
  }
}
