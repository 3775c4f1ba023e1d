/*
 * Opens one sheet for both saving a new transfer and changing a saved one; the form's favorite
 * tells which. The inputs write straight into the form, which is observable, so the sheet redraws
 * with it. The button checks the form for gaps and then saves it through runInSheet. The form
 * outlives the sheet, which may be left to choose an account and opened again.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics, type Sheet, i18n, showModal, showNotification } from '@/foundation';
import { Amount } from '@/kit/fields/Amount';
import { AmountInput } from '@/kit/fields/AmountInput';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { QorText } from '@/kit/QorText';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { SourcePicker } from '@/accounts/sources/SourcePicker';
import { leaveSheet } from '@/shell';
import { DestinationPicker } from '../destinations/DestinationPicker';
import { FavoriteTransferForm } from './FavoriteTransferForm';

/** Opens the sheet in which a person saves a transfer. */
export const showAddFavoriteTransferModal = () => showForm(new FavoriteTransferForm());

/** Opens the sheet in which a person changes a saved transfer. */
export const showUpdateFavoriteTransferModal = (favorite: FavoriteTransfer) =>
  showForm(new FavoriteTransferForm(favorite));

/**
 * Takes a form and not a transfer, so that it can call itself with one that is half filled in.
 */
function showForm(form: FavoriteTransferForm) {
  const { add, edit, favoriteTransactionAdded, favoriteTransactionUpdated } = i18n.favorite;
  const isNew = !form.favorite;

  const save = (sheet: Sheet) => {
    // The check comes first because saving relies on both accounts being set. An amount of 0
    // passes, as it may be left open.
    if (form.problem) return showNotification('error', form.problem);
    void runInSheet(sheet, () => form.save(), {
      success: isNew ? favoriteTransactionAdded : favoriteTransactionUpdated,
      // The same general text is given whatever went wrong.
      textOf: () => i18n.exceptions.UnknownException,
    });
  };

  showModal({
    title: isNew ? add.title : edit.title,
    // Reopening with the same form keeps what was entered: a title typed before choosing an
    // account is there again afterwards.
    innerView: (sheet) => (
      <FavoriteTransferModalInnerView form={form} onChooseAccount={() => leaveSheet(sheet, () => showForm(form))} />
    ),
    buttons: [{ text: isNew ? i18n.general.save : i18n.general.edit, onPress: save }],
  });
}

/**
 * Edits change only the form, so closing the sheet without saving leaves the saved transfer as it
 * was.
 */
const FavoriteTransferModalInnerView = observer(function FavoriteTransferModalInnerView({
  form,
  onChooseAccount,
}: {
  form: FavoriteTransferForm;
  onChooseAccount: () => void;
}) {
  const { transactionTitle, sourcePlaceholder, amountDestinationTitle, destinationPlaceholder } = i18n.favorite;
  // Both pickers share one handler for leaving the sheet, but each sets its own field. The amount
  // input starts from the form's value, so 5000 typed before an account was chosen is its starting
  // value when the sheet is shown again.
  return (
    <View style={styles.body}>
      <QorTextInput value={form.title} placeholder={transactionTitle} onChangeText={(title) => (form.title = title)} />
      <SourcePicker
        screenTitle={i18n.transferScreen.chooseSource}
        placeholder={sourcePlaceholder}
        selectedContact={form.source}
        onSetSelectedContact={(source) => (form.source = source)}
        onPress={onChooseAccount}
        bgColor="transparent"
        borderRadius={Metrics.radius.input}
        imageSize={38}
      />
      <QorText fontWeight="semiBold" style={styles.title}>
        {amountDestinationTitle}
      </QorText>
      <DestinationPicker
        placeholder={destinationPlaceholder}
        selectedContact={form.destination}
        onSetSelectedContact={(destination) => (form.destination = destination)}
        onPress={onChooseAccount}
      />
      <View style={styles.amount}>
        <AmountInput initialValue={new Amount(form.amount)} onChangeInput={(amount) => (form.amount = amount)} />
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  body: { paddingHorizontal: Const.screenPaddingHorizontal, paddingTop: 6 },
  title: { marginTop: 20, marginBottom: 10 },
  amount: { marginTop: 15 },
});
