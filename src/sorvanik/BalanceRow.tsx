/*
 * Draws one line with a label at one end and the amount, or a word for a level account, at the
 * other.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { i18n, Metrics } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { QorText } from '@/kit/QorText';

/** How the person stands in a group: above 0 the others owe them, below 0 they owe. */
export const BalanceRow = observer(function BalanceRow({ balance }: { balance: number }) {
  const { yourAccount, yourClaim, yourDebet, noExpenses } = i18n.sorvanik;
  // Zero has no side, so it gets neutral words instead of an amount.
  if (!balance) {
    return (
      <View style={styles.row}>
        <QorText>{yourAccount}</QorText>
        <QorText fontWeight="semiBold">{noExpenses}</QorText>
      </View>
    );
  }
  // Label and colour carry the sign, and the amount is shown without it: -5000 appears as 5000
  // beside `yourDebet`, in the warning colours.
  const isOwed = balance > 0;
  return (
    <View style={styles.row}>
      <QorText color={isOwed ? 'darkSuccess' : 'warning'}>{isOwed ? yourClaim : yourDebet}</QorText>
      <AmountView
        currencyActive
        amount={Math.abs(balance)}
        color={isOwed ? 'green' : 'yellow'}
        size={Metrics.fontSize.Base}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 44 },
});
