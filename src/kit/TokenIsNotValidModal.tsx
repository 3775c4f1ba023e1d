/*
 * Shows a bank's logo above one message. The bank is looked up by its id, and a single test of the
 * error type decides both how the logo is marked and which text appears.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, StringUtils, i18n } from '@/foundation';
import { ErrorBankType } from '@/model/Bank';
import { Banks } from '@/model/Banks';
import { BankLogo } from './BankLogo';
import { QorText } from './QorText';

/** Tells what is wrong at a bank: the user's authorisation was revoked, or its accounts couldn't be loaded. */
export const TokenIsNotValidModal = observer(function TokenIsNotValidModal({
  bankId,
  errorType,
}: {
  bankId: number;
  errorType: ErrorBankType;
}) {
  const { swiftCode, name } = Banks.getInstance().getBankById(bankId);
  const { tokenIsNotValid, normalBanksError } = i18n.homeScreen.errors;
  // Every other type gets the general message, which is used without the bank's name.
  const isRevoked = errorType === ErrorBankType.REVOKED_ERROR;
  return (
    <View style={styles.body}>
      <BankLogo width={80} swiftCode={swiftCode} hasError hasNormalError={!isRevoked} style={styles.logo} />
      <QorText numberOfLines={3} style={styles.text}>
        {isRevoked ? StringUtils.replacePlaceholders(tokenIsNotValid, name) : normalBanksError}
      </QorText>
    </View>
  );
});

/**
 * `paddingTop` overrides `padding` at the top only. The radius is half of 100, which makes the
 * logo's frame round.
 */
const styles = StyleSheet.create({
  body: { alignItems: 'center', padding: Const.screenPaddingHorizontal, paddingTop: 25 },
  logo: { width: 100, height: 100, borderRadius: 50 },
  text: { textAlign: 'center', marginTop: 25 },
});
