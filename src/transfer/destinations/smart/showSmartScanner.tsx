/*
 * Leads to the picture picker, either directly or through a sheet that explains it first. A flag
 * in storage decides which; it is written when somebody turns the toggle on and then goes on to
 * choose pictures. The scanner's method can be taken out of its object because the scanner binds
 * its methods.
 */
import { StyleSheet, View } from 'react-native';
import { Const, Icons, StorageUtils, getTheme, i18n, showModal } from '@/foundation';
import { QorCircleIconView } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import type { SmartScanner } from './SmartScanner';

const key = Const.storageKeys.smartScannerDescriptionStatus;

/** Explains what pictures can be used for, unless the person knows it, and lets them choose some. */
export async function showSmartScanner({ choosePictures }: SmartScanner) {
  // A failed read counts as no flag, so the explanation is shown once more rather than nothing
  // happening.
  if (await StorageUtils.getItem(key).catch(() => null)) {
    void choosePictures();
    return;
  }
  const { smartScan, smartScanHint, smartHintToggleTitle } = i18n.infoManagementScreen;
  // Nothing is drawn from this, so a plain variable is enough to carry the toggle's state to the
  // button.
  let isKnown = false;
  showModal({
    title: smartScan,
    innerView: () => (
      <View style={styles.body}>
        <View>
          <QorCircleIconView
            icon={Icons.scanner}
            size={50}
            diameter={100}
            color={getTheme().text.success}
            bgColor="active"
            style={styles.circle}
          />
          <QorCircleIconView
            icon={Icons.add}
            size={18}
            diameter={32}
            color={getTheme().general.white}
            bgColor="primary"
            style={styles.badge}
          />
        </View>
        <QorText numberOfLines={10} style={styles.text}>
          {smartScanHint}
        </QorText>
      </View>
    ),
    toggleContent: {
      title: smartHintToggleTitle,
      initialStatus: false,
      onChangeToggleStatus: (isOn) => (isKnown = isOn),
    },
    buttons: [
      {
        text: i18n.smartSource.chooseFromGallery,
        endIcon: Icons.left,
        onPress: (sheet) => {
          // Not awaited, so that the picker is still called within the tap, as it requires.
          if (isKnown) void StorageUtils.setItem(key, 'true');
          void choosePictures();
          sheet.close();
        },
      },
    ],
  });
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 16, margin: Const.screenPaddingHorizontal },
  circle: { marginBottom: 0 },
  badge: { position: 'absolute', bottom: -4, end: -4, marginBottom: 0 },
  text: { textAlign: 'center' },
});
