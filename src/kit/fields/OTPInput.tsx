import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { i18n } from '@/foundation';
import { QorTextInput } from './QorTextInput';
import { hearMessages } from './hearMessages';
import { extractCode } from './otp';
import { onClock, secondsUntil } from './secondsUntil';

interface Props {
  title: string;
  maxLength?: number;
  /** Until when the last code is valid, in epoch milliseconds. No other can be asked for before. */
  expiredIsoTime?: number;
  /** Asks for a code. The field shows that it waits until the promise has settled. */
  onPress: () => Promise<unknown>;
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
}

/** The field for a one-time code that the bank sends when asked. */
export const OTPInput = observer(
  class OTPInput extends Component<Props, State> {
    override state: State = { otpValue: '', loading: false };
    field = createRef<InstanceType<typeof QorTextInput>>();
    stopHearing: (() => void) | undefined;

    override componentDidMount() {
      this.stopHearing = hearMessages(this.hear);
    }

    override componentWillUnmount() {
      this.stopHearing?.();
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

    press = async () => {
      this.setState({ loading: true });
      await this.props.onPress();
      this.setState({ loading: false });
    };

    override render() {
      const { title, maxLength, expiredIsoTime, error, testId } = this.props;
      const { otpValue, loading } = this.state;
      const remaining = expiredIsoTime ? secondsUntil(expiredIsoTime) : 0;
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
