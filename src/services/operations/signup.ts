import { encryptedAnswer, encryptedRequest, post, withoutLogin } from '../endpoint';
import { send } from '../operation';

export const signupEndpoints = {
  sendTicket: post('/api/signup/send-ticket', withoutLogin, encryptedRequest),
  signupToken: post('/api/signup/signup-token', withoutLogin, encryptedRequest, encryptedAnswer),
  signup: post('/api/signup/signup', withoutLogin, encryptedRequest),
  resetCredentials: post('/api/signup/reset-credentials', withoutLogin, encryptedRequest),
};

export interface SignupTokenAnswer {
  signupToken: string;
  isNewUser: boolean;
  mobileNumberChangeRequired: boolean;
  previousMobileNumber?: string;
}

export const signup = {
  sendTicket: send<{ ssn: string; mobileNumber: string; deviceUniqueId: string }, { timeToLiveInSecond: number }>(
    signupEndpoints.sendTicket,
  ),
  signupToken: send<{ ssn: string; mobileNumber: string; ticket: string; deviceUniqueId: string }, SignupTokenAnswer>(
    signupEndpoints.signupToken,
  ),
  signup: send<
    {
      signupToken: string;
      signature: string;
      publicKey: string;
      deviceModel: string;
      referralCode: string | null;
    },
    void
  >(signupEndpoints.signup),
  resetCredentials: send<{ token: string; signature: string; publicKey: string; deviceModel: string }, void>(
    signupEndpoints.resetCredentials,
  ),
};
