import { observer } from 'mobx-react';
import { StringUtils, i18n } from '@/foundation';
import type { ActiveFilters } from '@/kit/filters/ActiveFilters';
import { AdvancedFilter } from '@/kit/filters/AdvancedFilter';
import { DayList, DayListSkeleton } from '@/kit/lists/DayList';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import { Banks } from '@/model/Banks';
import type { TransactionReportItem } from '@/services';
import { BaseScreen, ScreenView } from '@/shell';
import { SkeletonTransactionSectionItem, TRANSACTION_HEIGHT, TransactionSectionItem } from './TransactionSectionItem';
import { REPORT_MONTHS, createReport, loadPartners, typeOptions } from './report';

const rows = {
  dateOf: ({ transactionDate }: TransactionReportItem) => transactionDate,
  keyOf: ({ id }: TransactionReportItem) => id,
  heightOf: () => TRANSACTION_HEIGHT,
  renderItem: (item: TransactionReportItem) => <TransactionSectionItem item={item} />,
};

/** The tab with all payments that were made in the app. */
export const TransactionReportScreen = observer(
  class TransactionReportScreen extends BaseScreen<object, { filters: ActiveFilters }> {
    override state = { filters: {} as ActiveFilters };
    report = createReport();

    /** A payment may have been made meanwhile. */
    override onShow() {
      void this.report.start(this.state.filters);
      void loadPartners();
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
          <LoadView
            load={report}
            waiting={
              <DayListSkeleton>
                <SkeletonTransactionSectionItem />
              </DayListSkeleton>
            }
          >
            {({ items }) => (
              <DayList
                items={items}
                pages={report}
                empty={<EmptyListView message={emptyText(this.state.filters)} />}
                {...rows}
              />
            )}
          </LoadView>
        </ScreenView>
      );
    }
  },
);

/** Says "no payments yet" only where no other filter can be the reason. */
function emptyText({ transactionType, ...others }: ActiveFilters) {
  if (Object.values(others).some(Boolean)) return i18n.transferScreen.emptyListSource;
  return StringUtils.replacePlaceholders(i18n.transaction.emptyTransactionsList, transactionType?.value ?? '').replace(
    '  ',
    ' ',
  );
}
