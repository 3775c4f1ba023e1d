import { UpdateModal } from '@/auth';
import { i18n, onlyHere, showNotification } from '@/foundation';
import { Services } from '@/services';

/** Looks for a newer version, and says what came of it. */
export async function checkUpdate() {
  const tell = onlyHere(showNotification);
  const offer = onlyHere(UpdateModal.show);
  try {
    const { needForUpdate, forceUpdate } = await Services.settings.appUpdateInfo({});
    if (!needForUpdate) tell('success', i18n.homeScreen.yourAppIsUpToDate);
    // A second tap, or the question at the start.
    else if (!UpdateModal.getShowStatus()) offer({ force: forceUpdate });
  } catch {
    tell('error', i18n.errors.detailsLoadFailed);
  }
}
