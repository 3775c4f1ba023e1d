/*
 * Tables the order in which `startState` weighs its checks, with one row for each outcome or tie
 * between them.
 */
import { expect, test } from 'vitest';
import { startState } from './startState';

const nothing = {
  isLocal: null,
  isVpnActive: null,
  isInternetConnected: null,
  isUserLoggedIn: null,
  isTrustedUser: null,
};

// A region outside the country wins over a signed-in user, so the second row gives VPN_BLOCKED and
// not LOGGED_IN.
test.each([
  [{}, 'NONE'],
  [{ isLocal: false, isUserLoggedIn: true }, 'VPN_BLOCKED'],
  [{ isVpnActive: true }, 'VPN_BLOCKED'],
  [{ isInternetConnected: false }, 'NONE'],
  [{ isInternetConnected: false, isUserLoggedIn: true }, 'INTERNET_REQUIRED'],
  [{ isLocal: true, isUserLoggedIn: true }, 'LOGGED_IN'],
  [{ isLocal: true, isUserLoggedIn: false }, 'ONBOARDING'],
  [{ isTrustedUser: true, isUserLoggedIn: false }, 'ONBOARDING'],
  [{ isTrustedUser: false, isUserLoggedIn: false }, 'TRUSTED_RETRY'],
])('of %j the first screen makes %s', (known, state) => {
  expect(startState({ ...nothing, ...known })).toBe(state);
});
