import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { TestIds, i18n } from '@/foundation';
import type { FavoriteTransferBase } from '@/model/FavoriteTransfer';
import { FavoriteSwitch } from '@/payment/FavoriteSwitch';
import { addFavorite, removeFavorite } from './savedTransfers';

const ids = TestIds.ReceiptScreen.addToFavorite;

interface Props {
  /** What is saved of the transfer. */
  favoriteModel: FavoriteTransferBase;
  /** The saved transfer that it was sent from. */
  itemId?: number;
}

/** The switch under a receipt that saves its transfer, or deletes the saved one. */
export const AddToFavorite = observer(function AddToFavorite({ favoriteModel, itemId }: Props) {
  const { addToFavorite, transactionTitleHint, transactionTitle, favoriteTransactionAdded } = i18n.favorite;
  return (
    <View style={styles.row}>
      <FavoriteSwitch
        label={addToFavorite}
        testId={ids.id}
        savedId={itemId}
        question={{
          title: transactionTitleHint,
          placeholder: transactionTitle,
          missing: i18n.exceptions.favoriteTransactionTitle,
          testIds: { field: ids.input.id, button: ids.confirmButton.id },
        }}
        success={favoriteTransactionAdded}
        save={(title) => addFavorite(title, favoriteModel)}
        remove={removeFavorite}
      />
    </View>
  );
});

const styles = StyleSheet.create({ row: { alignSelf: 'flex-start', marginVertical: 10 } });
