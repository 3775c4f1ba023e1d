import { StyleSheet, View } from 'react-native';
import { Component } from 'react';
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

interface Props<Data> {
  onConfirm?: (data: Data) => void;
  onCancel?: () => void;
}

/** One sheet for the alerts around signing in. */
export class AlertModal<Data extends { previousMobileNumber?: string }> extends Component<Props<Data>> {
  sheet: Sheet | undefined;

  show(type: AlertType, data: Data | null = null, closeable = false) {
    const body = this.bodyOf(type, data);
    if (!body) return;
    showModal({
      closeable,
      draggable: false,
      showHeader: false,
      buttons: body.buttons,
      innerView: (sheet) => {
        this.sheet = sheet;
        return renderAlert(body);
      },
    });
  }

  close() {
    this.sheet?.close();
  }

  bodyOf(type: AlertType, data: Data | null): AlertBody | undefined {
    const { authScreen, general, permissions } = i18n;
    const noLock = Platform.OS === Const.platform.ios ? authScreen.noBiometricIOS : authScreen.noBiometricAndroid;
    const then = (action: () => void) => (sheet: Sheet) => sheet.close(action);
    const ask = (
      yes: string,
      no: string,
      ids?: { enterButton: { id: string }; cancelButton: { id: string } },
    ): ButtonSpec[] => [
      {
        text: yes,
        onPress: then(() => data && this.props.onConfirm?.(data)),
        ...(ids && { testID: ids.enterButton.id }),
      },
      {
        text: no,
        type: 'secondary',
        onPress: then(() => this.props.onCancel?.()),
        ...(ids && { testID: ids.cancelButton.id }),
      },
    ];
    switch (type) {
      case types.biometricDisabled:
        return {
          picture: Images.fingerScan,
          text: noLock,
          buttons: [{ text: general.activate, onPress: then(() => void AppUtils.openAppSettings()) }],
        };
      case types.biometricNotActive:
        return {
          picture: Images.alert,
          text: noLock,
          buttons: [{ text: general.close, onPress: then(() => exitApp()) }],
        };
      case types.newDevice:
        return {
          picture: Images.alert,
          text: authScreen.addNewDeviceAlert,
          buttons: ask(general.continueAndLogin, general.return, TestIds.AuthScreen.AddDeviceModal),
        };
      case types.newMobileNumber:
        return {
          title: authScreen.MobileNumberChangeAlertTitle,
          text: StringUtils.replacePlaceholders(
            authScreen.MobileNumberChangeAlert,
            StringUtils.leftToRight(data?.previousMobileNumber),
          ),
          buttons: ask(general.confirm, general.cancel2),
        };
      case types.microphonePermissionModal:
        return {
          picture: Images.alert,
          text: permissions.neverAskAgainMessage,
          buttons: [{ text: general.goToSettings, onPress: then(() => void AppUtils.openAppSettings()) }],
        };
      default:
        return undefined;
    }
  }

  override render() {
    return null;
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
