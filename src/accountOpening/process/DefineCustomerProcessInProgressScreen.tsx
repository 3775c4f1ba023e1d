/*
 * Shows one page of the way to an account, chosen by the state that OpeningProcess holds. The
 * state prop only seeds that process. Afterwards the bank's answers change process.state, and the
 * MobX observer renders again with what page() returns for it. Questions about where the screen
 * was opened, such as isEnd, still read the prop. With a session for the login there is also an
 * Activation, which feeds the form for the code and has its own busy flag.
 */
import { reaction } from 'mobx';
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { type ButtonSpec, Const, Icons, StringUtils, i18n } from '@/foundation';
import { Loading } from '@/kit/Loading';
import type { TicketInput } from '@/kit/fields/TicketInput';
import { Banks } from '@/model/Banks';
import { BaseScreen, ScreenView, Screens, addBank } from '@/shell';
import type { DefineCustomerState } from '@/model/openingLevel';
import { Activation } from './Activation';
import { InprogressComponent } from './InprogressComponent';
import { OpeningProcess } from './OpeningProcess';
import { OtpVerification } from './OtpVerification';
import { QuestionLink } from './QuestionLink';
import { StartComponent } from './StartComponent';
import { StepProgressBar } from './StepProgressBar';
import { stepsOf } from './steps';

/**
 * The state here is the one the screen was opened with. It never follows the process, so don't
 * read it to find out where the person is now.
 */
interface Props {
  state: DefineCustomerState;
  /** Below lie the forms of an order that the person has paid, or may have paid. */
  isAfterPayment?: boolean;
  /** With "OAUTH_OTP": names the sign-up that the code from the SMS completes. */
  sessionForOAuthLogin?: string;
  /** With "RESET_PASSWORD_IS_DONE": the names of the services that have the new password. */
  affectedChannels?: string[];
}

/**
 * What differs from state to state. The frame around it, with the bar, steps, code form and
 * loading cover, is the same for each page and belongs to render().
 */
interface Page {
  title: string;
  /** Absent on the start page. */
  progress?: Omit<Parameters<typeof InprogressComponent>[0], 'bankId'>;
  /**
   * The handler may return anything, so the async methods of the process fit in without a wrapper.
   */
  buttons: (Omit<ButtonSpec, 'onPress'> & { onPress: () => unknown })[];
  links?: Parameters<typeof QuestionLink>[0][];
}

/**
 * Only the id is kept. The bank itself is looked up anew in the reaction, in page() and in
 * render(), so that each of them notices when it appears or changes.
 */
const bankId = Const.defineCustomer.QuvbankId;

/** Opened at one of these, the screen ends what the person has done below it: nothing leads back there. */
const ends: DefineCustomerState[] = [
  'INAUGURATE_DEPOSIT_IN_PROCESS',
  'OAUTH_OTP',
  'RESET_PASSWORD',
  'RESET_PASSWORD_IS_DONE',
];

/** Pages on which the steps to an account say nothing: before the start, and for those who have one. */
const withoutSteps: DefineCustomerState[] = [
  'CREATE_CUSTOMER',
  'OAUTH_OTP',
  'RESET_PASSWORD',
  'RESET_PASSWORD_IS_DONE',
];

