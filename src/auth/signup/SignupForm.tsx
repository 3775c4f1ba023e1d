import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Images, Language, StringUtils, TestIds, getTheme, i18n, showNotification } from '@/foundation';
import { AnimationView } from '@/kit/AnimationView';
import { CounterDown } from '@/kit/fields/CounterDown';
import { FieldError } from '@/kit/fields/FieldError';
import { Loading } from '@/kit/Loading';
import { MultiStepView } from '@/kit/pages/MultiStepView';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { TicketInput } from '@/kit/fields/TicketInput';
import { digitsUpTo, mobileUpTo } from '@/kit/fields/typing';
import { Keyboard } from '@/native';
import { Sending } from '@/model/Sending';
import { ExceptionKeys, type SignupTokenResult, codeOfFailure } from '@/services';
import { loadTabs } from '@/shell';
import { AlertModal } from '../AlertModal';
import { ReferralCodeInputModal } from './ReferralCodeInputModal';
import { register } from './register';
import { type SignupField, type SignupProblems, signupProblems } from './signupRules';
import { checkTicket, keptTicketEnd, sendTicket, ticketRefusal } from './ticket';
import { showWebPage, webPages } from '../webPage';

const SignupStep = { SSN_AND_PHONE: 0, TICKET: 1, SUCCESS: 2 } as const;
const ANIMATION_VIEW_DURATION = 1500;

interface Props {
  /** Logs in, once the server has accepted this phone for the national id. */
  loginHandler: (ssn: string) => Promise<void>;
  setLoading: (visible: boolean) => void;
  /** For the host's button to continue. */
  showScreenButtonsHandler: () => void;
  hideScreenButtonsHandler: () => void;
  /** For the host's way back, which only the step for the code has. */
  setTicketIsVisible: (isTicketVisible: boolean) => void;
}

interface State {
  ssn: string;
  mobileNumber: string;
  /** Until when the last code is valid. */
  ticketEnd: number | undefined;
  isTicketShown: boolean;
  /** Why the last try failed, if that concerns none of the fields. It stays until something is changed or tried again. */
  problem?: string;
  /** The success has been shown, and the home tabs are still being loaded. */
  isWelcomed: boolean;
}

/** Failures that concern one of the fields. */
const fieldOf: Record<string, SignupField | undefined> = {
  [ExceptionKeys.InvalidMobileNumberException]: 'mobileNumber',
  [ExceptionKeys.MismatchNationalCodeWithMobileNumberException]: 'mobileNumber',
};

const requests = () => new Sending((request: () => Promise<unknown>) => request(), { mayRepeat: true });

