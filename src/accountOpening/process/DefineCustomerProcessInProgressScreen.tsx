import { reaction } from 'mobx';
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { type ButtonSpec, Const, StringUtils, i18n } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { Banks } from '@/model/Banks';
import { BaseScreen, ScreenView, Screens, addBank } from '@/shell';
import type { DefineCustomerState } from '../DefineCustomerUtils';
import type { Activation } from './Activation';
import { InprogressComponent } from './InprogressComponent';
import { OpeningProcess } from './OpeningProcess';
import { OtpVerification } from './OtpVerification';
import { QuestionLink } from './QuestionLink';
import { StartComponent } from './StartComponent';
import { StepProgressBar } from './StepProgressBar';
import { stepsOf } from './steps';

interface Props {
  state: DefineCustomerState;
  /** The screen was opened after an order to which no answer came. */
  isOrderUnknown?: boolean;
  /** With "OAUTH_OTP". */
  activation?: Activation;
  /** With "RESET_PASSWORD_IS_DONE": the names of the services that have the new password. */
  affectedChannels?: string[];
}

interface Page {
  title: string;
  /** Absent on the start page. */
  progress?: Omit<Parameters<typeof InprogressComponent>[0], 'swiftCode'>;
  buttons: (Omit<ButtonSpec, 'onPress'> & { onPress: () => unknown })[];
  links?: Parameters<typeof QuestionLink>[0][];
}

const partnerBank = { id: Const.defineCustomer.QuvbankId, swiftCode: 'QUVBIR' };

/** Opened at one of these, the screen ends what the person has done below it: nothing leads back there. */
const ends: DefineCustomerState[] = [
  'INAUGURATE_DEPOSIT_IN_PROCESS',
  'OAUTH_OTP',
  'RESET_PASSWORD',
  'RESET_PASSWORD_IS_DONE',
];

/** Where opening an account starts, waits for the bank, and ends. */
export const DefineCustomerProcessInProgressScreen = observer(
  class DefineCustomerProcessInProgressScreen extends BaseScreen<Props> {
    process = new OpeningProcess(this.props.state, this.props.isOrderUnknown);
    /** Once the bank has let the app in, the home tab shows how it arrives. */
    stopWatching = reaction(
      () => Banks.find(partnerBank.id)?.backFromDeepLinkSuccess,
      (isArriving) => {
        if (isArriving && BaseScreen.currentId === this.props.componentId) this.navigatePop(true);
      },
    );

    override componentDidMount() {
      if (this.props.state === 'INAUGURATE_DEPOSIT_IN_PROCESS') void this.process.inquire();
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.process.close();
      this.stopWatching();
    }

    /** Below may be the forms of an order that has been sent. */
    override onBackPress() {
      this.navigatePop(true);
    }

    page(): Page {
      const { startScreen, startModal, oAuthOtpScreen, processInProgressScreen: texts } = i18n.defineCustomer;
      const { start, inquire, renewPassword, isBusy, isOrderUnknown } = this.process;
      const { activation, affectedChannels = [] } = this.props;
      const bank = Banks.find(partnerBank.id);
      const back = { text: texts.back, type: 'secondary', onPress: () => this.navigatePop(true) } as const;
      const add = { text: startModal.addToZef, onPress: () => addBank(bank) };
      const forgotten = { question: texts.forgetPassHint, action: texts.forgetPass, onPress: renewPassword };
      const customerMessage = bank?.isConnected ? texts.resetPasswordAndAddBankMessage : texts.resetPasswordMessage;
      switch (this.process.state) {
        case 'CREATE_CUSTOMER':
          return {
            title: startScreen.title,
            buttons: [{ text: startScreen.startFooterBtn, disabled: isBusy, onPress: start }],
            links: [{ question: startScreen.hasQuvBank, action: startScreen.addBank, onPress: add.onPress }, forgotten],
          };
        case 'INAUGURATE_DEPOSIT':
        case 'PERSONAL_INFO_INAUGURATE_DEPOSIT':
          return {
            title: texts.authenticate,
            progress: { title: texts.authenticateCompleted, message: texts.confirm, badge: 'done' },
            buttons: [{ text: texts.register, disabled: isBusy, onPress: inquire }, back],
          };
        case 'INAUGURATE_DEPOSIT_IN_PROCESS':
          return {
            title: texts.authenticate,
            progress: {
              title: isOrderUnknown ? i18n.payment.outcomeUnknownTitle : texts.requestSentAndProcessing,
              badge: 'working',
            },
            buttons: [{ text: texts.tryAgain, disabled: isBusy, onPress: inquire }, back],
          };
        case 'ORDER_LOST':
          return {
            title: startScreen.title,
            progress: { title: texts.orderLost, message: texts.orderLostMessage, badge: 'problem' },
            buttons: [{ text: texts.payAgain, onPress: () => this.navigatePop() }, back],
          };
        case 'SIGN_UP':
          return {
            title: texts.signUp,
            progress: { title: texts.inaugurateCompleted, message: texts.signUpDescription, badge: 'done' },
            buttons: [
              { text: texts.signUp, onPress: () => this.navigateTo({ screen: Screens.defineCustomer.signup }) },
            ],
          };
        case 'RESET_PASSWORD':
          return {
            title: startModal.title,
            progress: { title: texts.quvUser, message: customerMessage, badge: 'done' },
            buttons: bank?.isConnected ? [back] : [add, back],
            links: bank?.isConnected ? [] : [forgotten],
          };
        case 'RESET_PASSWORD_IS_DONE': {
          const { firstPartOfChannels, secondPartOfChannels, resetPasswordSuccessfully, navigateBankDetail } = texts;
          const names = affectedChannels.join(',');
          return {
            title: startModal.title,
            progress: {
              title: names ? `${firstPartOfChannels}${names}${secondPartOfChannels}` : resetPasswordSuccessfully,
              message: customerMessage,
              badge: 'done',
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
        case 'OAUTH_OTP':
          return {
            title: startScreen.title,
            progress: {
              title: oAuthOtpScreen.title,
              message: StringUtils.replacePlaceholders(
                oAuthOtpScreen.message,
                StringUtils.maskNumbers(activation?.phoneNumber, true),
              ),
              badge: 'done',
            },
            buttons: [],
          };
      }
    }

    override render() {
      const { state, isBusy } = this.process;
      const { title, progress, buttons, links = [] } = this.page();
      const { activation } = this.props;
      const steps = stepsOf(state);
      return (
        <ScreenView
          title={title}
          topBarNavigationType={ends.includes(this.props.state) ? 'close' : 'back'}
          footerButtons={buttons}
        >
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            {steps.length > 0 && <StepProgressBar steps={steps} />}
            {progress ? (
              // A new badge plays from its beginning.
              <InprogressComponent key={state} swiftCode={partnerBank.swiftCode} {...progress} />
            ) : (
              <StartComponent swiftCode={partnerBank.swiftCode} />
            )}
            {activation && <OtpVerification activation={activation} bank={Banks.find(partnerBank.id)} />}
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
