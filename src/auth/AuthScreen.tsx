import { observer } from 'mobx-react';
import { createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, TestIds, i18n } from '@/foundation';
import { exitApp } from '@/model/exitApp';
import { Loading } from '@/kit/Loading';
import { QorButton } from '@/kit/QorButton';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { getBiometryType } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { showAlertModal } from './showAlertModal';
import { AuthLogoView } from './signup/AuthLogoView';
import { BiometricLoginButton } from './login/BiometricLoginButton';
import { SignupForm } from './signup/SignupForm';
import { LoginWithEmail } from './email/LoginWithEmail';
import { bindLogin } from './login/bindLogin';
import { completeLogin } from './login/completeLogin';
import { confirmToReSignup } from './login/confirmToReSignup';
import { isUnknownPhone, loginFailure } from './login/loginFailure';
import { checkDeviceBiometric } from './login/useAvailableDevices';
import { checkCredentialsAndSetupCorrectForm } from './start/useLoggedInUseCheck';

interface State {
  status: 'CHECKING' | 'OK' | 'NOT_OK';
  /** Set when the server knows this phone but the first login failed. A button then repeats the login. */
  bound: {
    ssn: string;
    biometricType: string | null;
    failure: string | undefined;
    /** False if the person has closed the choice of a passcode. The button then leads to it again. */
    hasCredentials: boolean;
  } | null;
  showsBack: boolean;
}

interface Props {
  /** Offers the groups that are kept on this phone alone, in place of the sign-up. */
  englishFlow?: boolean;
}

/** The screen of a phone that is not signed in. */
export const AuthScreen = observer(
  class AuthScreen extends BaseScreen<Props, State> {
    override state: State = { status: 'CHECKING', bound: null, showsBack: false };
    frame = createRef<InstanceType<typeof ScreenView>>();
    form = createRef<InstanceType<typeof SignupForm>>();
    loading = createRef<InstanceType<typeof Loading>>();
    isLoggingIn = false;

    override componentDidMount() {
      checkDeviceBiometric().then(
        () => this.setState({ status: 'OK' }),
        () => this.setState({ status: 'NOT_OK' }, () => showAlertModal(Const.alertModalType.biometricDisabled)),
      );
    }

    override onBackPress() {
      if (this.state.showsBack) this.form.current?.backToSSnPart();
      else exitApp();
    }

    onStep = ({ showsContinue, showsBack }: { showsContinue: boolean; showsBack: boolean }) => {
      // A hidden button keeps its room, so that the form doesn't move.
      if (showsContinue) this.frame.current?.showFooterButtons();
      else this.frame.current?.hideFooterButtons();
      this.setState({ showsBack });
    };

    setLoading = (visible: boolean) => this.loading.current?.setVisible(visible);

    /** Locks the login, logs in and opens the home tabs. After a failure the login button calls it again. */
    loginHandler = async (ssn: string) => {
      if (this.isLoggingIn) return;
      this.isLoggingIn = true;
      try {
        const credentials = await bindLogin(ssn);
        if (credentials) {
          const login = completeLogin(credentials);
          // A failure is told after the success of the sign-up.
          login.catch(() => {});
          if (this.form.current) await this.form.current.showSuccess();
          else this.setLoading(true);
          await login;
          this.resetToHomeScreen();
        } else await this.offerLogin(ssn);
      } catch (error) {
        this.setLoading(false);
        if (isUnknownPhone(error)) {
          confirmToReSignup(() => {
            this.setState({ bound: null });
            this.onStep({ showsContinue: true, showsBack: false });
          });
        }
        await this.offerLogin(ssn, loginFailure(error));
      } finally {
        this.isLoggingIn = false;
      }
    };

    async offerLogin(ssn: string, failure?: string) {
      const { hasCredentials } = await checkCredentialsAndSetupCorrectForm();
      this.setState({ bound: { ssn, failure, hasCredentials, biometricType: await getBiometryType() } });
    }

    override render() {
      const { status, bound, showsBack } = this.state;
      const { englishFlow = false } = this.props;
      const hasForm = status === 'OK' && !bound && !englishFlow;
      return (
        <View style={styles.whole}>
          <ScreenView
            ref={this.frame}
            topBarVisible={false}
            testId={TestIds.AuthScreen.id}
            footerButtons={
              hasForm
                ? [
                    {
                      text: i18n.general.continue,
                      testID: TestIds.AuthScreen.continue.id,
                      onPress: () => this.form.current?.onContinueButtonPres(),
                    },
                  ]
                : null
            }
          >
            <AuthLogoView isStill={englishFlow}>
              {status === 'OK' && englishFlow && <LoginWithEmail />}
              {hasForm && (
                <SignupForm
                  ref={this.form}
                  onRegistered={this.loginHandler}
                  setLoading={this.setLoading}
                  onStep={this.onStep}
                />
              )}
              {bound && this.renderLogin(bound)}
            </AuthLogoView>
          </ScreenView>
          {hasForm && showsBack && (
            <Pressable
              role="button"
              aria-label={i18n.general.return}
              testID={TestIds.AuthScreen.backButton.id}
              onPress={() => this.form.current?.backToSSnPart()}
              style={styles.back}
            >
              <QorIcon icon={Icons.right} size={22} />
            </Pressable>
          )}
          <Loading ref={this.loading} type="cover" />
        </View>
      );
    }

    renderLogin({ ssn, biometricType, failure, hasCredentials }: NonNullable<State['bound']>) {
      const { biometricTitleForExpiredSession, passcodeNeeded, choosePasscode } = i18n.authScreen;
      const again = () => void this.loginHandler(ssn);
      const { tryAgain } = TestIds.AuthScreen;
      return (
        <View style={styles.login}>
          <View role={failure ? 'alert' : undefined}>
            <QorText
              isSecondary={!failure}
              numberOfLines={4}
              testId={failure && tryAgain.tryAgainText.id}
              style={styles.centred}
            >
              {failure ?? (hasCredentials ? biometricTitleForExpiredSession : passcodeNeeded)}
            </QorText>
          </View>
          {failure ? (
            <QorButton
              startIcon={Icons.refresh}
              text={i18n.general.tryAgain}
              testID={tryAgain.tryAgainButton.id}
              onPress={again}
            />
          ) : !hasCredentials ? (
            <QorButton startIcon={Icons.password} text={choosePasscode} onPress={again} />
          ) : (
            <BiometricLoginButton
              biometricType={biometricType}
              testId={TestIds.AuthScreen.LoginForm.LoginButton.id}
              onPress={again}
            />
          )}
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  whole: { flex: 1 },
  back: {
    position: 'absolute',
    top: 'calc(10px + env(safe-area-inset-top))',
    start: 8,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
  // As high as the form with its Continue button: the logo stays in its place.
  login: { minHeight: 325, gap: 15 },
  centred: { textAlign: 'center' },
});
