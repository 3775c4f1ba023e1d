/*
 * Draws one saved transfer as a small card of fixed size, with its title above and the source
 * bank's logo and the amount below. A press hands the transfer to runFavorite, and a loading cover
 * is added for as long as isRunning says so.
 */
import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Icons, Metrics, TestIds, getTheme } from '@/foundation';
import { AmountView } from '@/kit/AmountView';
import { BankLogo } from '@/kit/BankLogo';
import { CardView } from '@/kit/CardView';
import { Loading } from '@/kit/Loading';
import { QorIcon } from '@/kit/QorIcon';
import { QorText } from '@/kit/QorText';
import type { FavoriteTransfer } from '@/model/FavoriteTransfer';
import { partyOf } from './partyOf';
import { isRunning, runFavorite } from './runFavorite';

/** A saved transfer in the strip: a tap prepares it. */
export const FavoriteTransactionWidgetItem = observer(function FavoriteTransactionWidgetItem({
  item,
}: {
  item: FavoriteTransfer;
}) {
  // The amount may be undefined when the transfer was saved without one.
  const { source, amount } = item.favoriteData;
  return (
    <View>
      <CardView
        radius={Metrics.radius.M}
        marginBottom={0}
        borderColor="level5"
        onPress={() => void runFavorite(item)}
        style={styles.card}
      >
        <View style={styles.line}>
          <QorIcon icon={Icons.repeat} size={20} color={getTheme().text.secondary} />
          <QorText numberOfLines={1} isCut style={styles.title}>
            {item.title}
          </QorText>
        </View>
        <View testID={TestIds.mainScreen.scrollView.favoriteTransactionWidget.item.id} style={styles.line}>
          <BankLogo noBackground swiftCode={partyOf(source).bank?.swiftCode} style={styles.logo} />
          <QorIcon icon={Icons.left} size={16} color={getTheme().background.level5} />
          <AmountView currencyActive amount={amount} size={16} />
        </View>
      </CardView>
      {isRunning(item) && <Loading visible type="cover" width={50} height={50} />}
    </View>
  );
});

/**
 * The width, height and padding are repeated in the waiting cards of FavoriteTransactionsWidget;
 * change them together, or the strip will jump when it has loaded. Of the 200 in width, 28 go to
 * padding and 26 to the icon and its gap, which leaves the title at most 146 before it is cut.
 */
const styles = StyleSheet.create({
  card: { width: 200, height: 92, padding: 14, justifyContent: 'space-between' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  title: { flex: 1, minWidth: 0 },
  logo: { marginStart: 0, marginEnd: 0 },
});
