/*
 * Shows one row with a label at one end and the bank logo and formatted number of the paying
 * account at the other. Of the saved data only the source is read.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { i18n } from '@/foundation';
import { BankLogo } from '@/kit/BankLogo';
import { NumberText } from '@/kit/NumberText';
import { QorText } from '@/kit/QorText';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { partyOf } from './partyOf';

/** The account that a saved transfer is paid from. */
export const FavoriteTransactionItemSourceDestinationSection = observer(
  function FavoriteTransactionItemSourceDestinationSection({ item }: { item: FavoriteTransfer }) {
    // The saved source has to go through partyOf to get its bank and formatting; the bank may be
    // absent.
    const source = partyOf(item.favoriteData.source);
    return (
      <View style={styles.line}>
        <QorText isSecondary>{i18n.transferScreen.source}</QorText>
        <View style={styles.account}>
          <BankLogo noBackground swiftCode={source.bank?.swiftCode} />
          <View style={styles.number}>
            <NumberText>{source.getFormattedValue()}</NumberText>
          </View>
        </View>
      </View>
    );
  },
);

/**
 * Shrinking with no minimum width lets a long number give way inside the card.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  account: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, minWidth: 0 },
  number: { flexShrink: 1, minWidth: 0 },
});
