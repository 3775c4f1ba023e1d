/*
 * Shows who owes whom in a group: the person's own debts first, then those among others, with
 * buttons below for a new expense and for the payments. Everything is read from the group's
 * `balances`, whose last value stays on show while it loads again. If that load fails, the rows
 * remain but lose their menu, and the failure is shown beneath them. A debt for which a payment
 * with unknown outcome is noted gets a warning in its row.
 */
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Const, i18n, Icons, Metrics, TestIds } from '@/foundation';
import { ButtonGroup } from '@/kit/QorButton';
import { QorText } from '@/kit/QorText';
import { EmptyListView } from '@/kit/lists/EmptyListView';
import { LoadView } from '@/kit/lists/LoadView';
import { PullToRefresh } from '@/kit/lists/PullToRefresh';
import type { BalancedTransaction } from '@/services';
import { navigateTo, Screens } from '@/shell';
import { reloadGroup } from '../changes';
import type { Group } from '../Group';
import { LoadFailed } from '../LoadFailed';
import { MoneyBetweenSkeleton } from '../MoneyBetween';
import { UnrecordedPayments } from '../settling/UnrecordedPayments';
import { DebtRow } from './DebtRow';
import { showBalanceMenu } from './showBalanceMenu';

const ids = TestIds.sorvanik.detailGroup.accountTab;

interface Props {
  group: Group;
  /** The screen to which the later ones return. */
  componentId: string;
}

/** Who owes whom in a group. */
export const AccountManager = observer(function AccountManager({ group, componentId }: Props) {
  // `getExpenses` is called below without its group in front, so it has to stay bound to it.
  const { balances, getExpenses } = group;
  const { yourBalanceTitle, otherBalanceTitle, emptyAccount, paymentTitle } = i18n.sorvanik.accountManager;
  // Before the first answer there is no value, and both lists are empty. The button for payments
  // then depends on the expenses alone.
  const { own = [], others = [] } = balances.value ?? {};
  const { depositFor } = UnrecordedPayments.getInstance();

  // Gives false for an empty list, for which React draws nothing, so no title stands without rows.
  // The key joins both ids, as in "1-2"; a pair may therefore occur only once in a section.
  const section = (title: string, debts: BalancedTransaction[]) =>
    debts.length > 0 && (
      <View style={styles.section}>
        <QorText fontWeight="semiBold" style={styles.title}>
          {title}
        </QorText>
        {debts.map((debt) => (
          <DebtRow
            key={`${debt.debtorMemberId}-${debt.creditorMemberId}`}
            group={group}
            debt={debt}
            // If it could not be loaded again, it may have been paid.
            onPress={balances.hasFailed ? undefined : () => showBalanceMenu(group, debt, componentId)}
          >
            {depositFor(group.id, debt) && (
              <QorText color="secondWarning" style={styles.unrecorded}>
                {i18n.payment.outcomeUnknownTitle}
              </QorText>
            )}
          </DebtRow>
        ))}
      </View>
    );

  // A failure shows in one of two places: instead of the list if nothing was ever loaded, or below
  // it if there is an older value. If that older value is empty, the message for an empty list is
  // held back, since debts may have arisen since then.
  return (
    <View style={styles.page}>
      <PullToRefresh onRefresh={() => reloadGroup(group)}>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          <LoadView
            load={balances}
            waiting={waiting}
            failed={<LoadFailed load={balances} />}
            isEmpty={() => !own.length && !others.length}
            empty={!balances.hasFailed && <EmptyListView message={emptyAccount} />}
          >
            {() => (
              <>
                {section(yourBalanceTitle, own)}
                {section(otherBalanceTitle, others)}
              </>
            )}
          </LoadView>
          {balances.value && <LoadFailed load={balances} isBelow />}
        </ScrollView>
      </PullToRefresh>
      <ButtonGroup
        buttons={[
          {
            text: i18n.sorvanik.expenseManager.newExpense,
            startIcon: Icons.add,
            // The new screen gets this one's id as its root, so that it can lead back here past
            // any screens between.
            onPress: () =>
              navigateTo({ screen: Screens.sorvanik.expense, props: { item: group, rootComponentId: componentId } }),
          },
          // Payments can be left when all expenses have been deleted. Then somebody owes them back.
          ...(getExpenses().length || own.length || others.length
            ? [
                {
                  text: paymentTitle,
                  type: 'secondary' as const,
                  testID: ids.footerButton.id,
                  // No root is passed on here, unlike for a new expense.
                  onPress: () => navigateTo({ screen: Screens.sorvanik.paymentList, props: { item: group } }),
                },
              ]
            : []),
        ]}
      />
    </View>
  );
});

/**
 * Made once, outside the component, as it depends on no group. The rows never change places, so
 * their index will do as key.
 */
const waiting = Array.from({ length: 11 }, (_, row) => <MoneyBetweenSkeleton key={row} />);

/**
 * The zero minimum height lets the scrolling part shrink, which keeps the buttons below it in
 * view.
 */
const styles = StyleSheet.create({
  page: { flex: 1, minHeight: 0 },
  content: { padding: Const.screenPaddingHorizontal },
  section: { marginBottom: 10 },
  title: { marginBottom: 10 },
  unrecorded: { flex: 1, fontSize: Metrics.fontSize.S },
});
