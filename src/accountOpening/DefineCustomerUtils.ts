import { Const, StorageUtils, i18n, onlyHere, showNotification } from '@/foundation';
import { User } from '@/model/User';
import type { UserDefinitionValues } from '@/model/UserDefinitionValues';
import { type DefineCustomerState, saveLevel, saveOrder } from '@/model/openingLevel';
import { CrashReporter, RNVPNDetector } from '@/native';
import { type ApiException, type CustomerState, ExceptionKeys, Services, textOfFailure } from '@/services';
import { Screens } from '@/shell';
import { authenticationInfo } from './ondira';

/** The screen that goes on from where somebody stands, and the state that it is to show. */
export interface DefineCustomerNextStep {
  nextScreen: typeof Screens.defineCustomer.processInProgress;
  nextState: DefineCustomerState;
}

const nextStates: Record<CustomerState, DefineCustomerState> = {
  CREATE_CUSTOMER: 'PERSONAL_INFO_INAUGURATE_DEPOSIT',
  INAUGURATE_DEPOSIT: 'PERSONAL_INFO_INAUGURATE_DEPOSIT',
  SIGN_UP: 'SIGN_UP',
  RESET_PASSWORD: 'RESET_PASSWORD',
  INAUGURATE_DEPOSIT_IN_PROCESS: 'INAUGURATE_DEPOSIT_IN_PROCESS',
};

/** The bank may say for a while that there is no order. If it still does after a day, it has dropped the order. */
const orderPatience = 24 * 60 * 60 * 1000;

const stepTo = (nextState: DefineCustomerState): DefineCustomerNextStep => ({
  nextScreen: Screens.defineCustomer.processInProgress,
  nextState,
});

export const DefineCustomerUtils = {
  /** Where a state of the bank leads. Nowhere if the app doesn't know it. */
  navigateToScreen(state: CustomerState) {
    const nextState = nextStates[state];
    return nextState && stepTo(nextState);
  },

  /**
   * Asks the bank how far the person is. If it gave no answer that the app knows, the person has been told, unless they
   * haven't asked themselves.
   */
  async getStateAndNavigate(isQuiet = false): Promise<DefineCustomerNextStep | undefined> {
    const tell = isQuiet ? () => {} : onlyHere(showNotification);
    const user = User.getInstance();
    user.defineCustomerUserName = '';
    const identity = await authenticationInfo();
    // The kit has lost its key, or was never used on this phone: the person has to show their face.
    if (!identity.digitalSignature) return stepTo('CREATE_CUSTOMER');
    try {
      const { customerStateInquiryDetail } = await Services.defineCustomer.getState({ authenticationInfo: identity });
      const { state, username = '' } = customerStateInquiryDetail;
      const next = DefineCustomerUtils.navigateToScreen(state);
      if (!next) throw new Error(`Unknown state ${state}`);
      user.defineCustomerUserState = state;
      const { accountOrder: order } = user;
      if (order && next.nextState === 'PERSONAL_INFO_INAUGURATE_DEPOSIT') {
        const isOnItsWay = order.isPaid && Date.now() < order.at + orderPatience;
        return stepTo(isOnItsWay ? 'INAUGURATE_DEPOSIT_IN_PROCESS' : 'ORDER_LOST');
      }
      saveOrder(undefined);
      if (state === 'RESET_PASSWORD') user.defineCustomerUserName = username;
      if (state !== 'CREATE_CUSTOMER') void saveLevel(next.nextState);
      return next;
    } catch (failure) {
      const { errorCode } = failure as ApiException;
      if (errorCode === ExceptionKeys.ProcessInProgressException) {
        saveOrder(undefined);
        void saveLevel('INAUGURATE_DEPOSIT_IN_PROCESS');
        return stepTo('INAUGURATE_DEPOSIT_IN_PROCESS');
      }
      report(failure as ApiException);
      tell('error', textOfFailure(failure));
      // The person has shown their face on another phone since, or somebody else has on this one.
      return errorCode === ExceptionKeys.InvalidDigitalSignatureException ? stepTo('CREATE_CUSTOMER') : undefined;
    }
  },

  /** The face-verification kit can't be reached through a VPN. Returns whether the person has one, and tells them so. */
  async isVpnBlockingOndira() {
    const isActive = await RNVPNDetector.isVpnActive();
    if (isActive) showNotification('warning', i18n.exceptions.TurnOffVpnNotification);
    return isActive;
  },

  /** What the person chose for their account before, perhaps on another day. */
  async getSavedData(): Promise<UserDefinitionValues> {
    const stored = await StorageUtils.getItem(Const.storageKeys.userDefinitionValues);
    try {
      return (JSON.parse(stored ?? '{}') as UserDefinitionValues | null) ?? {};
    } catch {
      return {};
    }
  },
};

function report({ message, errorCode, errorType, status }: ApiException) {
  CrashReporter.setTag('action', 'getState');
  CrashReporter.captureMessage(message || errorCode, 'info', { errorCode, errorType, status });
}
