import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { movesLess } from '../movesLess';

/** A value that jumps to 1 and settles at 0.85 while something is highlighted, and is 0 otherwise. */
export function useHighlightPulse(highlighted: boolean) {
  const [pulse] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (movesLess()) {
      pulse.setValue(highlighted ? 0.85 : 0);
      return undefined;
    }
    const to = (toValue: number) => Animated.timing(pulse, { toValue, duration: 180, useNativeDriver: false });
    const rest = Animated.spring(pulse, { toValue: 0.85, friction: 4, tension: 80, useNativeDriver: false });
    const run = highlighted ? Animated.sequence([to(1), rest]) : to(0);
    run.start();
    return () => run.stop();
  }, [highlighted, pulse]);
  return pulse;
}

/** From fully transparent to the colour, which has six digits. */
export const getHighlightBackground = (pulse: Animated.Value, color: string) =>
  pulse.interpolate({ inputRange: [0, 1], outputRange: [`${color}00`, `${color}ff`] });

export const getHighlightScale = (pulse: Animated.Value) =>
  pulse.interpolate({ inputRange: [0, 0.85, 1], outputRange: [1, 1.08, 1.2] });
