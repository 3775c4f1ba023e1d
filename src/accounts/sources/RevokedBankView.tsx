import { StyleSheet, View } from 'react-native';
import { i18n } from '@/foundation';
import { QorButton } from '@/kit/QorButton';
import { TokenIsNotValidModal } from '@/kit/TokenIsNotValidModal';
import { type Bank, ErrorBankType } from '@/model/Bank';
import { addBank } from '@/shell';

/** Stands in place of a bank's accounts while its authorisation is revoked, and leads to a new one. */
export const RevokedBankView = ({ bank }: { bank: Bank }) => (
  <View style={styles.view}>
    <TokenIsNotValidModal bankId={bank.id} errorType={ErrorBankType.REVOKED_ERROR} />
    <QorButton type="secondary" text={i18n.homeScreen.activation} onPress={() => addBank(bank)} style={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  view: { alignItems: 'center', marginVertical: 25 },
  button: { width: 200 },
});
