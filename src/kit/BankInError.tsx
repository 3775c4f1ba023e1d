/*
 * Draws a bank's logo with an error badge and a sentence below it. The state of the bank's refresh
 * token decides both, so that badge and sentence agree.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, StringUtils, i18n } from '@/foundation';
import type { Bank } from '@/model/Bank';
import { BankLogo } from './BankLogo';
import { QorText } from './QorText';

/** Tells what is wrong at a bank: the user's authorisation was revoked, or its accounts couldn't be loaded. */
export const BankInError = observer(function BankInError({ bank }: { bank: Bank }) {
  const { tokenIsNotValid, normalBanksError } = i18n.homeScreen.errors;
  // Whether there is an error at all isn't checked here: a bank with a valid token gets the
  // general text and the milder badge.
  const isRevoked = !bank.refreshTokenIsValid;
  return (
    <View style={styles.body}>
      <BankLogo width={80} swiftCode={bank.swiftCode} hasError hasNormalError={!isRevoked} style={styles.logo} />
      <QorText numberOfLines={3} style={styles.text}>
        {isRevoked ? StringUtils.replacePlaceholders(tokenIsNotValid, bank.name) : normalBanksError}
      </QorText>
    </View>
  );
});

const styles = StyleSheet.create({
  body: { alignItems: 'center', padding: Const.screenPaddingHorizontal, paddingTop: 25 },
  logo: { width: 100, height: 100, borderRadius: 50 },
  text: { textAlign: 'center', marginTop: 25 },
});
