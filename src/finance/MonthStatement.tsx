/*
 * Turns the load of one month, in one direction, into a category chart with two groups of rows.
 * `LoadView` takes the load and hands over its answer, whose `finalList` feeds the slices while
 * the two lists it is made of feed the rows. Nothing here sends a request, so the caller has to do
 * that.
 */
import { observer } from 'mobx-react';
import { TestIds, i18n } from '@/foundation';
import { CategoryChart, CategoryChartSkeleton } from '@/kit/charts/CategoryChart';
import { pfmSlices } from '@/kit/charts/slices';
import { LoadView } from '@/kit/lists/LoadView';
import type { Load } from '@/model/Load';
import type { PFMStatementRequest } from '@/services';
import type { PFMCategoryEntry } from './categories';
import type { PFMStatementResult } from './statement';

interface Props {
  type: PFMStatementRequest['type'];
  load: Load<PFMStatementResult>;
  onPress: (category: PFMCategoryEntry) => void;
}

const { category: ids } = TestIds.pfmScreen;

/** How much came in or went out in a month, by category. */
export const MonthStatement = observer(function MonthStatement({ type, load, onPress }: Props) {
  const { totalAmount: total, credit, debit, uncategorized } = i18n.pfm;
  // Because of `||`, a total of 0 reaches the chart as `undefined`, just like a missing one. An
  // answer with an empty `finalList` counts as empty.
  return (
    <LoadView load={load} hidesOld waiting={<CategoryChartSkeleton />} isEmpty={({ finalList }) => !finalList.length}>
      {({ totalAmount, categorizedList, unCategorizedList, finalList }) => (
        <CategoryChart
          chart={{
            data: pfmSlices(finalList),
            centerTextWithAmount: totalAmount || undefined,
            centerTextLabelWithAmount: `${total} ${type === 'CREDIT' ? credit : debit}`,
          }}
          groups={[
            { entries: categorizedList, testId: ids.categorizedList.id },
            { title: uncategorized, entries: unCategorizedList, testId: ids.unCategorizedList.id },
          ]}
          maskable
          onPress={onPress}
        />
      )}
    </LoadView>
  );
});
