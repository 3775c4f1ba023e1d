/*
 * Asks in a sheet whether a bank is to be deleted, and runs the deletion from the sheet's delete
 * button. The caller can follow along through a listener: it hears when the work starts and stops,
 * and whether the bank is gone afterwards. Cancelling closes the sheet and tells the listener
 * nothing.
 */
import { StyleSheet, View } from 'react-native';
import { Const, type Sheet, StringUtils, TestIds, i18n, showModal } from '@/foundation';
import { BankPicture } from '@/kit/BankPicture';
import { QorText } from '@/kit/QorText';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { Emblem, emblemPicture } from '@/kit/overlays/Emblem';
import type { Bank } from '@/model/Bank';
import { deleteBank } from './deleteBank';

const ids = TestIds.bankScreen.bankDetailScreen.deleteBankModal;

/**
 * Both parts are optional, so a screen passes only what it needs. The details screen, for one,
 * gives just onDeleted.
 */
interface Listener {
  setLoading?: (isLoading: boolean) => void;
  onDeleted?: () => void;
}

/** Asks before a bank is deleted from the person's list. */
export function showDeleteBankModal(bank: Bank, listener: Listener = {}) {
  const { deleteBank: title, cancel } = i18n.bankDetailScreen;
  showModal({
    title,
    innerView: () => <DeleteBankModal bank={bank} />,
    buttons: [
      { text: title, type: 'delete', testID: ids.delete.id, onPress: (sheet) => void remove(bank, sheet, listener) },
      { text: cancel, type: 'secondary', testID: ids.cancel.id, onPress: (sheet) => sheet.close() },
    ],
  });
}

async function remove(bank: Bank, sheet: Sheet, { setLoading, onDeleted }: Listener) {
  setLoading?.(true);
  await runInSheet(sheet, () => deleteBank(bank), {
    success: StringUtils.replacePlaceholders(i18n.bankDetailScreen.bankDeleteNotification, bank.name),
    successId: TestIds.bankScreen.bankDetailScreen.deleteBankNotificationSuccess.id,
  });
  setLoading?.(false);
  // The outcome is read from the bank and not from runInSheet: a deletion that went through has
  // cleared its added flag, while after a failed one the flag still stands and onDeleted isn't
  // called.
  if (!bank.added) onDeleted?.();
}

const DeleteBankModal = ({ bank }: { bank: Bank }) => (
  <View testID={ids.id} style={styles.body}>
    <Emblem>
      <BankPicture swiftCode={bank.swiftCode} style={emblemPicture} />
    </Emblem>
    <QorText numberOfLines={5} style={styles.question}>
      {StringUtils.replacePlaceholders(i18n.bankDetailScreen.bankDeleteTextModal, bank.name)}
    </QorText>
  </View>
);

const styles = StyleSheet.create({
  body: { alignItems: 'center', padding: Const.screenPaddingHorizontal },
  question: { marginTop: 25, textAlign: 'center' },
});
