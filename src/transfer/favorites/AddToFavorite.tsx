import { observer } from 'mobx-react';
import { Component } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Const, type Sheet, TestIds, i18n, showConfirm, showModal, showNotification } from '@/foundation';
import { QorSwitch } from '@/kit/fields/QorSwitch';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { FavoriteTransferBase } from '@/model/FavoriteTransfer';
import { textOfFailure } from '@/services';
import { addFavorite, removeFavorite } from './savedTransfers';

const ids = TestIds.ReceiptScreen.addToFavorite;
const titleLength = 20;

interface Props {
  /** What is saved of the transfer. */
  favoriteModel: FavoriteTransferBase;
  /** The saved transfer that it was sent from. */
  itemId?: number | undefined;
}

/** The switch under a receipt that saves its transfer, or deletes the saved one. */
export const AddToFavorite = observer(
  class AddToFavorite extends Component<Props, { itemId: number | undefined }> {
    override state = { itemId: this.props.itemId };

    async remove(itemId: number) {
      try {
        await removeFavorite(itemId);
      } catch (failure) {
        showNotification('error', textOfFailure(failure));
        return;
      }
      this.setState({ itemId: undefined });
      showNotification('success', i18n.favorite.favoriteTransactionRemoved);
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
  let title = '';

  const save = (sheet: Sheet) => {
    if (!title) return showNotification('error', i18n.exceptions.favoriteTransactionTitle);
    void runInSheet(sheet, () => addFavorite(title, favoriteModel).then(onSaved), {
      success: favoriteTransactionAdded,
      textOf: () => i18n.exceptions.UnknownException,
    });
  };

  showModal({
    title: transactionTitleHint,
    isForTyping: true,
    innerView: (sheet) => (
      <View style={styles.body}>
        <QorTextInput
          value={title}
          maxLength={titleLength}
          placeholder={transactionTitle}
          testID={ids.input.id}
          onChangeText={(text) => {
            title = text;
            sheet.forceUpdate();
          }}
        />
      </View>
    ),
    buttons: [{ text: i18n.general.save, testID: ids.confirmButton.id, onPress: save }],
  });
}

const styles = StyleSheet.create({
  body: { padding: Const.screenPaddingHorizontal },
  row: { alignSelf: 'flex-start', marginVertical: 10 },
});
