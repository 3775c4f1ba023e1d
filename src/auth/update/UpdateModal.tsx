import { StyleSheet, View } from 'react-native';
import { type ButtonSpec, Const, i18n, showModal, showNotification } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { downloadUpdate } from './productUpdate';

interface Options {
  /** The app may not be used without the update, so the sheet can't be closed. */
  force: boolean;
  onOptionalUpdateCancel?: () => void;
  /** Called if the sheet can't open: then the update can be offered again. */
  onFail?: () => void;
}

let isShown = false;

/** Offers a newer version. */
export const UpdateModal = {
  getShowStatus: () => isShown,

  show({ force, onOptionalUpdateCancel, onFail }: Options) {
    const { title, forceUpdateMessage, updateMessage, downloadAndInstall, notKnow } = i18n.update;
    const buttons: ButtonSpec[] = [{ text: downloadAndInstall, type: 'primary', onPress: downloadUpdate }];
    if (!force) buttons.push({ text: notKnow, type: 'secondary', onPress: (sheet) => sheet.close() });
    isShown = true;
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
      onClose() {
        isShown = false;
        onOptionalUpdateCancel?.();
      },
      onFail() {
        isShown = false;
        showNotification('error', i18n.exceptions.ERR_NETWORK);
        onFail?.();
      },
    });
  },
};

const styles = StyleSheet.create({
  body: { minHeight: 100, justifyContent: 'center', paddingHorizontal: Const.screenPaddingHorizontal },
  text: { textAlign: 'center' },
});
