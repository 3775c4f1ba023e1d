import { StyleSheet, View } from 'react-native';
import { i18n } from '@/foundation';
import { BankInError } from '@/kit/BankInError';
import { QorButton } from '@/kit/QorButton';
import type { Bank } from '@/model/Bank';
import { addBank } from '@/shell';

/** Stands in place of a bank's accounts while its authorisation is revoked, and leads to a new one. */
export const RevokedBankView = ({ bank }: { bank: Bank }) => (
  <View style={styles.view}>
    <BankInError bank={bank} />
    <QorButton type="secondary" text={i18n.homeScreen.activation} onPress={() => addBank(bank)} style={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  view: { alignItems: 'center', marginVertical: 25 },
  button: { width: 200 },
});
