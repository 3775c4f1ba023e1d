/*
 * Draws a rounded label whose colour name selects a pair of background and text colours from the
 * theme. Strings and numbers are wrapped in themed text; other content is placed as it is and has
 * to bring its own colour.
 */
import { observer } from 'mobx-react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Metrics, getTheme } from '@/foundation';
import { QorText } from './QorText';

/** A small tinted label. */
export const QorBadge = observer(function QorBadge({
  color = 'default',
  testId,
  children,
}: {
  color?: string;
  testId?: string;
  children?: ReactNode;
}) {
  // A newer server knows of states that have no name here.
  if (children === undefined) return null;
  const { text, background } = getTheme();
  // Each pair is background, then text. The two added hex digits are alpha, 11 being about 7% and
  // 30 about 19%, so the palette colours need six-digit hex.
  const tints: Record<string, [string, string]> = {
    green: [`${text.success}11`, text.success],
    red: [`${text.error}11`, text.error],
    yellow: [`${background.orange}30`, text.warning],
    orange: [`${background.orange}30`, background.orange],
  };
  // The default name has no entry and, like an unknown name, takes the neutral pair.
  const [backgroundColor, textColor] = tints[color] ?? [background.level4, text.primary];
  return (
    <View testID={testId} style={[styles.badge, { backgroundColor }]}>
      {typeof children === 'string' || typeof children === 'number' ? (
        <QorText style={{ fontSize: Metrics.fontSize.M, color: textColor }}>{children}</QorText>
      ) : (
        children
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  badge: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Metrics.radius.S,
    paddingHorizontal: 12,
    paddingVertical: 4,
  },
});
