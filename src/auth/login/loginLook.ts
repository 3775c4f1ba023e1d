import { Icons, i18n } from '@/foundation';

/** How a login is called on a phone, by the way in which it checks who holds it. */
export function loginLook(biometricType: string | null | undefined) {
  const { loginWithFingerprint, loginWithFaceId, loginWithOtherBio } = i18n.authScreen;
  if (/touch|finger/i.test(biometricType ?? '')) return { icon: Icons.fingerPrint, text: loginWithFingerprint };
  if (/face/i.test(biometricType ?? '')) return { icon: Icons.faceId, text: loginWithFaceId };
  return { icon: Icons.user, text: loginWithOtherBio };
}
