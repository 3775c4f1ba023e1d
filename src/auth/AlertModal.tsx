/*
 * Builds an alert from its type and options and shows it in a modal sheet that can't be dragged.
 * `show` picks the builder from a table, calls it, and passes the buttons and the drawn content to
 * showModal. The sheet hands itself over when its content is drawn and is kept in a module
 * variable, so that `close` can end it from anywhere. Buttons close the sheet themselves and leave
 * their action to it.
 */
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
/**
 * The union of the constant's values. The table of builders is a Record over it, so a type without
 * a builder doesn't compile.
 */
type AlertType = (typeof types)[keyof typeof types];

interface Alert {
  picture?: string;
  title?: string;
  text: string;
  buttons: ButtonSpec[];
}

/**
 * `closeable` works for each type. The two callbacks reach just the alerts for a new device and a
 * new mobile number, and the previous number just the latter; elsewhere they have no effect.
 */
interface Options {
  previousMobileNumber?: string;
  onConfirm?: () => void;
  onCancel?: () => void;
  /**
   * False if left out: the person then has to choose one of the buttons.
   */
  closeable?: boolean;
}

/**
 * Set while a sheet is open and cleared when it closes.
 */
let shown: Sheet | undefined;

/** One sheet for the alerts around signing in, and for a refused microphone. */
export const AlertModal = {
  show(type: AlertType, options: Options = {}) {
    // Built once per call, so text and callbacks stay the same however often the sheet draws its
    // content.
    const alert = alerts[type](options);
    showModal({
      closeable: options.closeable ?? false,
      draggable: false,
      showHeader: false,
      buttons: alert.buttons,
      innerView: (sheet) => {
        shown = sheet;
        return renderAlert(alert);
      },
      onClose: () => (shown = undefined),
    });
  },

  close() {
    // Does nothing without an open sheet, so a screen can call it whenever it unmounts.
    shown?.close();
  },
};

/**
 * The action is given to the sheet's `close` instead of being called here, which leaves its moment
 * to the sheet. Without an action the button just closes.
 */
const then = (action?: () => void) => (sheet: Sheet) => sheet.close(action);
const openSettings = then(() => void AppUtils.openAppSettings());

/**
 * A function, so that the text is read when the alert is shown and not when the module loads.
 */
const noLock = () =>
  Platform.OS === Const.platform.ios ? i18n.authScreen.noBiometricIOS : i18n.authScreen.noBiometricAndroid;

const NoBiometricModal = (): Alert => ({
  picture: Images.fingerScan,
  text: noLock(),
  buttons: [{ text: i18n.general.activate, onPress: openSettings }],
});

/**
 * Has the same text as the alert above, but its only button ends the app instead of opening the
 * settings.
 */
const BiometricNotActiveModal = (): Alert => ({
  picture: Images.alert,
  text: noLock(),
  buttons: [{ text: i18n.general.close, onPress: then(() => exitApp()) }],
});

const AddDevice = ({ onConfirm, onCancel }: Options): Alert => {
  const { enterButton, cancelButton } = TestIds.AuthScreen.AddDeviceModal;
  return {
    picture: Images.alert,
    text: i18n.authScreen.addNewDeviceAlert,
    buttons: [
      { text: i18n.general.continueAndLogin, testID: enterButton.id, onPress: then(onConfirm) },
      { text: i18n.general.return, type: 'secondary', testID: cancelButton.id, onPress: then(onCancel) },
    ],
  };
};

/**
 * The only alert with a title and without a picture; renderAlert leaves out whichever is missing.
 */
const MobileNumberChange = ({ previousMobileNumber, onConfirm, onCancel }: Options): Alert => ({
  title: i18n.authScreen.MobileNumberChangeAlertTitle,
  text: StringUtils.replacePlaceholders(
    i18n.authScreen.MobileNumberChangeAlert,
    StringUtils.leftToRight(previousMobileNumber),
  ),
  buttons: [
    { text: i18n.general.confirm, onPress: then(onConfirm) },
    { text: i18n.general.cancel2, type: 'secondary', onPress: then(onCancel) },
  ],
});

const MicrophonePermissionModal = (): Alert => ({
  picture: Images.alert,
  text: i18n.permissions.neverAskAgainMessage,
  buttons: [{ text: i18n.general.goToSettings, onPress: openSettings }],
});

/**
 * Holds functions, not finished alerts, because the callbacks and the number are known only when
 * `show` is called.
 */
const alerts: Record<AlertType, (options: Options) => Alert> = {
  [types.biometricDisabled]: NoBiometricModal,
  [types.biometricNotActive]: BiometricNotActiveModal,
  [types.newDevice]: AddDevice,
  [types.newMobileNumber]: MobileNumberChange,
  [types.microphonePermissionModal]: MicrophonePermissionModal,
};

/**
 * The text is cut after eight lines, so a longer message needs a higher limit here.
 */
const renderAlert = ({ picture, title, text }: Alert) => (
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
