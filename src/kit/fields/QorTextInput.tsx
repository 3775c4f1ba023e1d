import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, TextInput, type TextInputProps, View } from 'react-native';
import { Fonts, Language, Metrics, getTheme, i18n } from '@/foundation';
import { Locale, Platform } from '@/native';
import type { QorButtonProps } from '../QorButton';
import { QorText } from '../QorText';
import { css } from '../css';
import { scaled } from '../scaled';
import { FieldFrame } from './FieldFrame';
import { NAME_ROOM, Star } from './FieldName';
import { caretIn, cleaned, safe } from './typing';

export interface QorTextInputProps extends Pick<
  TextInputProps,
  | 'maxLength'
  | 'editable'
  | 'readOnly'
  | 'autoFocus'
  | 'autoCapitalize'
  | 'returnKeyType'
  | 'onSubmitEditing'
  | 'autoComplete'
> {
  /** If this prop is present, the field shows it and keeps no text of its own. */
  value?: string;
  onChangeText?: (text: string) => void;
  label?: string;
  required?: boolean;
  /** Shown in the empty field, and in small letters above the text of a filled one that has no label. */
  placeholder?: string;
  /** Shown above the text in place of a placeholder that is no name, such as "enter the amount". */
  name?: string;
  subText?: string;
  /**
   * An error under the field, in place of `subText`, for as long as it is given. Call `showError` for an error that
   * goes away when the text changes.
   */
  staticSubText?: string;
  /** The test identifier of that error. */
  staticSubTextId?: string;
  status?: 'default' | 'error' | 'success';
  isNumber?: boolean;
  isSecure?: boolean;
  isMultiLine?: boolean;
  isCaretHidden?: boolean;
  /** Where the text stands. At the left it is also written from left to right, as addresses are. */
  inputDirection?: 'left' | 'right' | 'center';
  /** The same as the `inputDirection` "center", for fields without one. */
  centerTextAlign?: boolean;
  isEnglishDigit?: boolean;
  startIcon?: string;
  startIconColor?: string;
  startIconPress?: () => void;
  /** Says what `startIconPress` does. */
  startIconLabel?: string;
  endIcon?: string;
  endIconColor?: string;
  onIconPress?: () => void;
  /** Says what `onIconPress` does. */
  endIconLabel?: string;
  cleanable?: boolean;
  postFix?: string;
  innerButton?: QorButtonProps;
  innerButtonWidth?: number;
  loadingBtn?: boolean;
  hasMarginBottom?: boolean;
  symbolSupport?: boolean;
  securityCheck?: boolean;
  onFocus?: () => void;
  onBlur?: () => void;
  /** A press on the field begins. */
  onPress?: () => void;
  onClearPress?: () => void;
  /** Called with each key, also with those that change nothing. */
  emitUserTyping?: () => void;
  testID?: string;
  testIdCollection?: { startButton?: { id?: string } };
  accessibilityLabel?: string;
  /** For grouped digits, which read from left to right but are aligned to the right. */
  forceLTR?: boolean;
  /** How many digits are seen at once. In a narrow field large letters become smaller for that. */
  digitsInView?: number;
}

interface State {
  text: string;
  isFocused: boolean;
  /** Given by `showError`. */
  error?: string;
  errorId?: string;
}

/**
 * The text field that all screens use. It reports texts with Latin digits and safe characters, whatever keyboard was
 * used. The caret keeps its place when the text is reformatted.
 */
