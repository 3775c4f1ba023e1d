import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Const, StorageUtils, i18n } from '@/foundation';
import { AppState, type Subscription } from '@/native';
import { QorTextInput } from './QorTextInput';
import { hearMessages } from './hearMessages';
import { extractCode } from './otp';

const { otpTimer } = Const.storageKeys;
const finished = 'finished';
const two = (value: number) => String(value).padStart(2, '0');

/** The payment that a code is for. */
export interface OtpPurpose {
  amount: unknown;
  source: unknown;
  destination: unknown;
}

interface Props {
  title: string;
  maxLength?: number | undefined;
  /** Seconds of a full countdown. */
  expirationTime?: number | undefined;
  /** When the code that was last asked for expires, in epoch milliseconds. */
  expiredIsoTime?: number | undefined;
  otpObjectStorage: OtpPurpose;
  onPress: () => void;
  onChange?: (() => void) | undefined;
  /** Why the code was not taken; the owner drops it once the code changes. */
  error?: string | undefined;
  onComplete?: (() => void) | undefined;
  testId?: string | undefined;
}

interface State {
  otpValue: string;
  loading: boolean;
  /** Seconds left, while the button can't ask for another code. */
  remaining: number | undefined;
}

/** The field for a one-time code that the bank sends when asked. */
export const OTPInput = observer(
  class OTPInput extends Component<Props, State> {
    override state: State = { otpValue: '', loading: false, remaining: undefined };
    field = createRef<InstanceType<typeof QorTextInput>>();
    timer: ReturnType<typeof setInterval> | undefined;
    stopHearing: (() => void) | undefined;
    appState: Subscription | undefined;
    shown = false;

    override componentDidMount() {
      this.shown = true;
      this.appState = AppState.addListener((state) => state === 'active' && this.counterDownHandling());
      this.stopHearing = hearMessages(this.hear);
      void this.getOtpTimer();
    }

    override componentWillUnmount() {
      this.shown = false;
      this.appState?.remove();
      clearInterval(this.timer);
      this.stopHearing?.();
    }

    getValue() {
      return this.state.otpValue;
    }

    focus() {
      this.field.current?.focus();
    }

    startLoading(loading: boolean) {
      this.setState({ loading });
    }

    startTimer(seconds = this.props.expirationTime ?? Const.ticketDefaultTimeout) {
      clearInterval(this.timer);
      const end = Date.now() + seconds * 1000;
      this.setState({ loading: false, remaining: seconds });
      const record = { expireTime: String(end), ...this.props.otpObjectStorage };
      void StorageUtils.setItem(otpTimer, JSON.stringify(record));
      this.timer = setInterval(() => this.tick(end), 1000);
    }

    /** Counts by the clock: a browser in the background skips seconds. */
    tick(end: number) {
      const remaining = Math.round((end - Date.now()) / 1000);
      if (remaining > 0) return this.setState({ remaining });
      clearInterval(this.timer);
      this.setState({ remaining: undefined });
      void StorageUtils.setItem(otpTimer, finished);
    }

    /** Goes on counting for the code that was already sent. */
    counterDownHandling() {
      const left = Math.round(((this.props.expiredIsoTime ?? 0) - Date.now()) / 1000);
      if (left > 0) this.startTimer(left);
    }

    async getOtpTimer() {
      const stored = await StorageUtils.getItem(otpTimer);
      if (stored === finished || !this.shown) return;
      try {
        const record = JSON.parse(stored ?? '{}') as Partial<OtpPurpose>;
        const { amount, source, destination } = this.props.otpObjectStorage;
        const same = record.amount === amount && record.source === source && record.destination === destination;
        if (same) this.counterDownHandling();
        else await StorageUtils.setItem(otpTimer, finished);
      } catch {
        // Nothing that this field wrote.
      }
    }

    change = (otpValue: string) => {
      this.setState({ otpValue });
      this.props.onChange?.();
      if (this.props.maxLength && otpValue.length >= this.props.maxLength) this.props.onComplete?.();
    };

    hear = (message: string) => {
      const code = extractCode(message);
      if (code) this.change(code);
      return true;
    };

    press = () => {
      this.startLoading(true);
      this.props.onPress();
    };

    override render() {
      const { title, maxLength, error, testId } = this.props;
      const { otpValue, loading, remaining } = this.state;
      const counting = remaining !== undefined;
      return (
        <QorTextInput
          ref={this.field}
          isNumber
          isSecure
          centerTextAlign
          autoComplete="one-time-code"
          value={otpValue}
          onChangeText={this.change}
          placeholder={title}
          staticSubText={error}
          status={error ? 'error' : 'default'}
          testID={testId}
          {...(maxLength && { maxLength })}
          loadingBtn={loading}
          innerButtonWidth={130}
          innerButton={{
            size: 'small',
            type: 'secondary',
            borderColor: 'primary',
            disabled: counting,
            text: counting
              ? `${two(Math.floor(remaining / 60))}:${two(remaining % 60)}`
              : `${i18n.payment.get} ${title}`,
            onPress: this.press,
          }}
        />
      );
    }
  },
);
