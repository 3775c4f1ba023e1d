import { config, i18n, showNotification } from '@/foundation';
import { User } from '@/model/User';
import { type CertificateType, OndiraModule } from '@/native';
import type { AuthenticationInfo } from '@/services';

const certificate = 'ETEMAD';

/** What the face-verification kit knows of the person. */
export async function fetchOndiraUserInfo() {
  const user = User.getInstance();
  user.ondiraInformation ??= await OndiraModule.getUser().catch(() => null);
  return user.ondiraInformation;
}

/** Whether the kit knows the person's face. */
export async function getEnrolledStatus() {
  const isEnrolled = await OndiraModule.isEnroll(certificate).catch(() => false);
  User.getInstance().userIsEnrolled = isEnrolled;
  return isEnrolled;
}

/** From then on the kit signs for nobody, until somebody shows their face again. */
export const logOutOndira = (type: CertificateType) => OndiraModule.logOut(type);

/** The kit's signature of the person's phone number, or null if it knows nobody. */
async function signDataByOndira(phoneNumber: string | undefined) {
  if (!phoneNumber) return null;
  try {
    const { ssn } = User.getInstance();
    return (await OndiraModule.sign(phoneNumber, ssn ?? '', certificate)).signedTextWithNationalCode;
  } catch {
    showNotification('error', i18n.exceptions.UnknownException);
    return null;
  }
}

/** Proves to the bank who is asking. */
export async function authenticationInfo(): Promise<AuthenticationInfo> {
  const rawData = (await fetchOndiraUserInfo())?.phoneNumber;
  return { digitalSignature: await signDataByOndira(rawData), rawData: rawData ?? '' };
}

/** Lets the person show their face in the kit's layer, and returns whether it was recognised. */
export async function navigateToOndiraModule() {
  const user = User.getInstance();
  await OndiraModule.enroll(config.FACE_SERVICE_URL, certificate, {
    persianFirstName: user.name ?? undefined,
    persianLastName: user.displayName(),
    email: '',
    address: '',
    phoneNumber: user.mobile ?? '',
    nationalCode: user.ssn ?? '',
  });
  const isEnrolled = await new Promise<boolean>((resolve) => {
    const end = OndiraModule.onActivityResult((result) => {
      end.remove();
      resolve(result.is_enrolled);
    });
  });
  // What was known before concerns the last check.
  user.ondiraInformation = undefined;
  return isEnrolled && getEnrolledStatus();
}
