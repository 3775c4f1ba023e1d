/*
 * Ties a user to one phone and its key. A ticket sent to the mobile number is exchanged for a
 * sign-up token, which either creates a user or moves an existing one to this phone; both end in
 * bind, which makes the phone the user's current device. Login then needs no ticket: it checks a
 * signature against the public key that bind has stored. The tokens lie in state.signupTokens and
 * are spent by useSignupToken.
 */
import { createPublicKey } from 'node:crypto';
import { bankById, partnerBankId } from '../country/banks';
import { isOldPartnerCustomer, openDeposits } from '../country/deposits';
import { fullName, nameOf } from '../country/people';
import { Random } from '../country/Random';
import { openCreditLines, walletOf } from '../country/wallets';
import { endLogins, newToken, startLogin } from '../logins';
import { assureNotOfOthers, changeMobile } from '../mobileNumbers';
import { isFresh, isSignedBy } from '../signatures';
import type { LoginResponse } from '@/services/operations/user';
import type { SignupToken, State, User } from '../State';
import type { Api, Sandbox } from '../wire/Api';
import { mobileNumber, nationalId, optional, text, whole } from '../wire/fields';
import { Refusal } from '../wire/Refusal';

/**
 * In milliseconds, as it is added to Date.now(): 600,000, or ten minutes.
 */
const tokenLifetime = 10 * 60 * 1000;

/** Signing up, moving to another phone, and logging in. */
export function signup(api: Api, { state, tickets }: Sandbox) {
  const phone = { ssn: nationalId, mobileNumber, deviceUniqueId: text };
  // Sending and using a ticket must build the same text. bind also finds a user's tickets by its
  // start, up to the space after the national id, so the two have to change together.
  const purpose = (data: { ssn: string; mobileNumber: string }) => `signup ${data.ssn} ${data.mobileNumber}`;

  api.open('POST /api/signup/send-ticket', { sealed: 'request', fields: phone }, ({ data }) => ({
    timeToLiveInSecond: tickets.send(purpose(data), {
      to: data.mobileNumber,
      isFor: 'sign-up',
      text: 'کد ورود به Zef',
      length: 4,
      deviceUniqueId: data.deviceUniqueId,
      tooEarly: 'PreviousTicketNotExpiredException',
    }),
  }));

  api.open('POST /api/signup/signup-token', { sealed: 'both', fields: { ...phone, ticket: text } }, ({ data }) => {
    // The ticket comes first: whether the person has an account, and the masked number, are told
    // only to a phone that has passed it.
    tickets.use(purpose(data), data.ticket, data.deviceUniqueId);
    assureNotOfOthers(state, data.ssn, data.mobileNumber);
    const known = findUser(state, data.ssn);
    const signupToken = newToken();
    // This runs only when a new token is made, so expired ones can remain and useSignupToken
    // compares the time again.
    state.signupTokens = state.signupTokens.filter((other) => other.expires > Date.now());
    state.signupTokens.push({
      token: signupToken,
      nationalId: data.ssn,
      mobile: data.mobileNumber,
      deviceUniqueId: data.deviceUniqueId,
      expires: Date.now() + tokenLifetime,
    });
    // True only for a known user whose number differs. The replacement below keeps the first four
    // digits and hides the next three: 01234567890 becomes 0123***7890.
    const mobileNumberChangeRequired = !!known && known.mobile !== data.mobileNumber;
    return {
      signupToken,
      isNewUser: !known,
      mobileNumberChangeRequired,
      // Its owner recognises the masked number; a stranger who knows only the national id doesn't learn it.
      previousMobileNumber: mobileNumberChangeRequired ? known.mobile.replace(/^(.{4}).{3}/, '$1***') : undefined,
    };
  });

  const key = { signature: text, publicKey: text, deviceModel: text };

  api.open(
    'POST /api/signup/signup',
    { sealed: 'request', fields: { ...key, signupToken: text, referralCode: optional(text) } },
    ({ data, request }) => {
      // The token is spent by this call, so a request that is refused further down needs a new
      // one.
      const token = useSignupToken(state, data.signupToken, data);
      if (findUser(state, token.nationalId)) throw new Refusal('UserAlreadyExistsException');
      if (data.referralCode && !state.users.some((user) => user.referralCode === data.referralCode)) {
        throw new Refusal('InvalidReferralCodeException');
      }
      const user: User = {
        nationalId: token.nationalId,
        mobile: token.mobile,
        referralCode: `Z${new Random(`referral ${token.nationalId}`).digits(5)}`,
        devices: [],
        connections: [],
      };
      state.users.push(user);
      walletOf(state, user);
      openCreditLines(state, user);
      if (isOldPartnerCustomer(user.nationalId)) openDeposits(state, user, bankById(partnerBankId)!);
      // Until bind has set deviceId, login finds no device for the new user.
      bind(state, user, token, data, request.headers['x-platform-os']);
    },
  );

  api.open(
    'POST /api/signup/reset-credentials',
    { sealed: 'request', fields: { ...key, token: text } },
    ({ data, request }) => {
      const token = useSignupToken(state, data.token, data);
      const user = findUser(state, token.nationalId);
      // Tokens are also given to people without an account, who have to go through signup instead.
      if (!user) throw new Refusal('InvalidSignupTokenException');
      changeMobile(state, user, token.mobile);
      bind(state, user, token, data, request.headers['x-platform-os']);
    },
  );

  api.open(
    'POST /api/user/login',
    { sealed: 'both', fields: { ssn: nationalId, deviceUniqueId: text, timestamp: whole, signature: text } },
    ({ data }): LoginResponse => {
      const user = findUser(state, data.ssn);
      // Earlier phones can still be listed in devices; comparing with deviceId lets only the one
      // bound last log in. An unknown user gets the same refusal as a wrong phone.
      const device = user?.devices.find((each) => each.uniqueId === data.deviceUniqueId && each.id === user.deviceId);
      if (!user || !device) throw new Refusal('InvalidDeviceIdentifierException');
      // The timestamp is part of the signed text, so an old signature can't be sent again with a
      // newer time.
      const signed = `${data.ssn}+${data.deviceUniqueId}+${data.timestamp}`;
      if (!isFresh(data.timestamp) || !isSignedBy(device.publicKey, signed, data.signature)) {
        throw new Refusal('InvalidCredentialException');
      }
      return {
        token: startLogin(state, user, device),
        name: fullName(nameOf(user.nationalId)),
        uniqueId: device.uniqueId,
        ssn: user.nationalId,
        referralCode: user.referralCode,
        mobile: user.mobile,
        isNotificationTokenValid: !!device.notificationToken,
      };
    },
  );
}

