/*
 * Keeps the card number and the current problem in its own state, while the PIN, CVV2 and expiry
 * date stay inside CardTransfer and are read through a ref. The owner of the form calls takeCard
 * when the person wants to pay, and showRefusal if the payment was turned down. A problem that
 * names a field is shown at that field, one without a field as a notice below the form, and
 * editing clears either kind.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ClipboardUtils, Const, i18n } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { Amount } from '@/kit/fields/Amount';
import { CardInput } from '@/kit/fields/CardInput';
import { scanButton } from '@/kit/scanner/scanButton';
import { AppState } from '@/native';
import { NothingTaken } from '@/payment/NothingTaken';
import { CardTransfer } from '@/payment/card/CardTransfer';
import { textOfFailure } from '@/services';

interface Problem {
  /**
   * Left out when the problem concerns the whole payment and not one field.
   */
  field?: 'pan' | 'ticket' | 'card';
  text: string;
}

/** The fields for paying the partner bank from any card. */
export const CardPayment = observer(
  class CardPayment extends Component<{ amount: number }, { pan: string; problem: Problem | undefined }> {
    /**
     * The cast keeps the type of problem wide; from the bare undefined, TypeScript would not infer
     * that a Problem can follow.
     */
    override state = { pan: '', problem: undefined as Problem | undefined };
    card = createRef<InstanceType<typeof CardTransfer>>();
    /**
     * The person may leave to copy the number in another app, so the clipboard is read again
     * whenever this app becomes active. The listener outlives renders and must be removed on
     * unmount.
     */
    returns = AppState.addListener((state) => state === 'active' && void this.readClipboard());

    override componentDidMount() {
      void this.readClipboard();
    }

    override componentWillUnmount() {
      this.returns.remove();
    }

    changePan = (pan: string) => this.setState({ pan, problem: undefined });

    /** Fills in a copied card number. */
    async readClipboard() {
      const copied = await ClipboardUtils.getCardFromClipboard();
      // The state is checked after the clipboard has answered, so a number typed in the meantime
      // is not overwritten.
      if (copied && !this.state.pan) this.changePan(copied);
    }

    /** What the person has typed, or nothing while a field is missing: then it is marked. */
    takeCard() {
      // Needs the mounted form, since the ref to CardTransfer is null before that.
      const { pan } = this.state;
      const [pin, cvv2, expireDate] = [
        this.card.current!.getTicket(),
        this.card.current!.getCvv2(),
        this.card.current!.getExpireDate(),
      ];
      const { panLength } = i18n.validation;
      const { EmptyInputValidation } = i18n.exceptions;
      // The first failing check wins, so one problem is marked at a time. With a short card number
      // and an empty PIN, the number is marked first, and the PIN after the next press.
      if (pan.length !== Const.maxCardLength) this.setState({ problem: { field: 'pan', text: panLength } });
      else if (!pin) this.setState({ problem: { field: 'ticket', text: EmptyInputValidation } });
      else if (!cvv2 || !expireDate) this.setState({ problem: { field: 'card', text: EmptyInputValidation } });
      else {
        // What the last try said about the money doesn't hold for the next one.
        this.forgetProblem();
        return { pan, pin, cvv2, expireDate };
      }
      return undefined;
    }

    /** The bank has refused, and taken no money. */
    showRefusal(failure: unknown) {
      // Having no field, this replaces any mark on a field and appears as the notice below the
      // form.
      this.setState({ problem: { text: textOfFailure(failure) } });
    }

    forgetProblem = () => this.setState({ problem: undefined });

    errorOf(field: Problem['field']) {
      const { problem } = this.state;
      // A refusal has no field, so it matches none of the named ones and doesn't appear under an
      // input.
      return problem?.field === field ? problem?.text : undefined;
    }

    override render() {
      const { pan, problem } = this.state;
      return (
        <View style={styles.form}>
          <QorText fontWeight="semiBold" style={styles.heading}>
            {i18n.payment.enterPaymentInfoFromCard}
          </QorText>
          <CardInput
            hideCardIcon
            digits={pan}
            onChange={this.changePan}
            staticSubText={this.errorOf('pan')}
            {...scanButton('CARD', this.changePan)}
          />
          <CardTransfer
            ref={this.card}
            pan={pan}
            amount={new Amount(this.props.amount)}
            ticketTtl={Const.ticketDefaultTimeout}
            errors={{ ticket: this.errorOf('ticket'), card: this.errorOf('card') }}
            onChange={this.forgetProblem}
          />
          {problem && !problem.field && <NothingTaken reason={problem.text} />}
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  form: { paddingHorizontal: Const.screenPaddingHorizontal },
  heading: { marginBottom: 14 },
});
