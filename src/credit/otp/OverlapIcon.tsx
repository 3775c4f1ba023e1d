/*
 * Draws a row of white icons on coloured discs, each pulled 15 over its neighbour. The zIndex
 * falls along the row, so three items get 3, 2 and 1 and the first lies on top. The icon is the
 * React key and must not repeat.
 */
import { StyleSheet, View } from 'react-native';
import { QorIcon } from '@/kit/QorIcon';

const diameter = 42;

/** Icons in coloured circles, of which each lies a little under the one before it. */
export const OverlapIcon = ({ items }: { items: readonly { icon: string; color: string }[] }) => (
  <View style={styles.row}>
    {items.map(({ icon, color }, index) => (
      <View
        key={icon}
        style={[styles.circle, { backgroundColor: color, zIndex: items.length - index }, index > 0 && styles.under]}
      >
        <QorIcon icon={icon} size={20} color="#FFFFFF" />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  circle: {
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  under: { marginStart: -15 },
});
