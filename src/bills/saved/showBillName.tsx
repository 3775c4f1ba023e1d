/*
 * Asks for the name of a bill in a sheet with one text field, for saving a bill or renaming a
 * saved one. showBillName holds the typed text and checks that there is one; what happens with it
 * is up to the onName of its two callers. Those also have to close the sheet, directly or through
 * runInSheet, since confirming alone leaves it open.
 */
import { StyleSheet, View } from 'react-native';
import { Const, type Sheet, StringUtils, TestIds, i18n, showModal, showNotification } from '@/foundation';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { runInSheet } from '@/kit/overlays/runInSheet';
import { QorText } from '@/kit/QorText';
import { textOfFailure } from '@/services';
import type { Bill } from '../Bill';
import { Bills, type SavedBill } from '../Bills';
import { kindText } from '../names';

interface Question {
  title: string;
  text?: string;
  name?: string | undefined;
  maxLength: number;
  button: string;
  /**
   * noName marks the notice about an empty field. It is optional, and renaming passes none.
   */
  testIds: { textInput: { id: string }; button: { id: string }; noName?: { id: string } };
  /** Gets the name once there is one. */
  onName: (name: string, sheet: Sheet) => unknown;
}

/** Asks for the name of a bill. */
function showBillName({ title, text, name = '', maxLength, button, testIds, onName }: Question) {
  // Reads the name at the time of the press, so it gets what was typed last. An empty one brings a
  // notice and leaves the sheet open for another try.
  const confirm = (sheet: Sheet) => {
    if (name) return void onName(name, sheet);
    const { emptyRequiredInquiryValue, nickName } = i18n.bill;
    showNotification('error', StringUtils.replacePlaceholders(emptyRequiredInquiryValue, nickName), testIds.noName?.id);
  };
  showModal({
    title,
    isForTyping: true,
    innerView: (sheet) => (
      <View style={styles.body}>
        {text && <QorText style={styles.text}>{text}</QorText>}
        <QorTextInput
          value={name}
          maxLength={maxLength}
          placeholder={i18n.bill.nickName}
          onChangeText={(typed) => {
            // The parameter itself holds the typed text, and React doesn't notice when a plain
            // variable changes. Without forceUpdate the field would keep getting the old value.
            // From "Home", typing " 2" makes name "Home 2", and the redraw passes that to the
            // field.
            name = typed;
            sheet.forceUpdate();
          }}
          testID={testIds.textInput.id}
        />
      </View>
    ),
    buttons: [{ text: button, testID: testIds.button.id, onPress: confirm }],
  });
}

/**
 * Inside showBillName the parameter of the same name hides this one.
 */
const testIds = TestIds.bills;

/** Saves a bill under a name that the person types. */
export const showSaveBill = (bill: Bill, onSaved: () => void) =>
  showBillName({
    title: `${i18n.general.save} ${i18n.bill.bills}`,
    text: i18n.bill.saveDescription,
    maxLength: 30,
    button: i18n.general.save,
    testIds: {
      textInput: testIds.billPreviewScreen.addFavorite.favoriteModal.textInput,
      button: testIds.billPreviewScreen.addFavorite.buttonModal,
      noName: testIds.billPreviewScreen.addFavorite.notificationError,
    },
    // onSaved runs after the store has saved the bill, and not if that fails.
    onName: (name, sheet) =>
      runInSheet(sheet, () => Bills.getInstance().save(bill, name).then(onSaved), {
        success: StringUtils.replacePlaceholders(i18n.bill.savedBillSuccessfully, kindText(bill.billType)),
        successId: testIds.billPreviewScreen.addFavorite.notificationSuccess.id,
      }),
  });

export const showRename = (bill: SavedBill) =>
  showBillName({
    title: i18n.bill.editTitle,
    name: bill.nickname,
    maxLength: 20,
    button: i18n.general.confirm,
    testIds: testIds.savedBillScreens.list.menu.items.editBill,
    // The field starts with the current name, so confirming without a change is possible; that
    // closes the sheet and sends nothing.
    onName: (nickname, sheet) =>
      nickname === bill.nickname
        ? sheet.close()
        : runInSheet(sheet, () => Bills.getInstance().update(bill, { nickname }), {
            success: i18n.bill.renameSuccessfully,
            successId: testIds.savedBillScreens.list.menu.items.editBill.notifSuccess.id,
            textOf: (failure) => textOfFailure(failure, i18n.bill.renameFailed),
          }),
  });

const styles = StyleSheet.create({
  body: { paddingHorizontal: Const.screenPaddingHorizontal, gap: 15 },
  text: { textAlign: 'center' },
});
