/*
 * Draws grey shapes in the layout of CreditInfo followed by RequestButton, so that the card keeps
 * its height when the answer arrives. The sizes are copied by hand from those components, except
 * for the pie, whose width is shared through CREDIT_PIE_SIZE. A change of spacing there has to be
 * repeated here.
 */
import { StyleSheet, View } from 'react-native';
import { Const, TestIds } from '@/foundation';
import { QorView } from '@/kit/QorView';
import { QorSkeletonCircle, QorSkeletonLine, SkeletonGroup } from '@/kit/Skeleton';
import { QorPieChart } from '@/kit/charts/QorPieChart';
import { CREDIT_PIE_SIZE } from './CreditPieChart';

/** Stands in for a company's credit while it loads, and is as high as one that is worked out anew each day. */
export const CreditInfoSkeleton = () => (
  <SkeletonGroup testId={TestIds.credit.creditInfo.loading.id}>
    <View style={styles.summary}>
      <View style={styles.lines}>
        <QorSkeletonLine width={110} height={18} />
        <QorSkeletonLine width={130} height={26} />
      </View>
      <QorPieChart data={[]} isLoading width={CREDIT_PIE_SIZE} />
    </View>
    <QorView bgColor="level4" style={styles.divider} />
    {[0, 1, 2, 3].map((each) => (
      <View key={each} style={[styles.row, styles.term]}>
        <QorSkeletonLine width={90} />
        <QorSkeletonLine width={120} height={18} />
      </View>
    ))}
    <View style={styles.days}>
      <View style={styles.row}>
        <QorSkeletonLine width={90} />
        <QorSkeletonLine width={70} height={22} />
      </View>
      <QorSkeletonLine width={Const.screenWidth - 60} height={32} style={styles.bar} />
    </View>
    <View style={styles.actions}>
      {[0, 1, 2, 3].map((each) => (
        <View key={each} style={styles.action}>
          <QorSkeletonCircle diameter={24} />
          <QorSkeletonLine width={56} />
        </View>
      ))}
    </View>
  </SkeletonGroup>
);

/**
 * The four term rows stand for the used amount, the limit, the commission and the initial credit;
 * the days block follows EffectedDays. In actions, the top padding of 9 is the 8 of the real
 * button row plus its border of 1. The bar's maxWidth keeps its line, sized from the screen,
 * inside the card.
 */
const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: 12, marginTop: 4 },
  lines: { flex: 1, minWidth: 0, gap: 14 },
  divider: { height: 1, marginVertical: 14 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  term: { height: 34, marginBottom: 10 },
  days: { gap: 8, marginBottom: 10 },
  bar: { maxWidth: '100%' },
  actions: { flexDirection: 'row', marginTop: 6, paddingTop: 9 },
  action: { flex: 1, alignItems: 'center', gap: 10, height: 66, paddingVertical: 8 },
});
