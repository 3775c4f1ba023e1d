/*
 * Moves a person through two steps in one sheet: a field for the number, then boxes for the code,
 * with isCodeSent choosing which is drawn. The pending object belongs to the caller and is written
 * in place, so it outlives the sheet: its mobile is set once sending has not failed, and cleared
 * on going back. The component's own state lasts only as long as the sheet. Both requests share
 * isBusy, which draws the cover and turns away a second start.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Icons, type Sheet, StringUtils, i18n, showModal, showNotification } from '@/foundation';
import { ticketRefusal } from '@/auth';
import { CounterDown } from '@/kit/fields/CounterDown';
import { Loading } from '@/kit/Loading';
import { QorButton } from '@/kit/QorButton';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { TicketInput } from '@/kit/fields/TicketInput';
import { mobileUpTo } from '@/kit/fields/typing';
import { User } from '@/model/User';
import { textOfFailure } from '@/services';
import { changeNumber, numberProblem, sendCode } from './changeNumber';

/** The new number that a code was sent to. The profile keeps it while the sheet is closed. */
export interface PendingNumber {
  /**
   * When set, the sheet opens at the code boxes for this number; when undefined, it opens at the
   * number field.
   */
  mobile?: string;
  /** Until when the code is valid. */
  ticketEnd?: number;
}

/**
 * An unfinished change is taken up again only if the caller passes the same object at each
 * opening, because the component writes to that object and not to a copy.
 */
export const showPhoneNumberEdit = (pending: PendingNumber) =>
  showModal({
    title: i18n.phoneEdit.phoneTitle,
    showHeader: false,
    innerView: (sheet) => <PhoneNumberEdit pending={pending} sheet={sheet} />,
  });

/** Moves the account to another mobile number: the number, then the code that was sent to it. */
export const PhoneNumberEdit = observer(
  class PhoneNumberEdit extends Component<
    { pending: PendingNumber; sheet: Sheet },
    { newMobileNumber: string; isCodeSent: boolean; isBusy: boolean }
  > {
    /**
     * Read once, when the content mounts. With a pending 09120000002 the code boxes for that
     * number show at once. Without one the field starts with the account's present number, which
     * numberProblem refuses until it is edited, or empty if there is none.
     */
    override state = {
      newMobileNumber: this.props.pending.mobile ?? User.getInstance().mobile ?? '',
      isCodeSent: Boolean(this.props.pending.mobile),
      isBusy: false,
    };
    /**
     * Only one of the two inputs is mounted at a time, so the other ref is null. That is why the
     * calls on both are optional.
     */
    field = createRef<InstanceType<typeof QorTextInput>>();
    ticket = createRef<InstanceType<typeof TicketInput>>();

    sendTicket = async () => {
      const { newMobileNumber, isBusy } = this.state;
      // A send can start from the button, the keyboard's submit key or the countdown's try again,
      // so a start during a running request is dropped here.
      if (isBusy) return;
      // Checked before isBusy is set: a refused number sends nothing and leaves no cover over the
      // field that shows the problem.
      const problem = numberProblem(newMobileNumber);
      if (problem) {
        this.field.current?.showError(problem);
        return;
      }
      this.setState({ isBusy: true });
      try {
        this.props.pending.ticketEnd = await sendCode(newMobileNumber);
      } catch (failure) {
        // The cover stays as long as isBusy is set, so it has to fall on this path too. The step
        // is left alone: a failed first send stays at the number field, a failed repeat at the
        // code boxes.
        this.setState({ isBusy: false });
        showNotification('error', textOfFailure(failure));
        return;
      }
      this.props.pending.mobile = newMobileNumber;
      // The focus waits for the callback because the code boxes are mounted by the render that
      // isCodeSent brings about. Before it the ref is still null.
      this.setState({ isBusy: false, isCodeSent: true }, () => {
        this.ticket.current?.focus();
      });
    };

    changeMobile = async () => {
      const ticket = this.ticket.current?.getTicket();
      if (!ticket || this.state.isBusy) return;
      this.setState({ isBusy: true });
      try {
        if (await changeNumber(this.state.newMobileNumber, ticket)) {
          this.props.pending.mobile = undefined;
          this.props.sheet.close();
          return;
        }
        this.ticket.current?.clear();
      } catch (failure) {
        // isBusy falls only after this wait, so the cover stays until the text of the refusal is
        // there.
        this.ticket.current?.refuse(await ticketRefusal(failure));
      }
      this.setState({ isBusy: false });
    };

    backToNumber = () => {
      // The next opening then starts at the field. newMobileNumber stays in the state, so a
      // mistyped number can be corrected instead of typed again.
      this.props.pending.mobile = undefined;
      this.setState({ isCodeSent: false });
    };

    override render() {
      const { isCodeSent, isBusy } = this.state;
      return (
        <View style={styles.body}>
          <QorText fontWeight="semiBold" style={styles.title}>
            {isCodeSent ? i18n.phoneEdit.codeTitle : i18n.phoneEdit.phoneTitle}
          </QorText>
          {isCodeSent ? this.renderCode() : this.renderNumber()}
          {isBusy && <Loading visible type="cover" width={80} height={80} />}
        </View>
      );
    }

    /**
     * What is kept is the result of mobileUpTo, which gets the typed text together with the number
     * before the change, and not the raw text.
     */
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
     * This step has no button to confirm: filling the last box starts changeMobile. The
     * countdown's try again goes through sendTicket, with the same number.
     */
    renderCode() {
      return (
        <>
          <Pressable role="button" aria-label={i18n.general.return} onPress={this.backToNumber} style={styles.back}>
            <QorIcon icon={Icons.right} size={20} />
          </Pressable>
          <QorText numberOfLines={3} style={styles.text}>
            {StringUtils.replacePlaceholders(i18n.authScreen.signupFormHelp2, this.state.newMobileNumber)}
          </QorText>
          <TicketInput ref={this.ticket} size={4} onInputFinished={() => void this.changeMobile()} />
          <CounterDown endsAt={this.props.pending.ticketEnd} onTryAgainClick={() => void this.sendTicket()} />
        </>
      );
    }
  },
);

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
