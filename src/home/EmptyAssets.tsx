/*
 * Draws the home screen's state without assets: a title, a hint and a button to add a bank, beside
 * an empty ring. The title depends on whether banks have been added at all, and the ring is sized
 * from the screen's width.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, TestIds, i18n } from '@/foundation';
import { QorButton } from '@/kit/QorButton';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { Banks } from '@/model/Banks';
import { addBank } from '@/shell';

const ids = TestIds.mainScreen.scrollView.emptyBanks;
/**
 * The ring is a disc with a smaller one on top. At a width of 420 they measure 150 and 105, which
 * leaves a band of 22.5. Both are worked out once, when the module loads.
 */
const outer = Const.screenWidth / 2.8;
const inner = Const.screenWidth / 4;

/** Stands in place of the total and its chart until there is a bank: an empty ring, and the way to fill it. */
export const EmptyAssets = observer(function EmptyAssets() {
  const { centerAssetHint, addBankHint, activation } = i18n.homeScreen;
  // Someone who has added banks, none of them active, is told so instead of getting the hint for
  // newcomers.
  const title = Banks.hasBanks({ added: true }) ? i18n.errors.noActiveBank : centerAssetHint;
  return (
    <View testID={ids.id} style={styles.row}>
      <View style={styles.words}>
        <QorText fontWeight="semiBold">{title}</QorText>
        <QorText fontWeight="light" numberOfLines={3}>
          {addBankHint}
        </QorText>
        <QorButton
          size="small"
          text={activation}
          endIcon={Icons.add}
          testID={ids.addBank.id}
          onPress={() => addBank()}
          style={styles.button}
        />
      </View>
      <QorView bgColor="level4" style={styles.ring}>
        <QorView style={styles.hole} />
      </QorView>
    </View>
  );
});

/**
 * `minWidth: 0` lets the words wrap in the space that is left instead of pushing the ring out.
 * Each radius is half the size, which makes the circles.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  words: { flex: 1, minWidth: 0, alignItems: 'flex-start', gap: 8 },
  button: { minWidth: 140, marginTop: 4 },
  ring: { width: outer, height: outer, borderRadius: outer / 2, alignItems: 'center', justifyContent: 'center' },
  hole: { width: inner, height: inner, borderRadius: inner / 2 },
});
