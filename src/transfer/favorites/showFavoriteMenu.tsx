/*
 * Opens a sheet of actions for one saved transfer: run it, edit it or delete it. Running and
 * editing are handed straight to their own modules, while deleting leads to a second sheet that
 * shows the transfer once more and asks. Only the button in that second sheet calls
 * `removeFavorite`.
 */
import { StyleSheet, View } from 'react-native';
import { Const, Icons, ModalTypes, getTheme, i18n, showModal } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { QorText } from '@/kit/QorText';
import { Emblem } from '@/kit/overlays/Emblem';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { FavoriteTransactionItemSourceDestinationSection } from './FavoriteTransactionItemSourceDestinationSection';
import { runFavorite } from './runFavorite';
import { removeFavorite } from './savedTransfers';
import { showUpdateFavoriteTransferModal } from './favoriteTransferModal';

/** What can be done with a saved transfer. */
export function showFavoriteMenu(favorite: FavoriteTransfer) {
  // Read at each opening, so the colour of the delete row belongs to the theme in use at that
  // time.
  const { text } = getTheme();
  const { editTitle } = i18n.savedDestinationsScreen.moreModal;
  showModal({
    title: favorite.title,
    showHeader: false,
    type: ModalTypes.List,
    listData: [
      { icon: Icons.repeat, title: i18n.payment.doTransaction, onPress: () => void runFavorite(favorite) },
      { icon: Icons.linerEdit, title: editTitle, onPress: () => showUpdateFavoriteTransferModal(favorite) },
      {
        icon: Icons.deleteOutline,
        title: i18n.general.remove,
        color: text.error,
        // Deletes nothing yet; it only opens the confirmation.
        onPress: () => showRemoveFavorite(favorite),
      },
    ],
  });
}

const showRemoveFavorite = (favorite: FavoriteTransfer) =>
  showModal({
    title: i18n.favorite.remove.title,
    innerView: () => deleteConfirmationInnerView(favorite),
    buttons: [
      {
        text: i18n.general.remove,
        type: 'delete',
        // The request is passed as a function and starts on the press. `removeFavorite` rejects
        // while the transfer may still exist, and that rejection goes to `runInSheet`, which holds
        // the sheet.
        onPress: (sheet) => runInSheet(sheet, () => removeFavorite(favorite.id), { isOnce: true }),
      },
      { text: i18n.general.cancel2, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });

const deleteConfirmationInnerView = (item: FavoriteTransfer) => (
  <View style={styles.body}>
    <Emblem icon={Icons.repeat} />
    <CardView bgColor="level3" style={styles.card}>
      <View style={styles.line}>
        <QorText numberOfLines={1} isCut fontWeight="semiBold" style={styles.title}>
          {item.title}
        </QorText>
        <AmountView currencyActive amount={item.favoriteData.amount} size={16} adjustsFontSizeToFit={false} />
      </View>
      <FavoriteTransactionItemSourceDestinationSection item={item} />
    </CardView>
  </View>
);

/**
 * Only the title may shrink. Together with its single line, this cuts a long title and leaves the
 * amount beside it whole.
 */
const styles = StyleSheet.create({
  body: { paddingHorizontal: Const.screenPaddingHorizontal, alignItems: 'center', gap: 20 },
  card: { gap: 12, alignSelf: 'stretch' },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  title: { flexShrink: 1 },
});
