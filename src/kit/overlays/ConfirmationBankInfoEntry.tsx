/*
 * Puts a sheet with an explanation before the step to a bank's page. `show` first looks in
 * storage: if the person has opted out, it calls `onConfirmPress` at once, otherwise it opens the
 * sheet, whose button makes the same call. The switch in the sheet writes the choice to storage,
 * where the next `show` finds it. The component draws nothing in its own place; it exists for its
 * `show` method and its prop.
 */
import { StyleSheet, View } from 'react-native';
import { Component } from 'react';
import { Colors, Const, Icons, type Sheet, StorageUtils, TestIds, getTheme, i18n, showModal } from '@/foundation';
import { BankPicture } from '../BankPicture';
import { CardView } from '../CardView';
import { QorIcon } from '../QorIcon';
import { QorSwitch } from '../fields/QorSwitch';
import { QorText } from '../QorText';
import { QorView } from '../QorView';

const { showConfirmationMessage } = Const.storageKeys;

/** Tells a person that a bank's own page opens next, unless they asked not to be told again. */
export class ConfirmationBankInfoEntry<Bank extends { swiftCode: string }> extends Component<{
  onConfirmPress?: (bank: Bank) => void;
}> {
  /** The person doesn't want to be told again. */
  showSwitch = false;

  async show(bank: Bank) {
    const { onConfirmPress } = this.props;
    // Storage holds text, so the choice is compared with the string 'true'. A missing entry or
    // 'false' both lead to the sheet.
    if ((await StorageUtils.getItem(showConfirmationMessage)) === 'true') {
      onConfirmPress?.(bank);
      return;
    }
    showModal({
      title: i18n.homeScreen.enterBankInformation,
      // A function, so that each render of the sheet reads `showSwitch` afresh.
      innerView: (sheet) => this.renderBody(bank, sheet),
      buttons: [
        {
          text: i18n.homeScreen.enterBankInformation,
          endIcon: Icons.left,
          testID: TestIds.bankScreen.addNewBankModal.button.id,
          type: 'primary',
          // The bank is reported first and the sheet closes after that, without one waiting for
          // the other.
          onPress: (sheet) => {
            onConfirmPress?.(bank);
            sheet.close();
          },
        },
      ],
    });
  }

  /**
   * `showSwitch` is a plain field, and the switch is drawn by the sheet and not by this component,
   * so the sheet has to be told to render again. Switching on passes `wasOn` as false: the field
   * becomes true, 'true' is stored, and the next `show` skips the sheet.
   */
  change(wasOn: boolean, sheet: Sheet) {
    this.showSwitch = !wasOn;
    sheet.forceUpdate();
    // Stored at the moment of the switch, so the choice counts even if the person then closes the
    // sheet without going on.
    void StorageUtils.setItem(showConfirmationMessage, String(this.showSwitch));
  }

  renderBody({ swiftCode }: Bank, sheet: Sheet) {
    return (
      <View style={styles.body}>
        <QorView bgColor="surface" brColor="level4" style={styles.circle}>
          <BankPicture swiftCode={swiftCode} style={styles.logo} />
          <View style={[styles.badge, { backgroundColor: Colors.general.primary }]}>
            <QorIcon icon={Icons.add} size={20} color={getTheme().background.level1} />
          </View>
        </QorView>
        <QorText numberOfLines={4} style={styles.message}>
          {i18n.homeScreen.confirmBankInformationEntry}
        </QorText>
        <CardView style={styles.card}>
          <QorSwitch
            label={i18n.homeScreen.showConfirmationMessage}
            isOn={this.showSwitch}
            onChange={(wasOn) => this.change(wasOn, sheet)}
          />
        </CardView>
      </View>
    );
  }

  override render() {
    return null;
  }
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', marginHorizontal: Const.screenPaddingHorizontal, marginBottom: 30, paddingTop: 8 },
  circle: { width: 78, height: 78, borderRadius: 40, alignItems: 'center', justifyContent: 'center' },
  logo: { width: 50, height: 50 },
  badge: {
    position: 'absolute',
    bottom: -12,
    start: -8,
    width: 35,
    height: 35,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
  },
  message: { marginVertical: 25, textAlign: 'center' },
  card: { width: '100%' },
});
