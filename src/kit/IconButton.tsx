/*
 * Wraps an icon in a pressable square of 48 by 48, larger than the glyph of 20. The label is its
 * accessible name, because QorIcon hides the glyph from screen readers.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet } from 'react-native';
import { getTheme } from '@/foundation';
import { QorIcon } from './QorIcon';

/** A button at the end of a row. */
export const IconButton = observer(function IconButton({
  icon,
  label,
  color = getTheme().text.secondary,
  testId,
  onPress,
}: {
  icon: string;
  label: string;
  /**
   * When left out, the theme's secondary text colour is read at each render.
   */
  color?: string;
  testId?: string;
  onPress: () => void;
}) {
  return (
    <Pressable role="button" aria-label={label} testID={testId} onPress={onPress} style={styles.button}>
      <QorIcon icon={icon} size={20} color={color} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
