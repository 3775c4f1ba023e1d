/*
 * Fetches the update info, records in storage whether a newer version is available, and opens the
 * sheet unless that version was put off before. Closing the sheet stores its version, which a
 * later call compares with the offered one.
 */
import { useCallback, useRef } from 'react';
import { Const, Language, StorageUtils } from '@/foundation';
import { User } from '@/model/User';
import { Services } from '@/services';

const { availableNewAppVersion, serverLastestVersion } = Const.storageKeys;

/** Asks at start whether a newer version exists; an optional one that was put off isn't offered twice. */
export function useUpdateStatus({
  isUserLoggedIn,
  startLogin,
}: {
  isUserLoggedIn: boolean | null;
  startLogin: () => void;
}) {
  const prompted = useRef(false);
  const latest = useRef({ isUserLoggedIn, startLogin });
  // The callback below is created once, so it reads the current props through this ref.
  latest.current = { isUserLoggedIn, startLogin };

  const callServiceUpdate = useCallback(async () => {
    // A failed request counts as no answer: nothing is stored or shown.
    const info = await Services.settings.appUpdateInfo({}).catch(() => undefined);
    if (!info) return;
    const { needForUpdate, forceUpdate, currentApplicationVersion: version } = info;
    if (!needForUpdate || Language.isEnglish) {
      await StorageUtils.setItem(availableNewAppVersion, 'false');
      return;
    }
    if (!forceUpdate && version === (await StorageUtils.getItem(serverLastestVersion))) {
      await StorageUtils.setItem(availableNewAppVersion, 'true');
      return;
    }
    const { UpdateModal } = await import('./UpdateModal');
    // Checked after the last await, so of two overlapping calls only one gets past.
    if (prompted.current) return;
    prompted.current = true;
    UpdateModal.show({
      force: forceUpdate,
      onFail: () => (prompted.current = false),
      onOptionalUpdateCancel() {
        void StorageUtils.setItem(serverLastestVersion, version);
        void StorageUtils.setItem(availableNewAppVersion, 'true');
        // Login had to wait for the sheet to close.
        if (!User.getInstance().token && latest.current.isUserLoggedIn) latest.current.startLogin();
      },
    });
  }, []);

  return { callServiceUpdate };
}
