import { StyleSheet } from 'react-native';
import { AppUtils, Const, PermissionUtils, i18n, showModal } from '@/foundation';
import { QorText } from '../QorText';

const permission = 'android.permission.CAMERA';

let isAsking = false;

/** Whether the app may use the camera. After a refusal it says where that can be changed, unless `onDenied` does. */
export async function getCameraPermission(onDenied = leadToSettings) {
  // The second tap of a double tap would open a second scanner.
  if (isAsking) return false;
  isAsking = true;
  try {
    if (await PermissionUtils.check(permission)) return true;
    if ((await PermissionUtils.request(permission)) === 'granted') return true;
  } finally {
    isAsking = false;
  }
  onDenied();
  return false;
}

function leadToSettings() {
  const { noCameraPermission, getDeniedPermission } = i18n.cardScanner;
  showModal({
    title: noCameraPermission,
    innerView: () => (
      <QorText numberOfLines={3} style={styles.text}>
        {getDeniedPermission}
      </QorText>
    ),
    buttons: [
      { text: i18n.general.setting, onPress: AppUtils.openAppSettings },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const styles = StyleSheet.create({
  text: { margin: Const.screenPaddingHorizontal, textAlign: 'center' },
});
