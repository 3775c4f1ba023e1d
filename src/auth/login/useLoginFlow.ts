import { useCallback, useState } from 'react';
import { i18n } from '@/foundation';
import { ExceptionKeys, codeOfFailure, getInternetCredentialsUtil, isKeystoreAuthError } from '@/services';
import { loadTabs } from '@/shell';
import { completeLogin } from './completeLogin';
import { isUnknownPhone, loginFailure } from './loginFailure';

/**
 * How an attempt ended.
 * - "done": the home tabs can be shown.
 * - "refused": the person closed the prompt, or neither phone nor server took them for the owner.
 * - "failed": something else went wrong, such as the connection.
 * - "resignUp": this phone has to be bound to the person anew.
 */
interface Outcome {
  state: 'done' | 'refused' | 'failed' | 'resignUp';
  /** What the person is told. */
  failure?: string;
}

const succeeded = { done: true, refused: false, failed: false, resignUp: null };

/** One attempt: the prompt, then the signed login. */
async function attempt(onLoading: () => void): Promise<Outcome> {
  loadTabs();
  let credentials;
  try {
    credentials = await getInternetCredentialsUtil(i18n.authScreen.biometricTitle);
  } catch (error) {
    return { state: isKeystoreAuthError(error) ? 'resignUp' : 'refused' };
  }
  if (!credentials || !credentials.username) return { state: 'refused' };
  onLoading();
  try {
    await completeLogin(credentials);
    return { state: 'done' };
  } catch (error) {
    if (isUnknownPhone(error)) return { state: 'resignUp' };
    const isRefused = codeOfFailure(error) === ExceptionKeys.InvalidCredentialException;
    return { state: isRefused ? 'refused' : 'failed', failure: loginFailure(error) ?? i18n.errors.loginFailed };
  }
}

let running: Promise<Outcome> | undefined;

/** The login of a phone that has signed up. One attempt runs at a time: a second call joins it. */
export function useLoginFlow() {
  const [outcome, setOutcome] = useState<Outcome | null>(null);
  const [phase, setPhase] = useState<'asking' | 'loading'>();

  const startLogin = useCallback(async () => {
    setOutcome(null);
    setPhase((now) => now ?? 'asking');
    running ??= attempt(() => setPhase('loading')).finally(() => (running = undefined));
    const result = await running;
    setPhase(undefined);
    setOutcome(result);
  }, []);

  return {
    /** True once the home tabs can be shown, false after an attempt that came to nothing. */
    loginSuccesfully: outcome && succeeded[outcome.state],
    /** Trying again may never help, as after a forgotten passcode or a lost passkey. */
    isRefused: outcome?.state === 'refused',
    failure: outcome?.failure,
    needToResignUp: outcome?.state === 'resignUp',
    /** The prompt is open. */
    isAsking: phase === 'asking',
    isLoginLoading: phase === 'loading',
    startLogin,
  };
}
