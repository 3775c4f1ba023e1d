import { queue } from '@/native';
import { KeychainUtils } from './KeychainUtils';

const inTurn = queue();

/**
 * The phone's public key and the secret that belongs to it. They are read and replaced together: a body covered under
 * half of an old agreement could be read by nobody.
 */
export const agreement = {
  read: () =>
    inTurn(async () => ({
      publicKey: await KeychainUtils.retrieveECDHPublicKey(),
      secret: await KeychainUtils.retrieveECDHSharedSecret(),
    })),

  replace: (publicKey: string, secret: string | null) =>
    inTurn(async () => {
      await KeychainUtils.storeECDHPublicKey(publicKey);
      await KeychainUtils.storeECDHSharedSecret(secret);
    }),
};
