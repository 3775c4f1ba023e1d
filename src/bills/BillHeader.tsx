import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { i18n } from '@/foundation';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import type { Bill } from './Bill';
import type { Debt } from './debts';
import { nameOf, numberText, pictureOf } from './names';

interface Props {
  bill: Bill;
  debt: Debt | undefined;
  name?: string;
  /** Is named in place of the number by which the person knows the bill. */
  billId?: string;
}

/** Which bill it is: its picture, its name or kind, and its number. */
export const BillHeader = observer(function BillHeader({ bill, debt, name = nameOf(bill, debt), billId }: Props) {
  const number = billId ? `${i18n.bill.id}: ${billId}` : `${numberText(bill.billType)}: ${bill.parameterValue}`;
  return (
    <View style={styles.row}>
      <QorImage png={pictureOf(bill, debt)} style={styles.picture} />
      <View style={styles.words}>
        <QorText fontWeight="semiBold">{name}</QorText>
        <QorText isSecondary>{number}</QorText>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  picture: { width: 50, height: 50 },
  words: { flex: 1, minWidth: 0, gap: 4 },
});
