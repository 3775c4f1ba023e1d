import { StyleSheet, View } from 'react-native';
import { Const, i18n, showModal } from '@/foundation';
import { QorText } from './QorText';

/**
 * Offers a link to a page outside the app, where no window can be opened for it: the browser has refused, or the app is
 * installed on an iPhone. Links are followed all the same.
 */
export const showPageBlocked = (title: string, address: string, onOpen: () => void) =>
  showModal({
    title,
    innerView: () => (
      <View style={styles.body}>
        <QorText numberOfLines={4} style={styles.text}>
          {i18n.general.tapOpenLink}
        </QorText>
      </View>
    ),
    buttons: [
      {
        text: i18n.general.openLink,
        address,
        onPress(sheet) {
          sheet.close();
          onOpen();
        },
      },
    ],
  });

const styles = StyleSheet.create({
  body: { padding: Const.screenPaddingHorizontal },
  text: { textAlign: 'center' },
});
