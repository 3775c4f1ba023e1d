import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Locale } from '@/native';
import { css } from './css';
import { movesLess } from './movesLess';
import { onResized } from './resized';

const gap = 24;
const pointsPerSecond = 30;

/** Keeps its text on one line, and lets it run past only when it doesn't fit and the person has not asked for rest. */
export function Marquee({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const frame = useRef<HTMLElement>(null);
  const [width, setWidth] = useState(0);
  const [direction, setDirection] = useState<'ltr' | 'rtl'>(Locale.direction);

  useEffect(() => {
    const box = frame.current;
    if (!box) return undefined;
    const measure = () => {
      const text = box.querySelector<HTMLElement>('[data-run] > *')!;
      const isCut = text.scrollWidth > box.clientWidth + 1;
      // A fraction of a point is only missing beside the last letter: no dots have to take that letter's place.
      text.style.textOverflow = isCut ? '' : 'clip';
      const runs = isCut && !movesLess();
      setWidth(runs ? text.scrollWidth : 0);
      setDirection(getComputedStyle(text).direction as typeof direction);
    };
    return onResized(box, measure);
  }, [children]);

  // Latin words in a Persian page begin at the left, and must be seen from their beginning.
  const alignSelf = direction === Locale.direction ? 'flex-start' : 'flex-end';
  const running = [
    styles.running,
    direction === 'rtl' ? styles.toRight : styles.toLeft,
    { alignSelf, animationDuration: `${(width + gap) / pointsPerSecond}s` } as const,
  ];
  return (
    <View ref={frame as never} style={[styles.frame, style]}>
      <View dir={width ? direction : undefined} style={[styles.strip, width > 0 && running]}>
        <View dataSet={{ run: '' }} style={width ? styles.copy : styles.shrink}>
          {children}
        </View>
        {width > 0 && (
          <View aria-hidden style={styles.copy}>
            {children}
          </View>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden', maxWidth: '100%' },
  strip: { flexDirection: 'row' },
  shrink: { flexShrink: 1, minWidth: 0 },
  copy: { paddingEnd: gap },
  running: css({
    width: 'max-content',
    animationDelay: '1.5s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  }),
  // Half of the strip is one copy with its gap: then everything looks as at the beginning. The keyframes have to stand
  // here, because react-native-web drops them from other styles.
  toLeft: { animationKeyframes: { to: { transform: 'translateX(-50%)' } } },
  toRight: { animationKeyframes: { to: { transform: 'translateX(50%)' } } },
});
