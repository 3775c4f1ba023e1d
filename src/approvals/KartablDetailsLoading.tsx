import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { CardView } from '@/kit/CardView';
import { css } from '@/kit/css';
import { SkeletonGroup } from '@/kit/Skeleton';

export const KARTABLE_OPACITY_SEQUENCE_0_DURATION = 300;
export const KARTABLE_OPACITY_SEQUENCE_1_DURATION = 700;
const pulse = KARTABLE_OPACITY_SEQUENCE_0_DURATION + KARTABLE_OPACITY_SEQUENCE_1_DURATION;

/** Stands in for the people of an order while they load. */
export const KartablDetailsLoading = observer(function KartablDetailsLoading() {
  const backgroundColor = getTheme().background.level4;
  return (
    <SkeletonGroup style={styles.pulsing}>
      <CardView style={styles.card}>
        {[0, 1].map((block) => (
          <View key={block}>
            {[100, 200, 200].map((width, index) => (
              <View key={index} style={[styles.bar, { width, backgroundColor }]} />
            ))}
          </View>
        ))}
      </CardView>
    </SkeletonGroup>
  );
});

const styles = StyleSheet.create({
  pulsing: css({
    animationKeyframes: {
      '0%': { opacity: 1 },
      [`${(KARTABLE_OPACITY_SEQUENCE_0_DURATION / pulse) * 100}%`]: { opacity: 0.6 },
      '100%': { opacity: 1 },
    },
    animationDuration: `${pulse}ms`,
    animationDelay: `${pulse}ms`,
    animationIterationCount: 'infinite',
  }),
  card: { gap: 25 },
  bar: { height: 15, marginBottom: 15, borderRadius: Metrics.radius.S },
});
