/*
 * Puts a confirming sheet between a tap and the bank's page. Confirming starts `openBankPage` and
 * closes the sheet, while cancelling only closes it, so nothing about the bank changes there.
 */
import { StyleSheet, View } from 'react-native';
import { Const, Images, i18n } from '@/foundation';
import { showSheet } from '@/kit/BaseComponent';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import type { Bank } from '@/model/Bank';
import { openBankPage } from './openBankPage';

/** Asks before a bank's page opens once more, for a bank that is on its way in. */
export function addBankWithOauth(bank: Bank) {
  const { bankActivate, bankActivationConfirm, activation } = i18n.homeScreen;
  showSheet({
    title: bankActivate,
    innerView: () => (
      <View style={styles.body}>
        <QorImage svg={Images.alert} style={styles.picture} />
        <QorText numberOfLines={4} style={styles.text}>
          {bankActivationConfirm}
        </QorText>
      </View>
    ),
    buttons: [
      {
        text: activation,
        // The page is started without waiting for it, so the sheet closes at once, however long
        // the opening takes and whatever comes of it.
        onPress(sheet) {
          void openBankPage(bank);
          sheet.close();
        },
      },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 15, padding: Const.screenPaddingHorizontal },
  picture: { width: 90, height: 90 },
  text: { textAlign: 'center' },
});
