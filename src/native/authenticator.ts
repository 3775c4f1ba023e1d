import { random, toBytes } from './bytes';

/** What finds the authenticator again: its credential, and the salt from which it makes the key. */
export interface Authenticator {
  credentialId: ArrayBuffer;
  salt: Uint8Array<ArrayBuffer>;
}

async function keyFrom(secret: BufferSource) {
  const base = await crypto.subtle.importKey('raw', secret, 'HKDF', false, ['deriveKey']);
  return crypto.subtle.deriveKey(
    { name: 'HKDF', hash: 'SHA-256', salt: new Uint8Array(), info: toBytes('zef-secure-store') },
    base,
    { name: 'AES-GCM', length: 256 },
    false,
    ['encrypt', 'decrypt'],
  );
}

/** The key that only the phone's fingerprint reader (or the like) gives out, asked for anew at each use. */
export async function askAuthenticator({ credentialId, salt }: Authenticator) {
  const credential = (await navigator.credentials.get({
    publicKey: {
      challenge: random(32),
      userVerification: 'required',
      allowCredentials: [{ type: 'public-key', id: credentialId, transports: ['internal'] }],
      extensions: { prf: { eval: { first: salt } } },
      timeout: 60_000,
    },
  })) as PublicKeyCredential;
  const secret = credential.getClientExtensionResults().prf?.results?.first;
  if (!secret) throw new Error('The authenticator gave no key');
  return keyFrom(secret);
}

/** Binds the store to this phone's authenticator, or gives nothing where there is none that can hold a key. */
export async function enrolAuthenticator(): Promise<{ authenticator: Authenticator; key: CryptoKey } | undefined> {
  if (!(await globalThis.PublicKeyCredential?.isUserVerifyingPlatformAuthenticatorAvailable())) return undefined;
  const salt = random(32);
  try {
    const credential = (await navigator.credentials.create({
      publicKey: {
        challenge: random(32),
        rp: { name: 'Zef' },
        user: { id: random(16), name: 'Zef', displayName: 'Zef' },
        pubKeyCredParams: [
          { type: 'public-key', alg: -7 },
          { type: 'public-key', alg: -257 },
        ],
        authenticatorSelection: {
          authenticatorAttachment: 'platform',
          userVerification: 'required',
          residentKey: 'discouraged',
        },
        extensions: { prf: { eval: { first: salt } } },
      },
    })) as PublicKeyCredential;
    const prf = credential.getClientExtensionResults().prf;
    if (!prf?.enabled) return undefined;
    const authenticator = { credentialId: credential.rawId, salt };
    const secret = prf.results?.first;
    return { authenticator, key: secret ? await keyFrom(secret) : await askAuthenticator(authenticator) };
  } catch {
    // Refused or cancelled: a passcode guards the store instead.
    return undefined;
  }
}
