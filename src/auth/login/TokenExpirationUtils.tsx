import { Colors, type Sheet, TestIds, i18n, showModal, showNotification } from '@/foundation';
import { exitApp } from '@/model/exitApp';
import { Links, warn } from '@/native';
import {
  type ReleasedLogin,
  Session,
  getInternetCredentialsUtil,
  onExpiredLogin,
  settleWaiting,
  signedLogin,
} from '@/services';

let sheet: Sheet | undefined;
let running = false;

/** When the login has expired, logs the person in again without leaving the screen they are on. */
export const TokenExpirationUtils = {
  /** Starts the renewal whenever a request finds the login expired. */
  watch() {
    onExpiredLogin(() => {
      if (!Session.tokenExpireModalIsShowing) void TokenExpirationUtils.showCredentials();
    });
  },

  /** One attempt: the prompt, the signed login, then every request that waits is sent again. */
  async showCredentials() {
    if (running) return;
    running = true;
    // The empty window that was opened for a bank's page would cover the prompt.
    Links.abandon();
    try {
      const credentials = await getInternetCredentialsUtil(i18n.authScreen.biometricTitleForExpiredSession);
      if (!credentials) {
        showNotification('error', i18n.errors.loginFailed);
      } else if (await TokenExpirationUtils._authenticateUser(credentials)) {
        Session.tokenExpireModalIsShowing = false;
        sheet?.close();
        settleWaiting(true);
        return;
      }
    } catch (error) {
      warn('The login prompt failed:', error);
    } finally {
      running = false;
    }
    if (!Session.tokenExpireModalIsShowing) await TokenExpirationUtils.showTokenExpiredModal();
  },

  async _authenticateUser(credentials: ReleasedLogin) {
    sheet?.toggleLoading(true);
    try {
      Session.token = (await signedLogin(credentials)).token;
      return true;
    } catch {
      sheet?.toggleLoading(false);
      showNotification('error', Session.noNetworkError ? i18n.exceptions.ERR_NETWORK : i18n.errors.loginFailed);
      return false;
    }
  },

  /** The sheet offers a new attempt or leaving the app, and can't be closed otherwise. */
  async showTokenExpiredModal() {
    Session.tokenExpireModalIsShowing = true;
    // The sheet's code can't be loaded without the network. The requests that wait for a new login fail then.
    const fail = () => {
      Session.tokenExpireModalIsShowing = false;
      settleWaiting(false);
    };
    const loaded = await import('./TokenExpirationModal').catch(() => null);
    if (!loaded) return fail();
    const { TokenExpirationModal } = loaded;
    showModal({
      testId: TestIds.tokenExpirationModal.id,
      closeable: false,
      draggable: false,
      showHeader: false,
      innerView: (opened) => {
        sheet = opened;
        return <TokenExpirationModal onLogin={TokenExpirationUtils.loginAgain} />;
      },
      buttons: [
        {
          text: i18n.general.exitApp,
          type: 'link',
          textColor: Colors.text.error,
          onPress: (opened) =>
            opened.close(() => {
              settleWaiting(false);
              exitApp();
            }),
        },
      ],
      onClose: () => {
        Session.tokenExpireModalIsShowing = false;
        sheet = undefined;
      },
      onFail: fail,
    });
  },

  loginAgain() {
    sheet?.close(() => void TokenExpirationUtils.showCredentials());
  },
};
