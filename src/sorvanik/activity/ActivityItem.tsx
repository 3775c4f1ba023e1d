/*
 * Draws one entry of a group's activity log as a card of two lines: the title and the time above,
 * the detail and the acting member below. The words and the icon come from `describe`, while the
 * time and the actor are read from the entry itself. The skeleton shares the card's styles, and
 * the exported height tells the list how much room an entry takes.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { getTheme, i18n, Metrics } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { MovementTime } from '@/kit/MovementAmount';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorSkeletonLine } from '@/kit/Skeleton';
import type { Group } from '../Group';
import type { Activity } from './ActivityLog';
import { describe } from './describe';

/** The height of an entry's card, with the gap below it. */
export const ACTIVITY_HEIGHT = 102;

/** An entry of the log: what was done, to what, by whom and when. */
export const ActivityItem = observer(function ActivityItem({ activity, group }: { activity: Activity; group: Group }) {
  // An entry about something unknown has no description. The empty object then leaves title, icon
  // and detail undefined, and the card still shows the time and the actor.
  const { title, icon, detail, isIncome } = describe(activity, group) ?? {};
  const { text } = getTheme();
  // Not every entry names its actor. Without one, the words before the name are left out as well.
  const actor = activity.actorMember?.nickname;
  return (
    <CardView borderColor="level4" style={styles.card}>
      <View style={styles.line}>
        <QorText fontWeight="semiBold" numberOfLines={1} isCut style={styles.title}>
          {title}
        </QorText>
        <MovementTime date={activity.actionDate} />
      </View>
      <View style={styles.line}>
        <View style={styles.detail}>
          {icon && <QorIcon icon={icon} size={18} color={isIncome ? text.success : text.secondary} />}
          <QorText {...(isIncome && { color: 'success' })} numberOfLines={1} isCut style={styles.words}>
            {detail}
          </QorText>
        </View>
        <QorText isSecondary numberOfLines={1} isCut style={styles.actor}>
          {actor && `${i18n.sorvanik.accountManager.paymentBy} ${actor}`}
        </QorText>
      </View>
    </CardView>
  );
});

/** Stands in for an entry while they load. */
export const ActivitySkeleton = () => (
  <CardView borderColor="level4" style={styles.card}>
    {[130, 170].map((width) => (
      <View key={width} style={styles.line}>
        <QorSkeletonLine width={width} height={18} />
        <QorSkeletonLine width={60} height={18} />
      </View>
    ))}
  </CardView>
);

/**
 * Two lines of at least 27 and the gap of 6 make 60 of the 102 in ACTIVITY_HEIGHT; whoever changes
 * them has to change that constant too. Texts stay on one line, as a wrapped one would make the
 * card higher than the list expects.
 */
const styles = StyleSheet.create({
  card: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 27 },
  title: { flex: 1, minWidth: 0, fontSize: Metrics.fontSize.M },
  detail: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 6 },
  words: { flex: 1, minWidth: 0, fontSize: Metrics.fontSize.M },
  actor: { maxWidth: '40%', fontSize: Metrics.fontSize.S },
});
