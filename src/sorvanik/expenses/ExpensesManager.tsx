/*
 * Shows the expenses of a group as a list by day, with chips for the categories above and buttons
 * for a new expense and the chart below. The group holds the load and the expenses, while
 * `ExpenseList` derives from them the chips, the chosen key and the sorted selection. A choice
 * made on a chip or in the chart goes through the same `choose`, and the observer then draws the
 * list anew. Pulling down reloads the whole group.
 */
import { observer } from 'mobx-react';
import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, i18n, Icons, TestIds } from '@/foundation';
import { ButtonGroup } from '@/kit/QorButton';
import { Chips, ChipsSkeleton } from '@/kit/lists/Chips';
import { DayList, DayListSkeleton } from '@/kit/lists/DayList';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import { PullToRefresh } from '@/kit/lists/PullToRefresh';
import type { Expense } from '@/services';
import { navigateTo, Screens } from '@/shell';
import { reloadGroup } from '../changes';
import type { Group } from '../Group';
import { LoadFailed } from '../LoadFailed';
import { dateOf, ExpenseList } from './ExpenseList';
import { expenseHeight, ExpenseListItem, ExpenseSkeleton } from './ExpenseListItem';

const ids = TestIds.sorvanik.detailGroup.expenseTab;

/**
 * One instance serves one group: `list` is built from the first `group` and isn't built again when
 * the props change.
 */
interface Props {
  group: Group;
  /** The screen to which the later ones return. */
  componentId: string;
}

/** What a group has spent, by day and by category. */
export const ExpensesManager = observer(
  class ExpensesManager extends Component<Props> {
    list = new ExpenseList(this.props.group);

    /**
     * No `expenseToEdit` is passed, which makes this a new expense. The id of the present screen
     * goes along as `rootComponentId`.
     */
    openNewExpense = () => {
      const { group: item, componentId: rootComponentId } = this.props;
      navigateTo({ screen: Screens.sorvanik.expense, props: { item, rootComponentId } });
    };

    /**
     * `choose` is handed over without its object. That works because `ExpenseList` binds its
     * actions (`autoBind`); without this, a choice made in the chart would lose its `this`.
     */
    openChart = () =>
      navigateTo({
        screen: Screens.sorvanik.conspectus,
        props: { item: this.props.group, setExpensesActiveChips: this.list.choose },
      });

    /**
     * Kept as a field so that the list gets the same function at each render, bound to this
     * instance.
     */
    renderExpense = (expense: Expense, index: number) => (
      <ExpenseListItem expense={expense} index={index} group={this.props.group} />
    );

    /**
     * A new expense can be added once the expenses are there or their load has failed, so only the
     * wait for the first answer blocks the button. The chart button appears with the first
     * expense. `getExpenses` is called apart from its group here, so it must not depend on being
     * called as a method.
     */
    override render() {
      const { expenses, getExpenses } = this.props.group;
      return (
        <View style={styles.page}>
          <View style={styles.content}>
            <LoadView
              load={expenses}
              waiting={
                <View style={styles.list}>
                  <ChipsSkeleton />
                  <DayListSkeleton>
                    <ExpenseSkeleton />
                  </DayListSkeleton>
                </View>
              }
              failed={<LoadFailed load={expenses} />}
            >
              {() => this.renderList()}
            </LoadView>
          </View>
          {expenses.value && <LoadFailed load={expenses} isBelow />}
          <ButtonGroup
            buttons={[
              {
                text: i18n.sorvanik.expenseManager.newExpense,
                startIcon: Icons.add,
                disabled: !expenses.value && !expenses.hasFailed,
                testID: ids.footerButtonAddExpense.id,
                onPress: this.openNewExpense,
              },
              ...(getExpenses().length
                ? [
                    {
                      text: i18n.sorvanik.vision,
                      type: 'secondary' as const,
                      startIcon: Icons.graph,
                      testID: ids.footerButtonChartExpense.id,
                      onPress: this.openChart,
                    },
                  ]
                : []),
            ]}
          />
        </View>
      );
    }

    /**
     * A single chip would leave nothing to choose, so chips appear from two on. Key 0 means no
     * choice and lets every expense through. Since `DayList` is keyed by it, the list also starts
     * afresh when a choice lapses: if a category is chosen and then an expense is added, the key
     * falls back to 0 and all expenses are shown from the top.
     */
    renderList() {
      const { chips, key, shown, choose } = this.list;
      return (
        <>
          {chips.length > 1 && <Chips items={chips} activeKey={key} onTabChange={choose} />}
          <View style={styles.list}>
            <PullToRefresh onRefresh={() => reloadGroup(this.props.group)}>
              <DayList
                // Another category is shown from its newest expense on, however far the list was scrolled.
                key={key}
                items={shown}
                dateOf={dateOf}
                keyOf={({ id }) => id}
                heightOf={expenseHeight}
                renderItem={this.renderExpense}
                empty={
                  <EmptyListView message={i18n.sorvanik.expenseManager.emptyExpense} testIdCollection={ids.empty} />
                }
              />
            </PullToRefresh>
          </View>
        </>
      );
    }
  },
);

/**
 * `minHeight: 0` lets the list shrink to the space left over, so that it scrolls inside the page
 * and the buttons keep their place below.
 */
const styles = StyleSheet.create({
  page: { flex: 1, minHeight: 0, paddingTop: Const.screenPaddingHorizontal },
  content: { flex: 1, minHeight: 0 },
  list: { flex: 1, minHeight: 0, paddingHorizontal: Const.screenPaddingHorizontal },
});
