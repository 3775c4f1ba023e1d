import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Const, Icons, Language, StringUtils, getTheme, i18n } from '@/foundation';
import { Amount } from './Amount';
import { QorTextInput } from './QorTextInput';

interface Props {
  value?: string | number | undefined;
  initialValue?: Amount | undefined;
  /** Told the digits as they were typed, leading zeros included. */
  onChangeInput?: ((digits: string) => void) | undefined;
  minimumAmount?: string | undefined;
  readOnly?: boolean;
  iconColor?: string | undefined;
  hasMarginBottom?: boolean;
  onFocus?: (() => void) | undefined;
  onClearPress?: (() => void) | undefined;
  testIdCollection?: { id?: string } | undefined;
}

const digitsOf = (value: string | number | undefined) =>
  StringUtils.convertNumberToEnglish(value ?? '').replace(/\D/g, '');

/** A copied amount may end in a fraction, which rials don't have: its digits would make the amount a hundred times as large. */
const withoutFraction = (text: string) => text.replace(/[.٫]\d{1,2}(?!\d)/, '');

const grouped = (digits: string) => (Number(digits) > 0 ? StringUtils.formatAmount(Number(digits)) : digits);

/** The zeros in front that the field leaves out. */
const hiddenZeros = (digits: string) => (Number(digits) > 0 ? /^0*/.exec(digits)![0] : '');

/** The field for an amount in rials, written out in words under it. */
export const AmountInput = observer(
  class AmountInput extends Component<Props, { digits: string }> {
    override state = { digits: digitsOf(this.props.initialValue?.value) };
    field = createRef<InstanceType<typeof QorTextInput>>();
    amount = new Amount();

    /** An owner that empties its amount empties the field. */
    override componentDidUpdate(before: Readonly<Props>) {
      if (before.value && !this.props.value && this.state.digits) this.setState({ digits: '' });
    }

    getAmount() {
      return this.amount;
    }

    clear() {
      this.amount = new Amount();
      this.field.current?.clear();
    }

    get digits() {
      return digitsOf(this.props.value) || this.state.digits;
    }

    change = (text: string) => {
      const typed = digitsOf(withoutFraction(text));
      const digits = typed && hiddenZeros(this.digits) + typed;
      // The field's own limit would cut a pasted amount, and leave another one.
      if (grouped(digits).length > Const.maxAmountLength) return;
      this.amount.value = digits || undefined;
      this.setState({ digits });
      this.props.onChangeInput?.(digits);
    };

    get warning() {
      const { minimumAmount } = this.props;
      if (!minimumAmount || !this.digits || Number(this.digits) >= Number(minimumAmount)) return undefined;
      return StringUtils.replacePlaceholders(i18n.credit.minimumWithdrawIs, StringUtils.formatAmount(minimumAmount));
    }

    /** The amount in words; where a scale word ends the tomans, they come with a blank of their own. */
    get words() {
      return Language.isEnglish ? '' : StringUtils.convertIRRAmountToLetters(this.digits).replace(/ +/g, ' ');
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
          staticSubText={this.warning}
          subText={this.words || ' '}
          {...(hasMarginBottom !== undefined && { hasMarginBottom })}
          {...{ onFocus, onClearPress }}
          testID={testIdCollection?.id}
        />
      );
    }
  },
);
