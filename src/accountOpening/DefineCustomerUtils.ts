import { i18n, showNotification } from '@/foundation';
import { User } from '@/model/User';
import { saveLevel } from '@/model/openingLevel';
import { CrashReporter, RNVPNDetector } from '@/native';
import { type ApiException, type CustomerState, ExceptionKeys, Services, textOfFailure } from '@/services';
import { authenticationInfo } from './ondira';

/** Where somebody stands: as the bank says it, or as only the app knows it. */
export type DefineCustomerState =
  | CustomerState
  /** Their identity is proved, and they may enter what the bank has to know. */
  | 'PERSONAL_INFO_INAUGURATE_DEPOSIT'
  /** The bank doesn't know of an order that was sent to it. */
  | 'ORDER_LOST'
  /** They have a user name. The code that the bank has sent lets the app in. */
  | 'OAUTH_OTP'
  | 'RESET_PASSWORD_IS_DONE';

/** What the app shows for each of the bank's states. */
const nextStates: Record<CustomerState, DefineCustomerState> = {
  CREATE_CUSTOMER: 'PERSONAL_INFO_INAUGURATE_DEPOSIT',
  INAUGURATE_DEPOSIT: 'PERSONAL_INFO_INAUGURATE_DEPOSIT',
  SIGN_UP: 'SIGN_UP',
  RESET_PASSWORD: 'RESET_PASSWORD',
  INAUGURATE_DEPOSIT_IN_PROCESS: 'INAUGURATE_DEPOSIT_IN_PROCESS',
};

/**
 * Asks the bank how far the person is, and returns the state that the process screen is to show. Returns nothing if the
 * bank gave no answer that the app knows: then the person has been told.
 */
export async function getStateAndNavigate(): Promise<DefineCustomerState | undefined> {
  const user = User.getInstance();
  user.defineCustomerUserName = '';
  const identity = await authenticationInfo();
  // The kit has lost its key, or was never used on this phone: the person has to show their face.
  if (!identity.digitalSignature) return 'CREATE_CUSTOMER';
  try {
    const { customerStateInquiryDetail } = await Services.defineCustomer.getState({ authenticationInfo: identity });
    const { state, username = '' } = customerStateInquiryDetail;
    const next = nextStates[state];
    if (!next) throw new Error(`Unknown state ${state}`);
    user.defineCustomerUserState = state;
    if (state === 'RESET_PASSWORD') user.defineCustomerUserName = username;
    if (state !== 'CREATE_CUSTOMER') void saveLevel(next);
    return next;
  } catch (failure) {
    const { errorCode } = failure as ApiException;
    if (errorCode === ExceptionKeys.ProcessInProgressException) {
      void saveLevel('INAUGURATE_DEPOSIT_IN_PROCESS');
      return 'INAUGURATE_DEPOSIT_IN_PROCESS';
    }
    report(failure as ApiException);
    showNotification('error', textOfFailure(failure));
    // The person has shown their face on another phone since, or somebody else has on this one.
    return errorCode === ExceptionKeys.InvalidDigitalSignatureException ? 'CREATE_CUSTOMER' : undefined;
  }
}

function report({ message, errorCode, errorType, status }: ApiException) {
  CrashReporter.setTag('action', 'getState');
  CrashReporter.captureMessage(message || errorCode, 'info', { errorCode, errorType, status });
}

/** The face-verification kit can't be reached through a VPN. Answers whether the person has one, and tells them so. */
export async function isVpnBlockingOndira() {
  const isActive = await RNVPNDetector.isVpnActive();
  if (isActive) showNotification('warning', i18n.exceptions.TurnOffVpnNotification);
  return isActive;
}
