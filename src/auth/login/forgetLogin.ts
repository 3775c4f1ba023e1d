import { logOutOndira } from '@/accountOpening';
import { StorageUtils } from '@/foundation';
import { Push, warn } from '@/native';
import { EmailCredentialEntry, KeychainUtils, LoginCredentialEntry } from '@/services';

/**
 * Deletes what this phone keeps of the person and their login. The phone's own id and public key stay, and so do the groups
 * that are kept on the phone alone: nobody else has them.
 */
export async function forgetLogin() {
  for (const step of [
    () => StorageUtils.clear(),
    () => Push.forget(),
    () => LoginCredentialEntry.remove(),
    // With the last credential goes the passcode, which the person may have forgotten.
    () => EmailCredentialEntry.remove(),
    () => KeychainUtils.removeECDHSharedSecret(),
    () => logOutOndira('ETEMAD'),
  ]) {
    // What can't be deleted keeps nothing else from going.
    await step().catch((error: unknown) => warn('Part of the login could not be deleted:', error));
  }
}
