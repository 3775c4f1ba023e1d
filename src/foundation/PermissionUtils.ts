/*
 * Asks the platform for permissions on Android and answers at once everywhere else, where a check
 * gives true and a request gives 'granted' without a native call. On Android both calls go through
 * one wrapper that logs a failure and passes it on, so callers still have to handle a rejected
 * promise. A request then narrows the native answer to three outcomes.
 */
import { Permissions, Platform, warn } from '@/native';

/**
 * Taken from the second parameter of the native request, so a change of that signature reaches
 * callers of PermissionUtils at compile time.
 */
type Rationale = Parameters<typeof Permissions.request>[1];

/**
 * Takes a promise that is already running, because the caller evaluates the native call as an
 * argument. The answer comes back unchanged; a rejection is logged under the given message and
 * then thrown again.
 */
async function warned<Answer>(message: string, answer: Promise<Answer>) {
  try {
    // The await matters here: returning the bare promise would leave the try block before it
    // settles, and a rejection would skip the catch.
    return await answer;
  } catch (error) {
    warn(message, error);
    // Rethrown so that a failed native call is not mistaken for an answer such as false or
    // 'denied'.
    throw error;
  }
}

export const PermissionUtils = {
  async check(permission: string) {
    // Anything but Android counts as permitted, and the permission name is not looked at.
    if (Platform.OS !== 'android') return true;
    return warned('Error checking permission:', Permissions.check(permission));
  },

  async request(permission: string, rationale?: Rationale) {
    if (Platform.OS !== 'android') return 'granted';
    const answer = await warned('Error requesting permission:', Permissions.request(permission, rationale));
    // 'never_ask_again' is kept apart from 'denied' so that a caller can tell that asking again is
    // pointless. Whatever else the platform answers becomes 'denied', so callers have three values
    // to handle.
    return ['granted', 'never_ask_again'].includes(answer) ? answer : 'denied';
  },

  /** Phones ask for one permission at a time. */
  async requestMultiple(_permissions: string[]): Promise<never> {
    throw new Error('not implemented');
  },
};
