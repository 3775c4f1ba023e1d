import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { css } from '@/kit/css';

const gapBetweenStarts = 250;

interface Props {
  /** Without it the bar takes the room that is there. */
  width?: number;
  /** Its place in a row of bars, which fill one after the other. */
  index?: number;
  /** In milliseconds. */
  duration: number;
  /** The part that is filled in the end, from 0 to 1. Without it the whole bar is. */
  endPoint?: number;
  /** Stands on the bar, which is high enough for it. */
  innerText?: string;
  /** Otherwise it stays empty. */
  enable: boolean;
}

/** A bar that fills up when it is first shown. */
export const AnimatedLine = observer(function AnimatedLine({
  width,
  index = 0,
  duration,
  endPoint,
  innerText,
  enable,
}: Props) {
  const { receiptOpacity, splash } = getTheme().background;
  return (
    <View
      style={[
        styles.track,
        width === undefined ? styles.wide : { width },
        innerText ? styles.high : styles.thin,
        { backgroundColor: receiptOpacity },
      ]}
    >
      {enable && (
        <View
          style={[
            styles.filling,
            css({
              width: `${(endPoint || 1) * 100}%`,
              backgroundColor: splash,
              animationDuration: `${duration}ms`,
              animationDelay: `${index * gapBetweenStarts}ms`,
            }),
          ]}
        />
      )}
      {innerText && (
        <QorText fontWeight="semiBold" style={styles.text}>
          {innerText}
        </QorText>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  track: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  wide: { flex: 1 },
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
