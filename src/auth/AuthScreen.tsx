import { observer } from 'mobx-react';
import { createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, TestIds, i18n, showNotification } from '@/foundation';
import { exitApp } from '@/model/exitApp';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { type ApiException, ExceptionKeys, getBiometryType, textOfFailure } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { AlertModal } from './AlertModal';
import { AuthLogoView } from './signup/AuthLogoView';
import { BiometricLoginButton } from './login/BiometricLoginButton';
import { SignupForm } from './signup/SignupForm';
import { bindLogin } from './login/bindLogin';
import { completeLogin } from './login/completeLogin';
import { confirmToReSignup } from './login/confirmToReSignup';
import { checkDeviceBiometric } from './login/useAvailableDevices';

interface State {
  status: 'CHECKING' | 'OK' | 'NOT_OK';
  /** Set when the server knows this phone but the first login failed. A button then repeats the login. */
  bound: { ssn: string; biometricType: string | null } | null;
  showsBack: boolean;
}

/** The screen of a phone that is not signed in. */
export const AuthScreen = observer(
  class AuthScreen extends BaseScreen<{ englishFlow?: boolean }, State> {
    override state: State = { status: 'CHECKING', bound: null, showsBack: false };
    frame = createRef<InstanceType<typeof ScreenView>>();
    form = createRef<InstanceType<typeof SignupForm>>();
    alert = createRef<AlertModal<object>>();
    loading = createRef<InstanceType<typeof Loading>>();
    isLoggingIn = false;

    override componentDidMount() {
      checkDeviceBiometric().then(
        () => this.setState({ status: 'OK' }),
        () =>
          this.setState({ status: 'NOT_OK' }, () => this.alert.current?.show(Const.alertModalType.biometricDisabled)),
      );
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.alert.current?.close();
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

    /** Stores the credential, logs in and opens the home tabs. After a failure the login button calls it again. */
    loginHandler = async (ssn: string) => {
      if (this.isLoggingIn) return;
      this.isLoggingIn = true;
      try {
        if (!(await bindLogin(ssn))) throw new Error('The prompt was not answered');
        await this.form.current?.showSuccess();
        this.setLoading(true);
        await completeLogin(ssn);
        this.resetToHomeScreen();
      } catch (error) {
        this.setLoading(false);
        this.onLoginFailed(error);
        this.setState({ bound: { ssn, biometricType: await getBiometryType() } });
      } finally {
        this.isLoggingIn = false;
      }
    };

    onLoginFailed(error: unknown) {
      const { errorCode } = (error ?? {}) as Partial<ApiException>;
      if (errorCode === undefined) return;
      if (errorCode === ExceptionKeys.InvalidDeviceIdentifierException) {
        confirmToReSignup(() => {
          this.setState({ bound: null });
          this.onStep({ showsContinue: true, showsBack: false });
        });
      } else showNotification('error', textOfFailure(error));
    }

    override render() {
      const { status, bound, showsBack } = this.state;
      const hasForm = status === 'OK' && !bound;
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
            <AuthLogoView>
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
            <AlertModal ref={this.alert} />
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

    renderLogin({ ssn, biometricType }: NonNullable<State['bound']>) {
      return (
        <View style={styles.login}>
          <QorText isSecondary style={styles.centred}>
            {i18n.authScreen.biometricTitleForExpiredSession}
          </QorText>
          <BiometricLoginButton
            biometricType={biometricType}
            testId={TestIds.AuthScreen.LoginForm.LoginButton.id}
            onPress={() => void this.loginHandler(ssn)}
          />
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
