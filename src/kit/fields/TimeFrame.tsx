/*
 * Shows a button with a year beside a row of chips for that year's months. The button opens a
 * sheet of years, and both ways of choosing end in `refreshItemList` with a month and a year
 * together. The selected month stays with the owner, so a chip becomes active only when new props
 * arrive. The shown year is also kept in the state, which changes at once on a choice and follows
 * the props when they change.
 */
import { observer } from 'mobx-react';
import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  Colors,
  Const,
  Icons,
  Metrics,
  type Sheet,
  StringUtils,
  TestIds,
  i18n,
  showModal,
  toJalali,
} from '@/foundation';
import { Chips } from '../lists/Chips';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { ChoiceCard } from './ChoiceCard';

interface Props {
  /** A Jalali month, from 1 to 12, and its year. */
  selectedMonth: number;
  selectedYear: number;
  /** No other month can be chosen meanwhile. */
  disabled?: boolean;
  refreshItemList: (chosen: { month: number; year: number }) => void;
}

const ids = TestIds.pfmScreen.timeFrame;
const yearsBack = 2;

/** The months of a year that have begun. */
function monthChips(year: number, today = toJalali(new Date())) {
  // An `undefined` end keeps the whole list. If today is in month 4 of the given year, `slice(0,
  // 4)` leaves the keys 1 to 4.
  return Const.calendarMonths.jalali
    .slice(0, year === today.year ? today.month : undefined)
    .map((title, index) => ({ key: index + 1, title }));
}

/** Chooses a Jalali month of this year or one of the last two. */
export const TimeFrame = observer(
  class TimeFrame extends Component<Props, { year: number }> {
    /**
     * Read from the props once, at creation. Later props come in through `componentDidUpdate`.
     */
    override state = { year: this.props.selectedYear };

    override componentDidUpdate(before: Readonly<Props>) {
      const { selectedMonth, selectedYear } = this.props;
      // This also runs after the component's own `setState`. Without the comparison, a year just
      // chosen would jump back to the old `selectedYear` before the owner has passed on the new
      // one.
      if (before.selectedMonth === selectedMonth && before.selectedYear === selectedYear) return;
      this.setState({ year: selectedYear });
    }

    /**
     * Chip keys run from 1 without gaps, so the number of chips is also the last month that can be
     * chosen. With month 9 selected and only 4 months begun, month 4 is reported; a past year
     * keeps month 9.
     */
    chooseYear(year: number) {
      const { selectedMonth, refreshItemList } = this.props;
      this.setState({ year });
      // This year may not have come so far yet.
      refreshItemList({ month: Math.min(selectedMonth, monthChips(year).length), year });
    }

    showYears = () => showModal({ title: i18n.pfm.selectYear, innerView: this.renderYears });

    renderYears = (sheet: Sheet) => {
      // Today is read when the sheet is drawn. In 1405 the list is 1405, 1404, 1403: `yearsBack`
      // counts the years before this one, hence the `+ 1`.
      const { year: current } = toJalali(new Date());
      const years = Array.from({ length: yearsBack + 1 }, (_, back) => current - back);
      const choose = (year: number) => {
        this.chooseYear(year);
        sheet.close();
      };
      return (
        <View testID={ids.year.modal.id} style={styles.years}>
          {years.map((year) => (
            <ChoiceCard
              key={year}
              isChosen={year === this.state.year}
              onPress={() => choose(year)}
              testId={ids.year.modal.item.id}
            >
              <QorText fontWeight="semiBold">{year}</QorText>
            </ChoiceCard>
          ))}
        </View>
      );
    };

    override render() {
      const { year } = this.state;
      const { selectedMonth, disabled = false, refreshItemList } = this.props;
      return (
        <View testID={ids.id} style={styles.row}>
          <QorView
            aria-label={`${i18n.pfm.selectYear} ${StringUtils.convertToPersianString(year)}`}
            aria-haspopup="dialog"
            customBgColor={Colors.general.purple}
            activeOpacity={0.8}
            testId={ids.year.id}
            onPress={this.showYears}
            style={styles.year}
          >
            <QorText fontWeight="semiBold" style={styles.yearText}>
              {year}
            </QorText>
            <QorIcon icon={Icons.combo} size={18} color={Colors.general.white} />
          </QorView>
          <View style={styles.months}>
            <Chips
              items={monthChips(year)}
              activeKey={selectedMonth}
              disabled={disabled}
              onTabChange={({ key: month }) => refreshItemList({ month, year })}
            />
          </View>
        </View>
      );
    }
  },
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 5 },
  year: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 50, paddingHorizontal: 14, borderRadius: 25 },
  yearText: { color: Colors.general.white },
  months: { flex: 1, minWidth: 0 },
  years: { marginHorizontal: Metrics.padding.screen.horizontal },
});
