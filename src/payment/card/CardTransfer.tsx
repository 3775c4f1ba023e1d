import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, StorageUtils, TestIds, i18n, showNotification } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { OTPInput } from '@/kit/fields/OTPInput';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { Services, textOfFailure } from '@/services';
import type { TransferInfo } from '@/transfer/send/parties';
import { ExpireDateInput } from './ExpireDateInput';

const ids = TestIds.paymentModal.fromCardInputs;
const secondPinLength = 15;
const { paymentServiceId } = Const.defineCustomer;

interface Props {
  /** The paying card with its bank, and the receiving card. */
  transferInfo: TransferInfo;
  amount: Amount;
  /** Seconds for which a requested PIN is valid. */
  ticketTtl: number;
  /** The PIN is sent by the partner bank's payment service instead of the card's bank. */
  paymentOtp?: boolean;
  expireDateCard?: string | undefined;
  originalDestination?: object;
  /** When a PIN that was requested earlier for this payment expires, in epoch milliseconds. */
  expiredIsoTime?: number | undefined;
}

/** What a payment from a card takes: the second PIN from an SMS, the CVV2 and the expiry date. */
export const CardTransfer = observer(
  class CardTransfer extends Component<Props, { expiredIsoTimeTicket: number | undefined }> {
    override state = { expiredIsoTimeTicket: this.props.expiredIsoTime };
    otp = createRef<InstanceType<typeof OTPInput>>();
    cvv2 = createRef<InstanceType<typeof QorTextInput>>();
    expiry = createRef<InstanceType<typeof ExpireDateInput>>();

    getTicket() {
      return this.otp.current?.getValue() ?? '';
    }

    getCvv2() {
      return this.cvv2.current?.getValue();
    }

    getExpireDate() {
      return this.expiry.current?.getValue() ?? null;
    }

    getMonthDate() {
      return this.expiry.current?.getMonthValue() ?? null;
    }

    getYearDate() {
      return this.expiry.current?.getYearValue() ?? null;
    }

    requestPin = async () => {
      const { value, bankId } = this.props.transferInfo.source!;
      if (this.props.paymentOtp && !value.pan && !value.depositNumber) {
        this.failed(i18n.payment.panIsRequired);
        return;
      }
      try {
        await (this.props.paymentOtp ? this.askPaymentService(value.pan!) : this.askBank(bankId, value.pan!));
        this.setState({ expiredIsoTimeTicket: Date.now() + this.props.ticketTtl * 1000 });
        this.otp.current?.startTimer();
        showNotification('info', i18n.payment.otpSent);
      } catch (failure) {
        this.failed(textOfFailure(failure));
      }
    };

    failed(title: string) {
      this.otp.current?.startLoading(false);
      showNotification('error', title);
    }

    askBank(bankId: number, pan: string) {
      const { originalDestination = {}, amount } = this.props;
      const cardInfoDto = { pan };
      return Services.transfer.otpCard({
        bankId,
        cardInfoDto,
        destinationBankAccountInfo: originalDestination,
        amount: amount.value,
      });
    }

    async askPaymentService(pan: string) {
      let serviceId = await StorageUtils.getItem(paymentServiceId);
      if (!serviceId) {
        serviceId = String((await Services.defineCustomer.paymentPreview()).serviceId);
        await StorageUtils.setItem(paymentServiceId, serviceId);
      }
      await Services.transfer.otpPayment({
        cardInfoDto: { pan },
        amount: this.props.amount.value,
        paymentType: 'PAYMENT_SERVICE',
        paymentDetail: { paymentServiceDetail: { paymentServiceId: serviceId } },
      });
    }

    changeCvv2 = (text: string) => {
      if (text.length === Const.maxCVV2Length) this.expiry.current?.focus();
    };

    focusCvv2 = () => this.cvv2.current?.focus();

    override render() {
      const { transferInfo, amount, ticketTtl, expireDateCard } = this.props;
      return (
        <View>
          <OTPInput
            ref={this.otp}
            title={i18n.payment.secondPin}
            maxLength={secondPinLength}
            onComplete={this.focusCvv2}
            onPress={() => void this.requestPin()}
            expirationTime={ticketTtl}
            expiredIsoTime={this.state.expiredIsoTimeTicket}
            otpObjectStorage={{
              amount: amount.value,
              source: transferInfo.source?.value.pan,
              destination: transferInfo.destination?.value.pan,
            }}
            testId={ids.otpInput.id}
          />
          <QorTextInput
            ref={this.cvv2}
            isNumber
            isSecure
            centerTextAlign
            isEnglishDigit
            maxLength={Const.maxCVV2Length}
            onChangeText={this.changeCvv2}
            placeholder="CVV2"
            testID={ids.cvv2Input.id}
          />
          <QorText style={styles.label}>{i18n.general.expireDate}</QorText>
          <ExpireDateInput ref={this.expiry} expireDateCard={expireDateCard} cvv2Focus={this.focusCvv2} />
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({ label: { marginBottom: 6 } });
