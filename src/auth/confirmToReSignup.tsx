import { StyleSheet, View } from 'react-native';
import { Const, Images, StorageUtils, i18n } from '@/foundation';
import { QorImage } from '@/kit/QorImage';
import { showSheet } from '@/kit/BaseComponent';
import { QorText } from '@/kit/QorText';
import { destroyStores } from '@/model/stores';
import { SecureStore } from '@/native';

/** Asks to bind this phone anew; what it kept of the old login goes first, and then `proceed` runs. */
export function confirmToReSignup(proceed: () => void) {
  showSheet({
    title: i18n.authScreen.reSignup.title,
    innerView: () => (
      <View style={styles.body}>
        <QorImage svg={Images.alert} style={styles.picture} />
        <QorText numberOfLines={5} style={styles.text}>
          {i18n.authScreen.reSignup.description}
        </QorText>
      </View>
    ),
    buttons: [
      {
        text: i18n.general.confirm,
        async onPress(sheet) {
          // A login that came half way may have loaded what belongs to the person before.
          destroyStores();
          await StorageUtils.clear();
          await SecureStore.resetInternetCredentials(Const.auth.main).catch(console.warn);
          sheet.close();
          proceed();
        },
      },
    ],
  });
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', padding: Const.screenPaddingHorizontal },
  picture: { width: 90, height: 90 },
  text: { textAlign: 'center', marginTop: 15 },
});
