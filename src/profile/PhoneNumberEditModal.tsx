/*
 * Runs the change of number in two steps and lets the caller remember where it stopped:
 * setStepCode hands out the step and number, and the next opening gets them back as arguments.
 * Both requests go through Sending objects, and the state of their outcome, 'sent', 'notSent' or
 * 'unknown', decides what follows. The one for the change belongs to the module and is shared by
 * all openings, while the one for the code belongs to a single opening. The code's end time takes
 * another way: sendCode keeps it, and the sheet reads it with keptTicketEnd.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, type Sheet, StringUtils, i18n, onlyHere, showModal, showNotification } from '@/foundation';
import { keptTicketEnd, ticketRefusal } from '@/auth';
import { CounterDown } from '@/kit/fields/CounterDown';
import { Loading } from '@/kit/Loading';
import { QorButton } from '@/kit/QorButton';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { TicketInput } from '@/kit/fields/TicketInput';
import { mobileUpTo } from '@/kit/fields/typing';
import { Sending } from '@/model/Sending';
import { textOfFailure } from '@/services';
import { changeNumber, numberProblem, sendCode } from './changeNumber';

/** First the new number is typed, then the code that was sent to it. */
export const StepType = { Phone: 'phone', Code: 'code' } as const;
/**
 * Works out to 'phone' | 'code', taken from the object above, so a step added there joins the type
 * by itself.
 */
type Step = (typeof StepType)[keyof typeof StepType];

/**
 * phoneNumber and step are only starting values. The content copies them into its state when it
 * mounts and doesn't follow later changes.
 */
interface Props {
  /** The number to start with: the present one, or the new one to which a code was sent. */
  phoneNumber: string;
  step: Step;
  /** Told with each step, and with the new number once a code was sent to it. The sheet can be closed and opened again. */
  setStepCode: (step: Step, editedMobile?: string) => void;
}

/** Goes on when the sheet is closed. */
const change = new Sending(changeNumber, { mayRepeat: true });

/** Opens the sheet that moves the account to another mobile number. */
export function PhoneNumberEditModal(phoneNumber: Props['phoneNumber'], step: Step, setStepCode: Props['setStepCode']) {
  // While the last change is being sent, the same code could be typed again, and would be refused as wrong.
  if (change.isSending) return;
  // The content gets the sheet's handle, because it closes the sheet itself after a successful
  // change.
  showModal({
    title: i18n.phoneEdit.phoneTitle,
    showHeader: false,
    isForTyping: true,
    innerView: (sheet) => (
      <PhoneNumberEditInnerView phoneNumber={phoneNumber} step={step} setStepCode={setStepCode} modalRef={sheet} />
    ),
  });
}

