export type WelcomeStartState =
  | 'VPN_BLOCKED'
  | 'INTERNET_REQUIRED'
  | 'NONE'
  | 'ONBOARDING'
  | 'LOGGED_IN'
  | 'TRUSTED_RETRY';

type Known = boolean | null;

/** What the first screen shows, by what is known so far; the first rule that holds wins. */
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
