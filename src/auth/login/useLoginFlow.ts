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

/** "refused" when the phone or the server didn't take the person for its owner, "failed" when something else went wrong. */
type Outcome = 'done' | 'refused' | 'failed' | 'resignUp';

const succeeded = { done: true, refused: false, failed: false, resignUp: null };

/** One attempt: the prompt, then the signed login. */
async function attempt(onLoading: () => void): Promise<Outcome> {
  try {
    const credentials = await getInternetCredentialsUtil(i18n.authScreen.biometricTitle);
    if (!credentials || !credentials.username) return 'refused';
    onLoading();
    await completeLogin(credentials.username);
    return 'done';
  } catch (error) {
    const { errorCode } = (error ?? {}) as Partial<ApiException>;
    // A phone that the server doesn't know, or whose keys are gone, has to be bound to its person anew.
    const unknown = errorCode === ExceptionKeys.InvalidDeviceIdentifierException;
    if (unknown || error instanceof NoDeviceKey || isKeystoreAuthError(error)) return 'resignUp';
    if (errorCode !== undefined) showNotification('error', textOfFailure(error, i18n.errors.loginFailed));
    // The store fails with errors of its own, requests with a code.
    return error instanceof Error || errorCode === ExceptionKeys.InvalidCredentialException ? 'refused' : 'failed';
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
