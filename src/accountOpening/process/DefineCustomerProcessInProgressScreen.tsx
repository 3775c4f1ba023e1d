import { observer } from 'mobx-react';
import { ScrollView, StyleSheet } from 'react-native';
import { type ButtonSpec, Const, i18n } from '@/foundation';
import { Loading } from '@/kit/Loading';
import { Banks } from '@/model/Banks';
import { BaseScreen, ScreenView, Screens, addBank } from '@/shell';
import type { DefineCustomerState } from '../DefineCustomerUtils';
import { InprogressComponent } from './InprogressComponent';
import { OpeningProcess } from './OpeningProcess';
import { StartComponent } from './StartComponent';
import { StepProgressBar } from './StepProgressBar';
import { stepsOf } from './steps';

interface Props {
  state: DefineCustomerState;
  /** The screen was opened after an order to which no answer came. */
  isOrderUnknown?: boolean;
}

interface Page {
  title: string;
  /** Absent on the start page. */
  progress?: Omit<Parameters<typeof InprogressComponent>[0], 'swiftCode'>;
  buttons: (Omit<ButtonSpec, 'onPress'> & { onPress: () => unknown })[];
}

const partnerBank = { id: Const.defineCustomer.QuvbankId, swiftCode: 'QUVBIR' };

/** Where opening an account starts, waits for the bank, and ends. */
export const DefineCustomerProcessInProgressScreen = observer(
  class DefineCustomerProcessInProgressScreen extends BaseScreen<Props> {
    process = new OpeningProcess(this.props.state, this.props.isOrderUnknown);

    override componentDidMount() {
      if (this.props.state === 'INAUGURATE_DEPOSIT_IN_PROCESS') void this.process.inquire();
    }

    override componentWillUnmount() {
      super.componentWillUnmount();
      this.process.close();
    }

    /** Below may be the forms of an order that has been sent. */
    override onBackPress() {
      this.navigatePop(true);
    }

    page(): Page {
      const { startScreen, startModal, processInProgressScreen: texts } = i18n.defineCustomer;
      const { start, inquire, isBusy } = this.process;
      const back = { text: texts.back, type: 'secondary', onPress: () => this.navigatePop(true) } as const;
      switch (this.process.state) {
        case 'CREATE_CUSTOMER':
          return {
            title: startScreen.title,
            buttons: [{ text: startScreen.startFooterBtn, disabled: isBusy, onPress: start }],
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
            progress: { title: texts.requestSentAndProcessing, badge: 'working' },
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
            progress: { title: texts.quvUser, message: texts.resetPasswordMessage, badge: 'done' },
            buttons: [{ text: startModal.addToZef, onPress: () => addBank(Banks.find(partnerBank.id)) }, back],
          };
      }
    }

    override render() {
      const { state, isBusy } = this.process;
      const { title, progress, buttons } = this.page();
      const steps = stepsOf(state);
      return (
        <ScreenView title={title} footerButtons={buttons}>
          <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
            {steps.length > 0 && <StepProgressBar steps={steps} />}
            {progress ? (
              // A new badge plays from its beginning.
              <InprogressComponent key={state} swiftCode={partnerBank.swiftCode} {...progress} />
            ) : (
              <StartComponent swiftCode={partnerBank.swiftCode} />
            )}
          </ScrollView>
          {isBusy && <Loading visible type="cover" />}
        </ScreenView>
      );
    }
  },
);

const styles = StyleSheet.create({ content: { padding: Const.screenPaddingHorizontal } });
