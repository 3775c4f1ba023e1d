/*
 * Lays its children side by side on a card and draws a border across their middle, as high as one
 * row.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { CardView } from '../CardView';
import { WHEEL_ROW_HEIGHT } from './Wheel';

/** One or several wheels in a sheet, with a frame around what is selected. */
export const WheelFrame = observer(function WheelFrame({
  rowHeight = WHEEL_ROW_HEIGHT,
  children,
}: {
  rowHeight?: number;
  children: ReactNode;
}) {
  return (
    <CardView style={styles.wheels}>
      <View style={[styles.middle, { height: rowHeight + 1, borderColor: getTheme().general.primary }]} />
      {children}
    </CardView>
  );
});

/**
 * `middle` has no `top`: it is out of the flow, and `alignItems` of the card centres it. Without
 * `pointerEvents: 'none'` it could take presses and scrolling meant for a wheel.
 */
const styles = StyleSheet.create({
  wheels: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: Metrics.padding.screen.horizontal,
    gap: 10,
  },
  middle: {
    position: 'absolute',
    start: 0,
    end: 0,
    borderWidth: 1.5,
    borderRadius: Metrics.radius.S,
    pointerEvents: 'none',
  },
});
