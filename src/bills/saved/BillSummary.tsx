import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Colors, Const, Icons, getTheme } from '@/foundation';
import { QorIcon } from '@/kit/QorIcon';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import type { Bill } from '../Bill';
import { nameOf, pictureOf } from '../names';

/** Which bill a sheet is about; with a badge if the bill is about to be removed. */
export const BillSummary = observer(function BillSummary({ bill, isRemoval }: { bill: Bill; isRemoval?: boolean }) {
  return (
    <View style={styles.body}>
      <View>
        <QorImage png={pictureOf(bill)} style={styles.picture} />
        {isRemoval && (
          <View style={[styles.badge, { backgroundColor: getTheme().text.error }]}>
            <QorIcon icon={Icons.deleteFill} size={18} color={Colors.general.white} />
          </View>
        )}
      </View>
      <QorText fontWeight="semiBold" style={styles.line}>
        {nameOf(bill)}
      </QorText>
      <QorText isSecondary style={styles.line}>
        {bill.parameterValue}
      </QorText>
    </View>
  );
});

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 6, padding: Const.screenPaddingHorizontal },
  picture: { width: 80, height: 80, marginBottom: 12 },
  badge: {
    position: 'absolute',
    bottom: 0,
    start: -8,
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
  },
  line: { textAlign: 'center' },
});
