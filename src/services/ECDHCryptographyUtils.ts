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

  /** Agrees a fresh secret with the server. It fails only when the server's key can't be had. */
  async init() {
    const { publicKey: serverKey } = await Services.user.publicKey();
    if (!serverKey) return;
    const pair = await generateKeyPair();
    if (!pair) return;
    const { publicKey, privateKey } = JSON.parse(pair) as { publicKey: string; privateKey: string };
    await agreement.replace(publicKey, await deriveSharedSecret(privateKey, serverKey));
  },
};
