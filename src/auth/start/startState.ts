export type WelcomeStartState =
  | 'VPN_BLOCKED'
  | 'INTERNET_REQUIRED'
  | 'NONE'
  | 'ONBOARDING'
  | 'LOGGED_IN'
  | 'TRUSTED_RETRY';

type Known = boolean | null;

/** Decides from the checks at the start what the first screen shows. Nulls stand for checks without an answer yet. */
export function startState({
  isLocal,
  isVpnActive,
  isInternetConnected,
  isUserLoggedIn,
  isTrustedUser,
}: Record<
  'isLocal' | 'isVpnActive' | 'isInternetConnected' | 'isUserLoggedIn' | 'isTrustedUser',
  Known
>): WelcomeStartState {
  if (isLocal === false || isVpnActive) return 'VPN_BLOCKED';
  if (isInternetConnected === false && isUserLoggedIn !== null) return 'INTERNET_REQUIRED';
  if (isUserLoggedIn === null) return 'NONE';
  if (isUserLoggedIn) return 'LOGGED_IN';
  if (isLocal || isTrustedUser) return 'ONBOARDING';
  return isTrustedUser === false ? 'TRUSTED_RETRY' : 'NONE';
}
