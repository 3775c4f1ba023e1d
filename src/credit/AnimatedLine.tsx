import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { css } from '@/kit/css';

/** A bar that fills up to its share when it is first shown. */
export const AnimatedLine = observer(function AnimatedLine({
  share,
  duration,
  delay = 0,
  innerText,
}: {
  /** From 0 to 1. */
  share: number;
  /** In milliseconds, as is `delay`. */
  duration: number;
  delay?: number;
  /** Stands on the bar, which is high enough for it. */
  innerText?: string;
}) {
  const { receiptOpacity, splash } = getTheme().background;
  return (
    <View style={[styles.track, innerText ? styles.high : styles.thin, { backgroundColor: receiptOpacity }]}>
      <View
        style={[
          styles.filling,
          css({
            width: `${share * 100}%`,
            backgroundColor: splash,
            animationDuration: `${duration}ms`,
            animationDelay: `${delay}ms`,
          }),
        ]}
      />
      {innerText && (
        <QorText fontWeight="semiBold" style={styles.text}>
          {innerText}
        </QorText>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  track: { flex: 1, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  high: { minHeight: 32, borderRadius: Metrics.radius.S },
  thin: { height: 6, borderRadius: 4 },
  text: { fontSize: Metrics.fontSize.M },
  filling: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    start: 0,
    animationKeyframes: { from: { width: 0 } },
    animationFillMode: 'backwards',
    animationTimingFunction: 'ease-out',
  },
});
