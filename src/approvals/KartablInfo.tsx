import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, formatDate, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { NumberText } from '@/kit/NumberText';
import { QorText } from '@/kit/QorText';
import type { Kartabl } from '@/model/Kartabl';
import { StatusBadge } from './KartablCardView';

const dateText = (date: string | undefined) => formatDate(date, Const.dateFormat.fullDayFullYear);

/** What an order is about, as the list knows it. */
export const KartablInfo = observer(function KartablInfo({ kartabl }: { kartabl: Kartabl }) {
  const { description, amount, status, sourceDeposit, creationDate, expirationDate } = kartabl;
  const { fromDeposit, create, expire } = i18n.general;
  return (
    <CardView style={styles.card}>
      <View style={styles.top}>
        <QorText fontWeight="semiBold" numberOfLines={5} style={styles.title}>
          {description}
        </QorText>
        <AmountView amount={amount} currencyActive />
        <StatusBadge status={status} />
      </View>
      <View style={[styles.row, styles.first]}>
        <QorText isSecondary>{fromDeposit}</QorText>
        <View style={styles.value}>
          <NumberText>{sourceDeposit}</NumberText>
        </View>
      </View>
      <Fact label={create} value={dateText(creationDate)} />
      <Fact label={expire} value={dateText(expirationDate)} />
    </CardView>
  );
});

const Fact = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.row}>
    <QorText isSecondary>{label}</QorText>
    <QorText fontWeight="semiBold">{value}</QorText>
  </View>
);

const styles = StyleSheet.create({
  card: { gap: 5 },
  top: { alignItems: 'center', gap: 10, marginBottom: 15 },
  title: { textAlign: 'center' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  first: { marginBottom: 20 },
  value: { flexShrink: 1, minWidth: 0 },
});
