import { StyleSheet, View } from 'react-native';
import { Const, StringUtils, i18n, showModal } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { QorText } from '@/kit/QorText';
import type { Bank } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { openBankPage } from './adding/openBankPage';
import { showDeleteBankModal } from './deleting/showDeleteBankModal';
import { getAddedBanks } from './synchronising/getAddedBanks';

/** The sheet for a bank in error offers a new authorisation if the old one was revoked, else an update, and deletion. */
export function showTokenIsNotValidModal(bank: Bank) {
  const { activation, refreshAll, errors } = i18n.homeScreen;
  const isRevoked = !bank.refreshTokenIsValid;
  showModal({
    title: bank.name,
    showHeader: false,
    innerView: () => (
      <View style={styles.body}>
        <BankLogo width={80} swiftCode={bank.swiftCode} hasError hasNormalError={!isRevoked} style={styles.logo} />
        <QorText numberOfLines={3} style={styles.text}>
          {isRevoked ? StringUtils.replacePlaceholders(errors.tokenIsNotValid, bank.name) : errors.normalBanksError}
        </QorText>
      </View>
    ),
    buttons: [
      {
        text: isRevoked ? activation : refreshAll,
        onPress(sheet) {
          if (isRevoked) void openBankPage(bank);
          else updateAll();
          sheet.close();
        },
      },
      {
        text: i18n.bankDetailScreen.deleteBank,
        type: 'delete',
        onPress(sheet) {
          sheet.close();
          showDeleteBankModal(bank);
        },
      },
    ],
  });
}

function updateAll() {
  Banks.getBanks({ added: true }).forEach((bank) => bank.startWaiting());
  getAddedBanks();
}

const styles = StyleSheet.create({
  body: { alignItems: 'center', padding: Const.screenPaddingHorizontal, paddingTop: 25 },
  logo: { width: 100, height: 100, borderRadius: 50 },
  text: { textAlign: 'center', marginTop: 25 },
});
