import { StyleSheet, View } from 'react-native';
import { TestIds } from '@/foundation';
import { QorSkeletonLine, SkeletonGroup } from '@/kit/Skeleton';
import { QorPieChart } from '@/kit/charts/QorPieChart';
import { CREDIT_PIE_SIZE } from './CreditPieChart';

/** Stands in for a company's credit while it loads. */
export const CreditInfoSkeleton = () => (
  <SkeletonGroup testId={TestIds.credit.creditInfo.loading.id}>
    <View style={styles.summary}>
      <View style={styles.lines}>
        <QorSkeletonLine width={110} height={18} />
        <QorSkeletonLine width={130} height={26} />
      </View>
      <QorPieChart data={[]} isLoading width={CREDIT_PIE_SIZE} />
    </View>
    {[0, 1, 2, 3].map((each) => (
      <View key={each} style={styles.row}>
        <QorSkeletonLine width={90} />
        <QorSkeletonLine width={120} height={18} />
      </View>
    ))}
    <View style={styles.row}>
      {[0, 1, 2].map((each) => (
        <QorSkeletonLine key={each} width={80} height={56} />
      ))}
    </View>
  </SkeletonGroup>
);

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 4, marginBottom: 16 },
  lines: { flex: 1, minWidth: 0, gap: 14 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
});
