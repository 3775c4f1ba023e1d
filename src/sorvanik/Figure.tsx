import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { i18n, Metrics } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { QorText, type QorTextProps } from '@/kit/QorText';
import { Row } from '@/kit/Row';

interface Props {
  label: string;
  labelColor?: QorTextProps['color'];
  amount: number;
  /** One of the names that `AmountView` takes. */
  color?: string;
}

/** A group's figure on a card, under its name. */
export const Figure = observer(function Figure({ label, labelColor, amount, color = 'default' }: Props) {
  return (
    <View style={styles.row}>
      <QorText {...(labelColor ? { color: labelColor } : { isSecondary: true })}>{label}</QorText>
      <AmountView currencyActive amount={amount} color={color} size={Metrics.fontSize.Base} />
    </View>
  );
});

/** An amount that is one of a card's details. */
export const AmountRow = ({ label, amount, color = 'default' }: Props) => (
  <Row label={label} keepsValue>
    <AmountView currencyActive amount={amount} color={color} size={Metrics.fontSize.Base} />
  </Row>
);

/** How the person stands in a group: above 0 the others owe them, below 0 they owe. */
export const Balance = observer(function Balance({ balance }: { balance: number }) {
  const { yourAccount, yourClaim, yourDebet, noExpenses } = i18n.sorvanik;
  if (balance > 0) return <Figure label={yourClaim} labelColor="success" amount={balance} color="green" />;
  if (balance < 0) return <Figure label={yourDebet} labelColor="warning" amount={-balance} color="yellow" />;
  return (
    <View style={styles.row}>
      <QorText isSecondary>{yourAccount}</QorText>
      <QorText fontWeight="semiBold">{noExpenses}</QorText>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 36 },
});
