/*
 * Shows an amount with its label and currency on one row, and below it the same amount in words.
 * As an observer it renders again when observable values that it reads from `amount` change.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icons, Metrics, StringUtils, getTheme, i18n } from '@/foundation';
import type { Amount } from '@/kit/fields/Amount';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';

/** The amount of a payment before it is sent, in figures and in words. */
export const AmountRow = observer(function AmountRow({
  amount,
  isFixed = false,
  onEdit,
  testId,
}: {
  amount: Amount;
  /**
   * Matters only together with `onEdit`: the pencil stays visible, but is disabled and takes the
   * secondary colour.
   */
  isFixed?: boolean;
  /** Adds a pencil. */
  onEdit?: () => void;
  /**
   * Goes to the text with the figures, not to the whole row.
   */
  testId?: string;
}) {
  const { text } = getTheme();
  return (
    <>
      <View style={styles.amount}>
        <QorText isSecondary style={styles.label}>
          {i18n.general.amount}
        </QorText>
        <QorText numberOfLines={1} fontWeight="extraBold" {...(testId && { testId })} style={styles.figures}>
          {StringUtils.formatAmount(amount.value)}
        </QorText>
        <QorText isSecondary style={styles.label}>
          {i18n.currencies.IRR}
        </QorText>
        {onEdit && (
          <Pressable
            role="button"
            aria-label={`${i18n.general.edit} ${i18n.general.amount}`}
            disabled={isFixed}
            onPress={onEdit}
            style={styles.edit}
          >
            <QorIcon icon={Icons.linerEdit} size={20} color={isFixed ? text.secondary : text.success} />
          </Pressable>
        )}
      </View>
      <QorText isSecondary numberOfLines={3} style={styles.words}>
        {amount.inWords}
      </QorText>
    </>
  );
});

/**
 * The automatic margin pushes figures and currency to the far end of the row. The pencil's box is
 * 44 wide around an icon of 20, which leaves (44 - 20) / 2 = 12 on each side; the margin of -12
 * takes that back, so the icon itself ends where the row does.
 */
const styles = StyleSheet.create({
  amount: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingTop: 8 },
  words: { fontSize: Metrics.fontSize.M },
  label: { fontSize: Metrics.fontSize.M },
  figures: { fontSize: Metrics.fontSize['2XL'], marginStart: 'auto' },
  edit: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', marginEnd: -12 },
});
