/*
 * Draws one payment of the report as a card with three lines: amount and time, source,
 * destination. A placeholder of three similar lines stands beside it. TransactionList takes the
 * height of each row from TRANSACTION_HEIGHT and also derives its fixedHeight from it, so a change
 * to lines, gaps or logos here has to be carried into that constant.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Const, Metrics, StringUtils, formatDate, i18n } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { CardView } from '@/kit/CardView';
import { QorImage } from '@/kit/QorImage';
import { QorText } from '@/kit/QorText';
import { QorSkeletonLine } from '@/kit/Skeleton';
import type { TransactionReportItem } from '@/services';
import { navigateToReceiptScreen } from './receipt';
import { destinationLogo, destinationText, kindText, sourceLogo, sourceText } from './sides';

/** The height of a payment's card, with the gap below it. */
export const TRANSACTION_HEIGHT = 170;

/** One payment of the report. Its receipt opens with a tap. */
export const TransactionSectionItem = observer(function TransactionSectionItem({
  item,
}: {
  item: TransactionReportItem;
}) {
  // Only the hour and minute are shown, because the list already groups the payments by day. The
  // amount keeps its sign here, unlike on the receipt. The last line is captioned with the kind of
  // payment instead of the word for destination.
  return (
    <CardView borderColor="level4" onPress={() => navigateToReceiptScreen(item)} style={styles.card}>
      <View style={styles.line}>
        <AmountView
          amount={item.amount}
          currencyActive
          size={Metrics.fontSize.XL}
          fontWeight="semiBold"
          adjustsFontSizeToFit={false}
        />
        <QorText isSecondary>{formatDate(item.transactionDate, Const.dateFormat.hourMin)}</QorText>
      </View>
      <Side logo={sourceLogo(item)} caption={i18n.transferScreen.source}>
        {sourceText(item)}
      </Side>
      <Side logo={destinationLogo(item)} caption={kindText(item)}>
        {destinationText(item)}
      </Side>
    </CardView>
  );
});

/**
 * One side of the payment. The children must be a plain string, since the text itself is tested:
 * an account number is written from left to right even in a right-to-left layout, while a name
 * keeps its natural direction.
 */
const Side = ({ logo, caption, children }: { logo: string | undefined; caption: string; children: string }) => (
  <View style={styles.line}>
    <View style={styles.party}>
      <QorImage png={logo} style={styles.logo} />
      <QorText numberOfLines={1} isCut style={[styles.name, StringUtils.isAccountNumber(children) && styles.number]}>
        {children}
      </QorText>
    </View>
    <QorText isSecondary numberOfLines={1} isCut style={styles.caption}>
      {caption}
    </QorText>
  </View>
);

/** Stands in for a payment while the report loads. */
export const SkeletonTransactionSectionItem = () => (
  <CardView borderColor="level4" style={styles.card}>
    {[
      [150, 50],
      [150, 80],
      [150, 80],
    ].map(([start, end], index) => (
      <View key={index} style={[styles.line, styles.waiting]}>
        <QorSkeletonLine width={start} height={20} />
        <QorSkeletonLine width={end} height={20} />
      </View>
    ))}
  </CardView>
);

/**
 * In party, flex and a minWidth of 0 let a long name shrink and be cut instead of pushing the
 * caption out of the line. The placeholder's bars are only 20 high, so waiting gives each line at
 * least 36: three lines and two gaps of 8 make 124.
 */
const styles = StyleSheet.create({
  card: { gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  party: { flexDirection: 'row', alignItems: 'center', gap: 10, flex: 1, minWidth: 0 },
  logo: { width: 40, height: 40, borderRadius: 20 },
  name: { flexShrink: 1 },
  number: { writingDirection: 'ltr' },
  caption: { fontSize: Metrics.fontSize.S },
  waiting: { minHeight: 36 },
});
