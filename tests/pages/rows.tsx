/*
 * Shows ten thousand made-up card transfers in a `DayList`, to which the date, key, height and
 * look of a row are given as functions. Each payment lies two hours before the previous one. The
 * first falls on midnight UTC of 1 January 2026 and is alone on that day; the next twelve, from
 * 22:00 back to 00:00, share 31 December.
 */
import '../texts';
import '@/foundation/fonts.css';
import '@/index.css';
import { createRoot } from 'react-dom/client';
import { StyleSheet, View } from 'react-native';
import { DayList } from '@/kit/lists/DayList';
import type { TransactionReportItem } from '@/services';
import { TRANSACTION_HEIGHT, TransactionSectionItem } from '@/statements/report/TransactionSectionItem';

// Twelve payments a day.
const items = Array.from({ length: 10_000 }, (_, index): TransactionReportItem => ({
  id: index,
  amount: -(index + 1) * 1000,
  transactionDate: new Date(Date.UTC(2026, 0, 1) - index * 2 * 60 * 60 * 1000).toISOString(),
  transferType: 'CARD_TO_CARD_TRANSFER',
  transferSourceType: 'DEPOSIT',
  transferSource: '0100123456001',
  transferDestinationType: 'CARD',
  transferDestination: '6219861012345678',
  destinationOwnerName: `گیرنده ${index + 1}`,
  bank: { swiftCode: 'SABCIR' },
}));

const styles = StyleSheet.create({ page: { flex: 1, paddingHorizontal: 15 } });

createRoot(document.getElementById('root')!).render(
  <View dir="rtl" style={styles.page}>
    <DayList
      items={items}
      dateOf={({ transactionDate }) => transactionDate}
      keyOf={({ id }) => id}
      heightOf={() => TRANSACTION_HEIGHT}
      renderItem={(item) => <TransactionSectionItem item={item} />}
    />
  </View>,
);
