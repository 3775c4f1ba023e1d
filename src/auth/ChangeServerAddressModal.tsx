/*
 * Opens a sheet with one text field and a save button. The typed text is held in address, outside
 * of React state, so each change has to redraw the sheet by forceUpdate.
 */
import { StyleSheet, View } from 'react-native';
import { Const, TestIds, i18n } from '@/foundation';
import { BaseComponent } from '@/kit/BaseComponent';
import { QorText } from '@/kit/QorText';
import { QorTextInput } from '@/kit/QorTextInput';
import { System } from '@/model/System';
import { _saveServerAddress } from './serverAddress';

/** Lets a tester choose the server, in builds that allow it. */
export class ChangeServerAddressModal extends BaseComponent {
  address = '';

  show() {
    // Each opening starts from the address that System holds, so text that was typed but not saved
    // is dropped.
    this.address = System.getInstance().serverAddress ?? '';
    this.showModal({
      innerView: (sheet) => (
        <View style={styles.body}>
          <QorText>از طریق کادر زیر می‌توانید آدرس سرور را تغییر دهید.</QorText>
          <QorTextInput
            inputDirection="left"
            securityCheck={false}
            placeholder="https://192.168.1.10:8080/"
            value={this.address}
            testID={TestIds.AuthScreen.splash.changeServerInput.id}
            onChangeText={(text) => {
              this.address = text;
              sheet.forceUpdate();
            }}
          />
        </View>
      ),
      buttons: [
        {
          text: i18n.general.save,
          testID: TestIds.AuthScreen.splash.changeServerButton.id,
          // The sheet closes only after the address is saved. On a failure it stays open with the
          // typed text, and the empty handler keeps the rejection from going unhandled.
          onPress: (sheet) =>
            void _saveServerAddress(this.address).then(
              () => sheet.close(),
              () => {},
            ),
        },
      ],
    });
  }

  override render() {
    return null;
  }
}

const styles = StyleSheet.create({ body: { padding: Const.screenPaddingHorizontal, gap: 15 } });
