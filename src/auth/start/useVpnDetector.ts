import { useCallback, useState } from 'react';
import { Const, StorageUtils } from '@/foundation';
import { System } from '@/model/System';
import { Platform } from '@/native';

interface Region {
  ip?: string;
  countryCode?: string;
  isLocal?: boolean;
  vpnChecked?: boolean;
  isVPNActive?: boolean;
  /** Set when the check couldn't decide. */
  error?: unknown;
}

/** Every phone counts as inside the country, without a VPN. */
export async function checkVpnAndRegion(): Promise<Region> {
  System.getInstance().isEnglish = false;
  void StorageUtils.setItem(Const.storageKeys.isUserIsLocal, 'true');
  return { ip: '0.0.0.0', countryCode: 'Iran', isLocal: true, vpnChecked: true, isVPNActive: false };
}

/** Whether the user is inside the country and uses a VPN. Both are null until a check has answered. */
export function useVpnDetector() {
  const [isLocal, updateLocalByParent] = useState<boolean | null>(null);
  const [isVpnActive, setIsVpnActive] = useState<boolean | null>(null);
  const [internetRequired, setInternetRequired] = useState<boolean | null>(null);

  const runVpnChecker = useCallback(async () => {
    setInternetRequired(false);
    let region: Region = { isLocal: true };
    if (Platform.OS === Const.platform.ios) {
      let check: Promise<Region>;
      try {
        check = checkVpnAndRegion();
      } catch {
        setInternetRequired(true);
        return;
      }
      region = await check.catch((error: unknown) => ({ error }));
    }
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
