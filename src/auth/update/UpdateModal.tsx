import { StyleSheet, View } from 'react-native';
import { Const, type ModalOptions, i18n, showModal } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { downloadUpdate } from './productUpdate';

/** Offers a newer version; a forced one can't be put off. */
export function showUpdate(force: boolean, onClose?: () => void) {
  const { title, forceUpdateMessage, updateMessage, downloadAndInstall, notKnow } = i18n.update;
  const buttons: ModalOptions['buttons'] = [{ text: downloadAndInstall, type: 'primary', onPress: downloadUpdate }];
  if (!force) buttons.push({ text: notKnow, type: 'secondary', onPress: (sheet) => sheet.close() });
  showModal({
    title,
    closeable: !force,
    innerView: () => (
      <View style={styles.body}>
        <QorText numberOfLines={5} style={styles.text}>
          {force ? forceUpdateMessage : updateMessage}
        </QorText>
      </View>
    ),
    buttons,
    ...(onClose && { onClose }),
  });
}

const styles = StyleSheet.create({
  body: { minHeight: 100, justifyContent: 'center', paddingHorizontal: Const.screenPaddingHorizontal },
  text: { textAlign: 'center' },
});
