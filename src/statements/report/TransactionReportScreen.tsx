import { observer } from 'mobx-react';
import { i18n } from '@/foundation';
import type { ActiveFilters } from '@/kit/filters/ActiveFilters';
import { AdvancedFilter } from '@/kit/filters/AdvancedFilter';
import { Banks } from '@/model/Banks';
import { BaseScreen, ScreenView } from '@/shell';
import { TransactionList, noTransactions } from './TransactionList';
import { REPORT_MONTHS, createReport, typeOptions } from './report';

/** The tab with all payments that were made in the app. */
export const TransactionReportScreen = observer(
  class TransactionReportScreen extends BaseScreen<object, { filters: ActiveFilters }> {
    override state = { filters: {} as ActiveFilters };
    report = createReport();

    /** A payment may have been made meanwhile. */
    override onShow() {
      void this.report.start(this.state.filters);
    }

    handleApplyFilters = (filters: ActiveFilters) => {
      this.setState({ filters });
      void this.report.start(filters);
    };

    override render() {
      const { report } = this;
      return (
        <ScreenView title={i18n.transaction.listTitle} hasPadding hasBottomTabBackground>
          <AdvancedFilter
            filterConfig={{
              months: REPORT_MONTHS,
              transactionTypes: typeOptions(),
              showBankFilter: Banks.hasBanks({ added: true, active: true }),
              showTrackingIdFilter: true,
              showDescriptionFilter: true,
            }}
            filters={this.state.filters}
            onApply={this.handleApplyFilters}
          />
          <TransactionList pages={report} emptyText={emptyText(this.state.filters)} />
        </ScreenView>
      );
    }
  },
);

/** Says "no payments yet" only where no other filter can be the reason. */
function emptyText({ transactionType, ...others }: ActiveFilters) {
  if (Object.values(others).some(Boolean)) return i18n.transferScreen.emptyListSource;
  return noTransactions(transactionType?.value);
}
