/*
 * Combines a stored mark with the state of the connection, and from both decides whether the
 * region check has to run. It looks once on mount and, except on Android, again at each change of
 * the connection. Both answers land in one state object, so a render never sees one without the
 * other.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { Const, StorageUtils } from '@/foundation';
import { System } from '@/model/System';
import { Connectivity, Platform } from '@/native';
import { isOnline } from '@/services';

interface Found {
  isTrustedUser: boolean | null;
  isInternetConnected: boolean | null;
}

async function look(): Promise<Found> {
  const isTrustedUser = (await StorageUtils.getItem(Const.storageKeys.isUserIsLocal)) === 'true';
  // Null on Android means that nobody asked, which `startState` doesn't take for offline.
  const isInternetConnected = Platform.OS === Const.platform.android ? null : await isOnline();
  return { isTrustedUser, isInternetConnected };
}

/** Tells whether an earlier start found the user inside the country, and on iOS whether the phone is connected. */
export function useTrustedUserNetInfo(runVpnChecker: () => unknown, updateLocalByParent: (isLocal: boolean) => void) {
  const [found, setFound] = useState<Found>({ isTrustedUser: null, isInternetConnected: null });
  const checkerStarted = useRef(false);

  const initUserTrust = useCallback(
    () =>
      look().then((now) => {
        setFound(now);
        const { isTrustedUser, isInternetConnected } = now;
        // Offline with the mark set, no branch applies and the language stays as it is.
        if (Platform.OS === Const.platform.android) updateLocalByParent(true);
        else if (isInternetConnected && !isTrustedUser && !checkerStarted.current) {
          // Set before the call, so a change of the connection during the check can't start
          // another.
          checkerStarted.current = true;
          void runVpnChecker();
        } else if (isInternetConnected || !isTrustedUser) System.getInstance().isEnglish = false;
      }),
    [runVpnChecker, updateLocalByParent],
  );

  useEffect(() => {
    void initUserTrust();
    if (Platform.OS === Const.platform.android) return undefined;
    const changes = Connectivity.addListener(() => void initUserTrust());
    return () => changes.remove();
  }, [initUserTrust]);

  return { ...found, initUserTrust };
}
