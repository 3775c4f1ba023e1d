/*
 * Shows a sheet with the changes since the version kept in storage, if the running version is
 * newer. The running version is stored only when that sheet closes, so a sheet that was never
 * closed comes again at the next call.
 */
import { StyleSheet, View } from 'react-native';
import { Const, Images, Metrics, StorageUtils, i18n, showModal } from '@/foundation';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { DeviceInfo } from '@/native';
import { changesSince, isNewer } from './changeList';

const { latestAppVersion } = Const.storageKeys;

/** Lists what is new, once after an update. Returns whether there was something to list. */
export async function _showNewUpdateChangeList() {
  const { appVersion } = DeviceInfo;
  const stored = await StorageUtils.getItem(latestAppVersion);
  // Without a stored version nothing is listed, and nothing is stored here either.
  const changes = stored && isNewer(appVersion, stored) ? changesSince(stored) : [];
  // A newer version without listed changes leaves the stored one as it is, so a later update still
  // counts from there.
  if (!changes.length) return false;
  showModal({
    centerScreenModal: true,
    draggable: false,
    showHeader: false,
    stickyBottom: true,
    innerView: () => <Changes changes={changes} />,
    buttons: [{ text: i18n.general.close, type: 'secondary', onPress: (sheet) => sheet.close() }],
    onClose: () => void StorageUtils.setItem(latestAppVersion, appVersion),
  });
  return true;
}

const Changes = ({ changes }: { changes: string[] }) => (
  <View style={styles.whole}>
    <QorImage svg={Images.zefLogo.light} svgDark={Images.zefLogo.dark} style={styles.logo} />
    <QorText fontWeight="semiBold">{i18n.update.updateChangeList}</QorText>
    {changes.map((change) => (
      <QorText key={change} numberOfLines={10} style={styles.change}>
        {change}
      </QorText>
    ))}
  </View>
);

const styles = StyleSheet.create({
  whole: { alignItems: 'center', gap: 16, padding: Metrics.padding.screen.horizontal, paddingTop: 28 },
  logo: { width: 64, height: 64 },
  change: { alignSelf: 'stretch', fontSize: Metrics.fontSize.M },
});
