import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { CardView } from '../CardView';
import { WHEEL_ITEM_HEIGHT } from './Wheel';

/** One or several wheels in a sheet, with a frame around what is selected. */
export const WheelFrame = observer(function WheelFrame({ children }: { children: ReactNode }) {
  return (
    <CardView style={styles.wheels}>
      <View style={[styles.middle, { borderColor: getTheme().general.primary }]} />
      {children}
    </CardView>
  );
});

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
    height: WHEEL_ITEM_HEIGHT + 1,
    borderWidth: 1.5,
    borderRadius: Metrics.radius.S,
    pointerEvents: 'none',
  },
});
