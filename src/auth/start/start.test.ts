/*
 * Pins down the rules that decide what a person meets before signing in: which state the first
 * screen takes, how a typed server address is tidied, and why a signup form is held back. The
 * cases are tables of input and result.
 */
import { expect, test } from 'vitest';
import { _normalizeServerAddress } from '../server/serverAddress';
import { signupProblem } from '../signup/signupRules';
import { startState } from './startState';
import '@/model/System';

/**
 * No check has answered yet. A row overrides only the fields it names.
 */
const nothing = {
  isLocal: null,
  isVpnActive: null,
  isInternetConnected: null,
  isUserLoggedIn: null,
  isTrustedUser: null,
};

// Being offline alone gives NONE, because INTERNET_REQUIRED also waits for the login check to
// answer.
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

// The scheme turns to lower case, while host and path keep their capitals.
test('an address is kept without blanks and slashes around it', () => {
  expect(_normalizeServerAddress('  HTTPS://Host.Example/Api///  ')).toBe('https://Host.Example/Api');
});

// With both fields empty, the id is the one complained about.
test.each([
  ['', '', 'کد ملی'],
  ['123456789', '09121234567', '۱۰ رقم'],
  ['0012345678', '9121234567', 'شماره موبایل'],
  ['0012345678', '0912123456', '۱۱ رقم'],
])('%s with %s is not sent, and the person is told why', (ssn, mobile, words) => {
  expect(signupProblem(ssn, mobile)?.title).toContain(words);
});
