/*
 * Draws one group in the list as a card, and a placeholder of similar shape for the time of
 * loading. The row keeps no state: it reads the group's record while rendering as an observer, so
 * a changed total or debt appears without reloading the list. Pressing the card opens the group's
 * details, and the button in its corner opens a menu for the same group.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { i18n, Icons, Metrics, TestIds } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { IconButton } from '@/kit/IconButton';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSkeletonCircle, QorSkeletonLine } from '@/kit/Skeleton';
import { navigateTo, Screens } from '@/shell';
import { Balance, Figure } from '../Figure';
import type { Group } from '../Group';
import { colorOfIcon } from '../groupIcons';
import { memberSummary } from './memberSummary';
import { showGroupMenu } from './showGroupMenu';

/**
 * The row's id gets the index appended, while the menu button has the same id in every row.
 */
const ids = TestIds.sorvanik.itemGroup;

/** A group, what it has spent, the person's part of that, and what they owe or are owed. */
export const GroupRow = observer(function GroupRow({ group, index }: { group: Group; index: number }) {
  // Read inside the observer, so that changes to these fields draw the row again.
  const { title, logoCode, totalAmountOfExpenses, currentMemberTotalExpensesAmount, balancedDebt } = group;
  // The menu button lies over the card as its sibling, not inside it, so it has a press handler
  // apart from the one that opens the group.
  return (
    <View>
      <CardView
        borderColor="level4"
        testId={`${ids.id}-${index}`}
        onPress={() => navigateTo({ screen: Screens.sorvanik.detail, props: { item: group } })}
      >
        <View style={styles.head}>
          <QorView style={styles.icon}>
            <QorIcon icon={logoCode} size={29} color={colorOfIcon(logoCode)} />
          </QorView>
          <View style={styles.names}>
            <QorText fontWeight="semiBold" numberOfLines={1} isCut>
              {title}
            </QorText>
            <QorText isSecondary numberOfLines={1} isCut style={styles.members}>
              {memberSummary(group)}
            </QorText>
          </View>
        </View>
        <Figure label={i18n.sorvanik.totalAmount} amount={Math.abs(totalAmountOfExpenses)} />
        <Figure label={i18n.sorvanik.yourPart} amount={currentMemberTotalExpensesAmount} />
        <Balance balance={balancedDebt} />
      </CardView>
      <View style={styles.menu}>
        <IconButton
          icon={Icons.menu}
          label={`${i18n.general.more} ${title}`}
          testId={ids.menuButton.id}
          onPress={() => showGroupMenu(group)}
        />
      </View>
    </View>
  );
});

/** Stands in for a group while the list loads. */
export const GroupRowSkeleton = () => (
  <CardView borderColor="level4">
    <View style={styles.head}>
      <QorSkeletonCircle diameter={52} />
      <View style={styles.names}>
        <QorSkeletonLine width={110} />
        <QorSkeletonLine width={170} />
      </View>
    </View>
    {[0, 1, 2].map((row) => (
      <View key={row} style={styles.waiting}>
        <QorSkeletonLine width={80} />
        <QorSkeletonLine width={110} />
      </View>
    ))}
  </CardView>
);

/**
 * `marginEnd` on `names` keeps long titles clear of the menu button, which is positioned
 * absolutely and takes no room itself. Both use `end` instead of a fixed side, so they swap sides
 * together in right-to-left layouts. The icon's circle has the skeleton's diameter of 52, so the
 * head doesn't jump once the group is loaded.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 8 },
  icon: { width: 52, height: 52, borderRadius: 26, alignItems: 'center', justifyContent: 'center' },
  names: { flex: 1, minWidth: 0, gap: 4, alignItems: 'flex-start', marginEnd: 36 },
  members: { fontSize: Metrics.fontSize.S },
  menu: { position: 'absolute', top: 12, end: 4 },
  waiting: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', minHeight: 36 },
});
