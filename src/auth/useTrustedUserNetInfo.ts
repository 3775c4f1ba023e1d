/*
 * Keeps the stored mark and the connection in refs, so new answers don't render the caller again;
 * it has to read `.current` when it needs them. Except on Android, the first look and the later
 * connection events both go through `handle`, which starts the region check at most once per mount
 * or else sets the language flag.
 */
import { useCallback, useEffect, useRef } from 'react';
import { Const, StorageUtils } from '@/foundation';
import { System } from '@/model/System';
import { Connectivity, Platform } from '@/native';

/** Whether an earlier start found the user inside the country, and on iOS whether the phone is connected. */
export function useTrustedUserNetInfo(runVpnChecker: () => unknown, updateLocalByParent: (isLocal: boolean) => void) {
  const isTrustedUser = useRef<boolean | null>(null);
  const isInternetConnected = useRef<boolean | null>(null);
  const checkerStarted = useRef(false);

  const handle = useCallback(
    (connected: boolean) => {
      isInternetConnected.current = connected;
      if (connected && !isTrustedUser.current && !checkerStarted.current) {
        // Stays true afterwards, so reconnecting doesn't repeat the check.
        checkerStarted.current = true;
        void runVpnChecker();
      } else if (connected || !isTrustedUser.current) System.getInstance().isEnglish = false;
    },
    [runVpnChecker],
  );

  const initUserTrust = useCallback(async () => {
    // Stored before `handle` runs, because `handle` chooses its branch by this mark.
    isTrustedUser.current = (await StorageUtils.getItem(Const.storageKeys.isUserIsLocal)) === 'true';
    if (Platform.OS === Const.platform.android) updateLocalByParent(true);
    else handle(await Connectivity.isConnected());
  }, [handle, updateLocalByParent]);

  useEffect(() => {
    void initUserTrust();
    if (Platform.OS === Const.platform.android) return undefined;
    const changes = Connectivity.addListener(handle);
    return () => changes.remove();
  }, [handle, initUserTrust]);

  return { isTrustedUser, isInternetConnected, initUserTrust };
}
