import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { Const, Icons, Language, StringUtils, getTheme, i18n } from '@/foundation';
import { Amount } from './Amount';
import { amountIn } from './amountIn';
import { QorTextInput } from './QorTextInput';

interface Props {
  /** The amount, if the owner keeps it. Setting it to 0 clears the field. */
  value?: number;
  initialValue?: Amount;
  onChangeInput?: (amount: number) => void;
  minimumAmount?: number;
  /** What the amount is, where "amount" doesn't say enough. */
  name?: string;
  readOnly?: boolean;
  iconColor?: string;
  hasMarginBottom?: boolean;
  onFocus?: () => void;
  onClearPress?: () => void;
  testIdCollection?: { id?: string };
}

/** Zeros alone are kept: after deleting the 1 of 1,000,000, the person may type a 2 in its place. */
const grouped = (digits: string) => (Number(digits) ? StringUtils.formatAmount(digits) : digits);

/** The field for an amount in rials, written out in words under it. */
export const AmountInput = observer(
  class AmountInput extends Component<Props, { digits: string }> {
    override state = { digits: String(this.props.initialValue?.value || '') };
    field = createRef<InstanceType<typeof QorTextInput>>();

    /** Clears the field when the owner resets its amount, but not when the person has just typed a 0. */
    override componentDidUpdate(before: Readonly<Props>) {
      if (before.value && !this.props.value && Number(this.state.digits)) this.setState({ digits: '' });
    }

    getAmount() {
      return new Amount(Number(this.digits));
    }

    clear() {
      this.field.current?.clear();
    }

    /** Says why the amount can't be taken, until it is changed. */
    showError(error: string, errorId?: string) {
      this.field.current?.showError(error, errorId);
    }

    /**
     * The shown digits without commas, and the point if one was typed after them. Unlike the amount, this distinguishes
     * "0" from an empty field.
     */
    get digits() {
      const { value } = this.props;
      const { digits } = this.state;
      return value && value !== Number(digits) ? String(value) : digits;
    }

    change = (text: string) => {
      const shown = grouped(this.digits);
      if (shown.endsWith('.') && text.startsWith(shown)) return;
      const digits = amountIn(text);
      // `maxLength` would cut a pasted amount and so change it.
      if (digits === undefined || grouped(digits).length > Const.maxAmountLength) return;
      this.setState({ digits });
      this.props.onChangeInput?.(Number(digits));
    };

    get warning() {
      const { minimumAmount } = this.props;
      if (!minimumAmount || !this.digits || Number(this.digits) >= minimumAmount) return undefined;
      return StringUtils.replacePlaceholders(i18n.credit.minimumWithdrawIs, StringUtils.formatAmount(minimumAmount));
    }

    override render() {
      const { readOnly = false, iconColor, hasMarginBottom, onFocus, onClearPress, testIdCollection } = this.props;
      const { name } = this.props;
      return (
        <QorTextInput
          ref={this.field}
          isNumber
          securityCheck={false}
          value={grouped(this.digits)}
          onChangeText={this.change}
          placeholder={name ?? i18n.transferScreen.amountPlaceholder}
          name={name ?? i18n.general.amount}
          postFix={i18n.currencies.IRR}
          startIcon={Icons.money}
          startIconColor={iconColor ?? getTheme().text.secondary}
          cleanable={!readOnly}
          readOnly={readOnly}
          staticSubText={this.warning}
          // Amounts are written out in Persian only. The blank keeps the room for that.
          subText={Language.isEnglish ? undefined : this.getAmount().inWords || ' '}
          {...(hasMarginBottom !== undefined && { hasMarginBottom })}
          onFocus={onFocus}
          onClearPress={onClearPress}
          testID={testIdCollection?.id}
        />
      );
    }
  },
);
