import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics, formatDate, i18n } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorBadge } from '@/kit/QorBadge';
import { QorText } from '@/kit/QorText';
import { QorSkeletonLine, SkeletonGroup } from '@/kit/Skeleton';
import type { Kartabl, KartablStatus } from '@/model/Kartabl';

/** One order in a list. What the person hasn't opened yet stands out. */
export const KartablCardView = observer(function KartablCardView({
  item,
  bankId,
  onPress,
}: {
  item: Kartabl;
  bankId: number;
  onPress: (bankId: number, order: Kartabl) => void;
}) {
  const { description, creationDate, status, userViewed } = item;
  const faded = userViewed && styles.faded;
  return (
    <CardView onPress={() => onPress(bankId, item)} bgOpacity={userViewed ? 0.93 : 1} style={styles.card}>
      <QorText fontWeight={userViewed ? 'regular' : 'semiBold'} style={faded}>
        {description}
      </QorText>
      <View style={styles.line}>
        <QorText isSecondary numberOfLines={1} isCut style={[styles.date, faded]}>
          {formatDate(creationDate, Const.dateFormat.fullDayFullYear)}
        </QorText>
        <StatusBadge status={status} />
      </View>
    </CardView>
  );
});

const colors: Partial<Record<KartablStatus, string>> = Const.status.color;

export const StatusBadge = ({ status }: { status: KartablStatus }) => (
  <QorBadge color={colors[status]}>{i18n.status[status]}</QorBadge>
);

/** Stands in for the orders while they load. */
export const KartablCardsSkeleton = () => (
  <SkeletonGroup style={styles.waiting}>
    {[0, 1, 2, 3, 4].map((each) => (
      <CardView key={each} style={styles.card}>
        <QorSkeletonLine width={170} height={24} />
        <View style={styles.line}>
          <QorSkeletonLine width={130} height={20} />
          <QorSkeletonLine width={80} height={28} />
        </View>
      </CardView>
    ))}
  </SkeletonGroup>
);

const styles = StyleSheet.create({
  card: { gap: 8 },
  faded: { opacity: 0.9 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  date: { flex: 1, minWidth: 0, fontSize: Metrics.fontSize.M },
  waiting: { paddingTop: 15 },
});
