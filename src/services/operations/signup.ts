/*
 * Signs a user up, or resets the credentials, from a phone that has no login yet. `sendTicket`
 * comes first, then `signupToken` exchanges the code from the SMS for a token, and `signup` hands
 * in that token with the phone's new key.
 */
import { encryptedAnswer, encryptedRequest, post, withoutLogin } from '../endpoint';
import { send } from '../operation';

/**
 * Each request is marked as encrypted, but only `signupToken`, whose answer carries the token, has
 * its answer marked too.
 */
export const signupEndpoints = {
  sendTicket: post('/api/signup/send-ticket', withoutLogin, encryptedRequest),
  signupToken: post('/api/signup/signup-token', withoutLogin, encryptedRequest, encryptedAnswer),
  signup: post('/api/signup/signup', withoutLogin, encryptedRequest),
  resetCredentials: post('/api/signup/reset-credentials', withoutLogin, encryptedRequest),
};

export interface SendTicketRequest {
  ssn: string;
  mobileNumber: string;
  deviceUniqueId: string;
}
export interface SendTicketResult {
  /**
   * In seconds, so it has to be multiplied by 1000 for a JavaScript timer: 120 becomes 120000.
   */
  timeToLiveInSecond: number;
}

export interface SignupTokenRequest extends SendTicketRequest {
  /** The code from the SMS. */
  ticket: string;
}
export interface SignupTokenResult {
  signupToken: string;
  isNewUser: boolean;
  mobileNumberChangeRequired: boolean;
  previousMobileNumber?: string;
}

/** The phone's new key. The signature of the sign-up token shows that it holds the private half. */
interface NewKey {
  signature: string;
  publicKey: string;
  deviceModel: string;
}
export interface SignupRequest extends NewKey {
  signupToken: string;
  /**
   * Must be passed as null if there is no code; it can't be left out.
   */
  referralCode: string | null;
}
export interface ResetCredentialsRequest extends NewKey {
  token: string;
}

export const SignupApi = {
  sendTicket: send(signupEndpoints.sendTicket)<SendTicketRequest, SendTicketResult>(),
  signupToken: send(signupEndpoints.signupToken)<SignupTokenRequest, SignupTokenResult>(),
  signup: send(signupEndpoints.signup)<SignupRequest, void>(),
  resetCredentials: send(signupEndpoints.resetCredentials)<ResetCredentialsRequest, void>(),
};
