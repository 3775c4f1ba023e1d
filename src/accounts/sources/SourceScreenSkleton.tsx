/*
 * Draws grey shapes in place of accounts while they load. Each number in `sections` gives one
 * title bar with that many cards below it, so the default [2, 3] makes two titles and five cards.
 */
import { StyleSheet, View } from 'react-native';
import { Metrics } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { QorSkeletonCircle, QorSkeletonLine, SkeletonGroup } from '@/kit/Skeleton';

/** The placeholder for one account of a list that loads. */
export const CardItem = () => (
  <CardView radius={Metrics.radius.M} style={styles.card}>
    <QorSkeletonCircle diameter={45} />
    <View style={styles.lines}>
      <QorSkeletonLine width={150} />
      <QorSkeletonLine width={100} />
    </View>
  </CardView>
);

const TitleSkleton = () => <QorSkeletonLine width={80} height={20} bgColor="surface" style={styles.title} />;

/** The placeholder for a list of accounts in sections. */
export const SourceScreenSkleton = ({ sections = [2, 3] }: { sections?: number[] }) => (
  <SkeletonGroup>
    {sections.map((cards, section) => (
      <View key={section}>
        <TitleSkleton />
        {Array.from({ length: cards }, (_, card) => (
          <CardItem key={card} />
        ))}
      </View>
    ))}
  </SkeletonGroup>
);

/**
 * The card's height and gap repeat the `minHeight` and gap of a row in `SourceRow`; changed in one
 * place only, placeholder and row would differ in size.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 76 },
  lines: { gap: 13 },
  title: { marginVertical: 10 },
});
