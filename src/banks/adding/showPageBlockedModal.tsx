/*
 * Shows a sheet with a bank's name as its title and a single button that closes it and runs the
 * opener handed in.
 */
import { StyleSheet, View } from 'react-native';
import { Const, i18n, showModal } from '@/foundation';
import { QorText } from '@/kit/QorText';
import type { Bank } from '@/model/Bank';

/** Offers to open a bank's page whose window the browser has refused. */
export const showPageBlockedModal = (bank: Bank, openPage: () => void) =>
  showModal({
    title: bank.name,
    innerView: () => (
      <View style={styles.body}>
        <QorText numberOfLines={4} style={styles.text}>
          {i18n.errors.bankPageBlocked}
        </QorText>
      </View>
    ),
    buttons: [
      {
        text: i18n.general.openLink,
        // Both calls run within the tap itself, so the browser can count the new window as asked
        // for by the person.
        onPress(sheet) {
          sheet.close();
          openPage();
        },
      },
    ],
  });

const styles = StyleSheet.create({
  body: { padding: Const.screenPaddingHorizontal },
  text: { textAlign: 'center' },
});
