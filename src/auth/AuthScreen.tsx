/*
 * Takes a phone that is not signed in through the sign-up or a repeated login to the home screen.
 * The biometric check on mount sets `status`, and nothing can be entered before it has succeeded.
 * The sign-up form then calls `loginHandler`, which runs `firstLogin`: success opens the home
 * screen, failure fills `bound`, and the form gives way to the view of `renderLogin`, from which
 * the login starts again. The frame, the form and the loading cover are steered through refs,
 * which are empty while their component isn't mounted.
 */
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, TestIds, i18n } from '@/foundation';
import { exitApp } from '@/model/exitApp';
import { Loading } from '@/kit/Loading';
import { QorButton } from '@/kit/QorButton';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { BaseScreen, ScreenView } from '@/shell';
import { Sending, declined } from '@/model/Sending';
import { AlertModal } from './AlertModal';
import { AuthLogoView } from './signup/AuthLogoView';
import { SignupForm } from './signup/SignupForm';
import { LoginForm } from './login/LoginForm';
import { LoginWithEmail } from './email/LoginWithEmail';
import { bindLogin } from './login/bindLogin';
import { completeLogin } from './login/completeLogin';
import { confirmToReSignup } from './login/confirmToReSignup';
import { isUnknownPhone, loginFailure } from './login/loginFailure';
import { checkDeviceBiometric } from './login/useAvailableDevices';
import { checkCredentialsAndSetupCorrectForm } from './start/useLoggedInUseCheck';

interface State {
  /**
   * Both CHECKING and NOT_OK keep the sign-up form and the login with email away; only OK lets one
   * of them appear.
   */
  status: 'CHECKING' | 'OK' | 'NOT_OK';
  /** Set when the server knows this phone but the first login failed. A button then repeats the login. */
  bound: {
    /**
     * Kept here because the form that asked for it is gone once `bound` is set, and a repeated
     * login needs it.
     */
    ssn: string;
    biometricType: string;
    /**
     * Undefined if there is nothing to tell. The heading is then a plain hint and not an alert.
     */
    failure: string | undefined;
    /** False if the person has closed the choice of a passcode. The button then leads to it again. */
    hasCredentials: boolean;
  } | null;
  /** The form asks for the code from the SMS. */
  isTicketVisible: boolean;
}

interface Props {
  /** Offers the groups that are kept on this phone alone, in place of the sign-up. */
  englishFlow?: boolean;
}

