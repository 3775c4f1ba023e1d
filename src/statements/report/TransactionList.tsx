import { observer } from 'mobx-react';
import { useEffect } from 'react';
import { StringUtils, i18n } from '@/foundation';
import { DayList, DayListSkeleton } from '@/kit/lists/DayList';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import type { Pages } from '@/model/Pages';
import type { TransactionReportItem } from '@/services';
import { SkeletonTransactionSectionItem, TRANSACTION_HEIGHT, TransactionSectionItem } from './TransactionSectionItem';
import { loadPartners } from './report';

const rows = {
  dateOf: ({ transactionDate }: TransactionReportItem) => transactionDate,
  keyOf: ({ id }: TransactionReportItem) => id,
  heightOf: () => TRANSACTION_HEIGHT,
  // All but the line of the amount.
  fixedHeight: TRANSACTION_HEIGHT - 30,
  renderItem: (item: TransactionReportItem) => <TransactionSectionItem item={item} />,
};

/** Payments that were made in the app, by day. Each leads to its receipt. */
export const TransactionList = observer(function TransactionList<Filter>({
  pages,
  emptyText,
}: {
  pages: Pages<TransactionReportItem, Filter>;
  emptyText: string;
}) {
  useEffect(() => void loadPartners(), [pages.value]);
  return (
    <LoadView
      load={pages}
      waiting={
        <DayListSkeleton>
          <SkeletonTransactionSectionItem />
        </DayListSkeleton>
      }
    >
      {({ items }) => <DayList items={items} pages={pages} empty={<EmptyListView message={emptyText} />} {...rows} />}
    </LoadView>
  );
});

/** Says that there are no payments yet, or none of this kind. */
export const noTransactions = (kind?: string) =>
  kind
    ? StringUtils.replacePlaceholders(i18n.transaction.emptyTransactionsList, kind)
    : i18n.transaction.noTransactions;
