/*
 * Asks for a confirmation before a bank's page is opened, and lets the person switch that question
 * off for good. The exported function reads a stored mark first: with the mark set it calls the
 * callback at once, otherwise it shows a sheet whose button calls the same callback. The switch
 * inside the sheet writes the mark.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Const, Icons, StorageUtils, StringUtils, TestIds, i18n, showModal } from '@/foundation';
import { BankPicture } from '@/kit/BankPicture';
import { CardView } from '@/kit/CardView';
import { QorText } from '@/kit/QorText';
import { QorSwitch } from '@/kit/fields/QorSwitch';
import { Emblem, emblemPicture } from '@/kit/overlays/Emblem';
import type { Bank } from '@/model/Bank';

const { showConfirmationMessage } = Const.storageKeys;

/** Tells a person that a bank's own page opens next, unless they asked not to be told again. */
export async function showConfirmationBankInfoEntry(bank: Bank, onConfirmPress: (bank: Bank) => void) {
  // Despite the key's name, 'true' means that the sheet is skipped. A missing entry or any other
  // text shows it.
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
        // The callback runs first and is not awaited, so what it starts still begins within the
        // tap.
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
    // The value received is negated: false turns the switch on and stores 'true', which the check
    // above looks for. It is stored right away, so it holds even if the sheet is closed without
    // confirming.
    setIsLastTime(!wasOn);
    void StorageUtils.setItem(showConfirmationMessage, String(!wasOn));
  };
  return (
    <View style={styles.body}>
      <Emblem about="adding">
        <BankPicture swiftCode={bank.swiftCode} style={emblemPicture} />
      </Emblem>
      <QorText fontWeight="semiBold" numberOfLines={2} style={styles.title}>
        {StringUtils.replacePlaceholders(i18n.homeScreen.bankPageOpens, bank.name)}
      </QorText>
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
  title: { marginTop: 25, textAlign: 'center' },
  message: { marginTop: 10, marginBottom: 25, textAlign: 'center' },
  card: { width: '100%' },
});
