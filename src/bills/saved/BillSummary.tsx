/*
 * Shows the picture, name and number of a bill, one below the other, for use inside a sheet.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const } from '@/foundation';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { Emblem, emblemPicture } from '@/kit/overlays/Emblem';
import type { Bill } from '../Bill';
import { nameOf, pictureOf } from '../names';

/** Which bill a sheet is about; with a badge if the bill is about to be removed. */
export const BillSummary = observer(function BillSummary({ bill, isRemoval }: { bill: Bill; isRemoval?: boolean }) {
  // Made ahead of the branch, so that both cases show the same picture and a removal merely wraps
  // it in the emblem. Picture and name rest on the bill alone, as no debt is passed.
  const picture = <QorImage png={pictureOf(bill)} style={emblemPicture} />;
  return (
    <View style={styles.body}>
      {isRemoval ? <Emblem>{picture}</Emblem> : picture}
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
  body: { alignItems: 'center', gap: 10, padding: Const.screenPaddingHorizontal },
  line: { textAlign: 'center' },
});
