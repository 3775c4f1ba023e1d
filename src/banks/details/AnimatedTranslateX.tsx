/*
 * Shifts its content by the width of a star, so that a hidden star leaves no visible gap.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Locale } from '@/native';
import { STAR_WIDTH } from './AnimatedStarIcon';
import { EMPTY_VIEW_OPACITY_DURATION } from '../durations';

/** Stands beside a star. While that isn't shown, the content slides into its place. */
export const AnimatedTranslateX = ({ isActive, content }: { isActive: boolean; content: ReactNode }) => {
  // Transforms don't follow the reading direction, so the sign is chosen here: -26 from left to
  // right, 26 from right to left.
  const translateX = Locale.direction === 'rtl' ? STAR_WIDTH : -STAR_WIDTH;
  return <View style={[styles.content, !isActive && { transform: [{ translateX }] }]}>{content}</View>;
};

/**
 * Lasts as long as the star's fade, so both changes run together.
 */
const styles = StyleSheet.create({
  content: {
    flex: 1,
    minWidth: 0,
    transitionProperty: 'transform',
    transitionDuration: `${EMPTY_VIEW_OPACITY_DURATION}ms`,
  },
});
