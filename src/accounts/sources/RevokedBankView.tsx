import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { i18n } from '@/foundation';
import { QorButton } from '@/kit/QorButton';
import { TokenIsNotValidModal } from '@/kit/TokenIsNotValidModal';
import { type Bank, ErrorBankType } from '@/model/Bank';
import { addBank } from '@/shell';

/** Stands in place of a bank's accounts while its authorisation is revoked, and leads to a new one. */
export function RevokedBankView({ bank, onActivate }: { bank: Bank; onActivate: () => void }) {
  // A browser opens the bank's page only in the tap itself, so what opens it has to be there before.
  const [page, setPage] = useState<typeof import('@/banks/adding/openBankPage')>();
  useEffect(() => void import('@/banks/adding/openBankPage').then(setPage, () => {}), []);
  const activate = () => {
    onActivate();
    if (page) void page.openBankPage(bank);
    else addBank(bank);
  };
  return (
    <View style={styles.view}>
      <TokenIsNotValidModal bankId={bank.id} errorType={ErrorBankType.REVOKED_ERROR} />
      <QorButton type="secondary" text={i18n.homeScreen.activation} onPress={activate} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  view: { alignItems: 'center', marginVertical: 25 },
  button: { width: 200 },
});
