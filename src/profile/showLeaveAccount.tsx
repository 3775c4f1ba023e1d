import { StyleSheet, View } from 'react-native';
import { Const, Images, type Sheet, i18n, tell } from '@/foundation';
import { showSheet } from '@/kit/BaseComponent';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { Services, textOfFailure } from '@/services';
import { endLocalSession } from './endLocalSession';

/** Nothing on the phone goes before the server has let the person go. */
async function exitUserFromAccount(sheet: Sheet) {
  sheet.toggleLoading(true);
  sheet.setCloseable(false);
  try {
    await Services.user.exitFromAccount();
  } catch (failure) {
    sheet.close();
    tell('error', textOfFailure(failure));
    return;
  }
  await endLocalSession();
}

/** Asks before the account is left: its banks go with it. */
export function showLeaveAccount() {
  showSheet({
    title: i18n.profileScreen.moreOptions.logout,
    innerView: () => (
      <View style={styles.body}>
        <QorImage svg={Images.alert} style={styles.picture} />
        <QorText numberOfLines={4} style={styles.text}>
          {i18n.profileScreen.exitFormUserAccountConfirm}
        </QorText>
      </View>
    ),
    buttons: [
      { text: i18n.general.confirm, onPress: (sheet) => void exitUserFromAccount(sheet) },
      { text: i18n.general.cancel, type: 'secondary', onPress: (sheet) => sheet.close() },
    ],
  });
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', gap: 15, padding: Const.screenPaddingHorizontal },
  picture: { width: 90, height: 90 },
  text: { textAlign: 'center' },
});