/** The screen of a phone that is not signed in. */
export const AuthScreen = observer(
  class AuthScreen extends BaseScreen<Props, State> {
    /**
     * Starts without a form: one that appeared before the check ended might have to vanish again.
     */
    override state: State = { status: 'CHECKING', bound: null, isTicketVisible: false };
    frame = createRef<InstanceType<typeof ScreenView>>();
    form = createRef<InstanceType<typeof SignupForm>>();
    loading = createRef<InstanceType<typeof Loading>>();

    /** Locks the login of a phone that has just signed up, and logs in. */
    firstLogin = new Sending(
      async (ssn: string) => {
        const released = await bindLogin(ssn);
        // Nothing was released, so there is nothing to log in with. Throwing keeps the steps below
        // from running and lets the failure be told apart from a real one.
        if (!released) throw declined;
        // Starts now but is awaited only at the end, so the login already runs while the success
        // of the sign-up is on show.
        const login = completeLogin(released);
        // A failure is told after the success of the sign-up.
        login.catch(() => {});
        // On a repetition from `bound` the form is no longer mounted. There is no success to show
        // then, and the cover tells that the login is running.
        if (this.form.current) await this.form.current.showSuccess();
        else this.setLoading(true);
        // Still throws if the login has failed. The empty catch above merely avoids an unhandled
        // rejection in the meantime; it doesn't change this promise.
        await login;
      },
      { mayRepeat: true },
    );

    override componentDidMount() {
      // The alert waits for the callback of setState, so it comes after the screen has taken on
      // its new status.
      checkDeviceBiometric().then(
        () => this.setState({ status: 'OK' }),
        () => this.setState({ status: 'NOT_OK' }, () => AlertModal.show(Const.alertModalType.biometricDisabled)),
      );
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      // The sheet isn't part of what this screen renders, so unmounting doesn't close it.
      AlertModal.close();
    }

    override onBackPress() {
      // From the code of the SMS, back leads to the form's previous step. In other states there is
      // no step before this screen, so the app ends.
      if (this.state.isTicketVisible) this.form.current?.backToSSnPart();
      else exitApp();
    }

    // A hidden button keeps its room, so that the form doesn't move.
    showScreenButtonsHandler = () => this.frame.current?.showFooterButtons();
    hideScreenButtonsHandler = () => this.frame.current?.hideFooterButtons();

    /**
     * The form reports its step, because the back key and the arrow are handled out here.
     */
    setTicketIsVisible = (isTicketVisible: boolean) => this.setState({ isTicketVisible });

    /**
     * Goes through the ref, so switching the cover needs no state of this screen.
     */
    setLoading = (visible: boolean) => this.loading.current?.setVisible(visible);

    /** After a failure a button calls it again. */
    loginHandler = async (ssn: string) => {
      // `start` may give no outcome. Then neither the home screen opens nor a failure is handled.
      const outcome = await this.firstLogin.start(ssn);
      if (outcome?.state === 'sent') this.resetToHomeScreen();
      else if (outcome) await this.onLoginFailed(ssn, outcome.failure);
    };

    /** Says why, and offers to try again. Nothing is said to somebody who has closed the prompt. */
    async onLoginFailed(ssn: string, error: unknown) {
      // The cover may still be up from the login; the buttons that follow have to be within reach.
      this.setLoading(false);
      if (isUnknownPhone(error)) {
        // On consent, clearing `bound` brings back the empty sign-up form, and its Continue button
        // has to be made visible again in case it was hidden.
        confirmToReSignup(() => {
          this.setState({ bound: null });
          this.showScreenButtonsHandler();
        });
      }
      // Asked anew after each failure, since a passcode may have been chosen in the meantime.
      const { hasCredentials } = await checkCredentialsAndSetupCorrectForm();
      const biometricType = await checkDeviceBiometric();
      // Set in one go, because `renderLogin` chooses its view from these values together.
      this.setState({ bound: { ssn, failure: loginFailure(error), hasCredentials, biometricType } });
    }

    override render() {
      const { status, bound, isTicketVisible } = this.state;
      const { englishFlow = false } = this.props;
      // The form, its Continue button and the back arrow all depend on this, so they come and go
      // together. With a status of OK and `bound` set it is false, and the login takes the form's
      // place.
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
                      // The button lies in the frame's footer, outside the form, and therefore
                      // reaches it through the ref at the time of the press.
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
                  loginHandler={this.loginHandler}
                  setLoading={this.setLoading}
                  showScreenButtonsHandler={this.showScreenButtonsHandler}
                  hideScreenButtonsHandler={this.hideScreenButtonsHandler}
                  setTicketIsVisible={this.setTicketIsVisible}
                />
              )}
              {bound && this.renderLogin(bound)}
            </AuthLogoView>
          </ScreenView>
          {hasForm && isTicketVisible && (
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

    /**
     * A failure goes first: with one, the button to try again shows whether or not there are
     * credentials. Without a failure, missing credentials lead to the choice of a passcode, and
     * existing ones to the LoginForm.
     */
    renderLogin({ ssn, biometricType, failure, hasCredentials }: NonNullable<State['bound']>) {
      const { biometricTitleForExpiredSession, passcodeNeeded, choosePasscode } = i18n.authScreen;
      // Runs the whole of `firstLogin` again, including bindLogin. The LoginForm instead brings
      // what was released and needs just completeLogin.
      const again = () => void this.loginHandler(ssn);
      const { tryAgain } = TestIds.AuthScreen;
      return (
        <View style={styles.login}>
          <View role={failure ? 'alert' : undefined}>
            <QorText
              role="heading"
              aria-level={1}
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
            <LoginForm
              biometricType={biometricType}
              loginHandler={(released) => {
                // Stays up after a success until the home screen takes over; after a failure
                // `onLoginFailed` removes it.
                this.setLoading(true);
                // Returned, so that the LoginForm can follow the login and report its end through
                // the callbacks below.
                return completeLogin(released);
              }}
              onLoginSuccess={() => this.resetToHomeScreen()}
              onLoginFailed={(error) => void this.onLoginFailed(ssn, error)}
            />
          )}
        </View>
      );
    }
  },
);

/**
 * The back arrow lies above the frame, out of the layout, so it moves nothing when it appears. Its
 * `top` adds the safe area to 10px: with an inset of 40px it starts at 50px, below a notch.
 */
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
