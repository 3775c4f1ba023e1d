/*
 * Draws a padded, rounded surface around its children. Without a press handler it is a single
 * themed box. With one it becomes two: an outer box that clips and carries margin, opacity and
 * test id, and an inner box that carries the colour, the border, the press and, when a checked
 * state is given, the checkbox role. Both forms share the same face style.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Const, Metrics } from '@/foundation';
import { QorView, type QorViewProps } from './QorView';
import { css } from './css';

/** The rounded surface that groups content. */
export const CardView = observer(function CardView({
  radius = Metrics.radius.L,
  marginBottom = 10,
  bgColor = 'surface',
  borderColor,
  bgOpacity = 1,
  isChecked,
  onPress,
  pressLabel,
  testId,
  style,
  children,
}: {
  radius?: number;
  marginBottom?: number;
  bgColor?: QorViewProps['bgColor'];
  borderColor?: string;
  bgOpacity?: number;
  /** A press chooses the card, or takes the choice back. */
  isChecked?: boolean;
  onPress?: () => void;
  /** See `QorView`. */
  pressLabel?: string;
  testId?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}) {
  // An absent or empty colour spreads nothing, so QorView gets no customBrColor at all.
  const border = borderColor ? { customBrColor: borderColor } : {};
  // Order matters: the caller's style can replace the padding, but a borderRadius in it loses to
  // the radius prop.
  const face = [styles.face, style, { borderRadius: radius }];
  if (!onPress) {
    return (
      <QorView bgColor={bgColor} {...border} testId={testId} style={[face, { marginBottom }]}>
        {children}
      </QorView>
    );
  }
  return (
    <QorView
      bgColor="transparent"
      testId={testId}
      style={[styles.clip, { borderRadius: radius, marginBottom, opacity: bgOpacity }]}
    >
      <QorView
        {...(isChecked !== undefined && { role: 'checkbox', 'aria-checked': isChecked })}
        bgColor={bgColor}
        {...border}
        activeOpacity={0.8}
        onPress={onPress}
        pressLabel={pressLabel}
        style={face}
      >
        {children}
      </QorView>
    </QorView>
  );
});

const styles = StyleSheet.create({
  // In a PDF that is shared, no page ends within a card.
  face: { padding: Const.screenPaddingHorizontal, ...css({ breakInside: 'avoid' }) },
  clip: { overflow: 'hidden' },
});
