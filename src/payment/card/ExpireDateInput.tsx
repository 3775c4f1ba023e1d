/*
 * Keeps month and year as two digit strings in state, filled at the start from the given date if
 * there is one. Each change is stripped to digits, stored, reported through onChange and then
 * followed by a move of the focus. The getters pad what is stored, so the parent gets two digits
 * per half even if one was typed.
 */
import { observer } from 'mobx-react';
import { Component, createRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, TestIds, dayInTehran, formatDate, i18n } from '@/foundation';
import { QorTextInput } from '@/kit/fields/QorTextInput';

const ids = TestIds.paymentModal.fromCardInputs.expireDateInput;
/**
 * Serves as the typing limit, the padding width and the length at which a month counts as
 * complete.
 */
const length = 2;
/**
 * "7" becomes "07", while an empty text becomes null, so that a missing half isn't taken for "00".
 */
const twoDigits = (text: string) => (text ? text.padStart(length, '0') : null);

interface Props {
  /** The date as the server gives it; cards carry its Jalali year and month. */
  expireDateCard?: string;
  /** Called when the month is emptied: back to the field before. */
  cvv2Focus: () => void;
  onChange?: () => void;
}

/** A card's expiry: the month, and to its left the last two digits of the year. */
export const ExpireDateInput = observer(
  class ExpireDateInput extends Component<Props, { month: string; year: string }> {
    /**
     * The day is taken in Tehran's time before it is formatted, since near midnight another zone
     * could give the neighbouring month. Later changes of the prop don't reach this state.
     */
    override state = {
      month: formatDate(dayInTehran(this.props.expireDateCard), 'jMM'),
      year: formatDate(dayInTehran(this.props.expireDateCard), 'jYY'),
    };
    month = createRef<InstanceType<typeof QorTextInput>>();
    year = createRef<InstanceType<typeof QorTextInput>>();

    focus() {
      this.month.current?.focus();
    }

    /** Year and month as four digits, or null while one of them is missing. */
    getValue() {
      // Both halves are strings, so the plus joins them: "07" and "04" give "0704". If either is
      // null, the result is null.
      const [year, month] = [this.getYearValue(), this.getMonthValue()];
      return year && month && year + month;
    }

    getMonthValue() {
      return twoDigits(this.state.month);
    }

    getYearValue() {
      return twoDigits(this.state.year);
    }

    /**
     * Takes a month digit by digit. With "1" in the field, "13" is refused before anything is
     * stored or reported, so "1" stays.
     */
    changeMonth = (text: string) => {
      const month = text.replace(/\D/g, '');
      // An emptied field counts as 0 here and passes, which the step back to the CVV2 below relies
      // on.
      if (Number(month) > Const.maxMonth) return;
      this.setState({ month });
      this.props.onChange?.();
      // One digit leaves the focus in place, because "1" may still become 10, 11 or 12.
      if (!month) this.props.cvv2Focus();
      else if (month.length === length) this.year.current?.focus();
    };

    /**
     * Unlike the month, the year has no upper limit, and completing it moves the focus nowhere.
     * Emptying it leads back to the month.
     */
    changeYear = (text: string) => {
      const year = text.replace(/\D/g, '');
      this.setState({ year });
      this.props.onChange?.();
      if (!year) this.focus();
    };

    override render() {
      const shared = { isNumber: true, inputDirection: 'center' as const, cleanable: false, maxLength: length };
      return (
        <View style={styles.row}>
          <View style={styles.half}>
            <QorTextInput
              ref={this.month}
              {...shared}
              value={this.state.month}
              onChangeText={this.changeMonth}
              placeholder={i18n.general.month}
              testID={ids.month.id}
            />
          </View>
          <View style={styles.half}>
            <QorTextInput
              ref={this.year}
              {...shared}
              value={this.state.year}
              onChangeText={this.changeYear}
              placeholder={i18n.general.year}
              testID={ids.year.id}
            />
          </View>
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 10 }, half: { flex: 1 } });
