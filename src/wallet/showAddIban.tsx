/*
 * Opens a sheet that asks for a title and an IBAN, and hands the new destination back once it is
 * saved. What is typed lives in two variables of the call, which the fields write and the confirm
 * button reads.
 */
import { StyleSheet, View } from 'react-native';
import { Const, type Sheet, i18n, showModal, showNotification } from '@/foundation';
import { IbanInput } from '@/kit/fields/IbanInput';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { runInSheet } from '@/kit/overlays/runInSheet';
import type { WithdrawDestination } from '@/services';
import type { WithdrawDestinations } from './WithdrawDestinations';

const titleLength = 30;

/** The sheet in which a new IBAN is entered. Once it is saved, it is also chosen. */
export function showAddIban(destinations: WithdrawDestinations, onAdded: (destination: WithdrawDestination) => void) {
  const { addIban, titleAddNewIban } = i18n.wallet.ibanScreen;
  // These are plain variables, so a change draws nothing by itself: the fields show it because
  // each handler calls forceUpdate afterwards. Every opening starts empty.
  let title = '';
  let digits = '';

  const add = (sheet: Sheet) => {
    // Counts the digits without the IR that is put before them below. A wrong length leaves the
    // sheet open with its input.
    if (digits.length !== Const.maxIbanLength) {
      return showNotification('error', i18n.exceptions.InvalidIbanException);
    }
    const destination = { iban: `IR${digits}`, title: title.trim() };
    // If saving fails, onAdded isn't called, so an unsaved IBAN is never chosen.
    void runInSheet(sheet, () => destinations.add(destination).then(() => onAdded(destination)));
  };

  showModal({
    title: addIban,
    isForTyping: true,
    innerView: (sheet) => (
      <View style={styles.body}>
        <QorTextInput
          value={title}
          maxLength={titleLength}
          placeholder={titleAddNewIban}
          onChangeText={(text) => {
            title = text;
            sheet.forceUpdate();
          }}
        />
        <IbanInput
          digits={digits}
          onChange={(changed) => {
            digits = changed;
            sheet.forceUpdate();
          }}
        />
      </View>
    ),
    buttons: [{ text: i18n.general.confirm, onPress: add }],
  });
}

const styles = StyleSheet.create({ body: { padding: Const.screenPaddingHorizontal } });
