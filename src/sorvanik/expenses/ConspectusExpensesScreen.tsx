/*
 * Sums up a group's expenses by category and feeds the same slices to a chart and to the entries
 * listed with it. Pressing an entry hands its category to the group's screen and goes back there.
 */
import { observer } from 'mobx-react';
import { i18n, TestIds } from '@/foundation';
import { CategoryChart } from '@/kit/charts/CategoryChart';
import { sorvanikSlices } from '@/kit/charts/slices';
import { BaseScreen, ScreenView } from '@/shell';
import { type CategoryChip, categoryOf, EXPENSE_CATEGORY } from '../categories';
import type { Group } from '../Group';

interface Props {
  item: Group;
  /** Shows only this category's expenses on the group's own screen. */
  setExpensesActiveChips: (chip: Pick<CategoryChip, 'key'>) => void;
}

/** What a group has spent by category. A category leads back to its expenses. */
export const ConspectusExpensesScreen = observer(
  class ConspectusExpensesScreen extends BaseScreen<Props> {
    /**
     * `key` is a category's `name`, the same value that `getCategories` gives its chips. It is
     * handed over before this screen closes.
     */
    show(key: string) {
      this.props.setExpensesActiveChips({ key });
      this.navigatePop();
    }

    override render() {
      const { title, getExpenses, getTotalAmountOfExpenses } = this.props.item;
      const { conspectus, total } = i18n.sorvanik.conspectus;
      // A category that isn't in the list counts as OTHER; left as it is, it would match none of
      // the categories passed on below. The spread makes copies, so the group's expenses keep the
      // category they came with.
      const known = getExpenses().map((expense) => ({ ...expense, category: categoryOf(expense.category).name }));
      // The slices and the total in the centre come from the same records. A total of 0 turns into
      // undefined, so the chart is given no amount.
      const slices = sorvanikSlices(known, EXPENSE_CATEGORY);
      return (
        <ScreenView title={conspectus} subTitle={title} testId={TestIds.sorvanik.chartExpenses.id}>
          <CategoryChart
            chart={{
              data: slices,
              centerTextWithAmount: getTotalAmountOfExpenses(known) || undefined,
              centerTextLabelWithAmount: total,
            }}
            groups={[
              {
                entries: slices.map((slice) => ({
                  id: slice.label,
                  name: slice.name!,
                  color: slice.color,
                  icon: categoryOf(slice.label).icon,
                  totalAmount: slice.total!,
                  percentage: slice.value,
                })),
              },
            ]}
            onPress={({ id }) => this.show(id)}
          />
        </ScreenView>
      );
    }
  },
);
