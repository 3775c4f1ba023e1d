/*
 * Lists the payments made in the app under a filter bar. The report takes its question from the
 * bar itself, while the copy of the filters in the state only helps to word the empty list. onShow
 * decides at each showing whether the list goes on or starts anew, and applying a filter always
 * starts it anew.
 */
import { observer } from 'mobx-react';
import { createRef } from 'react';
import { i18n } from '@/foundation';
import type { ActiveFilters } from '@/kit/filters/ActiveFilters';
import { AdvancedFilter, type FilterBar } from '@/kit/filters/AdvancedFilter';
import { createFilterConfig } from '@/kit/filters/FilterConfig';
import { reloadShown } from '@/kit/lists/reloadShown';
import { Banks } from '@/model/Banks';
import { BaseScreen, ScreenView } from '@/shell';
import { TransactionList, noTransactions } from './TransactionList';
import { REPORT_MONTHS, createReport, typeOptions, wantedBy } from './report';

/** The tab with all payments that were made in the app. */
export const TransactionReportScreen = observer(
  class TransactionReportScreen extends BaseScreen<object, { filters: ActiveFilters }> {
    /**
     * Empty rather than undefined, so emptyText can take it apart before any filter is applied.
     */
    override state = { filters: {} as ActiveFilters };
    bar = createRef<FilterBar>();
    /**
     * Asks the bar when called, since its ref is still empty while the fields are set.
     */
    report = createReport(() => wantedBy(this.bar.current!));
    /** Grows with each payment. */
    staleMarks = 0;

    /** After a receipt the list stays where it was. After a payment it begins anew, with that one on top. */
    override onShow() {
      // If the mark was 2 at the last showing and still is, a loaded list is merely reloaded, but
      // at 3 it starts from the beginning. The first showing has no value yet and therefore always
      // starts.
      const { staleMarks } = Banks.getInstance();
      const goesOn = this.report.value && staleMarks === this.staleMarks;
      // Stored before either way is taken, so the next showing compares with this one.
      this.staleMarks = staleMarks;
      void (goesOn ? reloadShown(this.report) : this.report.start());
    }

    /**
     * The start needn't wait for the new state, as the question is read from the bar.
     */
    handleApplyFilters = (filters: ActiveFilters) => {
      this.setState({ filters });
      void this.report.start();
    };

    /** Says "no payments yet" only where no other filter can be the reason. */
    get emptyText() {
      // A chosen type alone doesn't count as narrowing, because the text below can name it. The
      // bar is asked with a question mark since the first render comes before its ref is set.
      const { transactionType, sourceBank, trackingNumber, description } = this.state.filters;
      const isNarrowed = sourceBank || trackingNumber || description || this.bar.current?.hasOwnDays;
      if (isNarrowed) return i18n.transferScreen.emptyListSource;
      const kinds: Partial<Record<string, string>> = i18n.transaction.transferType;
      // Without a type, or with one that has no text, this gives the general sentence.
      return noTransactions(kinds[transactionType?.chipsType[0] ?? '']);
    }

    override render() {
      const { report } = this;
      return (
        <ScreenView title={i18n.transaction.listTitle} hasPadding hasBottomTabBackground>
          <AdvancedFilter
            ref={this.bar}
            filterConfig={createFilterConfig({
              showDateFilter: true,
              from: report.value?.from,
              to: report.value?.to,
              showNotificationDefaultDateRange: REPORT_MONTHS,
              transactionTypes: typeOptions(),
              sourceBanks: Banks.getBanks({ added: true, active: true }),
              showTrackingIdFilter: true,
              showDescriptionFilter: true,
            })}
            onApply={this.handleApplyFilters}
          />
          <TransactionList pages={report} emptyText={this.emptyText} />
        </ScreenView>
      );
    }
  },
);
