import { Animated } from 'react-native';
import { movesLess } from './movesLess';

/** Runs a value to its end; answers whether it got there. */
export const animate = (value: Animated.Value, toValue: number, duration: number) =>
  new Promise<boolean>((resolve) => {
    Animated.timing(value, { toValue, duration: movesLess() ? 0 : duration, useNativeDriver: false }).start(
      ({ finished }) => resolve(finished),
    );
  });
