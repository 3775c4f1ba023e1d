/*
 * Draws a pressable row, an icon followed by a title, with its colours taken from the theme unless
 * the caller gives some. `color` tints both parts and `iconColor` the icon alone. The caller's
 * styles stand last in each list, so they win over the built-in ones.
 */
import { observer } from 'mobx-react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { getTheme } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { QorView } from '../QorView';
import { MODAL_ICON_SIZE, MODAL_TITLE_SIZE } from '../sizes';

/** One action of a sheet: an icon and what it does. */
export const ModalActionListItem = observer(function ModalActionListItem({
  icon,
  title,
  onPress,
  color,
  iconColor,
  testId,
  style,
  textStyle,
}: {
  icon: string;
  title: string;
  onPress: () => void;
  color?: string;
  /**
   * Goes before `color`: with `color` red and `iconColor` grey, the icon is grey and the title
   * red.
   */
  iconColor?: string;
  testId?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}) {
  const { general, text } = getTheme();
  return (
    <QorView testId={testId} onPress={onPress} activeOpacity={0.6} style={[styles.row, style]}>
      <QorIcon icon={icon} size={MODAL_ICON_SIZE} color={iconColor ?? color ?? general.primary} />
      <QorText style={[{ marginStart: 10, fontSize: MODAL_TITLE_SIZE, color: color ?? text.primary }, textStyle]}>
        {title}
      </QorText>
    </QorView>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
});
