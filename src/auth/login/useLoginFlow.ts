import { useCallback, useState } from 'react';
import { i18n, showNotification } from '@/foundation';
import {
  type ApiException,
  ExceptionKeys,
  NoDeviceKey,
  getInternetCredentialsUtil,
  isKeystoreAuthError,
  textOfFailure,
} from '@/services';
import { completeLogin } from './completeLogin';

/**
 * How an attempt ended.
 * - "done": the home tabs can be shown.
 * - "refused": the person closed the prompt, or neither phone nor server took them for the owner.
 * - "failed": something else went wrong, such as the connection.
 * - "resignUp": this phone has to be bound to the person anew.
 */
type Outcome = 'done' | 'refused' | 'failed' | 'resignUp';

const succeeded = { done: true, refused: false, failed: false, resignUp: null };

/** One attempt: the prompt, then the signed login. */
async function attempt(onLoading: () => void): Promise<Outcome> {
  let credentials;
  try {
    credentials = await getInternetCredentialsUtil(i18n.authScreen.biometricTitle);
  } catch (error) {
    return isKeystoreAuthError(error) ? 'resignUp' : 'refused';
  }
  if (!credentials || !credentials.username) return 'refused';
  onLoading();
  try {
    await completeLogin(credentials.username);
    return 'done';
  } catch (error) {
    const { errorCode } = (error ?? {}) as Partial<ApiException>;
    if (errorCode === ExceptionKeys.InvalidDeviceIdentifierException || error instanceof NoDeviceKey) return 'resignUp';
    if (errorCode !== undefined) showNotification('error', textOfFailure(error, i18n.errors.loginFailed));
    return errorCode === ExceptionKeys.InvalidCredentialException ? 'refused' : 'failed';
  }
}

let running: Promise<Outcome> | undefined;

/** The login of a phone that has signed up. One attempt runs at a time: a second call joins it. */
export function useLoginFlow() {
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  const [isLoginLoading, setIsLoginLoading] = useState(false);

  const startLogin = useCallback(async () => {
    setOutcome(null);
    running ??= attempt(() => setIsLoginLoading(true)).finally(() => (running = undefined));
    const result = await running;
    setIsLoginLoading(false);
    setOutcome(result);
  }, []);

  return {
    /** True once the home tabs can be shown, false after an attempt that came to nothing. */
    loginSuccesfully: outcome && succeeded[outcome],
    /** Trying again may never help, as after a forgotten passcode or a lost passkey. */
    isRefused: outcome === 'refused',
    needToResignUp: outcome === 'resignUp',
    isLoginLoading,
    startLogin,
  };
}
