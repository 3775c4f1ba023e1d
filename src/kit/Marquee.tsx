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

  useEffect(() => {
    const box = frame.current;
    if (!box) return undefined;
    const measure = () => {
      const text = box.querySelector<HTMLElement>('[data-run]')!.firstElementChild!;
      const runs = text.scrollWidth > box.clientWidth + 1 && !movesLess();
      setWidth(runs ? text.scrollWidth : 0);
    };
    return onResized(box, measure);
  }, [children]);

  const way = (width + gap) * (Locale.direction === 'rtl' ? 1 : -1);
  const running =
    width > 0 &&
    css({
      width: 'max-content',
      animationKeyframes: { from: { transform: 'none' }, to: { transform: `translateX(${way}px)` } },
      animationDuration: `${(width + gap) / pointsPerSecond}s`,
      animationDelay: '1.5s',
      animationIterationCount: 'infinite',
      animationTimingFunction: 'linear',
    });
  return (
    <View ref={frame as never} style={[styles.frame, style]}>
      <View style={[styles.strip, running]}>
        <View dataSet={{ run: '' }} style={width ? undefined : styles.shrink}>
          {children}
        </View>
        {width > 0 && (
          <View aria-hidden style={{ marginStart: gap }}>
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
});
