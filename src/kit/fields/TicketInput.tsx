import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, TestIds, i18n, showNotification } from '@/foundation';
import { Keyboard, Platform, SmsUserConsent } from '@/native';
import { FieldError } from './FieldError';
import { QorTextInput } from './QorTextInput';
import { movesLess } from '../movesLess';
import { hearMessages } from './hearMessages';

/** The boxes swell once and swing back. */
const pulse = { scale: [1, 1.05, 0.98, 1.01, 1] };
const PULSE_DURATION = 800;
const finishDelay = 300;

interface Props {
  size: number;
  onInputFinished: () => void;
}

type Status = 'default' | 'success' | 'error';

interface State {
  status: Status;
  editable: boolean;
  value: string[];
  /** Why the last code was refused, or no other one was sent. It stays until a new one is begun. */
  refusal: string | undefined;
}

/** The code from an SMS, a box for each digit. It fills itself when the phone hands the message over. */
export const TicketInput = observer(
  class TicketInput extends Component<Props, State> {
    override state: State = {
      status: 'default',
      editable: true,
      value: Array<string>(this.props.size).fill(''),
      refusal: undefined,
    };
    /** Newer than the state, because several boxes can change before the next update. */
    ticket = [...this.state.value];
    boxes = Array.from({ length: this.props.size }, () => createRef<InstanceType<typeof QorTextInput>>());
    row = createRef<HTMLElement>();
    stopHearing: (() => void) | undefined;
    finishing: ReturnType<typeof setTimeout> | undefined;

    override componentDidMount() {
      this.restart();
    }

    override componentWillUnmount() {
      clearTimeout(this.finishing);
      this.stopHearing?.();
    }

    getTicket() {
      return this.ticket.join('');
    }

    isValid() {
      return this.ticket.slice(0, this.props.size).every(Boolean);
    }

    focus() {
      this.boxes[0]?.current?.focus();
    }

    /** An empty code begins at its first digit, whichever box is tapped. */
    focused(position: number) {
      if (position && !this.getTicket()) this.focus();
    }

    clear() {
      this.write(this.ticket.map(() => ''));
      this.setState({ status: 'default' });
      Keyboard.dismiss();
    }

    /** Shows what has become of the code. What isn't given goes back to how it was at the start. */
    setMultipleConfigs({
      status,
      editable = true,
      clear = false,
      refusal,
      callback,
    }: {
      status?: Status;
      /** False keeps the boxes from being changed. */
      editable?: boolean;
      clear?: boolean;
      /** Why the code was refused, or no other one was sent. The boxes are emptied for the next one. */
      refusal?: string;
      /** Called when the boxes have shown the status. */
      callback?: () => void;
    }) {
      if (clear) this.clear();
      if (refusal) this.write(this.ticket.map(() => ''));
      this.setState({ status: status ?? 'default', editable, refusal });
      if (refusal) {
        this.focus();
        // A message that has brought a code ended the listening. The next one may bring another.
        this.restart();
      }
      if (status) void this.pulse().then(callback);
    }

    async pulse() {
      if (!movesLess()) await this.row.current?.animate?.(pulse, PULSE_DURATION).finished.catch(() => {});
    }

    /** Starts to listen for an SMS again. */
    restart() {
      this.stopHearing?.();
      this.stopHearing = hearMessages(this.hear);
    }

    write(ticket: string[]) {
      this.ticket = ticket;
      // A refusal concerns the code before.
      this.setState(({ refusal, status }) => ({
        value: [...ticket],
        refusal: undefined,
        status: refusal ? 'default' : status,
      }));
    }

    type(position: number, typed: string) {
      const { size } = this.props;
      const known = this.ticket[position];
      const text = typed.replace(/\D/g, '');
      if (typed && (!text || text === known)) return;
      if (text.length > 2 || (text.length === 2 && !known)) return this.paste(position, text);
      if (text.length === 2) {
        // A digit typed into a full box belongs to the next one.
        const next = text.startsWith(known!) ? text[1]! : text[0]!;
        if (position + 1 < size && !this.ticket[position + 1]) {
          this.boxes[position + 1]?.current?.focus();
          this.type(position + 1, next);
        } else this.forceUpdate();
        return;
      }
      this.write(this.ticket.map((digit, at) => (at === position ? text : digit)));
      if (!text) {
        this.setState({ status: 'default' });
        this.boxes[position - 1]?.current?.focus();
      } else if (position + 1 < size) this.boxes[position + 1]?.current?.focus();
      else this.finish();
    }

    /** On an iPhone one field takes the whole code. */
    typeWhole = (typed: string) => {
      const digits = typed.replace(/\D/g, '');
      this.write(this.ticket.map((_, at) => digits[at] ?? ''));
      if (!digits) this.setState({ status: 'default' });
      if (this.isValid()) this.finish();
    };

    /** A code suggested by the phone is entered as a whole into one box. */
    paste(position: number, text: string) {
      const start = text.length >= this.props.size ? 0 : position;
      this.write(this.ticket.map((digit, at) => text[at - start] ?? digit));
      if (this.isValid()) this.finish();
    }

    finish() {
      Keyboard.dismiss();
      // Closes the phone's prompt for a code from an SMS. It would cover the next message.
      SmsUserConsent.removeOTPListener();
      clearTimeout(this.finishing);
      this.finishing = setTimeout(() => this.props.onInputFinished(), finishDelay);
    }

    /** Returns whether to wait for another SMS. */
    hear = (message: string) => {
      const [, afterCode] = message.split(Const.ticketPattern.code);
      const code = afterCode?.match(/\d+/)?.[0];
      if (code) {
        this.write(Array.from({ length: Math.max(code.length, this.props.size) }, (_, at) => code[at] ?? ''));
        this.props.onInputFinished();
      } else if (afterCode === undefined) showNotification('error', i18n.exceptions.noTicketExist);
      return !code;
    };

    override render() {
      const { status, editable, value, refusal } = this.state;
      const { id } = TestIds.AuthScreen.SignUpForm.phoneVerificationStep.ticketInput;
      if (Platform.OS === Const.platform.ios) {
        return (
          <View style={styles.whole}>
            <QorTextInput
              ref={this.boxes[0]}
              isNumber
              inputDirection="center"
              maxLength={this.props.size}
              autoComplete="one-time-code"
              status={status}
              editable={editable}
              value={value.join('')}
              staticSubText={refusal}
              onChangeText={this.typeWhole}
              testID={id}
              accessibilityLabel={i18n.authScreen.ticket}
            />
          </View>
        );
      }
      return (
        <View>
          <View ref={this.row as never} style={styles.row}>
            {this.boxes.map((box, position) => (
              <View key={position} style={styles.box}>
                <QorTextInput
                  ref={box}
                  isNumber
                  cleanable={false}
                  inputDirection="center"
                  hasMarginBottom={false}
                  autoComplete={position === 0 ? 'one-time-code' : 'off'}
                  status={status}
                  editable={editable}
                  value={value[position] ?? ''}
                  onFocus={() => this.focused(position)}
                  onChangeText={(text) => this.type(position, text)}
                  testID={`${id}${position}`}
                  accessibilityLabel={`${i18n.authScreen.ticket} ${position + 1}`}
                />
              </View>
            ))}
          </View>
          <View style={styles.refusal}>
            <FieldError>{refusal}</FieldError>
          </View>
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  // A number reads from left to right.
  row: { flexDirection: 'row-reverse', justifyContent: 'center' },
  whole: { width: 200, alignSelf: 'center' },
  box: { width: 50, marginHorizontal: 2 },
  refusal: { alignItems: 'center', marginTop: 6 },
});
