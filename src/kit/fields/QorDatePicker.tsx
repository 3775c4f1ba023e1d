import { StyleSheet, View } from 'react-native';
import { Component } from 'react';
import {
  Icons,
  Metrics,
  type Sheet,
  getTheme,
  i18n,
  parseDate,
  requestDate,
  showModal,
  showNotification,
  startOfDay,
} from '@/foundation';
import { QorTextInput } from './QorTextInput';
import { QorView } from '../QorView';
import { Wheel } from './Wheel';
import { WheelFrame } from './WheelFrame';
import { type CalendarDay, calendar, fitting } from './calendar';

type DateValue = Parameters<typeof parseDate>[0];

interface Props {
  value?: DateValue;
  placeholder?: string;
  /** How many years before the current one can be chosen. */
  yearsCount?: number;
  /** Where the wheels of an empty field start. Otherwise that is today. */
  currentDate?: DateValue;
  /** Refuses a day in the future. */
  disableFeatureDate?: boolean;
  /** Called with the beginning of the chosen day. */
  onChangeText?: (day: Date) => void;
}

interface State {
  date?: Date;
  /** The owner's value in milliseconds. */
  given?: number;
}

/**
 * A field for a date, chosen on three wheels in the calendar of the app's language. It shows the chosen day until the owner
 * gives another one. Not an `observer`: the sheet is one, and it draws the wheels.
 */
export class QorDatePicker extends Component<Props, State> {
  override state: State = {};
  /** The position of the wheels. If the month is too short for the day, its last day is shown. */
  chosen: CalendarDay = calendar().dayOf(new Date());

  static getDerivedStateFromProps({ value }: Props, { given }: State): State | null {
    const date = parseDate(value);
    return date?.getTime() === given ? null : { date, given: date?.getTime() };
  }

  /** The date in the server's format, or an empty text. */
  getValue() {
    const { date } = this.state;
    return date ? requestDate(startOfDay(date)) : '';
  }

  setDate(date?: DateValue) {
    this.setState({ date: parseDate(date) });
  }

  clear() {
    this.setDate();
  }

  show = () => {
    const { date = parseDate(this.props.currentDate) ?? new Date() } = this.state;
    this.chosen = calendar().dayOf(date);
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
    const date = startOfDay(calendar().dateOf(fitting(this.chosen)));
    if (this.props.disableFeatureDate && date.getTime() > Date.now()) {
      showNotification('error', i18n.errors.invalidDate);
      return;
    }
    sheet.close();
    this.setState({ date }, () => this.props.onChangeText?.(date));
  };

  override render() {
    const { placeholder = i18n.general.date } = this.props;
    const { date } = this.state;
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
