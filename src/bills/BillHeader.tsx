import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import type { Bill } from './Bill';
import type { Debt } from './debts';
import { nameOf, numberText, pictureOf } from './names';

/** Which bill it is: its picture, its name or kind, and its number. */
export const BillHeader = observer(function BillHeader({ bill, debt }: { bill: Bill; debt: Debt | undefined }) {
  return (
    <View style={styles.row}>
      <QorImage png={pictureOf(bill, debt)} style={styles.picture} />
      <View style={styles.words}>
        <QorText fontWeight="semiBold">{nameOf(bill, debt)}</QorText>
        <QorText isSecondary>{`${numberText(bill.billType)}: ${bill.parameterValue}`}</QorText>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  picture: { width: 50, height: 50 },
  words: { flex: 1, minWidth: 0, gap: 4 },
});
