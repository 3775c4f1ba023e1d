/*
 * Charts what a company's credit was used for in one Jalali month, and leads on to the
 * transactions behind it. The month and its dates are kept in state, and the request is derived
 * from them and the company's id. Loading, drawing and navigation all go through that one request,
 * so they speak of the same period. A new month is put into state first and asked for afterwards.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, i18n, jalaliMonthPeriod, toJalali } from '@/foundation';
import { CategoryChart, CategoryChartSkeleton } from '@/kit/charts/CategoryChart';
import { TimeFrame } from '@/kit/fields/TimeFrame';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { ErrorView } from '@/kit/lists/ErrorView';
import { LoadView } from '@/kit/lists/LoadView';
import type { CreditUsageSummary } from '@/services';
import { BaseScreen, ScreenView, Screens } from '@/shell';
import { type Period, createUsage, typesOf, usageByCategory, usageRequest } from './usage';

interface Props {
  companyId: number;
  companyName: string;
}

/**
 * The month and year feed the picker, and the inherited dates feed the request. Set all four
 * together, or the picker names one month while the chart shows another.
 */
interface State extends Period {
  month: number;
  year: number;
}

/** What one company's credit went for in a month, by category. */
export const CreditSummeryReport = observer(
  class CreditSummeryReport extends BaseScreen<Props, State> {
    override state: State = thisMonth();
    usage = createUsage();

    /**
     * Built anew from the current state at each read, so it follows a change of month only once
     * that state has been applied.
     */
    get request() {
      return usageRequest(this.props.companyId, this.state);
    }

    override componentDidMount() {
      this.ask();
    }

    ask = () => this.usage.renew(this.request);

    /**
     * If today is in month 5, choosing month 8 of this year gives 5, while month 8 of an earlier
     * year stays 8.
     */
    chooseMonth = (chosen: { month: number; year: number }) => {
      const { year } = chosen;
      const today = toJalali(new Date());
      // Of this year, the months to come can't be chosen: the newest one takes their place.
      const month = year === today.year ? Math.min(chosen.month, today.month) : chosen.month;
      // Asking waits for the callback because setState may apply later; a direct call could still
      // request the old month.
      this.setState({ month, year, ...jalaliMonthPeriod(year, month) }, this.ask);
    };

    /**
     * Passes on the dates as the request holds them, under the names that the transactions screen
     * expects.
     */
    seeTransactions(selectedCategory: readonly string[]) {
      const { from: fromDate, to: toDate } = this.request;
      this.navigateTo({ screen: Screens.credit.transactions, props: { selectedCategory, fromDate, toDate } });
    }

    override render() {
      const { month, year } = this.state;
      // After a change of month this runs before the callback has asked, so the lookup must cope
      // with a request that hasn't been renewed yet.
      const load = this.usage.of(this.request);
      return (
        <ScreenView title={i18n.credit.summeryReport.title} subTitle={this.props.companyName}>
          <View style={styles.month}>
            <TimeFrame
              selectedMonth={month}
              selectedYear={year}
              disabled={load.isLoading}
              refreshItemList={this.chooseMonth}
            />
          </View>
          <LoadView
            load={load}
            hidesOld
            waiting={<CategoryChartSkeleton />}
            failed={
              <CategoryChart chart={{ data: [] }}>
                <ErrorView size="small" message={i18n.exceptions.UnknownException} onTryAgain={this.ask} />
              </CategoryChart>
            }
          >
            {(summary) => this.renderUsage(summary)}
          </LoadView>
        </ScreenView>
      );
    }

    renderUsage(summary: CreditUsageSummary) {
      const { detail, noData } = i18n.credit.summeryReport;
      // A total of zero gets an empty chart with a message inside, and the split by category is
      // skipped.
      if (!summary.totalAmount) {
        return (
          <CategoryChart chart={{ data: [] }}>
            <EmptyListView size="small" message={noData} />
          </CategoryChart>
        );
      }
      const { slices, categories } = usageByCategory(summary);
      return (
        <CategoryChart
          chart={{
            data: slices,
            centerTextWithAmount: summary.totalAmount,
            centerTextLabelWithAmount: i18n.sorvanik.conspectus.total,
            buttonText: detail,
            buttonStatus: 'noBorder',
            // An empty selection matches no chip, so the transactions screen opens with all kinds.
            onButtonPress: () => this.seeTransactions([]),
          }}
          groups={[{ entries: categories }]}
          onPress={(category) => this.seeTransactions(typesOf(category))}
        />
      );
    }
  },
);

/** Until now. */
function thisMonth(): State {
  // The first period ends at this moment, whereas a chosen month takes both ends from
  // jalaliMonthPeriod. The moment is kept in state, so the request doesn't shift with each read.
  const to = new Date();
  const { month, year } = toJalali(to);
  return { month, year, from: jalaliMonthPeriod(year, month).from, to };
}

const styles = StyleSheet.create({ month: { paddingTop: 12, paddingStart: Const.screenPaddingHorizontal } });
