/*
 * Draws the placeholders that stand in for content while it loads. A line or circle is a themed
 * box that clips what leaves it, and inside lies a gradient band that an endless keyframe
 * animation moves across. The band is positioned absolutely, so it takes no room in the layout.
 * Screen readers skip the band; the group around the placeholders announces the loading instead.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Metrics, i18n } from '@/foundation';
import { Platform } from '@/native';
import { GradientView } from './GradientView';
import { QorView, type QorViewProps } from './QorView';
import { css } from './css';
import { movesLess } from './movesLess';

/**
 * Milliseconds for one sweep. The keyframes count in the band's own width: one 200 wide goes from
 * 210 to -200.
 */
const SKELETON_ANIMATION_DURATION = 2500;

/** The band of light that sweeps over a placeholder while its content loads, from right to left. */
export function Skeleton({
  ItemWidth = 200,
  ItemHeight = 200,
  set = 'set1',
}: {
  ItemWidth?: number | string;
  ItemHeight?: number | string;
  set?: string;
}) {
  const size = css({ width: ItemWidth, height: ItemHeight });
  // When movesLess() is true the band gets no keyframes and lies still. On iOS `set` has no
  // effect, as 'set3' comes first.
  return (
    <View aria-hidden style={[styles.band, !movesLess() && styles.sweeping, size]}>
      <GradientView colorSet={Platform.OS === 'ios' ? 'set3' : set || 'set1'} angle={90} style={size} />
    </View>
  );
}

/** Goes around the placeholders of a screen or list, for those who don't see them. */
export const SkeletonGroup = ({
  children,
  testId,
  style,
}: {
  children: ReactNode;
  testId?: string;
  style?: StyleProp<ViewStyle>;
}) => (
  <View role="progressbar" aria-label={i18n.general.loading} testID={testId} style={style}>
    {children}
  </View>
);

export const QorSkeletonLine = observer(function QorSkeletonLine({
  width,
  height,
  radius = Metrics.radius.S,
  bgColor = 'background',
  style,
}: {
  width?: number;
  height?: number;
  radius?: number;
  bgColor?: QorViewProps['bgColor'];
  style?: StyleProp<ViewStyle>;
}) {
  // `||` gives 0 the default too. The band is as wide as the line, so at 100 it goes from 105 to
  // -100 and is out of sight at both ends.
  const size = { width: width || 150, height: height || 15, borderRadius: radius };
  return (
    <QorView bgColor={bgColor} style={[styles.clip, size, style]}>
      <Skeleton set="set2" ItemWidth={width || 200} />
    </QorView>
  );
});

export const QorSkeletonCircle = observer(function QorSkeletonCircle({
  diameter,
  bgColor = 'background',
  style,
}: {
  diameter: number;
  bgColor?: QorViewProps['bgColor'];
  style?: StyleProp<ViewStyle>;
}) {
  // A radius above half the side still gives a full circle. For a diameter of 40 the band is 80
  // wide and moves from 84 to -80.
  const size = { width: diameter, height: diameter, borderRadius: diameter };
  return (
    <QorView bgColor={bgColor} style={[styles.clip, styles.circle, size, style]}>
      <Skeleton set="set2" ItemWidth={diameter * 2} />
    </QorView>
  );
});

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    overflow: 'hidden',
    zIndex: 1,
  },
  sweeping: {
    // react-native-web drops keyframes from styles that are not in a StyleSheet.
    animationKeyframes: { from: { transform: 'translateX(105%)' }, to: { transform: 'translateX(-100%)' } },
    animationDuration: `${SKELETON_ANIMATION_DURATION}ms`,
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  },
  clip: { overflow: 'hidden' },
  circle: { alignSelf: 'center', zIndex: 1 },
});
