/*
 * Shows two components of single features, the login by biometrics and the dialog for a referral
 * code. Nothing real is logged in: the loginHandler just returns the username it was given.
 */
import { i18n, showNotification } from '@/foundation';
import { LoginForm } from '@/auth/login/LoginForm';
import { ReferralCodeInputModal } from '@/auth/signup/ReferralCodeInputModal';
import { QorButton } from '@/kit/QorKit';
import { Example } from './Example';

/**
 * One dialog for the whole module. Its callback names `invitation` itself, which works because it
 * runs only after the constant has been assigned.
 */
const invitation = new ReferralCodeInputModal(() => {
  // `||` also catches an empty string, so confirming without a code shows the noReferralCode text.
  showNotification('success', invitation.getReferralCodeInput() || i18n.referralCode.noReferralCode);
  invitation.close();
});

/** Components of single features that people seldom or never meet in the app so far. */
export const Features = () => (
  <>
    <Example name="LoginForm" use="Logs in by the fingerprint, the face or the passcode of the phone.">
      {['Fingerprint', 'FaceID', 'DevicePasscode'].map((biometricType) => (
        <LoginForm
          key={biometricType}
          biometricType={biometricType}
          loginHandler={async ({ username }) => username}
          onLoginSuccess={(username) => showNotification('success', String(username))}
          onLoginFailed={() => showNotification('error', i18n.errors.loginFailed)}
        />
      ))}
    </Example>
    <Example name="ReferralCodeInputModal" use="Asks a new person for the code of the friend who has told them of Zef.">
      <QorButton text={i18n.referralCode.referralCode} type="secondary" onPress={() => invitation.show(undefined)} />
    </Example>
  </>
);