/** Where opening an account starts, waits for the bank, and ends. */
export const DefineCustomerProcessInProgressScreen = observer(
  class DefineCustomerProcessInProgressScreen extends BaseScreen<Props> {
    /**
     * Takes the prop once, while the screen is built. A later change of the prop would not reach
     * the process.
     */
    process = new OpeningProcess(this.props.state);
    /**
     * Whether this exists also decides if render() draws the form for the code. It stays the same
     * for the life of the screen.
     */
    activation = this.props.sessionForOAuthLogin ? new Activation(this.props.sessionForOAuthLogin) : undefined;
    /**
     * Shared with OtpVerification, which reads the code from the boxes through it and shows a
     * refusal in them. The screen itself only sets the focus.
     */
    codeBoxes = createRef<InstanceType<typeof TicketInput>>();
    /** Once the bank has let the app in, the home tab shows how it arrives. */
    stopWatching = reaction(
      () => Banks.find(bankId)?.backFromDeepLinkSuccess,
      (isArriving) => {
        // A reaction doesn't run for the value it finds at first. Only a change to true while the
        // screen exists gets here, and a change back to false does nothing.
        if (isArriving) this.giveWay();
      },
    );

    /**
     * Only the waiting state asks the bank by itself. On the other pages nothing is asked until
     * the person presses something.
     */
    override componentDidMount() {
      const { state, isAfterPayment } = this.props;
      const { inquire, inquireQuietly } = this.process;
      // The methods can be taken off the process like this because its store is made with
      // autoBind. Without that, they would lose their this.
      if (state === 'INAUGURATE_DEPOSIT_IN_PROCESS') void (isAfterPayment ? inquireQuietly() : inquire());
      void this.activation?.load();
    }

    /** The page for the code has nothing else to do. */
    override onShow() {
      // Without an activation the boxes aren't rendered, the ref is null and nothing happens.
      this.codeBoxes.current?.focus();
    }

    /**
     * close() doesn't cancel a running request. It sets a flag that keeps renewPassword() from
     * asking for the face again after the screen has gone. The reaction has to be disposed of too,
     * or it would go on watching the bank and call giveWay() on an unmounted screen.
     */
    override componentWillUnmount() {
      super.componentWillUnmount();
      this.process.close();
      this.stopWatching();
    }

    /** Below may be the forms of an order that has been sent. */
    override onBackPress() {
      this.navigatePop(true);
    }

    /** While the bank is still asked, nobody knows more than when the screen was opened. */
    get steps() {
      const { state } = this.process;
      // For example, start() can move a screen opened at CREATE_CUSTOMER to the waiting state.
      // That state alone would count two steps as done, but the prop still says CREATE_CUSTOMER,
      // which counts none. Opened at the waiting state, the same page shows two.
      return stepsOf(state === 'INAUGURATE_DEPOSIT_IN_PROCESS' ? this.props.state : state);
    }

    /**
     * Judged by the prop, so the bar keeps its button while the process moves on. Opened at
     * INAUGURATE_DEPOSIT_IN_PROCESS, the screen still has "close" once the state is SIGN_UP.
     */
    get isEnd() {
      return ends.includes(this.props.state);
    }

    /**
     * After a payment the forms already lie below, so one step back reaches them. Otherwise they
     * have to be opened. It is an arrow function because page() hands it over as a bare handler.
     */
    payAgain = () => {
      if (this.props.isAfterPayment) this.navigatePop();
      else this.navigateTo({ screen: Screens.defineCustomer.inaugurateDeposit.personalInfo });
    };

    /**
     * Runs inside render(), so whatever it reads from the process and the bank is tracked, and the
     * page is built again when that changes. The switch has no default: with strict null checks, a
     * state without a case is an error at compile time.
     */
    page(): Page {
      const { startScreen, startModal, oAuthOtpScreen, processInProgressScreen: texts } = i18n.defineCustomer;
      const { start, inquire, renewPassword, isBusy, isOrdered, isPaid, isOrderUnknown } = this.process;
      const { affectedChannels = [] } = this.props;
      const bank = Banks.find(bankId);
      const back = { text: texts.back, type: 'secondary', onPress: () => this.navigatePop(true) } as const;
      const add = { text: startModal.addToZef, onPress: () => addBank(bank) };
      const forgotten = { question: texts.forgetPassHint, action: texts.forgetPass, onPress: renewPassword };
      // Someone whose bank is already connected isn't told to add it. The pages after a new
      // password choose their buttons by the same condition, so text and buttons agree.
      const customerMessage = bank?.isConnected ? texts.resetPasswordAndAddBankMessage : texts.resetPasswordMessage;
      switch (this.process.state) {
        case 'CREATE_CUSTOMER':
          return {
            title: startScreen.title,
            buttons: [{ text: startScreen.startFooterBtn, disabled: isBusy, onPress: start }],
            links: [{ question: startScreen.hasQuvBank, action: startScreen.addBank, onPress: add.onPress }, forgotten],
          };
        // When inquire() gets PERSONAL_INFO_INAUGURATE_DEPOSIT as the answer, goOn() also opens
        // the form on top. This page is then what the person finds on coming back from it.
        case 'INAUGURATE_DEPOSIT':
        case 'PERSONAL_INFO_INAUGURATE_DEPOSIT':
          return {
            title: texts.authenticate,
            progress: { title: texts.authenticateCompleted, message: texts.confirm, hasAnimation: true },
            buttons: [
              { text: texts.register, disabled: isBusy, onPress: inquire },
              // The person came here from the banks, the accounts or their credit, and goes on there.
              { ...back, onPress: () => this.navigatePop() },
            ],
          };
        // isOrdered and isPaid were fixed when the process was built, while isOrderUnknown follows
        // the current order. A paid order gives the title orderPaid with a message. An order whose
        // isPaid is false gives the title for an unknown outcome. Without any order, isPaid is
        // undefined rather than false, and the title only says that the request is being
        // processed.
        case 'INAUGURATE_DEPOSIT_IN_PROCESS':
          return {
            title: isOrdered ? startScreen.title : texts.authenticate,
            progress: {
              ...(isPaid
                ? { title: texts.orderPaid, message: texts.requestSentAndProcessing }
                : { title: isOrderUnknown ? i18n.payment.outcomeUnknownTitle : texts.requestSentAndProcessing }),
              icon: Icons.settings,
              rotate: true,
            },
            buttons: [{ text: texts.tryAgain, disabled: isBusy, onPress: inquire }, back],
          };
        // Asking again may still find the order, and then the state moves on by itself. Paying
        // again leads to the forms, by the way that payAgain picks.
        case 'ORDER_LOST':
          return {
            title: startScreen.title,
            progress: { title: texts.orderLost, message: texts.orderLostMessage, icon: Icons.error, hasError: true },
            buttons: [
              { text: texts.tryAgain, disabled: isBusy, onPress: inquire },
              { text: texts.payAgain, type: 'secondary', disabled: isBusy, onPress: this.payAgain },
            ],
          };
        // No isForgetPass is passed, so the next screen treats this as a first sign-up and not as
        // a new password.
        case 'SIGN_UP':
          return {
            title: texts.signUp,
            progress: { title: texts.inaugurateCompleted, message: texts.signUpDescription, hasAnimation: true },
            buttons: [
              { text: texts.signUp, onPress: () => this.navigateTo({ screen: Screens.defineCustomer.signup }) },
            ],
          };
        case 'RESET_PASSWORD':
          return {
            title: startModal.title,
            progress: { title: texts.quvUser, message: customerMessage, hasAnimation: true },
            buttons: bank?.isConnected ? [back] : [add, back],
            links: bank?.isConnected ? [] : [forgotten],
          };
        case 'RESET_PASSWORD_IS_DONE': {
          const { firstPartOfChannels, secondPartOfChannels, resetPasswordSuccessfully, navigateBankDetail } = texts;
          // ['A', 'B'] becomes "A,B" and is set between the two halves of the sentence. An empty
          // or absent list gives an empty string, and the title falls back to the general
          // sentence.
          const names = affectedChannels.join(',');
          return {
            title: startModal.title,
            progress: {
              title: names ? `${firstPartOfChannels}${names}${secondPartOfChannels}` : resetPasswordSuccessfully,
              message: customerMessage,
              hasAnimation: true,
            },
            buttons: [
              bank?.isConnected
                ? {
                    text: navigateBankDetail,
                    onPress: () => this.navigateTo({ screen: Screens.bank.details, props: { bank } }),
                  }
                : add,
            ],
          };
        }
        // There is no button because the form sends the code itself as soon as its last box is
        // filled. The phone number is masked before it goes into the message.
        case 'OAUTH_OTP':
          return {
            title: startScreen.title,
            progress: {
              title: oAuthOtpScreen.title,
              message: StringUtils.replacePlaceholders(
                oAuthOtpScreen.message,
                StringUtils.maskNumbers(this.activation?.phoneNumber, true),
              ),
              hasAnimation: true,
            },
            buttons: [],
          };
      }
    }

    override render() {
      const { state, isBusy } = this.process;
      // The action of a link is also its React key, so two links on one page need different
      // actions.
      const { title, progress, buttons, links = [] } = this.page();
      const { activation, isEnd } = this;
      // Gives the code form its length and lifetime. The lifetime falls back to the default only
      // when the bank has none: a 0 passes through ??, and OtpVerification then shows no
      // countdown.
      const bank = Banks.find(bankId);
      return (
        <ScreenView
          title={title}
          topBarNavigationType={isEnd ? 'close' : 'back'}
          topBarOnNavigationPress={() => this.navigatePop(isEnd)}
          footerButtons={buttons}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            {!withoutSteps.includes(state) && <StepProgressBar steps={this.steps} />}
            {progress ? (
              // A new badge plays from its beginning.
              <InprogressComponent key={state} bankId={bankId} {...progress} />
            ) : (
              <StartComponent />
            )}
            {activation && (
              <OtpVerification
                boxes={this.codeBoxes}
                otpLength={bank?.ticketLength}
                duration={bank?.ticketTtl ?? Const.ticketDefaultTimeout}
                endsAt={activation.ticketEnd}
                onSubmit={activation.complete}
                onResend={activation.resend}
              />
            )}
            {links.map((link) => (
              <QuestionLink key={link.action} {...link} />
            ))}
          </ScrollView>
          {(isBusy || activation?.isBusy) && <Loading visible type="cover" />}
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({ content: { padding: Const.screenPaddingHorizontal } });
