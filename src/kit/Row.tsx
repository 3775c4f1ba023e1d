import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { QorText } from './QorText';
import { css } from './css';

interface Props {
  label: string;
  /** A long label gives way to the value. Otherwise the value gives way first: words wrap, numbers are drawn smaller. */
  keepsValue?: boolean;
  children: ReactNode;
}

/** A label, and its value at the other end. */
export const Row = ({ label, keepsValue, children }: Props) => (
  <View style={styles.row}>
    <QorText isSecondary style={styles.label}>
      {label}
    </QorText>
    <View style={[styles.value, (keepsValue || typeof children === 'string') && styles.whole]}>
      {typeof children === 'string' ? <QorText fontWeight="semiBold">{children}</QorText> : children}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 44,
    paddingVertical: 4,
  },
  label: css({ flexShrink: 1, minWidth: 'min-content' }),
  value: { flexShrink: 1000, minWidth: 0 },
  // Words and amounts never break in the middle.
  whole: css({ minWidth: 'min-content' }),
});
