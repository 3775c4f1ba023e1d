import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Const, Icons, StringUtils, getTheme, i18n } from '@/foundation';
import { Amount } from './Amount';
import { QorTextInput } from './QorTextInput';

interface Props {
  /** The amount, where the owner keeps it; 0 empties the field. */
  value?: number | undefined;
  initialValue?: Amount | undefined;
  onChangeInput?: ((amount: number) => void) | undefined;
  minimumAmount?: number | undefined;
  readOnly?: boolean;
  iconColor?: string | undefined;
  hasMarginBottom?: boolean;
  onFocus?: (() => void) | undefined;
  onClearPress?: (() => void) | undefined;
  testIdCollection?: { id?: string } | undefined;
}

interface State {
  digits: string;
  error: string | undefined;
}

/** A copied amount may end in a fraction, which rials don't have: its digits would make the amount a hundred times as large. */
const withoutFraction = (text: string) => text.replace(/[.٫]\d{1,2}(?!\d)/, '');

const digitsOf = (text: string) =>
  StringUtils.convertNumberToEnglish(withoutFraction(text))
    .replace(/\D/g, '')
    .replace(/^0+(?=[1-9])/, '');

/** Zeros alone stay as they are: what is left of 1,000,000 without its first digit may become 2,000,000. */
const grouped = (digits: string) => (Number(digits) ? StringUtils.formatAmount(digits) : digits);

/** The field for an amount in rials, written out in words under it. */
export const AmountInput = observer(
  class AmountInput extends Component<Props, State> {
    override state: State = { digits: String(this.props.initialValue?.value || ''), error: undefined };
    field = createRef<InstanceType<typeof QorTextInput>>();

    /** An owner that empties its amount empties the field. */
    override componentDidUpdate(before: Readonly<Props>) {
      if (before.value && !this.props.value && this.state.digits) this.setState({ digits: '' });
    }

    getAmount() {
      return new Amount(Number(this.digits));
    }

    clear() {
      this.field.current?.clear();
    }

    /** Says why the amount can't be taken, until it is changed. */
    showError(error: string) {
      this.setState({ error });
      this.field.current?.focus();
    }

    /** What the field shows, without its commas: "0" can be told from nothing. */
    get digits() {
      return String(this.props.value || this.state.digits);
    }

    change = (text: string) => {
      const digits = digitsOf(text);
      // The field's own limit would cut a pasted amount, and leave another one.
      if (grouped(digits).length > Const.maxAmountLength) return;
      this.setState({ digits, error: undefined });
      this.props.onChangeInput?.(Number(digits));
    };

    get warning() {
      const { minimumAmount } = this.props;
      if (!minimumAmount || !this.digits || Number(this.digits) >= minimumAmount) return undefined;
      return StringUtils.replacePlaceholders(i18n.credit.minimumWithdrawIs, StringUtils.formatAmount(minimumAmount));
    }

    override render() {
      const { readOnly = false, iconColor, hasMarginBottom, onFocus, onClearPress, testIdCollection } = this.props;
      return (
        <QorTextInput
          ref={this.field}
          isNumber
          securityCheck={false}
          value={grouped(this.digits)}
          onChangeText={this.change}
          placeholder={i18n.transferScreen.amountPlaceholder}
          postFix={i18n.currencies.IRR}
          startIcon={Icons.money}
          startIconColor={iconColor ?? getTheme().text.secondary}
          cleanable={!readOnly}
          readOnly={readOnly}
          staticSubText={this.state.error ?? this.warning}
          status={this.state.error ? 'error' : 'default'}
          subText={this.getAmount().inWords || ' '}
          {...(hasMarginBottom !== undefined && { hasMarginBottom })}
          {...{ onFocus, onClearPress }}
          testID={testIdCollection?.id}
        />
      );
    }
  },
);
