import { queue } from '@/native';
import { KeychainUtils } from './KeychainUtils';

interface Pair {
  publicKey: string | null;
  secret: string | null;
}

const inTurn = queue();
/** The last pair also counts if the phone had no room to store it. */
let agreed: Pair | undefined;

/**
 * The phone's public key and the secret that belongs to it. Both are read and replaced in one step: the server can't
 * decrypt a request whose key and secret don't belong together.
 */
export const agreement = {
  read: () =>
    inTurn(
      async (): Promise<Pair> =>
        agreed ?? {
          publicKey: await KeychainUtils.retrieveECDHPublicKey(),
          secret: await KeychainUtils.retrieveECDHSharedSecret(),
        },
    ),

  replace: (publicKey: string, secret: string | null) =>
    inTurn(async () => {
      agreed = { publicKey, secret };
      await KeychainUtils.storeECDHPublicKey(publicKey);
      await KeychainUtils.storeECDHSharedSecret(secret);
    }),
};
