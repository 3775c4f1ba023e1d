import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Const, i18n } from '@/foundation';
import { QorTextInput } from './QorTextInput';
import { hearMessages } from './hearMessages';
import { extractCode } from './otp';
import { type CodePurpose, forgetCode, getOtpTimer, keepCode } from './otpTimer';
import { onClock, secondsUntil } from './secondsUntil';

interface Props {
  title: string;
  maxLength?: number;
  /** The payment that the code is for. */
  otpObjectStorage: CodePurpose;
  /** For how many seconds a code is valid. */
  expirationTime?: number;
  /** Until when the last code is valid, in epoch milliseconds, if the owner knows better than what the field has stored. */
  expiredIsoTime?: number;
  /** Asks for a code. Once it was sent, the owner calls `startTimer`, and `startLoading(false)` if it could not be. */
  onPress: () => unknown;
  onChange?: () => void;
  /** Why the code was not taken; the owner drops it once the code changes. */
  error?: string;
  /** Called when the person has typed the whole code, not when a message has brought it. */
  onComplete?: () => void;
  testId?: string;
}

interface State {
  otpValue: string;
  loading: boolean;
  /** The last code that was sent: for which payment, and until when it is valid. */
  sent?: { payment: string; expiresAt: number | undefined };
}

/**
 * The field for a one-time code that the bank sends when asked. While a code is valid, no other can be asked for, also if the
 * same payment is opened again.
 */
export const OTPInput = observer(
  class OTPInput extends Component<Props, State> {
    override state: State = { otpValue: '', loading: false };
    field = createRef<InstanceType<typeof QorTextInput>>();
    stopHearing: (() => void) | undefined;
    /** The payment for which a code was asked. Its amount may change while the code is on its way. */
    asked = this.props.otpObjectStorage;
    wasCounting = false;

    override componentDidMount() {
      this.stopHearing = hearMessages(this.hear);
      void this.resume();
    }

    override componentDidUpdate({ otpObjectStorage }: Readonly<Props>) {
      const isCounting = this.remaining > 0;
      if (JSON.stringify(otpObjectStorage) !== this.payment) void this.resume();
      else if (this.wasCounting && !isCounting) void forgetCode();
      this.wasCounting = isCounting;
    }

    override componentWillUnmount() {
      this.stopHearing?.();
    }

    get payment() {
      return JSON.stringify(this.props.otpObjectStorage);
    }

    /** The seconds until another code can be asked for. One for another payment is of no use. */
    get remaining() {
      const { sent } = this.state;
      return sent?.expiresAt && sent.payment === this.payment ? secondsUntil(sent.expiresAt) : 0;
    }

    /** Goes on with the countdown of an earlier time, unless a newer code has come meanwhile. */
    async resume() {
      // The person still has to type which card pays: it may be the one for which there is a code.
      if (!this.props.otpObjectStorage.source) return;
      const { payment } = this;
      const kept = await getOtpTimer(this.props.otpObjectStorage);
      const expiresAt = kept && (this.props.expiredIsoTime ?? kept);
      this.setState(({ sent }) => (sent?.payment === payment ? null : { sent: { payment, expiresAt } }));
    }

    startLoading(loading: boolean) {
      this.setState({ loading });
    }

    startTimer() {
      const { expirationTime = Const.ticketDefaultTimeout } = this.props;
      const expiresAt = Date.now() + expirationTime * 1000;
      this.setState({ loading: false, sent: { payment: JSON.stringify(this.asked), expiresAt } });
      void keepCode(this.asked, expiresAt);
    }

    getValue() {
      return this.state.otpValue;
    }

    focus() {
      this.field.current?.focus();
    }

    change = (otpValue: string) => {
      this.setState({ otpValue });
      this.props.onChange?.();
      if (this.props.maxLength && otpValue.length >= this.props.maxLength) this.props.onComplete?.();
    };

    hear = (message: string) => {
      const code = extractCode(message);
      if (code) {
        this.setState({ otpValue: code });
        this.props.onChange?.();
      }
      return true;
    };

    press = () => {
      this.asked = this.props.otpObjectStorage;
      this.startLoading(true);
      return this.props.onPress();
    };

    override render() {
      const { title, maxLength, error, testId } = this.props;
      const { otpValue, loading } = this.state;
      const { remaining } = this;
      const counting = remaining > 0;
      return (
        <QorTextInput
          ref={this.field}
          isNumber
          isSecure
          inputDirection="center"
          autoComplete="one-time-code"
          value={otpValue}
          onChangeText={this.change}
          placeholder={title}
          staticSubText={error}
          testID={testId}
          {...(maxLength && { maxLength })}
          loadingBtn={loading}
          innerButtonWidth={130}
          innerButton={{
            size: 'small',
            type: 'secondary',
            borderColor: 'primary',
            disabled: counting,
            text: counting ? onClock(remaining).join(':') : `${i18n.payment.get} ${title}`,
            onPress: this.press,
          }}
        />
      );
    }
  },
);
