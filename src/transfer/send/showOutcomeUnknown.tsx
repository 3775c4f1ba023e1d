import { StyleSheet, View } from 'react-native';
import { Const, Images, StringUtils, i18n } from '@/foundation';
import { showSheet } from '@/kit/BaseComponent';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import type { TransferOrder } from './TransferOrder';

/** Says that nobody knows yet whether the money has moved, and stays until it was read. */
export function showOutcomeUnknown({ transferInfo }: TransferOrder) {
  const { outcomeUnknownTitle, outcomeUnknown } = i18n.transferScreen;
  showSheet({
    title: outcomeUnknownTitle,
    draggable: false,
    closeable: false,
    innerView: () => (
      <View style={styles.body}>
        <QorImage svg={Images.alert} style={styles.picture} />
        <QorText numberOfLines={8} style={styles.text}>
          {StringUtils.replacePlaceholders(
            outcomeUnknown,
            StringUtils.leftToRight(transferInfo.source.value.depositNumber),
          )}
        </QorText>
      </View>
    ),
    buttons: [{ text: i18n.general.close, onPress: (sheet) => sheet.close() }],
  });
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', padding: Const.screenPaddingHorizontal, gap: 15 },
  picture: { width: 90, height: 90 },
  text: { textAlign: 'center' },
});
