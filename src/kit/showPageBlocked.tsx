import { StyleSheet, View } from 'react-native';
import { Const, i18n, showModal } from '@/foundation';
import { QorText } from './QorText';

/** Offers to open a page outside the app, whose window the browser has refused. */
export const showPageBlocked = (title: string, openPage: () => void) =>
  showModal({
    title,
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
