import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors, Const, Icons, StorageUtils, TestIds, getTheme, i18n, showModal } from '@/foundation';
import { BankPicture } from '@/kit/BankPicture';
import { CardView } from '@/kit/CardView';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import { QorView } from '@/kit/QorView';
import { QorSwitch } from '@/kit/fields/QorSwitch';
import type { Bank } from '@/model/Bank';

const { showConfirmationMessage } = Const.storageKeys;

/** Tells a person that a bank's own page opens next, unless they asked not to be told again. */
export async function showConfirmationBankInfoEntry(bank: Bank, onConfirmPress: (bank: Bank) => void) {
  if ((await StorageUtils.getItem(showConfirmationMessage)) === 'true') {
    onConfirmPress(bank);
    return;
  }
  showModal({
    title: i18n.homeScreen.enterBankInformation,
    innerView: () => <ConfirmationBankInfoEntry bank={bank} />,
    buttons: [
      {
        text: i18n.homeScreen.enterBankInformation,
        endIcon: Icons.left,
        testID: TestIds.bankScreen.addNewBankModal.button.id,
        type: 'primary',
        onPress: (sheet) => {
          onConfirmPress(bank);
          sheet.close();
        },
      },
    ],
  });
}

function ConfirmationBankInfoEntry({ bank }: { bank: Bank }) {
  const [isLastTime, setIsLastTime] = useState(false);
  const change = (wasOn: boolean) => {
    setIsLastTime(!wasOn);
    void StorageUtils.setItem(showConfirmationMessage, String(!wasOn));
  };
  return (
    <View style={styles.body}>
      <QorView bgColor="surface" brColor="level4" style={styles.circle}>
        <BankPicture swiftCode={bank.swiftCode} style={styles.logo} />
        <View style={[styles.badge, { backgroundColor: Colors.general.primary }]}>
          <QorIcon icon={Icons.add} size={20} color={getTheme().background.level1} />
        </View>
      </QorView>
      <QorText numberOfLines={4} style={styles.message}>
        {i18n.homeScreen.confirmBankInformationEntry}
      </QorText>
      <CardView style={styles.card}>
        <QorSwitch label={i18n.homeScreen.showConfirmationMessage} isOn={isLastTime} onChange={change} />
      </CardView>
    </View>
  );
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
