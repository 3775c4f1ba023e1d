/*
 * Draws a category's icon in white on a disc of the category's colour, with the icon scaled to 64%
 * of the given size.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/foundation';
import { QorIcon } from '../QorIcon';

/** The picture of a category, in a circle of its colour. */
export const CategoryIcon = observer(function CategoryIcon({
  category: { icon, color },
  size,
}: {
  category: { icon: string; color: string };
  size: number;
}) {
  return (
    <View aria-hidden style={[styles.circle, { width: size, height: size, backgroundColor: color }]}>
      <QorIcon icon={icon} size={size * 0.64} color={Colors.general.white} />
    </View>
  );
});

/**
 * The fixed radius of 50 rounds the box into a full circle up to a size of 100.
 */
const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', borderRadius: 50 },
});
