import { StyleSheet, View } from 'react-native';
import { Const, TestIds, i18n, showModal } from '@/foundation';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/fields/QorTextInput';
import { System } from '@/model/System';
import { _saveServerAddress } from './serverAddress';

/** Lets a tester choose the server, in builds that allow it. */
export const ChangeServerAddressModal = {
  show() {
    let address = System.getInstance().serverAddress ?? '';
    showModal({
      showHeader: false,
      innerView: (sheet) => (
        <View style={styles.body}>
          <QorText>از طریق کادر زیر می‌توانید آدرس سرور را تغییر دهید.</QorText>
          <QorTextInput
            inputDirection="left"
            isEnglishDigit
            securityCheck={false}
            placeholder="https://192.168.1.10:8080/"
            value={address}
            testID={TestIds.AuthScreen.splash.changeServerInput.id}
            onChangeText={(text) => {
              address = text;
              sheet.forceUpdate();
            }}
          />
        </View>
      ),
      buttons: [
        {
          text: i18n.general.save,
          testID: TestIds.AuthScreen.splash.changeServerButton.id,
          onPress: (sheet) =>
            void _saveServerAddress(address).then(
              () => sheet.close(),
              () => {},
            ),
        },
      ],
    });
  },
};

const styles = StyleSheet.create({ body: { padding: Const.screenPaddingHorizontal, gap: 15 } });
