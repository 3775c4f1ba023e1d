/*
 * Draws the grid of bill kinds from `Const.billsItem` and hands the whole pressed kind to
 * `onItemPress`. It keeps no choice of its own, so what follows a press is up to the caller.
 */
import { observer } from 'mobx-react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, Metrics, TestIds } from '@/foundation';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import type { BillKind } from './NewBill';

/** The kinds of bills, to choose one. */
export const AddNewBill = observer(function AddNewBill({ onItemPress }: { onItemPress: (kind: BillKind) => void }) {
  return (
    <View testID={TestIds.bills.savedBillScreens.emptyView.billItems.id} style={styles.grid}>
      {Const.billsItem.map((kind) => (
        <Pressable
          key={kind.key}
          role="button"
          onPress={() => onItemPress(kind)}
          style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
        >
          <QorView bgColor="surface" style={styles.tile}>
            <QorImage png={kind.imageLight} pngDark={kind.imageDark} style={styles.picture} />
          </QorView>
          <QorText style={styles.title}>{kind.title}</QorText>
        </Pressable>
      ))}
    </View>
  );
});

/**
 * Three cells of 33% fill 99% of a row, and a fourth wraps to the next one. Only `rowGap` is set,
 * because a gap between columns would not fit into the remaining 1% and would leave two cells in a
 * row. An incomplete last row is centred.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', rowGap: 20 },
  cell: { width: '33%', alignItems: 'center', gap: 8 },
  pressed: { opacity: 0.7 },
  tile: {
    width: '80%',
    minHeight: 84,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Metrics.radius.L,
  },
  picture: { width: 45, height: 45 },
  title: { fontSize: Metrics.fontSize.M, textAlign: 'center' },
});
