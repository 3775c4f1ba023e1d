/*
 * Shows the notice about a revoked bank above a button, which calls `onActivate` first and then
 * opens whichever page `openPage` holds at that moment.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { i18n } from '@/foundation';
import { QorButton } from '@/kit/QorButton';
import { TokenIsNotValidModal } from '@/kit/TokenIsNotValidModal';
import { type Bank, ErrorBankType } from '@/model/Bank';
import { addBank, loadBankPage } from '@/shell';

/** Stands in place of a bank's accounts while its authorisation is revoked, and leads to a new one. */
export function RevokedBankView({ bank, onActivate }: { bank: Bank; onActivate: () => void }) {
  // Starts with `addBank`, so a press works before `loadBankPage` has finished and also after it
  // has failed. A ref is enough, since swapping the function changes nothing on the screen.
  const openPage = useRef<(bank: Bank) => unknown>(addBank);
  useEffect(() => {
    loadBankPage().then(
      (open) => (openPage.current = open),
      () => {},
    );
  }, []);
  const activate = () => {
    onActivate();
    openPage.current(bank);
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
