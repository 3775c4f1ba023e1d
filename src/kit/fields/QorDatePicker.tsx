import { StyleSheet, View } from 'react-native';
import { Component } from 'react';
import { Icons, Metrics, type Sheet, getTheme, i18n, parseDate, showModal, startOfDay } from '@/foundation';
import { QorTextInput } from './QorTextInput';
import { QorView } from '../QorView';
import { Wheel } from './Wheel';
import { WheelFrame } from './WheelFrame';
import { type CalendarDay, calendar, fitting } from './calendar';

interface Props {
  value: Parameters<typeof parseDate>[0];
  placeholder?: string;
  /** How many years before the current one can be chosen. */
  yearsCount?: number;
  /** Called with the beginning of the chosen day. */
  onChange: (day: Date) => void;
}

/**
 * A field for a date, chosen on three wheels in the calendar of the app's language. Not an `observer`: the sheet is
 * one, and it draws the wheels.
 */
export class QorDatePicker extends Component<Props> {
  /** The position of the wheels. If the month is too short for the day, its last day is shown. */
  chosen: CalendarDay = calendar().dayOf(new Date());

  show = () => {
    this.chosen = calendar().dayOf(parseDate(this.props.value) ?? new Date());
    const years = this.years();
    showModal({
      title: i18n.transaction.selctedDate,
      innerView: (sheet) => this.renderWheels(sheet, years),
      buttons: [
        { text: i18n.general.confirm, onPress: this.confirm },
        { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
      ],
    });
  };

  /** The years up to the current one, and the shown year even if it is older. */
  years() {
    const { yearsCount = 10 } = this.props;
    const current = calendar().dayOf(new Date()).year;
    const offered = Array.from({ length: yearsCount + 1 }, (_, index) => current - yearsCount + index);
    return [...new Set([...offered, this.chosen.year])].sort((a, b) => a - b);
  }

  confirm = (sheet: Sheet) => {
    sheet.close();
    this.props.onChange(startOfDay(calendar().dateOf(fitting(this.chosen))));
  };

  override render() {
    const { placeholder = i18n.general.date, value } = this.props;
    const date = parseDate(value);
    const shown = date ? calendar().write(date) : '';
    return (
      <QorView
        bgColor="transparent"
        aria-haspopup="dialog"
        aria-label={`${placeholder} ${shown}`}
        onPress={this.show}
        style={styles.field}
      >
        <View {...{ inert: true }}>
          <QorTextInput
            value={shown}
            placeholder={placeholder}
            editable={false}
            hasMarginBottom={false}
            endIcon={Icons.calendar}
            endIconColor={getTheme().general.primary}
          />
        </View>
      </QorView>
    );
  }

  renderWheels(sheet: Sheet, years: number[]) {
    const { year, month, day } = fitting(this.chosen);
    const { monthNames, monthLength } = calendar();
    const days = Array.from({ length: monthLength(year, month) }, (_, index) => index + 1);
    const turn = (change: Partial<CalendarDay>) => {
      this.chosen = { ...this.chosen, ...change };
      sheet.forceUpdate();
    };
    return (
      <WheelFrame>
        <Wheel
          name={i18n.homeScreen.day}
          items={days}
          selected={day - 1}
          onSelect={(index) => turn({ day: index + 1 })}
        />
        <Wheel
          name={i18n.homeScreen.month}
          items={monthNames()}
          selected={month - 1}
          onSelect={(index) => turn({ month: index + 1 })}
        />
        <Wheel
          name={i18n.general.year}
          items={years}
          selected={years.indexOf(year)}
          onSelect={(index) => turn({ year: years[index]! })}
        />
      </WheelFrame>
    );
  }
}

const styles = StyleSheet.create({
  field: { marginBottom: 10, borderRadius: Metrics.radius.S },
});
