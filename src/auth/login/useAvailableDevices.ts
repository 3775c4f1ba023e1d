import { useEffect, useState } from 'react';
import { Const } from '@/foundation';
import { SecureStore } from '@/native';
import { getBiometryType } from '@/services';

const devicePasscode = 'DevicePasscode';

/** The phone can't check who holds it. */
class NoScreenLock extends Error {}

/** How this phone checks who holds it: the kind of its fingerprint reader or camera, or a passcode. */
export async function checkDeviceBiometric(): Promise<string> {
  const biometry = await getBiometryType();
  if (biometry) return biometry;
  if (await SecureStore.isPasscodeAuthenticationAvailable().catch(() => false)) return devicePasscode;
  throw new NoScreenLock('This phone has neither a fingerprint reader nor a passcode');
}

interface Device {
  isDeviceSafe: boolean | null;
  /** The alert that says why the phone isn't safe. */
  reason: typeof Const.alertModalType.biometricNotActive | '';
  bioType: string | null;
}

export function useAvailableDevices() {
  const [device, setDevice] = useState<Device>({ isDeviceSafe: null, reason: '', bioType: null });
  useEffect(() => {
    checkDeviceBiometric().then(
      (bioType) => setDevice({ isDeviceSafe: true, reason: '', bioType }),
      () => setDevice({ isDeviceSafe: false, reason: Const.alertModalType.biometricNotActive, bioType: null }),
    );
  }, []);
  return device;
}
