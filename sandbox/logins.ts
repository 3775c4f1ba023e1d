import { createHash, randomBytes, verify } from 'node:crypto';
import type { Device, State, User } from './State';
import { Refusal } from './wire/Refusal';

const lifetime = 60 * 60 * 1000;
const clockTolerance = 5 * 60 * 1000;

/** A random text of letters that the app sends back unchanged: it removes most others from what it sends. */
export const newToken = () => randomBytes(24).toString('base64url');

const digest = (token: string) => createHash('sha256').update(token).digest('base64url');

/** Whether a signature's timestamp is recent. The phone's clock may be some minutes wrong. */
export const isFresh = (timestamp: number) => Math.abs(Date.now() - timestamp) < clockTolerance;

/** Whether the phone with this key has signed the text. */
export function isSignedBy(publicKey: string, text: string, signature: string) {
  // The last field is how browsers write signatures with elliptic curves. Others aren't concerned.
  const key = {
    ...({ key: Buffer.from(publicKey, 'base64'), format: 'der', type: 'spki' } as const),
    dsaEncoding: 'ieee-p1363' as const,
  };
  try {
    return verify('sha256', Buffer.from(text), key, Buffer.from(signature, 'base64'));
  } catch {
    // The key is none.
    return false;
  }
}

export function startLogin(state: State, user: User, device: Device) {
  const token = newToken();
  device.lastLogin = Date.now();
  state.logins = state.logins.filter((login) => login.expires > Date.now());
  state.logins.push({
    token: digest(token),
    nationalId: user.nationalId,
    deviceId: device.id,
    expires: Date.now() + lifetime,
  });
  return token;
}

/** Finds the login, user and phone of an "Authorization" header. */
export function loginOf(state: State, authorization = '') {
  const token = digest(authorization.replace(/^Bearer /, ''));
  const login = state.logins.find((each) => each.token === token && each.expires > Date.now());
  const user = state.users.find((each) => each.nationalId === login?.nationalId);
  const device = user?.devices.find((each) => each.id === login?.deviceId);
  // A phone that has lost the account can do nothing any more, from that moment on.
  if (!login || !user || !device || device.id !== user.deviceId)
    throw new Refusal('UnauthorizedException', 'The login is missing or has expired', 401);
  return { login, user, device };
}

/**
 * Refuses a number by which somebody else signs in. A bank's server also asks the country's register of numbers: no number
 * is good for an account whose owner it doesn't belong to.
 */
export function assureNotOfOthers(state: State, nationalId: string, mobile: string) {
  if (state.users.some((user) => user.mobile === mobile && user.nationalId !== nationalId)) {
    throw new Refusal('MismatchNationalCodeWithMobileNumberException');
  }
}

/** Gives a person another number, also in the groups that know them by it. Their banks go on with the one they know. */
export function changeMobile(state: State, user: User, mobile: string) {
  user.mobileAtBanks ??= user.mobile;
  for (const member of state.costGroups.flatMap(({ members }) => members)) {
    if (member.mobile === user.mobile) member.mobile = mobile;
  }
  user.mobile = mobile;
}

/** Where banks send the codes of payments. Whoever has got hold of a login must not be able to change that in the app. */
export const mobileAtBanks = ({ mobileAtBanks: known, mobile }: User) => known ?? mobile;

export function endLogins(state: State, user: User, device?: Device) {
  state.logins = state.logins.filter(
    (login) => login.nationalId !== user.nationalId || (device && login.deviceId !== device.id),
  );
}
