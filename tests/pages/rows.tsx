import '../texts';
import '@/foundation/fonts.css';
import { memo } from 'react';
import { createRoot } from 'react-dom/client';
import { StyleSheet, View } from 'react-native';
import { StringUtils } from '@/foundation';
import { QorFlatList } from '@/kit/lists/QorFlatList';
import { QorText } from '@/kit/QorText';

const height = 64;
const rows = Array.from({ length: 10_000 }, (_, index) => ({ id: index, amount: (index + 1) * 12_345 }));

const Row = memo(({ id, amount }: { id: number; amount: number }) => (
  <View style={styles.row}>
    <QorText fontWeight="semiBold">{`تراکنش ${id + 1}`}</QorText>
    <QorText isSecondary>{StringUtils.formatAmount(amount)}</QorText>
  </View>
));
const renderItem = ({ item }: { item: (typeof rows)[number] }) => <Row {...item} />;

const styles = StyleSheet.create({
  page: { flex: 1 },
  row: { height, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingHorizontal: 20 },
});

createRoot(document.getElementById('root')!).render(
  <View dir="rtl" style={styles.page}>
    <QorFlatList
      data={rows}
      renderItem={renderItem}
      keyExtractor={({ id }) => String(id)}
      getItemLayout={(_, index) => ({ length: height, offset: height * index, index })}
    />
  </View>,
);
