import { StyleSheet, View } from 'react-native';
import {
  AppUtils,
  type ButtonSpec,
  Const,
  Images,
  type Sheet,
  StringUtils,
  TestIds,
  i18n,
  showModal,
} from '@/foundation';
import { exitApp } from '@/model/exitApp';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { Platform } from '@/native';

const types = Const.alertModalType;
type AlertType = (typeof types)[keyof typeof types];

interface AlertBody {
  picture?: string;
  title?: string;
  text: string;
  buttons: ButtonSpec[];
}

interface Options {
  previousMobileNumber?: string;
  onConfirm?: () => void;
  onCancel?: () => void;
  closeable?: boolean;
}

/** One sheet for the alerts around signing in, and for a refused microphone. */
export function showAlertModal(type: AlertType, options: Options = {}) {
  const body = bodyOf(type, options);
  showModal({
    closeable: options.closeable ?? false,
    draggable: false,
    showHeader: false,
    buttons: body.buttons,
    innerView: () => renderAlert(body),
  });
}

function bodyOf(type: AlertType, { previousMobileNumber, onConfirm, onCancel }: Options): AlertBody {
  const { authScreen, general, permissions } = i18n;
  const noLock = Platform.OS === Const.platform.ios ? authScreen.noBiometricIOS : authScreen.noBiometricAndroid;
  const then = (action?: () => void) => (sheet: Sheet) => sheet.close(action);
  const openSettings = then(() => void AppUtils.openAppSettings());
  switch (type) {
    case types.biometricDisabled:
      return {
        picture: Images.fingerScan,
        text: noLock,
        buttons: [{ text: general.activate, onPress: openSettings }],
      };
    case types.biometricNotActive:
      return {
        picture: Images.alert,
        text: noLock,
        buttons: [{ text: general.close, onPress: then(() => exitApp()) }],
      };
    case types.newDevice: {
      const { enterButton, cancelButton } = TestIds.AuthScreen.AddDeviceModal;
      return {
        picture: Images.alert,
        text: authScreen.addNewDeviceAlert,
        buttons: [
          { text: general.continueAndLogin, testID: enterButton.id, onPress: then(onConfirm) },
          { text: general.return, type: 'secondary', testID: cancelButton.id, onPress: then(onCancel) },
        ],
      };
    }
    case types.newMobileNumber:
      return {
        title: authScreen.MobileNumberChangeAlertTitle,
        text: StringUtils.replacePlaceholders(
          authScreen.MobileNumberChangeAlert,
          StringUtils.leftToRight(previousMobileNumber),
        ),
        buttons: [
          { text: general.confirm, onPress: then(onConfirm) },
          { text: general.cancel2, type: 'secondary', onPress: then(onCancel) },
        ],
      };
    case types.microphonePermissionModal:
      return {
        picture: Images.alert,
        text: permissions.neverAskAgainMessage,
        buttons: [{ text: general.goToSettings, onPress: openSettings }],
      };
  }
}

const renderAlert = ({ picture, title, text }: AlertBody) => (
  <View style={styles.body}>
    {picture && <QorImage svg={picture} style={styles.picture} />}
    {title && (
      <QorText fontWeight="semiBold" style={styles.text}>
        {title}
      </QorText>
    )}
    <QorText numberOfLines={8} style={styles.text}>
      {text}
    </QorText>
  </View>
);

const styles = StyleSheet.create({
  body: { alignItems: 'center', padding: Const.screenPaddingHorizontal, paddingTop: 30 },
  picture: { width: 90, height: 90 },
  text: { textAlign: 'center', marginVertical: 10 },
});