const PhoneNumberEditInnerView = observer(
  class PhoneNumberEditInnerView extends Component<
    Props & { modalRef: Sheet },
    { step: Step; newMobileNumber: string; ticketEnd: number | undefined }
  > {
    /**
     * ticketEnd starts undefined even when the sheet opens at the code step, and the countdown is
     * left out until the kept time has been read.
     */
    override state = { step: this.props.step, newMobileNumber: this.props.phoneNumber, ticketEnd: undefined };
    code = new Sending(sendCode, { mayRepeat: true });
    field = createRef<InstanceType<typeof QorTextInput>>();
    ticket = createRef<InstanceType<typeof TicketInput>>();

    /**
     * A sheet opened again at the code step has sent nothing itself, so the end time must come
     * from what an earlier opening kept. Opened at the number step, it leaves this to sendTicket.
     */
    override componentDidMount() {
      if (this.state.step === StepType.Code) void this.showCountdown();
    }

    async showCountdown() {
      this.setState({ ticketEnd: await keptTicketEnd() });
    }

    /**
     * The caller is told first, so it knows the step even if the sheet closes right after. Going
     * back passes no number, which makes the caller forget its own, while newMobileNumber stays
     * here for correction. The focus needs the finished render: the code boxes exist only then,
     * and after going back the ref is null and nothing happens.
     */
    goTo(step: Step, editedMobile?: string) {
      this.props.setStepCode(step, editedMobile);
      this.setState({ step }, () => this.ticket.current?.focus());
    }

    sendTicket = async () => {
      const { newMobileNumber } = this.state;
      // Stops an unfit number before any request: 0912 fails the pattern of 09 and nine more
      // digits, and the account's present number is refused as not new.
      const problem = numberProblem(newMobileNumber);
      if (problem) {
        this.field.current?.showError(problem);
        return;
      }
      const tell = onlyHere(showNotification);
      const outcome = await this.code.start(newMobileNumber);
      if (!outcome) return;
      if (outcome.state === 'notSent') tell('error', textOfFailure(outcome.failure));
      else {
        // Without a clear answer the code may still arrive, so the person is told of the doubt and
        // yet gets the boxes to type it in. Only 'notSent' stays at the present step.
        if (outcome.state === 'unknown') tell('error', i18n.phoneEdit.codeUnknown);
        // Awaited before goTo, so that the end time is in the state when the code boxes appear.
        await this.showCountdown();
        this.goTo(StepType.Code, newMobileNumber);
      }
    };

    changeMobile = async () => {
      const ticket = this.ticket.current?.getTicket();
      if (!ticket) return;
      const outcome = await change.start({ newMobileNumber: this.state.newMobileNumber, ticket });
      if (!outcome) return;
      if (outcome.state === 'sent') {
        // Puts the caller back to the number step with no number. The next opening then starts
        // from the account's mobile, which changeNumber has already set to the new one.
        this.props.setStepCode(StepType.Phone);
        this.props.modalRef.close();
      } else if (outcome.state === 'notSent' && !outcome.failure) this.ticket.current?.clear();
      else {
        // A 'notSent' without a failure has nothing to explain and only empties the boxes above.
        // What is left is 'unknown', which gets a fixed text, and a real failure, which
        // ticketRefusal puts into words.
        const refusal =
          outcome.state === 'unknown' ? i18n.phoneEdit.changeUnknown : await ticketRefusal(outcome.failure);
        this.ticket.current?.setMultipleConfigs({ status: 'error', refusal });
      }
    };

    override render() {
      const isCodeSent = this.state.step === StepType.Code;
      return (
        <View style={styles.body}>
          <QorText fontWeight="semiBold" style={styles.title}>
            {isCodeSent ? i18n.phoneEdit.codeTitle : i18n.phoneEdit.phoneTitle}
          </QorText>
          {isCodeSent ? this.renderCode() : this.renderNumber()}
          {(this.code.isSending || change.isSending) && <Loading visible type="cover" width={80} height={80} />}
        </View>
      );
    }

    renderNumber() {
      const { newMobileNumber } = this.state;
      return (
        <>
          <QorText style={styles.text}>{i18n.phoneEdit.enterPhoneNumber}</QorText>
          <QorTextInput
            ref={this.field}
            isNumber
            placeholder={i18n.authScreen.mobileNumber}
            value={newMobileNumber}
            onChangeText={(text) => this.setState({ newMobileNumber: mobileUpTo(text, newMobileNumber) })}
            onSubmitEditing={() => void this.sendTicket()}
          />
          <QorButton text={i18n.general.continue} onPress={this.sendTicket} />
        </>
      );
    }

    /**
     * The end time is compared with undefined and not tested for truth, so a time of 0 would still
     * draw the countdown and its way to ask for another code.
     */
    renderCode() {
      const { newMobileNumber, ticketEnd } = this.state;
      return (
        <>
          <Pressable
            role="button"
            aria-label={i18n.general.return}
            onPress={() => this.goTo(StepType.Phone)}
            style={styles.back}
          >
            <QorIcon icon={Icons.right} size={20} />
          </Pressable>
          <QorText numberOfLines={3} style={styles.text}>
            {StringUtils.replacePlaceholders(i18n.authScreen.signupFormHelp2, newMobileNumber)}
          </QorText>
          <TicketInput ref={this.ticket} size={4} onInputFinished={() => void this.changeMobile()} />
          {ticketEnd !== undefined && <CounterDown endsAt={ticketEnd} onTryAgainClick={() => void this.sendTicket()} />}
        </>
      );
    }
  },
);

/**
 * The back button lies outside the flow, so the title stays centred. Its box of 44 by 44 gives the
 * icon of 20 a larger area to press.
 */
const styles = StyleSheet.create({
  body: { padding: Const.screenPaddingHorizontal, minHeight: 230 },
  title: { textAlign: 'center', marginBottom: 18 },
  text: { textAlign: 'center', marginBottom: 14 },
  back: {
    position: 'absolute',
    top: 2,
    start: 6,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
