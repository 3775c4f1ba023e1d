/*
 * Draws a tinted line with a warning sign, a text and, if given, a second icon at its end. Whether
 * `onPress` is there decides how the line presents itself and how high it is at least; the colours
 * are read from the theme at each render.
 */
import { observer } from 'mobx-react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Icons, Metrics, getTheme } from '@/foundation';
import { QorIcon } from '../QorIcon';
import { QorText } from '../QorText';
import { QorView } from '../QorView';

/** A short warning about the content above it. With `onPress` it also leads to the remedy, which `icon` shows. */
export const Notice = observer(function Notice({
  children,
  icon,
  onPress,
  numberOfLines = 1,
  style,
}: {
  children: string;
  icon?: string;
  onPress?: () => void;
  /** 0 for as many as it takes. */
  numberOfLines?: number;
  style?: StyleProp<ViewStyle>;
}) {
  const { general } = getTheme();
  // A line that can be pressed has the role of a button, as it can hold only one role; otherwise
  // it is an alert.
  return (
    <QorView
      role={onPress ? 'button' : 'alert'}
      bgColor="orangeTint"
      activeOpacity={0.7}
      onPress={onPress}
      style={[styles.line, onPress && styles.pressable, style]}
    >
      <QorIcon icon={Icons.warning} size={Metrics.fontSize.XL} color={general.alertI} />
      <QorText numberOfLines={numberOfLines} style={styles.text}>
        {children}
      </QorText>
      {icon && <QorIcon icon={icon} size={Metrics.fontSize.L} color={general.alertI} />}
    </QorView>
  );
});

/**
 * The text may shrink, so a long one gives way within the line's full width.
 */
const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    maxWidth: '100%',
    paddingVertical: 5,
    paddingHorizontal: 10,
    borderRadius: Metrics.radius.S,
  },
  pressable: { minHeight: 44 },
  text: { flexShrink: 1, fontSize: Metrics.fontSize.S },
});
