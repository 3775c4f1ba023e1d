/*
 * Draws an expense as a card for the list, along with the placeholder used during loading and the
 * height the list reckons with. Pressing a card opens the detail screen with the same group and
 * expense. Height and layout share the two constants below and both ask `isOnThisPhone`, so they
 * have to be changed together: a line added to the card must also be added to `expenseHeight`.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { i18n, Metrics, TestIds } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { MovementTime } from '@/kit/MovementAmount';
import { QorText } from '@/kit/QorText';
import { QorSkeletonCircle, QorSkeletonLine } from '@/kit/Skeleton';
import { CategoryIcon } from '@/kit/charts/CategoryIcon';
import type { Expense } from '@/services';
import { navigateTo, Screens } from '@/shell';
import { categoryOf } from '../categories';
import { isOnThisPhone } from '../data';
import type { Group } from '../Group';
import { dateOf } from './ExpenseList';

/**
 * Used twice: as the least height of a line in the styles, and as what `expenseHeight` takes off
 * when the third line is missing.
 */
const LINE_HEIGHT = 27;
/**
 * The space between two lines. Leaving a line out saves one of these as well, so a card without
 * the person's part counts as 130 - 27 - 4 = 99.
 */
const GAP = 4;

/** The height of an expense's card, with the gap below it. Groups on this phone have no line for the person's part. */
export const expenseHeight = () => (isOnThisPhone() ? 130 - LINE_HEIGHT - GAP : 130);

/** An expense: what it was for, who has paid it, and the person's own part. */
export const ExpenseListItem = observer(function ExpenseListItem({
  expense,
  index,
  group,
}: {
  expense: Expense;
  /** The place among the expenses of its day. */
  index: number;
  /**
   * Turns the payer's id into a name, and goes along to the detail screen.
   */
  group: Group;
}) {
  // `currentMemberExpenseShareAmount` is read for every expense but shown only when the group
  // isn't on this phone.
  const { title, category, creditorMemberId, totalAmount, currentMemberExpenseShareAmount } = expense;
  const { pay, yourPart } = i18n.sorvanik;
  return (
    <CardView
      borderColor="level4"
      testId={`${TestIds.sorvanik.detailGroup.expenseTab.list.id}-${index}`}
      onPress={() => navigateTo({ screen: Screens.sorvanik.expenseDetail, props: { group, expense } })}
      style={styles.card}
    >
      <CategoryIcon category={categoryOf(category)} size={38} />
      <View style={styles.lines}>
        <View style={styles.line}>
          <QorText fontWeight="semiBold" numberOfLines={1} isCut style={styles.words}>
            {title}
          </QorText>
          <MovementTime date={dateOf(expense)} />
        </View>
        <View style={styles.line}>
          <QorText isSecondary numberOfLines={1} isCut style={[styles.words, styles.payer]}>
            {`${pay}: ${group.findMemberById(creditorMemberId)}`}
          </QorText>
          <AmountView amount={totalAmount} currencyActive size={Metrics.fontSize.Base} adjustsFontSizeToFit={false} />
        </View>
        {!isOnThisPhone() && (
          <View style={styles.line}>
            <QorText isSecondary style={styles.part}>
              {yourPart}
            </QorText>
            <AmountView
              amount={currentMemberExpenseShareAmount}
              currencyActive
              color="secondary"
              fontWeight="semiBold"
              size={Metrics.fontSize.M}
              adjustsFontSizeToFit={false}
            />
          </View>
        )}
      </View>
    </CardView>
  );
});

/** Stands in for an expense while they load. */
export const ExpenseSkeleton = () => (
  <CardView borderColor="level4" style={styles.card}>
    <QorSkeletonCircle diameter={38} />
    <View style={styles.lines}>
      {[110, 90, 60].map((width) => (
        <View key={width} style={styles.line}>
          <QorSkeletonLine width={width} height={18} />
          <QorSkeletonLine width={width} height={18} />
        </View>
      ))}
    </View>
  </CardView>
);

/**
 * Three lines take at least 3 × 27 + 2 × 4 = 89, two take 58; the difference of 31 is what
 * `expenseHeight` subtracts. The skeleton uses the same styles with three lines in either case.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  lines: { flex: 1, minWidth: 0, gap: GAP },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    minHeight: LINE_HEIGHT,
  },
  words: { flex: 1, minWidth: 0 },
  payer: { fontSize: Metrics.fontSize.M },
  part: { fontSize: Metrics.fontSize.S },
});
