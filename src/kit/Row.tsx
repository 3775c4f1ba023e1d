import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { StringUtils, i18n } from '@/foundation';
import { QorText } from './QorText';
import { css } from './css';

/** A label, and its value at the other end. */
export const Row = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <QorText isSecondary style={styles.label}>
      {label}
    </QorText>
    <View style={styles.value}>
      {typeof children === 'string' ? <QorText fontWeight="semiBold">{children}</QorText> : children}
    </View>
  </View>
);

export const rials = (amount: number) => `${StringUtils.formatAmount(amount)} ${i18n.currencies.IRR}`;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 44,
    paddingVertical: 4,
  },
  // The value gives way first, but neither breaks within a word or a number.
  label: css({ flexShrink: 1, minWidth: 'min-content' }),
  value: css({ flexShrink: 1000, minWidth: 'min-content' }),
});