/** Binds a phone to a person: national id and mobile number, then the code from the SMS. */
export const SignupForm = observer(
  class SignupForm extends Component<Props, State> {
    override state: State = {
      ssn: '',
      mobileNumber: '',
      ticketEnd: undefined,
      isTicketShown: false,
      isWelcomed: false,
    };
    steps = createRef<MultiStepView>();
    fields = {
      ssn: createRef<InstanceType<typeof QorTextInput>>(),
      mobileNumber: createRef<InstanceType<typeof QorTextInput>>(),
    };
    ticket = createRef<InstanceType<typeof TicketInput>>();
    animation = createRef<InstanceType<typeof AnimationView>>();
    /** What runs while the host's loading cover lies over the form, one request at a time. */
    requests = requests();
    /** No step opens this sheet so far, so people sign up without a code. */
    referralCode = new ReferralCodeInputModal<SignupTokenResult>((result) => this._performSignupFlow(result));

    /** Waits for a request. If the person goes back meanwhile, its answer is dropped and the promise stays open. */
    async answerTo<Answer>(request: () => Promise<Answer>) {
      const own = this.requests;
      this.props.setLoading(true);
      this.setState({ problem: undefined });
      const outcome = await own.start(request);
      if (!outcome || own !== this.requests) return new Promise<never>(() => {});
      if (outcome.state !== 'sent') throw outcome.failure;
      return outcome.proof as Answer;
    }

    // The first step

    /** Asks for a code by SMS. The link under the countdown calls it again. */
    onContinueButtonPres = async () => {
      if (this.requests.isSending) return;
      const { ssn, mobileNumber, isTicketShown } = this.state;
      const problems = signupProblems({ ssn, mobileNumber });
      if (problems.ssn ?? problems.mobileNumber) {
        this.showProblems(problems);
        return;
      }
      Keyboard.dismiss();
      this.ticket.current?.clear();
      try {
        this._goToTicketStep(await this.answerTo(() => sendTicket({ ssn, mobileNumber }, { isFirst: !isTicketShown })));
      } catch (error) {
        await this._onSignupError(error, isTicketShown);
      }
    };

    /** Marks the fields, and leads to the first of them. */
    showProblems(problems: SignupProblems) {
      for (const field of ['mobileNumber', 'ssn'] as const) {
        if (problems[field]) this.fields[field].current?.showError(...problems[field]);
      }
    }

    _goToTicketStep(ticketEnd: number) {
      this.props.setLoading(false);
      this.steps.current?.changeStep(SignupStep.TICKET);
      this.props.hideScreenButtonsHandler();
      this.props.setTicketIsVisible(true);
      this.setState({ ticketEnd, isTicketShown: true }, () => this.ticket.current?.focus());
      loadTabs();
    }

    // The code

    onConfirmButtonPress = async () => {
      if (this.requests.isSending) return;
      const ticket = this.ticket.current;
      if (!ticket?.isValid()) {
        await this._onSignupError(null, true);
        return;
      }
      const { ssn, mobileNumber } = this.state;
      try {
        const result = await this.answerTo(() => checkTicket({ ssn, mobileNumber }, ticket.getTicket()));
        ticket.setMultipleConfigs({ status: 'success' });
        this.props.setTicketIsVisible(false);
        if (result.mobileNumberChangeRequired) {
          this.props.setLoading(false);
          AlertModal.show(Const.alertModalType.newMobileNumber, {
            previousMobileNumber: result.previousMobileNumber,
            onConfirm: () => void this._performSignupFlow(result),
            onCancel: this._resetTicketForm,
          });
        } else await this._performSignupFlow(result);
      } catch (error) {
        this.setState({ ticketEnd: await keptTicketEnd() });
        await this._onSignupError(error, true);
      }
    };

    _performSignupFlow = async (result: SignupTokenResult) => {
      const referralCode = this.referralCode.getReferralCodeInput() || null;
      try {
        await this.answerTo(() => register(result, referralCode));
      } catch (error) {
        this.referralCode.toggleLoading(false);
        await this._onSignupError(error);
        return;
      }
      this.referralCode.close();
      this.props.setLoading(false);
      await this.props.loginHandler(this.state.ssn);
    };

    /** Shows the success step, and resolves when its animation has played. Then it shows that something is loading. */
    async showSuccess() {
      this.steps.current?.changeStep(SignupStep.SUCCESS);
      this.animation.current?.play();
      await new Promise((resolve) => setTimeout(resolve, ANIMATION_VIEW_DURATION));
      this.setState({ isWelcomed: true });
    }

    /** Tells a failure at the field or the code that it concerns, and otherwise below the fields and in a message. */
    async _onSignupError(error: unknown, staysOnTicket = false) {
      const title = Language.isEnglish ? i18n.exceptions.TurnOffVpnNotification : await ticketRefusal(error);
      this.props.setLoading(false);
      const ticket = this.ticket.current;
      const field = fieldOf[codeOfFailure(error) ?? ''];
      if (staysOnTicket && !field) {
        // Empty boxes hold nothing wrong: a new code couldn't be sent.
        const isWrong = Boolean(ticket?.getTicket());
        ticket?.setMultipleConfigs({ status: isWrong ? 'error' : undefined, refusal: title });
        if (!isWrong) showNotification('error', title);
        return;
      }
      this._resetTicketForm();
      if (field) this.fields[field].current?.showError(title);
      else {
        this.setState({ problem: title });
        showNotification('error', title);
      }
    }

    _resetTicketForm = () => {
      this.ticket.current?.clear();
      this.steps.current?.changeStep(SignupStep.SSN_AND_PHONE);
      this.setState({ isTicketShown: false });
      this.props.showScreenButtonsHandler();
      this.props.setTicketIsVisible(false);
    };

    backToSSnPart() {
      this.requests = requests();
      this.props.setLoading(false);
      this._resetTicketForm();
    }

    // Drawing

    override render() {
      return (
        <View style={styles.form}>
          <MultiStepView ref={this.steps}>
            {this.renderFields()}
            {this.renderTicket()}
            {this.renderSuccess()}
          </MultiStepView>
        </View>
      );
    }

    renderFields() {
      const { ssn, mobileNumber, problem } = this.state;
      const { authScreen } = i18n;
      const ids = TestIds.AuthScreen.SignUpForm;
      return (
        <View style={styles.step}>
          <QorText role="heading" aria-level={1} isSecondary numberOfLines={3} style={styles.help}>
            {authScreen.signupFormHelp1}
          </QorText>
          <QorTextInput
            ref={this.fields.ssn}
            isNumber
            returnKeyType="next"
            placeholder={authScreen.ssn}
            testID={ids.signUpFormSsn.id}
            value={ssn}
            onSubmitEditing={() => this.fields.mobileNumber.current?.focus()}
            onChangeText={(text) => {
              const next = digitsUpTo(text, ssn, 10);
              this.setState({ ssn: next, problem: undefined });
              if (next.length === 10 && ssn.length < 10) this.fields.mobileNumber.current?.focus();
            }}
          />
          <QorTextInput
            ref={this.fields.mobileNumber}
            isNumber
            autoComplete="tel-national"
            placeholder={authScreen.mobileNumber}
            testID={ids.signUpFormMobileNumber.id}
            value={mobileNumber}
            onSubmitEditing={() => void this.onContinueButtonPres()}
            onChangeText={(text) => this.setState({ mobileNumber: mobileUpTo(text, mobileNumber), problem: undefined })}
          />
          <FieldError>{problem}</FieldError>
          <Pressable
            role="link"
            onPress={() => showWebPage(webPages.terms, authScreen.acceptRules)}
            style={styles.rules}
          >
            <QorText style={styles.small}>{authScreen.continue}</QorText>
            <QorText style={[styles.small, { color: getTheme().text.success }]}>{authScreen.acceptRules}</QorText>
            <QorText style={styles.small}>{authScreen.accept}</QorText>
          </Pressable>
        </View>
      );
    }

    renderTicket() {
      const { mobileNumber, isTicketShown, ticketEnd } = this.state;
      return (
        <View style={styles.step}>
          <QorText role="heading" aria-level={1} numberOfLines={3} style={styles.help}>
            {StringUtils.replacePlaceholders(i18n.authScreen.signupFormHelp2, mobileNumber)}
          </QorText>
          {isTicketShown && (
            <>
              <TicketInput ref={this.ticket} size={4} onInputFinished={() => void this.onConfirmButtonPress()} />
              <CounterDown endsAt={ticketEnd} onTryAgainClick={() => void this.onContinueButtonPres()} />
            </>
          )}
        </View>
      );
    }

    renderSuccess() {
      return (
        <View style={[styles.step, styles.centred]}>
          {this.state.isWelcomed ? (
            <Loading visible />
          ) : (
            <AnimationView
              ref={this.animation}
              source={Images.animations.success}
              autoPlay={false}
              duration={ANIMATION_VIEW_DURATION}
              style={styles.animation}
            />
          )}
          <QorText
            role="heading"
            aria-level={1}
            fontWeight="semiBold"
            color="success"
            testId={TestIds.AuthScreen.SignUpForm.successStep.successText.id}
          >
            {i18n.authScreen.success}
          </QorText>
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  form: { minHeight: 255, width: '100%' },
  step: { width: '100%' },
  centred: { alignItems: 'center' },
  help: { textAlign: 'center', marginBottom: 15 },
  rules: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 4, minHeight: 44 },
  small: { fontSize: 13 },
  animation: { width: 100, height: 100 },
});