export const QorTextInput = observer(
  class QorTextInput extends Component<QorTextInputProps, State> {
    override state: State = { text: '', isFocused: false };
    field = createRef<HTMLInputElement>();
    /** The text on both sides of the caret after the last change by the person. */
    sides: [left: string, right: string] | undefined;

    get isControlled() {
      return 'value' in this.props;
    }

    get shown() {
      return this.isControlled ? (this.props.value ?? '') : this.state.text;
    }

    override componentDidUpdate(before: QorTextInputProps, { text, error }: State) {
      const hasChanged = before.value !== this.props.value || text !== this.state.text;
      // An error that was set in the same update belongs to the new text.
      if (hasChanged && error && error === this.state.error) this.setState({ error: undefined });
      this.placeCaret();
    }

    placeCaret() {
      const { sides } = this;
      // They belong to this change alone: a later update, such as that of the focus, must leave the caret alone.
      this.sides = undefined;
      const field = this.field.current;
      if (!sides || !field || document.activeElement !== field) return;
      const caret = caretIn(field.value, ...sides);
      if (field.selectionStart !== caret) field.setSelectionRange(caret, caret);
    }

    getValue() {
      return this.shown;
    }

    focus() {
      this.field.current?.focus();
    }

    /** Shows an error under the field until the text changes, and moves the focus to the field. */
    showError(error: string, errorId?: string) {
      this.setState({ error, errorId });
      this.focus();
    }

    clear() {
      this.onChangeValue('');
      this.props.onClearPress?.();
    }

    /** Keeps the focus, for people clear a field to type something else. */
    pressClear = () => {
      this.clear();
      this.focus();
    };

    onChangeValue = (text: string) => {
      const caret =
        this.field.current?.value === text ? (this.field.current.selectionStart ?? text.length) : text.length;
      this.sides = [safe(text.slice(0, caret), this.props), safe(text.slice(caret), this.props)];
      const next = cleaned(text, this.shown, this.props);
      if (next !== undefined) {
        if (!this.isControlled) this.setState({ text: next });
        this.props.onChangeText?.(next);
      }
      // In a hidden password nobody would notice that a character is missing.
      if (this.props.symbolSupport && safe(text, this.props).length < text.length) {
        this.setState({ error: i18n.errors.characterNotAllowed, errorId: undefined });
      }
      // If the owner has not taken over the change, this restores its text and the caret.
      this.forceUpdate();
    };

    /** Deleting in an empty field is reported too: then a row of small fields goes back to the one before. */
    press = (key: string) => {
      if (key === 'Backspace' && !this.shown) this.props.onChangeText?.('');
      this.props.emitUserTyping?.();
    };

    /** There is nothing to send in an empty field. */
    submit: TextInputProps['onSubmitEditing'] = (event) => {
      if (this.shown) this.props.onSubmitEditing?.(event);
    };

    focused = () => {
      this.setState({ isFocused: true });
      this.props.onFocus?.();
    };

    blurred = () => {
      this.setState({ isFocused: false });
      this.props.onBlur?.();
    };

    get inputDirection() {
      return this.props.inputDirection ?? (this.props.centerTextAlign ? 'center' : undefined);
    }

    get error() {
      return this.state.error || this.props.staticSubText;
    }

    /** Whether the field's name stands above its text. */
    get isNamed() {
      return Boolean(this.shown && this.props.placeholder && !this.props.label);
    }

    override render() {
      const { label, required, subText, hasMarginBottom = true } = this.props;
      const error = this.error;
      return (
        <View style={[styles.whole, hasMarginBottom && styles.apart]}>
          {label && (
            <View style={styles.label}>
              <QorText>{label}</QorText>
              {required && <Star />}
            </View>
          )}
          <FieldFrame
            field={{ ...this.props, inputDirection: this.inputDirection }}
            status={error ? 'error' : (this.props.status ?? 'default')}
            isFocused={this.state.isFocused}
            isEmpty={!this.shown}
            isNamed={this.isNamed}
            onPress={() => this.focus()}
            onClear={this.pressClear}
          >
            {this.renderField()}
          </FieldFrame>
          {(error || subText) && (
            <View role={error ? 'alert' : undefined}>
              <QorText
                fontWeight="semiBold"
                numberOfLines={3}
                color={error ? 'error' : 'secondary'}
                testId={this.state.error ? this.state.errorId : this.props.staticSubTextId}
                style={styles.under}
              >
                {error || subText}
              </QorText>
            </View>
          )}
        </View>
      );
    }

    renderField() {
      const { isNumber, isSecure, isMultiLine, isCaretHidden, isEnglishDigit, label, placeholder } = this.props;
      const { maxLength, editable, readOnly, autoFocus, autoCapitalize, returnKeyType, onSubmitEditing } = this.props;
      const { forceLTR, required, status, digitsInView } = this.props;
      const { text, general } = getTheme();
      return (
        <TextInput
          ref={this.field as never}
          maxLength={maxLength}
          editable={editable}
          readOnly={readOnly}
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- only where one field is all there is
          autoFocus={autoFocus}
          autoCapitalize={autoCapitalize}
          returnKeyType={returnKeyType}
          onSubmitEditing={onSubmitEditing && this.submit}
          autoComplete={this.props.autoComplete ?? 'off'}
          autoCorrect={false}
          {...(onSubmitEditing && !isMultiLine && { submitBehavior: 'submit' })}
          value={this.shown}
          onChangeText={this.onChangeValue}
          onKeyPress={({ nativeEvent }) => this.press(nativeEvent.key)}
          onFocus={this.focused}
          onBlur={this.blurred}
          onPointerDown={this.props.onPress}
          inputMode={isNumber ? 'numeric' : 'text'}
          secureTextEntry={isSecure}
          {...(isMultiLine && { multiline: true, numberOfLines: 3 })}
          aria-label={this.props.accessibilityLabel || label || placeholder}
          {...{ 'aria-required': required, 'aria-invalid': status === 'error' || Boolean(this.error) }}
          testID={this.props.testID ?? ''}
          // Otherwise the text of an empty field would start at the left in Persian too.
          {...{ dir: forceLTR || this.inputDirection === 'left' ? 'ltr' : Locale.direction }}
          style={[
            styles.input,
            this.isNamed && styles.named,
            css({
              color: text.primary,
              caretColor: isCaretHidden ? 'transparent' : general.primary,
              // As `QorText` does, English uses the phone's own font.
              ...(Language.isEnglish
                ? { fontWeight: '600' }
                : { fontFamily: isEnglishDigit ? Fonts.SemiBoldEngDigit : Fonts.SemiBold }),
              textAlign: this.inputDirection ?? (forceLTR ? 'right' : undefined),
              ...(digitsInView && !isIos && { fontSize: `min(${fontSize}, ${100 / digitsInView / DIGIT_WIDTH}cqi)` }),
            }),
          ]}
        />
      );
    }
  },
);

const isIos = Platform.OS === 'ios';
// Safari on an iPhone zooms in on fields with a font smaller than 16 pixels.
const fontSize = isIos ? (`max(16px, ${scaled(16)})` as unknown as number) : scaled(Metrics.fontSize.Base);
/** Of a digit with its share of the blanks between groups, as a part of the font size. */
const DIGIT_WIDTH = 0.63;

const styles = StyleSheet.create({
  whole: { width: '100%' },
  apart: { marginBottom: 10 },
  label: { flexDirection: 'row', marginBottom: 6 },
  input: {
    width: '100%',
    paddingVertical: scaled(Metrics.padding.input.vertical),
    fontSize,
    outlineWidth: 0,
  },
  // The total height is the same as without the name.
  named: {
    paddingTop: scaled(Metrics.padding.input.vertical + NAME_ROOM),
    paddingBottom: scaled(Metrics.padding.input.vertical - NAME_ROOM),
  },
  under: { marginTop: 2, marginHorizontal: Metrics.padding.input.horizontal, fontSize: Metrics.fontSize.S },
});
