/*
 * Shows a warning icon beside a translated sentence into which the names of the given banks are
 * placed. The text shrinks beside the icon and is limited to four lines.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, StringUtils, getTheme, i18n } from '@/foundation';
import { QorIcon } from './QorIcon';
import { QorText } from './QorText';

/** Stands under a total, and names the banks whose money it lacks. */
export const MissingBanks = observer(function MissingBanks({ banks }: { banks: { name: string }[] }) {
  // With no bank lacking, the line takes up no room under the total.
  if (!banks.length) return null;
  // The names go in as one string, parted by the Persian comma.
  const names = banks.map((bank) => bank.name).join('، ');
  return (
    <View style={styles.line}>
      <QorIcon icon={Icons.warning} size={Metrics.fontSize.L} color={getTheme().general.alertI} />
      <QorText numberOfLines={4} style={styles.text}>
        {StringUtils.replacePlaceholders(i18n.homeScreen.totalWithout, names)}
      </QorText>
    </View>
  );
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 6, maxWidth: '100%' },
  text: { flexShrink: 1, fontSize: Metrics.fontSize.M },
});
