import { observer } from 'mobx-react';
import { i18n, TestIds } from '@/foundation';
import { CategoryChart } from '@/kit/charts/CategoryChart';
import { sorvanikSlices } from '@/kit/charts/slices';
import { BaseScreen, ScreenView } from '@/shell';
import { categoryOf, EXPENSE_CATEGORY, type ExpenseCategory } from '../categories';
import type { Group } from '../Group';

interface Props {
  item: Group;
  /** Shows only this category's expenses on the group's own screen. */
  onCategoryPress: (category: ExpenseCategory) => void;
}

/** What a group has spent by category. A category leads back to its expenses. */
export const ConspectusExpensesScreen = observer(
  class ConspectusExpensesScreen extends BaseScreen<Props> {
    show(category: ExpenseCategory) {
      this.props.onCategoryPress(category);
      this.navigatePop();
    }

    override render() {
      const { title, expenses } = this.props.item;
      const { conspectus, total } = i18n.sorvanik.conspectus;
      const known = expenses.items.map((expense) => ({ ...expense, category: categoryOf(expense.category).name }));
      const slices = sorvanikSlices(known, EXPENSE_CATEGORY);
      return (
        <ScreenView title={conspectus} subTitle={title} testId={TestIds.sorvanik.chartExpenses.id}>
          <CategoryChart
            chart={{
              data: slices,
              centerTextWithAmount: slices.reduce((sum, slice) => sum + slice.total!, 0) || undefined,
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
            onPress={({ id }) => this.show(categoryOf(id))}
          />
        </ScreenView>
      );
    }
  },
);
