import { queue } from '@/native';
import { KeychainUtils } from './KeychainUtils';

const inTurn = queue();

/**
 * The phone's public key and the secret that belongs to it. Both are read and replaced in one step: the server can't
 * decrypt a request whose key and secret don't belong together.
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
