import { toBase64, toBytes } from './bytes';
import { database } from './database';
import { Listeners } from './Subscription';
import { Transport } from './Transport';

/** The kinds of certificates that the kit issues. */
export type CertificateType = 'NAMAD' | 'ETEMAD';

/** Who shows their face. */
export interface FaceIdentity {
  persianFirstName?: string;
  persianLastName?: string;
  email: string;
  address: string;
  phoneNumber: string;
  nationalCode: string;
}

/** What the kit knows of a person whose face it has recognised. */
export interface OndiraUserInfo {
  phoneNumber: string;
  /** Names this check of the face. */
  traceId: string;
  /** Can have Persian digits. Empty if the service doesn't know where the person lives, as is the address. */
  postalCode: string;
  address: string;
}

interface Enrolment {
  certificate: CertificateType;
  privateKey: CryptoKey;
  user: OndiraUserInfo;
}

const entry = 'face-enrolment';
const algorithm = { name: 'ECDSA', namedCurve: 'P-256', hash: 'SHA-256' };
const patience = 30_000;
const results = new Listeners<{ action: 'ENROLL'; is_enrolled: boolean }>();

const stored = () => database.get<Enrolment>(entry);

/** Asks the kit's service whether this is the person's face, and gives it the public half of a new key. */
async function register(service: string, certificate: CertificateType, identity: FaceIdentity, picture: Blob) {
  const { privateKey, publicKey } = await crypto.subtle.generateKey(algorithm, false, ['sign', 'verify']);
  const { bodyString } = await Transport.fetch(service, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json; charset=UTF-8' },
    body: JSON.stringify({
      ...identity,
      certificate,
      publicKey: toBase64(await crypto.subtle.exportKey('spki', publicKey)),
      picture: toBase64(await picture.arrayBuffer()),
    }),
    timeoutInterval: patience,
  });
  const { traceId, postalCode, address } = JSON.parse(bodyString) as Record<string, string | number | null | undefined>;
  const user = {
    phoneNumber: identity.phoneNumber,
    traceId: String(traceId ?? ''),
    postalCode: String(postalCode ?? ''),
    address: String(address ?? ''),
  };
  await database.put(entry, { certificate, privateKey, user } satisfies Enrolment);
}

/**
 * Verifies a person by their face, and signs for them from then on. A page can't tell whose face it sees, so a service
 * decides. The key can't be exported, and lies apart from what the app stores.
 */
export const OndiraModule = {
  /** Opens the kit's own layer above the app. How it ends is told by `onActivityResult`, once the layer is gone. */
  async enroll(service: string, certificate: CertificateType, identity: FaceIdentity) {
    const { showFaceCheck } = await import('./face/showFaceCheck');
    void showFaceCheck((picture) => register(service, certificate, identity, picture)).then((isEnrolled) =>
      results.tell({ action: 'ENROLL', is_enrolled: isEnrolled }),
    );
  },

  onActivityResult: (listener: Parameters<typeof results.add>[0]) => results.add(listener),

  isEnroll: async (certificate: CertificateType) => (await stored())?.certificate === certificate,

  getUser: async () => (await stored())?.user ?? null,

  /** Signs a text, alone and together with the person's national id, which the kit doesn't keep. */
  async sign(text: string, nationalCode: string, certificate: CertificateType) {
    const enrolment = await stored();
    if (enrolment?.certificate !== certificate) throw new Error('Nobody has shown their face');
    const { privateKey } = enrolment;
    const signed = async (data: string) => toBase64(await crypto.subtle.sign(algorithm, privateKey, toBytes(data)));
    return {
      signedText: await signed(text),
      signedTextWithNationalCode: await signed(`${text}+${nationalCode}`),
    };
  },

  /** Removes the national id that earlier versions kept with the key. The face stays known. */
  async forgetNationalCode() {
    const enrolment = await stored();
    if (!enrolment || !('nationalCode' in enrolment)) return;
    const { certificate, privateKey, user } = enrolment;
    await database.put(entry, { certificate, privateKey, user } satisfies Enrolment);
  },

  /** Forgets the person who has a certificate of this kind. */
  async logOut(certificate: CertificateType) {
    if (await OndiraModule.isEnroll(certificate)) await database.remove(entry);
  },
};
