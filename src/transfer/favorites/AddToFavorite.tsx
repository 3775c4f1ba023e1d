import { observer } from 'mobx-react';
import { Component } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { TestIds, i18n, onlyHere, showConfirm, showNotification } from '@/foundation';
import { QorSwitch } from '@/kit/fields/QorSwitch';
import { askForName } from '@/kit/overlays/askForName';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { FavoriteTransferBase } from '@/model/FavoriteTransfer';
import { Sending, textOfOutcome } from '@/model/Sending';
import { addFavorite, removeFavorite } from './savedTransfers';

const ids = TestIds.ReceiptScreen.addToFavorite;
const titleLength = 20;

interface Props {
  /** What is saved of the transfer. */
  favoriteModel: FavoriteTransferBase;
  /** The saved transfer that it was sent from. */
  itemId?: number;
}

/** The switch under a receipt that saves its transfer, or deletes the saved one. */
export const AddToFavorite = observer(
  class AddToFavorite extends Component<Props, { itemId: number | undefined }> {
    override state = { itemId: this.props.itemId };

    removing = new Sending((itemId: number) => removeFavorite(itemId), { mayRepeat: true });

    async remove(itemId: number) {
      const tell = onlyHere(showNotification);
      const outcome = await this.removing.start(itemId);
      if (!outcome) return;
      if (outcome.state !== 'sent') return tell('error', textOfOutcome(outcome));
      this.setState({ itemId: undefined });
      tell('success', i18n.favorite.favoriteTransactionRemoved);
    }

    press = () => {
      const { itemId } = this.state;
      if (!itemId) showSave(this.props.favoriteModel, (id) => this.setState({ itemId: id }));
      else
        showConfirm({ message: i18n.general.areYouSure, closeable: true, onConfirm: () => void this.remove(itemId) });
    };

    override render() {
      const isOn = Boolean(this.state.itemId);
      const label = i18n.favorite.addToFavorite;
      return (
        <Pressable
          role="switch"
          aria-checked={isOn}
          aria-label={label}
          testID={ids.id}
          onPress={this.press}
          style={styles.row}
        >
          <View aria-hidden>
            <QorSwitch readonly isOn={isOn} label={label} />
          </View>
        </Pressable>
      );
    }
  },
);

/** The sheet in which the person gives the transfer a name. */
function showSave(favoriteModel: FavoriteTransferBase, onSaved: (id: number) => void) {
  const { transactionTitleHint, transactionTitle, favoriteTransactionAdded } = i18n.favorite;
  askForName({
    title: transactionTitleHint,
    placeholder: transactionTitle,
    maxLength: titleLength,
    missing: i18n.exceptions.favoriteTransactionTitle,
    testIds: { field: ids.input.id, button: ids.confirmButton.id },
    onName: (title, sheet) =>
      runInSheet(sheet, () => addFavorite(title, favoriteModel).then(onSaved), {
        success: favoriteTransactionAdded,
        textOf: () => i18n.exceptions.UnknownException,
      }),
  });
}

const styles = StyleSheet.create({ row: { alignSelf: 'flex-start', marginVertical: 10 } });
