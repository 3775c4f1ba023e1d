/*
 * Draws the second PIN, CVV2 and expiry fields, and sends the request for a PIN. The typed values
 * stay in the fields: a parent reads them through the getters on this component's ref, and hears
 * through onChange only that something has changed. Focus runs from the completed PIN to the CVV2
 * and on to the expiry month, and back to the CVV2 when the month is emptied. Error texts come
 * from the parent, one for the PIN and one shared by the other two fields.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, TestIds, i18n, showNotification } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { FieldError } from '@/kit/fields/FieldError';
import type { OTPInput } from '@/kit/fields/OTPInput';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { PaymentCodeInput } from '../PaymentCodeInput';
import { ExpireDateInput } from './ExpireDateInput';
import { askBank, askPaymentService } from './askForSecondPin';

const ids = TestIds.paymentModal.fromCardInputs;
const secondPinLength = 15;

interface Props {
  /** The number of the card that pays. */
  pan: string;
  /** The card's bank, and the card that receives the money. Without them the partner bank is paid, and sends the PIN. */
  transfer?: { bankId: number; destinationPan: string };
  amount: Amount;
  /** Seconds for which a requested PIN is valid. */
  ticketTtl: number;
  /**
   * Read once, when the expiry field is created; a later change doesn't alter what that field
   * shows.
   */
  expireDateCard?: string;
  /** What is wrong with the PIN, or with the other two fields. */
  errors?: { ticket?: string; card?: string };
  /**
   * The names match the keys of errors, so a parent can tell which text the change concerns. Both
   * the CVV2 and the date report "card".
   */
  onChange?: (field: 'ticket' | 'card') => void;
}

/** The fields for a payment from a card: the second PIN from an SMS, the CVV2 and the expiry date. */
export const CardTransfer = observer(
  class CardTransfer extends Component<Props> {
    otp = createRef<InstanceType<typeof OTPInput>>();
    cvv2 = createRef<InstanceType<typeof QorTextInput>>();
    expiry = createRef<InstanceType<typeof ExpireDateInput>>();

    /**
     * Gives an empty string while the field isn't mounted, whereas the CVV2 getter gives undefined
     * and the date getters give null.
     */
    getTicket() {
      return this.otp.current?.getValue() ?? '';
    }

    getCvv2() {
      return this.cvv2.current?.getValue();
    }

    /**
     * Year before month, as in "0712" for month 12 of year 07. Null also stands for a date of
     * which one half is still empty.
     */
    getExpireDate() {
      return this.expiry.current?.getValue() ?? null;
    }

    getMonthDate() {
      return this.expiry.current?.getMonthValue() ?? null;
    }

    getYearDate() {
      return this.expiry.current?.getYearValue() ?? null;
    }

    /**
     * Resolves to true once the request has gone through, and to false if the card number is too
     * short, in which case nothing is requested. A failed request rejects, so the notice that the
     * PIN was sent is skipped and the caller has to handle the error.
     */
    requestPin = async () => {
      const { pan, transfer, amount } = this.props;
      if (pan.length < Const.maxCardLength) {
        showNotification('error', i18n.payment.panIsRequired);
        return false;
      }
      // With a transfer, the request names the card's bank and the receiving card; without one,
      // only the paying card and the amount are passed on.
      await (transfer ? askBank(pan, transfer, amount) : askPaymentService(pan, amount));
      showNotification('info', i18n.payment.otpSent);
      return true;
    };

    /**
     * The parent is told first, on every change including the last digit. A full CVV2 then moves
     * the focus to the month, which is where the expiry field's focus() leads.
     */
    changeCvv2 = (text: string) => {
      this.changeCard();
      if (text.length === Const.maxCVV2Length) this.expiry.current?.focus();
    };

    changeCard = () => this.props.onChange?.('card');

    focusCvv2 = () => this.cvv2.current?.focus();

    override render() {
      // The purpose given to the PIN field leaves source undefined until the card number has its
      // full length, so a half-typed number never counts as the paying card.
      const { pan, transfer, amount, ticketTtl, expireDateCard, errors, onChange } = this.props;
      return (
        <View>
          <PaymentCodeInput
            ref={this.otp}
            maxLength={secondPinLength}
            onComplete={this.focusCvv2}
            onChange={() => onChange?.('ticket')}
            error={errors?.ticket}
            request={this.requestPin}
            expirationTime={ticketTtl}
            otpObjectStorage={{
              amount: amount.value,
              source: pan.length < Const.maxCardLength ? undefined : pan,
              destination: transfer?.destinationPan,
            }}
            testId={ids.otpInput.id}
          />
          <QorTextInput
            ref={this.cvv2}
            isNumber
            isSecure
            inputDirection="center"
            isEnglishDigit
            maxLength={Const.maxCVV2Length}
            onChangeText={this.changeCvv2}
            placeholder="CVV2"
            testID={ids.cvv2Input.id}
          />
          <QorText style={styles.label}>{i18n.general.expireDate}</QorText>
          <ExpireDateInput
            ref={this.expiry}
            expireDateCard={expireDateCard}
            cvv2Focus={this.focusCvv2}
            onChange={this.changeCard}
          />
          <FieldError isBelowMargin>{errors?.card}</FieldError>
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({ label: { marginBottom: 6 } });
