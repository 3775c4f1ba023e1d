/*
 * Makes the phone's half of a key agreement and passes the result to `agreement`, next to the
 * functions that encrypt and decrypt.
 */
import { ECDHCryptographyModule } from '@/native';
import { Services } from './Services';
import { agreement } from './agreement';
import { decrypt, encrypt, orNull } from './cipher';

const generateKeyPair = () => orNull(() => ECDHCryptographyModule.generateKeyPair());

const deriveSharedSecret = (privateKey: string, serverPublicKey: string) =>
  orNull(() => ECDHCryptographyModule.deriveSharedSecret(privateKey, serverPublicKey));

export const ECDHCryptographyUtils = {
  encrypt,
  decrypt,
  generateKeyPair,
  deriveSharedSecret,

  /** Agrees on a new secret with the server. Rejects only if the server doesn't give its key. */
  async init() {
    // Without a server key or a pair of its own, `init` ends quietly before `replace`, and the
    // earlier agreement is left as it was.
    const { publicKey: serverKey } = await Services.user.publicKey();
    if (!serverKey) return;
    const pair = await generateKeyPair();
    if (!pair) return;
    const { publicKey, privateKey } = JSON.parse(pair) as { publicKey: string; privateKey: string };
    // The public key and the secret go in together, as both must stem from the same pair. The
    // private key is used only to derive the secret.
    await agreement.replace(publicKey, await deriveSharedSecret(privateKey, serverKey));
  },
};
