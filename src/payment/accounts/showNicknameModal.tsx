/*
 * Opens a sheet with one text field, prefilled with the deposit's nickname, whose save button
 * hands the typed text to updateDeposit. The text lives in a local variable that the field and the
 * save handler share, so each opening starts again from the deposit.
 */
import { StyleSheet, View } from 'react-native';
import { Const, type Sheet, TestIds, i18n, showModal } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { Bank, Deposit } from '@/model/Bank';
import { updateDeposit } from './updateDeposit';

const ids = TestIds.bankScreen.bankDetailScreen.depositList.nicknameModal;
const maxNicknameLength = 30;

/** Lets the person give a deposit a name of their own. */
export function showNicknameModal(bank: Bank, deposit: Deposit) {
  const { changeNickname, changeNicknameHint, changeNicknameSample } = i18n.bankDetailScreen;
  let nickname = deposit.nickname ?? '';

  // Reads the nickname when pressed, so the last typed text is sent. An emptied field is sent as
  // an empty string, not as undefined.
  const save = (sheet: Sheet) =>
    runInSheet(sheet, () => updateDeposit(bank, deposit, { nickname }), {
      success: i18n.transferScreen.accountUpdated,
      textOf: () => i18n.exceptions.UnknownException,
    });

  showModal({
    title: changeNickname,
    isForTyping: true,
    innerView: (sheet) => (
      <View style={styles.body}>
        <QorText isSecondary numberOfLines={3} style={styles.hint}>
          {changeNicknameHint}
        </QorText>
        <QorTextInput
          value={nickname}
          maxLength={maxNicknameLength}
          placeholder={changeNicknameSample}
          testID={ids.nicknameInput.id}
          onChangeText={(text) => {
            // A plain variable doesn't cause a redraw, so the sheet is told to redraw; otherwise
            // the field would still be given its earlier value.
            nickname = text;
            sheet.forceUpdate();
          }}
        />
      </View>
    ),
    buttons: [{ text: i18n.general.save, testID: ids.submitButton.id, onPress: save }],
  });
}

const styles = StyleSheet.create({
  body: { paddingHorizontal: Const.screenPaddingHorizontal, gap: 15 },
  hint: { textAlign: 'center' },
});
