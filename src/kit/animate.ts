import { Animated } from 'react-native';
import { movesLess } from './movesLess';

/** Animates a value and resolves when the animation ends: true if it reached the end, false if it was stopped. */
export const animate = (value: Animated.Value, toValue: number, duration: number) =>
  new Promise<boolean>((resolve) => {
    Animated.timing(value, { toValue, duration: movesLess() ? 0 : duration, useNativeDriver: false }).start(
      ({ finished }) => resolve(finished),
    );
  });
