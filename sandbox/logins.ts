import { createHash, randomBytes } from 'node:crypto';
import type { Device, State, User } from './State';
import { Refusal } from './wire/Refusal';

const lifetime = 60 * 60 * 1000;

/** A random text of letters that the app sends back unchanged: it removes most others from what it sends. */
export const newToken = () => randomBytes(24).toString('base64url');

const digest = (token: string) => createHash('sha256').update(token).digest('base64url');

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

export function endLogins(state: State, user: User, device?: Device) {
  state.logins = state.logins.filter(
    (login) => login.nationalId !== user.nationalId || (device && login.deviceId !== device.id),
  );
}
