import { useCallback, useState } from 'react';
import { Const, StorageUtils } from '@/foundation';
import { System } from '@/model/System';
import { Platform } from '@/native';

interface Region {
  isLocal?: boolean;
  isVPNActive?: boolean;
  error?: unknown;
}

/** Every phone counts as inside the country, without a VPN. */
export async function checkVpnAndRegion(): Promise<Region> {
  System.getInstance().isEnglish = false;
  void StorageUtils.setItem(Const.storageKeys.isUserIsLocal, 'true');
  return { isLocal: true, isVPNActive: false };
}

/** Whether the user is inside the country and uses a VPN. Both are null until a check has answered. */
export function useVpnDetector() {
  const [isLocal, updateLocalByParent] = useState<boolean | null>(null);
  const [isVpnActive, setIsVpnActive] = useState<boolean | null>(null);
  const [internetRequired, setInternetRequired] = useState<boolean | null>(null);

  const runVpnChecker = useCallback(async () => {
    setInternetRequired(false);
    const region: Region =
      Platform.OS === Const.platform.android
        ? { isLocal: true }
        : await checkVpnAndRegion().catch((error: unknown) => ({ error }));
    if (region.isVPNActive) {
      setIsVpnActive(true);
      return;
    }
    setIsVpnActive(false);
    // A check that can't decide counts as inside the country.
    updateLocalByParent(region.isLocal || 'error' in region);
  }, []);

  return { isLocal, isVpnActive, internetRequired, runVpnChecker, updateLocalByParent };
}
