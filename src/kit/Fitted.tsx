/*
 * Keeps a row on one line by shrinking it with CSS zoom. A layout effect measures the frame and
 * the row before the browser paints, and hands the same measurement to onResized for the frame's
 * parent.
 */
import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { onResized } from './resized';

/** A row that never wraps: what is too wide is drawn smaller, icons and words alike. */
export function Fitted({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const frame = useRef<HTMLElement>(null);
  const row = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    const fit = () => {
      const content = row.current!;
      // The earlier zoom has to go first, so that the row is measured at its natural size.
      content.style.zoom = '';
      const room = frame.current!.clientWidth / content.offsetWidth;
      // Rounded down so that the row stays within the frame: 200 of room for 300 of content gives
      // 0.66, drawn 198 wide.
      if (room < 1) content.style.zoom = String(Math.floor(room * 100) / 100);
    };
    fit();
    return onResized(frame.current!.parentElement!, fit);
  }, [children]);

  return (
    <View ref={frame as never} style={[styles.frame, style]}>
      <View ref={row as never} style={styles.row}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { flexShrink: 1, maxWidth: '100%' },
  row: { flexDirection: 'row', alignItems: 'center', width: 'max-content' as 'auto' },
});
