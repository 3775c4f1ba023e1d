import { useEffect, useState } from 'react';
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
  bioType: string | null;
}

export function useAvailableDevices() {
  const [device, setDevice] = useState<Device>({ isDeviceSafe: null, bioType: null });
  useEffect(() => {
    checkDeviceBiometric().then(
      (bioType) => setDevice({ isDeviceSafe: true, bioType }),
      () => setDevice({ isDeviceSafe: false, bioType: null }),
    );
  }, []);
  return device;
}
