import { Icons, i18n } from '@/foundation';

/** Icon and text of the login button, by the kind of check that the phone offers. */
export function loginLook(biometricType: string | null | undefined) {
  const { loginWithFingerprint, loginWithFaceId, loginWithPasscode } = i18n.authScreen;
  if (/touch|finger/i.test(biometricType ?? '')) return { icon: Icons.fingerPrint, text: loginWithFingerprint };
  if (/face/i.test(biometricType ?? '')) return { icon: Icons.faceId, text: loginWithFaceId };
  return { icon: Icons.password, text: loginWithPasscode };
}