const findUser = (state: State, nationalId: string) => state.users.find((user) => user.nationalId === nationalId);

/** Accepts a sign-up token once, if the phone has signed it with its new key. */
function useSignupToken(
  state: State,
  token: string,
  { publicKey, signature }: { publicKey: string; signature: string },
) {
  const found = state.signupTokens.find((each) => each.token === token && each.expires > Date.now());
  if (!found) throw new Refusal('InvalidSignupTokenException');
  // The phone signs the token itself, which shows that it holds the private key to the public key
  // it sends. A refusal here comes before the token is removed, so the same one can be tried
  // again.
  if (!isStrong(publicKey) || !isSignedBy(publicKey, token, signature)) {
    throw new Refusal('InvalidDigitalSignatureException');
  }
  state.signupTokens = state.signupTokens.filter((each) => each !== found);
  // Since it was given out, somebody else may have signed up with the number.
  assureNotOfOthers(state, found.nationalId, found.mobile);
  return found;
}

/**
 * Expects base64 of a DER key in SPKI form. createPublicKey throws on anything it can't read, and
 * that counts as not strong, like an RSA key under 2048 bits or another kind of key.
 */
function isStrong(publicKey: string) {
  try {
    const key = createPublicKey({ key: Buffer.from(publicKey, 'base64'), format: 'der', type: 'spki' });
    return key.asymmetricKeyType === 'rsa' && (key.asymmetricKeyDetails?.modulusLength ?? 0) >= 2048;
  } catch {
    return false;
  }
}

/** From now on only this phone may log in for the user, and do anything at all. */
function bind(
  state: State,
  user: User,
  token: SignupToken,
  { publicKey, deviceModel }: { publicKey: string; deviceModel: string },
  platform: unknown,
) {
  endLogins(state, user);
  // Nor does it help another phone what it has asked for before: codes, sign-up tokens, the key for purchases.
  state.tickets = state.tickets.filter(({ purpose }) => !purpose.startsWith(`signup ${user.nationalId} `));
  state.signupTokens = state.signupTokens.filter(({ nationalId: id }) => id !== user.nationalId);
  user.purchaseSecret = undefined;
  const uniqueId = token.deviceUniqueId;
  // A phone that was bound before keeps its id, a new one takes the next number. The old entry is
  // removed before the new one is added, so a phone is listed once, with its latest key.
  const id = user.devices.find((device) => device.uniqueId === uniqueId)?.id ?? ++state.lastId;
  user.devices = user.devices.filter((device) => device.id !== id);
  user.devices.push({ id, uniqueId, publicKey, model: deviceModel, platform: String(platform), lastLogin: Date.now() });
  user.deviceId = id;
}
